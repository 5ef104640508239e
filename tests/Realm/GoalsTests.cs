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
}
