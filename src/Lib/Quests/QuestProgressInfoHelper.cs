namespace Morvex.Lib;

/// <summary>Calculates the progress of a quest. A step outside the table counts as the nearest stage.</summary>
public static class QuestProgressInfoHelper
{
    /// <summary>
    /// Successful runs in the current stage, at most its ThroughCount. The boss appears when that is reached, unless the whole quest is done.
    /// </summary>
    public static int GetCurrentStepCompleteCount(QuestProgressInfo info, out bool allThrough)
    {
        allThrough = info.BossFightDone;
        if (info.Source is not { StageInfos.Length: > 0 } quest)
            return 0;
        int step = Math.Clamp(info.QuestStep, 0, quest.StageInfos.Length - 1);
        int needed = quest.StageInfos[step].ThroughCount;
        int done = info.CompletionCount;
        for (int i = 0; i < step; i++)
            done -= quest.StageInfos[i].ThroughCount;
        allThrough |= step == quest.StageInfos.Length - 1 && done > needed;
        return allThrough ? needed : Math.Min(needed, done);
    }

    public static bool IsAtBoss(QuestProgressInfo info) =>
        info.Source is { StageInfos.Length: > 0 } quest
        && GetCurrentStepCompleteCount(info, out bool allThrough) == quest.StageInfos.GetByIndex(info.QuestStep).ThroughCount
        && !allThrough;

    public static bool HavePassBossFight(QuestProgressInfo info, int stage) =>
        stage < (info.Source?.StageInfos.Length ?? 0) - 1 ? info.QuestStep >= stage : info.BossFightDone;

    /// <summary>Records a successful run. Beating a boss unlocks the next stage; other runs count until the boss appears.</summary>
    public static void CountSuccess(QuestProgressInfo info, int stage, bool boss)
    {
        if (info.Source is not { StageInfos.Length: > 0 } quest)
            return;
        int last = quest.StageInfos.Length - 1;
        if (info.BossFightDone)
            info.CompletionCount++;
        else if (stage != info.QuestStep)
            return;
        else if (boss)
            (info.BossFightDone, info.QuestStep) = (stage >= last, Math.Min(stage + 1, last));
        else if (GetCurrentStepCompleteCount(info, out _) < quest.StageInfos.GetByIndex(stage).ThroughCount)
            info.CompletionCount++;
    }
}
