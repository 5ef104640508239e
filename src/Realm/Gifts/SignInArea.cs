namespace Morvex.Realm;

/// <summary>The sign-in calendar, which gives a reward for each signed day, and five for the month.</summary>
sealed class SignInArea : Area
{
    /// <summary>Tolerance around midnight, when the client may still be on the old day, or already on the new one.</summary>
    static readonly TimeSpan slack = TimeSpan.FromSeconds(2);

    /// <summary>Sign-ins are deleted after this many months.</summary>
    const int MonthsKept = 12;

    public SignInArea(GameServer server)
        : base(server)
    {
        On(GiftMessages.RequestMonthSignInfos, (player, _) => SendLists(player));
        On(GiftMessages.RequestSign, (player, day) => Sign(player, day.Value.Date));
        On(GiftMessages.RequestMonthSignReward, TakeMonthReward);
    }

    static DateTime ThisMonth => MonthOf(Now);

    static DateTime MonthOf(DateTime moment) => SignInRules.FirstOfMonth(SystemClock.ServerDate(moment));

    public override void Advance(Player player)
    {
        var (visits, today) = (player.Visits, Period.Day(Now));
        if (!today.Follows(visits.LatestNoon))
            return;
        if (visits.First == default)
            visits.First = today.Start;
        else if (MonthOf(visits.LatestNoon) < ThisMonth)
            SendAfter(player, MonthOf(visits.LatestNoon));
        visits.InARow = today.Start - visits.Latest < TimeSpan.FromDays(1.5) ? visits.InARow + 1 : 1;
        visits.Latest = today.Start;
        player.SignIns.Days.RemoveAll(day => day.UtcDate < ThisMonth.AddMonths(-MonthsKept));
        player.Did(new Visited());
        SendLists(player);
    }

    public override void SendLists(Player player)
    {
        var (book, month) = (player.SignIns, ThisMonth);
        var taken = Enumerable
            .Range(1, 12)
            .Select(number =>
                string.Concat(SignInRules.Thresholds.Select((_, step) => book.HasTaken(new(month.Year, number, 1), step) ? '1' : '0'))
            );
        player.Send(GiftMessages.MonthSignInfos, book.Days.FindAll(day => day.IsInMonth(month)), Now, string.Join('_', taken));
    }

    void Sign(Player player, DateTime day)
    {
        player.IfRefusedCorrect(() => SendLists(player));
        bool today = day == SystemClock.ServerDate(Now - slack) || day == SystemClock.ServerDate(Now + slack);
        Refusal.Unless(today || SignInRules.CanMakeUp(day));
        Refusal.Unless(!player.SignIns.Days.Exists(signed => SystemClock.ServerDate(signed.UtcDate) == day), ErrorType.RepeatOperation);
        if (!today)
            player.Pay(GainSource.MakeupSign, gems: GlobalVar.MakeupSignInCostCurrency);

        // Noon, so that it stays on the same day in another time zone.
        var record = new SignInInfo { UtcDate = day.AddHours(12) - SystemClock.Server_Span, IsMakeup = !today };
        player.SignIns.Days.Add(record);
        if (SignInRewardsSource.GetRewardByDate(day) is { } reward)
            player.Give(reward, GainSource.SignIn, show: !reward.IsSmall());
        player.Send(GiftMessages.SignInfo, record);
    }

    /// <summary>Returns the month's rewards for which the player has signed enough days, even those already claimed.</summary>
    static IEnumerable<GamerCommand> Earned(SignInBook book, DateTime month)
    {
        int days = book.Days.Count(day => day.IsInMonth(month));
        return (ConfigCache.MonthRewardsSourceArray.GetBySourceID(month.Month)?.RewardItems ?? []).Take(
            SignInRules.Thresholds.Count(needed => days >= needed)
        );
    }

    /// <summary>Mails the player the unclaimed rewards of a past month.</summary>
    static void SendAfter(Player player, DateTime month)
    {
        var book = player.SignIns;
        var left = Earned(book, month).Index().Where(reward => !book.HasTaken(month, reward.Index)).ToList();
        if (left.Count == 0)
            return;
        left.ForEach(reward => book.Take(month, reward.Index));
        player.Mail("Mail_MonthRewards", left.Select(reward => reward.Item));
    }

    void TakeMonthReward(Player player, int step)
    {
        player.IfRefusedCorrect(() => SendLists(player));
        var (book, month) = (player.SignIns, ThisMonth);
        var reward = Earned(book, month).ElementAtOrDefault(step);
        Refusal.Unless(reward != null);
        Refusal.Unless(!book.HasTaken(month, step), ErrorType.RepeatOperation);
        book.Take(month, step);
        player.Give(reward, GainSource.MonthSignReward, show: true);
        SendLists(player);
    }
}
