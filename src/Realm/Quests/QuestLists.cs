namespace Morvex.Realm;

/// <summary>Sends the player's running quests.</summary>
sealed class QuestLists(GameServer server) : Area(server)
{
    public override void SendLists(Player player)
    {
        player.Send(QuestMessages.InitQuestSlots, player.QuestSlots);
    }
}
