using Brevatis.Framework;
using Morvex.Lib;
using Player = Morvex.Realm.Player;

namespace Morvex.Tests.Play;

/// With the customers. He sees only those who have come in.
public sealed partial class Keeper
{
    /// Seconds: from one customer's going to the next one's wish, and until a wish is given up.
    const double Walk = 30,
        Patience = 100;

    /// Who is in the shop or on the way, and from when on his wish shows.
    readonly Dictionary<(int, HumanType), double> inside = [];

    [Habit(Rank.Counter)]
    Act? Work(Player me)
    {
        // Sending somebody away is what he does last.
        var trades = Serve(me);
        var deal = trades.Find(act => !act.Name.StartsWith("refuses") && act.Name != "buys not");
        return (MakesFirst ? Make(me) ?? deal : deal ?? Make(me)) ?? trades.FirstOrDefault();
    }

    static (int, HumanType) Who(CustomerInfo customer) => (customer.PeopleDataID, customer.mHumanType);

    /// Those whose wishes show.
    List<CustomerInfo> Waiting(Player me)
    {
        foreach (var customer in me.DetailData.CustomerInfos.Take(me.GetVisitorLimit()))
            inside.TryAdd(Who(customer), now + Walk);
        return me.DetailData.CustomerInfos.FindAll(customer => inside.TryGetValue(Who(customer), out double since) && since <= now);
    }

    List<Act> Serve(Player me)
    {
        var waiting = Waiting(me);
        return waiting
            .Select(customer =>
                customer.TradedItem.DataID < 1 ? Part(customer, "lets go", 0, accepts: false)
                : customer.isBuyOrSale ? Sell(me, customer, waiting)
                : Buy(me, customer)
            )
            .OfType<Act>()
            .ToList();
    }

    Act Part(CustomerInfo customer, string name, double seconds, bool accepts, params RequestData[] first)
    {
        var (person, kind) = Who(customer);
        var last = accepts
            ? ShopMessages.SellTradeWithHero.Pack(person, kind, customer.TradedItem.eQuality, Now)
            : ShopMessages.RefuseTradeWithHero.Pack(person, kind);
        return new(name, seconds, [.. first, last]) { Then = _ => inside.Remove((person, kind)) };
    }

    Act? Sell(Player me, CustomerInfo customer, List<CustomerInfo> waiting)
    {
        const double sale = Press + Look + Press;
        var (item, energy, goal) = (customer.TradedItem, me.DetailData.Energy, MainTask(me)?.Type);
        bool stocked =
            me.HasEquipmentToSell(item.DataID, item.eQuality, true) > Wanted.GetValueOrDefault(item.DataID) + (IsPart(item) ? 1 : 0);
        bool coming = me.ProductSlots.Exists(slot => slot.EquipmentDataID == item.DataID && slot.EquipmentQuality == item.eQuality);
        if (
            me.DetailData.CurrentTask!.DataID >= 13
            && customer.recommendEquipmentDataID < 1
            && (goal == TaskType.RecommendEquipment || !stocked && !coming)
        )
        {
            int Cost(EquipmentInfo piece) => GameCalculator.Calculate_Recommend_EnergyChange(piece.DataID, piece.Source!.Level, customer);
            var kinds = GameCalculator.GetCivilianEquipmentHobbyList(customer.PeopleDataID).Select(liking => liking.Equipment).ToHashSet();
            if (
                me
                    .Equipments.Where(piece =>
                        piece.Key != item
                        && !IsPart(piece.Key)
                        && !Wanted.ContainsKey(piece.DataID)
                        && kinds.Contains(piece.Source!.Type)
                        && Cost(piece) <= energy
                        && waiting.Count(other => other.TradedItem == piece.Key) < me.HasEquipmentToSell(piece.DataID, piece.eQuality, true)
                    )
                    .MinBy(Cost) is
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
            bool hope =
                !Wanted.ContainsKey(item.DataID)
                && me.GetUnlockedBlueprintInfo(item.DataID) is { } recipe
                && recipe.CanBuildQuality == item.eQuality
                && me.CanMake(recipe);
            return coming || hope && now < inside[Who(customer)] + Patience
                ? null
                : Part(customer, "refuses", Press + Press, accepts: false);
        }
        if (!me.BriefData.HasUnlockFeature(Feature.UnlockChangePriceInSale))
            return Part(customer, "sells", sale, accepts: true);
        // A little energy is kept for recommending.
        if (energy >= customer.SurchargeEnergy() + (goal == TaskType.PriceDiscuss ? 0 : 10))
            return Part(
                customer,
                "sells dearer",
                sale + Press,
                accepts: true,
                ShopMessages.IncrPriceTradeWithHero.Pack(customer.PeopleDataID, customer.mHumanType)
            );
        return energy >= 5
            ? Part(customer, "sells", sale, accepts: true)
            : Part(
                customer,
                "sells cheaper",
                sale + Press,
                accepts: true,
                ShopMessages.DecrPriceTradeWithHero.Pack(customer.PeopleDataID, customer.mHumanType)
            );
    }

    Act Buy(Player me, CustomerInfo customer) =>
        me.DetailData.LongCoin >= customer.NpcBaseSellPrice && Stock(me) < 0.7 * GameCalculator.getCurrentShopMaxInventory(me.DetailData)
            ? Part(customer, "buys", Press + Look + Look + Press, accepts: true)
            : Part(customer, "buys not", Press + Look + Press, accepts: false);
}
