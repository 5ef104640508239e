namespace Morvex;

/// Who hears which server message. Each feature has a file of its own that implements its operation below,
/// with a line a message: `on.On(ShopMessages.SyncExp, (exp, _) => ...)`. What nobody hears is logged once.
public static partial class RouteTable
{
    public static void InitRouteTable(IMessageRoutes on)
    {
        RouteLogin(on);
        RouteCore(on);
        RouteApp(on);
        RouteTutorial(on);
        RouteShop(on);
        RouteCrafting(on);
        RouteFurniture(on);
        RouteHeroes(on);
        RouteEquipment(on);
        RouteQuests(on);
        RouteTown(on);
        RouteSocial(on);
        RouteDungeon(on);
        RouteEvents(on);
    }

    static partial void RouteApp(IMessageRoutes on);
    static partial void RouteTutorial(IMessageRoutes on);
    static partial void RouteShop(IMessageRoutes on);
    static partial void RouteCrafting(IMessageRoutes on);
    static partial void RouteFurniture(IMessageRoutes on);
    static partial void RouteHeroes(IMessageRoutes on);
    static partial void RouteEquipment(IMessageRoutes on);
    static partial void RouteQuests(IMessageRoutes on);
    static partial void RouteTown(IMessageRoutes on);
    static partial void RouteSocial(IMessageRoutes on);
    static partial void RouteDungeon(IMessageRoutes on);
    static partial void RouteEvents(IMessageRoutes on);
}
