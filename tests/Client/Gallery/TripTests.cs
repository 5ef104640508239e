namespace Morvex.Tests.Client;

/// <summary>
/// Plays a trip, which is one scripted game, without a window but with the real screens and the real realm. It's the same game each time.
/// Each trip has its own class, so that they run in parallel: <c>public sealed class GuildTripTests() : TripTests("guild");</c>
/// </summary>
[Trait("Category", "slow")]
public abstract class TripTests(string name)
{
    public string Name => name;

    /// <summary>How expected warnings of this trip begin. Those about celebrations that queue up are expected on all trips.</summary>
    protected virtual string[] Expected => [];

    [Fact]
    public void EveryStationIsReachedWithoutAComplaint()
    {
        using var game = new ScriptedGame();
        game.Travel(Trip.Find(name) ?? throw new InvalidOperationException($"No station belongs to the trip '{name}'."));
        if (Environment.GetEnvironmentVariable("MORVEX_TRACES") is { } folder)
            File.WriteAllLines(Path.Combine(Directory.CreateDirectory(folder).FullName, GetType().Name + ".txt"), game.Trace);
        string[] expected = ["Wanna open same type window", .. Expected];
        SampleStage.None(game.Complaints.Where(text => !Array.Exists(expected, text.StartsWith)).Distinct());
    }
}
