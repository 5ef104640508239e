namespace Morvex.Tests.Play;

/// <summary>Slots, furniture and the size of the shop.</summary>
public sealed partial class Keeper
{
    static IEnumerable<ISceneFurniture> Pieces(Player me) =>
        me
            .Decorations.Concat<ISceneFurniture>(me.DetailData.RackInfos)
            .Concat(me.DetailData.StorageInfos)
            .Concat(me.DetailData.ResourceBinInfos);

    /// <summary>Buys what the shop needs first: the next slot, room for goods, and what the main task asks for.</summary>
    [Habit(Rank.Task, every: 5)]
    Act? Invest(Player me)
    {
        long coins = me.DetailData.LongCoin;
        if (Pieces(me).FirstOrDefault(piece => piece.Upgrading && piece.UpgradeDoneTime <= Now) is { } ready)
            return new("finishes an upgrade", Press + Look, FurnitureMessages.FurnitureUpgradeDone.Pack(ready.ID, ready.Source!.Type, Now));
        if (me.IsInventoryFull() && Furnish(me, ConfigCache.StorageSource, coins) is { } room)
            return room;
        if (
            GameCalculator.GetBuyProductSlotCost(me.ProductSlots.Count, out int price, out int gems, out int level)
            && me.KeeperLevel() >= level
        )
        {
            if (price <= coins ? Affords(me, price) : Invests(me, price))
                return new("buys a slot", Press + Look + Press, CraftingMessages.BuyProductSlot.Pack(true)) { Note = $"for {price}" };
            if (price > me.DetailData.business_income_count / 2 && gems < 2 * GameCalculator.CoinPriceByCurrency(price) && Treats(me, gems))
                return new("buys a slot", Press + Look + Press, CraftingMessages.BuyProductSlot.Pack(false)) { Note = $"for {gems} gems" };
        }
        var goal = MainTask(me);
        var designs = Designs;
        switch (goal?.Type)
        {
            case TaskType.OwnFurnitureByType:
                return Furnish(me, designs.Where(row => row.Type == (FurnitureType)goal.Param1), coins);
            case TaskType.PlacedFurnitureByID:
                return Furnish(me, designs.Where(row => row.Type == (FurnitureType)goal.Param1 && row.SourceID == goal.Param2), coins);
            case TaskType.OwnDecorationBySuiteID:
                var suite = ConfigCache.DecorationGroupSourceArray.GetBySourceID(goal.Param1)!;
                return Furnish(
                    me,
                    ConfigCache.DecorationSource.Where(row =>
                        suite.Contains(row.SourceID) && !me.Decorations.Exists(own => own.DataID == row.SourceID)
                    ),
                    coins
                );
            case TaskType.BuyDecoration:
                return Furnish(me, ConfigCache.DecorationSource, coins);
            case TaskType.UpgradeShop:
                return Enlarge(me);
            case TaskType.UpgradeFurniture:
                return
                    Pieces(me).Any(piece => piece.Upgrading)
                    || me.DetailData.ResourceBinInfos[0] is var bin && bin.Source!.LevelDatas[1].CostCoins > coins
                    ? null
                    : new(
                        "upgrades",
                        Press + Look + Look + Press,
                        FurnitureMessages.FurnitureUpgradeBegin.Pack(me.DetailData.ResourceBinInfos[0].ID, FurnitureType.ResourceBin, Now)
                    );
            default:
                return null;
        }
    }

    static IEnumerable<IFurnitureSource> Designs =>
        [.. ConfigCache.DecorationSource, .. ConfigCache.RackSource, .. ConfigCache.StorageSource, .. ConfigCache.ResourceBinSource];

    /// <summary>Buys a bin for each material first, then racks for the most expensive goods, then chests.</summary>
    [Habit(Rank.Growth, every: 30)]
    Act? FitOut(Player me)
    {
        if (me.KeeperLevel() < 3)
            return null;
        var owned = Pieces(me).Select(piece => piece.Source).ToHashSet();
        var lacking = Designs.Where(row => !owned.Contains(row)).ToList();
        return Furnish(me, lacking.Where(row => row.Type == FurnitureType.ResourceBin), me.DetailData.LongCoin)
            ?? Furnish(me, lacking.OfType<RackSource>().Where(HoldsDearGoods), Pocket(me))
            ?? Furnish(me, lacking.OfType<StorageSource>(), Pocket(me));
    }

    bool HoldsDearGoods(RackSource rack) => repertoire.Take(10).Any(known => rack.Contains(known.Goods.Type));

    /// <summary>Returns the material that the most expensive recipes lack most often, or null if none is scarce.</summary>
    ResourceType? Scarce(Player me) =>
        repertoire
            .Take(20)
            .SelectMany(known => Check(me, known.Recipe).LackResource.Keys)
            .Where(type => me.HasUnlocked(type))
            .CountBy(type => type)
            .Where(lack => lack.Value > 2)
            .OrderByDescending(lack => lack.Value)
            .Select(lack => (ResourceType?)lack.Key)
            .FirstOrDefault();

    [Habit(Rank.Task, every: 120)]
    Act? AddBin(Player me) =>
        Scarce(me) is { } type
            ? Furnish(me, ConfigCache.ResourceBinSource.Where(row => row.ResourceType == type), me.DetailData.LongCoin)
            : null;

    /// <summary>Adds and upgrades chests while storage is short, otherwise upgrades the most useful racks and bins.</summary>
    [Habit(Rank.Growth, every: 60)]
    Act? Improve(Player me)
    {
        if (!Has(me, Feature.UnlockFurnitureUpgrade) || Pieces(me).Any(piece => piece.Upgrading))
            return null;
        bool tight = Stock(me) > 0.7 * GameCalculator.getCurrentShopMaxInventory(me.DetailData);
        if (tight && Furnish(me, ConfigCache.StorageSource, 4 * Pocket(me)) is { } chest)
            return chest;
        bool Serves(ISceneFurniture piece) =>
            piece.Source switch
            {
                StorageSource => tight,
                RackSource rack => !tight && HoldsDearGoods(rack),
                ResourceBinSource bin => !tight
                    && repertoire.Take(20).Any(known => known.Goods.Blueprints.RequireResources.Any(need => need.Type == bin.ResourceType)),
                _ => !tight,
            };
        bool CanRise(ISceneFurniture piece) =>
            piece.Source!.FurinitureLevelDatas.ElementAtOrDefault(piece.Level + 1) is { } next
            && next.CostCoins <= Pocket(me)
            && next.SpecialUpgradeItemCount <= me.GetUpgradeToolCount(next.SpecialUpgradeItemType);
        return Pieces(me).Where(piece => piece.Placed && Serves(piece) && CanRise(piece)).MinBy(piece => piece.Level) is { } lowest
            ? new("upgrades", Trip, FurnitureMessages.FurnitureUpgradeBegin.Pack(lowest.ID, lowest.Source!.Type, Now))
            : null;
    }

    Act? Enlarge(Player me) =>
        me.GetCurrentShopSource().LevelupCoin is var price
        && me.KeeperLevel() > me.BriefData.ShopLevel
        && (MainTask(me)?.Type == TaskType.UpgradeShop ? MustPay(me, price) : price <= me.DetailData.LongCoin && Affords(me, price))
            ? new("enlarges", Story, ShopMessages.LevelupShop.Pack(true)) { Note = $"for {price}" }
            : null;

    static bool IsOnSale(Player me, IFurnitureSource design) =>
        design.Source == Source.Common
        && !me.CheckLocked(design)
        && design is not DecorationSource { subtype: SubFurnitureType.Jiedaitai }
        && PlayerFurniture.BoughtCount(Pieces(me).Where(piece => piece.Source!.Type == design.Type), design.SourceID)
            < design.OwnCountLimit(me.KeeperLevel(), out _);

    /// <summary>Buys and places the cheapest of these designs that is available, or enlarges the shop if there's no room.</summary>
    Act? Furnish(Player me, IEnumerable<IFurnitureSource> designs, long most)
    {
        var design = designs
            .Where(row =>
                row.FurinitureLevelDatas[0].CostCoins is > 0 and var price
                && price <= Math.Min(most, me.DetailData.LongCoin)
                && IsOnSale(me, row)
            )
            .MinBy(row => row.FurinitureLevelDatas[0].CostCoins);
        if (design == null)
            return null;
        if (!me.HasRoom(design.Type, design.Type == FurnitureType.Decoration ? 4 : 2, out _, out _))
            return Enlarge(me);
        var buy = design.Type switch
        {
            FurnitureType.Rack => FurnitureMessages.BuyRack,
            FurnitureType.Storage => FurnitureMessages.BuyStorage,
            FurnitureType.ResourceBin => FurnitureMessages.BuyResourcebin,
            _ => FurnitureMessages.BuyDecoration,
        };
        if (FreePlace(me, design) is not var (row, column))
            return Enlarge(me);
        int id = me.DetailData.LastGenerateID + 1;
        return new(
            "puts up",
            10,
            buy.Pack(design.SourceID),
            FurnitureMessages.UpdateFurnitureLocation.Pack(design.Type, id, true, row, column, 0)
        )
        {
            Note = $"{design.SourceName} for {design.FurinitureLevelDatas[0].CostCoins}",
        };
    }

    static (int Row, int Column)? FreePlace(Player me, IFurnitureSource design)
    {
        var (shop, first) = (me.GetCurrentShopSource(), design.FurinitureLevelDatas[0]);
        var holders = Footprint.Holders(Pieces(me), shop.Row, shop.Column);
        for (int row = 0; row < shop.Row; row++)
        for (int column = 0; column < shop.Column; column++)
            if (
                Footprint.Fits(
                    design.PlaceLayer,
                    Footprint.Cells(row, column, new(first.OccupyRows, first.OccupyColumns), 0),
                    shop.Row,
                    shop.Column,
                    cell => !holders.ContainsKey((design.PlaceLayer, cell))
                )
            )
                return (row, column);
        return null;
    }
}
