using System.Text.Json;
using JsonStructs;

namespace Morvex.Tests.Client;

/// <summary>The whole game from its first frame, without a window. Its account and content services fail as the test wants.</summary>
public sealed class Road : IDisposable
{
    static readonly string built = Path.Combine(SampleStage.Folder, "artifacts", "content");

    /// <summary>Bundles needed to reach the login. All others would only take time.</summary>
    static readonly string[] wanted =
    [
        "text/language",
        "prefabs/ui/login",
        "prefabs/ui/common",
        "prefabs/ui/components",
        "prefabs/ui/windowwaiting",
    ];

    readonly Host host = TestHost.Make();
    readonly IDisposable entered;
    readonly string folder = Directory.CreateTempSubdirectory("road").FullName;

    public Road()
    {
        entered = host.Enter();
        Workload.Paced = true;
        TestHost.KeepComplaints(Complaints);
        (Platform.Instance.DataFolder, Platform.Instance.ProgramFolder) = (Path.Combine(folder, "data"), Path.Combine(folder, "program"));
        Directory.CreateDirectory(Path.Combine(folder, "program"));
        Directory.CreateSymbolicLink(Path.Combine(folder, "program", "Resources"), Path.Combine(built, "Resources"));
        var all = SimpleManifest.Read(Path.Combine(built, "AssetBundles", SimpleManifest.FileName))!;
        Manifest = new() { bundles = [.. all.bundles.Where(bundle => wanted.Contains(bundle.name))] };
        foreach (var bundle in Manifest.bundles)
        {
            string file = Path.Combine(Prime, bundle.name);
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            File.Copy(Path.Combine(built, "AssetBundles", bundle.name), file);
        }
        SimpleManifest.Write(Prime, Manifest);
        Server.Reply = (path, _) => Answer(path);
        MorvexConfig.Active!.login_url = Server.Address;
        LocalPlayer.LocalLanguageIndex = 0;
    }

    public string Prime => Path.Combine(folder, "program", "AssetBundles");
    public SimpleManifest Manifest { get; set; }
    public PlainServer Server { get; } = new();
    public List<string> Complaints { get; } = [];
    public ScriptedDevice Device { get; } = new();
    public World World { get; private set; } = null!;

    /// <summary>Returns what working services would answer.</summary>
    public PlainServer.Answer Answer(string path)
    {
        if (path.StartsWith("/home/GetLatest"))
            return JsonSerializer.Serialize(new ClientVersionInfo { version_code = "1", bundle_url = Server.Address + "/content/" });
        if (path == "/content/" + SimpleManifest.FileName)
            return JsonSerializer.Serialize(Manifest);
        string file = Path.Combine(built, "AssetBundles", path["/content/".Length..]);
        return File.Exists(file) ? new(File.ReadAllBytes(file)) : new([], 404);
    }

    /// <summary>Replaces one of the program's own files with this text, or removes it if the text is null.</summary>
    public void Break(string file, string? text)
    {
        string own = Path.Combine(folder, "program", "Resources");
        Directory.Delete(own); // only the link
        Directory.CreateDirectory(own);
        foreach (string from in Directory.GetFiles(Path.Combine(built, "Resources")))
            if (Path.GetFileName(from) != file)
                File.CreateSymbolicLink(Path.Combine(own, Path.GetFileName(from)), from);
        if (text != null)
            File.WriteAllText(Path.Combine(own, file), text);
    }

    public void Start() => World = GameRun.Begin(new NullRenderer(), Device);

    /// <summary>Runs fast frames until the condition is true, while background threads and services deliver their results.</summary>
    public void Until(Func<bool> condition, string what) =>
        Assert.True(
            SpinWait.SpinUntil(
                () =>
                {
                    World.Frame(0.05f);
                    return condition();
                },
                Patience.Longest
            ),
            $"{what} did not come. Dialog: {Dialog}. Complaints: {string.Join(" | ", Complaints)}"
        );

    /// <summary>Text of the start's own dialog, or null while it's closed.</summary>
    public string? Dialog =>
        WindowUpdater.Instance is not { Open: true } dialog ? null
        : dialog._objNewVersionTip.Active ? dialog._txtNewBundleTips.Value
        : dialog._txtTipContent.Value;

    public void Expect(string key) => Until(() => Dialog == Words(key), $"'{key}'");

    public void Press() => Pointer.Click(WindowUpdater.Instance!._btnClose.Object);

    public void ReachLogin() =>
        Until(() => UIManager.TryGetWindow<WindowLogin>() is { _panelLogin.Object.Active: true } && Dialog == null, "the login form");

    public void Dispose()
    {
        host.Dispose();
        entered.Dispose();
        Server.Dispose();
        Directory.Delete(folder, recursive: true);
    }
}
