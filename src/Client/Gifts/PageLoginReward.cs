namespace Morvex;

/// <summary>A reward for each day with a login, along a path that winds from line to line.</summary>
public sealed class PageLoginReward : Component
{
    public const int CellPerGroup = 5;

    public Text TotalLoginCell,
        SignedLoginCell,
        EndDate;
    public SceneObject SignCountGroup,
        OTobj;
    public SignPageGroupCellMode TmpL,
        TmpR;

    readonly List<SignPageGroupCellMode> CellGroups = [];

    /// <summary>`CheckTime` waits for midnight UTC, `ottick` for the start or the end of the event.</summary>
    readonly TickSlot CheckTime = new(),
        ottick = new();

    protected override void OnEnable() => ClientNotifier.Instance.Bind(this);

    protected override void OnDisable()
    {
        ClientNotifier.Instance.Unbind(this);
        CheckTime.Stop();
        ottick.Stop();
    }

    [Observer(GameLogType.UpdateAccumulateLoginInfos)]
    public void Refresh(GameEvent e) => UpdateShow();

    public void UpdateShow()
    {
        CheckTime.At(SystemClock.UtcNow.Date.AddDays(1), Netware.Instance.GetAccumulateLoginEventInfo);
        ottick.Stop();
        var series = Me.AccumulateLoginEvtInfo;
        bool runs = series is { HasBegin: true, HasExpired: false };
        (SignCountGroup.Active, EndDate.Object.Parent!.Active, OTobj.Active) = (runs, runs, !runs);
        TmpL.Object.Active = TmpR.Object.Active = false;
        SystemUIHelper.HideOtherObj(0, CellGroups);
        if (series is { HasExpired: false })
            ottick.At(runs ? series.EndTime : series.BeginTime, UpdateShow);
        if (runs)
            ShowDays(series!);
    }

    void ShowDays(AccumulateLoginEventInfo series)
    {
        (TotalLoginCell.Value, SignedLoginCell.Value) = ($"{series.Rewards.Count}", $"{Me.GotAccumulateLoginRewardCount}");
        EndDate.Value = $"{DeviceClock.Instance.ToLocal(series.EndTime):yyyy-M-d}";
        for (int line = 0; line * CellPerGroup < series.Rewards.Count; line++)
            SystemUIHelper.GetObj(line, CellGroups, line % 2 == 0 ? TmpL : TmpR).UpdateShow(line * CellPerGroup);
    }
}

/// <summary>A line of login days.</summary>
public sealed class SignPageGroupCellMode : Component
{
    public SignPageCellMode[] cells = [];

    public void UpdateShow(int first)
    {
        for (int i = 0; i < cells.Length; i++)
            cells[i].UpdateShow(first + i);
    }
}

/// <summary>One login day. A tap takes the reward if it is due, and otherwise describes it.</summary>
public sealed class SignPageCellMode : Component
{
    public Button MainGroup;
    public CellGameCommand Reward;
    public Text DayValue,
        RewardName;
    public SceneObject _objTodayTag;

    int id;
    bool OrderReward;

    bool IsDue => id == Me.GotAccumulateLoginRewardCount && Me.CanGetNextAccumulateLoginReward;

    public void UpdateShow(int index)
    {
        bool taken = OrderReward && id == index && index < Me.GotAccumulateLoginRewardCount;
        (id, OrderReward) = (index, false);
        var reward = Me.GetAccumulateLoginReward(index);
        MainGroup.Object.Active = reward != null;
        if (reward == null)
            return;
        Object.Name = $"Login{index + 1}";
        Reward.UpdateShow(reward);
        if (taken && reward.IsSmall())
            SystemUIHelper.FlyReward(reward, Reward);
        Reward.SetGotFlagShow(index < Me.GotAccumulateLoginRewardCount);
        (DayValue.Value, RewardName.Value) = (MultiStringHelper.Format("DailySign_Day", index + 1), RewardFacts.Name(reward));
        _objTodayTag.Active = IsDue;
        MainGroup.Interactable = IsDue || RewardFacts.Details(reward) != null;
    }

    public void OnClick()
    {
        if (!IsDue)
            Reward.CellClick();
        else if (!OrderReward)
        {
            OrderReward = true;
            Netware.Instance.GetAccumulateLoginReward();
        }
    }
}
