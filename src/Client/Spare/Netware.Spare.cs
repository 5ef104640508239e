/*
 * Each method turns its arguments into one message and hands it to `this.Send`; nothing is
 * returned here, so callers learn no outcome from these calls.
 */
namespace Morvex;

// Ready for use, but nothing calls these at present.
public sealed partial class Netware
{
    public void AddCurrency(int count) => this.Send(NetMessages.AddCurrency, count);

    /// <summary>
    /// Uses the AddToFriendList message with 0 as its second value, so a change to that message
    /// affects this request too.
    /// </summary>
    public void RequestRemoveFromFriendlist(int userID) => this.Send(ChatMessages.AddToFriendList, userID, 0);

    public void RequestRefreshWeekChallenge(int subindex) => this.Send(QuestMessages.RefreshNewChallenge, subindex);

    public void RequestHeroOrderSubmitItem(int heroID, int submitSlotIndex, int equipmentSource, Quality quality) =>
        this.Send(ShopMessages.HeroOrderSubmitItem, heroID, submitSlotIndex, equipmentSource, quality);

    public void RequestTradeHeroOrder(int heroID) => this.Send(ShopMessages.HeroOrderTrade, heroID, SystemClock.UtcNow);

    public void RequestRefuseHeroOrder(int heroID) => this.Send(ShopMessages.HeroOrderRefuse, heroID);

    public void RequestQueryOverHeroOrder(int heroID) => this.Send(ShopMessages.HeroOrderQueryOver, heroID);
}
