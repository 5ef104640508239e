/*
 * Draws one quest card and handles clicks on it. UpdateCell keeps the progress and the owning
 * window, then sets the name and the picture. A negative step marks a locked quest, whose card
 * ends there; an open one goes on to ShowProgress and ShowRewards. ShowProgress also records
 * whether a boss fight is under way, and BtnOnClick uses that to choose between a notice and the
 * owner's CellClick.
 */
namespace Morvex;

/// <summary>A quest's card: the player's progress, the power that the quest needs, its rewards and its boss.</summary>
public sealed class script_Template_QuestCell : Component
{
    public SceneObject Flag_Active,
        Flag_Locked,
        TotalPassed,
        BossWaits;
    public Image Image_QuestIcon,
        Image_Locked,
        CoverBookImage,
        NormalReward_icon,
        BossHead;
    public Text Txt_QuestName,
        Txt_QuestName_Locked,
        Slider_Text,
        NormalReward_Count,
        NormalReward_Mycount,
        BossReward_Count,
        NeedPower,
        RunTime;
    public ProgressBar Slider_QuestProgress;
    public TeachGuideUnit Marker,
        QuestBook;

    WindowQuestSelect pNode;
    /// <summary>
    /// Set only by ShowProgress, so it reflects the slots as they were when the card was last
    /// filled for an open quest.
    /// </summary>
    bool inBossFight;

    public QuestProgressInfo MyQuestProgressInfo { get; private set; }

    /// <summary>
    /// Both numbers count from 1. Zone 2 and place 3 give the marker the name "QuestList_Tab2_Box"
    /// and the SubID 3.
    /// </summary>
    public void Mark(int zone, int place) => (Marker.UnitName, Marker.SubID, QuestBook.SubID) = ($"QuestList_Tab{zone}_Box", place, place);

    public void UpdateCell(QuestProgressInfo progress, WindowQuestSelect owner)
    {
        (MyQuestProgressInfo, pNode) = (progress, owner);
        bool isLocked = progress.QuestStep < 0;
        // Needed for a locked quest too, because its name depends on the step.
        var demand = QuestDemand.Of(progress);
        (Flag_Locked.Active, Flag_Active.Active) = (isLocked, !isLocked);
        Txt_QuestName.Value = Txt_QuestName_Locked.Value = MultiStringHelper.QuestStepName(progress.DataID, demand.Step);
        SystemUIHelper.UpdateSpriteAsync(isLocked ? Image_Locked : Image_QuestIcon, IconPath.QuestBackground(progress.DataID));
        SystemUIHelper.SetGray(Image_Locked, true);
        if (isLocked)
            return;
        ShowProgress(progress, demand);
        ShowRewards(progress.Source!, demand);
    }

    void ShowProgress(QuestProgressInfo progress, QuestDemand demand)
    {
        int done = QuestProgressInfoHelper.GetCurrentStepCompleteCount(progress, out bool through),
            needed = demand.Stage.ThroughCount;
        // The boss fight may be in any slot, not just the one the list was opened for. A step that
        // is through doesn't count as fighting.
        inBossFight = !through && Me.QuestSlotsInfo.Exists(slot => slot.QuestID == progress.DataID && slot.BossFight);
        Slider_QuestProgress.Value = PredictionExpBar.Share(done, needed);
        // The order matters: completion hides a fight, and a fight hides the count, which reads
        // "3/5" for three wins of five.
        Slider_Text.Value =
            through ? Words("Quest_isComplete")
            : inBossFight ? Words("Quest_InBossFight")
            : $"{done}/{needed}";
        (TotalPassed.Active, BossWaits.Active) = (through, demand.Boss && !inBossFight);
        (NeedPower.Value, RunTime.Value) = ($"{demand.Power:N0}", TimeHelper.GetRemainTimeStrAuto(demand.Stage.ExploreSeconds));
        SystemUIHelper.UpdateSpriteAsync(CoverBookImage, IconPath.QuestBook(demand.Step));
    }

    void ShowRewards(QuestSource quest, QuestDemand demand)
    {
        // A stock of 120 with room for 200 is shown in white; at 200 or more it turns green.
        int stock = Me.getSpecResourceCount(quest.SpecialResourceID),
            capacity = GameCalculator.getCurrentShopMaxInventory(Me.DetailData);
        SystemUIHelper.UpdateSpriteAsync(NormalReward_icon, IconPath.SpecResource(quest.SpecialResourceID));
        SystemUIHelper.UpdateSpriteAsync(BossHead, IconPath.QuestBossIcon(quest.SourceID));
        // The range depends on the slot that the list was opened for; a slot that isn't found
        // counts as not senior.
        NormalReward_Count.Value = demand.Finds(senior: Me.GetQuestSlot(WindowQuestSelect.SaveSlot) is { Level: > 0 });
        (NormalReward_Mycount.Value, NormalReward_Mycount.Color) = (
            $"{stock:N0}/{capacity:N0}",
            stock < capacity ? Color.White : SystemUIHelper.ColorGreen
        );
        BossReward_Count.Value = $"{demand.Stage.BossReward}";
    }

    public void BtnOnClick()
    {
        // During the boss fight the card only warns, so no further team can be chosen for this
        // quest from here.
        if (inBossFight)
            WindowFloatup.Add(Words("QuestBossFightingWarning"));
        else
            pNode.CellClick(MyQuestProgressInfo);
    }

    /// <summary>
    /// The level is shown one higher than it is stored, so a stored 4 reads as 5.
    /// </summary>
    public void LockClick() =>
        WindowWarning.Open(MultiStringHelper.Format("Quest_isLocked", MyQuestProgressInfo.Source!.InnLevelToUnlock + 1), "", true);
}
