namespace Morvex;

/// <summary>Messages about purchases, gift codes, and the limits for minors.</summary>
public static partial class RouteTable
{
    static void RoutePurchases(IMessageRoutes on)
    {
        on.On(OfferMessages.ApplyForPurchaseResult, why =>
        {
            if (why == ErrorType.NotSatisfied)
                Toast("PurchaseError_2");
            if (why == ErrorType.Unknow)
                Toast("CntProduct_N");
            if (why == ErrorType.VipCardDaysEscape)
                Toast("VipTimeLimit1", ConfigCache.VipGuardianConfig.DaysLimit);
        });
        on.On(OfferMessages.NewPurchase, order => Me.AddPurchase(order));
        on.On(OfferMessages.PurchaseResult, (why, order) =>
        {
            Me.CompletePurchase(why, order);
            // The other kinds have a message of their own that shows them.
            if (why == ErrorType.NoError && order.ItemType is PurchaseItemType.Cascade or PurchaseItemType.LevelLimit)
                // opened before the goods arrive, because afterwards `Due` would find that the player owns them already
                GetItem.Open(
                    PurchaseOffer.Find(order.ItemType, order.ItemIdentifier, order.SourceID)?.Goods.Select(Me.Due).ToArray(),
                    closetb: false,
                    maintask: false,
                    null
                );
        });
        on.On(OfferMessages.CascadePurchaseList, orders => Me.SetCurCascadeCompletedPurchases(orders));
        on.On(OfferMessages.LevelLimitPurchaseList, orders => Me.SetLimitPurchases(orders));
        on.On(OfferMessages.GetFirstChargeReward, () => Me.AdvanceFirstCharge(FirstChargeState.HaveGotRewards));
        on.On(OfferMessages.FirstPurchaseState, states => Me.SyncServerChargeReward(states));
        on.On(OfferMessages.IAPCurrencyResult, (why, text) =>
        {
            Toast(why == ErrorType.NoError ? "BuyGemSuccess" : "ErrorInfo_BuyFail2");
            Tell(GameLogType.IAPCurrencyResult, new(why, text));
        });
        on.On(OfferMessages.DLC_BusinessActived, () => DLCActive.Open(activeVip: false));
        on.On(OfferMessages.DLC_VipActived, () => DLCActive.Open(activeVip: true));

        on.On(NetMessages.ExchangeGiftCodeResult, (state, rewards) =>
            UIManager.TryGetWindow<DialogExchangeGiftCode>()?.OnGetResult(state, rewards)
        );
        on.On(NetMessages.SetAdultIDCardNumResult, fault =>
        {
            if (fault != AdultSystemErrorType.None)
            {
                UIManager.TryGetWindow<PanelAdultSystem>()?.IDCardServerError(fault);
                return;
            }
            PanelAdultSystem.Close();
            ClientUi.Instance.Warn(ClientUi.Text("Adult_Done"), ClientUi.Text("Adult_DoneNote"), null);
        });
        on.On(NetMessages.AdultSystemCanPlayerOnlineResult, (limit, seconds) =>
        {
            Me.CurrentOnlineSec = seconds;
            if (limit != AdultSystemErrorType.None)
                ClientUi.Instance.ShowPlayTimeLimit(limit);
        });
    }

    /// <summary>Restarts the timers of the limits for minors, or stops them if there are no limits.</summary>
    static void OnAdultSystemInfo()
    {
        if (Me.AdultSystemOn)
            AdultSystemMgr.Instance?.SetupOfflineTick(Me);
        else
            AdultSystemMgr.Instance?.Forget();
    }
}
