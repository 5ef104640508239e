namespace Morvex;

/// <summary>Lets the player choose how many pieces go to a line of their order, or to a guild member's appeal.</summary>
public sealed class SingleItemSubmitPanel : Component, IWindow
{
    const string PrefabFile = "Assets/Prefabs/UI/Legion/Panel_Submit.prefab";
    const int mincount = 1;

    public LegionOrderItemCell Line;
    public Text AvailableCount,
        ChosenCount;
    public Button Minus,
        Plus,
        Submit;

    readonly TickSlot overtick = new();
    EquipmentKey goods;
    int UserID,
        LegionID,
        SlotIndex,
        maxcount;
    bool forFirmHelp;
    GrowingSteps steps;

    public int toSubmit { get; private set; }

    FirmLegionOrderAppeal? mAppeal => Me.GetAppealOrder(UserID, LegionID);

    public static void Open(int equipID, Quality equipQ, int legionID, int index) =>
        Show(panel =>
        {
            panel.forFirmHelp = false;
            panel.UserID = Me.UserID;
            panel.LegionID = legionID;
            panel.SlotIndex = index;
            if (Me.GetLegionOrder(legionID) is { } order)
                panel.overtick.At(order.SubmitDeadline, Close);
            panel.Begin(new(equipID, equipQ), panel.Target() is var (line, needed) ? needed - line.SubmittedCount : 0);
        });

    public static void Open(FirmLegionOrderAppeal appeal) =>
        Show(panel =>
        {
            (panel.forFirmHelp, panel.UserID, panel.LegionID) = (true, appeal.OrderAppealInfo.UserID, appeal.OrderAppealInfo.LegionID);
            panel.overtick.At(appeal.SubmitDeadline, Close);
            panel.Begin(appeal.PurchaseItem.Key, GlobalVar.DonateAppealOrderDailyLimit - Me.DetailData.AppealOrderDonateCount);
        });

    static void Show(Action<SingleItemSubmitPanel> begin) =>
        UIManager.Instance?.OpenModalWindow<SingleItemSubmitPanel>(PrefabFile, root => begin(root.Get<SingleItemSubmitPanel>()!));

    public static void Close() => UIManager.TryCloseWindow<SingleItemSubmitPanel>();

    protected override void OnCreate() => steps = new(this, firstWait: 1.5f);

    public void CloseMe() => Close();

    public void OnWindowOpen() => ClientNotifier.Instance.Bind(this);

    public void OnWindowClose()
    {
        ClientNotifier.Instance.Unbind(this);
        overtick.Stop();
        steps.Cancel();
    }

    /// <summary>The line that the pieces go to and how many it needs, or null if it no longer takes any.</summary>
    (LegionOrderPurchaseItem Line, int Needed)? Target()
    {
        if (
            mAppeal is { } appeal
            && appeal.SubmitDeadline > SystemClock.UtcNow
            && (forFirmHelp || appeal.OrderAppealInfo.RequestItemIndex == SlotIndex)
        )
            return (appeal.PurchaseItem, appeal.PurchaseCount);
        return
            !forFirmHelp
            && Me.GetLegionOrder(LegionID) is { CanSubmitItem: true } currentorder
            && currentorder.PurchaseItems.Get(SlotIndex) is { } line
            ? (line, currentorder.PuchaseCount)
            : null;
    }

    /// <summary>Starts with the largest possible count.</summary>
    void Begin(EquipmentKey key, int most)
    {
        (goods, maxcount) = (key, Math.Min(HandIn.Held(key), most));
        AvailableCount.Value = $"×{maxcount:N0}";
        Choose(int.MaxValue);
    }

    void Choose(int count)
    {
        if (Target() is not var (line, needed))
        {
            Close();
            return;
        }
        int missing = needed - line.SubmittedCount,
            cap = Math.Min(maxcount, missing);
        toSubmit = missing > 0 ? Math.Max(mincount, Math.Min(count, cap)) : 0;
        Line.Show(line, line.SubmittedCount, needed);
        ChosenCount.Value = $"{toSubmit}";
        (Minus.Interactable, Plus.Interactable, Submit.Interactable) = (toSubmit > mincount, toSubmit < cap, toSubmit >= mincount);
    }

    [Observer(GameLogType.OneCellSubmitValueChanged)]
    public void OneCellSubmitValueChanged(GameEvent e)
    {
        if (e.Get<int>(0) == UserID && e.Get<int>(1) == LegionID)
            Choose(toSubmit);
    }

    // ---- stepping: a held button takes ever larger steps

    public void Hold(int way) =>
        steps.Press(count =>
        {
            Choose(toSubmit + way * count);
            return (way > 0 ? Plus : Minus).Interactable;
        });

    public void Release() => steps.Release();

    // ---- handing over

    public void ClickSubmit() => HandIn.Confirm(goods, toSubmit, DoSubmit);

    void DoSubmit()
    {
        bool stillWanted = Target()?.Line.Key == goods && toSubmit >= mincount;
        Close();
        if (!stillWanted)
            return;
        if (forFirmHelp)
            Me.DonateAppealLegionOrder(mAppeal!, toSubmit);
        else
            Me.StepSubmitLegionOrder(LegionID, SlotIndex, toSubmit);
    }
}
