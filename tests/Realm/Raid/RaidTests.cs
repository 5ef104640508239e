using static Morvex.Lib.RaidMessages;

namespace Morvex.Tests.Realm;

public sealed class RaidTests : IDisposable
{
    readonly RealmHouse house = new(neighbours: true);
    readonly Seat ann;

    public RaidTests() => ann = house.Raider("Ann");

    public void Dispose() => house.Dispose();

    EvilWarInfo War => ann.Do(FetchEvilWarInfo).All(UpdateEvilWarInfo)[^1];
    EvilWarPersonalInfo Own => ann.Do(FetchEvilWarPersonalInfo).All(UpdateEvilWarPersonalInfo)[^1];
    List<int> Team =>
        ann.Ask(player =>
            player
                .DetailData.HeroInfos.Where(hero => hero.State != HeroState.UnHired)
                .Take(player.TeamLimit)
                .Select(hero => hero.DataID)
                .ToList()
        );

    void PassBeyond(DateTime time) => house.Pass(time - house.Now + TimeSpan.FromSeconds(1));

    Heard Supply(RequireArmsInfo need)
    {
        ann.Stock(need.EquipmentID, need.BatchCount);
        return ann.Do(EvilWarSubmitMaterials, need.EquipmentID);
    }

    bool SendTeam(int level = 0) => ann.Do(EvilWarBattleStart, level, Team, house.Now).One(EvilWarBattleStarted).Item1;

    /// <summary>Sends a team that is sure to win.</summary>
    void SendWinners()
    {
        Assert.True(SendTeam());
        ann.Change(player => player.RaidPart.TeamOut!.WinBattle = true);
    }

    [Fact]
    public void TheNeighboursAloneReachNeitherGoal()
    {
        PassBeyond(War.BattleEndTime);
        Assert.True(
            War is { AchievePrepareGoal: false, AchieveBattleGoal: false, WarEndLegionStrengthReduce: > 0, BattleStageRankList.Count: > 3 }
        );
    }

    [Fact]
    public void OnePlayersSuppliesAndFourFightsWinTheRaid()
    {
        house.Pass(TimeSpan.FromMinutes(25));
        while (War.PrepareRequirements.Find(need => need.GotCount < need.RequireCount) is { } need)
            Supply(need).One(SubmitEvilWarMaterialsSucceed);
        Assert.True(ann.Do(GetEvilWarPrepareFinalReward).Has(GetEvilWarPrepareFinalRewardSucceed));
        PassBeyond(War.BattleStartTime);
        for (int fight = 0; fight < 4; fight++)
        {
            SendWinners();
            Assert.False(SendTeam());
            Assert.Equal(ErrorType.TooEarly, ann.Do(EvilWarBattleIsDone, house.Now).Error);
            PassBeyond(Own.TeamOut!.EndTime);
            ann.Do(EvilWarBattleIsDone, house.Now).One(EvilWarBattleEnd);
            house.Pass(TimeSpan.FromHours(5));
        }
        PassBeyond(War.BattleEndTime);
        Assert.Equal((true, 100), (War.AchieveBattleGoal, Own.BattleContribution));
        Assert.True(ann.Do(GetEvilWarBattleFinalReward).Has(GetEvilWarBattleFinalRewardSucceed));
        Assert.Equal(ErrorType.NotSatisfied, ann.Do(GetEvilWarBattleFinalReward).Error);
    }

    [Fact]
    public void TheFinerSuppliesBringMorePoints()
    {
        for (int wars = 0; wars < 4; wars++)
        {
            var needs = War.PrepareRequirements.OrderBy(need => need.ContributionRate).ToList();
            Assert.True(house.Ask(() => needs[0].Source!.Level <= needs[1].Source!.Level));
            PassBeyond(War.NextWarTime);
        }
    }

    [Fact]
    public void EveryRaiderOfTheWeekCanMakeSomethingAndNobodyElseCounts()
    {
        var beginner = house.Raider("Bob");
        beginner.Change(player => player.Blueprints.RemoveAll(recipe => recipe.ProductEquipmentSource?.Level > 12));
        int alone = War.EnemyForces;
        for (int wars = 0; wars < 3; wars++)
        {
            PassBeyond(War.NextWarTime);
            var needs = War.PrepareRequirements;
            Assert.All([ann, beginner], one => Assert.Contains(needs, need => one.Ask(player => player.Makes(need.Source!))));
        }
        Assert.True(War.EnemyForces > alone);
        beginner.Leave();
        house.Pass(TimeSpan.FromDays(12));
        Assert.Equal(alone, War.EnemyForces);
        // after a break, the raid is sized for whoever comes back first
        ann.Leave();
        house.Pass(TimeSpan.FromDays(9));
        ann.Reconnect();
        Assert.Equal(alone, War.EnemyForces);
        ann.Leave();
        house.Pass(TimeSpan.FromDays(9));
        var his = beginner.Reconnect().One(UpdateEvilWarInfo);
        Assert.Equal(alone, his.EnemyForces);
        Assert.Contains(his.PrepareRequirements, need => beginner.Ask(player => player.Makes(need.Source!)));
    }

    [Fact]
    public void TheRankingsFollowANewName()
    {
        Supply(War.PrepareRequirements[0]);
        ann.Do(NetMessages.ChangePlayerName, "Annika");
        Assert.All([War.PrepareStageRankList, War.TotalContributionRankList], ranking =>
            Assert.Equal("Annika", ranking.Find(entry => entry.UserID == ann.Id)!.Name)
        );
    }

    [Fact]
    public void BetweenTheStagesNeitherGoodsNorHeroesAreTaken()
    {
        PassBeyond(War.PrepareEndTime);
        var need = War.PrepareRequirements[0];
        Assert.Equal((ErrorType.BadTime, false), (Supply(need).Error, SendTeam()));
        Assert.Equal(need.BatchCount, ann.Ask(player => player.Equipments.Count));
    }

    [Fact]
    public void ATeamThatIsOutWhenTheBattleEndsCountsOnce()
    {
        PassBeyond(War.BattleEndTime.AddMinutes(-1));
        Assert.False(SendTeam(level: 3));
        SendWinners();
        Assert.False(ann.Do(EvilWarTimeUpDone, house.Now).Has(EvilWarBattleEnd_TimeOver));
        PassBeyond(War.BattleEndTime);
        int beaten = War.SupportedForces;
        Assert.Equal(25, Own.BattleContribution);
        ann.Do(EvilWarTimeUpDone, house.Now).One(EvilWarBattleEnd_TimeOver);
        Assert.False(ann.Do(EvilWarTimeUpDone, house.Now).Has(EvilWarBattleEnd_TimeOver));
        Assert.Equal((25, beaten), (Own.BattleContribution, War.SupportedForces));
    }

    [Fact]
    public void WhoStaysAwayForWeeksFindsHisHeroesAtHomeHisRewardsInThePostAndANewRaid()
    {
        var first = War;
        Supply(first.PrepareRequirements[0]);
        Supply(first.PrepareRequirements[1]);
        Assert.Equal(0, ann.Do(GetEvilWarPrepareStageReward, 0).One(GetEvilWarPrepareStageRewardSucceed));
        Assert.All([0, 3, -1, 4], index => Assert.Equal(ErrorType.NotSatisfied, ann.Do(GetEvilWarPrepareStageReward, index).Error));
        PassBeyond(first.BattleStartTime);
        SendWinners();
        ann.Leave();
        house.Pass(TimeSpan.FromDays(20));

        var next = ann.Reconnect().One(UpdateEvilWarInfo);
        Assert.InRange(house.Now, next.BeginTime, next.NextWarTime);
        Assert.True(Own is { TeamOut: null, PrepareContribution: 0, BattleContribution: 0 });
        Assert.False(ann.Ask(player => player.DetailData.HeroInfos.Exists(hero => hero.State == HeroState.EvilBattling)));
        var post = ann.Ask(player =>
            player
                .Mails.Select(mail => mail.Content.AttachedList)
                .Single(gifts => gifts.Exists(gift => gift.Type == GamerCommandType.Add_Legion_Badge))
        );
        Assert.Equal(
            [first.PrepareStageRewards[1].RewardItem!.Type, first.BattleStageRewards[0].RewardItem!.Type],
            post.Select(gift => gift.Type)
        );
    }
}
