namespace Morvex.Realm;

/// Running quests.
sealed class QuestLists(GameServer server) : Area(server)
{
    public override void SendLists(Player player)
    {
        player.Send(QuestMessages.InitQuestSlots, player.QuestSlots);
    }
}
