namespace Morvex.Realm;

/// Chooses the goods that a preparation asks for. The fine ones suit the middle of the keepers, and whoever cannot make them can make the plain ones.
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

    /// The level of the finest goods that the middle one can make.
    public int Best { get; }

    static List<EquipmentSource> Known(Player keeper) => keeper.Repertoire() is { Count: > 1 } own ? own : [.. FactionGoods.All];

    static int BestOf(Player keeper, List<EquipmentSource> known) => Math.Min(keeper.KeeperLevel(), known.Max(goods => goods.Level));

    /// The plain and the fine.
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

    /// A keeper who has nothing in common with those before him is left out.
    static List<EquipmentSource> SharedBy(List<Player> keepers)
    {
        var shared = Known(keepers[0]);
        foreach (var keeper in keepers.Skip(1))
            if (shared.FindAll(keeper.Makes) is [_, ..] both)
                shared = both;
        return shared;
    }
}
