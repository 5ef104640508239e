namespace Morvex.Realm;

/// <summary>Sends the decorations. Other furniture is part of the player's detail data.</summary>
sealed class FurnitureLists(GameServer server) : Area(server)
{
    public override void SendLists(Player player)
    {
        player.Send(FurnitureMessages.SendSyncAllDecorations, player.Decorations);
        player.Send(FurnitureMessages.SendSyncAllSplitDecorations, player.SplitDecorations);
        player.SendDecorationPoints();
    }
}
