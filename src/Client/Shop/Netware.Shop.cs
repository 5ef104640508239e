/*
 * Turns each shop action into a message to the server, made of a message id and the few values
 * that identify its subject. The methods return nothing, so callers learn of a result only through
 * what the server sends later. Two of them also act locally: one marks the fever details as shown,
 * the other records a statistic.
 */
namespace Morvex;

/// <summary>Requests about customers, store orders, the sale fever and the shop itself.</summary>
public sealed partial class Netware
{
    /// <summary>
    /// A customer is identified by id and type together, just as Gamer.GetCustomer looks one up, so
    /// both must be sent.
    /// </summary>
    public void RequestIncrPriceTradeWithHero(CustomerInfo customer) =>
        this.Send(ShopMessages.IncrPriceTradeWithHero, customer.PeopleDataID, customer.mHumanType);

    public void RequestDecrPriceTradeWithHero(CustomerInfo customer) =>
        this.Send(ShopMessages.DecrPriceTradeWithHero, customer.PeopleDataID, customer.mHumanType);

    public void RequestRecommendTradeWithHero(CustomerInfo customer, int equipmentID, Quality quality) =>
        this.Send(ShopMessages.RecommendTradeWithHero, customer.PeopleDataID, customer.mHumanType, equipmentID, quality);

    /// <summary>
    /// Carries the client's UTC time at the moment of sending along with the quality.
    /// </summary>
    public void RequestSellTradeWithHero(CustomerInfo customer, Quality quality) =>
        this.Send(ShopMessages.SellTradeWithHero, customer.PeopleDataID, customer.mHumanType, quality, SystemClock.UtcNow);

    public void RequestRefuseTradeWithHero(CustomerInfo customer) =>
        this.Send(ShopMessages.RefuseTradeWithHero, customer.PeopleDataID, customer.mHumanType);

    /// <summary>
    /// Gamer.CheckNeedAgain sends this after it has already changed the wish in the local record.
    /// </summary>
    public void RequestChangeShoppingWannaQuality(CustomerInfo customer, Quality quality) =>
        this.Send(ShopMessages.ChangeShoppingWannaQuality, customer.PeopleDataID, customer.mHumanType, quality);

    /// <summary>
    /// True pays with coins, false with gems; the price itself isn't sent.
    /// </summary>
    public void RequestLevelupShop(bool usecoin) => this.Send(ShopMessages.LevelupShop, usecoin);

    /// <summary>
    /// ShopController sends this when its end timer fires, and at scene start if a fever ran out in
    /// the meantime.
    /// </summary>
    public void RequestOverExcitedSell() => this.Send(ShopMessages.AskOverExcitedSell);

    public void RequestStartExictedSell() => this.Send(ShopMessages.AskStartExcitedSell);

    public void RequestAcceptStoreOrder(StoreOrderInfo order) => this.Send(ShopMessages.StoreOrderAccept, order.DataID);

    public void RequestRefuseStoreOrder(StoreOrderInfo order) => this.Send(ShopMessages.StoreOrderRefuse, order.DataID);

    public void RequestSubmitStoreOrder(StoreOrderInfo order, int submitIndex) =>
        this.Send(ShopMessages.StoreOrderSubmit, order.DataID, submitIndex);

    public void RequestTradeStoreOrder(StoreOrderInfo order) => this.Send(ShopMessages.StoreOrderTrade, order.DataID);

    public void RequestTryStoreOrderOT(StoreOrderInfo order) => this.Send(ShopMessages.StoreOrderTryOT, order.DataID);

    public void RequestFillEnergy() => this.Send(ShopMessages.FillEnergy);

    /// <summary>
    /// Asks for one ticket. ShopController's timer sends it at NextTicketTime, and the next timer
    /// is set only when the fever state arrives.
    /// </summary>
    public void RequestAddExcitedTicket() => this.Send(ShopMessages.GetExcitedTicket);

    public void RequestSaleFeverRank() => this.Send(ShopMessages.GetRankList);

    /// <summary>
    /// MyHighSaleInfo must be present, because the flag is written to it before sending, without
    /// waiting for an answer.
    /// </summary>
    public void RequestSaleFeverRankShown()
    {
        Me.DetailData.MyHighSaleInfo.ShownDetail = true;
        this.Send(ShopMessages.FeverInfoShown);
    }

    public void ChangeReceptionDeskView(int dataID) => this.Send(ShopMessages.ChangeReceptionDeskView, dataID);

    public void RequestAssignStoreOrder(StoreOrderInfo order)
    {
        Log.Info("Request Assign store order");
        this.Send(ShopMessages.StoreOrderRequestAssign, order.DataID);
    }

    /// <summary>
    /// Set buyit only for a purchase: the message is the same either way, but the gain is then
    /// counted, at sending time.
    /// </summary>
    public void SetShopAvatarRequest(int id, bool buyit)
    {
        this.Send(ShopMessages.SetShopAvatar, id);
        if (buyit)
            StatisticsMgr.OnGetShopAvatar(id, GainSource.BuyFurniture);
    }
}
