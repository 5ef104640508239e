/*
 * Pairs equipment, owned items or blueprints with the preference entry that a hero or civilian has
 * for their type. The public methods choose the candidates, how to reach an equipment row from
 * each, and the lookup of the preference; Taken does the filtering for all of them. Owned items
 * that are worn are dropped first, but locked or broken ones stay in.
 */
namespace Morvex.Lib;

/// <summary>What a hero or civilian could wear, with the preference for each.</summary>
public static class Likings
{
    /// <summary>All equipment in the tables that the hero can wear.</summary>
    public static Dictionary<EquipmentSource, EquipmentHobbySourceEntity> CanEquipmentSources(this HeroSource hero) =>
        Taken(ConfigCache.EquipmentConfig.Equipments, row => row, hero.GetEquipPositionList);

    /// <summary>Items that the hero can wear and nobody wears now.</summary>
    public static Dictionary<EquipmentInfo, EquipmentHobbySourceEntity> CanEquipItems(
        this HeroSource hero,
        IEnumerable<EquipmentInfo> items
    ) => Taken(items.Where(item => !item.HaveEquipped), item => item.Source, hero.GetEquipPositionList);

    public static Dictionary<BlueprintsInfo, EquipmentHobbySourceEntity> GetCanEquipItemsBluePrints(
        this HeroSource hero,
        IEnumerable<BlueprintsInfo> items
    ) => Taken(items, item => item.ProductEquipmentSource, hero.GetEquipPositionList);

    public static Dictionary<EquipmentInfo, EquipmentHobbySourceEntity> CanEquipItems(
        this CivilianSource civilian,
        IEnumerable<EquipmentInfo> items
    ) => Taken(items.Where(item => !item.HaveEquipped), item => item.Source, civilian.Liking);

    public static Dictionary<BlueprintsInfo, EquipmentHobbySourceEntity> GetCanEquipItemsBluePrints(
        this CivilianSource civilian,
        IEnumerable<BlueprintsInfo> items
    ) => Taken(items, item => item.ProductEquipmentSource, civilian.Liking);

    /// <summary>
    /// Civilians have one flat list instead of slots; the first entry for the type wins, and null
    /// means that they can't wear it.
    /// </summary>
    static EquipmentHobbySourceEntity? Liking(this CivilianSource civilian, EquipmentType type) =>
        Array.Find(civilian.EquipmentsHobby, entry => entry.Equipment == type);

    /// <summary>
    /// Leaves out items whose equipment row is missing and those whose type has no entry. A
    /// disliked type still has an entry, so it stays in.
    /// </summary>
    static Dictionary<T, EquipmentHobbySourceEntity> Taken<T>(
        IEnumerable<T> items,
        Func<T, EquipmentSource?> row,
        Func<EquipmentType, EquipmentHobbySourceEntity?> liking
    )
        where T : notnull
    {
        var taken = new Dictionary<T, EquipmentHobbySourceEntity>();
        // Assigning by index lets an item that occurs twice overwrite its own entry, where Add
        // would throw.
        foreach (var item in items)
            if (row(item) is { } equipment && liking(equipment.Type) is { } entry)
                taken[item] = entry;
        return taken;
    }
}
