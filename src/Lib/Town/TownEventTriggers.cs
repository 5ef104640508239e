/*
 * Decides whether a player meets a town event's trigger by walking a tree of conditions.
 * CheckCondition calls itself on both sides of a pair and hands each single test to Meets. A null
 * condition counts as false, so an AND pair with a missing side fails, while an OR pair then
 * depends on its other side.
 */
namespace Morvex.Lib;

public static class TownEventTriggers
{
    /// Whether a condition in record form holds. The right side of a pair is asked only when the left leaves it open.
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
    /// An unlisted type fails, and so does a building test without a building row.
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
