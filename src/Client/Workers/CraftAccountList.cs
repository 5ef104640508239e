/*
 * Shows an overview of crafts in three levels: the list creates a cell for each craft, and each
 * craft cell creates a smaller cell for each contributing worker. Data flows down through the
 * InitMe methods, and cells are kept in lists for reuse. Clicks lead out of the window, either to
 * the building that gives a craft its bonus or to a worker's page.
 */
namespace Morvex;

/// <summary>Lists all crafts with the points that the hired workers together have in each, highest first.</summary>
public sealed class CraftAccountList : Component
{
    const string PrefabFile = "Assets/Prefabs/UI/WindowShop/PanelCraftAccount.prefab";

    public Panel_WorkerCraftAccountCell TmpCell;
    public ScrollView Rows;

    readonly List<Panel_WorkerCraftAccountCell> CellList = [];

    public static void Open() => UIManager.Instance?.OpenWindow<CraftAccountList>(PrefabFile, root => root.Get<CraftAccountList>()!.Fill());

    public static void Close() => UIManager.TryCloseWindow<CraftAccountList>();

    public void CloseMe() => Close();

    void Fill()
    {
        AudioManager.TryPlaySFX(AudioManager.sound_page);
        Rows.Offset = default;
        int count = 0;
        // The sort is stable, so crafts with equal points keep their enum order. The number of
        // crafts is fixed, so no leftover cells need hiding on a refill.
        foreach (var craft in Enum.GetValues<CraftType>().OrderByDescending(craft => Me.CraftPoints(craft, machine: false)))
            SystemUIHelper.GetObj(count++, CellList, TmpCell).InitMe(craft);
    }
}

/// <summary>One craft: its total points, the workers who add to them, and the building whose bonus raises them.</summary>
public sealed class Panel_WorkerCraftAccountCell : Component
{
    /// <summary>Minimum number of worker slots shown. Those without a worker are empty.</summary>
    const int Places = 5;

    public Image CraftIcon,
        BuildingIcon;
    public Text CraftName,
        Craftpoint,
        Buff_Have;
    public Countdown Buff_Time;
    public SceneObject BuildingBtn,
        Buff_No,
        Buff_HaveBG,
        Buff_LockedObj;
    public WorkerCraftCell TmpCell;

    readonly List<WorkerCraftCell> CellList = [];
    /// <summary>
    /// The building for this craft, or null if it has none. InitMe sets it; UpdateInfo and
    /// OpenRelationInfo rely on it.
    /// </summary>
    BuildingSource? _bsource;

    public void InitMe(CraftType type)
    {
        SystemUIHelper.UpdateSpriteAsync(CraftIcon, IconPath.getCraftTypeImagePath(type));
        CraftName.Value = MultiStringHelper.GetCraftName(type);
        _bsource = Gamer.FindBuildingByCraft(type);
        BuildingBtn.Active = _bsource != null;
        if (_bsource != null)
            SystemUIHelper.UpdateSpriteAsync(BuildingIcon, IconPath.Building(_bsource.SourceID));
        // Has to follow the building lookup, because the lock state is worked out from `_bsource`.
        UpdateInfo(type);

        var workers = Me.DetailData.WorkerInfos.FindAll(worker => worker.Hired && worker.GetFinalCraftPoints(type) > 0);
        // Two workers give five cells, three of them empty; seven workers give seven cells. Past
        // the end of the list, ElementAtOrDefault yields null, which the cell shows as an empty
        // slot.
        int cells = Math.Max(Places, workers.Count);
        for (int i = 0; i < cells; i++)
            SystemUIHelper.GetObj(i, CellList, TmpCell).InitMe(workers.ElementAtOrDefault(i), type);
        // Hides cells left from an earlier fill that had more workers.
        SystemUIHelper.HideOtherObj(cells, CellList);
    }

    /// <summary>
    /// Refreshes only the total and the bonus, not the worker cells, so the countdown can call it
    /// again by itself.
    /// </summary>
    void UpdateInfo(CraftType type)
    {
        var bonus = Me.GetCraftBuffer(type);
        GameCalculator.CraftValue(type, Me.DetailData, bonus?.Value ?? 0, out int total, out _);
        Craftpoint.Value = total < 1 ? "--" : $"{total}";
        Craftpoint.Color = bonus != null ? SystemUIHelper.ColorGreen : SystemUIHelper.defaultColor;

        // A craft without a building counts as locked too. Exactly one of the three objects set
        // below is active: locked, no bonus or bonus.
        bool lockedbuilding = _bsource == null || Me.GetBuildingInfo(_bsource.SourceID) == null;
        SystemUIHelper.SetGray(BuildingIcon, lockedbuilding);
        (Buff_LockedObj.Active, Buff_No.Active, Buff_HaveBG.Active) = (
            lockedbuilding,
            !lockedbuilding && bonus == null,
            !lockedbuilding && bonus != null
        );
        // Without a bonus, its text and countdown are left as they were; their background has just
        // been switched off.
        if (bonus == null)
            return;
        Buff_Have.Value = $"+{bonus.Value}";
        // Passes this method as the countdown's callback, so the cell reads the bonus afresh and
        // can drop it once it has run out.
        Buff_Time.CountTo(bonus.EndTime, () => UpdateInfo(type), left => TimeHelper.GetLeftTimeDescription(left, shortshow: true));
    }

    public void OpenRelationInfo()
    {
        if (_bsource == null || !TownWay.IsOpen())
            return;
        // If the worker list is open, the trip goes through its own GotoBuilding; otherwise
        // TownWay goes there directly.
        TownWay.Offer(
            _bsource,
            Words("BCW_CostToGetBuffer"),
            NewWindowWorkerList.GetInstance() is { } list ? list.GotoBuilding : TownWay.Go
        );
    }
}

/// <summary>A worker's points in a craft, or an empty slot.</summary>
public sealed class WorkerCraftCell : Component
{
    public SceneObject Worker,
        PtFlag;
    public Image WorkerIcon;
    public Text CraftPoint;

    /// <summary>
    /// The worker shown, or null for an empty slot, on which OpenDetail does nothing.
    /// </summary>
    WorkerInfo? _info;

    public void InitMe(WorkerInfo? worker, CraftType type)
    {
        _info = worker;
        (Worker.Active, PtFlag.Active) = (worker != null, worker is { AwaitsPoints: true });
        CraftPoint.Value = worker == null ? "--" : $"{worker.GetFinalCraftPoints(type)}";
        if (worker != null)
            WorkerLook.Portrait(WorkerIcon, worker.DataID);
    }

    public void OpenDetail()
    {
        if (_info == null)
            return;
        // The craft window closes first, then the worker is shown in the list that is already open
        // or in a new one.
        CraftAccountList.Close();
        if (NewWindowWorkerList.GetInstance() is { } list)
            list.ToTheOne(_info);
        else
            SystemUIHelper.OpenWorkerList(_info);
    }
}
