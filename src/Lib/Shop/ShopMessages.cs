namespace Morvex.Lib;

/// <summary>Customers, store orders, the sale fever, the shop's level and looks. Comments name the arguments that the types don't explain.</summary>
public static class ShopMessages
{
    // From the client
    public static readonly Request<int, HumanType> IncrPriceTradeWithHero = new(CSMsgID.IncrPriceTradeWithHero);  // customer
    public static readonly Request<int, HumanType> DecrPriceTradeWithHero = new(CSMsgID.DecrPriceTradeWithHero);  // customer
    public static readonly Request<int, HumanType, int, Quality> RecommendTradeWithHero = new(CSMsgID.RecommendTradeWithHero);  // customer, recommended equipment
    public static readonly Request<int, HumanType, Quality, DateTime> SellTradeWithHero = new(CSMsgID.SellTradeWithHero);  // customer, quality sold, now
    public static readonly Request<int, HumanType> RefuseTradeWithHero = new(CSMsgID.RefuseTradeWithHero);  // customer
    public static readonly Request<int, HumanType, Quality> ChangeShoppingWannaQuality = new(CSMsgID.ChangeShoppingWannaQuality);  // customer, quality now wanted
    public static readonly Request<bool> LevelupShop = new(CSMsgID.LevelupShop);  // with coins (else gems)
    public static readonly Request AskOverExcitedSell = new(CSMsgID.AskOverExcitedSell);
    public static readonly Request AskStartExcitedSell = new(CSMsgID.AskStartExcitedSell);
    public static readonly Request<int, int, int, Quality> HeroOrderSubmitItem = new(CSMsgID.HeroOrderSubmitItem);  // hero, slot, equipment
    public static readonly Request<int, DateTime> HeroOrderTrade = new(CSMsgID.HeroOrderTrade);  // hero, now
    public static readonly Request<int> HeroOrderRefuse = new(CSMsgID.HeroOrderRefuse);  // hero
    public static readonly Request<int> HeroOrderQueryOver = new(CSMsgID.HeroOrderQueryOver);  // hero
    public static readonly Request<int> StoreOrderRequestAssign = new(CSMsgID.StoreOrderRequestAssign);  // store order
    public static readonly Request<int> StoreOrderAccept = new(CSMsgID.StoreOrderAccept);  // store order
    public static readonly Request<int> StoreOrderRefuse = new(CSMsgID.StoreOrderRefuse);  // store order
    public static readonly Request<int, int> StoreOrderSubmit = new(CSMsgID.StoreOrderSubmit);  // store order, index of the required item
    public static readonly Request<int> StoreOrderTrade = new(CSMsgID.StoreOrderTrade);  // store order
    public static readonly Request<int> StoreOrderTryOT = new(CSMsgID.StoreOrderTryOT);  // store order
    public static readonly Request FillEnergy = new(CSMsgID.FillEnergy);
    public static readonly Request GetExcitedTicket = new(CSMsgID.GetExcitedTicket);
    public static readonly Request GetRankList = new(CSMsgID.GetRankList);
    public static readonly Request FeverInfoShown = new(CSMsgID.FeverInfoShown);
    public static readonly Request<int> SetShopAvatar = new(CSMsgID.SetShopAvatar);  // shop skin
    public static readonly Request<int> ChangeReceptionDeskView = new(CSMsgID.ChangeReceptionDeskView);  // desk look, to wear or to buy

    // From the server
    public static readonly Push<long> UpdateShopValue = new(SCMsgID.UpdateShopValue);
    public static readonly Push<int> SyncFeverTicks = new(SCMsgID.SyncFeverTicks);  // tickets held
    public static readonly Push<List<CustomerInfo>> RefillVisitors = new(SCMsgID.RefillVisitors);
    public static readonly Push<int, int, int, int, HighSaleInfo, DateTime> UpdateExcitedProgress = new(SCMsgID.UpdateExcitedProgress);  // progress, needed, fever running, energy, tickets, end of the fever
    public static readonly Push<StoreOrderInfo> UnlockStoreOrder = new(SCMsgID.UnlockStoreOrder);
    public static readonly Push<StoreOrderInfo> WaitAcceptStoreOrder = new(SCMsgID.WaitAcceptStoreOrder);
    public static readonly Push<StoreOrderInfo> UpdateStoreOrder = new(SCMsgID.UpdateStoreOrder);
    public static readonly Push<Packed<DateTime>> UpdateNextStoreOrderAssginTime = new(SCMsgID.UpdateNextStoreOrderAssginTime);
    public static readonly Push<int, bool> StoreOrderOTAccept = new(SCMsgID.StoreOrderOTAccept);  // store order, success
    public static readonly Push UnlockStoreOrderSystem = new(SCMsgID.UnlockStoreOrderSystem);
    public static readonly Push UnlockAuctioneerSystem = new(SCMsgID.UnlockAuctioneerSystem);
    public static readonly Push<int, int, List<SaleFeverPlayer>, List<SaleFeverPlayer>> ExcitedSaleEndData = new(SCMsgID.ExcitedSaleEndData);  // own rank in total and in one fever, the two rankings
    public static readonly Push<int, int, List<SaleFeverPlayer>, List<SaleFeverPlayer>> GetFeverRankList = new(SCMsgID.GetFeverRankList);  // the same as ExcitedSaleEndData
    public static readonly Push<Packed<int>> FeverTimeAdd = new(SCMsgID.FeverTimeAdd);  // seconds
    public static readonly Push<int, bool> SyncExp = new(SCMsgID.SyncExp);  // the keeper's experience, not used
    public static readonly Push<List<int>, int, int> UpdateReceptionDescView = new(SCMsgID.UpdateReceptionDescView);  // looks owned, worn, just bought (below 2: none)
}
