using System.Collections;

namespace Morvex;

/// <summary>Switches between the login, shop and town scenes, logs out, and reconnects after a lost connection.</summary>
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

    /// <summary>The previous scene; empty after the start. <see cref="CurrentSceneName"/> is the one that is shown or loading.</summary>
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

    /// <summary>The camera of the scene being shown, or null.</summary>
    public static Camera? SceneCamera
    {
        get => Now.Camera.Live();
        set => Now.Camera = value;
    }

    protected override void OnCreate() => Host.Set(this);

    public bool InTownScene() => CurrentSceneName == TownScene;

    public bool HasLoadScene(string sceneName) => World.FindScene(sceneName) != null;

    // ---- changing scenes

    /// <summary>Opens the login scene at the start, without the loading screen because there is nothing to hide yet.</summary>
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

    /// <summary>Puts away what floats above the scene: furniture being moved, flying icons and boards.</summary>
    static void CleanScreen()
    {
        // Furniture that is being moved goes back to where the realm has it.
        WindowShopMain.CloseFurnitureCFG();
        PanelFlyItem.CleanLayer();
        WindowFloatBoard.ResetVisibleFlag();
    }

    void SwitchBehindCurtain(string scene) => BehindCurtain(() => Switch(scene));

    /// <summary>Runs the change once the loading screen covers everything.</summary>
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

    /// <summary>Switches to a scene, one at a time. Of the requests made during a switch, only the last counts.</summary>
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

    /// <summary>Windows that stay open when the scene changes, such as the guide's.</summary>
    static readonly Type[] lastingWindows = [typeof(TeachGuide)];

    /// <summary>Closes all windows except <see cref="lastingWindows"/> and the loading screen.</summary>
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

    /// <summary>Behind the loading screen, removes all scenes except the permanent one. The loading screen closes before `callback` runs.</summary>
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

    // ---- logging out and reconnecting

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

    /// <summary>Tells the player that the connection is lost, and offers to reconnect.</summary>
    public static void OfferReconnect()
    {
        // Close these first: a second warning would be dropped, and nothing will end the waiting.
        UIManager.Instance?.CloseAllWindow(typeof(WindowWarning), typeof(WindowWaiting));
        string words = Words("Warning_NetworkError", "未知");
        if (Gamer.Maybe == null)
            WindowWarning.Open(words, "", true, Gamer.RaiseLogout);
        else
            WindowWarning.Open(words, "", true, Reconnect, Words("Warning_NetworkReconnect", "重连"), WindowWarning.AboutConnection);
    }

    /// <summary>Reconnects, then asks the server whether the session can continue.</summary>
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

    // ---- helpers for other features

    /// <summary>The account service's name for the store or platform that this game came from.</summary>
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

    /// <summary>Returns the camera position that centres `tf` on the screen, or zero if `tf` is behind the camera.</summary>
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
