using System.Security.Cryptography;
using System.Text;

namespace Morvex.Realm;

/// <summary>
/// Handles purchases for money, which is play money in this realm. Product, price and goods come from the realm's own tables. An order is paid and delivered
/// only once.
/// </summary>
sealed class PurchaseArea : Area
{
    /// <summary>How long an order stays open without being paid.</summary>
    static readonly TimeSpan patience = TimeSpan.FromMinutes(30);

    public PurchaseArea(GameServer server)
        : base(server)
    {
        On(OfferMessages.ApplyForPurchase, (player, product, type, _, id, _) => Apply(player, type, product, id));
        On(OfferMessages.AskForFirstChargeReward, GiveFirstChargeReward);
    }

    public override void SendLists(Player player)
    {
        player.Send(OfferMessages.CascadePurchaseList, Done(player, PurchaseItemType.Cascade));
        player.Send(OfferMessages.LevelLimitPurchaseList, Done(player, PurchaseItemType.LevelLimit));
        player.Send(OfferMessages.SetLevelAchieveList, player.LevelsReached);
        player.Send(OfferMessages.FirstPurchaseState, player.FirstCharges);
        // Orders that were paid while the client wasn't connected.
        foreach (var order in player.Orders.Where(order => order.State == PurchaseState.Succeed))
            Report(player, order);
    }

    static List<PurchaseInfo> Done(Player player, PurchaseItemType type) =>
        player.Orders.FindAll(order => order.ItemType == type && IsDone(order) && !IsOfEarlierYear(order));

    static bool IsOfEarlierYear(PurchaseInfo order) =>
        order.ItemType == PurchaseItemType.Cascade
        && order.CreateTime < ConfigCache.CascadePurchaseArray.GetBySourceID(order.SourceID)?.BeginTime;

    static bool IsDone(PurchaseInfo order) => order.State is PurchaseState.Succeed or PurchaseState.Delivered;

    static bool IsOpen(PurchaseInfo order) => order.State == PurchaseState.Created && Now < order.CreateTime + patience;

    // ---- the order

    void Apply(Player player, PurchaseItemType type, string product, int id)
    {
        player.IfRefused(why => player.Send(OfferMessages.ApplyForPurchaseResult, why));

        if (PurchaseOffer.Find(type, product, id) is not { } offer || product == "" || offer.Product != product)
            throw new Refusal(ErrorType.NotSatisfied);
        // There is only one offer of these types, so other ids must not open more orders.
        bool isOnly = type is PurchaseItemType.GrowthFund or PurchaseItemType.BusinessInvest;
        var orders = player.Orders;
        orders.RemoveAll(order => !IsDone(order) && !IsOpen(order));
        // The client's buttons don't wait for the answer, so pressing one twice must not make two orders.
        var order = orders.Find(order =>
            order.State == PurchaseState.Created
            && order.ItemType == type
            && (isOnly || order.SourceID == id)
            && order.ItemIdentifier == product
        );
        if (order == null)
        {
            if (Check(player, type, product, id) is not ErrorType.NoError and var why)
                throw new Refusal(why);
            if (!player.MayPay(offer.Price))
                throw new Refusal(ErrorType.NotSatisfied);
            order = new()
            {
                // The upper half is the buyer's id, because whoever confirms the payment names only the order.
                ID = (long)player.Id << 32 | (uint)++player.Counters.LastOrder,
                UserID = player.Id,
                ItemIdentifier = product,
                ItemType = type,
                SourceID = id,
                Price = offer.Price,
                CreateTime = Now,
                State = PurchaseState.Created,
                Channel = PurchaseChannel.LocalTest,
                OrderID = Convert.ToHexString(RandomNumberGenerator.GetBytes(16)),
            };
            orders.Add(order);
        }
        player.Send(OfferMessages.NewPurchase, order);
    }

    /// <summary>Returns NoError if the player can buy this offer now, or else the reason.</summary>
    static ErrorType Check(Player player, PurchaseItemType type, string product, int id)
    {
        bool open = type switch
        {
            PurchaseItemType.Currency => true,
            PurchaseItemType.GoodsBag => GoodsBagArea.HasQuota(player, id),
            PurchaseItemType.GrowthFund => !player.DetailData.HasBoughtGrowthFund,
            PurchaseItemType.VipCard => true,
            PurchaseItemType.LevelLimit => LevelOfferArea.Runs(player, id) && !Done(player, type).Exists(order => order.SourceID == id),
            PurchaseItemType.Cascade => CascadePurchaseSource.OnSale is { } pack
                && pack.SourceID == id
                && Array.FindIndex(pack.Purchases, step => step.PurchaseIdentifier == product)
                    == Done(player, type).Count(order => order.SourceID == id),
            PurchaseItemType.BusinessInvest => player.Business.Invested == default,
            _ => false,
        };
        if (!open)
            return ErrorType.NotSatisfied;
        return
            type == PurchaseItemType.VipCard
            && player.VipDays + ConfigCache.VipCardSourceArray.GetBySourceID(id)!.Days > ConfigCache.VipGuardianConfig.DaysLimit
            ? ErrorType.VipCardDaysEscape
            : ErrorType.NoError;
    }

    // ---- the payment

    (Player, PurchaseInfo)? Find(long id, string secret) =>
        Server.Find((int)(id >> 32)) is { } player
        && player.Orders.Find(order => order.ID == id) is { } order
        && CryptographicOperations.FixedTimeEquals(Encoding.UTF8.GetBytes(order.OrderID), Encoding.UTF8.GetBytes(secret))
            ? (player, order)
            : null;

    /// <summary>The account's purse, or null if the token isn't valid.</summary>
    public BeanPurse? PurseOf(int account, string token) => Server.Accounts.Accept(account, token) ? Server.Find(account)?.Purse : null;

    /// <summary>Completes an order, or cancels it if it wasn't paid. False if that isn't possible. Calling it again changes nothing.</summary>
    public bool Settle(long id, string secret, bool paid)
    {
        if (Find(id, secret) is not var (player, order))
            return false;
        if (IsDone(order))
            return paid;
        // While the player was thinking, the offer may have ended, or another order may have used it up, or the amount that a minor may spend.
        if (!paid || StillOffered(player, order) is not { } offer || !player.MayPay(order.Price) || !player.Purse.Holds(order.Price))
        {
            order.State = paid ? PurchaseState.Failed : PurchaseState.Cancel;
            player.Orders.Remove(order);
            player.Send(OfferMessages.PurchaseResult, ErrorType.NotSatisfied, order);
            return !paid;
        }
        order.State = PurchaseState.Succeed;
        player.Purse.Pay(order.Price);
        player.CountPayment(order.Price);
        if (FirstChargeRewardsSource.Marked is { InForce: true } reward)
            player.FirstCharges.TryAdd($"{reward.SourceID}", FirstChargeState.Purchased);
        if (player.Connection is { Closing: false })
            Report(player, order);
        Give(player, order, offer);
        return true;
    }

    PurchaseOffer? StillOffered(Player player, PurchaseInfo order) =>
        IsOpen(order)
        && PurchaseOffer.Find(order.ItemType, order.ItemIdentifier, order.SourceID) is { } offer
        && Check(player, order.ItemType, order.ItemIdentifier, order.SourceID) == ErrorType.NoError
            ? offer
            : null;

    static void Report(Player player, PurchaseInfo order)
    {
        order.State = PurchaseState.Delivered;
        player.Send(OfferMessages.PurchaseResult, ErrorType.NoError, order);
    }

    // ---- the goods

    static void Give(Player player, PurchaseInfo order, PurchaseOffer offer)
    {
        switch (order.ItemType)
        {
            case PurchaseItemType.Currency:
                int gems = offer.Goods[0].Value;
                player.DetailData.Currency = checked(player.DetailData.Currency + gems);
                player.Send(NetMessages.CurrencyChanged, gems, player.DetailData.Currency, GainSource.IAP);
                player.Send(OfferMessages.IAPCurrencyResult, ErrorType.NoError, "");
                break;
            case PurchaseItemType.GoodsBag:
                player.Give(offer.Goods, GainSource.GoodsBag);
                GoodsBagArea.Count(player, order.SourceID);
                player.Send(OfferMessages.PurchasedGoodsBagResult, ErrorType.NoError, order.SourceID);
                break;
            case PurchaseItemType.GrowthFund:
                player.DetailData.HasBoughtGrowthFund = true;
                player.DetailData.HasGotGrowthFundLevels = [];
                player.Send(OfferMessages.BuyGrowthFundResult, ErrorType.NoError);
                break;
            case PurchaseItemType.VipCard:
                var card = ConfigCache.VipCardSourceArray.GetBySourceID(order.SourceID)!;
                player.ProlongVip(card.Days);
                // The flames first: the client counts them when it is told about the card.
                player.ChangeItem(VipState.Fire, card.Fire);
                player.Send(OfferMessages.BuyVipCardResult, card.SourceID, player.Vip);
                player.Give(offer.Goods, GainSource.VipCardInstantlyReward);
                player.Send(OfferMessages.DLC_VipActived);
                break;
            case PurchaseItemType.LevelLimit:
                player.Give(offer.Goods, GainSource.LevelLimitPurchase);
                break;
            case PurchaseItemType.Cascade:
                player.Give(offer.Goods, GainSource.CascadePurchase);
                break;
            case PurchaseItemType.BusinessInvest:
                player.Business.Invested = Now;
                player.SendPass();
                player.Send(OfferMessages.DLC_BusinessActived);
                break;
        }
    }

    /// <summary>Gives the reward for the first purchase. Another request is confirmed, too, but gives nothing.</summary>
    static void GiveFirstChargeReward(Player player)
    {
        if (
            FirstChargeRewardsSource.Marked is not { InForce: true } reward
            || !player.FirstCharges.TryGetValue($"{reward.SourceID}", out var state)
        )
            throw new Refusal(ErrorType.NotSatisfied);
        player.FirstCharges[$"{reward.SourceID}"] = FirstChargeState.HaveGotRewards;
        player.Send(OfferMessages.GetFirstChargeReward);
        if (state == FirstChargeState.Purchased)
            player.Give(reward.RewardItems, GainSource.FirstChargeReward);
    }
}
