namespace Morvex.Tests.Client;

/// The whole interface without a window: the built content, a player who owns something of everything, and a hand to play with.
/// It takes a while to make, so the tests of a class share one; each enters it.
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
        Hand.MoveTo(System.Numerics.Vector2.Zero); // nothing is pressed by a hand that was never over the window
        sweeper = new(World);
    }

    /// The project's folder.
    public static string Folder => folder;

    public ScriptedDevice Device { get; } = new();
    public World World { get; }
    public Hand Hand { get; }

    /// Warnings, errors and exceptions that were logged since the last test entered.
    public List<string> Complaints { get; } = [];

    /// Fails with all of them, each in full on a line of its own.
    public static void None(IEnumerable<string> faults) => Assert.True(!faults.Any(), string.Join('\n', faults));

    /// For this thread.
    public IDisposable Enter(int language = 0)
    {
        var entered = host.Enter();
        GlobalVar.LanguageIndex = language;
        TestHost.Reset();
        Clear();
        Complaints.Clear();
        return entered;
    }

    /// Everything as it was, with a fresh player and a place for toasts.
    public void Clear()
    {
        Device.Position = new(-1);
        sweeper.Clear();
    }

    /// Gives the windows that then stand.
    public List<SceneObject> Open(Sample sample)
    {
        sample.Open();
        Settle();
        return Roots();
    }

    /// Of the open windows, but for the toasts'.
    public static List<SceneObject> Roots() =>
        [.. UIManager.Instance!.OpenedWindows.Where(window => window.Type != typeof(WindowFloatup)).Select(window => window.WindowInst!)];

    /// The same for all cells of a list: one of them stands for all.
    public static string PathOf(Component thing)
    {
        string path = thing.Object.Name;
        for (var at = thing.Object.Parent; at?.Parent != null && at.Get<UIManager>() == null; at = at.Parent)
            path = $"{at.Name}/{path}";
        return path;
    }

    /// Until everything has loaded and moved to its place.
    public void Settle(float seconds = 2) => SampleWorld.Settle(World, seconds, 1 / 15f);

    public void Dispose()
    {
        using (host.Enter())
            host.Dispose();
        Directory.Delete(data, recursive: true);
    }
}
