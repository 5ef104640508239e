namespace Morvex;

/// <summary>An order that has been accepted: its lines to deliver, the rewards reached, and the way to end it.</summary>
public sealed class LegionOrder_Process : Component
{
    public LegionOrderProcessCell CellTMP;
    public LegionOrderRewards Rewards;
    public Text TotalPriceValue;
    public Countdown OrderTime;
    public SceneObject BtnStopOrder,
        BtnEndOrder,
        OrderHelpWarning;
    public LegionOrderItemCell OrderHelpLine;
    public HelperShowPanel Helpers;

    readonly List<LegionOrderProcessCell> Celllist = [];
    LegionOrderInfo? _legionOrderInfo;

    /// <summary>Index of the line that the player is about to ask the guild's help for.</summary>
    int askedLine;

    /// <summary>True if the player has been told that this order's time is up.</summary>
    bool toldOfEnd;

    protected override void OnEnable() => ClientNotifier.Instance.Bind(this);

    protected override void OnDisable() => ClientNotifier.Instance.Unbind(this);

    public void Init(LegionOrderInfo order)
    {
        if (_legionOrderInfo?.LegionID != order.LegionID || _legionOrderInfo.AcceptTime != order.AcceptTime)
        {
            toldOfEnd = false;
            Helpers.ClosePanel();
            CloseHelpOrderWarning();
        }
        _legionOrderInfo = order;
        SystemUIHelper.FillCells(Enumerable.Range(0, order.PurchaseItems.Count), Celllist, CellTMP, (cell, index) =>
            cell.Init(order, index, this)
        );
        Rewards.ShowProgress(order);
        TotalPriceValue.Value = $"{order.EarnedCoins:n0}";
        bool open = order.CanSubmitItem;
        (BtnStopOrder.Active, BtnEndOrder.Active) = (open && !order.HasCompleted, !open || order.HasCompleted);
        if (open)
            OrderTime.CountTo(order.SubmitDeadline, Refresh);
        else
            TellOfEnd();
    }

    void TellOfEnd()
    {
        OrderTime.Stop(Words("OT_OutTime"));
        if (!toldOfEnd)
            WindowFloatup.Add(Words("OT_OutTime"));
        toldOfEnd = true;
    }

    protected override void OnStart() => Refresh();

    void Refresh()
    {
        if (_legionOrderInfo != null && Me.GetLegionOrder(_legionOrderInfo.LegionID) is { Runs: true } order)
            Init(order);
    }

    public void OpenSingleSubmitPanel(LegionOrderProcessCell cell) =>
        SingleItemSubmitPanel.Open(cell.pItem.EquipmentID, cell.pItem.eQuality, _legionOrderInfo!.LegionID, cell.Index);

    // ---- help from the guild

    public void OpenHelpOrderWarning(int index)
    {
        var line = _legionOrderInfo!.PurchaseItems[askedLine = index];
        OrderHelpWarning.Active = true;
        OrderHelpLine.Show(line, line.SubmittedCount, _legionOrderInfo.PuchaseCount);
    }

    public void CloseHelpOrderWarning() => OrderHelpWarning.Active = false;

    public void OrderHelpWarning_DoAskHelp()
    {
        foreach (var cell in Celllist)
            cell.AwaitAppeal(askedLine);
        Netware.Instance.RequestAppealLegionOrder(_legionOrderInfo!.LegionID, askedLine);
        CloseHelpOrderWarning();
    }

    public void ShowHelperPanel(FirmLegionOrderAppeal appeal) => Helpers.ShowPanel(appeal);

    // ---- ending

    public void btnStopOrder_Click()
    {
        if (_legionOrderInfo!.HasCompleted)
            btnEndOrder_Click();
        else
            SystemUIHelper.CreateWarning(
                Words("ConfirmEndTheOrder"),
                "",
                false,
                null,
                btnEndOrder_Click,
                onloaded: WindowWarning.AboutLoss
            );
    }

    public void btnEndOrder_Click() => Netware.Instance.RequestEndLegionOrder(_legionOrderInfo!.LegionID);

    // ---- events

    [Observer(GameLogType.UpdatedLegionOrder)]
    public void UpdatedLegionOrder(GameEvent e)
    {
        WindowFloatup.Add(Words("SubmitItemsuccessinfo"));
        Refresh();
    }

    [Observer(GameLogType.OneCellSubmitValueChanged)]
    public void OneCellSubmitValueChanged(GameEvent e)
    {
        if (e.Get<int>(0) == Me.UserID && e.Get<int>(1) == _legionOrderInfo?.LegionID)
            Refresh();
    }

    [
        Observer(GameLogType.NewAppelLegionComing),
        Observer(GameLogType.GatherProduceDoneEquipment),
        Observer(GameLogType.EquipLockForSaleChanged),
        Observer(GameLogType.InventoryUpdate)
    ]
    public void CountAgain(GameEvent e) => Refresh();
}
