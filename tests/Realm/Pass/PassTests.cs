/*
 * Sends a client's requests for challenges, achievements and level rewards, and checks the badges,
 * gems and messages that follow. FinishChallenges brings the week to its targets without claiming
 * anything, so a test can then claim by request or let the week run out and be paid for it. Tests
 * of high levels skip the earning and set Badges and Invested directly. The last test sends no
 * requests and looks up the kinds of goals named in the tables among those the realm knows.
 */
using static Morvex.Lib.QuestMessages;
using static Morvex.Lib.TownMessages;

namespace Morvex.Tests.Realm;

/// <summary>Challenges and achievements pay badges, and badges raise the pass.</summary>
public sealed class PassTests : IDisposable
{
    readonly RealmHouse house = new();
    readonly Seat ann;

    public PassTests() => ann = house.Seat("Ann", player => player.Role.Exp = GamerLevelHelper.LevelToExp(30), stocked: true);

    public void Dispose() => house.Dispose();

    int Badges => ann.Ask(player => player.Business.Badges);
    List<TaskInfo> Challenges => ann.Ask(player => player.Challenges.Tasks);

    /// <summary>Completes all challenges of the week and returns the badges they bring, including the last reward.</summary>
    int FinishChallenges()
    {
        ann.Change(player => player.Challenges.Tasks.ForEach(task => task.Progress = task.GetTaskTarget()));
        // Read while the finished week is still in place, since a new week replaces the tasks this
        // sum is made of.
        return ann.Ask(player =>
            player.Challenges.Tasks.Sum(task => task.WeekChallengeSource!.BadgeGive) + ConfigCache.WeekChallengeConfig.AllDoneGiveBadge
        );
    }

    [Fact]
    public void EachChallengeAndTheLastRewardPayOnceAndNotBefore()
    {
        void TakeAll()
        {
            // The loop runs one slot past both ends: seven challenges give slots -1 to 7, and the
            // two outside must pay nothing.
            for (int slot = -1; slot <= Challenges.Count; slot++)
                ann.Do(DoneOneChallenge, slot);
            ann.Do(GetChallengeAllDoneReward);
        }
        // Nothing is finished yet, so neither a challenge nor the last reward may pay.
        TakeAll();
        Assert.Equal(0, Badges);
        int worth = FinishChallenges();
        TakeAll();
        // Neither a second round of claims nor the turn of the week may add to what the first
        // round paid.
        TakeAll();
        house.Pass(TimeSpan.FromDays(7));
        Assert.Equal(worth, Badges);
    }

    [Fact]
    public void WhatWasNotTakenIsPaidAfterWeeksAwayAndAClockThatGoesBackDealsNothing()
    {
        int worth = FinishChallenges();
        ann.Leave();
        house.Pass(TimeSpan.FromDays(30));
        // The last message counts, because a reconnect may bring more than one.
        var dealt = ann.Reconnect().All(SyncWeekChallengeData)[^1].Item1;
        Assert.Equal(worth, Badges);
        // The tasks are told apart by id and must end in the future, so leftovers of the missed
        // weeks don't count towards the seven.
        Assert.Equal(7, dealt.DistinctBy(task => task.DataID).Count(task => task.EndTime > house.Now));
        // Two weeks back, the tasks and their end times must stay as dealt; otherwise turning the
        // clock would bring a second set to finish.
        house.Pass(TimeSpan.FromDays(-14));
        Assert.Equal(dealt.Select(task => (task.DataID, task.EndTime)), Challenges.Select(task => (task.DataID, task.EndTime)));
    }

    /// <summary>New badges make the client check for rewards, so it must know about the new week by then.</summary>
    [Fact]
    public void TheNewWeekIsToldBeforeTheBadgesOfTheOld()
    {
        // The finished week stays unclaimed, so its turn pays badges and sends both messages the
        // order is checked for.
        FinishChallenges();
        house.Pass(TimeSpan.FromDays(7));
        ann.Listen().InOrder(SyncWeekChallengeData, SyncGamerBusinessData);
    }

    /// <summary>The week was dealt by an earlier version, when hardly any features were open.</summary>
    [Fact]
    public void AWeekWithTooFewChallengesIsFilledUp()
    {
        // Takes the last two of seven away, leaving indexes 0 to 4. The refill must continue with
        // 5 and 6, so that the list reads 0 to 6 in order.
        ann.Change(player => player.Challenges.Tasks.RemoveRange(5, 2));
        ann.Leave();
        var dealt = ann.Reconnect().All(SyncWeekChallengeData)[^1].Item1;
        Assert.Equal(Enumerable.Range(0, 7), dealt.DistinctBy(task => task.DataID).Select(task => task.SubIndex));
    }

    /// <summary>This also holds on the last day of the week, when challenges that take several days can't be completed any more.</summary>
    [Fact]
    public void WhoHasJustOpenedChallengesGetsAllSeven()
    {
        var late = house.Seat("Late", player =>
        {
            player.Role.Exp = GamerLevelHelper.LevelToExp(12);
            player.BriefData.FeatureUnlocked.UnionWith([
                Feature.WeekTask,
                Feature.UnlockInn,
                Feature.UnlockFurnitureLottery,
                Feature.UnlockShopExcitedState,
            ]);
        });
        // A day passes after each round, so the seven rounds cover every day of the week, the last
        // one included.
        for (int day = 0; day < 7; day++, house.Pass(TimeSpan.FromDays(1)))
        {
            // An empty list with a default start looks like a player who was never dealt a week;
            // the reconnect then has to deal one.
            late.Change(player => (player.Challenges.Start, player.Challenges.Tasks) = (default, []));
            late.Leave();
            Assert.Equal(7, late.Reconnect().All(SyncWeekChallengeData)[^1].Item1.Count);
        }
    }

    [Fact]
    public void AnAchievementPaysEachReachedStepOnce()
    {
        const int id = (int)AchieveIDs.GetItemByFurnitureLottery;
        var steps = house.Ask(() => ConfigCache.AchieveSourceArray.GetBySourceID(id)!.StepData);
        // One event worth the second step's target reaches the first two steps together.
        ann.Change(player => player.Did(new FurnitureWon((int)steps[1].Target)));
        // Two of these four requests find nothing left to pay, so the badges are the first two
        // steps' and no more.
        for (int i = 0; i < 4; i++)
            ann.Do(GetAchieveReward, id);
        Assert.Equal(steps[0].Exp + steps[1].Exp, Badges);
    }

    [Fact]
    public void ARewardNeedsItsLevelAndItsTrackAndIsPaidOnce()
    {
        // True when a reward message arrives. The flag chooses the track: true for the normal one,
        // false for the one that needs Invested to be set.
        bool Takes(int level, bool normal) => ann.Do(GetBusinessLevelReward, level, normal).Has(NetMessages.OnGetGameReward);
        // Level 0 has no reward, level 2 is not reached yet, and level 1 is reached but its second
        // track is closed.
        Assert.Equal((false, false, false), (Takes(0, true), Takes(2, true), Takes(1, false)));
        ann.Do(TownMessages.BuyBusinessLevel);
        Assert.Equal((true, false), (Takes(2, true), Takes(2, true)));
        ann.Change(player => player.Business.Invested = SystemClock.UtcNow);
        // Setting Invested opens the second track for the levels already reached, so level 2 pays
        // once there too and level 3 stays out of reach.
        Assert.Equal((true, false, false), (Takes(2, false), Takes(2, false), Takes(3, false)));
    }

    [Fact]
    public void ALookThatThePlayerHasComesAsItsWorthInGems()
    {
        ann.Change(player => (player.Business.Badges, player.Business.Invested) = (100_000, SystemClock.UtcNow));
        // Searches for a level whose second track gives a hero's look. Giving that look beforehand
        // is what makes the pass pay gems for it.
        var skin = house.Ask(() =>
            ConfigCache.BusinessConfig.LevelData.First(level => level.Reward(false)?.Type == GamerCommandType.Add_Hero_Avatar)
        );
        ann.Change(player => player.Give(skin.Reward(false)!, GainSource.GMGrant));
        // Read after the look was given, so the difference is the worth of the replacement alone.
        int before = ann.Purse().Gems;
        var (_, reward, shown) = ann.Do(GetBusinessLevelReward, skin.SourceID, false).One(NetMessages.OnGetGameReward);
        Assert.True(shown && reward.StandsForALook() && reward.Value > 0);
        Assert.Equal(before + reward.Value, ann.Purse().Gems);
    }

    [Fact]
    public void EveryRewardOfThePassCanBeGivenAndNoLevelIsSoldAtTheTop()
    {
        ann.Change(player => (player.Business.Badges, player.Business.Invested) = (100_000, SystemClock.UtcNow));
        // The badges set above put the player at the top level, where buying another must be
        // refused.
        Assert.NotEqual(ErrorType.NoError, ann.Do(TownMessages.BuyBusinessLevel).Error);
        foreach (var row in house.Ask(() => ConfigCache.BusinessConfig.LevelData))
            Assert.All([true, false], normal =>
                Assert.Equal(ErrorType.NoError, ann.Do(GetBusinessLevelReward, row.SourceID, normal).Error)
            );
    }

    [Fact]
    public void TheRealmCountsWhateverTheTablesAskFor() => house.Change(ann.Id, _ =>
        {
            var asked = ConfigCache
                .WeekChallengeConfig.Tasks.Select(row => row.Type)
                .Concat(ConfigCache.FestivalSourceArray.SelectMany(row => row.task, (_, chain) => chain.type));
            // Unknown kinds are joined into one string and compared with an empty one, so a
            // failure lists them by name.
            Assert.Equal("", string.Join(' ', asked.Distinct().Where(type => !house.Server.Game.Goals.Knows(type))));
            Assert.Equal(
                "",
                string.Join(
                    ' ',
                    ConfigCache.AchieveSourceArray.Select(row => (AchieveIDs)row.SourceID).Where(id => !house.Server.Game.Goals.Knows(id))
                )
            );
        });
}
