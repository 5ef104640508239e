namespace Morvex;

/// What finished quests brought. The result window shows it first; without one it counts at once.
public sealed partial class Gamer
{
    /// By slot. `Counted`: the quest's progress came from the server with this run in it.
    readonly Dictionary<int, (QuestRewardInfo Result, bool Counted)> questResults = [];

    public void OnQuestResult(int questID, int slotIndex, QuestRewardInfo result)
    {
        Log.Info($"recieve QuestEnd {result.QuestState}");
        if (result.QuestState == QuestRewardInfo.NotOver)
            Asked = null;
        else if (LostQuest is { } lost && lost.Slot.SlotIndex == slotIndex)
            Retell(lost, result);
        else if (!TakeQuestResult(questID, slotIndex, result))
            return;
        // Who has left the inn meanwhile finds his team at home, and is told of its quest when he comes back.
        if (WindowInn.GetInstance() == null)
            ApplyQuestResult(slotIndex);
        ClientNotifier.Instance.NotifyAll(GameLogType.QuestEnd, new(questID, slotIndex, result));
    }

    bool TakeQuestResult(int questID, int slotIndex, QuestRewardInfo result)
    {
        if (questResults.ContainsKey(slotIndex) || GetQuestSlot(slotIndex) is not { } slot || slot.QuestID != questID)
        {
            Log.Warning($"The result of quest {questID} in slot {slotIndex} has counted already.");
            script_Template_QuestSlot.ClickedForGather = false;
            return false;
        }
        Log.Info("QuestEnd Normal");
        questResults[slotIndex] = (result, Counted: false);
        CountResult(result);
        int seconds = (int)(SystemClock.UtcNow - slot.BeginTime).TotalSeconds,
            runs = GetQuestInfo(questID)?.CompletionCount ?? 0;
        DelegateOnQuestComplete.Raise(call => call(questID, slot.BossFight, result.QuestState == QuestRewardInfo.Won, seconds, runs));
        return true;
    }

    // ---- a result that the player has not seen: it was lost with the line, or he was gone when it came

    /// A slot and its team as they stood when the result was asked for.
    sealed record Collecting(QuestOngoingInfo Slot, List<HeroInfo> Team);

    /// Kept for the run: a new line brings a new player's record.
    sealed class Collector
    {
        public Collecting? Asked;
    }

    static ref Collecting? Asked => ref LocalPlayer.ThisRun<Collector>().Asked;

    /// The server has emptied the slot and paid, but the player was never shown what for.
    Collecting? LostQuest => Asked != null && GetQuestSlot(Asked.Slot.SlotIndex) is { IsEmpty: true } ? Asked : null;

    public void AwaitQuestResult(QuestOngoingInfo slot) =>
        Asked = new(SerializationHelper.DeepClone(slot), GetHeros(slot.QuestHeroList).ConvertAll(SerializationHelper.DeepClone));

    /// The result window stands.
    public static void SeeQuestResult() => Asked = null;

    /// Whether there is such a result. The server tells it again without paying.
    public bool AskForLostResult()
    {
        if (LostQuest?.Slot is not { } slot)
            return false;
        Netware.Instance.RequestTeamQuestEnd(slot.QuestID, slot.SlotIndex);
        return true;
    }

    /// Puts back what the result window starts from. It ends with the heroes as they are now.
    void Retell(Collecting lost, QuestRewardInfo result)
    {
        result.TeamState = GetHeros(lost.Slot.QuestHeroList).ConvertAll(SerializationHelper.DeepClone);
        result.BrokenEquip.RemoveAll(piece => this.GetEquipByUID(piece.UID) is not { Broken: true });
        foreach (var before in lost.Team)
            if (GetHero(before.DataID) is { } hero)
                (hero.Level, hero.Exp) = (before.Level, before.Exp);
        QuestSlotsInfo[QuestSlotsInfo.FindIndex(slot => slot.SlotIndex == lost.Slot.SlotIndex)] = lost.Slot;
        questResults[lost.Slot.SlotIndex] = (result, Counted: true);
    }

    // ---- counting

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
        if (!questResults.Remove(slotIndex, out var shown))
            return;
        var (result, counted) = shown;
        foreach (var hero in result.TeamState)
            UpdateHeroInfo(hero);
        if (GetQuestSlot(slotIndex) is not { } slot)
            return;
        if (!counted && result.QuestState == QuestRewardInfo.Won && GetQuestInfo(slot.QuestID) is { } progress)
            CountWin(slot, progress);
        ClearQuestSlot(slot);
    }

    static void CountWin(QuestOngoingInfo slot, QuestProgressInfo progress)
    {
        var before = (progress.QuestStep, progress.BossFightDone);
        QuestProgressInfoHelper.CountSuccess(progress, slot.QuestStep, slot.BossFight);
        if (before == (progress.QuestStep, progress.BossFightDone))
            return;
        Front.Instance.Toast(
            progress.BossFightDone
                ? MultiStringHelper.Format("Quest_LastBossBeaten", MultiStringHelper.QuestMapName(slot.QuestID))
                : MultiStringHelper.Format("Quest_BossBeaten", MultiStringHelper.QuestStepName(slot.QuestID, progress.QuestStep))
        );
    }
}
