/*
 * Covers the daily, weekly and town task sets: when they are dealt, what they pay and what a
 * renewal costs. The constructor seats a citizen with all three kinds open. Finish puts a set at
 * its targets without claiming, so the tests can then claim by request, or let the day end and
 * look for the mail. Sets are replaced as time passes, so ids, rewards and end dates are read
 * before the clock moves.
 */
using static Morvex.Lib.QuestMessages;
using static Morvex.Lib.TaskGroup;

namespace Morvex.Tests.Realm;

public sealed class TaskSetTests : IDisposable
{
    readonly RealmHouse house = new();
    readonly Seat ann;

    public TaskSetTests() => ann = house.Citizen(level: 14, Feature.UnlockDailyTask, Feature.UnlockTownTask, Feature.WeekTask);

    public void Dispose() => house.Dispose();

    GroupTaskInfo Set(TaskGroup group) => ann.Ask(player => player.DetailData.SetOf(group)!);

    void Finish(TaskGroup group) =>
        ann.Change(player => player.DetailData.TasksOf(group)!.ForEach(task => task.Progress = task.GetTaskTarget()));

    /// <summary>
    /// Lets the time pass and returns the groups of the new sets in the order in which they were
    /// told.
    /// </summary>
    List<TaskGroup> DealtAfter(TimeSpan span)
    {
        house.Pass(span);
        return ann.Listen().All(GotNewGroupTask).ConvertAll(set => set.TaskGroupType);
    }

    [Fact]
    public void DaysAndWeeksBringTheirSetsAndNeitherComesTwice()
    {
        var (day, week) = (Set(DailyTask).TaskEndDate, Set(WeekTask).TaskEndDate);
        // Ten seconds before the end of the day nothing may come. Eleven seconds later the day is
        // one second over, and the daily set alone is due.
        Assert.Empty(DealtAfter(day - house.Now - TimeSpan.FromSeconds(10)));
        Assert.Equal([DailyTask], DealtAfter(TimeSpan.FromSeconds(11)));
        Assert.False(ann.Do(GetDailyTaskToday).Has(GotNewGroupTask));
        // This jump lands exactly on the end of the week. It brings a single daily set, however
        // many days it skips, followed by the weekly one.
        Assert.Equal([DailyTask, WeekTask], DealtAfter(week - house.Now));

        // Setting the clock back does not bring yesterday's tasks again.
        var today = Set(DailyTask).TaskEndDate;
        house.MoveClock(TimeSpan.FromDays(-2));
        Assert.False(ann.Do(GetDailyTaskToday).Has(GotNewGroupTask));
        Assert.Equal(today, Set(DailyTask).TaskEndDate);
    }

    [Fact]
    public void EveryTaskOfTheTablesIsCounted() =>
        Assert.Empty(
            house.Ask(() =>
                ConfigCache
                    .DailyTaskConfig.Tasks.Concat<CountedTaskSource>(ConfigCache.WeekTaskConfig.Tasks)
                    .Concat(ConfigCache.TownTaskSourceArray)
                    .Where(row => !house.Server.Game.Goals.Knows(row.Type))
                    .Select(row => row.SourceName)
                    .ToList()
            )
        );

    [Fact]
    public void AfterAWeekAwayTheSetsAreThoseOfToday()
    {
        ann.Leave();
        house.Pass(TimeSpan.FromDays(9));
        ann.Reconnect();
        // The end must lie within one day or one week from now, which rules out a set left over
        // from the days away.
        Assert.InRange(Set(DailyTask).TaskEndDate - house.Now, TimeSpan.Zero, TimeSpan.FromDays(1));
        Assert.InRange(Set(WeekTask).TaskEndDate - house.Now, TimeSpan.Zero, TimeSpan.FromDays(7));
    }

    /// <summary>On a Sunday of 25 hours, and on one of 23.</summary>
    [Theory]
    [InlineData(10, 24)]
    [InlineData(3, 28)]
    public void SetsEndAtMidnightAlsoWhenTheClocksChange(int month, int saturday)
    {
        // 23:30 UTC on the Saturday is already Sunday in Berlin: 01:30 in October and 00:30 in
        // March. The sets are thus dealt before the clocks change that night.
        using var berlin = new RealmHouse(new DateTime(2026, month, saturday, 23, 30, 0, DateTimeKind.Utc), zone: "Europe/Berlin");
        var bo = berlin.Citizen(level: 14, Feature.UnlockDailyTask, Feature.WeekTask);
        berlin.Pass(TimeSpan.FromHours(12));
        // Taken twelve hours later, on the same Sunday after the change. As the week ends with the
        // Sunday, both sets must end at this midnight.
        var midnight = berlin.Ask(() => Period.Day(SystemClock.UtcNow).End);
        bo.Listen().InOrder(GotNewGroupTask, GotNewGroupTask);
        Assert.All([DailyTask, WeekTask], group => Assert.Equal(midnight, bo.Ask(player => player.DetailData.SetOf(group)!.TaskEndDate)));
    }

    [Theory]
    [InlineData(DailyTask)]
    [InlineData(WeekTask)]
    public void TasksAndTheirSetArePaidWhenDoneAndOnce(TaskGroup group)
    {
        var ids = Set(group).TaskIDList;
        Assert.False(ann.Do(RequireAchievementTask, group, ids[0]).Has(AchievementTask));
        Assert.False(ann.Do(RequireAchievementGroupTask, group).Has(AchievementGroupTask));
        Finish(group);
        ann.Do(RequireAchievementTask, group, ids[0]).One(AchievementTask);
        // One task was claimed by itself, so claiming the set pays the remaining ones, which makes
        // Count - 1 messages after that of the set.
        Assert.Equal(ids.Count - 1, ann.Do(RequireAchievementGroupTask, group).InOrder(AchievementGroupTask).All(AchievementTask).Count);
        // Read once all is claimed; the repeated requests below must leave it as it is.
        var purse = ann.Purse();
        ann.Do(RequireAchievementTask, group, ids[0]);
        Assert.False(ann.Do(RequireAchievementGroupTask, group).Has(AchievementGroupTask));
        Assert.Equal(purse, ann.Purse());
    }

    [Fact]
    public void TheTownsNextSetCountsOnlyFromItsLevel()
    {
        Finish(TownTask);
        // Claiming the finished set deals the next one at once, though its tasks don't count yet.
        ann.Do(RequireAchievementGroupTask, TownTask).InOrder(AchievementGroupTask, GotNewTask, GotNewGroupTask);
        bool Counted(Heard heard) => heard.All(UpdateTaskProgress).Exists(task => task.GroupType == TownTask);
        // The same deed is done before and after the level is reached, so the level alone makes
        // the difference.
        Assert.False(Counted(ann.Fill(TownHouse.Hall)));
        Assert.True(ann.Change(player => player.AddExp(GamerLevelHelper.LevelToExp(14) - player.Exp)).Has(UnlockCurrentTask));
        Assert.True(Counted(ann.Fill(TownHouse.Hall)));
    }

    /// <summary>The second set asks for finds, which only the inn brings.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void TheTownsNextSetHasWhatTheKeeperCanDoWhenItOpens(bool innOpensMeanwhile)
    {
        Finish(TownTask);
        ann.Do(RequireAchievementGroupTask, TownTask);
        // The inn opens after the next set was dealt and before its level is reached, so the set
        // must follow what is open at that later moment.
        if (innOpensMeanwhile)
            ann.Change(player => player.Unlock(Feature.UnlockInn));
        ann.Change(player => player.AddExp(GamerLevelHelper.LevelToExp(14) - player.Exp));
        var kinds = ann.Ask(player => player.DetailData.TownTaskInfoList.ConvertAll(task => task.GetTaskType()));
        // There are three tasks either way; the one for finds is among them only when the inn has
        // opened.
        Assert.Equal((3, innOpensMeanwhile), (kinds.Count, kinds.Contains(TaskType.GetSpecialResource)));
    }

    [Fact]
    public void WhatWasEarnedAndNotTakenComesByMailOnce()
    {
        Finish(DailyTask);
        var (paid, unpaid) = ann.Ask(player => (player.DetailData.DailyTaskInfoList[0].DataID, player.DetailData.DailyTaskInfoList[1..]));
        // Everything but the first task's reward: the other tasks plus the set as a whole, since
        // all its tasks are done.
        int earned =
            house.Ask(() => unpaid.SelectMany(task => task.GetRewardItem()!).Sum(reward => reward.Value)) + Set(DailyTask).Reward!.Value;
        ann.Do(RequireAchievementTask, DailyTask, paid);
        house.Pass(TimeSpan.FromDays(1));
        Assert.Equal(earned, ann.Listen().One(MailMessages.NewGMMail).AttachedList.Sum(reward => reward.Value));
        // The new day's tasks were not finished, so a second mail could only repeat the first.
        house.Pass(TimeSpan.FromDays(1));
        Assert.False(ann.Listen().Has(MailMessages.NewGMMail));
    }

    [Fact]
    public void WhoComesBackOnASaturdayIsNotAskedForAWeekOfDailyTasks()
    {
        ann.Leave();
        // Twelve days after a Monday is a Saturday, with too little of the week left for a task
        // that counts days.
        house.Pass(TimeSpan.FromDays(12));
        ann.Reconnect();
        Assert.DoesNotContain(
            TaskType.DoDailyTaskCount,
            ann.Ask(player => player.DetailData.WeekTaskInfoList.ConvertAll(task => task.GetTaskType()))
        );
    }

    [Fact]
    public void ARenewalCostsItsPriceAndBringsATaskThatIsNotThereYet()
    {
        for (int i = 0; i < 4; i++)
        {
            var (before, gems) = (Set(DailyTask), ann.Purse().Gems);
            // The ids are copied and the price is read before the request, as both belong to the
            // set before its renewal.
            var (ids, price) = (before.TaskIDList.ToList(), house.Ask(() => before.RenewalPrice));
            var fresh = ann.Do(RenewOneDailyTask, 1).One(GotNewTask);
            Assert.DoesNotContain(fresh.DataID, ids);
            // The new task takes the place of the second one, and its neighbours keep theirs.
            Assert.Equal([ids[0], fresh.DataID, ids[2]], Set(DailyTask).TaskIDList);
            Assert.Equal(gems - price, ann.Purse().Gems);
        }
        // Three tasks have the indexes 0 to 2, so 3 is the first one outside.
        Assert.Equal(ErrorType.InvalidIndex, ann.Do(RenewOneDailyTask, 3).Error);
        int reward = Set(WeekTask).Reward!.Target;
        Assert.NotEqual(reward, ann.Do(RenewWeekTaskReward).One(GotNewGroupTask).Reward!.Target);
    }
}
