using System.Collections;

namespace Morvex;

/// The real shop with sample players in it, without a realm.
static class ShopSamples
{
    [Sample] static void ShopNew() => Enter(PlayerRecords.New);
    [Sample] static void ShopStocked() => Enter(() => Furnished(9));
    [Sample] static void ShopLarge() => Enter(() => Furnished(19));

    /// Stands in the shop when it returns.
    public static void Enter(Func<PlayerRecords> records)
    {
        GameController.Instance.Run(Entering(records));
        World.Instance.RunUntil(() => ShopController.Instance?.Context != null, 60, 1 / 60f);
    }

    static IEnumerator Entering(Func<PlayerRecords> records)
    {
        if (ConfigCache.ShopSourceArray.Length == 0) yield return SourceLoader.LoadSources(_ => { });
        var gamer = Gamer.NewInstance(records());
        (gamer.Name, gamer.UserID, LocalPlayer.UserID) = ("Rosie", 1, 1);
        yield return GameScenes.Load(World.Instance, GameController.ShopScene, _ => { });
    }

    /// Somebody who owns everything and has put most of it up.
    public static PlayerRecords Furnished(int level)
    {
        var player = PlayerRecords.WellStocked();
        player.Brief.ShopLevel = level;
        player.Furnish();
        return player;
    }
}
