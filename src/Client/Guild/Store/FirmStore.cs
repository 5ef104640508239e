namespace Morvex;

/// <summary>Sells goods for guild credit: a few offers that renew, and a box with a surprise.</summary>
public sealed class FirmStore : Component, IWindow
{
    const string PrefabFile = WindowFirm.Folder + "CreditFirmStore.prefab";

    /// <summary>Shortest time between two requests for new offers, even if the answer brought none.</summary>
    static readonly TimeSpan patience = TimeSpan.FromSeconds(3);

    public Text FirmStoreName,
        _CreditValue,
        _BoxPriceValue,
        _BoxPriceValue2,
        _CDTime,
        _RenewCost;
    public FirmStoreSlotCell _CellTmp;
    public SceneObject WarningBox;
    public Button BoxButton;

    readonly List<FirmStoreSlotCell> CellList = [];
    readonly TickSlot CDTick = new();
    DateTime mayAsk;

    static FirmStoreSource Table => ConfigCache.src_FirmStore;

    public static FirmStore? getInstance() => UIManager.TryGetWindow<FirmStore>();

    public static void Open() => UIManager.Instance?.OpenWindow<FirmStore>(PrefabFile, root => root.Get<FirmStore>()!.UpdateShow());

    public static void Close() => UIManager.TryCloseWindow<FirmStore>();

    public void CloseMe() => Close();

    public void OnWindowOpen()
    {
        AudioManager.TryPlaySFX(AudioManager.sound_page);
        (WarningBox.Active, mayAsk) = (false, default);
        ClientNotifier.Instance.Bind(this);
    }

    public void OnWindowClose()
    {
        CDTick.Stop();
        ClientNotifier.Instance.Unbind(this);
    }

    [Observer(GameLogType.CreditUpdate)]
    public void CreditUpdate(GameEvent e) => ShowCredit();

    void ShowCredit()
    {
        _CreditValue.Value = $"{Me.Credit:N0}";
        BoxButton.Style = Me.Credit >= Table.BoxCostPrice ? "button.primary" : "button";
        CellList.ForEach(static cell => cell.ShowReach());
    }

    public void UpdateShow()
    {
        FirmStoreName.Value = Words("FirmStoreName");
        ShowCredit();
        (_BoxPriceValue.Value, _RenewCost.Value) = ($"{Table.BoxCostPrice:N0}", $"{Table.RenewCost:N0}");
        Me.DoUIGuideCheck(TeachUIConditions.FirmStore);
        var (slots, renewal) = (Me.DetailData.CurrentFirmStoreSlotList, Me.DetailData.NextFirmStoreSlotListRefresh);
        if (slots.Count == 0 || renewal <= SystemClock.UtcNow)
        {
            AskForSlots();
            return;
        }
        for (int i = 0; i < slots.Count; i++)
            SystemUIHelper.GetObj(i, CellList, _CellTmp).Init(slots[i], i);
        SystemUIHelper.HideOtherObj(slots.Count, CellList);
        CDTick.CountDown(renewal, left => _CDTime.Value = TimeHelper.GetRemainTimeStr3(left), AskForSlots);
    }

    void AskForSlots()
    {
        SystemUIHelper.HideOtherObj(0, CellList);
        _CDTime.Value = TimeHelper.GetRemainTimeStr3(TimeSpan.Zero);
        if (SystemClock.UtcNow < mayAsk)
        {
            CDTick.At(mayAsk, AskForSlots);
            return;
        }
        CDTick.Stop();
        mayAsk = SystemClock.UtcNow + patience;
        Netware.Instance.RequestAutoAskForNewSlotListData();
    }

    public void CostRefresh()
    {
        AudioManager.TryPlaySFX(AudioManager.sound_click);
        if (Me.Currency < Table.RenewCost)
            SystemUIHelper.CreateWarning_NoCurrency();
        else
            SystemUIHelper.CreateCostGemConfirm(
                Table.RenewCost,
                Words("CostRenewFirmStore"),
                null,
                SystemUIHelper.IfStill(Me.DetailData.NextFirmStoreSlotListRefresh, Netware.Instance.RequestCostAskForNewSlotListData)
            );
    }

    public void BuyBox() => (_BoxPriceValue2.Value, WarningBox.Active) = (_BoxPriceValue.Value, true);

    public void CloseBoxBuyWarning() => WarningBox.Active = false;

    public void ConfirmBuyBox()
    {
        CloseBoxBuyWarning();
        if (Affords(Table.BoxCostPrice))
            OrderBox();
    }

    /// <summary>Returns false, and says why, if the player lacks the credit or the guild that the store belongs to.</summary>
    public static bool Affords(int price)
    {
        string? lacking =
            Me.Credit < price ? "NoEnoughCredit"
            : Me.SelfFirmInfo == null ? "NotInAnyFirm"
            : null;
        if (lacking != null)
            WindowFloatup.Add(Words(lacking));
        return lacking == null;
    }

    public static void OrderBox()
    {
        Me.SpendCredit(Table.BoxCostPrice);
        Netware.Instance.RequestGetFirmStoreBoxItem();
    }
}
