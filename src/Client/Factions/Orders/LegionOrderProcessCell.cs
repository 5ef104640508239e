namespace Morvex;

/// <summary>A line of a running order, with what can be done about it: deliver, make, or ask the guild.</summary>
public sealed class LegionOrderProcessCell : LegionOrderItemCell
{
    public Text OwnStorageCount;
    public ItemSetNotForSale ISNFS;
    public SceneObject ProcessButtonGroup,
        BuildBtn,
        _btnFirmAppeal2;
    public Button _btnFirmAppeal;

    LegionOrder_Process pNode;
    LegionOrderInfo _orderInfo;

    public int Index { get; private set; }

    public LegionOrderPurchaseItem pItem => _orderInfo.PurchaseItems[Index];
    FirmLegionOrderAppeal? Appeal => Me.GetAppealOrder(Me.UserID, _orderInfo.LegionID);

    public void Init(LegionOrderInfo order, int index, LegionOrder_Process page)
    {
        (_orderInfo, Index, pNode) = (order, index, page);
        bool canOpenHelpPanel = Appeal?.OrderAppealInfo.RequestItemIndex == index;
        if (canOpenHelpPanel)
            FirmOneCellSubmitValueChanged(Appeal!);
        int held = UpdateOrderCount();
        bool full = pItem.SubmittedCount >= order.PuchaseCount,
            wanted = !full && order.CanSubmitItem;
        ISNFS.InitItem(pItem.EquipmentID);
        (DoneFlag.Active, ProcessButtonGroup.Active, BuildBtn.Active) = (full, wanted && held > 0, wanted && held == 0);
        bool inGuild = Me.SelfFirmInfo != null && order.CanSubmitItem;
        (_btnFirmAppeal.Object.Active, _btnFirmAppeal.Interactable, _btnFirmAppeal2.Active) = (
            inGuild && wanted && Appeal == null,
            true,
            inGuild && canOpenHelpPanel
        );
    }

    /// <summary>Copies the appeal's count, because gifts reach the appeal before the order.</summary>
    void FirmOneCellSubmitValueChanged(FirmLegionOrderAppeal appeal) => pItem.SubmittedCount = appeal.PurchaseItem.SubmittedCount;

    /// <summary>Shows the counts, and returns how many pieces the player holds.</summary>
    int UpdateOrderCount()
    {
        int held = HandIn.Held(pItem.Key);
        Show(pItem, pItem.SubmittedCount, _orderInfo.PuchaseCount);
        OwnStorageCount.Value = $"×{held:N0}";
        return held;
    }

    /// <summary>Until the server answers, disables the "ask the guild" button of this line and hides those of the others.</summary>
    public void AwaitAppeal(int line) => (_btnFirmAppeal.Object.Active, _btnFirmAppeal.Interactable) = (line == Index, false);

    public void OpenSubmit() => pNode.OpenSingleSubmitPanel(this);

    public void BuildBtn_Click() => HandIn.OpenBuildPanel(pItem.Key);

    public void OnClickAppealFirmHelp()
    {
        if (Appeal is { } appeal)
            pNode.ShowHelperPanel(appeal);
        else
            pNode.OpenHelpOrderWarning(Index);
    }
}
