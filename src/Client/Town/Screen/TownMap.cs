namespace Morvex;

/// <summary>The map of the town, with buttons for the features that the hall and the market unlock.</summary>
public sealed class TownMap : Component, IWindow
{
    public const string PrefabFile = "Assets/Prefabs/UI/Town/PanelTownMap.prefab";

    public Text DTLevel;
    public TownEventFloatboard AwaySign;

    readonly List<TownEventFloatboard> AwaySigns = [];

    public static void Open() => UIManager.Instance?.OpenWindow<TownMap>(PrefabFile);

    public static void Close() => UIManager.TryCloseWindow<TownMap>();

    public void CloseMe() => Close();

    public void OnWindowOpen()
    {
        AudioManager.TryPlaySFX(AudioManager.sound_page);
        DTLevel.Value = $"{Me.GetHallBuilding()?.Level + 1}";
        SystemUIHelper.FillCells(TownController.Instance?.FiguresWithHelpers ?? [], AwaySigns, AwaySign, ShowAway);
    }

    /// <summary>Marks a person whose event has heroes away or back. The button that opens the map sums these up.</summary>
    void ShowAway(TownEventFloatboard sign, TownDynamicEventTrigger figure)
    {
        var spot = TownMapProjection.OnMap(TownController.Instance!.OnLand(figure));
        sign.Rect.AnchoredPosition = new(spot.X, -spot.Y);
        sign.Follow(() => figure.EventInfo, GoThere);

        void GoThere()
        {
            Close();
            figure.FocusAndShowEvent();
        }
    }

    public void OnWindowClose() { }

    public void GotoDT()
    {
        Close();
        GotoNormalBuilding(Me.GetHallBuilding()?.DataID ?? -1);
    }

    // ---- jumps

    public static void GotoNormalBuilding(int id) => JumpTo(TownController.Instance?.GetBuilding(id));

    public static void GotoGroupBuilding(int id) => JumpTo(TownController.Instance?.GetGroup(id));

    /// <summary>Closes any window that would cover the site, then shows it.</summary>
    static void JumpTo(TownSite? site)
    {
        UIManager.Instance?.CloseAllWindow(
            typeof(NewWindowWorkerList),
            typeof(CraftAccountList),
            typeof(NewWindowHeroList),
            typeof(NewLackBuildPanel)
        );
        TownDoors.CloseAll();
        TownEventPanel.CloseAll();
        OtherBuilding.Close();
        ResourceBuilding.Close();
        site?.BringIntoView();
    }

    public static BuildingGroup? GetGroupData(int buildingID) =>
        TownController.GetBuildingGroupData()?.BuildingGroupInfos.FirstOrDefault(group => group.Buildings.Contains(buildingID));
}
