/*
 * Decides whether a player meets a condition, which is a tree of TownEventTriggerSource nodes.
 * CheckCondition walks the tree: a node with a Combination is split into its two sides, and one
 * without is a single test, which Meets compares with the player's state. The nodes give their two
 * plain numbers a meaning through properties named after the type. Some of these look up rows in
 * ConfigCache, so the tables must be loaded first.
 */
namespace Morvex.Lib;

public static class TownEventTriggers
{
    /// <summary>Whether a condition holds. The right side of a combination is only evaluated if needed.</summary>
    public static bool CheckCondition(this IPlayerState player, TownEventTriggerSource? condition) =>
        condition switch
        {
            null => false,
            { Combination: { Op: CombinationOp.OR } either } => player.CheckCondition(either.Param1)
                || player.CheckCondition(either.Param2),
            { Combination: { } both } => player.CheckCondition(both.Param1) && player.CheckCondition(both.Param2),
            _ => Meets(player, condition),
        };

    /// <summary>
    /// An unknown type fails, while None holds for every player. BuildingLevel also fails if the
    /// building table is empty, as there is no row then.
    /// </summary>
    static bool Meets(IPlayerState player, TownEventTriggerSource test) =>
        test.Type switch
        {
            TownEventTriggerType.None => true,
            TownEventTriggerType.BuildingLevel => test.BuildingLevel_BuildingSource is { } row
                && player.HasBuilding(row.SourceID, test.BuildingLevel_RequireLevel),
            TownEventTriggerType.UnlockResource => player.HasUnlocked(test.UnlockResource_ResourceType),
            TownEventTriggerType.KeeperLevel => player.KeeperLevel() >= test.KeeperLevel_RequireLevel,
            TownEventTriggerType.CompletedMainTask => player.DetailData.HaveTaskCompleted(test.CompletedMainTaskID),
            TownEventTriggerType.DoneTownEventID => player.HasDone(test.CompletedTownEventSourceID),
            _ => false,
        };
}

public enum TownEventTriggerType
{
    None,
    BuildingLevel,
    UnlockResource,
    KeeperLevel,
    CompletedMainTask,
    DoneTownEventID,
}

public enum CombinationOp
{
    /// <summary>
    /// Has the value 0, so it applies if Op isn't set.
    /// </summary>
    AND,
    OR,
}

/// <summary>A trigger condition as an object. The tables have these conditions as text.</summary>
[ProtoContract]
public sealed class TownEventTriggerSource
{
    [ProtoMember(1)]
    public TownEventTriggerType Type { get; set; }

    /// <summary>If set, this combines two conditions and Type is ignored.</summary>
    [ProtoMember(3)]
    public TownEventTriggerCombination? Combination { get; set; }
    public int Param1 { get; set; }
    public int Param2 { get; set; }

    // What the parameters mean for each type.
    public BuildingSource? BuildingLevel_BuildingSource => RowOrFirst(ConfigCache.BuildingSourceArray);
    public int BuildingLevel_RequireLevel => Param2;
    public ResourceType UnlockResource_ResourceType => (ResourceType)Param1;
    public int KeeperLevel_RequireLevel => Param1;
    public TaskSource? CompletedMainTaskSource => RowOrFirst(ConfigCache.TaskSourceArray);
    public int CompletedMainTaskID => CompletedMainTaskSource?.SourceID ?? Param1;
    public TownEventSource? CompletedTownEventSource => RowOrFirst(ConfigCache.TownEventSourceArray);
    public int CompletedTownEventSourceID => CompletedTownEventSource?.SourceID ?? Param1;

    /// <summary>
    /// An unknown id gives the first row; null comes only from an empty table. With Param1 = 7 and
    /// rows 1 and 2, CompletedMainTaskID is therefore 1, but with no rows it is 7.
    /// </summary>
    T? RowOrFirst<T>(T[] rows)
        where T : class, ISource => rows.GetBySourceID(Param1) ?? rows.FirstOrDefault();
}

[ProtoContract]
public sealed class TownEventTriggerCombination
{
    /// <summary>
    /// A side left null counts as false: AND then fails, and OR depends on the other side.
    /// </summary>
    [ProtoMember(1)]
    public TownEventTriggerSource? Param1 { get; set; }

    [ProtoMember(2)]
    public TownEventTriggerSource? Param2 { get; set; }

    [ProtoMember(3)]
    public CombinationOp Op { get; set; }
}
