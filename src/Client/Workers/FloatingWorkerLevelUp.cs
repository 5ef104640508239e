/*
 * Shows a worker's state on a floating board and handles clicks on it. Init stores the worker and
 * switches the two signs, and the buttons pass that worker to the static methods. Those take the
 * worker as an argument, so other code can open the same pages without a board.
 */
namespace Morvex;

/// <summary>Board above a worker who has points to assign, or whose level is limited by a building.</summary>
public sealed class FloatingWorkerLevelUp : Component
{
    public const string PrefabFile = "Assets/Prefabs/UI/WindowShop/Obj_FloatingWorkerUpgrade.prefab";

    public SceneObject Successl,
        Faill;
    public TeachGuideUnit Marker;

    WorkerInfo _worker;

    public void Init(WorkerInfo worker)
    {
        _worker = worker;
        (Successl.Active, Faill.Active) = (worker.AwaitsPoints, worker.HeldAtLimit);
        (Marker.MyMapItem, Marker.SubID) = (true, worker.DataID);
        // The marker follows only the unassigned points, not the level limit, and is reset when a
        // reused board no longer has any.
        if (worker.AwaitsPoints)
            Marker.SetSatifyState(TeachUnitState.WorkerNewPoints);
        else
            Marker.ResetSatifyState(TeachUnitState.WorkerNewPoints);
    }

    public void Btn_OpenDetail() => OpenWorkerPtAssign(_worker);

    public void Btn_OpenGoToTown() => OpenGoToTown(_worker);

    public static void OpenWorkerPtAssign(WorkerInfo worker)
    {
        AudioManager.TryPlaySFX(AudioManager.sound_click);
        // The click sound has already played, but nothing opens over a modal window.
        if (SystemUIHelper.b_showingModalUI())
            return;
        Me.DoGuideClick("WorkerLevelUpClick");
        SystemUIHelper.OpenWorkerList(worker);
    }

    public static void OpenGoToTown(WorkerInfo worker)
    {
        AudioManager.TryPlaySFX(AudioManager.sound_click);
        int id = worker.DataID;
        // Also stops if no building belongs to the worker, since there would be nowhere to send
        // the player.
        if (SystemUIHelper.b_showingModalUI() || Gamer.FindBuildingByWorkerID(id) is not { SourceID: var building })
            return;
        TownWay.Ask(
            MultiStringHelper.Format(
                "BLE_GuideLevelUpLevelLimit",
                MultiStringHelper.BuildingName(building),
                WorkerLook.Occupation(id),
                MultiStringHelper.WorkerName(id)
            ),
            () => TownWay.Go(building)
        );
    }
}
