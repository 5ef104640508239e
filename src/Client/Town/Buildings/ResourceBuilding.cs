/*
 * Shows a group of resource buildings as tabs and pictures, with one building selected. Show sets
 * up the group and then calls SelectBuilding, as does a tap on a tab or picture. SelectBuilding
 * sets _info and _restype and takes one of two paths: ShowBuilding for a building that the player
 * has, or ShowLocked, which tells how to get it. The tab and picture components look for the
 * window above them in the hierarchy, so they work only inside it.
 */
using static Morvex.MultiStringHelper;

namespace Morvex;

/// <summary>The window of a group of resource buildings. Investments grant material, and each new level fills the shop's bins faster.</summary>
public sealed class ResourceBuilding : InvestWindow
{
    const string PrefabFile = "Assets/Prefabs/UI/Town/ResourceBuilding.prefab";

    public ResourceBuildingTabBtn[] BuildingTabBtns = [];
    public SceneObject OwnedGroup,
        LockedInfoGroup;
    public Text GroupName,
        CurrentBuilding_ResInfo,
        CurrentBuilding_CurrentLevel,
        CurrentBuilding_NextLevel,
        HallNeeded,
        MaxLevel1,
        LockedDescInfo2;
    public Image CurrentBuilding_ResIcon,
        LockedIcon;
    public InvestGain Gain;

    /// <summary>
    /// The material of the selected building. SelectBuilding sets it before ShowBuilding, which
    /// reads it for the icon and the speed, and OnPaid names the material by it.
    /// </summary>
    ResourceType _restype;

    public static void Open(BuildingGroup group, int building) =>
        Open<ResourceBuilding>(PrefabFile, window => window.Show(group, building));

    public static void Close() => UIManager.TryGetWindow<ResourceBuilding>()?.CloseMe();

    void Show(BuildingGroup group, int building)
    {
        int[] buildings = group.Buildings;
        GroupName.Value = Words(group.name);
        LoadScenery($"Assets/Prefabs/UI/Town/BGTownBuilding/GroupBuilding{group.id}.prefab", scenery =>
        {
            // Pairs pictures with buildings by position and stops at the shorter of the two, so a
            // surplus picture stays uninitialised.
            foreach (var (cell, id) in scenery.GetAllBelow<ResourceBuildingCell>().Zip(buildings))
                cell.InitBuilding(id);
        });
        // The assignment inside the condition is intended: it shows or hides the tab and tests the
        // same value. With 4 tabs and 3 buildings, the fourth is hidden and not initialised.
        foreach (var (index, tab) in BuildingTabBtns.Index())
            if (tab.Object.Active = index < buildings.Length)
                tab.InitBtn(buildings[index]);
        SelectBuilding(building);
        Me.DoUIGuideCheck(TeachUIConditions.ResourceBuilding);
    }

    public void SelectBuilding(int buildingID)
    {
        foreach (var tab in BuildingTabBtns)
            tab.ShowSelected(tab.BuildingID == buildingID);
        // Gives null for a building that the player lacks, and that null decides between the two
        // layers below.
        Select(buildingID);
        _restype = ConfigCache.BuildingSourceArray.GetBySourceID(buildingID)?.Material() ?? default;
        (OwnedGroup.Active, LockedInfoGroup.Active) = (_info != null, _info == null);
        if (_info != null)
            ShowBuilding();
        else
            ShowLocked(buildingID);
    }

    protected override void ShowBuilding()
    {
        var info = _info!;
        ShowInvestment();
        SystemUIHelper.UpdateSpriteAsync(CurrentBuilding_ResIcon, IconPath.Resource(_restype));
        CurrentBuilding_ResInfo.Value = Format("ResProductSpeed", ResourceName(_restype));
        int speed = Me.DetailData.ResourcesProductionSpeed.GetValueOrDefault(_restype);
        var next = info.Source!.LevelDatas.GetByIndex(info.Level + 1).LevelEffect.FindByType(GamerCommandType.Set_Resource_ProductSpeed);
        MaxLevel1.Value = CurrentBuilding_CurrentLevel.Value = Format("ResourceProductSpeed", speed);
        // If the next level sets no new speed, the present speed is shown again.
        CurrentBuilding_NextLevel.Value = Format(
            "ResourceProductSpeed",
            next == null ? speed : ResourceBinInfo.RateAfterUpgrade(speed, next.Value)
        );
        HallNeeded.Object.Active = !info.ReachMaxLevel && Me.LevelupLimit(info);
        // Both numbers are shown from 1. At Level 2 the next level is 3, shown as 4, and if the
        // hall's entry 5 is the first to allow it, the text names hall level 6. The text is also
        // set while hidden.
        HallNeeded.Value = Format("Invest_NextLevelHall", info.Level + 2, HallThatAllows(info.Level + 1) + 1);
    }

    /// <summary>Refreshes the window, because the bins' new speed arrives after the building's new level.</summary>
    [Observer(GameLogType.UpgradeResourcesProduction)]
    public void ShowSpeed(GameEvent e)
    {
        if (_info != null)
            ShowBuilding();
    }

    /// <summary>
    /// Finds the first hall level whose limit is high enough: with limits 2, 4 and 6, level 3 gives
    /// index 1. An entry without such an effect compares as false, and the result is -1 if none
    /// fits or the hall is missing.
    /// </summary>
    static int HallThatAllows(int level) =>
        Array.FindIndex(Me.GetHallBuilding()?.Source?.LevelDatas ?? [], hall =>
            hall.LevelEffect.FindByType(GamerCommandType.Set_ResourceBuildingLevelLimit)?.Value >= level
        );

    protected override void ShowGain() => Gain.Show(_info!, CurrentInvestStep);

    protected override void OnPaid()
    {
        // Only the resource part of the effects is announced, 0 if there is none. With 5 per step
        // and 3 steps the message says 15. It appears when the payment is sent, without waiting
        // for the answer.
        int each = _info!.LevelData!.InvestEffect.FindByType(GamerCommandType.Add_Resource_Count)?.Value ?? 0;
        WindowFloatup.Add(Format("BLE_GET", ResourceName(_restype), each * CurrentInvestStep));
    }

    // ---- a building that the player lacks

    void ShowLocked(int buildingID)
    {
        // If no event brings the building, there is nothing to tell the player, so the window
        // closes.
        if (WayTo(buildingID) is not { } way)
        {
            CloseMe();
            return;
        }
        SystemUIHelper.UpdateSpriteAsync(LockedIcon, IconPath.Building(buildingID));
        LockedDescInfo2.Value = way;
    }

    /// <summary>Returns what must happen before a town event offers the building, or null if none ever does.</summary>
    public static string? WayTo(int buildingID) =>
        Array.Find(ConfigCache.TownEventSourceArray, row => row.Rewards.ContainsTypeValue(GamerCommandType.Unlock_Building, buildingID))
            is not { } bringer
            ? null
        : Me.GetTownEventInfo(bringer.SourceID) != null ? Words("TownInfo_EventWaits")
        : Requirement(bringer.TriggerCondition);

    static string Requirement(string condition)
    {
        // The parameters come in pairs of building and level. If the last pair lacks its level,
        // pair[^1] reads the building's number again rather than failing. Keeper levels are
        // appended, raised by 1 because they count from 0.
        var levels = GetConditionParams(condition, "Check_Building_Level")
            .Chunk(2)
            .Select(static pair => BuildingInfoHelper.NameAndLevel(pair[0], pair[^1]))
            .Concat(GetConditionParams(condition, "Check_KeeperLevel").Select(static level => Format("TownInfo_KeeperLevel", level + 1)))
            .ToList();
        // Level requirements win, and a task is looked up only if there are none. A condition
        // containing "||" offers alternatives and gets a different separator from one whose parts
        // must all be met.
        if (levels.Count > 0)
            return Format("TownInfo_TownEventRequirement", string.Join(condition.Contains("||") ? "、" : " + ", levels));
        // Without a task parameter the default number is looked up. A lookup that finds no task
        // gives an empty text, not null, because null would make ShowLocked close the window.
        var task = ConfigCache.TaskSourceArray.GetBySourceID(GetConditionParams(condition, "HaveCompleted_Task").FirstOrDefault());
        return task == null ? "" : Format("TownInfo_UnlockByMainTask", task.RequireShopkeeperLevel + 1);
    }
}

/// <summary>The tab of one building in the group, labelled with its material.</summary>
public sealed class ResourceBuildingTabBtn : Component
{
    public Image resIcon;
    public Text resName;
    public SceneObject SelectFlag;
    public Button SelectBtn;

    public int BuildingID { get; private set; }

    public void InitBtn(int buildingID)
    {
        BuildingID = buildingID;
        var type = ConfigCache.BuildingSourceArray.GetBySourceID(buildingID)?.Material() ?? default;
        SystemUIHelper.UpdateSpriteAsync(resIcon, IconPath.Resource(type));
        resName.Value = ResourceName(type);
    }

    public void SelectedMe() => Object.GetAbove<ResourceBuilding>()!.SelectBuilding(BuildingID);

    /// <summary>
    /// The selected tab shows its flag in place of its button, so it can't be tapped again.
    /// </summary>
    public void ShowSelected(bool selected) => (SelectFlag.Active, SelectBtn.Object.Active) = (selected, !selected);
}

/// <summary>The picture of one building in the group. A tap selects its tab.</summary>
public sealed class ResourceBuildingCell : Component, IPointerClick
{
    public Image BuildingImage;
    public Text BuildingName;
    public SceneObject Locker;

    /// <summary>
    /// The building that a tap selects, set by InitBuilding.
    /// </summary>
    int shown;

    public void OnPointerClick(PointerEvent? e) => Object.GetAbove<ResourceBuilding>()!.SelectBuilding(shown);

    public void InitBuilding(int buildingID)
    {
        shown = buildingID;
        Locker.Active = Me.GetBuildingInfo(buildingID) == null;
        BuildingName.Value = MultiStringHelper.BuildingName(buildingID);
        SystemUIHelper.UpdateSpriteAsync(BuildingImage, IconPath.Building(buildingID));
        // Reads the locker's state, so it must come after the line that sets it.
        SystemUIHelper.SetGray(BuildingImage, Locker.Active);
    }
}
