/*
 * Runs the town from loading to teardown. OnStart launches Enter, which waits for the land and the
 * building groups, then sets up camera, birds, buildings and event people, and closes the loading
 * screen last. The land's _sceneContext and the two building lists filled on the way serve the
 * lookups and updates that follow. OnDestroy takes back what lives outside this object: the bird
 * timer, the disconnect callback and the land, which is a scene of its own.
 */
using System.Collections;

namespace Morvex;

/// <summary>The scene "_town": loads the land, opens the town's screen and keeps the buildings up to date.</summary>
public sealed partial class TownController : Component
{
    const string _environmentSceneName = "New Town";

    TownCamera _townCamera;
    TownSceneContext? _sceneContext;
    List<TownBuilding> _townBuildings = [];
    List<ResourceBuildingInTown> _townResourceBuildings = [];
    /// <summary>
    /// The pending call of showbird, kept so that it can be cancelled.
    /// </summary>
    TickInfo? birdtime;

    /// <summary>Null outside the town.</summary>
    public static TownController? Instance => Host.Find<TownController>().Live();

    protected override void OnCreate()
    {
        Host.Set(this);
        _townCamera = Object.GetBelow<TownCamera>()!;
    }

    protected override void OnStart() => Run(Enter());

    protected override void OnDestroy()
    {
        // Without this, showbird could still be called after the land it moves is gone.
        Ticks.Instance.Remove(birdtime);
        StopListening();
        World.FindScene(_environmentSceneName)?.Destroy();
    }

    public void StopListening() => Netware.Instance.RemoveDisconnectCallback(OnDisconnect);

    IEnumerator Enter()
    {
        // Asks for the groups before loading the land, so that both can be under way together. The
        // wait after loading covers groups that arrive later than the land.
        if (GetBuildingGroupData() == null)
            InitBuildingGroup();
        yield return GameScenes.Load(World, _environmentSceneName, land => _sceneContext = land?.GetBelow<TownSceneContext>());
        yield return Wait.Until(static () => GetBuildingGroupData() != null);
        // The land failed to load or has no context. The player goes to the shop instead, and none
        // of the set-up below runs.
        if (_sceneContext == null)
        {
            GameController.Instance.ChangeToShopScene();
            yield break;
        }
        GameController.SceneCamera = _townCamera.Camera;
        _townCamera.SetClampRange(_sceneContext._clampCameraRange);
        showbird();
        Netware.Instance.AddDisconnectCallback(OnDisconnect);
        // Needs the loaded land and the group data, since it searches the world for building
        // components and then initialises the groups.
        ShowBuildings();
        InitDynamicTownEvent();
        // Keep the loading screen until everything in the town is loaded.
        yield return Wait.Until(static () => !AssetBundleMgr.Instance!.Busy);
        PanelLoading.Close();
        // The connection may have been lost during loading, before the callback was added.
        if (Netware.Instance.isConnected || Gamer.LastServerPort == 0)
            OpenScreen();
        else
            OfferLogout();
    }

    static void OfferLogout()
    {
        TeachguideMgr.Instance.RemoveAllActiveGuides();
        WindowWarning.Open(Words("Warning_NetworkError"), "", true, Gamer.RaiseLogout);
    }

    void OpenScreen()
    {
        SystemUIHelper.InitScreenScale();
        AudioManager.TryPlayBGM(BGMType.Town);
        TeachguideMgr.Instance.Init();
        // Guides name a building by its ID. An ID that no building here has gives null.
        GuideFocus.Add("TownBuilding", id => GetBuilding(id)?.Transform);
        GuideFocus.MoveCameraWith(thing => thing.Object.Get<TownSite>()?.BringIntoView());
        WindowFloatBoard.Open(TownMenuPanel.Open);
        WindowFloatup.Open();
        WindowServerMessage.Open();
    }

    void OnDisconnect()
    {
        TeachguideMgr.Instance.RemoveAllActiveGuides();
        GameController.OfferReconnect();
    }

    void showbird()
    {
        // Cancels any earlier booking, so a repeated call leaves one timer running.
        Ticks.Instance.Remove(birdtime);
        var birds = _sceneContext!._birds.Transform;
        birds.Position = birds.Position with { X = MathHelper.GetRandom(80, 110) };
        // Books its own next run, with a new random delay each time, so the birds return at
        // irregular intervals.
        birdtime = Ticks.Instance.Add(MathHelper.GetRandom(45, 120), showbird);
    }

    // ---- buildings

    void ShowBuildings()
    {
        (_townBuildings, _townResourceBuildings) = (World.FindAll<TownBuilding>(), World.FindAll<ResourceBuildingInTown>());
        foreach (var building in _townBuildings)
            building.UpdateShow();
        foreach (var group in _townResourceBuildings)
        {
            group.InitBuilding();
            group.UpdateShow();
        }
    }

    /// <summary>
    /// Null for an unknown ID, and for any ID until ShowBuildings has filled the list.
    /// </summary>
    public TownBuilding? GetBuilding(int id) => _townBuildings.Find(building => building.DataID == id);

    public ResourceBuildingInTown? GetGroup(int id) => _townResourceBuildings.Find(group => group.GroupID == id);

    /// <summary>
    /// A resource building has no entry of its own in _townBuildings, so the group that contains it
    /// is refreshed instead. Null info changes nothing.
    /// </summary>
    public void UpdateBuildingInfo(BuildingInfo? info)
    {
        if (info?.Source?.Type == BuildingType.Resource)
            _townResourceBuildings.Find(group => group.ContainBuilding(info.DataID))?.UpdateShow();
        else if (info != null)
            GetBuilding(info.DataID)?.UpdateShow();
        // Other buildings may have been waiting for a higher hall.
        if (info?.Source?.Type == BuildingType.Hall)
            UpdateBoards();
    }

    public void UpdateBoards()
    {
        _townBuildings.ForEach(static building => building.UpdateFloatboard());
        _townResourceBuildings.ForEach(static group => group.UpdateFloatboard());
    }

    public static void ShowBoards(bool show) => WindowFloatBoard.SetFloatElemVisible(FloatboardElemType.Town, show);

    /// <summary>Restores the menu and the view after the window that the camera flew to has closed.</summary>
    public void OnCloseUIBuilding()
    {
        // Undoes the hiding done by TownSite.FlyToOpen. The menu returns at once, while the boards
        // are left to the callback of the camera's move.
        SystemUIHelper.HideTownMainMenu(false);
        _townCamera.PopMove(static () => ShowBoards(true));
    }
}
