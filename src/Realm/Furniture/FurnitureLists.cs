using Morvex.Lib;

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

public sealed partial class Player
{
    public List<DecorationInfo> Decorations => Record("decorations", () => New.Decorations);
    public SplitDecorationInfo SplitDecorations => Record<SplitDecorationInfo>("split decorations");

    public void SendDecorationPoints() => Send(FurnitureMessages.SyncDecorationPoints, this.GetDecorationPoints());
}
