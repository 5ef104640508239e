/*
 * Looks up the player's store order record by name on each access.
 */
namespace Morvex.Realm;

public sealed partial class Player
{
    internal OrderBook OrderBook => Record<OrderBook>("order book");
}
