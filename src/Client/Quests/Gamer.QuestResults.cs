namespace Morvex;

/// What finished quests brought. The result window shows it first; without one it counts at once.
public sealed partial class Gamer
{
    readonly Dictionary<int, QuestRewardInfo> questResults = [];

    public void OnQuestResult(int questID, int slotIndex, QuestRewardInfo result)
    {
        if (result.QuestState != 0)
            TakeQuestResult(questID, slotIndex, result);
        ClientNotifier.Instance.NotifyAll(GameLogType.QuestEnd, new(questID, slotIndex, result));
        if (!ClientNotifier.Instance.HasObserver(GameLogType.QuestEnd))
            ApplyQuestResult(slotIndex);
    }

    void TakeQuestResult(int questID, int slotIndex, QuestRewardInfo result)
    {
        questResults[slotIndex] = result;
        bool success = result.QuestState == 1;
        if (success)
            DetailData.adventure_success_count++;
        else
            DetailData.adventure_failure_count++;
        foreach (var broken in result.BrokenEquip)
            if (this.GetEquipByUID(broken.UID) is { } worn)
                worn.Broken = true;
        if (GetQuestSlot(slotIndex) is not { } slot)
            return;
        int seconds = (int)(SystemClock.UtcNow - slot.BeginTime).TotalSeconds;
        DelegateOnQuestComplete.Raise(call => call(questID, slot.BossFight, success, seconds, GetQuestInfo(questID)?.CompletionCount ?? 0));
    }

    /// Brings the heroes home, counts the run and empties the slot. Only the first call for a result does anything.
    public void ApplyQuestResult(int slotIndex)
    {
        if (!questResults.Remove(slotIndex, out var result))
            return;
        foreach (var hero in result.TeamState)
            UpdateHeroInfo(hero);
        if (GetQuestSlot(slotIndex) is not { } slot)
            return;
        if (result.QuestState == 1 && GetQuestInfo(slot.QuestID) is { } progress)
            QuestProgressInfoHelper.CountSuccess(progress, slot.QuestStep, slot.BossFight);
        ClearQuestSlot(slot);
    }
}
