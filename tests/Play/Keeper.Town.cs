/*
 * Spends coins, goods and heroes on the town. Three habits pay for buildings through PayInto, each
 * for its own reason: the main task, a benefit for people, or plain growth; Unfinished gives them
 * their order of choice. Requests are heard first, then HelpTownsfolk refreshes each open one and
 * lets Help contribute to it or close it, with LendHeroes for those that want a fight. The bank
 * gets what is left at closing time. Each habit returns at most one act and leaves the rest to a
 * later call.
 */
namespace Morvex.Tests.Play;

/// <summary>Buildings, the requests of the townsfolk, the bank and the task board.</summary>
public sealed partial class Keeper
{
    static bool HasTown(Player me) => Has(me, Feature.UnlockFixTown);

    /// <summary>
    /// Finished tasks within a set are claimed one by one, and the reward of the set itself only
    /// when none of them is left.
    /// </summary>
    [Habit(Rank.Claim, every: 30)]
    Act? ClaimSets(Player me)
    {
        if (me.DetailData.SetsToClaim().FirstOrDefault() is not { } set)
            return null;
        return set.Tasks(me.DetailData).Find(task => task is { HaveAchievement: true, HaveGetRewards: false }) is { } done
            ? new("claims a task of a set", Look + Press, QuestMessages.RequireAchievementTask.Pack(set.TaskGroupType, done.DataID))
            : new("claims a set", Look + Press, QuestMessages.RequireAchievementGroupTask.Pack(set.TaskGroupType))
            {
                Note = $"{set.TaskGroupType}",
            };
    }

    // ---- buildings

    static Act PayInto(Player me, BuildingInfo building, long coins)
    {
        // Buys as many whole steps as the coins allow, up to the end of the level: 1,050 coins at
        // 300 a step make 3 steps, or 2 if only 2 are left. Callers must make sure that the coins
        // cover at least one step. The note is written only if this payment completes the level.
        // Levels count from 0, so a building at Level 3 is noted as going to 5.
        int steps = (int)Math.Min(building.StepsLeft, coins / building.LevelData!.SingleInvestCoin);
        return new("invests", Trip + Look + Press, TownMessages.BuildingInvest.Pack(building.DataID, true, steps))
        {
            Note =
                steps == building.StepsLeft && !me.LevelupLimit(building) ? $"{building.Source!.SourceName} to {building.Level + 2}" : null,
        };
    }

    [Habit(Rank.Claim, every: 60)]
    Act? RaiseBuilding(Player me) =>
        me.DetailData.BuildingInfos.Find(me.MayLevelUp) is { } full
            ? new("raises a building", Trip + Press, TownMessages.BuildingLevelUpEndLimit.Pack(full.DataID))
            {
                Note = $"{full.Source!.SourceName} to {full.Level + 2}",
            }
            : null;

    /// <summary>Invests in the building that the main task needs, or in the hall if that has to level up first.</summary>
    [Habit(Rank.Task, every: 20)]
    Act? BuildForTask(Player me)
    {
        var (goal, hall) = (MainTask(me), me.GetHallBuilding());
        // A building that is missing or held back by a limit is replaced by the hall. While the
        // bank is still locked, a task to use it leads to the market instead, under the same rule.
        var building = goal?.Type switch
        {
            TaskType.LevelUpBuilding or TaskType.UnlockBuilding => me.GetBuildingInfo(goal.Param1) is { } own && !me.LevelupLimit(own)
                ? own
                : hall,
            TaskType.TownInvestNCoin => Unfinished(me).FirstOrDefault(),
            TaskType.DepositUseBankOnce when !Has(me, Feature.Bank) => me.GetMallBuilding() is { } market && !me.LevelupLimit(market)
                ? market
                : hall,
            _ => null,
        };
        // Also turns away goals that need no building, and buildings with no steps left to pay.
        if (!HasTown(me) || building is not { StepsLeft: > 0, LevelData: { } level })
            return null;
        // Pay for at least three steps at a time, not for each one alone.
        return MustPay(me, (long)level.SingleInvestCoin * Math.Min(building.StepsLeft, 3))
            ? PayInto(me, building, me.DetailData.LongCoin)
            : null;
    }

    /// <summary>Returns the buildings that aren't finished: those that may level up come first, then the cheapest.</summary>
    static IEnumerable<BuildingInfo> Unfinished(Player me) =>
        me
            .DetailData.BuildingInfos.Where(building => building is { StepsLeft: > 0, ReachMaxLevel: false })
            .OrderBy(building => (me.LevelupLimit(building), building.LevelData!.SingleInvestCoin * building.StepsLeft));

    /// <summary>Invests in a building whose next level lifts a limit for heroes or workers, speeds up a scarce material or brings a new person.</summary>
    [Habit(Rank.Task, every: 120)]
    Act? BuildForPeople(Player me)
    {
        var (detail, goal) = (me.DetailData, MainTask(me)?.Type);
        // Tells whether an effect would help right now. A higher limit counts only if the hero or
        // worker concerned is already at the old one, faster production only for the scarce
        // material, and a new hero only if the main task is to hire one. A new worker is welcome
        // at any time.
        bool Frees(GamerCommand effect) =>
            effect.Type switch
            {
                GamerCommandType.Set_Hero_LevelLimit => detail.HeroInfos.Exists(hero =>
                    hero.DataID == effect.Target && hero.CurrentLevel >= hero.LevelLimit
                ),
                GamerCommandType.Set_Worker_LevelLimit => detail.WorkerInfos.Exists(worker =>
                    worker.DataID == effect.Target && worker.CurrentLevel >= worker.LevelLimit
                ),
                GamerCommandType.Set_Resource_ProductSpeed => Scarce(me) == (ResourceType)effect.Target,
                GamerCommandType.Unlock_Hero => goal == TaskType.HireHero,
                GamerCommandType.Unlock_Worker => true,
                _ => false,
            };
        // Looks at the effects of the next level, which exists because Unfinished leaves out
        // buildings at their highest level. Its order makes the first match the cheapest.
        var house = HasTown(me)
            ? Unfinished(me)
                .FirstOrDefault(building =>
                    !me.LevelupLimit(building) && building.Source!.LevelDatas[building.Level + 1].LevelEffect.Any(Frees)
                )
            : null;
        // The price covers all remaining steps, so paying it completes the level and brings the
        // effect at once.
        long price = house == null ? 0 : (long)house.LevelData!.SingleInvestCoin * house.StepsLeft;
        // The price may be at most a 25th of the income so far: 4,000 coins need an income of
        // 100,000.
        return house != null && price * 25 <= detail.business_income_count && Affords(me, price) ? PayInto(me, house, price) : null;
    }

    /// <summary>Invests in the hall whenever it may level up, and in other buildings with up to half of the spare coins.</summary>
    [Habit(Rank.Growth, every: 90)]
    Act? Build(Player me)
    {
        if (!HasTown(me))
            return null;
        // Returns even if the coins don't suffice, so this habit saves for the hall before it pays
        // for anything else.
        if (me.GetHallBuilding() is { StepsLeft: > 0 } hall && !me.LevelupLimit(hall))
            return Spare(me) >= (long)hall.LevelData!.SingleInvestCoin * Math.Min(hall.StepsLeft, 3) ? PayInto(me, hall, Spare(me)) : null;
        // Half of the spare coins must cover the whole rest of the level: 10 steps of 100 need
        // 2,000 to spare. PayInto is given the full sum but stops at the last step, so it spends
        // 1,000.
        return
            Unfinished(me).FirstOrDefault() is { } next
            && !me.LevelupLimit(next)
            && Spare(me) / 2 >= (long)next.LevelData!.SingleInvestCoin * next.StepsLeft
            ? PayInto(me, next, Spare(me))
            : null;
    }

    // ---- requests

    [Habit(Rank.Chore, every: 60)]
    Act? HearRequest(Player me) =>
        HasTown(me)
        && Array.Find(ConfigCache.TownEventSourceArray, row =>
            !me.TownEvents.Exists(held => held.TownEventSourceID == row.SourceID) && TriggerConditions.Holds(row.TriggerCondition, me)
        )
            is { } open
            ? new("hears a request", Trip + Story, TownMessages.RequestTownEvent.Pack(open.SourceID))
            : null;

    [Habit(Rank.Task, every: 30)]
    Act? HelpTownsfolk(Player me)
    {
        foreach (var held in me.TownEvents.Where(held => !held.IsCompleted))
        {
            // Must come before Help, which decides by the state of the request and its progress.
            held.Refresh();
            if (Help(me, held) is { } act)
                return act;
        }
        return null;
    }

    /// <summary>
    /// Returns the next act for one request, or null if nothing can be given yet. Goods that are
    /// missing may be reported through Needs on the way, even if the result is null.
    /// </summary>
    Act? Help(Player me, TownEventInfo held)
    {
        int id = held.TownEventSourceID;
        // The kind of the only objective, or None if there are several. It selects the messages
        // below, because requests for coins alone or for a fight alone have their own.
        var only = held.Progresses is [var one] ? one.Objective!.Type : TownEventObjectiveType.None;
        if (held.IsSatify)
        {
            var done = only switch
            {
                TownEventObjectiveType.Coin_Count => TownMessages.DoneCoinTownEvent,
                TownEventObjectiveType.HeroQuest_Number_Power_Duration => TownMessages.FightTownEventDone,
                _ => TownMessages.DoneSupplyTownEvent,
            };
            return new("meets a request", Story, done.Pack(id)) { Note = $"{id}" };
        }
        if (only == TownEventObjectiveType.HeroQuest_Number_Power_Duration)
            return LendHeroes(me, id, held.Progresses[0]);
        // Requests that unlock a building or that the main task asks for are worth saving for.
        bool pressing =
            held.Source!.Rewards.FindByType(GamerCommandType.Unlock_Building) != null
            || MainTask(me) is { Type: TaskType.DoneTownEventCount } goal && (goal.Param1 == 0 || goal.Param1 == id);
        // Index runs before the filter, so `index` stays the objective's place in the full list,
        // as the supply message expects. If the first objective is met and the second isn't, it is
        // 1.
        foreach (var (index, progress) in held.Progresses.Index().Where(one => !one.Item.IsSatisfied))
        {
            var wanted = progress.Objective!;
            // Only the rest is due: 10 wanted and 4 given leave 6.
            int missing = wanted.Amount - progress.InvestCount;
            if (wanted.Type == TownEventObjectiveType.Equipment_ID_Quality_Count && wanted.EquipmentQuality == Quality.Common)
                Needs(wanted.Param1, missing);
            // The whole missing amount must be there. For coins, a pressing request goes through
            // MustPay, while any other may take at most half of what is spare: 500 coins need
            // 1,000.
            bool has =
                wanted.Type != TownEventObjectiveType.Coin_Count ? wanted.Held(me) >= missing
                : pressing ? MustPay(me, missing)
                : Spare(me) / 2 >= missing;
            if (has)
                return new(
                    "helps the townsfolk",
                    Trip + Press,
                    only == TownEventObjectiveType.Coin_Count
                        ? TownMessages.StepDoCoinTownEvent.Pack(id, missing)
                        : TownMessages.StepSupplyTownEvent.Pack(id, index)
                );
        }
        return null;
    }

    /// <summary>
    /// Sends the strongest free heroes up to the request's limit, provided nobody has been lent to
    /// it yet and their joint power meets the requirement.
    /// </summary>
    static Act? LendHeroes(Player me, int id, TownEventObjectiveProgress quest)
    {
        var team = me
            .DetailData.HeroInfos.Where(hero => hero.isNormal)
            .OrderByDescending(hero => me.Power([hero]))
            .Take(quest.Objective!.HeroCountLimit)
            .ToList();
        return quest.QuestHerosID.Count == 0 && team.Count > 0 && me.Power(team) >= quest.Objective.ForceRequirement
            ? new("lends heroes", Trip + 3 * Press, TownMessages.FightTownEventBegin.Pack(id, team.ConvertAll(hero => hero.DataID)))
            : null;
    }

    // ---- the bank

    /// <summary>Deposits everything left at the end of the day, and collects the interest.</summary>
    [Habit(Rank.Chore, every: 60)]
    Act? AtTheBank(Player me)
    {
        if (!Has(me, Feature.Bank))
            return null;
        // A running deposit ends the method here, so a new one is made only after the old one has
        // been collected.
        if (me.Bank.Deposit is { } deposit)
            return deposit.HasMaturity ? new("collects interest", Trip + Press, TownMessages.GetBankDepositInfo.Pack()) : null;
        var level = BankClientLevelSource.VIPLevelSource(me.Bank.Profit)!;
        // In the last 90 seconds of the day this is the number of whole shares the coins allow, up
        // to the limit of the level. With 1,000 coins, shares of 300 and a limit of 2, it is 2.
        // Earlier in the day it is 0.
        long shares = Math.Min(level.DepositCount, SecondsLeft < 90 ? me.DetailData.LongCoin / level.OnceDeposit : 0);
        // A main task that asks for a deposit gets the smallest possible one, at any time of day.
        if (shares == 0 && MainTask(me)?.Type == TaskType.DepositUseBankOnce && MustPay(me, level.OnceDeposit))
            shares = 1;
        // Periods are in minutes. The last row shorter than a day is taken, and Last throws if
        // there is none.
        var product = ConfigCache.BankProductSourceArray.Last(row => row.Period < TimeSpan.MinutesPerDay);
        return shares > 0
            ? new("deposits", Trip + 3 * Press, TownMessages.NewBankDepositInfo.Pack(product.SourceID, (int)shares * level.OnceDeposit))
            : null;
    }
}
