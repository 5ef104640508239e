namespace Morvex;

/// <summary>Lists the workers who have points to assign or are held at their level limit, for players who have hidden workers in the shop.</summary>
public sealed class SimpleWorkerList : Component
{
    const int MostInSight = 5;

    public SimpleWorkerCell TmpCell;
    public RectTransform MainRT;
    public float CellH,
        GapH;

    readonly List<SimpleWorkerCell> CellList = [];

    protected override void OnEnable()
    {
        Gamer.DelegateOnWorkerLevelChange.Add(UpdateCell);
        Gamer.DelegateOnWorkerInfoChanged.Add(OnWorkerChanged);
    }

    protected override void OnDisable()
    {
        Gamer.DelegateOnWorkerLevelChange.Remove(UpdateCell);
        Gamer.DelegateOnWorkerInfoChanged.Remove(OnWorkerChanged);
    }

    public void UpdateCell(int worker) => UpdateView();

    void OnWorkerChanged(WorkerInfo worker) => UpdateView();

    public void UpdateView()
    {
        var waiting = Gamer.Maybe?.DetailData.WorkerInfos.FindAll(worker => worker.Hired && (worker.AwaitsPoints || worker.HeldAtLimit))
            ?? [];
        SystemUIHelper.FillCells(waiting, CellList, TmpCell, (cell, worker) => cell.UpdateView(worker.DataID));
        CheckWindowSize(waiting.Count);
    }

    /// <summary>Fits the height to the number of cells, up to a limit. The rest is reached by scrolling.</summary>
    void CheckWindowSize(int cells)
    {
        int inSight = Math.Min(cells, MostInSight);
        MainRT.SetSize(MainRT.Size with { Y = Math.Max(0, CellH * inSight + GapH * (inSight - 1)) });
    }

    /// <summary>Does nothing, because the list is already part of the main screen's template.</summary>
    public static void AddCustomerList(SceneObject root) { }
}

public sealed class SimpleWorkerCell : Component
{
    public Image WorkerIcon;
    public SceneObject LvLimited,
        PtNotAssign;

    WorkerInfo winfo;

    public int theID { get; private set; }

    public void UpdateView(int worker)
    {
        WorkerLook.Portrait(WorkerIcon, theID = worker);
        UpdateStatus();
    }

    void UpdateStatus()
    {
        winfo = Me.GetWorker(theID)!;
        (PtNotAssign.Active, LvLimited.Active) = (winfo.AwaitsPoints, winfo.HeldAtLimit);
    }

    public void Clicked()
    {
        if (winfo.AwaitsPoints)
            FloatingWorkerLevelUp.OpenWorkerPtAssign(winfo);
        else if (winfo.HeldAtLimit)
            FloatingWorkerLevelUp.OpenGoToTown(winfo);
    }
}

public sealed partial class WindowShopMain
{
    public SimpleWorkerList WorkerSideList;

    /// <summary>Shows the list if workers are hidden in the shop. It is beside the list of customers or, if that is hidden, in its place.</summary>
    public void CheckSimpleListAdded_Worker()
    {
        const float Gap = 8;
        WorkerSideList.Object.Active = !LocalPlayer.WorkerON;
        WorkerSideList.Rect.AnchoredPosition =
            SideList.Rect.AnchoredPosition + new Vector2(SideList.Object.Active ? SideList.Rect.Size.X + Gap : 0, 0);
        WorkerSideList.UpdateView();
    }
}
