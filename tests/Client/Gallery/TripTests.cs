namespace Morvex.Tests.Client;

/// A trip of the tour without a window: through the real screens, against the real realm, and the same game each time.
/// Each has a class of its own, so that they run side by side: <c>public sealed class GuildTripTests() : TripTests("guild");</c>
[Trait("Category", "slow")]
public abstract class TripTests(string name)
{
    public string Name => name;

    /// The beginnings of warnings that belong to the trip. Celebrations queue up in all of them.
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
