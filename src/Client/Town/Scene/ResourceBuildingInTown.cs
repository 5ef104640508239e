namespace Morvex;

/// A corner of the town. It grows with the number of its buildings that the player has, not with their levels.
public sealed class ResourceBuildingInTown : TownSite
{
    const int Looks = 3;

    public int GroupID;

    /// Has a place for each of its buildings, in their order.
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

    /// The page of the building that was meant.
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
