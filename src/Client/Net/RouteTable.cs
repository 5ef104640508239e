namespace Morvex;

/// <summary>
/// Assigns the server's messages to their handlers. Each feature has its own file with a method that is called here, and one line per message:
/// `on.On(ShopMessages.SyncExp, (exp, _) => ...)`. A message without a handler is logged once.
/// </summary>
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

    /// <summary>Shows the text for a refusal, or nothing for a reason that isn't listed. NoError as the last entry matches all reasons.</summary>
    static void ToastRefusal(ErrorType why, params ReadOnlySpan<(ErrorType Why, string Key)> texts)
    {
        foreach (var (known, key) in texts)
            if (known == why || known == ErrorType.NoError) // the last entry, for all other reasons
            {
                ClientUi.Instance.Toast(ClientUi.Text(key));
                return;
            }
    }

    static void Toast(string key, params object[] arguments) =>
        ClientUi.Instance.Toast(MultiStringHelper.Fill(ClientUi.Text(key), arguments));
}
