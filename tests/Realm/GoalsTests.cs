using Morvex.Lib;

namespace Morvex.Tests.Realm;

/// The tables ask for nothing that the realm cannot count or give.
public sealed class GoalsTests : IDisposable
{
    readonly RealmHouse house = new();

    public void Dispose() => house.Dispose();

    [Fact]
    public void Every_task_and_achievement_can_be_brought_forward() =>
        Assert.Empty(
            house.Ask(() =>
            {
                CountedTaskSource[] tasks =
                [
                    .. ConfigCache.TaskSourceArray,
                    .. ConfigCache.DailyTaskConfig.Tasks,
                    .. ConfigCache.TownTaskSourceArray,
                    .. ConfigCache.WeekTaskConfig.Tasks,
                ];
                Enum[] kinds =
                [
                    .. tasks.Select(task => task.Type),
                    .. ConfigCache.WeekChallengeConfig.Tasks.Select(task => task.Type),
                    .. Enum.GetValues<AchieveIDs>(),
                ];
                return kinds.Distinct().Where(kind => !house.Server.Game.Goals.Knows(kind)).ToList();
            })
        );

    [Fact]
    public void The_chain_of_main_tasks_can_be_paid_from_its_first_task_to_its_last()
    {
        var ann = house.Seat("Ann", player => player.AddExp(GamerLevelHelper.LevelToExp(60)));
        foreach (var task in house.Ask(() => TaskSource.Chain.ToList()))
        {
            ann.Change(player => player.DetailData.CurrentTask!.Progress = task.TargetCount);
            Assert.Equal(
                task.SourceID,
                ann.Do(QuestMessages.RequireAchievementTask, TaskGroup.MainTask, task.SourceID).One(QuestMessages.AchievementTask).DataID
            );
            Assert.False(ann.Do(QuestMessages.RequireAchievementTask, TaskGroup.MainTask, task.SourceID).Has(NetMessages.OnGetGameReward));
        }
        Assert.Equal(house.Ask(() => ConfigCache.TaskSourceArray.Length), house.Ask(() => TaskSource.Chain.Count()));
    }

    [Theory]
    [InlineData(0, false)]
    [InlineData(1, true)]
    public void A_boss_who_was_beaten_early_counts_for_the_task_that_names_him(int stage, bool counts)
    {
        var ann = house.Seat("Ann", player => player.AddExp(GamerLevelHelper.LevelToExp(60)));
        var before = house.Ask(() => TaskSource.Chain.TakeWhile(task => task.Type != TaskType.QuestKillBoss).Last());
        ann.Change(player =>
        {
            player.DetailData.QuestProgressInfos = [new() { DataID = 1, QuestStep = stage }];
            player.DetailData.CurrentTask = new()
            {
                DataID = before.SourceID,
                GroupType = TaskGroup.MainTask,
                Progress = before.TargetCount,
            };
        });
        ann.Do(QuestMessages.RequireAchievementTask, TaskGroup.MainTask, before.SourceID);
        Assert.Equal(counts, ann.Look(player => player.DetailData.CurrentTask!.HaveAchievement));
    }
}
