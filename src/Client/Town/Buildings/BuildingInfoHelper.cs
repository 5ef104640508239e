/*
 * Turns the level effects in a building's configuration into icons with a status, set against what
 * the player already has. Named and Brought pick the effects and pair each ID with a level;
 * Heroes, Workers and Materials then add the icon and the player's progress. The public methods
 * combine these for one building or a whole group, and RelationCell draws a result, greyed if it
 * isn't owned. Levels are counted from 0 and shown with 1 added.
 */
namespace Morvex;

/// <summary>Something that a building unlocks or boosts, as an icon with a short status text.</summary>
public sealed record BuildingRelation(string Icon, string Status, bool Owned);

/// <summary>Lists the people and materials that a building unlocks or improves, each once with the first level that names it.</summary>
public static class BuildingInfoHelper
{
    public static string NameAndLevel(int buildingID, int level) =>
        $"{MultiStringHelper.BuildingName(buildingID)} {MultiStringHelper.Format("XLevelX", level + 1)}";

    /// <summary>
    /// An unlock carries the ID in Value, whereas an increase carries it in Target and the new
    /// amount in Value. Levels are read upwards and DistinctBy keeps the first match, so a hero
    /// unlocked at index 2 and raised at index 4 is listed once, with 2. A null row gives an empty
    /// list.
    /// </summary>
    static IEnumerable<(int Id, int Level)> Named(BuildingSource? row, GamerCommandType unlocks, GamerCommandType raises) =>
        (
            from level in (row?.LevelDatas ?? []).Index()
            from effect in level.Item.LevelEffect
            where effect.Type == unlocks || effect.Type == raises
            select (Id: effect.Type == unlocks ? effect.Value : effect.Target, Level: level.Index)
        ).DistinctBy(static named => named.Id);

    /// <summary>Returns the people that levels unlock, without mere limit increases. The latest level wins for duplicates.</summary>
    static IEnumerable<(int Id, int Level)> Brought(BuildingSource? row, GamerCommandType unlocks) =>
        from level in (row?.LevelDatas ?? []).Index()
        from effect in level.Item.LevelEffect
        where effect.Type == unlocks
        group level.Index by effect.Value into levels
        select (levels.Key, levels.Max());

    /// <summary>
    /// The callers pass the limit of a person that the player has, and null for one that they lack.
    /// A limit of 4 is shown as 5, and a missing person with comesAt 2 is announced for level 3.
    /// </summary>
    static BuildingRelation Person(string icon, int? levelLimit, int comesAt) =>
        levelLimit is { } limit
            ? new(icon, MultiStringHelper.Format("TheMaxLevelLimit", limit + 1), true)
            : new(icon, MultiStringHelper.Format("Town_ComesAt", comesAt + 1), false);

    /// <summary>
    /// Skips IDs without a row in HeroSourceArray before an icon is asked for.
    /// </summary>
    static IEnumerable<BuildingRelation> Heroes(IEnumerable<(int Id, int Level)> named) =>
        from hero in named
        where ConfigCache.HeroSourceArray.GetBySourceID(hero.Id) != null
        select Person(Me.GetHeroListIcon(hero.Id, small: true), Me.GetHero(hero.Id)?.LevelLimit, hero.Level);

    static IEnumerable<BuildingRelation> Workers(IEnumerable<(int Id, int Level)> named) =>
        from worker in named
        where ConfigCache.WorkerSourceArray.GetBySourceID(worker.Id) != null
        select Person(IconPath.GetWorkerListIcon(worker.Id), Me.GetWorker(worker.Id)?.LevelLimit, worker.Level);

    /// <summary>The heroes and workers that the building unlocks, for the building's own window.</summary>
    public static IEnumerable<BuildingRelation> PeopleBrought(this BuildingInfo info) =>
        Heroes(Brought(info.Source, GamerCommandType.Unlock_Hero)).Concat(Workers(Brought(info.Source, GamerCommandType.Unlock_Worker)));

    public static IEnumerable<BuildingRelation> GetHeroSourceData(this BuildingInfo info) =>
        Heroes(Named(info.Source, GamerCommandType.Unlock_Hero, GamerCommandType.Set_Hero_LevelLimit));

    public static IEnumerable<BuildingRelation> GetWorkerSourceData(this BuildingInfo info) =>
        Workers(Named(info.Source, GamerCommandType.Unlock_Worker, GamerCommandType.Set_Worker_LevelLimit));

    public static IEnumerable<BuildingRelation> GetResourceBinSourceData(this BuildingInfo info) =>
        Materials(info.Source, static level => MultiStringHelper.Format("Town_ComesAt", level + 1));

    /// <summary>
    /// Buildings of a group may name the same material. A BuildingRelation holds no ID, so the icon
    /// serves as the key, and for a locked material the first building in the group's order gives
    /// the name shown.
    /// </summary>
    public static IEnumerable<BuildingRelation> GetResourceBinSourceDataGroup(this BuildingGroup group) =>
        group
            .Buildings.SelectMany(static id =>
                Materials(ConfigCache.BuildingSourceArray.GetBySourceID(id), _ => MultiStringHelper.BuildingName(id))
            )
            .DistinctBy(static material => material.Icon);

    /// <summary>
    /// A material counts as owned once the player has a production speed for it. Until then
    /// whileLocked words the status, from the level for a single building or from the building's
    /// name for a group.
    /// </summary>
    static IEnumerable<BuildingRelation> Materials(BuildingSource? row, Func<int, string> whileLocked) =>
        from named in Named(row, GamerCommandType.Unlock_Resource, GamerCommandType.Set_Resource_ProductSpeed)
        let type = (ResourceType)named.Id
        select Me.DetailData.ResourcesProductionSpeed.TryGetValue(type, out int speed)
            ? new BuildingRelation(IconPath.Resource(type), MultiStringHelper.Format("ResourceProductSpeed", speed), true)
            : new BuildingRelation(IconPath.Resource(type), whileLocked(named.Level), false);

    /// <summary>The material that a resource building produces.</summary>
    public static ResourceType Material(this BuildingSource row) =>
        (ResourceType)Named(row, GamerCommandType.Unlock_Resource, GamerCommandType.Set_Resource_ProductSpeed).FirstOrDefault().Id;
}

/// <summary>Shows a <see cref="BuildingRelation"/>.</summary>
public sealed class RelationCell : Component
{
    public Image icon;
    public Text info;

    public void Show(BuildingRelation relation)
    {
        SystemUIHelper.UpdateSpriteAsync(icon, relation.Icon);
        SystemUIHelper.SetGray(icon, !relation.Owned);
        info.Value = relation.Status;
    }
}
