namespace Morvex.Tests.Realm;

/// <summary>What every feature of the realm is built on: changes, deeds, time and random numbers.</summary>
public sealed class ChangeTests : IDisposable
{
    readonly RealmHouse house = new();

    public void Dispose() => house.Dispose();

    GameServer Game => house.Server.Game;

    [Fact]
    public void ARecordOutsideOfAChangeIsAFaultThatHarmsNobody()
    {
        var (ann, bob) = (house.Seat("Ann"), house.Seat("Bob"));
        bob.Leave();
        Assert.ThrowsAny<Exception>(() => house.Server.Thread.Run(() => Game.Find(bob.Id)!.Role).GetAwaiter().GetResult());
        Assert.ThrowsAny<Exception>(() => ann.Change(_ => Game.Change(() => { })));
        Assert.True(ann.Do(NetMessages.ChangePlayerName, "Annie").One(NetMessages.PlayerNameChangeResult).Item1);
    }

    [Fact]
    public void NoTestPassesWhenAChangeWasLost()
    {
        var other = new RealmHouse();
        other.Seat("Ann").Change(player => player.Read(me => me.Gifts).Add("lost"));
        Assert.Contains("gifts", Assert.ThrowsAny<Exception>(other.Dispose).Message);
    }

    [Fact]
    public void AbsentPlayersCanBeChangedWhileWalkingThoseWhoAreThere()
    {
        var (ann, bob) = (house.Seat("Ann"), house.Seat("Bob"));
        long before = bob.Ask(player => player.DetailData.LongCoin);
        bob.Leave();
        ann.Change(_ => Game.Online.ForEach(_ => Game.Find(bob.Id)!.Earn(GainSource.GMGrant, 5)));
        Assert.Equal(before + 5, bob.Reconnect().One(NetMessages.GetGamerDetailData).LongCoin);
    }

    [Fact]
    public void ARefusalTakesBackDeedsIdsRemovalsAndWhatWasToFollow()
    {
        var ann = house.Seat("Ann");
        ann.Change(_ => Game.Record<List<int>>("kept").Add(7));
        bool followed = false;
        Assert.ThrowsAny<Exception>(() =>
            ann.Change(player =>
            {
                player.Did(new Made(player.DetailData.CurrentTask!.GetTaskParam1(), Quality.Common, false));
                Game.NextId("thing");
                Game.Remove("kept");
                Game.Afterwards(() => followed = true);
                throw new Refusal(ErrorType.Forbid);
            })
        );
        Assert.Equal(
            (0, 1, 7),
            ann.Ask(player => (player.DetailData.CurrentTask!.Progress, Game.NextId("thing"), Game.Record<List<int>>("kept")[0]))
        );
        Assert.False(followed);
    }

    [Fact]
    public void ADeedMovesTheTaskThatAsksForItAndNoFurtherThanItsTarget()
    {
        var ann = house.Seat("Ann");
        var (wanted, target) = ann.Ask(player =>
            (player.DetailData.CurrentTask!.GetTaskParam1(), player.DetailData.CurrentTask.GetTaskTarget())
        );
        Assert.False(ann.Change(player => player.Did(new Made(wanted + 1, Quality.Common, false))).Has(QuestMessages.UpdateTaskProgress));
        var heard = ann.Change(player =>
        {
            for (int i = 0; i < target + 2; i++)
                player.Did(new Made(wanted, Quality.Common, false));
        });
        Assert.Equal(target, heard.All(QuestMessages.UpdateTaskProgress)[^1].Progress);
    }

    [Fact]
    public void TheSameSeedBringsTheSameCustomers()
    {
        using RealmHouse same = new(),
            other = new(seed: 2);
        static string Draws(RealmHouse at) =>
            at.Seat("Ann", stocked: true)
                .Ask(player =>
                    string.Join(
                        ' ',
                        player.DetailData.CustomerInfos.Select(customer => (customer.PeopleDataID, customer.wannaEquipmentDataID))
                    )
                );
        Assert.Equal(Draws(house), Draws(same));
        Assert.NotEqual(house.Ask(() => Game.DiceFor("war", 1).Next()), other.Ask(() => other.Server.Game.DiceFor("war", 1).Next()));
        int war = house.Ask(() => Game.DiceFor("war", 1).Next());
        house.Restart(TimeSpan.Zero);
        Assert.Equal(war, house.Ask(() => Game.DiceFor("war", 1).Next()));
    }

    [Theory]
    [InlineData("2030-03-03 15:59", "2030-03-02 16:00", "2030-02-24 16:00")]
    [InlineData("2030-03-03 16:00", "2030-03-03 16:00", "2030-03-03 16:00")]
    [InlineData("2030-02-28 15:00", "2030-02-27 16:00", "2030-02-24 16:00")]
    public void PeriodsFollowTheServersZone(string now, string day, string week)
    {
        using var host = new Brevatis.Framework.Host();
        using var entered = host.Enter();
        var utc = DateTime.Parse(now);
        Brevatis.Framework.SystemClock.Instance.setLocalTimeOffset(utc, TimeSpan.FromHours(8));
        Assert.Equal(new[] { day, week }.Select(DateTime.Parse), [Period.Day(utc).Start, Period.Week(utc).Start]);
        Assert.Equal(-1, Period.Count(utc, TimeSpan.FromDays(9), utc.AddTicks(-1)));
    }
}
