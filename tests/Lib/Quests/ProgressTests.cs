/*
 * Checks the values that progress records derive from their tables: quest stages, locks, renewal
 * prices, town events, and levels of several kinds. Most tests write a tiny table into
 * ConfigCache, build a record that points to it by id, and compare the derived value just below,
 * at and beyond a threshold. ConfigCache has to be filled before the record is asked, because the
 * record holds the id and its own counters but not the table row.
 */
namespace Morvex.Tests.Lib;

/// <summary>Values that quests, tasks, the town and factions calculate from their tables.</summary>
public sealed class ProgressTests : IDisposable
{
    /// <summary>
    /// xunit creates a new instance of the class for each case, so tables and clock changes are set
    /// up anew with this Game and end with Dispose.
    /// </summary>
    readonly Game game = new();

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Runs are totals over all stages, so those of earlier stages are taken off: 4 runs at step 1
    /// leave 4 - 2 = 2. The result is capped at the stage's size: 10 - 5 = 5 becomes 4. Steps
    /// outside the list move to its nearest end, so step 7 counts as the last stage and -3 as the
    /// first. Exactly 9 runs fill the last stage without finishing the quest; a tenth run or a
    /// beaten boss does, and the boss also fills the count.
    /// </summary>
    [Theory] // stages of 2, 3 and 4 runs
    [InlineData(1, 4, false, 2, false)]
    [InlineData(1, 5, false, 3, false)]
    [InlineData(2, 10, false, 4, true)]
    [InlineData(2, 9, false, 4, false)]
    [InlineData(2, 5, true, 4, true)]
    [InlineData(7, 7, false, 2, false)]
    [InlineData(-3, 1, false, 1, false)]
    public void RunsOfAQuestCountForItsStage(int step, int runs, bool bossDone, int count, bool through)
    {
        ConfigCache.QuestConfig = new()
        {
            Quests =
            [
                new() { SourceID = 1, StageInfos = [new() { ThroughCount = 2 }, new() { ThroughCount = 3 }, new() { ThroughCount = 4 }] },
            ],
        };
        var info = new QuestProgressInfo
        {
            DataID = 1,
            QuestStep = step,
            CompletionCount = runs,
            BossFightDone = bossDone,
        };
        Assert.Equal(count, QuestProgressInfoHelper.GetCurrentStepCompleteCount(info, out bool allThrough));
        Assert.Equal(through, allThrough);
    }

    [Fact]
    public void ASetIsLockedByItsFirstLockedTask()
    {
        ConfigCache.DailyTaskConfig = new()
        {
            Tasks = [new() { SourceID = 1, RequireShopkeeperLevel = 2 }, new() { SourceID = 2, RequireShopkeeperLevel = 5 }],
        };
        var detail = new GamerDetailData
        {
            DailyTaskInfoList =
            [
                new() { DataID = 1, GroupType = TaskGroup.DailyTask },
                new() { DataID = 2, GroupType = TaskGroup.DailyTask },
            ],
        };
        // Id 9 is in neither the table nor the player's list and must be passed over. At level 3,
        // task 1 (level 2) is open and task 2 (level 5) locks the set. Level 5 itself is enough,
        // and the needed level then goes back to 0.
        var set = new GroupTaskInfo { TaskGroupType = TaskGroup.DailyTask, TaskIDList = [1, 9, 2] };
        Assert.True(set.isLocked(detail, 3, out int needed));
        Assert.Equal(5, needed);
        Assert.False(set.isLocked(detail, 5, out needed));
        Assert.Equal(0, needed);
    }

    /// <summary>
    /// Each row reads "times:cost". The renewal to pay for is number done + 1, and the last row
    /// whose times don't exceed it sets the price: with 1 done, the second renewal still costs 10,
    /// and the third costs 20. If even the first row starts too late, as in "2:10 3:20" with none
    /// done, the last row's 20 is expected. An empty table gives 5.
    /// </summary>
    [Theory]
    [InlineData("1:10 3:20", 0, 10)]
    [InlineData("1:10 3:20", 1, 10)]
    [InlineData("1:10 3:20", 2, 20)]
    [InlineData("2:10 3:20", 0, 20)]
    [InlineData("", 0, 5)]
    public void RenewalsCostWhatTheLastFittingRowSays(string rows, int done, int price)
    {
        // Dropping empty entries turns "" into a table without rows; otherwise int.Parse would
        // throw on the empty piece.
        var table = rows.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(row => row.Split(':').Select(int.Parse).ToArray());
        Assert.Equal(
            price,
            GetNewTaskCostList.Price([.. table.Select(row => new GetNewTaskCostList { GetTimes = row[0], NeedCost = row[1] })], done)
        );
    }

    [Fact]
    public void ATownEventKeepsItsHeroesAndEndsWithThem()
    {
        ConfigCache.TownEventSourceArray =
        [
            new() { SourceID = 3, Objectives = [new() { Type = TownEventObjectiveType.HeroQuest_Number_Power_Duration }] },
        ];
        var sent = new TownEventInfo { TownEventSourceID = 3 };
        // Init has to follow the table setup, since the lines below rely on Progresses having an
        // entry for the table's objective.
        sent.Init();
        Assert.False(sent.HasBegin);
        Assert.False(sent.IsSatify);
        sent.Progresses[0].QuestHerosID = [4, 11];
        sent.Progresses[0].HeroQuestEndDateTime = Game.Now.AddMinutes(5);

        var got = SerializationHelper.DeepClone(sent);
        // A copy that went through serialisation is initialised again, and this second Init must
        // not replace the heroes and end time it brought along.
        got.Init();
        Assert.Equal([4, 11], got.Progresses[0].QuestHerosID);
        Assert.False(got.IsSatify);
        // The clock now stands exactly at the end time, which already counts as satisfied.
        DeviceClock.Instance.Fixed = Game.Now.AddMinutes(5);
        Assert.True(got.IsSatify);
    }

    /// <summary>
    /// A stage begins at its threshold, not after it: 100 is Friendly, and 499 is still Friendly
    /// because the next stage needs 500. Prestige far beyond the last threshold stays at the last
    /// stage.
    /// </summary>
    [Theory]
    [InlineData(0, LegionPrestigeStage.Neutral)]
    [InlineData(100, LegionPrestigeStage.Friendly)]
    [InlineData(499, LegionPrestigeStage.Friendly)]
    [InlineData(9999, LegionPrestigeStage.Respect)]
    public void PrestigeReachesAStageAtItsThreshold(int prestige, LegionPrestigeStage stage)
    {
        ConfigCache.LegionConfig = new()
        {
            Legions = [new() { SourceID = 1, PrestigeStagesInfo = [new() { AchievePrestige = 100 }, new() { AchievePrestige = 500 }] }],
        };
        Assert.Equal((int)stage, new LegionRelationInfo { LegionID = 1, Prestige = prestige }.PrestigeStage);
        // Legion 2 has no row, and the result is -1 whatever its prestige.
        Assert.Equal(-1, new LegionRelationInfo { LegionID = 2, Prestige = prestige }.PrestigeStage);
    }

    /// <summary>
    /// The level is the index of the last row whose Exp is reached: 99 gives 0, 100 gives 1, and
    /// 99999 stays at 2, the last row.
    /// </summary>
    [Theory]
    [InlineData(99, 0)]
    [InlineData(100, 1)]
    [InlineData(300, 2)]
    [InlineData(99999, 2)]
    public void AGuildClimbsWithItsExperienceAndNeverFalls(int exp, int level)
    {
        ConfigCache.FirmLevelSourceArray = [new() { Exp = 0 }, new() { Exp = 100 }, new() { Exp = 300 }];
        var guild = new FirmInfo { Exp = exp };
        Assert.Equal(level, guild.Level);
        // The same object must keep its level once its experience is gone. The cases from 100
        // upwards show this, as 99 expects level 0 both times.
        guild.Exp = 0;
        Assert.Equal(level, guild.Level);
    }

    /// <summary>
    /// Each row holds the profit that ends its level, so 100 already leaves level 0 and 299 is
    /// still level 1. The last level has no successor: 99999 passes 600 too but stays at index 2.
    /// </summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(100, 1)]
    [InlineData(299, 1)]
    [InlineData(99999, 2)]
    public void BankLevelsArePassedAtTheirProfit(int profit, int level)
    {
        ConfigCache.BankClientLevelSourceArray =
        [
            new() { NextLevelAccumulativeProfit = 100 },
            new() { NextLevelAccumulativeProfit = 300 },
            new() { NextLevelAccumulativeProfit = 600 },
        ];
        Assert.Equal(level, BankClientLevelSource.VIPLevel(profit));
        // Half of 3 is 1.5 and 2 is expected, so the fraction is not cut off.
        Assert.Equal(2, new BankProductSource { InterestRate = 0.5f }.ExpectProfit(3));
    }

    [Fact]
    public void ARecordCanBeAKey()
    {
        // The dictionary's key is a record with two fields. Both the type and the value have to
        // survive the round trip, or the reward could no longer be told from its key.
        var reward = SerializationHelper.DeepClone(new QuestRewardInfo { QuestRewardList = { [new(GamerCommandType.Add_Coin, 5)] = "5" } });
        var (command, text) = Assert.Single(reward.QuestRewardList);
        Assert.Equal((GamerCommandType.Add_Coin, 5, "5"), (command.Type, command.Value, text));
    }
}
