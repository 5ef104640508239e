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

/// <summary>
/// The player's own realm, a hidden process next to the game. It starts with the game and is restarted on the same ports if it dies. A pipe to
/// the game makes it end with the game, even after a crash.
/// </summary>
public sealed class LocalRealm : IDisposable
{
    /// <summary>A realm that dies this soon after its start, several times in a row, isn't restarted again.</summary>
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

    /// <summary>`options` are added to the realm's command line.</summary>
    public LocalRealm(string data, TimeSpan clock = default, params string[] options)
    {
        (this.data, this.options, Clock) = (data, options, clock);
        Start();
    }

    public RealmState State { get; private set; }

    /// <summary>Why the realm failed: the kind of trouble and the realm's own message.</summary>
    public (RealmTrouble Kind, string Words) Trouble { get; private set; } = (RealmTrouble.Other, "");

    /// <summary>
    /// Set if the saved game was damaged: the time of the copy in use (null if the game starts anew), and the file that now has the
    /// damaged data.
    /// </summary>
    public (DateTime? CopyTime, string File)? Recovery { get; set; }

    /// <summary>Raised when the realm has failed for good, or when it couldn't save the player's last actions and has undone them.</summary>
    public event Action? Troubled;

    /// <summary>Address of the login.</summary>
    public string Address { get; private set; } = "";

    /// <summary>The account that exists from the first start on. Its password changes at each start of the realm and isn't stored anywhere else.</summary>
    public string Account { get; private set; } = "";
    public string Password { get; private set; } = "";

    /// <summary>Needed to register another account.</summary>
    public string InvitationCode { get; private set; } = "";

    public int ProcessId => process?.Id ?? 0;

    /// <summary>How far the realm's clock is ahead of real time when the realm starts. Code that moves the clock must also update this.</summary>
    public TimeSpan Clock { get; set; }

    /// <summary>Ends the process as abruptly as a crash.</summary>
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
        // If the game runs through the dotnet command, so does the realm: the system may not have .NET installed.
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
        // a crash leaves a small dump beside the realm's log, as ./run does for the game
        start.Environment["DOTNET_DbgEnableMiniDump"] = start.Environment["DOTNET_DbgMiniDumpType"] = "1";
        start.Environment["DOTNET_DbgMiniDumpName"] = Path.Combine(data, "crash.dmp");
        if (IsWine())
            start.Environment["DOTNET_EnableWriteXorExecute"] = "0"; // Wine can't map memory the way the runtime wants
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

    /// <summary>True under Wine, which runs Windows programs on other systems.</summary>
    static bool IsWine() =>
        OperatingSystem.IsWindows()
        && NativeLibrary.TryLoad("ntdll", out nint system)
        && NativeLibrary.TryGetExport(system, "wine_get_version", out _);

    /// <summary>Reads a line of the realm's output: a keyword and its values.</summary>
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
                if (State == RealmState.Ready || Trouble.Kind == RealmTrouble.Incomplete) // no port conflict, so another start would fail in the same way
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
            reason = line; // the following lines are only the stack trace
    }

    /// <summary>Runs on a background thread. Waits for the realm's last output, so that all of it is handled before <see cref="Ended"/> runs.</summary>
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
        // Another program may have taken a port meanwhile. The next login then uses the new ones.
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
            running.WaitForExit(); // until then it locks the data folder
        }
        catch (Exception failure) when (failure is InvalidOperationException or IOException) { }
        finally
        {
            running.Dispose();
        }
    }
}
