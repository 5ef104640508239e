namespace Morvex;

/// <summary>The month's calendar: six weeks, Sunday first.</summary>
public sealed class PageDailySignReward : Component
{
    /// <summary>Delay after the full hour before asking the server, which must have reached the new day, too.</summary>
    static readonly TimeSpan late = TimeSpan.FromSeconds(2);

    public Text CurrentMonth,
        MySignDateCount,
        TotalSignDateCount,
        TodayReward;
    public MonthSignRewardGroup MRG;
    public SignRewardCell tmpcell;

    readonly List<SignRewardCell> cells = [];
    readonly TickSlot CheckTime = new();

    protected override void OnEnable()
    {
        ClientNotifier.Instance.Bind(this);
        AskAtNextHour();
    }

    protected override void OnDisable()
    {
        ClientNotifier.Instance.Unbind(this);
        CheckTime.Stop();
    }

    void AskAtNextHour()
    {
        var now = SystemClock.UtcNow;
        CheckTime.At(now.Date.AddHours(now.Hour + 1) + late, () =>
        {
            Netware.Instance.RequestMonthSignInfos();
            AskAtNextHour();
        });
    }

    [Observer(GameLogType.UpdateSignInInfos)]
    public void Refresh(GameEvent e) => UpdateShow();

    public void UpdateShow()
    {
        var first = SignInRules.FirstOfMonth(SystemClock.ServerDate(Me.SignInInfosDate));
        int signed = Me.MonthSignInInfos.Count(day => day.IsInMonth(first)),
            length = DateTime.DaysInMonth(first.Year, first.Month);
        MRG.UpdateShow(first, signed);
        var days = Enumerable.Range(-(int)first.DayOfWeek, SignInRewardsSource.RewardsCount).Select(offset => first.AddDays(offset));
        SystemUIHelper.FillCells(days, cells, tmpcell, (cell, day) => cell.UpdateShow(day, inMonth: day.Month == first.Month));
        (CurrentMonth.Value, MySignDateCount.Value, TotalSignDateCount.Value) = ($"{first.Month}", $"{signed}", $"{length}");
        TellOf(SystemClock.ServerDate(SystemClock.UtcNow));
    }

    /// <summary>Describes a day's reward beside the calendar, because the cells are too small for text.</summary>
    public void TellOf(DateTime day) =>
        TodayReward.Value = SignInRewardsSource.GetRewardByDate(day) is { } reward
            ? MultiStringHelper.Format(
                "DailySign_DayReward",
                day.Day,
                RewardFacts.Name(reward),
                RewardFacts.Amount(reward),
                RewardFacts.Purpose(reward)
            )
            : "";
}
