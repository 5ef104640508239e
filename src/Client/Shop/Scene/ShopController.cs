using System.Collections;

namespace Morvex;

/// The scene "_shop": the grid, the camera and the people, with an environment around them that changes as the shop grows.
/// A partial class: a feature's share stands in its own folder.
/// The street is a scene of its own for each group of sizes (`ShopSource.SceneFile`), built from the outer corner of the shop, which
/// never moves. Its ground collider is all that the camera may see.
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

    /// None outside of the shop.
    public static ShopController? Instance => Host.Find<ShopController>().Live();

    public Shop Shop => _shop;
    public Furniture? EditingFurniture => _shop.EditingFurniture;
    public ShopAvatarSource? CurrentPreviewShopAvatarSrc { get; private set; }

    /// None until the first environment is there.
    public ShopSceneContext? Context => _sceneContext.Live();

    /// The rooms of the environment.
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
        // The line may have been lost behind the curtain, when nobody listened.
        if (!line.isConnected && Gamer.LastServerPort != 0)
            OnDisconnect();
    }

    // ---- environments

    /// One change at a time; of those asked for meanwhile the last counts.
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
            yield return Wait.EndOfFrame; // only then they have gone, and it is known who stood where
            string name = wanted;
            var old = World.FindScene(_curShopEnvironmentSceneName);
            SceneObject? made = null;
            yield return GameScenes.Load(World, name, loaded => made = loaded);
            if (made == null)
            {
                // Any street is better than none: the old one stays, or the one with the most room stands in.
                if (wanted == name)
                    wanted = old != null || name == Roomiest ? _curShopEnvironmentSceneName : Roomiest;
                continue;
            }
            // The old one stays until the new one can take its place.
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

    /// Whether the player sees the shop with its buttons.
    public static bool ScreenOpen => WindowShopMain.GetInstance() != null;

    /// Once for each visit, however often it is asked for.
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

    /// The main screen, and what it shows after a login.
    void OpenMainScreen(bool fromLogin)
    {
        TeachguideMgr.Instance.Init();
        WindowShopMain.Open(() =>
        {
            if (fromLogin)
                AdultSystemMgr.Greet(Me);
            UITaskBoard.GetInstance()?.CheckTask(); // nobody may have introduced it yet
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
        // Nothing can be confirmed any more: the piece in the hand goes back to where the realm knows it.
        UIManager.Instance?.CloseAllWindow(typeof(UseGemConfirm), typeof(Panel_ItemUpgrade));
        _shop.AbandonEditing();
        GameController.OfferReconnect();
    }

    /// What the guide points at when the shop shall grow.
    public Transform? GetShopUpgradeTriggerObj() =>
        Context
            ?.Object.GetAllBelow<BuildingBitBit>(inactiveToo: true)
            .FirstOrDefault(static marker => marker.ID == EnlargeMarker)
            ?.Transform;

    // ---- what people ask

    public Transform[] FixWayPoints => Context?.EntryPointsFix ?? [];
    public Transform? InnEnter => Context?.InnEnter;

    /// Any of the points where people appear and leave. None before the first environment is there.
    public Transform? GetNPCEntryPoint(out int index)
    {
        index = 0;
        if (Context is not { EntryPoints.Length: > 0 } context)
            return null;
        index = MathHelper.GetRandom(0, context.EntryPoints.Length - 1);
        return context.EntryPoints[index];
    }

    /// They come and go with the scene's environments.
    NPCController People => field ??= NPCController.GetInstance() ?? new SceneObject("NPCController", Object.Scene).Add<NPCController>();

    public List<Vector3> GetWaitEnterPoints() => Context is { } context ? [.. context.WaitEnterPoints.Select(point => point.Position)] : [];

    /// A place in the garden with nobody near it. False, and the place unchanged, when a few tries find none.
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

    /// The bee, when an offer for the player's level is valid. With the focus the camera goes there.
    public void CreateBeeNpc(bool focus)
    {
        if (Gamer.Maybe?.GetVaildLevelLimitPurchase().Count > 0)
            People.CreateBeeNpc(focus);
    }

    // ---- skins are tried on in the shop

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

    /// It was bought: it stays.
    public void EndEditingShopAvatar()
    {
        if (LeaveSkin() != null)
            _shopCamera.LookBack(WindowFloatBoard.UpdateAllBoard);
    }

    /// The skin in use comes back.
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

    /// Whether a piece that grows to this size can stay where it is.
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
