namespace Morvex;

public static partial class RouteTable
{
    static partial void RouteEquipment(IMessageRoutes on)
    {
        on.On(HeroMessages.SyncEquipments, pieces =>
        {
            CloseTradeAndStorage();
            Gamer.Instance.SyncEquipments(pieces);
        });
        on.On(HeroMessages.AddEquipment, (source, piece) => Gamer.Instance.AddEquipment(piece, GainSourceHelper.Parse((int)source)));
        on.On(HeroMessages.EquipmentDeleted, (piece, source, left) =>
            Gamer.Instance.OnServerDeleted(piece, GainSourceHelper.Parse((int)source), left)
        );
    }
}
