namespace Morvex.Tests.Client;

public sealed class RaidScreenTests(SampleStage stage) : IClassFixture<SampleStage>
{
    [Theory, InlineData(0, 0), InlineData(10, 0.25f), InlineData(20, 0.5f), InlineData(70, 0.75f), InlineData(500, 1)]
    public void EachRewardHasAnEqualPartOfTheBar(int points, float filled) =>
        Assert.Equal(
            filled,
            UIEvilWarStageRewardBar.GetContributionProgress(points, [new() { UnlockContribution = 20 }, new() { UnlockContribution = 120 }])
        );

    [Fact]
    public void ABlowWaitsWhileItIsHeldBackAndLeavesNoFewerEnemiesThanNone()
    {
        using var entered = stage.Enter();
        var bars = stage.Open(Sample.Find("RaidBattle")!)[0].GetAllBelow<RaidForceBars>()[0];
        bars.DelayForceUpdate(true);
        bars.MoveTo(790);
        stage.Settle();
        Assert.Equal("265", bars.EvilForce.Value);
        bars.DelayForceUpdate(false);
        stage.Settle(7);
        Assert.Equal(("0", false), (bars.EvilForce.Value, bars.EvilBar.Object.Active));
    }

    [Theory, InlineData("RaidSupplies"), InlineData("RaidBattle")]
    public void AnOpenStageOutlastsALoginThatHasNotYetBroughtTheWar(string sample)
    {
        using var entered = stage.Enter();
        stage.Open(Sample.Find(sample)!);
        var player = Gamer.NewInstance();
        stage.Complaints.Clear();
        ClientNotifier.Instance.NotifyAll(GameLogType.UpdateLegionListview);
        player.UpdateLegionRelationInfo(new() { LegionID = 1 });
        SampleStage.None(stage.Complaints);
    }

    [Fact]
    public void NoBonusMakesAFightEndAtOnce()
    {
        using var entered = stage.Enter();
        var war = new EvilWarInfo
        {
            BattleEvent = new()
            {
                Type = EvilWarEventType.Timing,
                _Param = 50,
                RecommendHerosID = [1, 2, 3],
            },
        };
        int Seconds(params int[] team) => war.FightSeconds(new() { CostTime = 600 }, null, team);
        Assert.Equal((600, 300, 60), (Seconds(4), Seconds(1, 4), Seconds(1, 2, 3)));
    }

    [Theory, InlineData(EvilWarEventType.Killing, "60"), InlineData(EvilWarEventType.Experience, "30")]
    public void OnlyWhatTheFavouredDoTogetherAddsUp(EvilWarEventType type, string percent)
    {
        using var entered = stage.Enter();
        Assert.Contains($"{percent}%", EvilWarInBattleObj.BonusText(new() { Type = type, _Param = 30 }, heroes: 2));
    }
}
