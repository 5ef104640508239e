using Brevatis.Framework;
using Morvex.Engine;

namespace Morvex.Tests.Client;

/// A trip of the tour without a window: through the real screens, against the real realm.
/// Each has a class of its own, so that they run side by side: <c>public sealed class GuildTripTests() : TripTests("guild");</c>
[Trait("Category", "slow")]
public abstract class TripTests(string name) : IDisposable
{
    /// The realm's clock runs in real time beside the game's frames, so on a busy machine a press can come at a bad moment.
    /// A fault of the game shows in every attempt.
    const int Attempts = 3;

    readonly string folder = Directory.CreateTempSubdirectory("tour").FullName;

    public string Name => name;

    /// The beginnings of warnings that belong to the trip. Celebrations queue up in all of them.
    protected virtual string[] Expected => [];

    public void Dispose()
    {
        Directory.Delete(folder, recursive: true);
        GC.SuppressFinalize(this);
    }

    [Fact]
    public void EveryStationIsReachedWithoutAComplaint()
    {
        var trip = Trip.Find(name) ?? throw new InvalidOperationException($"No station belongs to the trip '{name}'.");
        string program = LocalRealmTests.Install(folder);
        var faults = Play(trip, program);
        for (int attempt = 1; attempt < Attempts && faults.Count > 0; attempt++)
        {
            Console.Error.WriteLine($"The trip '{name}' is played again after: {faults[0]}");
            Directory.Delete(Path.Combine(folder, "data"), recursive: true);
            faults = Play(trip, program);
        }
        SampleStage.None(faults);
    }

    List<string> Play(Trip trip, string program)
    {
        var complaints = new List<string>();
        for (int sitting = 1; sitting <= trip.Sittings; sitting++)
            if (!Sit(trip, sitting, program, complaints))
                break;
        // A realm that is ended on purpose is noticed now by a read and now by a write.
        string[] expected = ["Wanna open same type window", "Disconnect: ", .. Expected];
        return [.. complaints.Where(text => !Array.Exists(expected, text.StartsWith)).Distinct()];
    }

    bool Sit(Trip trip, int sitting, string program, List<string> complaints)
    {
        var host = new Host();
        using var entered = host.Enter();
        using var ended = host;
        Log.Instance.Output = null;
        Log.Instance.Written += (text, trace, kind) =>
        {
            bool realmFailed = text.StartsWith("Realm: ") && text.Contains("Exception");
            if (kind != LogKind.Log || realmFailed)
                complaints.Add(kind == LogKind.Exception ? $"{text} {trace}" : text);
        };
        (Platform.Instance.DataFolder, Platform.Instance.ProgramFolder) = (Path.Combine(folder, "data"), program);
        Assert.Equal(DataClaim.Held, GameRun.ClaimData());
        trip.FindRealm(null);
        var device = new ScriptedDevice();
        return new Tour(GameRun.Begin(new NullRenderer(1334, 750), device, 0), device, null).Run(trip, sitting);
    }
}
