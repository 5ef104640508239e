namespace Morvex.Realm;

/// <summary>Ranks keepers by the takings of their best sale fever, and of all their fevers together.</summary>
static class FeverRankings
{
    const int Listed = 50;

    /// <summary>
    /// For neighbours: `FirstHour` is how many hours they play before their first fever. `BestShare` and `HourlyShare` are what the best fever, and all fevers
    /// of one hour, bring as a share of an hour's takings.
    /// </summary>
    const double FirstHour = 0.8,
        BestShare = 0.3,
        HourlyShare = 0.22;

    static Ranking Best(GameServer server) => server.Ranking("best fever");

    static Ranking Total(GameServer server) => server.Ranking("all fevers");

    public static void Enter(Player player) =>
        Enter(player, player.DetailData.MyHighSaleInfo.SaleGainMaxOnce, player.DetailData.MyHighSaleInfo.SaleGainCount);

    /// <summary>Players who have sold nothing in a fever aren't ranked.</summary>
    static void Enter(Player player, long best, long total)
    {
        if (best < 1)
            return;
        Best(player.Server).Set(player.Id, best);
        Total(player.Server).Set(player.Id, total);
    }

    /// <summary>Neighbours have no shops, so their takings are estimated from their progress and a personal factor.</summary>
    static void EnterNeighbour(Player neighbour)
    {
        var standing = neighbour.Standing;
        double knack = 0.7 + 0.5 * neighbour.Server.DiceFor("fever", neighbour.Id).NextDouble(),
            hours = Math.Max(0, standing.Hours - FirstHour);
        long best = hours > 0 ? (long)(standing.CoinsPerHour * BestShare * knack) : 0;
        Enter(neighbour, best, best + (long)(standing.CoinsPerHour * HourlyShare * hours));
    }

    public static void Send(Player player, Push<int, int, List<SaleFeverPlayer>, List<SaleFeverPlayer>> kind)
    {
        var server = player.Server;
        foreach (var neighbour in server.Neighbours.Select(server.Find).OfType<Player>())
            EnterNeighbour(neighbour);
        player.Send(
            kind,
            Total(server).Place(player.Id),
            Best(server).Place(player.Id),
            Rows(player, Total(server)),
            Rows(player, Best(server))
        );
    }

    static List<SaleFeverPlayer> Rows(Player reader, Ranking ranking) =>
        [
            .. ranking
                .Top(Listed)
                .Select(entry => reader.Server.Find(entry.Id))
                .OfType<Player>()
                .Select(keeper => new SaleFeverPlayer
                {
                    UserID = keeper.Id,
                    Name = keeper.NameFor(reader),
                    Level = keeper.IsNeighbour ? keeper.Standing.Level : keeper.KeeperLevel(),
                    Info = new()
                    {
                        SaleGainMaxOnce = (int)Best(reader.Server).Score(keeper.Id),
                        SaleGainCount = Total(reader.Server).Score(keeper.Id),
                    },
                }),
        ];
}
