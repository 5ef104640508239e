namespace Morvex;

/// <summary>The calendar in which the player signs in once a day, and the rewards for days with a login.</summary>
public sealed partial class Gamer
{
    string _monthsignreward = "";

    /// <summary>A date in the month that the calendar shows.</summary>
    public DateTime SignInInfosDate { get; private set; } = SystemClock.UtcNow;
    public List<SignInInfo> MonthSignInInfos { get; private set; } = [];

    public void SetSignInInfo(DateTime date, List<SignInInfo> days, string monthRewards)
    {
        (SignInInfosDate, MonthSignInInfos, _monthsignreward) = (date, days, monthRewards);
        TellSignIn();
    }

    public void AddSignInInfo(SignInInfo day)
    {
        MonthSignInInfos.Add(day);
        TellSignIn();
    }

    static void TellSignIn()
    {
        ClientNotifier.Instance.NotifyAll(GameLogType.UpdateSignInInfos);
        ClientNotifier.Instance.NotifyAll(GameLogType.checkLoginRewardFlag);
    }

    /// <summary>Returns the sign-in of a day in the server's time, or null.</summary>
    public SignInInfo? GetSignInInfo_ByLocalDate(DateTime day) =>
        MonthSignInInfos.Find(info => SystemClock.ServerDate(info.UtcDate) == day.Date);

    public bool HasSignedToday => GetSignInInfo_ByLocalDate(SystemClock.ServerDate(SystemClock.UtcNow)) != null;

    /// <summary>Whether one of a month's rewards is taken. The text has one part per month, with one character per reward.</summary>
    public bool HasGotMonthSignReward(int month, int step) =>
        _monthsignreward.Split('_').ElementAtOrDefault(month - 1)?.ElementAtOrDefault(step) == '1';

    // ---- days with a login

    public AccumulateLoginEventInfo? AccumulateLoginEvtInfo { get; private set; }

    public int GotAccumulateLoginRewardCount => AccumulateLoginEvtInfo?.Taken(DetailData) ?? DetailData.AccumulateLoginCount;

    public bool CanGetNextAccumulateLoginReward => AccumulateLoginEvtInfo?.Due(DetailData) != null;

    public GamerCommand? GetAccumulateLoginReward(int day) => AccumulateLoginEvtInfo?.Rewards.ElementAtOrDefault(day);

    public void SetAccumulateLogin(int count, DateTime last)
    {
        (DetailData.AccumulateLoginCount, DetailData.LastAccumulateLoginUtcTime) = (count, last);
        TellAccumulateLogin();
    }

    public void SetAccumulateLoginEventInfo(AccumulateLoginEventInfo info)
    {
        AccumulateLoginEvtInfo = info;
        TellAccumulateLogin();
    }

    static void TellAccumulateLogin()
    {
        ClientNotifier.Instance.NotifyAll(GameLogType.UpdateAccumulateLoginInfos);
        ClientNotifier.Instance.NotifyAll(GameLogType.checkLoginRewardFlag);
    }
}
