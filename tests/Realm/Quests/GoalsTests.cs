/*
 * Checks the task and achievement tables against the goals the realm can count, then plays the
 * chain of main tasks through requests. The chain test claims each task in turn and depends on the
 * realm moving on to the next one after each claim. The theory starts one task earlier: it gives
 * the player a past deed, claims the earlier task and looks at the state in which the next one
 * arrives.
 */
namespace Morvex.Tests.Realm;

/// <summary>The tables ask for nothing that the realm cannot count or give.</summary>
public sealed class GoalsTests : IDisposable
{
    readonly RealmHouse house = new();

    public void Dispose() => house.Dispose();

    [Fact]
    public void EveryTaskAndAchievementCanBeBroughtForward() =>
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
                // Task types and achievement ids are different enums and share this list as Enum.
                // Equality of enum values includes their type, so Distinct doesn't merge two that
                // have the same number.
                Enum[] kinds =
                [
                    .. tasks.Select(task => task.Type),
                    .. ConfigCache.WeekChallengeConfig.Tasks.Select(task => task.Type),
                    .. Enum.GetValues<AchieveIDs>(),
                ];
                // ToList runs the query inside Ask, where the server is at hand, and not later in
                // the assertion.
                return kinds.Distinct().Where(kind => !house.Server.Game.Goals.Knows(kind)).ToList();
            })
        );

    [Fact]
    public void TheChainOfMainTasksCanBePaidFromItsFirstTaskToItsLast()
    {
        var ann = house.Seat("Ann", player => player.AddExp(GamerLevelHelper.LevelToExp(60)));
        foreach (var task in house.Ask(() => TaskSource.Chain.ToList()))
        {
            // CurrentTask must be the task of this round. It is, because the claim in the round
            // before moved the player on.
            ann.Change(player => player.DetailData.CurrentTask!.Progress = task.TargetCount);
            Assert.Equal(
                task.SourceID,
                ann.Do(QuestMessages.RequireAchievementTask, TaskGroup.MainTask, task.SourceID).One(QuestMessages.AchievementTask).DataID
            );
            // By now the player holds the next task, so asking for the old one again must bring no
            // reward.
            Assert.False(ann.Do(QuestMessages.RequireAchievementTask, TaskGroup.MainTask, task.SourceID).Has(NetMessages.OnGetGameReward));
        }
        // A row that no other row leads to would be missing from the chain; equal counts rule that
        // out.
        Assert.Equal(house.Ask(() => ConfigCache.TaskSourceArray.Length), house.Ask(() => TaskSource.Chain.Count()));
    }

    /// <summary>A main task, what the player had done before getting it, and whether that completes it.</summary>
    public static TheoryData<int, string, bool> DoneBefore =>
        new()
        {
            { 20, "nothing", false },
            { 20, "a boss", true },
            { 60, "nothing", false },
            { 60, "mittens on a hero", true },
            { 62, "two quills", false },
            { 62, "four quills", true },
            { 42, "two mittens made", true },
            { 2, "a sale", true },
            { 43, "a sale", false },
        };

    /// <summary>
    /// The same sale completes task 2 and leaves task 43 open, and four quills are enough for task
    /// 62 where two are not. The "nothing" cases show that a task does not arrive completed by
    /// itself.
    /// </summary>
    [Theory, MemberData(nameof(DoneBefore))]
    public void WhatWasDoneBeforeAMainTaskCameCountsForIt(int task, string has, bool done)
    {
        var ann = house.Seat("Ann", player => player.AddExp(GamerLevelHelper.LevelToExp(60)));
        // The task under test must be the next of exactly one row, so the first task of the chain
        // can't be used here.
        var before = house.Ask(() => ConfigCache.TaskSourceArray.Single(row => row.NextID == task));
        ann.Change(player =>
        {
            switch (has)
            {
                case "a boss":
                    player.DetailData.QuestProgressInfos = [new() { DataID = 1, QuestStep = 1 }];
                    break;
                case "mittens on a hero":
                    player.DetailData.HeroInfos = [new() { DataID = 1, State = HeroState.Normal }];
                    player.Equipments.Add(
                        new()
                        {
                            DataID = 151,
                            EquippedHeroID = 1,
                            EquippedSlotIndex = 1,
                        }
                    );
                    break;
                case "two quills" or "four quills":
                    player.DetailData.SpecialResourcesInfo[11] = new() { CurrentCount = has == "two quills" ? 2 : 4 };
                    break;
                case "two mittens made":
                    player.Blueprints.Add(new() { EquipmentDataID = 151, ProduceCount = 2 });
                    break;
                case "a sale":
                    // Reported as an event, while the other deeds are written straight into the
                    // player's data.
                    player.Did(new Sold(ConfigCache.EquipmentConfig.Equipments[0], Quality.Common, 10, InFever: false));
                    break;
            }
            // Set after the deed, so that the earlier task stands exactly at its target whatever
            // the deed has counted.
            player.DetailData.CurrentTask = new()
            {
                DataID = before.SourceID,
                GroupType = TaskGroup.MainTask,
                Progress = before.TargetCount,
            };
        });
        ann.Do(QuestMessages.RequireAchievementTask, TaskGroup.MainTask, before.SourceID);
        Assert.Equal(
            (task, done),
            ann.Look(player => (player.DetailData.CurrentTask!.DataID, player.DetailData.CurrentTask.HaveAchievement))
        );
    }
}
