namespace Morvex.Realm;

/// Decorations travel apart from the other furniture.
sealed class FurnitureLists(GameServer server) : Area(server)
{
    public override void SendLists(Player player)
    {
        player.Send(FurnitureMessages.SendSyncAllDecorations, player.Decorations);
        player.Send(FurnitureMessages.SendSyncAllSplitDecorations, player.SplitDecorations);
        player.SendDecorationPoints();
    }
}
