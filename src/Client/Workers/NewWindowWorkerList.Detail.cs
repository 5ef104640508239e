/*
 * Draws the detail page for the worker in CurrentWorkerID and carries out hiring and firing.
 * UpdateDetail is the common redraw: selecting a worker, changing points and news about workers
 * lead to it, and it ends early for a locked worker, who has a config row but no record.
 * HireWorker and FireWorker check the rules, send the request and then meet in SetHired, which
 * changes the record and raises the event that brings the window back to UpdateDetail.
 */
namespace Morvex;

// The chosen worker: model, level, building, hiring and firing.
public sealed partial class NewWindowWorkerList
{
    const float ModelScale = 150;

    public NPCModelNode ModelNode;
    public Text WorkerName,
        Occupation,
        Level,
        Exp,
        LevelLimit,
        BuildingName,
        BuildingRelation,
        GroupName,
        GroupDesc,
        HirePrice;
    public ProgressBar ExpBar;
    public Image GroupBadge,
        BuildingIcon;
    public SceneObject LimitedExp,
        BuildingRow,
        HireBtn,
        FireBtn;
    public SceneObject[] LockedHide = [];

    /// <summary>
    /// Config data exists for locked workers too, so this can be set while CurrentWorkerInfo is
    /// null.
    /// </summary>
    WorkerSource? Row => ConfigCache.WorkerSourceArray.GetBySourceID(CurrentWorkerID);

    /// <summary>
    /// Uses the prefab of the worker's first level whatever level they have reached, and a
    /// silhouette while they are locked. Only Select calls this, so assigning points doesn't load
    /// the figure again.
    /// </summary>
    void ShowModel()
    {
        if (Row is { LevelInfo: [var first, ..] })
            ModelNode.ShowFigure(first.Prefab, ModelScale, _ => Greet("idle02"), silhouette: CurrentWorkerInfo == null);
    }

    void Greet(string clip) => ModelNode.Animator?.SetTrigger(clip);

    void UpdateDetail()
    {
        // Comes before the check of the row, because the list cells show the selection and the
        // free points and must follow each redraw.
        MainLSR.Refresh();
        if (Row is not { } row)
            return;
        var worker = CurrentWorkerInfo;
        int group = groups.GroupOf(row);
        SystemUIHelper.UpdateSpriteAsync(GroupBadge, IconPath.WorkerLevelGroup(group));
        GroupName.Value = Words($"CraftGroupHelper_G{group}Name");
        GroupDesc.Value = PointsToCome(row, worker);
        WorkerName.Value = worker == null ? "???" : MultiStringHelper.WorkerName(row.SourceID);
        Occupation.Value = worker == null ? WorkerLook.WayTo(row) : Words(row.Occupation);
        foreach (var part in LockedHide)
            part.Active = worker != null;
        // Everything below reads the record, which a locked worker doesn't have.
        if (worker == null)
            return;

        (HireBtn.Active, FireBtn.Active) = (!worker.Hired, worker.Hired);
        HirePrice.Value = $"{GameCalculator.GetHireWorkerCost(worker):n0}";
        ShowLevel(worker);
        ShowBuilding(worker);
        UpdateCraftInfo();
    }

    void ShowLevel(WorkerInfo worker)
    {
        // Held at the limit means one point short of the next level: with LevelupExp 500, that is
        // Exp 499 at Level == LevelLimit.
        bool stuck = worker.Level == worker.LevelLimit && worker.Exp + 1 == worker.LevelupExp;
        // Levels count from 0 in the data and from 1 on screen, so Level 4 is shown as 5.
        // LevelLimit gets the same +1 below.
        Level.Value = $"{worker.Level + 1}";
        Exp.Value =
            worker.AtTopLevel ? "MAX"
            : stuck ? Words("LimitedBuilding")
            : $"{worker.Exp:N0}/{worker.LevelupExp:N0}";
        // The cast keeps the fraction, so 150 of 200 gives 0.75. At the top level the bar is full
        // without a division.
        ExpBar.Value = worker.AtTopLevel ? 1 : (float)worker.Exp / worker.LevelupExp;
        LimitedExp.Active = worker.HasHeldExp;
        LevelLimit.Value = worker.AtTopLevel
            ? Words("PopUpInfo_LevelAtMax")
            : MultiStringHelper.Format("CurrentLevelLimitMax", worker.LevelLimit + 1);
        LevelLimit.Color = worker.HasHeldExp ? SystemUIHelper.ColorSaleDis : SystemUIHelper.defaultColor;
    }

    void ShowBuilding(WorkerInfo worker)
    {
        var building = Gamer.FindBuildingByWorkerID(worker.DataID);
        BuildingRow.Active = building != null;
        if (building == null)
            return;
        string name = BuildingName.Value = MultiStringHelper.BuildingName(building.SourceID);
        SystemUIHelper.UpdateSpriteAsync(BuildingIcon, IconPath.Building(building.SourceID));
        BuildingRelation.Value = worker.AtTopLevel
            ? MultiStringHelper.Format("BCW_CostToCraft", name)
            : MultiStringHelper.Format("BCW_BaToBb", name);
    }

    // ---- hiring and firing

    public void AddWorkerSlot()
    {
        Me.DoGuideClick("AddWorkerSlotClick");
        SystemUIHelper.CreateAddWorkerSlot();
    }

    /// <summary>
    /// Passes itself to PayCoins as the callback, so a repeated attempt goes through all the checks
    /// again.
    /// </summary>
    public void HireWorker()
    {
        if (CurrentWorkerInfo is not { Hired: false } worker)
            return;
        Me.DoGuideClick("HireWorkerClick");
        // Checked before paying, so that no coins are spent when there is no free slot.
        if (Me.ReachHireLimit())
        {
            SystemUIHelper.CreateAddWorkerSlot();
            return;
        }
        if (!Me.PayCoins(GameCalculator.GetHireWorkerCost(worker), GainSource.HireWorker, HireWorker))
            return;
        AudioManager.TryPlaySFX(AudioManager.sound_complete);
        Netware.Instance.RequestHireWorker(worker);
        SetHired(worker, true, Words("Attention_7"));
        Greet("win");
    }

    /// <summary>
    /// The last hired worker and those needed by a production slot can't be fired; these cases only
    /// show a message. Otherwise the player confirms first, with the price of hiring the worker
    /// again in the text if it is above 0.
    /// </summary>
    public void FireWorker()
    {
        if (CurrentWorkerInfo is not { Hired: true } worker)
            return;
        string name = MultiStringHelper.WorkerName(worker.DataID);
        if (Me.GetHiredWorkerCount() == 1)
            WindowFloatup.Add(MultiStringHelper.Format("WorkerInuse", name));
        else if (worker.IsNeeded(Me.GetAllProductSlots))
            WindowFloatup.Add(MultiStringHelper.Format("CanNotFireWorker_StillWorking", name));
        else
            SystemUIHelper.CreateWarning(
                GameCalculator.GetHireWorkerCost(worker) is > 0 and var price
                    ? MultiStringHelper.Format("ConfirmFireWorker", $"{price:N0}")
                    : Words("ConfirmFireWorker_Free"),
                "",
                false,
                null,
                () =>
                {
                    Netware.Instance.RequestFireWorker(worker);
                    SetHired(worker, false, Words("Attention_8"));
                    Greet("hi02");
                },
                onloaded: WindowWarning.AboutLoss
            );
    }

    /// <summary>Returns a text about the craft points of the next level or, for a locked worker, of the level that defines their talent group.</summary>
    static string PointsToCome(WorkerSource row, WorkerInfo? worker) =>
        worker == null ? MultiStringHelper.Format("CraftGroupHelper_GroupDesc", CraftGroups.PointsOf(row))
        : row.LevelInfo.ElementAtOrDefault(worker.Level + 1) is { } next
            ? MultiStringHelper.Format("Worker_PointsToCome", worker.Level + 2, next.CraftPoints)
        : "";

    /// <summary>
    /// Hired must change before the calls below, since their receivers read it: the window's own
    /// OnWorkerChanged recounts the slots and swaps the hire and fire buttons.
    /// </summary>
    void SetHired(WorkerInfo worker, bool hired, string news)
    {
        worker.Hired = hired;
        NPCController.GetInstance()?.MatchWorker(worker);
        WindowFloatup.Add(news);
        Gamer.DelegateOnWorkerInfoChanged.Raise(call => call(worker));
    }
}
