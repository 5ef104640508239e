using Brevatis.Framework;
using Morvex.Engine;

namespace Morvex.Tests.Client;

/// The tour without a window: a new player's first hour through the real screens, against the real realm, with a restart of both.
[Trait("Category", "slow")]
public sealed class TourTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("tour").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void EveryStationIsReachedWithoutAComplaint()
    {
        string program = LocalRealmTests.Install(folder);
        var complaints = new List<string>();
        for (int sitting = 1; sitting <= Tour.Sittings; sitting++)
        {
            var host = new Host();
            using var entered = host.Enter();
            using var ended = host;
            Log.Instance.Output = null;
            Log.Instance.Written += (text, trace, kind) =>
            {
                if (kind != LogKind.Log)
                    complaints.Add(kind == LogKind.Exception ? $"{text} {trace}" : text);
            };
            (Platform.Instance.DataFolder, Platform.Instance.ProgramFolder) = (Path.Combine(folder, "data"), program);
            Assert.True(GameRun.TryClaimData());
            Tour.FindRealm(null);
            var device = new ScriptedDevice();
            if (!new Tour(GameRun.Begin(new NullRenderer(1334, 750), device, 0), device, null).Run(sitting))
                break;
        }
        // The tour kills the realm once, and celebrations queue up.
        SampleStage.None(
            complaints.Where(text => !text.StartsWith("The realm ended") && !text.StartsWith("Wanna open same type window")).Distinct()
        );
    }
}
