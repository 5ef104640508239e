using System.Collections;

namespace Morvex;

/// <summary>
/// Controls the scene "_shop": the grid, the camera and the people, with an environment around them that changes as the shop grows.
/// Each feature has its part of this class in its own folder.
/// Each group of shop sizes has a street of its own (`ShopSource.SceneFile`), built from the outer corner of the shop, which never moves.
/// The camera may show nothing beyond the street's ground collider.
/// </summary>
public sealed partial class ShopController : Component
{
    public enum State
    {
        Normal = 0,
        EditingFurniture = 1,
        EditingShopAvatar = 2,
    }

    const int GardenTries = 4,
        GardenReach = 20,
        EnlargeMarker = 999;

    Shop _shop;
    ShopCamera _shopCamera;
    ShopSceneContext? _sceneContext;
    string _curShopEnvironmentSceneName = "",
        wanted = "";
    Routine? changing,
        settingUp;
    TickInfo? birdtime;
    State _state;
    bool opened;

    /// <summary>The controller of the current scene, or null outside the shop.</summary>
    public static ShopController? Instance => Host.Find<ShopController>().Live();

    public Shop Shop => _shop;
    public Furniture? EditingFurniture => _shop.EditingFurniture;
    public ShopAvatarSource? CurrentPreviewShopAvatarSrc { get; private set; }

    /// <summary>The current environment, or null until the first one has loaded.</summary>
    public ShopSceneContext? Context => _sceneContext.Live();

    /// <summary>The workspaces in the current environment.</summary>
    public Workspace[] Workspaces { get; set; } = [];

    protected override void OnCreate()
    {
        Host.Set(this);
        _shop = World.FindAll<Shop>()[0];
        _shopCamera = World.FindAll<ShopCamera>()[0];
    }

    protected override void OnStart()
    {
        PrepareGuides();
        Run(Start2());
        if (Me.Name == "")
            PanelName.Open(OnNamed);
    }

    void OnNamed()
    {
        if (Context != null)
            People.CreateShopKeeper(Desk);
        OpenMainUI();
    }

    Furniture? Desk => _shop.GetFurniture(FurnitureType.Decoration, 1);

    protected override void OnDestroy()
    {
        Ticks.Instance.Remove(birdtime);
        StopListening();
        StopFever();
        World.FindScene(_curShopEnvironmentSceneName)?.Destroy();
    }

    IEnumerator Start2()
    {
        var gamer = Me;
        _shop.Init();
        if (gamer.GetCurLevelShopData() is { } row)
            ChangeShopSceneLevel(row.SceneFile);
        if (changing != null)
            yield return changing;
        SystemUIHelper.InitScreenScale();
        showbird();
        CheckExcited();
        if (gamer.Name != "")
            OpenMainUI();
        var line = Netware.Instance;
        line.AddDisconnectCallback(OnDisconnect);
        line.EnableEcho = true;
        // The connection may have been lost during loading, before the callback was set.
        if (!line.isConnected && Gamer.LastServerPort != 0)
            OnDisconnect();
    }

    // ---- environments

    /// <summary>Changes the environment, one change at a time. Of the requests made in the meantime only the last counts.</summary>
    public void ChangeShopSceneLevel(string sceneName)
    {
        wanted = sceneName;
        if (changing is null or { Over: true })
            changing = Run(_ChangeShopSceneLevel());
    }

    IEnumerator _ChangeShopSceneLevel()
    {
        while (wanted != _curShopEnvironmentSceneName)
        {
            People.RemoveAllCharacters();
            yield return Wait.EndOfFrame; // only then are they gone, and have saved where they stood
            string name = wanted;
            var old = World.FindScene(_curShopEnvironmentSceneName);
            SceneObject? made = null;
            yield return GameScenes.Load(World, name, loaded => made = loaded);
            if (made == null)
            {
                // Any street is better than none: keep the old one, or load the one with the most room.
                if (wanted == name)
                    wanted = old != null || name == Roomiest ? _curShopEnvironmentSceneName : Roomiest;
                continue;
            }
            // Keep the old environment until the new one can take its place.
            old?.Destroy();
            _curShopEnvironmentSceneName = name;
            _sceneContext = made.GetBelow<ShopSceneContext>();
            InitCameraController();
            Workspaces = [.. made.GetAllBelow<Workspace>()];
            UpdateWorkspaces();
        }
        CreateCharacters();
        PanelLoading.Close();
    }

    static string Roomiest => ConfigCache.ShopSourceArray[^1].SceneFile;

    void CreateCharacters()
    {
        var gamer = Me;
        People.CreateCat();
        CreateRobot(false);
        CreateBeeNpc(false);
        if (gamer.Name != "")
            People.CreateShopKeeper(Desk);
        if (gamer.BriefData.HasUnlockFeature(Feature.UnlockNormalVisitor))
        {
            People.UpdateStoreOrderNpc();
            People.UpdateGenerateVisitor();
        }
        CreateWorkers();
    }

    void InitCameraController()
    {
        settingUp?.Stop();
        settingUp = Run(DoInitCameraController());
    }

    IEnumerator DoInitCameraController()
    {
        while (Context?._sceneDragCollider.Live() == null)
            yield return Wait.EndOfFrame;
        var context = Context!;
        GameController.SceneCamera = _shopCamera.Camera;
        _shopCamera.Transform.Position = context._camPos;
        _shopCamera.Transform.Rotation = Turning.FromAngles(context._camRot);
        _shopCamera.Camera.PanFromHere(context._sceneDragCollider);
        _shopCamera.PushAndUseNewCameraCullMask(CameraCullMask.ShopSceneNormal);
        _shopCamera.PushAndUseNewRaycasterEventMask(RaycasterEventMask.ShopSceneNormal);
        _shopCamera.SetCamData(context);
        _shopCamera.ShowWholeShop(atOnce: !opened);
    }

    // ---- the main screen

    /// <summary>Whether the player sees the shop with its buttons.</summary>
    public static bool ScreenOpen => WindowShopMain.GetInstance() != null;

    /// <summary>Opens the main screen once per visit, however often it is called.</summary>
    void OpenMainUI()
    {
        if (opened)
            return;
        opened = true;
        bool fromLogin = GameController.LastSceneName == GameController.LoginScene;
        if (fromLogin)
            Netware.Instance.RequestOnEnterGame();
        WindowFloatBoard.Open(() => OpenMainScreen(fromLogin));
        WindowFloatup.Open();
        WindowServerMessage.Open();
    }

    /// <summary>Opens the main screen and, after a login, the greetings and gifts.</summary>
    void OpenMainScreen(bool fromLogin)
    {
        TeachguideMgr.Instance.Init();
        WindowShopMain.Open(() =>
        {
            if (fromLogin)
                AdultSystemMgr.Greet(Me);
            UITaskBoard.GetInstance()?.CheckTask(); // the task may not have been introduced yet
            if (!fromLogin)
                return;
            PanelFix.CheckBrokenEquips();
            Run(GreetWithGifts());
        });
    }

    public void StopListening() => Netware.Instance.RemoveDisconnectCallback(OnDisconnect);

    void OnDisconnect()
    {
        TeachguideMgr.Instance.RemoveAllActiveGuides();
        // Nothing can be confirmed any more, so the edited piece goes back to the position that the realm knows.
        UIManager.Instance?.CloseAllWindow(typeof(UseGemConfirm), typeof(Panel_ItemUpgrade));
        _shop.AbandonEditing();
        GameController.OfferReconnect();
    }

    /// <summary>What the guide points at when the player should enlarge the shop.</summary>
    public Transform? GetShopUpgradeTriggerObj() =>
        Context
            ?.Object.GetAllBelow<BuildingBitBit>(inactiveToo: true)
            .FirstOrDefault(static marker => marker.ID == EnlargeMarker)
            ?.Transform;

    // ---- positions that people ask for

    public Transform[] FixWayPoints => Context?.EntryPointsFix ?? [];
    public Transform? InnEnter => Context?.InnEnter;

    /// <summary>Returns a random point where people appear and leave, or null before the first environment has loaded.</summary>
    public Transform? GetNPCEntryPoint(out int index)
    {
        index = 0;
        if (Context is not { EntryPoints.Length: > 0 } context)
            return null;
        index = MathHelper.GetRandom(0, context.EntryPoints.Length - 1);
        return context.EntryPoints[index];
    }

    NPCController People => field ??= NPCController.GetInstance() ?? new SceneObject("NPCController", Object.Scene).Add<NPCController>();

    public List<Vector3> GetWaitEnterPoints() => Context is { } context ? [.. context.WaitEnterPoints.Select(point => point.Position)] : [];

    /// <summary>Finds a point in the garden with nobody near it. Returns false, and leaves the position unchanged, if a few tries find none.</summary>
    public bool RandomWorldPointInGarden(Walker? agent, ref Vector3 position)
    {
        if (Context is not { } context)
            return false;
        for (int i = 0; i < GardenTries; i++)
        {
            var point = Places.Around(context.GardenCenter.Position, context.GardenRadius);
            if (!World.Walking.Nearest(point, GardenReach, World.Walking.Mask(Areas.Garden), out point))
                return false;
            var others = People.GetGardenNavMeshAgents();
            if (others.Exists(other => other != agent && Vector3.Distance(other.Destination, point) < context.DistanceBetweenNpc))
                continue;
            position = point;
            return true;
        }
        return false;
    }

    public void CreateWorkers()
    {
        if (!LocalPlayer.WorkerON)
            return;
        foreach (var worker in Me.DetailData.WorkerInfos)
            if (worker.Hired)
                People.CreateCraftWorker(worker, standAtGarden: true);
        ResumeWork();
    }

    public void CreateRobot(bool fixedAnimation)
    {
        if (Me.BriefData.HasUnlockFeature(Feature.UnlockMachineWorker))
            People.CreateRobot(Context?.Object.Find("machinepos")?.Transform.Position ?? default, fixedAnimation);
    }

    /// <summary>Creates the bee if there is a valid offer for the player's level. `focus` moves the camera there.</summary>
    public void CreateBeeNpc(bool focus)
    {
        if (Gamer.Maybe?.GetVaildLevelLimitPurchase().Count > 0)
            People.CreateBeeNpc(focus);
    }

    // ---- trying on floors and wallpapers

    public void SetEditingShopAvatar(ShopAvatarSource skin)
    {
        if (_state != State.Normal)
            return;
        _state = State.EditingShopAvatar;
        CurrentPreviewShopAvatarSrc = skin;
        _shop.ChangeAvatar(skin);
        _shopCamera.PushAndUseNewCameraCullMask(CameraCullMask.PickingFurniture);
        _shopCamera.PushAndUseNewRaycasterEventMask(RaycasterEventMask.PickingFurniture);
    }

    /// <summary>Ends the preview and keeps the floor or wallpaper, because it was bought.</summary>
    public void EndEditingShopAvatar()
    {
        if (LeaveSkin() != null)
            _shopCamera.LookBack(WindowFloatBoard.UpdateAllBoard);
    }

    /// <summary>Ends the preview and brings back the floor or wallpaper in use.</summary>
    public void ResetEditingShopAvatar()
    {
        if (LeaveSkin() is not { } tried)
            return;
        if ((tried.Type == ShopAvatarComponentType.Wall ? Me.UsingWall : Me.UsingFloor) is { } inUse)
            _shop.ChangeAvatar(inUse);
        _shopCamera.LookBack(WindowFloatBoard.UpdateAllBoard);
    }

    ShopAvatarSource? LeaveSkin()
    {
        if (CurrentPreviewShopAvatarSrc is not { } tried)
            return null;
        (_state, CurrentPreviewShopAvatarSrc) = (State.Normal, null);
        _shopCamera.PopAndUseLastCameraCullMask();
        _shopCamera.PopAndUseLastRaycasterEventMask();
        return tried;
    }

    // ---- furniture

    public void UpdateCashDeskModel() => _shop.UpdateCashDesk();

    /// <summary>Whether a piece that grows to this size can stay where it is.</summary>
    public bool CheckFurnitureCanPlace_NextLevel(Furniture? furniture, Int2 size) =>
        furniture?.Source is not { } row
        || _shop.CanPlace(
            row.PlaceLayer,
            size,
            furniture.LocationInfo.Row,
            furniture.LocationInfo.Column,
            furniture.LocationInfo.Rotation,
            furniture
        );

    // ---- birds cross the sky now and then

    void showbird()
    {
        Ticks.Instance.Remove(birdtime);
        if (Context?._birds.Live() is { } birds)
            birds.Transform.Position = birds.Transform.Position with { X = MathHelper.GetRandom(80, 110) };
        birdtime = Ticks.Instance.Add(MathHelper.GetRandom(45, 120), showbird);
    }
}
