using System.Diagnostics;

namespace Morvex.Tests.Client;

/// <summary>What `./run` refuses, and what it would build. It can't build here, because it finds no .NET.</summary>
public sealed class RunScriptTests : IDisposable
{
    const string Builds = "Morvex needs the .NET 10 SDK";

    readonly string machine = Path.GetTempFileName();

    public void Dispose() => File.Delete(machine);

    [Theory]
    [InlineData("", "There is no screen: DISPLAY is not set. You can still run a realm")]
    [InlineData("", Builds, ":0")]
    [InlineData("--benhc", "./run has no option '--benhc'.")]
    [InlineData("--shot a.png", "--shot only works with --show.")]
    [InlineData("--shot a.png", "--shot only works with --show.", ":0")]
    [InlineData("--trip guild", "--trip only works with --tour or --random.", ":0")]
    [InlineData("--trip guild --random 1", Builds)]
    [InlineData("--show Mail", "There is no screen: DISPLAY is not set. To save a picture instead, add --shot FILE.")]
    [InlineData("--show Mail --shot a.png", Builds)]
    [InlineData("--show Mail --shot a.png", "The game can't run here", "", "aarch64")]
    [InlineData("--show list", Builds, "", "aarch64")]
    [InlineData("--data list", "There is no screen")]
    [InlineData("--realm --ports 1,2", Builds, "", "aarch64")]
    [InlineData("--realm --show Mail", "./run --realm has no option '--show'.")]
    public void AMistakeIsToldBeforeAnythingIsBuilt(string line, string words, string display = "", string processor = "x86_64")
    {
        // bash reads this file before the script. The script looks for .NET with `command`.
        File.WriteAllText(
            machine,
            $"command() {{ false; }}\nuname() {{ if [ \"${{1:-}}\" = -m ]; then echo {processor}; else echo Linux; fi; }}\n"
        );
        var start = new ProcessStartInfo(Path.Combine(Repository.Root, "run"), line.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            RedirectStandardError = true,
            Environment =
            {
                ["BASH_ENV"] = machine,
                ["DISPLAY"] = display,
                ["WAYLAND_DISPLAY"] = "",
            },
        };
        using var run = Process.Start(start)!;
        Assert.StartsWith(words, run.StandardError.ReadToEnd());
    }
}
