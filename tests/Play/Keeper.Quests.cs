/*
 * Runs the inn: enlarges it, buys and improves quest slots, sends teams out and welcomes them
 * back. SendTeam ties the file together: it ranks the open quests with WorthOfFind, then asks
 * TeamFor for heroes until a quest gets a team. WelcomeTeam later closes the finished quest in its
 * slot. No plan is kept between calls, because each habit works everything out again from the
 * player's state.
 */
namespace Morvex.Tests.Play;

// The inn and its quests.
public sealed partial class Keeper
{
    /// <summary>
    /// At this number in stock and on the way together, WorthOfFind rates a find at 0.
    /// </summary>
    const int PlentyOfFinds = 80;

    [Habit(Rank.Task, every: 60)]
    Act? EnlargeInn(Player me)
    {
        var zone = me.BriefData.NextInnZone();
        if (
            !Has(me, Feature.UnlockInnUpgradeicon)
            || me.BriefData.InnLevel >= GlobalVar.Inn_LevelMax
            || me.KeeperLevel() < zone.RequireKeeperLevel
        )
            return null;
        // The price goes through MustPay if the main task asks for the upgrade, if a known recipe
        // needs a find that no open quest yields, or if the main task's boss belongs to this zone
        // or a later one. Otherwise the spare coins must be twice the price: 5,000 needs 10,000 to
        // spare.
        bool pays =
            MainTask(me)?.Type == TaskType.UpgradeInn ? MustPay(me, zone.UnlockCoin)
            : repertoire.Exists(known =>
                known.Goods.Blueprints.RequireSpecialResources.Any(need =>
                    !me.DetailData.QuestProgressInfos.Exists(open => open.Source!.SpecialResourceID == need.ID)
                )
            )
            || MainTask(me) is { Type: TaskType.QuestKillBoss } boss && boss.Param1 >= zone.SourceID
                ? MustPay(me, zone.UnlockCoin)
            : Spare(me) >= 2 * zone.UnlockCoin;
        return pays ? new("enlarges the inn", Trip + 2 * Press, HeroMessages.UpgradeInn.Pack()) : null;
    }

    /// <summary>
    /// A new slot is bought only if there are more heroes than slots, as it would otherwise stay
    /// empty.
    /// </summary>
    [Habit(Rank.Growth, every: 120)]
    Act? BuyQuestSlot(Player me) =>
        Has(me, Feature.UnlockInn)
        && me.QuestSlots.Count < GlobalVar.MaxQuestQueueSize
        && GameCalculator.GetBuyQuestSlotCost(me.QuestSlots.Count, out int coins, out _, out int level)
        && me.KeeperLevel() >= level
        && Company(me).Count > me.QuestSlots.Count
        && Invests(me, coins)
            ? new("buys a quest slot", Trip + 2 * Press, QuestMessages.BuyQuestSlot.Pack(true))
            : null;

    [Habit(Rank.Growth, every: 300)]
    Act? MakeQuestSlotSenior(Player me) =>
        Has(me, Feature.UnlockSeniorQuest)
        && me.QuestSlots.Find(slot => slot.Level == 0) is { } plain
        && Treats(me, TeamRules.SeniorSlotPrice(me.QuestSlots))
            ? new("makes a quest slot senior", Trip + 2 * Press, QuestMessages.UpgradeQuestSlot.Pack(plain.SlotIndex))
            : null;

    [Habit(Rank.Claim, every: 60)]
    Act? WelcomeTeam(Player me) =>
        me.QuestSlots.Find(slot => !slot.IsEmpty && slot.CompletionTime <= Now) is { } back
            ? new("welcomes a team", Trip + Look + Press, QuestMessages.QuestIsDone.Pack(back.QuestID, back.SlotIndex))
            : null;

    /// <summary>
    /// Returns the smallest and weakest team that is sure to win, or else the best one, or null if that is below `leastTier`. `free`
    /// begins with the strongest hero.
    /// </summary>
    static List<HeroInfo>? TeamFor(Player me, List<HeroInfo> free, int power, int leastTier)
    {
        // Tries teams of one hero first, then two, and so on, sliding a window up from the weak
        // end of the list. With five free heroes and a count of 2, it starts at index 3, then 2, 1
        // and 0. Only neighbours in the list are combined, and the order of `free` is what makes
        // the first hit the weakest.
        for (int count = 1; count <= Math.Min(free.Count, me.TeamLimit); count++)
        for (int first = free.Count - count; first >= 0; first--)
            if (TeamRules.Tier(me.Power(free.GetRange(first, count)), power) == TeamRules.BestTier)
                return free.GetRange(first, count);
        // No team is sure to win, so the strongest heroes up to the team limit are the best on
        // offer.
        var all = free.Take(me.TeamLimit).ToList();
        return TeamRules.Tier(me.Power(all), power) >= leastTier ? all : null;
    }

    /// <summary>Rates a find by the price of the best recipe that needs it, and by how few are in stock or on their way.</summary>
    double WorthOfFind(Player me, int find)
    {
        // Counts what the teams now out will bring home, so that they aren't all sent for the same
        // find.
        int sentFor = me
            .QuestSlots.Where(slot => ConfigCache.QuestConfig.Quests.GetBySourceID(slot.QuestID)?.SpecialResourceID == find)
            .Sum(slot => slot.SpecResRewardCount);
        // Find stops at the first match, which is the most expensive recipe because of the
        // repertoire's order. A find that no recipe needs gets the price 0.
        int price = repertoire.Find(known => known.Goods.Blueprints.RequireSpecialResources.Any(need => need.ID == find))?.Goods.Price ?? 0;
        // A price of 9,999 gives a root of 100: with none in stock the worth is 10, with 10 it is
        // 5, and with 80 it is 0. The 1 keeps a find without a recipe slightly above zero, so its
        // quest isn't ruled out.
        return me.getSpecResourceCount(find) + sentFor >= PlentyOfFinds
            ? 0
            : Math.Sqrt(1 + price) / (10.0 + me.getSpecResourceCount(find) + sentFor);
    }

    /// <summary>Sends a team on the quest that the main task names, or else for the finds in shortest supply. Long quests are left for the night.</summary>
    [Habit(Rank.Chore, every: 30)]
    Act? SendTeam(Player me)
    {
        if (!Has(me, Feature.UnlockInn) || me.QuestSlots.Find(slot => slot.IsEmpty) is not { } slot)
            return null;
        var company = Company(me);
        // Keeps the order of the company, which TeamFor depends on.
        var free = company.FindAll(hero => hero.isNormal);
        if (free.Count == 0)
            return null;
        var goal = MainTask(me);
        int asked = goal is { Type: TaskType.QuestKillBoss or TaskType.AssignHeroDoQuest } ? goal.Param1 : 0;
        // A team that may well fail is only sent if no stronger hero is due back.
        int leastTier = Leaving || free.Take(me.TeamLimit).SequenceEqual(company.Take(me.TeamLimit)) ? 1 : 2;
        // The quest asked for passes at any hour, and at closing time so does every other, except
        // a boss fight already under way. Otherwise a quest needs a useful find, or a main task to
        // upgrade a hero, and must fit into the day with a quarter to spare: 1,000 seconds of
        // exploring need more than 1,250 left. Near the evening longer ones are let in too, and
        // their worth counts double so that they come first. Equal quests go by the higher DataID.
        var quests =
            from open in me.DetailData.QuestProgressInfos
            let worth = WorthOfFind(me, open.Source!.SpecialResourceID)
            let inTime = QuestDemand.Of(open).Stage.ExploreSeconds * 1.25 < SecondsLeft
            where !me.QuestSlots.Exists(other => other.QuestID == open.DataID && other.BossFight)
            where
                open.DataID == asked
                || Leaving
                || (worth > 0 || goal?.Type == TaskType.UpgradeHero) && (inTime || SecondsLeft < 3 * Evening)
            orderby open.DataID == asked descending, worth * (inTime || Leaving ? 1 : 2) descending, open.DataID descending
            select open;
        // A quest for which no team is good enough is passed over, so a less wanted one may still
        // use the slot.
        foreach (var quest in quests)
            if (TeamFor(me, free, QuestDemand.Of(quest).Power, leastTier) is { } team)
                return new(
                    "sends a team",
                    Trip + Look + 3 * Press,
                    QuestMessages.StartQuest.Pack(quest.DataID, slot.SlotIndex, me.Power(team), team.ConvertAll(hero => hero.DataID), Now)
                );
        return null;
    }
}
