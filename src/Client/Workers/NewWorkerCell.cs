/*
 * Fills a reusable list cell by index and passes a press on to the window above it.
 * ScrollCellIndex runs again whenever the list refreshes, so it sets each flag both ways and
 * leaves nothing from the worker shown before. A locked worker gets only a hint, and Show fills in
 * the rest for the others.
 */
namespace Morvex;

/// <summary>A worker in the list: hired, for hire, or still locked.</summary>
public sealed class NewWorkerCell : Component, IListCell
{
    /// <summary>ID of the worker that the tutorial asks the player to select.</summary>
    const int TaughtWorker = 3;

    public Image Portrait;
    public Text Occupation,
        Level,
        PointCount,
        Price,
        Status,
        LockHint;
    public SceneObject Locked,
        Known,
        Unhired,
        Working,
        Points,
        Selected,
        NewFlag,
        LimitFlag;

    public int WorkerID { get; private set; }

    NewWindowWorkerList? pList => Object.GetAbove<NewWindowWorkerList>();

    public void ScrollCellIndex(int index)
    {
        // An index past the end yields a default entry without a Source, and the cell stays as it
        // was.
        if (pList is not { } window || Me.Get_WorkerBriefInfoList().ElementAtOrDefault(index).Source is not { } row)
            return;
        WorkerID = row.SourceID;
        Object.Get<TeachGuideUnit>()?.SubID = WorkerID;
        var worker = Me.GetWorker(WorkerID);
        WorkerLook.Portrait(Portrait, WorkerID, locked: worker == null);
        Occupation.Value = Words(row.Occupation);
        (Selected.Active, NewFlag.Active) = (window.CurrentWorkerID == WorkerID, LocalPlayer.UnlockedNewWorker.Contains(WorkerID));
        (Locked.Active, Known.Active) = (worker == null, worker != null);
        if (worker == null)
            LockHint.Value = WorkerLook.WayTo(row);
        else
            Show(worker, window.FreePointsOf(worker));
        // Reported on drawing and not on pressing, so it counts however the worker was chosen.
        if (Selected.Active && WorkerID == TaughtWorker)
            Me.DoGuideClick("SelectWorker3");
    }

    /// <summary>
    /// Exactly one of Unhired, Working and Points is active: a hired worker with 2 free points
    /// shows "+2", one with 0 shows the status.
    /// </summary>
    void Show(WorkerInfo worker, int points)
    {
        (Level.Value, PointCount.Value, Price.Value) = (
            $"{worker.Level + 1}",
            $"+{points}",
            $"{GameCalculator.GetHireWorkerCost(worker):n0}"
        );
        (Unhired.Active, Working.Active, Points.Active) = (!worker.Hired, worker.Hired && points < 1, worker.Hired && points > 0);
        LimitFlag.Active = worker is { Hired: true, HasHeldExp: true };
        Status.Value = LimitFlag.Active ? Words("Worker_Limited") : Words("Worker_InWork");
    }

    public void SelectMe() => pList?.SelectWorker(WorkerID);
}
