namespace Morvex.Realm;

/// Equipment and soul equipment; the heroes themselves stand in the detail record.
sealed class HeroLists(GameServer server) : Area(server)
{
    public override void SendLists(Player player)
    {
        player.SendEquipments();
        player.Send(HeroMessages.SyncAllSoulEquips, player.SoulEquips);
    }
}
