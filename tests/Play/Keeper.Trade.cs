/*
 * Decides what to do at the counter: serve a customer, or craft with Make. Work is the way in. It
 * goes through the acts from Serve, which gets the customers from Waiting and hands each to Sell,
 * Buy or straight to Part. Part builds every act that ends a visit and removes the customer from
 * `inside`, the table that Waiting fills and Sell reads to see how long someone has waited. Sell
 * returns null for a customer who should wait a little longer.
 */
namespace Morvex.Tests.Play;

/// <summary>Customers. The keeper only deals with those who have already come in.</summary>
public sealed partial class Keeper
{
    /// <summary>Seconds until a new customer's wish shows, and until the keeper gives up on a wish.</summary>
    const double Walk = 30,
        Patience = 100;

    /// <summary>Customers in the shop or on their way, with the time from which their wish shows.</summary>
    readonly Dictionary<(int, HumanType), double> inside = [];

    /// <summary>
    /// Crafting comes first if MakesFirst or Leaving is set, but not during a fever. Make is called
    /// only once on either path.
    /// </summary>
    [Habit(Rank.Counter)]
    Act? Work(Player me)
    {
        bool makesFirst = (MakesFirst || Leaving) && !me.DetailData.IsExcitedState();
        if (makesFirst && Make(me) is { } work)
            return work;
        // Customers are turned away only if there is nothing else to do.
        Act? parting = null;
        // The acts are worked out one at a time, so customers after the first real trade aren't
        // looked at in this call. Only the first parting is kept.
        foreach (var trade in Serve(me))
            if (trade.Name is "refuses" or "buys not")
                parting ??= trade;
            else
                return trade;
        return (makesFirst ? null : Make(me)) ?? parting;
    }

    /// <summary>The game locks the best goods automatically. What the heroes haven't taken by now is put up for sale.</summary>
    [Habit(Rank.Growth, every: 120)]
    Act? UnlockGoods(Player me) =>
        me.DetailData.LockedNotForSale is [var kind, ..]
            ? new("unlocks a piece", Look + 2 * Press, CraftingMessages.LockUnSale.Pack(false, kind))
            : null;

    static (int, HumanType) Who(CustomerInfo customer) => (customer.PeopleDataID, customer.mHumanType);

    /// <summary>Returns the customers whose wishes show.</summary>
    List<CustomerInfo> Waiting(Player me)
    {
        // TryAdd keeps the time of the first sighting, so repeated calls don't delay a wish. A
        // customer first seen at 100 shows it at 130. Those beyond the visitor limit get no time
        // yet and stay unnoticed.
        foreach (var customer in me.DetailData.CustomerInfos.Take(me.GetVisitorLimit()))
            inside.TryAdd(Who(customer), now + Walk);
        return me.DetailData.CustomerInfos.FindAll(customer => inside.TryGetValue(Who(customer), out double since) && since <= now);
    }

    IEnumerable<Act> Serve(Player me)
    {
        var waiting = Waiting(me);
        // Buyers of expensive goods come first. Sellers and customers without an item count as 0
        // and come last, and OfType drops the null of those who are to wait.
        return waiting
            .OrderByDescending(customer =>
                customer.isBuyOrSale && customer.TradedItem.DataID > 0 ? Goods(customer.TradedItem.DataID).Price : 0
            )
            .Select(customer =>
                customer.TradedItem.DataID < 1 ? Part(customer, "lets go", 0, accepts: false)
                : customer.isBuyOrSale ? Sell(me, customer, waiting)
                : Buy(me, customer)
            )
            .OfType<Act>();
    }

    /// <summary>
    /// Messages in `first`, such as a change of price, go out before the one that closes the trade.
    /// Removing the customer afterwards makes a later visit start with a fresh walk.
    /// </summary>
    Act Part(CustomerInfo customer, string name, double seconds, bool accepts, params RequestData[] first)
    {
        var (person, kind) = Who(customer);
        var last = accepts
            ? ShopMessages.SellTradeWithHero.Pack(person, kind, customer.TradedItem.eQuality, Now)
            : ShopMessages.RefuseTradeWithHero.Pack(person, kind);
        return new(name, seconds, [.. first, last]) { Then = () => inside.Remove((person, kind)) };
    }

    /// <summary>
    /// Worn pieces, parts for other recipes and goods that something else needs stay out of the
    /// sale.
    /// </summary>
    bool IsForSale(EquipmentInfo piece) => !piece.HaveEquipped && !IsPart(piece.Key) && !Wanted.ContainsKey(piece.DataID);

    Act? Sell(Player me, CustomerInfo customer, List<CustomerInfo> waiting)
    {
        const double sale = Press + Look + Press;
        var (item, energy, goal) = (customer.TradedItem, me.DetailData.Energy, MainTask(me)?.Type);
        // Reserved pieces don't count as stock. If 2 are wanted elsewhere and the item isn't a
        // part, 2 in stock aren't enough but 3 are.
        bool stocked =
            me.HasEquipmentToSell(item.DataID, item.eQuality, true)
            > Wanted.GetValueOrDefault(item.DataID) + (IsPart(item) ? PartsForEach : 0);
        // A piece of the same quality that will be done within Patience seconds is worth waiting
        // for, unless it is reserved.
        bool coming = me.ProductSlots.Exists(slot =>
            slot.EquipmentDataID == item.DataID
            && slot.EquipmentQuality == item.eQuality
            && slot.CompletionTime < Now.AddSeconds(Patience)
            && !Wanted.ContainsKey(item.DataID)
        );
        // Something else is offered only once per customer: when the main task asks for it, or
        // when the wish can't be met soon and more than a third of the energy is left. A fever
        // lifts that energy rule.
        if (
            me.DetailData.CurrentTask!.DataID >= 13
            && customer.recommendEquipmentDataID < 1
            && (
                goal == TaskType.RecommendEquipment
                || !stocked && !coming && (energy > me.EnergyLimit() / 3 || me.DetailData.IsExcitedState())
            )
        )
        {
            int Cost(EquipmentInfo piece) => GameCalculator.Calculate_Recommend_EnergyChange(piece.DataID, piece.Source!.Level, customer);
            // Leaves out pieces that other waiting customers already want: with 2 in stock and 2
            // asking, none is free to offer. Among the rest, the best price for each point of
            // energy wins.
            if (
                me.GoodsFor(customer)
                    .Where(piece =>
                        piece.Key != item
                        && IsForSale(piece)
                        && Cost(piece) <= energy
                        && waiting.Count(other => other.TradedItem == piece.Key) < me.HasEquipmentToSell(piece.DataID, piece.eQuality, true)
                    )
                    .MaxBy(piece => piece.Source!.Price / Cost(piece)) is
                { } offer
            )
                return new(
                    "recommends",
                    Look + Press,
                    ShopMessages.RecommendTradeWithHero.Pack(customer.PeopleDataID, customer.mHumanType, offer.DataID, offer.eQuality)
                );
        }
        if (!stocked)
        {
            // There is hope if a known recipe makes exactly this item and quality in less than
            // Patience seconds.
            bool hope =
                !Wanted.ContainsKey(item.DataID)
                && repertoire.Exists(known =>
                    known.Goods.SourceID == item.DataID && known.Recipe.CanBuildQuality == item.eQuality && known.Seconds < Patience
                );
            // With almost no stock, the next customer would have to be refused, too.
            return coming || (hope || me.Equipments.Count(IsForSale) < waiting.Count) && now < inside[Who(customer)] + Patience
                ? null
                : Part(customer, "refuses", Press + Press, accepts: false);
        }
        if (!Has(me, Feature.UnlockChangePriceInSale))
            return Part(customer, "sells", sale, accepts: true);
        // Earn energy with cheap goods, spend it on expensive ones, and keep a little for recommendations.
        bool trifle = me.CalcSellPrice(customer, item) * 8 < repertoire[0].Goods.Price;
        // With a limit of 100 and a surcharge of 20, a trifle is sold dearer from 70 energy, other
        // goods from 30. A task to discuss prices needs only the 20.
        int kept =
            goal == TaskType.PriceDiscuss ? 0
            : trifle ? me.EnergyLimit() / 2
            : 10;
        if (energy >= customer.SurchargeEnergy() + kept)
            return Part(
                customer,
                "sells dearer",
                sale + Press,
                accepts: true,
                ShopMessages.IncrPriceTradeWithHero.Pack(customer.PeopleDataID, customer.mHumanType)
            );
        // Too little energy for a surcharge. The normal price is kept from a third of the limit
        // for a trifle outside a fever, and otherwise from 5. Below that, a discount brings energy
        // back in.
        return energy >= (trifle && !me.DetailData.IsExcitedState() ? me.EnergyLimit() / 3 : 5)
            ? Part(customer, "sells", sale, accepts: true)
            : Part(
                customer,
                "sells cheaper",
                sale + Press,
                accepts: true,
                ShopMessages.DecrPriceTradeWithHero.Pack(customer.PeopleDataID, customer.mHumanType)
            );
    }

    /// <summary>
    /// Buys only below 70% of the inventory limit, fewer than 70 pieces of 100, so that room
    /// remains for crafted goods. Unlike Sell, it never lets the customer wait.
    /// </summary>
    Act Buy(Player me, CustomerInfo customer) =>
        me.DetailData.LongCoin >= customer.NpcBaseSellPrice && Stock(me) < 0.7 * GameCalculator.getCurrentShopMaxInventory(me.DetailData)
            ? Part(customer, "buys", Press + Look + Look + Press, accepts: true)
            : Part(customer, "buys not", Press + Look + Press, accepts: false);
}
