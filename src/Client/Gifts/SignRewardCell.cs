namespace Morvex;

/// <summary>A day of the calendar. A tap signs it; a missed one costs gems.</summary>
public sealed class SignRewardCell : Component, IPointerEnter
{
    public Button Press;
    public Text InvalidDate,
        Day,
        Count;
    public Image Icon;
    public SceneObject ValidGroup,
        TodayFlag,
        GotTag,
        MakeupTag,
        SignedMask;
    public Vector2 RewardSetSize = new(46);

    DateTime celldate;
    SignInInfo? _signInfo;

    /// <summary>True while a request waits for its answer, which fills the cell again.</summary>
    bool OrderReward;

    int DaysAgo => (SystemClock.ServerDate(SystemClock.UtcNow) - celldate).Days;

    public void UpdateShow(DateTime day, bool inMonth)
    {
        bool asked = OrderReward && celldate == day;
        (celldate, _signInfo, OrderReward) = (day, Me.GetSignInInfo_ByLocalDate(day), false);
        InvalidDate.Value = Day.Value = $"{day.Day}";
        (InvalidDate.Object.Active, ValidGroup.Active) = (!inMonth, inMonth);
        bool signed = _signInfo != null;
        Press.Interactable = inMonth && !signed && DaysAgo >= 0;
        Object.Name = inMonth ? $"Day{day.Day}" : "OtherMonth";
        if (!inMonth)
            return;
        if (SignInRewardsSource.GetRewardByDate(day) is { } reward)
        {
            SystemUIHelper.ProcessEventReward(reward, Icon, Count, RewardSetSize);
            if (asked && signed && reward.IsSmall())
                SystemUIHelper.FlyReward(reward, Icon);
        }
        TodayFlag.Active = !signed && DaysAgo == 0;
        GotTag.Active = signed;
        MakeupTag.Active = !signed && DaysAgo is > 0 and <= SignInRules.MakeUpDays;
        SignedMask.Active = signed || DaysAgo > SignInRules.MakeUpDays;
    }

    public void OnPointerEnter(PointerEvent? e)
    {
        if (ValidGroup.Active)
            Object.GetAbove<PageDailySignReward>()?.TellOf(celldate);
    }

    public void OnClick()
    {
        if (_signInfo != null || DaysAgo < 0)
            return;
        if (DaysAgo == 0)
            DoOrderReward(celldate);
        else if (DaysAgo > SignInRules.MakeUpDays)
            WindowFloatup.Add(Words("DailySignByGem_7Day"));
        else
        {
            var day = celldate;
            SystemUIHelper.AskForGems(
                GlobalVar.MakeupSignInCostCurrency,
                Words("DailySignUseGem"),
                SystemUIHelper.IfStill(() => SignInRules.CanMakeUp(day), () => DoOrderReward(day))
            );
        }
    }

    void DoOrderReward(DateTime day)
    {
        if (OrderReward)
            return;
        OrderReward = true;
        Press.Interactable = false;
        Netware.Instance.RequestSignIn(day);
    }
}
