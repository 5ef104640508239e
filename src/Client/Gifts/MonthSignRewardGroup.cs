namespace Morvex;

/// <summary>The month's rewards along a bar. Each needs a certain number of signed days.</summary>
public sealed class MonthSignRewardGroup : Component
{
    public MonthRewardItem[] CellList = [];
    public ProgressBar PBar;

    public void UpdateShow(DateTime month, int signedDays)
    {
        var rewards = ConfigCache.MonthRewardsSourceArray.GetBySourceID(month.Month)?.RewardItems ?? [];
        for (int step = 0; step < CellList.Length; step++)
        {
            CellList[step].Object.Active = step < rewards.Length;
            if (step < rewards.Length)
                CellList[step].UpdateShow(rewards[step], step, signedDays, Me.HasGotMonthSignReward(month.Month, step));
        }
        PBar.Value = SignInRules.Progress(signedDays, DateTime.DaysInMonth(month.Year, month.Month));
    }
}

/// <summary>One reward of the month. It pulses while it can be taken.</summary>
public sealed class MonthRewardItem : Component
{
    public CellGameCommand Reward;
    public Button Take;
    public Text _txtRequireDay;
    public SceneObject EquipInfoDescBtn,
        Shine;

    int step;

    public void UpdateShow(GamerCommand reward, int step, int signedDays, bool taken)
    {
        this.step = step;
        Reward.UpdateShow(reward);
        _txtRequireDay.Value = MultiStringHelper.Format("DailySign_Calendar_SignInRewardNum", SignInRules.Thresholds[step]);
        EquipInfoDescBtn.Active = RewardFacts.Details(reward) != null;
        ShowState(waits: !taken && signedDays >= SignInRules.Thresholds[step], taken);
    }

    void ShowState(bool waits, bool taken)
    {
        Take.Interactable = Shine.Active = waits;
        Reward.SetGotFlagShow(taken);
        var icon = Reward._imgIcon.Object;
        icon.KillTweens();
        icon.Transform.LocalScale = Vector3.One;
        if (waits)
            SystemUIHelper.MakeScale(icon);
    }

    public void OnClick()
    {
        Netware.Instance.RequestMonthSignReward(step);
        ShowState(waits: false, taken: true);
    }

    public void ShowDetail() => Reward.CellClick();
}
