/*
 * A drawer with four tabs that fill one shared list of cells, and a side view of what a tapped
 * building brings. The tab control calls ShowTab, which picks the rows, and Fill writes them into
 * the cells. A tapped cell calls back into ShowBuildingRelationData or its group variant. Building
 * events go through Refresh, which selects the current tab again, while Fold moves the drawer and
 * stores its state in LocalPlayer.
 */
namespace Morvex;

/// <summary>Lists the town's buildings by type, along the lower edge. It stays folded if the player has folded it.</summary>
public sealed class TabTownBuilding : Component
{
    const float Shown = 0,
        Folded = -196,
        FoldSeconds = 0.25f;

    public NewTableList _BuildingTabs;
    public TabTownBuildingCell _ScrollViewCellTMP;
    public RectTransform Drawer;
    public SceneObject _relationView,
        CloseMenu,
        OpenMenu;
    public RelationCell _relationViewCellTMP;
    public Text _relationViewTitle;

    readonly List<TabTownBuildingCell> ScrollViewCellList = [];
    readonly List<RelationCell> HeadInfoList = [];

    protected override void OnCreate()
    {
        ClientNotifier.Instance.Bind(this);
        _BuildingTabs.OnSwitchTabCallbacks = ShowTab;
        // Zero seconds puts the drawer in its stored state without a visible slide.
        Fold(LocalPlayer.TownTabMenuOpen, 0);
    }

    protected override void OnDestroy() => ClientNotifier.Instance.Unbind(this);

    /// <summary>
    /// An index below 0, with no tab chosen yet, becomes 0, the first tab.
    /// </summary>
    public void Refresh() => _BuildingTabs.DoSelect(Math.Max(0, _BuildingTabs.currentindex));

    [Observer(GameLogType.UpdateBuildingInfo), Observer(GameLogType.UnlockBuilding)]
    public void BuildingChanged(GameEvent e) => Refresh();

    // ---- folding

    [Observer(GameLogType.ChatUIOpen)]
    public void ChatUIOpen(GameEvent e) => OnClickClose();

    public void OnClickClose() => Fold(true, FoldSeconds);

    public void OnClickOpen()
    {
        WindowChat.CloseChat();
        Fold(false, FoldSeconds);
    }

    void Fold(bool folded, float seconds)
    {
        // In spite of its name the flag says that the player has folded it.
        LocalPlayer.TownTabMenuOpen = folded;
        (OpenMenu.Active, CloseMenu.Active, _relationView.Active) = (folded, !folded, false);
        // Ends a slide still under way, so that two quick taps do not leave two slides pulling the
        // drawer in opposite directions.
        Drawer.KillTweens();
        // The drawer has to be active to be seen sliding, even when folding. It is switched off
        // when the slide to Folded is done.
        Drawer.Object.Active = true;
        Drawer.SlideYTo(folded ? Folded : Shown, seconds).Ease(Ease.OutCubic).OnDone(() => Drawer.Object.Active = !folded);
    }

    // ---- the list

    bool ShowTab(int tab)
    {
        // The relations belong to a building tapped earlier and would not match the new list.
        _relationView.Active = false;
        // Tab 0 lists hall and market, 1 workers, 2 heroes; any other number lists the resource
        // groups.
        Action fill = tab switch
        {
            0 => OnClickTabOther,
            1 => OnClickTabWorker,
            2 => OnClickTabHero,
            _ => OnClickTabResource,
        };
        fill();
        return true;
    }

    void OnClickTabOther() => UpdateScrollView(BuildingType.Hall, BuildingType.Mall);

    void OnClickTabWorker() => UpdateScrollView(BuildingType.Worker);

    void OnClickTabHero() => UpdateScrollView(BuildingType.Hero);

    void OnClickTabResource() => UpdateScrollView_GroupBuilding();

    /// <summary>
    /// The rows keep the order of the configuration, whatever the order of the types passed in.
    /// </summary>
    void UpdateScrollView(params BuildingType[] types) =>
        Fill(ConfigCache.BuildingSourceArray.Where(row => types.Contains(row.Type)), static (cell, row) => cell.UpdateView(row.SourceID));

    /// <summary>
    /// Empty as long as the group data has not arrived.
    /// </summary>
    void UpdateScrollView_GroupBuilding() =>
        Fill(TownController.GetBuildingGroupData()?.BuildingGroupInfos ?? [], static (cell, group) => cell.UpdateGroupBuildingView(group));

    /// <summary>
    /// The tabs share these cells, so a cell may show a group now and a single building later.
    /// UpdateView clears the cell's group for that reason.
    /// </summary>
    void Fill<T>(IEnumerable<T> rows, Action<TabTownBuildingCell, T> show) =>
        SystemUIHelper.FillCells(rows, ScrollViewCellList, _ScrollViewCellTMP, show);

    // ---- what a building brings

    public void ShowBuildingRelationData(BuildingInfo? info)
    {
        // Hidden first, so that null or a type without relations, such as the hall, leaves the
        // view closed.
        _relationView.Active = false;
        if (info?.Source?.Type == BuildingType.Worker)
            ShowRelations(Words("BlE_Worker"), info.GetWorkerSourceData());
        else if (info?.Source?.Type == BuildingType.Hero)
            ShowRelations(Words("BLE_Hero"), info.GetHeroSourceData());
    }

    public void ShowBuildingRelationData_Group(BuildingGroup group) =>
        ShowRelations(Words("BLE_Res"), group.GetResourceBinSourceDataGroup());

    void ShowRelations(string title, IEnumerable<BuildingRelation> relations)
    {
        (_relationView.Active, _relationViewTitle.Value) = (true, title);
        SystemUIHelper.FillCells(relations, HeadInfoList, _relationViewCellTMP, static (cell, relation) => cell.Show(relation));
    }
}
