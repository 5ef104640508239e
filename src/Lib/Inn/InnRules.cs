namespace Morvex.Lib;

/// <summary>Each level of the inn unlocks the next quest in the table. The quest's row has the price of that level.</summary>
public static class InnRules
{
    /// <summary>The quest that the next level unlocks, or the last quest if the inn is at its highest level.</summary>
    public static QuestSource NextInnZone(this GamerBriefData brief) =>
        ConfigCache.QuestConfig.Quests[Math.Min(brief.InnLevel + 1, ConfigCache.QuestConfig.Quests.Length - 1)];

    /// <summary>Adds all quests that the inn's level allows and the player doesn't have yet.</summary>
    public static void OpenInnQuests(this IPlayerState player)
    {
        var known = player.DetailData.QuestProgressInfos;
        foreach (var quest in ConfigCache.QuestConfig.Quests)
            if (quest.InnLevelToUnlock <= player.BriefData.InnLevel && !known.Exists(progress => progress.DataID == quest.SourceID))
                known.Add(new() { DataID = quest.SourceID });
    }
}
