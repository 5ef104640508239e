namespace Morvex.Tests.Client;

/// <summary>The player's heroes, as the server sends them.</summary>
public sealed class RosterTests(SampleStage stage) : IClassFixture<SampleStage>
{
    [Fact]
    public void AKnownHeroIsMergedANewOneWaitsInTheInnAndAnUnknownOneIsLeftOut()
    {
        using var entered = stage.Enter();
        var held = new HeroInfo
        {
            DataID = 1,
            Level = 2,
            LevelLimit = 10,
            State = HeroState.Normal,
        };
        Me.DetailData.HeroInfos = [held];
        Me.UpdateHeroInfo(
            new()
            {
                DataID = 1,
                Level = 15,
                LevelLimit = 10,
                Exp = 7,
                State = HeroState.Questing,
            }
        );
        Assert.True(held is { Level: 10, Exp: 7, State: HeroState.Questing });

        Me.UpdateHeroInfo(
            new()
            {
                DataID = 2,
                Level = 3,
                LevelLimit = 9,
                Exp = 500,
                State = HeroState.Normal,
            }
        );
        Me.UpdateHeroInfo(new() { DataID = 4711 });
        Assert.True(Me.HerosInfo is [_, { DataID: 2, Level: 3, LevelLimit: 9, Exp: 0, State: HeroState.UnHired }]);
        Assert.Single(LocalPlayer.UnlockedButNotHiredHero, id => id == 2);
    }

    [Fact]
    public void SortingPutsTheHiredFirstAndEndsRestsThatAreOver()
    {
        using var entered = stage.Enter();
        Me.DetailData.HeroInfos =
        [
            new()
            {
                DataID = 1,
                Level = 4,
                LevelLimit = 20,
                State = HeroState.Rest,
                StateEndTime = SystemClock.UtcNow.AddHours(1),
            },
            new()
            {
                DataID = 2,
                Level = 9,
                LevelLimit = 20,
                State = HeroState.UnHired,
            },
            new()
            {
                DataID = 3,
                Level = 6,
                LevelLimit = 20,
                State = HeroState.HurtRest,
                StateEndTime = SystemClock.UtcNow.AddSeconds(-1),
            },
        ];
        Me.SortHero(1);
        Assert.Equal(
            [(3, HeroState.Normal), (1, HeroState.Rest), (2, HeroState.UnHired)],
            Me.HerosInfo.Select(hero => (hero.DataID, hero.State))
        );
    }
}
