namespace Morvex;

/// <summary>A building or a group of them, in the town's list or on its map. A tap brings it into view.</summary>
public sealed class TabTownBuildingCell : Component
{
    public Text? _txtName;
    public Text _txtLockInfo;
    public SceneObject _objLocker;

    /// <summary>Shown if a building can be upgraded now. Null on the map.</summary>
    public SceneObject? Ready;
    public Image _imgIcon;

    /// <summary>The building or group that a map icon stands for, set in its template.</summary>
    public int MyID = -1;
    public bool isGroupBuilding,
        isMapItem;

    BuildingInfo? _info;
    int lacking;
    BuildingGroup? _group;

    /// <summary>The list that the cell belongs to. Null on the map.</summary>
    TabTownBuilding? pNode => Object.GetAbove<TabTownBuilding>();

    protected override void OnEnable()
    {
        if (!isMapItem)
            return;
        if (!isGroupBuilding)
            UpdateView(MyID);
        else if (TownController.GetBuildingGroupData(MyID) is { } group)
            UpdateGroupBuildingView(group);
    }

    public void UpdateView(int id)
    {
        _group = null;
        Show(
            id,
            IconPath.Building(id),
            MultiStringHelper.BuildingName(id),
            MultiStringHelper.Format("Town_HallLevel", HallLevelFor(id) + 1)
        );
    }

    static int HallLevelFor(int building) =>
        Me.GetHallBuilding()?.Source?.LevelThatBrings(GamerCommandType.Unlock_Building, building) ?? -1;

    public void UpdateGroupBuildingView(BuildingGroup group)
    {
        _group = group;
        Show(group.Buildings[0], IconPath.BuildingGroupIcon(group.Number), Words(group.name), Words("UnlockBuyDoneMainTask"));
    }

    void Show(int building, string icon, string name, string way)
    {
        _info = Me.GetBuildingInfo(building);
        SystemUIHelper.UpdateSpriteAsync(_imgIcon, icon);
        SystemUIHelper.SetGray(_imgIcon, _info == null);
        (_objLocker.Active, _txtLockInfo.Value, lacking) = (_info == null, way, building);
        _txtName?.Value = name;
        Ready?.Active = (_group?.Buildings ?? [building])
            .Select(Me.GetBuildingInfo)
            .Any(static info => info != null && Me.MayLevelUp(info));
    }

    public void CellClick()
    {
        if (_info == null)
        {
            WindowFloatup.Add(
                ResourceBuilding.WayTo(lacking)
                    ?? MultiStringHelper.Format(
                        "TownInfo_TownEventRequirement",
                        BuildingInfoHelper.NameAndLevel(Me.GetHallBuilding()?.DataID ?? 1, HallLevelFor(lacking))
                    )
            );
            return;
        }
        if (_group != null)
            CellClickGroup(_group);
        else
        {
            pNode?.ShowBuildingRelationData(_info);
            TownController.Instance?.GetBuilding(_info.DataID)?.BringIntoView();
        }
        if (isMapItem)
            TownMap.Close();
    }

    void CellClickGroup(BuildingGroup group)
    {
        pNode?.ShowBuildingRelationData_Group(group);
        TownController.Instance?.GetGroup(group.Number)?.BringIntoView();
    }
}
