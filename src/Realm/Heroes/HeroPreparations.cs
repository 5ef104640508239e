namespace Morvex.Realm;

/// <summary>Sets up accounts for testing heroes and quests.</summary>
static class HeroPreparations
{
    const int Bram = 1,
        Kofi = 3,
        SoulLevel = 12,
        Plenty = 40;

    static readonly int[] unlucky = [4, 5, 6];

    /// <summary>Sets up a small inn where Kofi can be hired, no special resources, and a team whose quest is about to fail.</summary>
    [Prepares("heroes")]
    static void WithAnUnluckyTeam(Player player)
    {
        var detail = player.DetailData;
        detail.HeroInfos.RemoveAll(hero => hero.DataID > unlucky[^1]);
        detail.HeroInfos.ForEach(hero => hero.Level = hero.LevelLimit = SoulLevel);
        player.Hero(Kofi).State = HeroState.UnHired;
        (player.BriefData.InnLevel, detail.QuestProgressInfos) = (0, [new() { DataID = 1 }]);
        AwaitFinds(detail);
        player.Equipments.Clear();
        foreach (var weapon in ConfigCache.EquipmentConfig.GetSources([.. player.Hero(Bram).Source!.GetCanEquipTypes(0)]).Take(4))
            player.Give(new GamerCommand(GamerCommandType.Add_GreatEquipment_Count, weapon.SourceID, 1), GainSource.GMGrant);
        SendToLose(player, [.. unlucky.Select(player.Hero)]);
        player.Guides.RemoveAll(guide => guide.GetStepData(0)?.ActiveCondition_Other == TeachOtherConditions.QuestHeroHurted);
    }

    /// <summary>Gives the player everything needed for the fourth tier of equipment, except the special resources.</summary>
    static void AwaitFinds(GamerDetailData detail)
    {
        detail.SpecialResourcesInfo.Clear();
        detail.WorkerInfos[0].CraftPointsAssign = [.. Enumerable.Repeat(Plenty, GlobalVar.CraftTypeCount)];
        foreach (var stock in detail.ResourcesInfo.Values)
            stock.CurrentCount = Math.Max(stock.CurrentCount, Plenty);
    }

    static void SendToLose(Player player, List<HeroInfo> team)
    {
        var (now, index) = (SystemClock.UtcNow, player.QuestSlots.Count);
        team.ForEach(hero => DressPoorly(player, hero));
        player.QuestSlots.Add(
            new()
            {
                SlotIndex = index,
                QuestID = 1,
                QuestHeroList = [.. unlucky],
                BeginTime = now,
                CompletionTime = now.AddHours(1),
            }
        );
        player.QuestLog.Runs[index] = new() { QuestId = 1, Exp = player.TeamExp(team, 100) };
        player.Occupy(team, HeroState.Questing, now.AddHours(1), tell: false);
    }

    /// <summary>Equips the hero with beginner's gear, which soon breaks at their level.</summary>
    static void DressPoorly(Player player, HeroInfo hero)
    {
        for (int slot = 0; slot < GlobalVar.HeroEquipmentSlotCount; slot++)
        {
            var goods = ConfigCache.EquipmentConfig.GetSources([.. hero.Source!.GetCanEquipTypes(slot)]).MinBy(row => row.Level)!;
            player.Give(new GamerCommand(GamerCommandType.Add_CommonEquipment_Count, goods.SourceID, 1), GainSource.GMGrant);
            (player.Equipments[^1].EquippedHeroID, player.Equipments[^1].EquippedSlotIndex) = (hero.DataID, slot);
        }
    }
}
