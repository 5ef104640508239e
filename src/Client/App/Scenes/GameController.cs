using System.Collections;

namespace Morvex;

/// Leads the player between login, shop and town, out of the game, and back after a lost connection.
/// A partial class: what a feature has to put away before its scene ends stands in its own folder.
public sealed class GameController : Component
{
    public const string LoginScene = "Login",
        ShopScene = "_shop",
        TownScene = "_town";

    sealed class Shown
    {
        public string Last = "",
            Current = "";
        public Camera? Camera;
    }

    static Shown Now => Host.Get<Shown>();

    readonly Dictionary<int, TickInfo> questAlarts = [];
    string? wanted;
    Routine? switching;

    public static GameController Instance => Host.Find<GameController>().Live() ?? new SceneObject("GameController").Add<GameController>();

    /// The scene before this one, and the one that is shown or loading; empty after a start.
    public static string LastSceneName
    {
        get => Now.Last;
        set => Now.Last = value;
    }
    public static string CurrentSceneName
    {
        get => Now.Current;
        set => Now.Current = value;
    }

    /// Of the space that is shown.
    public static Camera? SceneCamera
    {
        get => Now.Camera.Live();
        set => Now.Camera = value;
    }

    protected override void OnCreate() => Host.Set(this);

    public bool InTownScene() => CurrentSceneName == TownScene;

    public bool HasLoadScene(string sceneName) => World.FindScene(sceneName) != null;

    // ---- switches

    /// At the start there is nothing to hide behind the curtain.
    public void MainToLoginScene() => Switch(LoginScene);

    public void ChangeToLoginScene()
    {
        UIManager.Instance?.CloseAllWindow();
        UIManager.Instance?.ClearCachedWindowInst();
        Log.Info("ChangeToLoginScene");
        CleanScreen();
        SystemUIHelper.ResetModalUI();
        SwitchBehindCurtain(LoginScene);
    }

    public void ChangeToShopScene()
    {
        CleanScreen();
        SwitchBehindCurtain(ShopScene);
    }

    public void ChangeToTownScene()
    {
        if (InTownScene())
        {
            WindowInn.Close();
            Building.ServePendingJumps();
            return;
        }
        CleanScreen();
        SwitchBehindCurtain(TownScene);
    }

    /// Boards and icons that fly above the scene.
    static void CleanScreen()
    {
        // What is held in the hand goes back to where the realm knows it.
        WindowShopMain.CloseFurnitureCFG();
        PanelFlyItem.CleanLayer();
        WindowFloatBoard.ResetVisibleFlag();
    }

    void SwitchBehindCurtain(string scene) => BehindCurtain(() => Switch(scene));

    /// What is shown stays in sight until the curtain has come down.
    void BehindCurtain(Action change)
    {
        if (UIManager.TryGetWindow<PanelLoading>() == null)
            PanelLoading.Open();
        Run(Await());

        IEnumerator Await()
        {
            yield return Wait.Until(static () => PanelLoading.Covers);
            change();
        }
    }

    /// One switch at a time; of those asked for meanwhile the last counts.
    void Switch(string scene)
    {
        wanted = scene;
        if (switching is null or { Over: true })
            switching = Run(SwitchAll());
    }

    IEnumerator SwitchAll()
    {
        while (wanted is { } scene)
        {
            wanted = null;
            yield return _ChangeScene(scene);
        }
    }

    IEnumerator _ChangeScene(string scenename)
    {
        SystemUIHelper.ResetModalUI();
        (LastSceneName, CurrentSceneName) = (CurrentSceneName, scenename);
        yield return RemoveScenes();
        CloseWindows();
        SceneObject? loaded = null;
        yield return GameScenes.Load(World, scenename, made => loaded = made);
        if (loaded != null || wanted != null)
            yield break;
        PanelLoading.Close();
        Main.Instance?.HandleDataCorruption();
    }

    /// Windows that stay open when the scene changes, such as the guide's.
    static readonly Type[] lastingWindows = [typeof(TeachGuide)];

    /// All but those and the curtain.
    public static void CloseWindows() => UIManager.Instance?.CloseAllWindowExclude([typeof(PanelLoading), .. lastingWindows]);

    IEnumerator RemoveScenes()
    {
        foreach (var scene in World.Scenes.ToArray())
        {
            if (scene.Name.Contains("_main"))
                continue;
            scene.DestroyNow();
            yield return null;
        }
    }

    /// Behind the curtain, which is gone again when the callback runs.
    public void RemmoveAllSceneExceptMain(Action? callback)
    {
        SystemUIHelper.ResetModalUI();
        BehindCurtain(() =>
            Run(
                _RemoveAllSceneExceptMain(() =>
                {
                    PanelLoading.Close();
                    callback?.Invoke();
                })
            )
        );
    }

    public IEnumerator _RemoveAllSceneExceptMain(Action? callback)
    {
        wanted = null;
        switching?.Stop();
        LastSceneName = CurrentSceneName = "";
        yield return RemoveScenes();
        callback?.Invoke();
    }

    public void ClearSceneAndCheckBundleVersion() =>
        RemmoveAllSceneExceptMain(() =>
        {
            UIManager.Instance?.CloseAllWindowExclude([.. lastingWindows]);
            Main.Instance?.CheckUpdate();
        });

    // ---- out and back

    public void Logout()
    {
        Log.Info("GameController logout");
        ShopController.Instance?.StopListening();
        TeachguideMgr.Maybe?.RemoveAllActiveGuides();
        TownController.Instance?.StopListening();
        Netware.Instance.Disconnect();
        if (HasLoadScene(LoginScene) && MainScene.Instance is { } login)
            login.ShowLogin();
        else
            ChangeToLoginScene();
    }

    /// Tells of the lost line.
    public static void OfferReconnect()
    {
        // A second warning would be dropped, and what the player waits for will not come: nobody could come back.
        UIManager.Instance?.CloseAllWindow(typeof(WindowWarning), typeof(WindowWaiting));
        string words = Words("Warning_NetworkError", "未知");
        if (Gamer.Maybe == null)
            WindowWarning.Open(words, "", true, Gamer.RaiseLogout);
        else
            WindowWarning.Open(words, "", true, Reconnect, Words("Warning_NetworkReconnect", "重连"), WindowWarning.AboutConnection);
    }

    /// The server answers whether the session goes on.
    public static void Reconnect()
    {
        var line = Netware.Instance;
        WindowWaiting.Open(); // whatever the player did meanwhile would be lost
        line.Connect(Gamer.LastServerIP, Gamer.LastServerPort, connected =>
        {
            WindowWaiting.Close();
            if (connected)
            {
                WindowShopMain.GetInstance()?.ResetProductSlotMapClick();
                line.RequestReconnect();
            }
            else
                WindowWarning.Open(
                    Words("linkservererror"),
                    Words("linkservererror_trylater"),
                    true,
                    Gamer.RaiseLogout,
                    Words("Menu_CloseIt"),
                    WindowWarning.AboutConnection
                );
        });
    }

    // ---- alarms of the quest slots, at most one each

    public void AddquestAlarts(int slot, TickInfo info)
    {
        RemoveAlart(slot);
        questAlarts[slot] = info;
    }

    public void RemoveAlart(int slot)
    {
        if (questAlarts.Remove(slot, out var alarm))
            Ticks.Instance.Remove(alarm);
    }

    // ---- what features ask

    /// What the account service calls the shop or platform that this game came from.
    public static string GetChannelName()
    {
        string platform = Platform.Instance.Name;
        if (platform != "Android" || MorvexConfig.GetAuthorizeType() != "vantaro")
            return platform;
        return MorvexConfig.GetConfigName() switch
        {
            "vantaro_paycard" => "paycard",
            "vantaro_cn" => "vantaro_cn",
            _ => "vantaro",
        };
    }

    /// Where the camera has to stand to have this in the middle of the screen; zero when it lies behind the camera.
    public Vector3 FocusPos(Transform tf)
    {
        if (SceneCamera is not { } camera)
            return default;
        var ray = camera.ViewportRay(new(0.5f, 0.5f));
        return Picking.Plane(ray, tf.Position, -camera.Transform.Forward) is { } distance
            ? tf.Position - ray.At(distance) + camera.Transform.Position
            : default;
    }
}
