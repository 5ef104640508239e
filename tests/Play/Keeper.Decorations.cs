namespace Morvex.Tests.Play;

// Decorations: their charm makes for better goods, so the keeper puts up the best and exchanges the rest for better ones.
public sealed partial class Keeper
{
    /// <summary>Charm for each cell that the decoration takes.</summary>
    static double Density(DecorationSource design) =>
        (double)design.DecorationPoints / (design.LevelDatas[0].OccupyRows * design.LevelDatas[0].OccupyColumns);

    static (int Row, int Column)? RoomFor(Player me, DecorationSource design)
    {
        int cells = design.PlaceLayer == PlaceLayer.Furniture ? design.LevelDatas[0].OccupyRows * design.LevelDatas[0].OccupyColumns : 0;
        return me.HasRoom(design.Type, cells, out _, out _) ? FreePlace(me, design) : null;
    }

    /// <summary>Returns the least charming decoration that this one could replace, or null if none is much worse.</summary>
    static DecorationInfo? Outshone(Player me, DecorationSource design) =>
        me
            .Decorations.Where(piece =>
                piece is { Placed: true, Source: { subtype: not SubFurnitureType.Jiedaitai } plain }
                && plain.PlaceLayer == design.PlaceLayer
                && piece.GridSize == new Int2(design.LevelDatas[0].OccupyRows, design.LevelDatas[0].OccupyColumns)
                && 1.3 * plain.DecorationPoints < design.DecorationPoints
                && !(MainTask(me) is { Type: TaskType.PlacedFurnitureByID } goal && goal.Param2 == piece.DataID)
            )
            .MinBy(piece => Density(piece.Source!));

    [Habit(Rank.Growth, every: 120)]
    Act? Decorate(Player me)
    {
        foreach (
            var piece in me
                .Decorations.Where(piece => !piece.Placed)
                .DistinctBy(piece => piece.DataID)
                .OrderByDescending(piece => Density(piece.Source!))
        )
        {
            if (RoomFor(me, piece.Source!) is var (row, column))
                return new(
                    "puts up a decoration",
                    Trip,
                    FurnitureMessages.UpdateFurnitureLocation.Pack(FurnitureType.Decoration, piece.ID, true, row, column, 0)
                );
            if (Outshone(me, piece.Source!) is { } plain)
                return new(
                    "puts a decoration away",
                    Look + 2 * Press,
                    FurnitureMessages.UpdateFurnitureLocation.Pack(FurnitureType.Decoration, plain.ID, false, 0, 0, 0)
                );
        }
        return null;
    }

    /// <summary>Buys the most charming decoration that the keeper can easily afford.</summary>
    [Habit(Rank.Growth, every: 120)]
    Act? BuyDecoration(Player me) =>
        me.KeeperLevel() >= 3
        && !me.Decorations.Exists(piece => !piece.Placed && piece.ID == me.DetailData.LastGenerateID && RoomFor(me, piece.Source!) != null)
        && ConfigCache
            .DecorationSource.Where(design =>
                IsOnSale(me, design)
                && design.LevelDatas[0] is var first
                && first.CostCoins <= Pocket(me)
                && Treats(me, 12 * first.CostCurrency)
            )
            .OrderByDescending(Density)
            .Take(3)
            .FirstOrDefault(design => RoomFor(me, design) != null || Outshone(me, design) != null)
            is { } finest
            ? new("buys a decoration", Look + 2 * Press, FurnitureMessages.BuyDecoration.Pack(finest.SourceID))
            {
                Then = () => Remember(nameof(Decorate)),
            }
            : null;

    /// <summary>Breaks up duplicates for which there's no room.</summary>
    [Habit(Rank.Growth, every: 900)]
    Act? SplitDecoration(Player me)
    {
        var spare = me.Decorations.Find(piece =>
            piece is { Placed: false, ownsrc: not OwnSource.GameBuy, Source.SplitPrice: > 0 }
            && me.Decorations.Count(copy => copy.DataID == piece.DataID) > 1
            && RoomFor(me, piece.Source) == null
            && Outshone(me, piece.Source) == null
        );
        return spare == null
            ? null
            : new("splits a decoration", Look + 2 * Press, FurnitureMessages.RequestSplitDecorations.Pack(spare.DataID, 1));
    }

    [Habit(Rank.Growth, every: 1800)]
    Act? ExchangeDecoration(Player me)
    {
        var held = me.SplitDecorations;
        if (held.CoinCount == 0)
            return null;
        if (held.IsOver)
            return new("looks into the exchange", Trip, FurnitureMessages.RequestGetSplitDecorationList.Pack());
        var best = held
            .ShopItemDic.Where(offer => offer.Value > 0)
            .Select(offer => ConfigCache.DecorationSource.GetBySourceID(offer.Key)!)
            .Where(design => design.ExchangePrice <= held.CoinCount && (RoomFor(me, design) != null || Outshone(me, design) != null))
            .MaxBy(Density);
        return best == null
            ? null
            : new("exchanges a decoration", Look + 2 * Press, FurnitureMessages.TransSplitCoinToDecoration.Pack(best.SourceID));
    }
}
