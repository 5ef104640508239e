/*
 * Raises the inn's level and sells quest slots. Both requests run inside Booked, and both check
 * every condition before they pay and change the player's records. The inn's level also serves as
 * the measure for upgrade tasks.
 */
namespace Morvex.Realm;

/// <summary>The inn's level and its number of quest slots. The client has already changed both, and gets an answer only after a refusal.</summary>
sealed class InnArea : Area
{
    public InnArea(GameServer server)
        : base(server)
    {
        On(HeroMessages.UpgradeInn, player => Booked(player, () => Enlarge(player)));
        On(QuestMessages.BuyQuestSlot, (player, withCoins) => Booked(player, () => BuySlot(player, withCoins)));
        Measures(TaskType.UpgradeInn, (player, _) => player.BriefData.InnLevel);
    }

    static void Enlarge(Player player)
    {
        var zone = player.BriefData.NextInnZone();
        Refusal.Unless(player.BriefData.HasUnlockFeature(Feature.UnlockInnUpgradeicon), ErrorType.Forbid);
        Refusal.Unless(player.BriefData.InnLevel < GlobalVar.Inn_LevelMax, ErrorType.CountLimit);
        Refusal.Unless(player.KeeperLevel() >= zone.RequireKeeperLevel, ErrorType.NoEnoughLevel);
        player.Pay(GainSource.UpgradeInn, zone.UnlockCoin);
        player.BriefData.InnLevel++;
        // Comes after the increment, so that it works with the new level.
        player.OpenInnQuests();
    }

    static void BuySlot(Player player, bool withCoins)
    {
        int count = player.QuestSlots.Count;
        Refusal.Unless(player.BriefData.HasUnlockFeature(Feature.UnlockInn), ErrorType.Forbid);
        Refusal.Unless(count < GlobalVar.MaxQuestQueueSize, ErrorType.CountLimit);
        GameCalculator.GetBuyQuestSlotCost(count, out int coins, out int gems, out int level);
        // The keeper's level matters only when paying with coins; gems get round it.
        Refusal.Unless(!withCoins || player.KeeperLevel() >= level, ErrorType.NoEnoughLevel);
        // Only one price is charged: for 500 coins or 20 gems, the call passes either 500 and 0 or
        // 0 and 20.
        player.Pay(GainSource.AddQuestCapacity, withCoins ? coins : 0, withCoins ? 0 : gems);
        // Indexes start at 0, so the old count is the new index: a fourth slot gets 3.
        player.QuestSlots.Add(new() { SlotIndex = count });
    }
}
