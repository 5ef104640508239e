/*
 * Sets up sample scenes for the fever windows and for the shop before and during a fever. Seasoned
 * builds the player that all scenes share, and Rank puts that player among nine bots in both
 * rankings. The account and result scenes call Rank before they open their window, while the two
 * shop scenes pass a player to ShopSamples.Enter.
 */
namespace Morvex;

static class FeverSamples
{
    static readonly string[] rivals =
    [
        "Cogsworth [bot]",
        "Tock [bot]",
        "Sprocket [bot]",
        "Widget [bot]",
        "Ratchet [bot]",
        "Pinion [bot]",
        "Bobbin [bot]",
        "Gimbal [bot]",
        "Rivet [bot]",
    ];

    /// <summary>A player with twelve past fevers, the last of them the best.</summary>
    static PlayerRecords Seasoned(int shop = 9)
    {
        var player = Veteran.WithShop(shop);
        var record = player.Detail.MyHighSaleInfo = new()
        {
            CountTimes = 12,
            MyTickets = 2,
            isSetActive = true,
            NextTicketTime = SystemClock.UtcNow.AddMinutes(47),
        };
        // The counts repeat 1, 2, 3, so nine kinds make 18 pieces, each sold at twice its base
        // price. The records below are taken from this fever and need the loop to have run.
        foreach (var (i, piece) in player.Equipments.Take(9).Index())
            record.LastRec[piece.Key] = new()
            {
                TheCount = 1 + i % 3,
                TheGain = 2 * (1 + i % 3) * GameFormula.getEquipmentBasePrice(piece.DataID, piece.eQuality),
            };
        (record.SaleMaxOnce, record.SaleGainMaxOnce, record.newHighScore) = (record.LastPieces(), record.LastTakings(), true);
        (record.SaleCount, record.SaleGainCount) = (9 * record.SaleMaxOnce, 8L * record.SaleGainMaxOnce);
        (record.UPriceGainCurrent, record.UPriceGain) = (record.SaleGainMaxOnce / 2, record.SaleGainCount / 2);
        (player.Detail.ExcitedProgress, player.Detail.ExcitedProgressNow) = (5_840, 9_000);
        return player;
    }

    static void Rank()
    {
        var me = SampleWorld.Play(Seasoned());
        (me.Name, me.UserID) = ("Rosie", 1);
        int best = me.DetailData.MyHighSaleInfo.SaleGainMaxOnce;
        // One list serves both rankings, so both values must fall in the same order. The rivals'
        // single fevers are 1.15, 1.05, 0.95 times the player's best and so on; their totals are
        // 9.5, 8.5, 7.5 times it. With 1 and 8, the player belongs at index 2 in both.
        List<SaleFeverPlayer> players =
        [
            .. rivals.Select(
                (name, i) =>
                    new SaleFeverPlayer
                    {
                        UserID = i + 2,
                        Name = name,
                        Level = 24 - i,
                        Info = new() { SaleGainMaxOnce = best * (23 - i * 2) / 20, SaleGainCount = best * (19 - i * 2) / 2 },
                    }
            ),
        ];
        players.Insert(
            2,
            new()
            {
                UserID = me.UserID,
                Name = me.Name,
                Level = me.Level,
                Info = me.DetailData.MyHighSaleInfo,
            }
        );
        // Places start at 0 here, so 2 is shown as third.
        LastFeverList.SetRanks(2, 2, players, players);
    }

    [Sample]
    static void FeverAccount()
    {
        Rank();
        SaleFeverAccount.Open();
    }

    [Sample]
    static void FeverRanking()
    {
        FeverAccount();
        // The account window is looked up only after the world has settled, and the lookup relies
        // on it being open by then.
        SampleWorld.Settle(World.Instance, 0);
        UIManager.TryGetWindow<SaleFeverAccount>()!.pages.DoSelect(1);
    }

    [Sample]
    static void FeverResult()
    {
        Rank();
        LastFeverList.Open();
    }

    /// <summary>A sale fever in the largest shop, with its crowd.</summary>
    [Sample]
    static void FeverRunning()
    {
        ShopSamples.Enter(() =>
        {
            var player = Seasoned(ConfigCache.ShopSourceArray.Length - 1);
            (player.Detail.InExcitMode, player.Detail.ExcitedEndTime) = (1, SystemClock.UtcNow.AddSeconds(player.Detail.FeverSeconds()));
            return player;
        });
        ShopController.Instance!.Object.Add<SampleCrowd>().Trades = true;
    }

    [Sample]
    static void FeverReady() =>
        ShopSamples.Enter(() =>
        {
            var player = Seasoned();
            // Filling the progress up to its goal, with the two tickets from Seasoned, brings up
            // the panel's EnergyFull state.
            player.Detail.ExcitedProgress = player.Detail.ExcitedProgressNow;
            return player;
        });
}
