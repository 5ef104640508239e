namespace Morvex.Realm;

/// <summary>Sends equipment and soul equipment. The heroes themselves are in the player's detail data.</summary>
sealed class HeroLists(GameServer server) : Area(server)
{
    public override void SendLists(Player player)
    {
        player.SendEquipments();
        player.Send(HeroMessages.SyncAllSoulEquips, player.SoulEquips);
    }
}
