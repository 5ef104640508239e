/*
 * Puts players into a state from which a feature can be tried at once, each method under the name
 * in its Prepares attribute. They write levels, coins and challenge tasks straight into the
 * player's records.
 */
namespace Morvex.Realm;

/// <summary>Sets up accounts for testing gifts and offers.</summary>
static class GiftPreparations
{
    [Prepares("gifts")]
    static void NearlyThroughTheWeek(Player player)
    {
        player.Role.Exp = GamerLevelHelper.LevelToExp(FestivalArea.FromLevel);
        player.DetailData.FurnitureCoin = 100;
        player.Purse.Content = BeanPurse.Most * 100;
        // A guide without a first step stays, because null doesn't equal the condition.
        player.Guides.RemoveAll(guide => guide.GetStepData(0)?.ActiveCondition_UI == TeachUIConditions.FurnitureWindow_Lottery);
        var (config, week) = (ConfigCache.WeekChallengeConfig, Period.Week(SystemClock.UtcNow));
        // The start here and the EndTime of the tasks come from the same week value, so they can't
        // fall into different weeks.
        player.Challenges.Start = week.Start;
        // Tasks start with their progress at the target, except for those that count furniture
        // from the lottery, which start at 0. Drawing in the lottery is therefore all that is left
        // to do.
        player.Challenges.Tasks =
        [
            .. config
                .Tasks.Take(config.WeekTaskMax)
                .Select(
                    (row, slot) =>
                        new TaskInfo
                        {
                            DataID = row.SourceID,
                            GroupType = TaskGroup.WeekChallenge,
                            SubIndex = slot,
                            EndTime = week.End,
                            Progress = row.Type == TaskType.GetFurnitureFromLottery ? 0 : row.TargetCount,
                        }
                ),
        ];
    }

    /// <summary>Fills the purse, because the test of a new player buys everything that is for sale.</summary>
    [Prepares("newcomer")]
    static void WithAFullPurse(Player player) => player.Purse.Content = BeanPurse.Most * 100;

    [Prepares("offers")]
    static void KnownToTheBee(Player player)
    {
        // The first row of the table sets the level, so the table must not be empty.
        player.Role.Exp = GamerLevelHelper.LevelToExp(ConfigCache.LevelPurchaseArray[0].RequireLevel);
        player.Purse.Content = BeanPurse.Most * 100;
    }
}
