namespace Morvex.Realm;

/// <summary>Chooses equipment for the factions to ask for, or to give.</summary>
static class FactionGoods
{
    public static IEnumerable<EquipmentSource> All => ConfigCache.EquipmentConfig.Equipments.Where(goods => !goods.CantSale);

    /// <summary>Chooses `count` different goods: those closest to the range of levels, and among equals the faction's own kinds first.</summary>
    public static List<EquipmentSource> Choose(
        IEnumerable<EquipmentSource> from,
        LegionSource? faction,
        int low,
        int high,
        int count,
        Random dice
    )
    {
        int Distance(EquipmentSource goods) => Math.Max(0, Math.Max(low - goods.Level, goods.Level - high));
        bool Foreign(EquipmentSource goods) => faction?.EquipmentTypeLists.Contains((int)goods.Type) == false;
        return [.. from.OrderBy(Distance).ThenBy(Foreign).ThenBy(_ => dice.Next()).Take(count)];
    }

    /// <summary>Returns a reward of one random piece, if possible of the faction's own kinds.</summary>
    public static GamerCommand Gift(LegionSource faction, int low, int high, Quality quality, Random dice) =>
        new(GamerCommandType.Add_CommonEquipment_Count + (int)quality, Choose(All, faction, low, high, 1, dice)[0].SourceID, 1);

    public static T OneOf<T>(this Random dice, IReadOnlyList<T> choices) => choices[dice.Next(choices.Count)];

    public static T OneOf<T>(this Random dice, IReadOnlyList<T> choices, Func<T, int> weight) =>
        choices[Lib.RandomHelper.RandProbabilityArray(dice, [.. choices.Select(weight)])];
}
