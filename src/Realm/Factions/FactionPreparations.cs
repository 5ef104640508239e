namespace Morvex.Realm;

/// <summary>Sets up accounts for testing factions and the raid.</summary>
static class FactionPreparations
{
    static void Stock(Player player, int equipment, int count) =>
        player.Give(new GamerCommand(GamerCommandType.Add_CommonEquipment_Count, equipment, count), GainSource.GMGrant);

    /// <summary>Puts the player one order short of the first prestige reward, with the goods for all lines of that order but the last.</summary>
    [Prepares("factions")]
    static void WithGoodsForAnOrder(Player player)
    {
        var server = player.Server;
        FactionLife.Advance(server.Factions, SystemClock.UtcNow, server.DiceFor);
        var order = FactionOffer.Draw(player, server.Factions[0], server.Dice);
        player.FactionOrders.Clear();
        player.FactionOrders.Add(order);
        player.Equipments.Clear();
        player.Repertoire().ForEach(goods => Stock(player, goods.SourceID, 1));
        order.PurchaseItems[..^1].ForEach(line => Stock(player, line.EquipmentID, order.PuchaseCount));
        var relation = player.Relation(order.LegionID);
        (relation.Prestige, relation.BadgeCount) = (relation.Source!.PrestigeStagesInfo[0].AchievePrestige - 1, 5);
    }

    /// <summary>
    /// Gives the player supplies for the first war, and heroes who are strong enough for its easy fights. The war's tutorials haven't been shown yet.
    /// </summary>
    [Prepares("raid")]
    static void WithSupplies(Player player)
    {
        const int heroLevel = 24;
        var server = player.Server;
        FactionLife.Advance(server.Factions, SystemClock.UtcNow, server.DiceFor);
        if (player.DetailData.EvilWarSelfInfo == null)
            new RaidClock(server, SystemClock.UtcNow).Enrol(player);
        player.War.PrepareRequirements.ForEach(need => Stock(player, need.EquipmentID, need.RequireCount));
        foreach (var hero in player.DetailData.HeroInfos)
            hero.Level = hero.LevelLimit = heroLevel;
        player.Guides.RemoveAll(guide => guide.MyGuideSource!.SourceName.StartsWith("EvilWar"));
    }
}
