/*
 * Starts a host on a temporary data folder with an installed realm, claims the data and lets
 * RandomPlayer press its way through a trip. Faults are collected through a callback while it
 * plays and are judged together at the end.
 */
using Brevatis.Framework;
using Morvex.Engine;

namespace Morvex.Tests.Client;

/// Two short games. `./run --random SEED` plays long ones.
[Trait("Category", "slow")]
public sealed class RandomPlayerTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("random").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Theory]
    [InlineData("", 2)]
    [InlineData("raid", 5)]
    public void Nothing_fails_or_differs_whatever_is_pressed(string trip, int rounds)
    {
        using var host = new Host();
        using var entered = host.Enter();
        Log.Instance.Output = null;
        (Platform.Instance.DataFolder, Platform.Instance.ProgramFolder) = (Path.Combine(folder, "data"), LocalRealmTests.Install(folder));
        Assert.Equal(DataClaim.Held, GameRun.ClaimData());
        var faults = new List<string>();
        // The seed is fixed, so each run starts from the same random numbers.
        RandomPlayer.Play(new(Trip.Find(trip)!, Seed: 1, rounds), faults.Add);
        SampleStage.None(faults);
    }
}
