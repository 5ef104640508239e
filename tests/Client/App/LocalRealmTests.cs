using System.Diagnostics;

namespace Morvex.Tests.Client;

[Trait("Category", "slow")]
public sealed class LocalRealmTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("realm").FullName;
    readonly Host host = TestHost.Make();

    public LocalRealmTests()
    {
        using var entered = host.Enter();
        Log.Instance.Output = null;
        (Platform.Instance.DataFolder, Platform.Instance.ProgramFolder) = (folder, Install(folder));
    }

    public void Dispose()
    {
        host.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>Creates a program folder with the content and the realm that were built with the tests.</summary>
    public static string Install(string folder)
    {
        string program = Directory.CreateDirectory(Path.Combine(folder, "program")).FullName;
        Directory.CreateSymbolicLink(
            Path.Combine(program, "Realm"),
            Path.GetFullPath(
                Path.Combine(AppContext.BaseDirectory, "..", "..", "Realm", Path.GetFileName(AppContext.BaseDirectory.TrimEnd('/', '\\')))
            )
        );
        foreach (string part in (string[])["AssetBundles", "Resources"])
            Directory.CreateSymbolicLink(Path.Combine(program, part), Path.Combine(SampleStage.Folder, "artifacts", "content", part));
        return program;
    }

    [Fact]
    public void ItComesBackOnTheSamePortsAndEndsWithTheGame()
    {
        using var entered = host.Enter();
        int id;
        using (var realm = new LocalRealm(Path.Combine(folder, "realm")))
        {
            Wait(() => realm.State == RealmState.Ready);
            var (address, password, code, first) = (realm.Address, realm.Password, realm.InvitationCode, realm.ProcessId);
            Assert.Equal(address, MorvexConfig.GetLoginURL());

            using (var second = new LocalRealm(Path.Combine(folder, "realm")))
            {
                Wait(() => second.State != RealmState.Starting);
                Assert.Equal(RealmState.Busy, second.State);
            }

            using (var process = Process.GetProcessById(first))
                process.Kill();
            Wait(() => realm.ProcessId != first && realm.State == RealmState.Ready);
            Assert.Equal((address, code), (realm.Address, realm.InvitationCode));
            Assert.NotEqual(password, realm.Password);
            id = realm.ProcessId;
        }
        Assert.Throws<ArgumentException>(() => Process.GetProcessById(id));
    }

    /// <summary>The runtime writes a dump on a crash signal, even if the signal comes from another process.</summary>
    [Fact]
    public void ACrashLeavesADumpBesideItsLog()
    {
        if (OperatingSystem.IsWindows())
            return;
        using var entered = host.Enter();
        using var realm = new LocalRealm(Path.Combine(folder, "realm"));
        Wait(() => realm.State == RealmState.Ready);
        Process.Start("kill", ["-ABRT", $"{realm.ProcessId}"]).Dispose();
        Wait(() => new FileInfo(Path.Combine(folder, "realm", "crash.dmp")) is { Exists: true, Length: > 0 });
    }

    [Fact]
    public void WithoutItsTablesItFailsAndSaysWhy()
    {
        using var entered = host.Enter();
        using (var realm = new LocalRealm(Path.Combine(folder, "realm"), options: ["--content", Path.Combine(folder, "nothing")]))
        {
            Wait(() => realm.State == RealmState.Failed);
            Assert.Equal(Morvex.Lib.RealmTrouble.Incomplete, realm.Trouble.Kind);
        }
    }

    [Fact]
    public void OneThatEndsAtOnceLeavesItsReason()
    {
        using var entered = host.Enter();
        using var realm = new LocalRealm(Path.Combine(folder, "realm"), options: ["--nonsense"]);
        Wait(() => realm.State == RealmState.Failed);
        Assert.Equal("Unknown option --nonsense. See --help.", realm.Trouble.Words);
    }

    void Wait(Func<bool> condition) =>
        Assert.True(
            SpinWait.SpinUntil(
                () =>
                {
                    host.RunPosted();
                    return condition();
                },
                Patience.Longest
            )
        );
}
