using Morvex.Lib;

namespace Morvex.Realm;

/// Running quests, weekly challenges and achievements.
sealed class QuestLists(GameServer server) : Area(server)
{
    public override void SendLists(Player player)
    {
        player.Send(QuestMessages.InitQuestSlots, player.QuestSlots);
        player.Send(QuestMessages.SyncWeekChallengeData, [], 0, false);
        player.Send(QuestMessages.SyncAllGamerAchieve, player.Achievements);
    }
}
