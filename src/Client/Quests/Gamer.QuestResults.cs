namespace Morvex;

/// <summary>Results of finished quests. They take effect when the result window closes, or at once if there is none.</summary>
public sealed partial class Gamer
{
    /// <summary>Results by slot. `Counted` is true if the quest's progress from the server already includes this run.</summary>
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
        // If the player has left the inn, the team comes home at once. The result is shown when the player comes back.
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

    // ---- results that the player hasn't seen: the connection was lost, or the player had left the inn

    /// <summary>A slot and its team as they were when the result was requested.</summary>
    sealed record Collecting(QuestOngoingInfo Slot, List<HeroInfo> Team);

    /// <summary>The result requested last. Kept through a lost connection, unlike the player's record.</summary>
    sealed class Collector
    {
        public Collecting? Asked;
    }

    static ref Collecting? Asked => ref LocalPlayer.ThisRun<Collector>().Asked;

    /// <summary>The quest that the server has already paid for, although the player hasn't seen its result. Null if there is none.</summary>
    Collecting? LostQuest => Asked != null && GetQuestSlot(Asked.Slot.SlotIndex) is { IsEmpty: true } ? Asked : null;

    public void AwaitQuestResult(QuestOngoingInfo slot) =>
        Asked = new(SerializationHelper.DeepClone(slot), GetHeros(slot.QuestHeroList).ConvertAll(SerializationHelper.DeepClone));

    /// <summary>Forgets the requested result. Called when the result window is shown.</summary>
    public static void SeeQuestResult() => Asked = null;

    /// <summary>Asks the server to repeat an unseen result, without paying again. Returns false if there is none.</summary>
    public bool AskForLostResult()
    {
        if (LostQuest?.Slot is not { } slot)
            return false;
        Netware.Instance.RequestTeamQuestEnd(slot.QuestID, slot.SlotIndex);
        return true;
    }

    /// <summary>Restores the slot and the heroes as they were before the result, so that the result window can show what has changed.</summary>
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

    /// <summary>Counts the win or the loss of a quest or a raid battle, and marks the equipment that broke.</summary>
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

    /// <summary>Brings the heroes home, counts the run and empties the slot. Only the first call for a result does anything.</summary>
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
        ClientUi.Instance.Toast(
            progress.BossFightDone
                ? MultiStringHelper.Format("Quest_LastBossBeaten", MultiStringHelper.QuestMapName(slot.QuestID))
                : MultiStringHelper.Format("Quest_BossBeaten", MultiStringHelper.QuestStepName(slot.QuestID, progress.QuestStep))
        );
    }
}
