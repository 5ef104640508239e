namespace Morvex;

/// Who hears which server message. Each feature has a file of its own with an operation that is called here,
/// and a line a message: `on.On(ShopMessages.SyncExp, (exp, _) => ...)`. What nobody hears is logged once.
public static partial class RouteTable
{
    public static void InitRouteTable(IMessageRoutes on)
    {
        RouteLogin(on);
        RouteCore(on);
        RouteTutorial(on);
        RouteShop(on);
        RouteCrafting(on);
        RouteFurniture(on);
        RouteHeroes(on);
        RouteEquipment(on);
        RouteQuests(on);
        RouteTown(on);
        RouteGuild(on);
        RouteMissions(on);
        RouteChat(on);
        RouteMail(on);
        RouteFactions(on);
        RouteRaid(on);
        RouteDungeon(on);
        RoutePurchases(on);
        RouteOffers(on);
        RouteFestivals(on);
        RouteGifts(on);
    }

    /// The text that belongs to a refusal; none for reasons that tell themselves.
    static void ToastRefusal(ErrorType why, params ReadOnlySpan<(ErrorType Why, string Key)> texts)
    {
        foreach (var (known, key) in texts)
            if (known == why || known == ErrorType.NoError) // the last one may serve for all others
            {
                Front.Instance.Toast(Front.Text(key));
                return;
            }
    }

    static void Toast(string key, params object[] arguments) => Front.Instance.Toast(MultiStringHelper.Fill(Front.Text(key), arguments));
}
