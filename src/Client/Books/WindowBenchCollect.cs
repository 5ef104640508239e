/*
 * Shows one page per workbench with its model, its levels, the equipment types of its craft and
 * the workers who have that craft. Opening a single bench goes straight to InitBaseInfo, while the
 * book goes through TurnTo, which also keeps the page index. InitBaseInfo fills the head through
 * WorkbenchBaseInfo and then starts three routines that fill the lists. The player's data from Me
 * decides what appears grey or locked.
 */
namespace Morvex;

/// <summary>The book of benches: each with its levels, what is made on it, and who knows its craft.</summary>
public sealed class WindowBenchCollect : Component, IWindow
{
    const string PrefabFile = "Assets/Prefabs/UI/Window_WorkbenchCollectPage.prefab";
    /// <summary>
    /// Stands for the level of a bench that the player doesn't have. Levels count from 0, so -1
    /// lies below the first and greys every row.
    /// </summary>
    const int NotBuilt = -1;

    public WorkbenchBaseInfo baseinfo;
    public SceneObject NextBtn,
        PreBtn;
    public FurnitureUsageDescCell TMPLevel;
    public Image TMPeType;
    public BenchWorkerCell TMPWorker;

    readonly List<FurnitureUsageDescCell> LevelList = [];
    readonly List<Image> eTypeList = [];
    readonly List<BenchWorkerCell> WorkerList = [];
    int grouppageindex;

    static WorkbenchSource[] SrcList => ConfigCache.WorkbenchSourceArray;

    public static void Open(WorkBenchInfo bench, bool single) => Open(bench.DataID, single);

    /// <summary>Opens only this bench's page or, if `single` is false, the whole book at its first page.</summary>
    public static void Open(int bench, bool single) => UIManager.Instance?.OpenWindow<WindowBenchCollect>(PrefabFile, root =>
        {
            var book = root.Get<WindowBenchCollect>()!;
            // Turning pages starts from grouppageindex, which isn't set for a single bench, so its
            // buttons are hidden.
            book.NextBtn.Active = book.PreBtn.Active = !single;
            if (single)
                book.InitBaseInfo(bench);
            else
                book.TurnTo(0);
        });

    public static void Close() => UIManager.TryCloseWindow<WindowBenchCollect>();

    public void CloseMe() => Close();

    public void OnWindowClose() => baseinfo.furniturenode.DoClean();

    public void NextPage() => TurnTo(grouppageindex + 1);

    public void PrePage() => TurnTo(grouppageindex - 1);

    void TurnTo(int page)
    {
        AudioManager.TryPlaySFX(AudioManager.sound_page);
        // Adding the length first makes the remainder work backwards too: with 8 benches, page -1
        // becomes 7 and page 8 becomes 0. The table must not be empty.
        InitBaseInfo(SrcList[grouppageindex = (page + SrcList.Length) % SrcList.Length].SourceID);
    }

    public void InitBaseInfo(int bench)
    {
        var row = SrcList.GetBySourceID(bench)!;
        int myLevel = Me.GetWorkbenchInfo(row.SourceID)?.Level ?? NotBuilt;
        baseinfo.SetBaseInfo(row, myLevel);
        // Ends the fills still running for the page before, which would otherwise write to the
        // same cells as the new ones.
        StopRoutines();
        // Levels count from 0 and are shown from 1. With myLevel 2, the rows numbered 1 to 3 are
        // normal and the later ones grey.
        Run(
            SystemUIHelper.FillSlowly(Enumerable.Range(0, row.LevelDatas.Length), LevelList, TMPLevel, (cell, level) =>
                cell.Show(IconPath.AscNum2(level + 1), MultiStringHelper.WorkBenchLevelName(level), grey: myLevel < level)
            )
        );
        Run(
            SystemUIHelper.FillSlowly(NewCraftSkillCell.InitCrafticon(row.CraftType), eTypeList, TMPeType, (cell, type) =>
                SystemUIHelper.UpdateSpriteAsync(cell, IconPath.GetEquipTypeIcon(type))
            )
        );
        Run(
            SystemUIHelper.FillSlowly(
                ConfigCache.WorkerSourceArray.Where(worker => worker.HaveCraft(row.CraftType)),
                WorkerList,
                TMPWorker,
                (cell, worker) => cell.InitCell(worker)
            )
        );
    }
}

/// <summary>A bench from all sides, with its name and its craft.</summary>
public sealed class WorkbenchBaseInfo : Component
{
    public Text LabName,
        LabDesc;
    public FurnitureUsageDescCell UsageDescTMP;
    public FurnitureShowNode furniturenode;

    public void SetBaseInfo(WorkbenchSource row, int level, bool locked = false)
    {
        FurnitureShowPanel.SetFurnitureNameAndDesc_Workbench(row, level, LabName);
        LabDesc.Value = MultiStringHelper.FurnitureDescInfo(row.SourceID, FurnitureType.WorkBench);
        UsageDescTMP.Show(IconPath.getCraftTypeImagePath(row.CraftType), MultiStringHelper.GetCraftName(row.CraftType));
        // A bench that isn't built comes with level -1, so Max lets it appear with the model of
        // level 0.
        furniturenode.ShowFurniture(row.LevelDatas.GetByIndex(Math.Max(0, level)).Prefab, locked: locked);
    }
}

/// <summary>A worker who knows a bench's craft, or the building that unlocks that worker.</summary>
public sealed class BenchWorkerCell : Component
{
    public Image workerhead;
    public Text workertypename,
        Lockedinfo;
    public SceneObject lockedgroup;

    public void InitCell(WorkerSource row)
    {
        // No record among the player's workers means locked. Both texts are set either way, and
        // the flag decides which part is active.
        bool locked = Me.GetWorker(row.SourceID) == null;
        (lockedgroup.Active, workertypename.Object.Active) = (locked, !locked);
        (workertypename.Value, Lockedinfo.Value) = (Words(row.Occupation), WorkerLook.WayTo(row));
        WorkerLook.Portrait(workerhead, row.SourceID, locked);
    }
}
