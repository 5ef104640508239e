namespace Morvex;

/// <summary>An offer: the goods it asks for, how many of them the player holds, and what it would earn.</summary>
public sealed class LegionOrder_New : Component
{
    public LegionOrderItemCell EquiplistTMP;
    public LegionOrderRewards Rewards;
    public Text TotalPriceValue,
        TotalExpValue,
        OrderTimeValue,
        RefreshPrice;
    public Countdown OrderExistLastValue;

    readonly List<LegionOrderItemCell> equiplist = [];
    int _legionID;

    static int CostRefresh => ConfigCache.LegionConfig.OrderData.RefreshNewOrderCost;

    public void Init(LegionOrderInfo order)
    {
        _legionID = order.LegionID;
        SystemUIHelper.FillCells(order.PurchaseItems, equiplist, EquiplistTMP, (cell, line) =>
            cell.Show(line, HandIn.Held(line.Key), order.PuchaseCount)
        );
        Rewards.ShowOffer(order, order.PurchaseItems.Sum(line => Math.Min(HandIn.Held(line.Key), order.PuchaseCount)));
        (TotalPriceValue.Value, TotalExpValue.Value, RefreshPrice.Value) = (
            $"{order.OfferCoins:n0}",
            $"{order.OfferExp:n0}",
            $"{CostRefresh:N0}"
        );
        OrderTimeValue.Value = TimeHelper.GetRemainTimeStrAuto(order.DurationInMinutes * 60);
        if (order.AcceptExpired)
            AskForOffer();
        else
            OrderExistLastValue.CountTo(order.NextOfferTime, AskForOffer, left => TimeHelper.GetLeftTimeDescription(left));
    }

    void AskForOffer()
    {
        OrderExistLastValue.Stop("--:--:--");
        Netware.Instance.RequestNewLegionOrder(_legionID);
    }

    public void Btn_AcceptOrder() => Netware.Instance.RequestAcceptLegionOrder(_legionID);

    public void Btn_CostRefreshOrder() =>
        SystemUIHelper.CreateCostGemConfirm(
            CostRefresh,
            Words("OT_MReflash"),
            null,
            SystemUIHelper.IfStill(Me.GetLegionOrder(_legionID)?.NextOfferTime, Refresh)
        );

    void Refresh()
    {
        if (Me.PayGems(CostRefresh, GainSource.RefreshLegionOrder))
            Netware.Instance.RequestRefreshLegionOrder(_legionID);
    }
}
