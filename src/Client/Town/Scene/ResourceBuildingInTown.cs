namespace Morvex;

/// <summary>A group of resource buildings in the scene. Its look depends on how many of them the player has, not on their levels.</summary>
public sealed class ResourceBuildingInTown : TownSite
{
    const int Looks = 3;

    public int GroupID;

    /// <summary>Has one child for each building of the group, in the same order.</summary>
    public SceneObject Yards;

    static readonly Vector3 middle = Vector3.UnitY;

    BuildingGroup? groupinfo;
    int pressed;

    public override int FirstBuildingID => groupinfo?.Buildings[0] ?? -1;
    protected override string BoardFile => FloatingResBuildingInfo.PrefabFile;
    protected override bool HasBoard => Me.GetBuildingInfo(FirstBuildingID) != null || Me.GetTownEventByBuildingID(FirstBuildingID) != null;

    public int GetGroupID() => GroupID;

    public void InitBuilding() => groupinfo ??= TownController.GetBuildingGroupData(GroupID);

    public bool ContainBuilding(int id) => groupinfo?.Buildings.Contains(id) == true;

    public void UpdateShow()
    {
        if (groupinfo == null || ConfigCache.BuildingSourceArray.GetBySourceID(FirstBuildingID) is not { } first)
            return;
        var last = groupinfo.Buildings.Take(Looks).Select(Me.GetBuildingInfo).TakeWhile(static info => info != null).LastOrDefault();
        SetBuildAppearance(last?.Source?.LevelDatas[0].Prefab ?? first.UnlockPrefab);
        UpdateFloatboard();
    }

    protected override void Fill(SceneObject board) => board.Get<FloatingResBuildingInfo>()!.SetData(this, groupinfo!);

    /// <summary>Remembers which building is nearest to the pointer, so that its page opens.</summary>
    public override void OnPointerClick(PointerEvent? e)
    {
        if (e != null && TownCamera.Instance?.Camera is { } camera)
            pressed = Yards
                .Children.Index()
                .MinBy(yard => Vector2.Distance(camera.ToScreen(yard.Item.Transform.Position + middle).AsVector2(), e.Position))
                .Index;
        base.OnPointerClick(e);
        pressed = 0;
    }

    public override void EnterBuilding()
    {
        if (groupinfo?.Buildings[pressed] is { } building)
            Enter(() => ResourceBuilding.Open(groupinfo, building));
    }
}
