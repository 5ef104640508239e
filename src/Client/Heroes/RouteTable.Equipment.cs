/*
 * Connects equipment messages to the player's data; a full sync first closes trade and storage, so
 * they don't keep showing pieces from the replaced list.
 */
namespace Morvex;

public static partial class RouteTable
{
    static void RouteEquipment(IMessageRoutes on)
    {
        on.On(HeroMessages.SyncEquipments, pieces =>
        {
            CloseTradeAndStorage();
            Me.SyncEquipments(pieces);
        });
        on.On(HeroMessages.AddEquipment, (source, piece) => Me.AddEquipment(piece, GainSourceHelper.Parse((int)source)));
        on.On(HeroMessages.EquipmentDeleted, (piece, source, left) => Me.OnServerDeleted(piece, GainSourceHelper.Parse((int)source), left));
    }
}
