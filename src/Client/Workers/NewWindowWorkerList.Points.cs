/*
 * Holds points in tmpCraftAdd until the player saves them. The skill cells call RaiseSkillPoint
 * and ReduceSkillPoint, which change the dictionary through Add, and the redraw that follows hands
 * the new numbers back to the cells. Saving and resetting both write CraftPointsAssign first and
 * then call ConfirmModify, which empties the dictionary and sends the record. The entries belong
 * to the worker in CurrentWorkerID, so actions that leave this worker go through checkChange.
 */
namespace Morvex;

// The chosen worker's points. Unsaved ones aren't in the worker's record, so that production can't use them.
public sealed partial class NewWindowWorkerList
{
    public Text FreePoints;
    public Button SaveBtn;
    public FurnitureUsageDescCell TmpCraftIcon;
    public NewCraftSkillCell TmpSkillCell;

    readonly List<FurnitureUsageDescCell> CraftIconLists = [];
    readonly List<NewCraftSkillCell> CraftSkillCellLists = [];

    /// <summary>Unsaved points. While there are entries, even at 0, the reset button only discards these.</summary>
    readonly Dictionary<CraftType, int> tmpCraftAdd = [];

    /// <summary>
    /// Looks at the values and not at Count, because adding 2 points and taking them back leaves an
    /// entry of 0.
    /// </summary>
    bool hadchange => tmpCraftAdd.Values.Any(added => added != 0);

    public int SkillPtsOverage => CurrentWorkerInfo is { } worker ? FreePointsOf(worker) : 0;

    /// <summary>
    /// Unsaved points count only against the chosen worker: with 5 free in the record and 2
    /// unsaved, the result is 3. It is negative if the record has fewer free points than are
    /// unsaved.
    /// </summary>
    public int FreePointsOf(WorkerInfo worker) =>
        worker.getWorkerSkillPointOverage() - (worker.DataID == CurrentWorkerID ? tmpCraftAdd.Values.Sum() : 0);

    public void UpdateCraftInfo()
    {
        if (CurrentWorkerInfo is not { Source: { } row } worker)
            return;
        int free = SkillPtsOverage;
        FreePoints.Value = $"{free}";
        // Stays visible after the last free point is placed, because that point still has to be
        // saved.
        SaveBtn.Object.Active = free >= 1 || hadchange;
        SaveBtn.Interactable = hadchange;
        for (int i = 0; i < row.Crafts.Length; i++)
        {
            var craft = row.Crafts[i].Type;
            int added = tmpCraftAdd.GetValueOrDefault(craft),
                points = worker.GetFinalCraftPoints(craft) + added;
            // Cells are reused by index. Those left over from a worker with more crafts are hidden
            // after the loop.
            SystemUIHelper.GetObj(i, CraftIconLists, TmpCraftIcon).Show(IconPath.getCraftTypeImagePath(craft), $"{points}");
            SystemUIHelper.GetObj(i, CraftSkillCellLists, TmpSkillCell).UpdateData(this, craft, points, added);
        }
        SystemUIHelper.HideOtherObj(row.Crafts.Length, CraftIconLists);
        SystemUIHelper.HideOtherObj(row.Crafts.Length, CraftSkillCellLists);
    }

    /// <summary>Adds up to `count` unsaved points to a craft. Returns true while there are points left to assign.</summary>
    public bool RaiseSkillPoint(CraftType type, int count)
    {
        // With 3 points free and a count of 10 this adds 3, and with a negative remainder it adds
        // 0. `count` must not be negative, or Clamp throws.
        Add(type, Math.Clamp(SkillPtsOverage, 0, count));
        return SkillPtsOverage > 0;
    }

    /// <summary>Takes back unsaved points only. Returns true while there are more of them.</summary>
    public bool ReduceSkillPoint(CraftType type, int count)
    {
        // Stops at 0 unsaved points: with 2 unsaved and a count of 5 it takes back 2, so saved
        // points are out of reach.
        Add(type, -Math.Min(tmpCraftAdd.GetValueOrDefault(type), count));
        return tmpCraftAdd.GetValueOrDefault(type) > 0;
    }

    void Add(CraftType type, int points)
    {
        // Leaves without creating an entry, since even an entry of 0 changes what the reset button
        // does.
        if (points == 0)
            return;
        tmpCraftAdd[type] = tmpCraftAdd.GetValueOrDefault(type) + points;
        AudioManager.TryPlaySFX(AudioManager.sound_click);
        UpdateDetail();
    }

    public void SavePtBtnClick()
    {
        if (!hadchange || CurrentWorkerInfo is not { } worker)
            return;
        Me.DoGuideClick("SaveWorkerPoints");
        // CraftPointsAssign is indexed by the number of the craft type. This has to happen before
        // ConfirmModify, which clears the dictionary.
        foreach (var (craft, added) in tmpCraftAdd)
            worker.CraftPointsAssign[(int)craft] += added;
        ConfirmModify(worker, reset: false);
        WindowFloatup.Add(Words("Attention_10"));
    }

    void ConfirmModify(WorkerInfo worker, bool reset)
    {
        // SkillPtsOverage below subtracts what is in the dictionary, so it must be empty before
        // that check.
        tmpCraftAdd.Clear();
        for (int craft = 0; craft < worker.CraftPointsAssign.Count; craft++)
            Me.setLastAssignedSkillValue(worker.DataID, (CraftType)craft, worker.CraftPointsAssign[craft]);
        // The flag makes the two notifications go out once, when the last free point is used, and
        // not on later saves.
        if (!worker.NewPointsAssigned && SkillPtsOverage == 0)
        {
            worker.NewPointsAssigned = true;
            ClientNotifier.Instance.NotifyAll(GameLogType.WorkerCraftPointUsed, new(worker.DataID));
            Gamer.DelegateOnWorkerLevelChange.Raise(call => call(worker.DataID));
        }
        Netware.Instance.RequestUpdateWorkerCraftAssign(worker, reset);
        UpdateDetail();
    }

    /// <summary>Discards unsaved points or, if there are none, offers to reset all of them.</summary>
    public void RestCraftPt()
    {
        if (CurrentWorkerInfo is not { } worker)
            return;
        // Worked out before the dialog opens and handed on to DoResetCraft, so the player pays the
        // price that was shown.
        int cost = GameCalculator.GetResetCraftPointsCost(worker, Me.BriefData);
        if (tmpCraftAdd.Count > 0)
            Discard();
        else if (!worker.WorkerSkillAssigned)
            WindowFloatup.Add(Words("Attention_14"));
        else if (cost > 0)
            SystemUIHelper.CreateCostGemConfirm(cost, Words("RestWorkerCraftPTSetting"), null, () => DoResetCraft(worker, cost));
        else
            SystemUIHelper.CreateWarning(Words("RestCraftPT"), Words("WorkerCraftPT_FirstRestFree"), true, null, () =>
                DoResetCraft(worker, 0)
            );
    }

    void DoResetCraft(WorkerInfo worker, int cost)
    {
        // Nothing is changed unless the payment succeeds. The free reset comes through here with a
        // cost of 0.
        if (!Me.PayGems(cost, GainSource.ResetCraftPoints))
            return;
        worker.CraftPointsAssign = [.. new int[GlobalVar.CraftTypeCount]];
        ConfirmModify(worker, reset: true);
        WindowFloatup.Add(Words("Attention_13"));
    }

    void Discard()
    {
        tmpCraftAdd.Clear();
        UpdateDetail();
    }

    /// <summary>Calls `goOn`, but asks first if unsaved points would be lost.</summary>
    void checkChange(Action goOn)
    {
        if (!hadchange)
            goOn();
        else
            SystemUIHelper.CreateWarning(
                Words("Worker_SkillPointUnsaved"),
                "",
                false,
                null,
                () =>
                {
                    // Goes first, so that a further checkChange inside `goOn` doesn't ask again.
                    // If the player declines, the points stay.
                    Discard();
                    goOn();
                },
                onloaded: WindowWarning.AboutLoss
            );
    }
}
