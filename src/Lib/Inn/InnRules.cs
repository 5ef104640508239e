namespace Morvex.Lib;

/// Each level of the inn opens the next quest of the table, whose row holds the level's price.
public static class InnRules
{
    /// The last one for an inn that cannot grow any more.
    public static QuestSource NextInnZone(this GamerBriefData brief) =>
        ConfigCache.QuestConfig.Quests[Math.Min(brief.InnLevel + 1, ConfigCache.QuestConfig.Quests.Length - 1)];

    /// All that the inn's level allows and the player does not know yet.
    public static void OpenInnQuests(this IPlayerState player)
    {
        var known = player.DetailData.QuestProgressInfos;
        foreach (var quest in ConfigCache.QuestConfig.Quests)
            if (quest.InnLevelToUnlock <= player.BriefData.InnLevel && !known.Exists(progress => progress.DataID == quest.SourceID))
                known.Add(new() { DataID = quest.SourceID });
    }
}
