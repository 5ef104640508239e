namespace Morvex;

/// What finished quests brought. The result window shows it first; without one it counts at once.
public sealed partial class Gamer
{
    readonly Dictionary<int, QuestRewardInfo> questResults = [];

    public void OnQuestResult(int questID, int slotIndex, QuestRewardInfo result)
    {
        Log.Info($"recieve QuestEnd {result.QuestState}");
        bool known = questResults.ContainsKey(slotIndex) || GetQuestSlot(slotIndex)?.QuestID != questID;
        if (result.QuestState != QuestRewardInfo.NotOver && known)
        {
            Log.Warning($"The result of quest {questID} in slot {slotIndex} has counted already.");
            script_Template_QuestSlot.ClickedForGather = false;
            return;
        }
        if (result.QuestState != QuestRewardInfo.NotOver)
            TakeQuestResult(questID, slotIndex, result);
        ClientNotifier.Instance.NotifyAll(GameLogType.QuestEnd, new(questID, slotIndex, result));
        if (!ClientNotifier.Instance.HasObserver(GameLogType.QuestEnd))
            ApplyQuestResult(slotIndex);
    }

    void TakeQuestResult(int questID, int slotIndex, QuestRewardInfo result)
    {
        Log.Info("QuestEnd Normal");
        questResults[slotIndex] = result;
        CountResult(result);
        var slot = GetQuestSlot(slotIndex)!;
        int seconds = (int)(SystemClock.UtcNow - slot.BeginTime).TotalSeconds,
            runs = GetQuestInfo(questID)?.CompletionCount ?? 0;
        DelegateOnQuestComplete.Raise(call => call(questID, slot.BossFight, result.QuestState == QuestRewardInfo.Won, seconds, runs));
    }

    /// Counts the win or the loss of a quest or a raid battle, and marks what broke.
    public void CountResult(QuestRewardInfo result)
    {
        if (result.QuestState == QuestRewardInfo.Won)
            DetailData.adventure_success_count++;
        else
            DetailData.adventure_failure_count++;
        foreach (var broken in result.BrokenEquip)
            if (this.GetEquipByUID(broken.UID) is { } worn)
                worn.Broken = true;
    }

    public void ApplyQuestResults() => questResults.Keys.ToList().ForEach(ApplyQuestResult);

    /// Brings the heroes home, counts the run and empties the slot. Only the first call for a result does anything.
    public void ApplyQuestResult(int slotIndex)
    {
        if (!questResults.Remove(slotIndex, out var result))
            return;
        foreach (var hero in result.TeamState)
            UpdateHeroInfo(hero);
        if (GetQuestSlot(slotIndex) is not { } slot)
            return;
        if (result.QuestState == QuestRewardInfo.Won && GetQuestInfo(slot.QuestID) is { } progress)
            QuestProgressInfoHelper.CountSuccess(progress, slot.QuestStep, slot.BossFight);
        ClearQuestSlot(slot);
    }
}
