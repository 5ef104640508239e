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
    public void Every_trip_has_a_test()
    {
        var tested = new List<string>();
        foreach (var type in typeof(TripTests).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(TripTests))))
            using (var test = (TripTests)Activator.CreateInstance(type)!)
                tested.Add(test.Name);
        SampleStage.None(Trip.All.Select(trip => trip.Name).Except(tested));
    }
}
