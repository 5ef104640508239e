namespace Morvex.Realm;

/// <summary>
/// Chooses the goods that players are asked to deliver before a war: fine ones that the median keeper can make, and plain ones for those who can't make the
/// fine ones.
/// </summary>
sealed class WarSupplies
{
    readonly LegionSource faction;
    readonly Random dice;
    readonly List<Player> keepers;
    readonly List<EquipmentSource> known;

    public WarSupplies(List<Player> keepers, LegionSource faction, Random dice)
    {
        this.keepers = [.. keepers.OrderBy(keeper => keeper.KeeperLevel())];
        (this.faction, this.dice) = (faction, dice);
        var middle = this.keepers[keepers.Count / 2];
        known = Known(middle);
        Best = BestOf(middle, known);
    }

    /// <summary>Highest goods level that the median keeper can make.</summary>
    public int Best { get; }

    static List<EquipmentSource> Known(Player keeper) => keeper.Repertoire() is { Count: > 1 } own ? own : [.. FactionGoods.All];

    static int BestOf(Player keeper, List<EquipmentSource> known) => Math.Min(keeper.KeeperLevel(), known.Max(goods => goods.Level));

    /// <summary>Returns the plain goods, then the fine ones.</summary>
    public List<EquipmentSource> Choose()
    {
        var (plainRow, fineRow) = (ConfigCache.EvilWarConfig.SubmitItemDatas[0], ConfigCache.EvilWarConfig.SubmitItemDatas[1]);
        var fine = Draw(known, Best, fineRow);
        var others = keepers.FindAll(keeper => !keeper.Makes(fine));
        var (shared, best) = others is [var weakest, ..] ? (SharedBy(others), BestOf(weakest, Known(weakest))) : (known, Best);
        return [Draw([.. shared.Where(goods => goods != fine)], best, plainRow), fine];
    }

    EquipmentSource Draw(List<EquipmentSource> from, int best, EvilWarSubmitItemData row) =>
        FactionGoods.Choose(from, faction, best + row.Level_L, best + row.Level_H, 1, dice)[0];

    /// <summary>Returns goods that all these keepers can make. A keeper who has none in common with those before is left out.</summary>
    static List<EquipmentSource> SharedBy(List<Player> keepers)
    {
        var shared = Known(keepers[0]);
        foreach (var keeper in keepers.Skip(1))
            if (shared.FindAll(keeper.Makes) is [_, ..] both)
                shared = both;
        return shared;
    }
}
