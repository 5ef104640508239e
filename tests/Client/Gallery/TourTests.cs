using Morvex.Tests.Realm;

namespace Morvex.Tests.Client;

/// <summary>A new player's first hour, with a restart of game and realm.</summary>
public sealed class NewcomerTripTests() : TripTests("")
{
    /// <summary>Expected warnings: the tour kills the realm once, and arrows lead to a finished bench.</summary>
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

    /// <summary>Fails if the game uses the real clock, random numbers without the seed, or results of a background thread other than `Work`.</summary>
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

    /// <summary>As in a real game, the realm runs by itself, and background threads and the connection deliver whenever they're done.</summary>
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
