/*
 * Shows one building with its investment, people, levels and running bonus. Show calls Select
 * first, because the steps after it read _info, then loads the scenery, picks the first tab and
 * draws the building. The base class calls ShowBuilding again after an update and OnLevelUp after
 * that, so OnLevelUp finds the level list already refilled. A changed worker or hero redraws only
 * the people, through ShowPeople.
 */
using System.Collections;

namespace Morvex;

/// <summary>The window of the hall, the market, or a house of workers or heroes. The building itself stays in sight between its two boards.</summary>
public sealed class OtherBuilding : InvestWindow
{
    const string PrefabFile = "Assets/Prefabs/UI/Town/OthersBuilding.prefab";

    public NewTableList Tabs;
    public SceneObject TabTzLayer,
        TabDjLayer,
        HallRelation,
        MallRelation,
        OtherRelation,
        _EffectTimeCount;
    public Text CurrentBuilding_NextLevel,
        NextLevelTitle;
    public InvestGain Gain;
    public Countdown _EffectTimeCountText;
    public RelationCell OtherRelationTmp;
    public BuildingLevelEffectItem EffectTmp;
    public ScrollView SCView;

    readonly List<RelationCell> RelationCells = [];
    readonly List<BuildingLevelEffectItem> EffectLevelItems = [];
    /// <summary>
    /// The cell of the highest reached level in the list. ShowLevels fills the cells in rising
    /// order, so the last unlocked one stays here for OnLevelUp to animate.
    /// </summary>
    BuildingLevelEffectItem? LastLevelCell;

    public BuildingType? CurrentBuildingType => _info?.Source?.Type;

    public static OtherBuilding? GetInstance() => UIManager.TryGetWindow<OtherBuilding>();

    public static void Open(int buildingID) => Open<OtherBuilding>(PrefabFile, window => window.Show(buildingID));

    public static void Close() => GetInstance()?.CloseMe();

    /// <summary>Moves the window off screen while another one needs the room, and back again.</summary>
    public static void Park(bool park)
    {
        if (GetInstance() is { } window)
            TmpMoveOutScreen.DoHide(window.Object, park);
    }

    protected override void OnCreate() => Tabs.OnSwitchTabCallbacks = ShowTab;

    /// <summary>
    /// The handlers are registered only while the window is enabled. Each Add needs its Remove in
    /// OnDisable, or Gamer would go on calling a window that is no longer shown.
    /// </summary>
    protected override void OnEnable()
    {
        Gamer.DelegateOnWorkerInfoChanged.Add(WorkerChanged);
        Gamer.DelegateOnHeroInfoChanged.Add(HeroChanged);
    }

    protected override void OnDisable()
    {
        Gamer.DelegateOnWorkerInfoChanged.Remove(WorkerChanged);
        Gamer.DelegateOnHeroInfoChanged.Remove(HeroChanged);
    }

    /// <summary>Updates the people shown, because the limits that a new level raises arrive one person at a time.</summary>
    void WorkerChanged(WorkerInfo worker) => ShowPeople();

    void HeroChanged(HeroInfo hero) => ShowPeople();

    void ShowPeople()
    {
        if (_info is { Source: { } row } info)
            ShowRelations(info, row.Type);
    }

    void Show(int buildingID)
    {
        Select(buildingID);
        // ShowBuilding can't work without level data, so the window closes instead. CloseMe also
        // tells the TownController, which a bare closing of the window would not.
        if (_info?.LevelData == null)
        {
            CloseMe();
            return;
        }
        // The scenery may arrive after ShowBuilding has run, when its extensions weren't there to
        // update yet, so they are updated again on arrival.
        LoadScenery($"Assets/Prefabs/UI/Town/BGTownBuilding/TownBuilding_{buildingID}.prefab", _ => ShowExtensions());
        Tabs.DoSelect(0);
        ShowBuilding();
        ReportFirstVisit(_info);
        if (CurrentBuildingType == BuildingType.Hall)
            AudioManager.TryPlayBGM(BGMType.Hall);
        Me.DoUIGuideCheck(TeachUIConditions.OthersBuilding);
    }

    static void ReportFirstVisit(BuildingInfo info)
    {
        // A default time marks a building that was never visited. It is stamped here at once, so
        // reopening the window doesn't report the visit again.
        if (info.LastInvestTime != default)
            return;
        info.LastInvestTime = SystemClock.UtcNow;
        Netware.Instance.RequestFirstVisitBuilding(info.DataID);
        TownController.Instance?.UpdateBuildingInfo(info);
    }

    bool ShowTab(int tab)
    {
        (TabTzLayer.Active, TabDjLayer.Active) = (tab == 0, tab == 1);
        // Must follow the switch of the layers, because ScrollToEnd does nothing unless TabDjLayer
        // is active.
        ScrollToEnd();
        return true;
    }

    protected override void ShowBuilding()
    {
        var (info, row) = (_info!, _info!.Source!);
        ShowInvestment();
        if (!info.ReachMaxLevel)
            (NextLevelTitle.Value, CurrentBuilding_NextLevel.Value) = (
                NextLevel(info, row),
                BuildingLevelEffectItem.Describe(row, info.Level + 1)
            );
        ShowRelations(info, row.Type);
        ShowLevels(info, row);
        ShowCountdown(info);
        ShowExtensions();
    }

    /// <summary>
    /// Levels count from 0 but are shown from 1, so at Level 2, shown as 3, the next one is shown
    /// as 4. The keeper level gets the same +1. The last case names one number twice, because the
    /// hall must reach the level that the building is to get.
    /// </summary>
    static string NextLevel(BuildingInfo info, BuildingSource row) =>
        !Me.LevelupLimit(info) ? MultiStringHelper.Format("Invest_NextLevel", info.Level + 2)
        : row.Type == BuildingType.Hall
            ? MultiStringHelper.Format("Invest_NextLevelKeeper", info.Level + 2, row.LevelDatas[info.Level + 1].NeedKeeperLevel + 1)
        : MultiStringHelper.Format("Invest_NextLevelHall", info.Level + 2, info.Level + 2);

    protected override void ShowGain() => Gain.Show(_info!, CurrentInvestStep);

    protected override void OnLevelUp()
    {
        // The animation is skipped while the list is hidden.
        if (TabDjLayer.Active)
            LastLevelCell?.AnimShowUnlocked();
        if (CurrentBuildingType == BuildingType.Hall)
            TownGrows.Announce(_info!);
    }

    void ShowExtensions()
    {
        foreach (var extension in BuildingRoot.GetAllBelow<BuildingExtend>())
            extension.UpdateShow(_info!);
    }

    void ShowRelations(BuildingInfo info, BuildingType type)
    {
        (HallRelation.Active, MallRelation.Active) = (type == BuildingType.Hall, type == BuildingType.Mall);
        OtherRelation.Active = type is BuildingType.Hero or BuildingType.Worker;
        SystemUIHelper.FillCells(info.PeopleBrought(), RelationCells, OtherRelationTmp, static (cell, person) => cell.Show(person));
    }

    void ShowCountdown(BuildingInfo info)
    {
        // Without a bonus the end is the default time, which lies in the past and so hides the
        // countdown. For the hall, the end of the heroes' healing replaces it.
        var end = Me.GetBuildingTriggerBuffer(info.DataID)?.EndTime ?? default;
        if (CurrentBuildingType == BuildingType.Hall)
            Me.IsAutoHealHero(out end);
        _EffectTimeCount.Active = end > SystemClock.UtcNow;
        _EffectTimeCountText.CountTo(end, () => _EffectTimeCount.Active = false);
    }

    /// <summary>Lists the levels reached and the next one.</summary>
    void ShowLevels(BuildingInfo info, BuildingSource row)
    {
        // At Level 2 of 10 this yields 0 to 3, so that 3 appears as the locked next level. Min
        // keeps the range inside the array at the top level. Levels without effects are left out,
        // except level 0.
        var levels = Enumerable
            .Range(0, Math.Min(info.Level + 2, row.LevelDatas.Length))
            .Where(level => level == 0 || row.LevelDatas[level].LevelEffect.Length > 0);
        SystemUIHelper.FillCells(levels, EffectLevelItems, EffectTmp, (item, level) =>
        {
            string text =
                level == 0 && row.Type == BuildingType.Hall ? Words("BCW_InitTown") : BuildingLevelEffectItem.Describe(row, level);
            if (level > info.Level)
                item.ShowLocked(level, text);
            else
                (LastLevelCell = item).ShowUnlocked(level, text);
        });
        ScrollToEnd();
    }

    void ScrollToEnd()
    {
        // Stops a scroll that is still pending, so that several calls in one frame lead to a
        // single one. It stops the other routines of this window too.
        StopRoutines();
        if (TabDjLayer.Active)
            Run(Later());

        IEnumerator Later()
        {
            // The cells may have been filled in this very frame, so the scroll range is read only
            // at its end, when the layout can have caught up.
            yield return Wait.EndOfFrame;
            SCView.GlideTo(SCView.Range.Y);
        }
    }
}
