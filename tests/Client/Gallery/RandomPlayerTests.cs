/*
 * Lets a random player press its way through two trips, each in its own installed game.
 */
namespace Morvex.Tests.Client;

/// <summary>Two short games. `./run --random SEED` plays long ones.</summary>
[Trait("Category", "slow")]
public sealed class RandomPlayerTests
{
    [Theory]
    [InlineData("", 2)]
    [InlineData("raid", 5)]
    public void NothingFailsOrDiffersWhateverIsPressed(string trip, int rounds)
    {
        using var game = new ScriptedGame();
        var faults = new List<string>();
        // Faults are collected while playing and listed together afterwards.
        game.Run(() => RandomPlayer.Play(new(Trip.Find(trip)!, Seed: 1, rounds), faults.Add));
        SampleStage.None(faults);
    }
}
