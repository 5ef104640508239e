using Morvex.Tests.Realm;

namespace Morvex.Tests.Client;

/// A new player's first hour, with a restart of game and realm.
public sealed class NewcomerTripTests() : TripTests("")
{
    /// The tour kills the realm once, and arrows lead to a finished bench.
    protected override string[] Expected => ["The realm ended", "move into WindowGuid"];
}

public sealed class DawdlerTripTests() : TripTests("dawdler");

public sealed class TourTests
{
    [Fact]
    public void EveryTripHasATest()
    {
        var tested = typeof(TripTests)
            .Assembly.GetTypes()
            .Where(type => type.IsSubclassOf(typeof(TripTests)))
            .Select(type => ((TripTests)Activator.CreateInstance(type)!).Name);
        SampleStage.None(Trip.All.Select(trip => trip.Name).Except(tested));
    }

    /// It fails when the game goes by the wall's clock or by dice of its own, or takes from a worker that is no `Work`.
    [Fact, Trait("Category", "slow")]
    public void ATripIsTheSameGameEachTime()
    {
        using ScriptedGame first = new(),
            second = new();
        first.Travel(Trip.Find("offers")!);
        second.Travel(Trip.Find("offers")!);
        Assert.NotEmpty(first.Trace);
        Assert.Equal(first.Trace, second.Trace);
    }

    /// As people play: the realm runs by itself, and workers and the line hand over whenever they are done.
    [Fact, Trait("Category", "slow")]
    public void OutOfLockstepANewcomerGetsHisNameFromTheRealm()
    {
        using var game = new ScriptedGame();
        game.Run(() =>
        {
            GameRun.FindRealm(null, RealmHouse.MondayNoon - DeviceClock.Instance.UtcNow, "--seed", "1");
            var device = new ScriptedDevice();
            var player = new Visitor(GameRun.Begin(new NullRenderer(), device, 0), device);
            foreach (string button in (string[])["_panelLogin/Enter", "_panelServerList/Enter", "ContinueItem"])
                player.Press(button);
            player.Write("nameField", "Rosalind");
            player.Press("NameLayer/Enter");
            player.Until("the name", () => Me.Name == "Rosalind");
            player.See<WindowShopMain>();
        });
        SampleStage.None(game.Complaints);
    }
}
