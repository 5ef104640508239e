namespace Morvex.Tests.Client;

/// <summary>
/// The whole interface without a window, with the built content, a player who owns some of everything, and a simulated hand. It takes
/// a while to create, so the tests of a class share one, and each test calls <see cref="Enter"/>.
/// </summary>
public sealed class SampleStage : IDisposable
{
    static readonly string folder = Repository.Root;

    readonly Host host = TestHost.Make();
    readonly string data = Directory.CreateTempSubdirectory("stage").FullName;
    readonly SampleSweeper sweeper;

    public SampleStage()
    {
        using var entered = host.Enter();
        Log.Instance.Output = null;
        Log.Instance.Written += (text, trace, kind) =>
        {
            if (kind != LogKind.Log)
                Complaints.Add(kind == LogKind.Exception ? $"{text} {trace}" : text);
        };
        (Platform.Instance.DataFolder, Platform.Instance.ProgramFolder) = (data, Path.Combine(folder, "artifacts", "content"));
        Workload.Paced = true;
        World = SampleWorld.Make(new NullRenderer(1334, 750), Device);
        Hand = new(World, Device);
        Hand.MoveTo(System.Numerics.Vector2.Zero); // nothing can be clicked until the pointer has been over the window
        sweeper = new(World);
    }

    /// <summary>The project's folder.</summary>
    public static string Folder => folder;

    public ScriptedDevice Device { get; } = new();
    public World World { get; }
    public Hand Hand { get; }

    /// <summary>Warnings, errors and exceptions that were logged since the last test entered.</summary>
    public List<string> Complaints { get; } = [];

    /// <summary>Fails if there are any faults, and lists each on its own line.</summary>
    public static void None(IEnumerable<string> faults) => Assert.True(!faults.Any(), string.Join('\n', faults));

    /// <summary>Makes this thread use the stage, and resets it for the next test.</summary>
    public IDisposable Enter(int language = 0)
    {
        var entered = host.Enter();
        GlobalVar.LanguageIndex = language;
        TestHost.Reset();
        Clear();
        Complaints.Clear();
        return entered;
    }

    /// <summary>Closes everything, and begins again with a new player and the window for toasts.</summary>
    public void Clear()
    {
        Device.Position = new(-1);
        sweeper.Clear();
    }

    /// <summary>Opens a sample and returns all windows that are open afterwards.</summary>
    public List<SceneObject> Open(Sample sample)
    {
        sample.Open();
        Settle();
        return Roots();
    }

    /// <summary>Returns all open windows except the one for toasts.</summary>
    public static List<SceneObject> Roots() =>
        [.. UIManager.Instance!.OpenedWindows.Where(window => window.Type != typeof(WindowFloatup)).Select(window => window.WindowInst!)];

    /// <summary>Returns the names from the window down to this object. They are the same for all cells of a list.</summary>
    public static string PathOf(Component thing)
    {
        string path = thing.Object.Name;
        for (var at = thing.Object.Parent; at?.Parent != null && at.Get<UIManager>() == null; at = at.Parent)
            path = $"{at.Name}/{path}";
        return path;
    }

    /// <summary>Runs frames until everything has loaded and moved into place.</summary>
    public void Settle(float seconds = 2) => SampleWorld.Settle(World, seconds, 1 / 15f);

    public void Dispose()
    {
        using (host.Enter())
            host.Dispose();
        Directory.Delete(data, recursive: true);
    }
}
