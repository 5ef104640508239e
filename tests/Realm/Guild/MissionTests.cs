using static Morvex.Lib.GuildMessages;
using static Morvex.Lib.MailMessages;

namespace Morvex.Tests.Realm;

public sealed class MissionTests : IDisposable
{
    readonly RealmHouse house = new();
    readonly Seat ann,
        bob;
    readonly int guild,
        hero;

    public MissionTests()
    {
        (ann, bob) = (house.Keeper("Ann"), house.Keeper("Bob"));
        guild = ann.Found(bob);
        hero = ann.Ask(player => player.DetailData.HeroInfos.Where(one => one.isNormal).MaxBy(one => player.Power([one]))!.DataID);
    }

    public void Dispose() => house.Dispose();

    HeroState StateOf(Seat seat) => seat.Ask(player => player.Hero(hero).State);

    static int CreditOf(Seat seat) => seat.Ask(player => player.DetailData.Credit);

    /// <summary>Sends Ann's hero, who leaves alone at the deadline. Returns the time at which the mission ends.</summary>
    DateTime Depart()
    {
        ann.Do(DispatchFirmMissionStartOffHero, hero);
        house.Pass(TimeSpan.FromHours(2));
        ann.Listen();
        return bob.Listen().InOrder(NewMissionHero, FirmMissionStartOff).One(FirmMissionStartOff).Item2;
    }

    void PassTo(DateTime end) => house.Pass(end.AddSeconds(2) - house.Now);

    [Fact]
    public void TwoShareAMissionAndEachIsPaidOnce()
    {
        Assert.Equal(
            (false, ErrorType.BadTime),
            bob.Do(DispatchFirmMissionReinforceHero, hero).One(DispatchFirmMissionReinforceHeroResult)
        );
        var planned = Depart();
        Assert.Equal(
            (false, ErrorType.NoPlaces),
            ann.Do(DispatchFirmMissionReinforceHero, hero).One(DispatchFirmMissionReinforceHeroResult)
        );
        bob.Do(DispatchFirmMissionReinforceHero, hero);
        var end = ann.Listen().One(NewMissionReinforce).Item2;
        Assert.True(end < planned);
        Assert.False(ann.Do(GetFirmMissionRewards).One(GetFirmMissionRewardsResult).Item1);
        PassTo(end);
        var rewards = ann.Listen().InOrder(FirmMissionComplete, UpdateFirmExp).One(FirmMissionComplete).Item2;
        Assert.True(rewards[0].RewardCredit > rewards[1].RewardCredit);
        int before = CreditOf(ann);
        ann.Do(GetFirmMissionRewards).InOrder(GetFirmMissionRewardsResult, SyncCredit, HeroMessages.RenewHeroInfo);
        Assert.False(ann.Do(GetFirmMissionRewards).One(GetFirmMissionRewardsResult).Item1);
        Assert.Equal(before + rewards[0].RewardCredit, CreditOf(ann));
        Assert.NotEqual(HeroState.FirmMission, StateOf(ann));
    }

    [Fact]
    public void BetweenThePortalsNobodyCanJoin()
    {
        house.Pass((Depart() - house.Now) * 0.25);
        Assert.Equal(
            (false, ErrorType.BadTime),
            bob.Do(DispatchFirmMissionReinforceHero, hero).One(DispatchFirmMissionReinforceHeroResult)
        );
        Assert.Equal(HeroState.Normal, StateOf(bob));
    }

    [Fact]
    public void WhoComesBackLateMayTakeHisRewardByHandAndElseGetsItByMail()
    {
        Depart();
        ann.Leave();
        bob.Leave();
        house.Pass(TimeSpan.FromDays(1));
        Assert.False(Assert.Single(ann.Reconnect().One(SendMyFirmAndMemberInfo).Item7).HaveReceived);
        house.Pass(TimeSpan.FromMinutes(16));
        var mail = ann.Listen().InOrder(NewGMMail, NewFirmMission).One(NewGMMail);
        Assert.Equal(HeroState.Normal, StateOf(ann));
        int before = CreditOf(ann);
        ann.Do(RecvMailAttached, mail.ID);
        Assert.True(CreditOf(ann) > before);
    }

    [Fact]
    public void AMissionWithoutHeroesExpiresAndTheNextOneComes()
    {
        house.Pass(TimeSpan.FromHours(2));
        Assert.Equal((default, default, FirmMissionResult.Expired), ann.Listen().One(FirmMissionStartOff));
        house.Pass(TimeSpan.FromHours(4));
        Assert.Equal(house.Now, ann.Listen().One(NewFirmMission).CreateTime);
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public void AHeroComesHomeWhenHisKeeperIsRemoved(bool underWay)
    {
        bob.Do(DispatchFirmMissionStartOffHero, hero);
        bob.Leave();
        if (underWay)
            house.Pass(TimeSpan.FromHours(2));
        // An empty list would turn a running mission into an expired one on the client.
        Assert.Equal(!underWay, ann.Do(KickoutFirmMember, bob.Id).Has(RemoveMissionHero));
        Assert.Equal(HeroState.Normal, StateOf(bob));
    }

    [Theory]
    [InlineData(true), InlineData(false)]
    public void WhoIsGoneBeforeTheEndGetsHisRewardAllTheSame(bool removed)
    {
        bob.Do(DispatchFirmMissionStartOffHero, hero);
        house.Pass(TimeSpan.FromHours(2));
        long exp = bob.Ask(player => player.Hero(hero).Exp);
        if (removed)
            ann.Do(KickoutFirmMember, bob.Id);
        else
            bob.Do(LeaveFirm, guild);
        Assert.False(bob.Listen().Has(NewGMMail));
        ann.Leave(); // no member is online to look after the guild's missions
        house.Pass(TimeSpan.FromHours(4));
        var letter = bob.Listen().One(NewGMMail);
        Assert.Contains(letter.AttachedList, reward => reward is { Type: GamerCommandType.Add_FirmCredit, Value: > 0 });
        Assert.True(bob.Ask(player => player.Hero(hero).Exp) > exp);
        house.Pass(TimeSpan.FromHours(4));
        Assert.False(bob.Listen().Has(NewGMMail));
    }

    [Fact]
    public void TheNextMissionDoesNotWaitForWhoIsAway()
    {
        ann.Do(DispatchFirmMissionStartOffHero, hero);
        bob.Do(DispatchFirmMissionStartOffHero, hero);
        ann.Leave();
        house.Pass(TimeSpan.FromHours(5));
        bob.Do(GetFirmMissionRewards);
        house.Pass(TimeSpan.FromHours(1));
        Assert.Equal(house.Now, bob.Listen().One(NewFirmMission).CreateTime);
        Assert.Single(ann.Reconnect().One(UpdateGMMailList), mail => mail.Content.AttachedList.Exists(IsCredit));

        static bool IsCredit(GamerCommand reward) => reward.Type == GamerCommandType.Add_FirmCredit;
    }

    [Fact]
    public void ABeginnerSetsOneMissionOfThreeAndNoneOnceHeHasStoppedComing()
    {
        ann.Change(player =>
        {
            player.DetailData.HeroInfos.ForEach(one => one.Level = one.LevelLimit = 40);
            player.OwnGuild.Info.Exp = 100_000;
        });
        bob.Change(player =>
        {
            player.DetailData.HeroInfos.ForEach(one => one.Level = 0);
            player.Equipments.Clear();
        });
        bob.Leave();
        Assert.Equal([false, true, true], Enumerable.Range(0, 3).Select(_ => NextIsHard()).Order());
        house.Pass(TimeSpan.FromDays(8));
        Assert.All(Enumerable.Range(0, 3), _ => Assert.True(NextIsHard()));

        bool NextIsHard()
        {
            house.Pass(TimeSpan.FromHours(6.1));
            return ann.Ask(player => player.Server.MissionOf(player.OwnGuild).Info!.Source!.HeroForceMinRequirement) > 300;
        }
    }

    [Fact]
    public void WhoFindsAMissionOverNeedNotWaitForTheNextOne()
    {
        bob.Leave();
        ann.Do(DispatchFirmMissionStartOffHero, hero);
        house.Pass(TimeSpan.FromHours(2));
        house.Pass(TimeSpan.FromHours(2));
        ann.Do(GetFirmMissionRewards);
        house.Pass(TimeSpan.FromSeconds(1));
        Assert.False(ann.Listen().Has(NewFirmMission));
        var mission = bob.Reconnect().One(SendMyFirmAndMemberInfo).Item6!;
        Assert.Equal(house.Now, mission.CreateTime);
    }

    [Fact]
    public void WhomAMissionHasMissedIsToldWhenTheNextOneReallyComes()
    {
        house.Pass(TimeSpan.FromHours(2));
        var told = ann.Listen().All(SendMyFirmAndMemberInfo).Select(guild => guild.Item6!.NextMissionTime).ToList();
        told.Add(bob.Reconnect().One(SendMyFirmAndMemberInfo).Item6!.NextMissionTime);
        house.Pass(TimeSpan.FromHours(1));
        var next = ann.Listen().One(NewFirmMission);
        Assert.Equal([next.CreateTime, next.CreateTime], told);
    }

    [Fact]
    public void AGuildThatIsDissolvedSendsTheRewardAfterItsPresident()
    {
        PassTo(Depart());
        bob.Do(LeaveFirm, guild);
        Assert.NotEmpty(ann.Do(DissolveFirm, guild).One(NewGMMail).AttachedList);
        Assert.NotEqual(HeroState.FirmMission, StateOf(ann));
    }

    [Fact]
    public void AHeroWhoIsCalledBackAndSentAgainCountsAsOneMission()
    {
        ann.Do(DispatchFirmMissionStartOffHero, hero);
        long once = Sent();
        ann.Do(CancelFirmMissionPreparingHero);
        Assert.True(ann.Do(DispatchFirmMissionStartOffHero, hero).One(DispatchFirmMissionStartOffHeroResult).Item1);
        Assert.Equal((1, 1), (once, Sent()));

        long Sent() =>
            ann.Ask(player => player.Achievements.Find(one => one.DataID == (int)AchieveIDs.FirmMissionSetHeroCount)!.CurProgress);
    }

    [Fact]
    public void AMissionThatTheTablesHaveLostGivesItsHeroesBack()
    {
        PassTo(Depart());
        ann.Change(player => player.Server.MissionOf(player.OwnGuild).Info!.Source = null);
        house.Pass(TimeSpan.FromSeconds(2));
        house.Pass(TimeSpan.FromMinutes(16));
        Assert.True(ann.Listen().Has(NewFirmMission));
        Assert.Equal(HeroState.Normal, StateOf(ann));
    }

    [Fact]
    public void WithdrawingAndMoreReinforcementsCostGemsOnlyWhenTheyHappen()
    {
        int gems = ann.Ask(player => player.DetailData.Currency);
        Assert.Equal(ErrorType.BadTime, ann.Do(CancelFirmMissionPreparingHero).Error);
        ann.Do(DispatchFirmMissionStartOffHero, hero);
        Assert.Equal(ann.Id, ann.Do(CancelFirmMissionPreparingHero).One(RemoveMissionHero));
        int bought = Enumerable.Range(0, 12).Count(_ => ann.Do(BuyFirmMissionReinforceLimit).One(BuyFirmMissionReinforceLimitResult).Item1);
        Assert.Equal((7, 10), (bought, bob.Listen().All(MemberBuyReinforceLimit)[^1].Item2));
        Assert.Equal(gems - 10 - bought * 50, ann.Ask(player => player.DetailData.Currency));
    }
}
