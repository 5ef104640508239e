using System.Collections;

namespace Morvex;

/// <summary>
/// A workshop in the lane behind the shop: a locked house until it is bought, then an open room with its benches.
/// Its object has the same name as the walkable area inside.
/// </summary>
public sealed class Workspace : Component, IPointerDown, IPointerClick
{
    const float BuildingSeconds = 2,
        Reach = 20;
    const int Tries = 4;

    /// <summary>
    /// While the workspace's window is open: height of the visible part of the scene, and sideways shift to make room for the list, in metres.
    /// </summary>
    const float ViewHeight = 8,
        ViewAside = 2.1f;

    /// <summary>
    /// `LampStrength` is normal at dusk, `LampTurnedDown` while the room has the warm light. `HalfWidth` reaches from the room's centre to just beyond its
    /// walls, in metres.
    /// </summary>
    const float LampStrength = 19,
        LampTurnedDown = 3,
        HalfWidth = 2.9f;

    public int _dataID;
    public float _DistanceBetweenWorkers = 0.8f;

    /// <summary>True if the camera sees the workspace from the other side. The workers then stand on the other side of their benches.</summary>
    public bool Mirrored;

    public SceneObject Building,
        _unlockingEffect;
    public WalkArea Floor;
    public Lamp RoomLamp,
        DoorLamp;
    public Workbench TmpBench;
    public WorkBenchController TmpPlaceholder;

    readonly List<Workbench> _containWorkbenchs = [];
    string _appearancePrefab = "";

    /// <summary>True while the camera looks into this workspace.</summary>
    [NotCopied]
    public bool _beViewing { get; private set; }

    public int DataID => _dataID;
    public WorkspaceSource Source => ConfigCache.WorkspaceSourceArray.GetBySourceID(_dataID)!;

    /// <summary>The player's record of this workspace, or null while it is locked.</summary>
    public WorkspaceInfo? Info => Me.GetWorkspaceInfo(_dataID);

    /// <summary>All benches in the order of `Source.WorkbenchList`, including those not built yet.</summary>
    public IReadOnlyList<Workbench> ContainWorkbenchs => _containWorkbenchs;

    public Workbench? GetWorkbench(CraftType craft) => _containWorkbenchs.Find(bench => bench.Source.CraftType == craft);

    public void UpdateWorkspace()
    {
        Layers.SetLayer(Object, Layer.Workspace, recursive: true);
        (Floor.Area, Floor.Object.Active) = (Object.Name, Info != null);
        TurnDownLamp(0);
        (RoomLamp.Object.Active, DoorLamp.Object.Active) = (Info != null, Info == null);
        ShowBuilding(Info != null ? Source.UnlockPrefab : Source.LockingPrefab);
        if (Info != null && _containWorkbenchs.Count == 0)
            MakeBenches();
        foreach (var bench in _containWorkbenchs)
            bench.Refresh();
    }

    void ShowBuilding(string prefab)
    {
        if (prefab == _appearancePrefab)
            return;
        _appearancePrefab = prefab;
        SceneNodeHelper.RemoveAllChildren(Building);
        ScenePlace.Make(
            prefab,
            Building,
            model =>
            {
                if (model == null)
                    return;
                Layers.SetLayer(model, Layer.Workspace, recursive: true);
                LiftRoof();
            },
            () => prefab == _appearancePrefab
        );
    }

    void LiftRoof() => Building.GetBelow<LockedHouse>()?.LiftRoof(_beViewing);

    void MakeBenches()
    {
        foreach (var row in Source.WorkbenchList.Select(ConfigCache.WorkbenchSourceArray.GetBySourceID).OfType<WorkbenchSource>())
        {
            var bench = TmpBench.Object.Clone(Object, active: false).Get<Workbench>()!;
            var placeholder = TmpPlaceholder.Object.Clone(Object, active: false).Get<WorkBenchController>()!;
            bench.Init(row, placeholder, Mirrored);
            _containWorkbenchs.Add(bench);
        }
    }

    public void OnProductionDone(ProductSlotInfo slot)
    {
        foreach (var bench in _containWorkbenchs)
            bench.EndWork(slot);
    }

    /// <summary>Finds a random point with no other worker near it. Returns false if a few tries don't find any.</summary>
    public bool RandomWorldPointOnNavMesh(Walker? querier, ref Vector3 targetPoint)
    {
        for (int i = 0; i < Tries; i++)
        {
            var near = Places.Around(Floor.Transform.Position, Math.Min(Floor.Size.X, Floor.Size.Y) / 2);
            if (!World.Walking.Nearest(near, Reach, World.Walking.Mask(Object.Name), out var point))
                return false;
            if (IsTaken(point, querier))
                continue;
            targetPoint = point;
            return true;
        }
        return false;
    }

    /// <summary>True if another worker stands near the place, or is on their way there.</summary>
    bool IsTaken(Vector3 place, Walker? querier) =>
        (NPCController.GetInstance()?.GetWorkers() ?? []).Any(other =>
            other.Agent is { } agent && agent != querier && Vector3.Distance(agent.Destination, place) < _DistanceBetweenWorkers
        );

    // ---- the player looks in

    /// <summary>The room's area on the ground: minimum x, minimum z, maximum x, maximum z.</summary>
    public Vector4 Bounds
    {
        get
        {
            var middle = Floor.Transform.Position;
            return new(middle.X - HalfWidth, middle.Z - HalfWidth, middle.X + HalfWidth, middle.Z + HalfWidth);
        }
    }

    /// <summary>Dims the room's lamp: `share` is 0 for its full strength and 1 for its weakest.</summary>
    public void TurnDownLamp(float share) => RoomLamp.Strength = float.Lerp(LampStrength, LampTurnedDown, share);

    /// <summary>Shows a hint that invites a click, and returns where the workspace is.</summary>
    public Transform FocusMe()
    {
        Object.Get<BuildingBitBit>()?.StartBit();
        return Floor.Transform;
    }

    public void OnPointerDown(PointerEvent? e) { }

    /// <summary>Opens the workspace's window, unless the player is busy with something else. `e` is null when other code calls this.</summary>
    public void OnPointerClick(PointerEvent? e)
    {
        if (
            e is { Dragging: true }
            || ShopController.Instance is not { EditingFurniture: null }
            || RobotTrigger.Standing is { Approached: true }
            || UIManager.Instance?.IsAsked(typeof(WindowWorkspace)) != false
        )
            return;
        Me.DoGuideClick($"EnterWorkspace_{_dataID}");
        Object.Get<BuildingBitBit>()?.StopBit();
        SystemUIHelper.OpenWorkspace(this);
    }

    /// <summary>Moves the camera into the workspace. With `fromAnother`, leaving returns the camera to where it was before the first workspace.</summary>
    public void EnterViewMode(bool fromAnother = false)
    {
        if (_beViewing || ShopController.Instance is not { } shop || ShopCamera.GetInstance is not { } camera)
            return;
        (_beViewing, shop.Freeze) = (true, true);
        LiftRoof();
        WindowFloatBoard.SetFloatElemVisible(FloatboardElemType.Shopmain, false);
        if (fromAnother)
            camera.MoveTo(ViewerPosition(camera));
        else
            camera.PushMove(ViewerPosition(camera));
    }

    public void ExitViewMode(bool no_cam_move)
    {
        if (!_beViewing)
            return;
        _beViewing = false;
        LiftRoof();
        ShopController.Instance?.Freeze = false;
        WindowFloatBoard.SetFloatElemVisible(FloatboardElemType.Shopmain, true);
        ShopCamera.GetInstance?.LookLevel(atOnce: no_cam_move);
        if (!no_cam_move)
            ShopCamera.GetInstance?.PopMove(WindowFloatBoard.UpdateAllBoard, WindowFloatBoard.UpdateAllBoard);
    }

    Vector3 ViewerPosition(ShopCamera camera)
    {
        var view = camera.LookOverWalls();
        float distance = ViewHeight / 2 / MathF.Tan(float.DegreesToRadians(camera.Camera.FieldOfView) / 2);
        return Floor.Transform.Position + Vector3.UnitY + Vector3.Transform(new(ViewAside, 0, -distance), view);
    }

    // ---- after the purchase

    public void PlayBuildingEffect(Action stands) => Run(BuildUp(stands));

    IEnumerator BuildUp(Action stands)
    {
        AudioManager.TryPlaySFX(AudioManager.sound_build);
        _unlockingEffect.Active = true;
        yield return Wait.Seconds(BuildingSeconds);
        _unlockingEffect.Active = false;
        AudioManager.TryPlaySFX(AudioManager.sound_complete);
        stands();
        WorkspaceBuildDone.Open(_dataID);
    }
}
