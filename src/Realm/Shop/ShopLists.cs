namespace Morvex.Realm;

/// <summary>Sends the looks of the reception desk.</summary>
sealed class ShopLists(GameServer server) : Area(server)
{
    public override void SendLists(Player player)
    {
        player.Send(ShopMessages.UpdateReceptionDescView, player.DeskLooks.Owned, player.DeskLooks.Worn, 0);
    }
}

/// <summary>Looks of the reception desk.</summary>
[ProtoContract]
public sealed class DeskLooks
{
    [ProtoMember(1)]
    public List<int> Owned { get; } = [];

    [ProtoMember(2)]
    public int Worn { get; set; }
}
