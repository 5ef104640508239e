using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Morvex;

public enum RealmState
{
    Starting,
    Ready,
    Busy,
    Failed,
}

/// The player's own realm: a hidden process beside the game. It starts with it, is started again on the same ports
/// when it dies, and ends with it, however that ends: it waits at the other end of a pipe.
public sealed class LocalRealm : IDisposable
{
    /// One that dies so soon after its start, and again, will not do better the next time.
    static readonly TimeSpan shortLife = TimeSpan.FromSeconds(5);
    const int Attempts = 3;

    readonly Host host = Host.Current;
    readonly string data;
    readonly string[] options;
    Process? process;
    string ports = "",
        reason = "";
    int shortLives;

    public static LocalRealm? Instance => Host.Find<LocalRealm>();

    /// The options are further words for its command line.
    public LocalRealm(string data, TimeSpan clock = default, params string[] options)
    {
        (this.data, this.options, Clock) = (data, options, clock);
        Start();
    }

    public RealmState State { get; private set; }

    /// Why it has failed: the kind, and its own words.
    public (RealmTrouble Kind, string Words) Trouble { get; private set; } = (RealmTrouble.Other, "");

    /// The saved game was damaged and lies in that file now; play goes on from the copy of that time, or from the beginning.
    public (DateTime? CopyTime, string File)? Recovery { get; set; }

    /// It has failed for good; or it goes on, but could not save what the player did and has taken it back.
    public event Action? Troubled;

    /// Where one signs in.
    public string Address { get; private set; } = "";

    /// The account that is here from the first start on. Its password is a new one each time and stands nowhere else.
    public string Account { get; private set; } = "";
    public string Password { get; private set; } = "";

    /// Registration asks for it.
    public string InvitationCode { get; private set; } = "";

    public int ProcessId => process?.Id ?? 0;

    /// How far its clock runs ahead when it starts. Who moves that clock says so here.
    public TimeSpan Clock { get; set; }

    /// As a crash would.
    public void Kill()
    {
        shortLives = 0;
        process!.Kill();
        process.WaitForExit();
    }

    public void Start()
    {
        if (process is { HasExited: false })
            return;
        (State, reason) = (RealmState.Starting, "");
        try
        {
            var started = process = Process.Start(Command())!;
            long born = Stopwatch.GetTimestamp();
            started.OutputDataReceived += (_, line) => host.Post(() => Hear(started, line.Data));
            started.ErrorDataReceived += (_, line) => host.Post(() => Complain(started, line.Data));
            started.Exited += (_, _) => TellEnd(started, Stopwatch.GetElapsedTime(born));
            started.EnableRaisingEvents = true;
            started.BeginOutputReadLine();
            started.BeginErrorReadLine();
        }
        catch (Exception failure) when (failure is System.ComponentModel.Win32Exception or IOException)
        {
            Log.Error($"The realm does not start: {failure.Message}");
            (State, Trouble) = (RealmState.Failed, (RealmTrouble.Other, failure.Message));
        }
    }

    ProcessStartInfo Command()
    {
        string folder = Path.Combine(Platform.Instance.ProgramFolder, "Realm"),
            program = Path.Combine(folder, "Morvex.Realm");
        // Whatever runs the game can run the realm, also where the system knows no .NET.
        bool byRuntime = Path.GetFileNameWithoutExtension(Environment.ProcessPath) == "dotnet";
        var start = new ProcessStartInfo(
            byRuntime ? Environment.ProcessPath!
            : OperatingSystem.IsWindows() ? program + ".exe"
            : program
        )
        {
            RedirectStandardInput = true,
            RedirectStandardOutput = true,
            RedirectStandardError = true,
            CreateNoWindow = true,
        };
        // a crash leaves a small dump beside its log, as ./run has it for the game
        start.Environment["DOTNET_DbgEnableMiniDump"] = start.Environment["DOTNET_DbgMiniDumpType"] = "1";
        start.Environment["DOTNET_DbgMiniDumpName"] = Path.Combine(data, "crash.dmp");
        if (IsWine())
            start.Environment["DOTNET_EnableWriteXorExecute"] = "0"; // it cannot map memory as the runtime wants
        if (byRuntime)
            start.ArgumentList.Add(program + ".dll");
        string[] words = ["--pipe", "--data", data, "--content", AssetBundleMgr.PrimeFolder, "--clock", $"{Clock}", .. options];
        foreach (string word in words)
            start.ArgumentList.Add(word);
        if (ports != "")
        {
            start.ArgumentList.Add("--ports");
            start.ArgumentList.Add(ports);
        }
        return start;
    }

    /// Not Windows itself, but what stands in for it elsewhere.
    static bool IsWine() =>
        OperatingSystem.IsWindows()
        && NativeLibrary.TryLoad("ntdll", out nint system)
        && NativeLibrary.TryGetExport(system, "wine_get_version", out _);

    /// A word and its values a line.
    void Hear(Process from, string? line)
    {
        if (from != process || line == null)
            return;
        switch (line.Split(' '))
        {
            case ["ports", var both]:
                ports = both;
                break;
            case ["login", var address]:
                Address = address;
                break;
            case ["account", var name, var password]:
                (Account, Password) = (name, password);
                break;
            case ["invitation", var code]:
                InvitationCode = code;
                break;
            case ["recovered", var ticks, var file]:
                Recovery = (ticks == "0" ? null : new DateTime(long.Parse(ticks), DateTimeKind.Utc), Path.Combine(data, file));
                break;
            case ["failed", var kind, .. var words]:
                Trouble = (Enum.Parse<RealmTrouble>(kind), string.Join(' ', words));
                if (State == RealmState.Ready || Trouble.Kind == RealmTrouble.Incomplete) // no matter of ports: another start ends alike
                    GiveUp();
                break;
            case ["full"]:
                Trouble = (RealmTrouble.DiskFull, "");
                Troubled?.Invoke();
                break;
            case ["busy"]:
                State = RealmState.Busy;
                break;
            case ["ready"] when State == RealmState.Starting:
                MorvexConfig.Active?.login_url = Address;
                (State, Trouble) = (RealmState.Ready, (RealmTrouble.Other, ""));
                break;
        }
    }

    void Complain(Process from, string? line)
    {
        if (string.IsNullOrEmpty(line))
            return;
        Log.Info("Realm: " + line);
        if (from == process && reason == "")
            reason = line; // what follows only says where in the code it was
    }

    /// On a worker. What it said last is heard first.
    void TellEnd(Process ended, TimeSpan life)
    {
        try
        {
            ended.WaitForExit();
        }
        catch (InvalidOperationException) { } // the game has ended as well
        host.Post(() => Ended(ended, life));
    }

    void Ended(Process ended, TimeSpan life)
    {
        if (ended != process || State is RealmState.Busy or RealmState.Failed)
            return;
        Log.Warning($"The realm ended with {ended.ExitCode} after {life.TotalSeconds:0} s.");
        shortLives = life < shortLife ? shortLives + 1 : 1;
        // A port may have been taken by somebody else meanwhile; the next login then learns the new ones.
        if (shortLives > 1)
            ports = "";
        if (shortLives < Attempts)
            Start();
        else
            GiveUp();
    }

    void GiveUp()
    {
        if (Trouble is { Kind: RealmTrouble.Other, Words: "" })
            Trouble = (RealmTrouble.Other, reason);
        (State, shortLives) = (RealmState.Failed, 0);
        Troubled?.Invoke();
    }

    public void Dispose()
    {
        if (process is not { } running)
            return;
        process = null;
        try
        {
            running.StandardInput.Close();
            if (running.WaitForExit(3000))
                return;
            running.Kill();
            running.WaitForExit(); // until then it holds the data folder
        }
        catch (Exception failure) when (failure is InvalidOperationException or IOException) { }
        finally
        {
            running.Dispose();
        }
    }
}
