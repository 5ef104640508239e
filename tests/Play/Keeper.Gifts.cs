namespace Morvex.Tests.Play;

/// <summary>The calendar, the lottery, the pass and festivals. The keeper takes everything that is free.</summary>
public sealed partial class Keeper
{
    [Habit(Rank.Claim, every: 600)]
    Act? SignIn(Player me)
    {
        var today = SystemClock.ServerDate(Now);
        var month = SignInRules.FirstOfMonth(today);
        if (!me.SignIns.Days.Exists(day => SystemClock.ServerDate(day.UtcDate) == today))
            return new("signs the calendar", Look + Press, GiftMessages.RequestSign.Pack(today));
        int signed = me.SignIns.Days.Count(day => day.IsInMonth(month));
        foreach (var (step, needed) in SignInRules.Thresholds.Index())
            if (signed >= needed && !me.SignIns.HasTaken(month, step))
                return new("takes a reward of the month", Press, GiftMessages.RequestMonthSignReward.Pack(step));
        return null;
    }

    [Habit(Rank.Claim, every: 600)]
    Act? GoodMorning(Player me) =>
        me.LoginSeries?.Due(me.DetailData) != null
            ? new("takes a login reward", Look + Press, GiftMessages.GetAccumulateLoginReward.Pack())
            : null;

    [Habit(Rank.Chore, every: 120)]
    Act? DrawFurniture(Player me)
    {
        var pool = ConfigCache.FurnitureLotterySourceArray.First(row => row.Type == LotteryType.General);
        bool paid = me.DetailData.NextFreeFurnitureLotteryDate <= Now || me.DetailData.FurnitureCoin >= pool.CostCoinOne;
        return paid && Has(me, Feature.UnlockFurnitureLottery)
            ? new("draws furniture", Trip + Press, GiftMessages.AskForFurnitureLottery.Pack(pool.SourceID, 1, false))
            : null;
    }

    [Habit(Rank.Claim, every: 300)]
    Act? TakeBadges(Player me)
    {
        if (me.Achievements.Find(held => held.RewardStep < held.Step) is { } achievement)
            return new("takes an achievement", Look + Press, QuestMessages.GetAchieveReward.Pack(achievement.DataID));
        if (me.Challenges.Tasks.Find(task => task is { HaveAchievement: true, HaveGetRewards: false }) is { } challenge)
            return new("takes a challenge", Look + Press, QuestMessages.DoneOneChallenge.Pack(challenge.SubIndex));
        if (me.Challenges is { AllDone: true, LastRewardTaken: false })
            return new("finishes the week's challenges", Press, QuestMessages.GetChallengeAllDoneReward.Pack());
        int level = me.Business.NormalTaken.Count + 1;
        return me.Business.Progress.Reached(level, normal: true) != null
            ? new("takes a reward of the pass", Look + Press, TownMessages.GetBusinessLevelReward.Pack(level, true))
            : null;
    }

    [Habit(Rank.Claim, every: 300)]
    Act? Celebrate(Player me)
    {
        if (me.Festival is not { Row: { } row, Info: { } info } part || part.End < Now.AddMinutes(1))
            return null;
        if (part.Tasks.Find(task => row.task[task.TaskIndex].Waits(task)) is { } done)
            return new("takes a festival's reward", Look + Press, FestivalMessages.GetFestivalTaskReward.Pack(row.id, done.TaskIndex));
        if (row.turntable!.NextFreePlay(info.LastTurnTableTime) <= Now)
            return new("spins the wheel", Trip, FestivalMessages.PlayFestivalTurntable.Pack(row.id, true));
        int wanted = Enumerable
            .Range(0, row.goods.Count)
            .FirstOrDefault(
                index => info.GoodsBought[index] < row.goods[index].limit_count && !me.HasOwnContent(row.goods[index].reward!),
                -1
            );
        return wanted >= 0 && info.Token >= row.goods[wanted].require_token
            ? new("trades tokens", Look + 2 * Press, FestivalMessages.ExchangeFestivalGoods.Pack(row.id, wanted))
            : null;
    }
}
