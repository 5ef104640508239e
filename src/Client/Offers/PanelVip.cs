/*
 * Draws the VIP page from the state in Me: the guardians' wheel, and beside it a card offer or the
 * day's gems. PanelVip updates both parts when the guardians change or when VIP runs out while the
 * page is open. PanelVipState handles the result of taking the gems, and updates itself when the
 * wait for the next ones ends.
 */
namespace Morvex;

/// <summary>The VIP page: the guardians' wheel, and the card on offer or the day's gems.</summary>
public sealed class PanelVip : Component
{
    public PanelSelectingGuardian Wheel;
    public PanelVipState State;

    readonly TickSlot end = new();

    protected override void OnEnable()
    {
        Gamer.DelegateChangeVipGuardians.Add(OnSync);
        UpdateShow();
    }

    protected override void OnDisable()
    {
        Gamer.DelegateChangeVipGuardians.Remove(OnSync);
        end.Stop();
    }

    void OnSync(List<VipGuardianInfo> guardians) => UpdateShow();

    public void UpdateShow()
    {
        // When VIP ends, the timer calls this method again, so an open page turns to the offer by
        // itself.
        if (Me.IsVip)
            end.At(Me.VipEndTime, UpdateShow);
        State.UpdateShow();
        Wheel.UpdateShow();
    }
}

/// <summary>Offers the first VIP card or, if the player is a VIP, the day's gems.</summary>
public sealed class PanelVipState : Component
{
    public SceneObject NormalGroup,
        VipGroup,
        RewardFlag,
        Ready;
    public CellVipCard FirstCard;
    public Text DailyGems;
    public Button Take;
    public Countdown NextGems;

    protected override void OnEnable() => ClientNotifier.Instance.Bind(this);

    protected override void OnDisable() => ClientNotifier.Instance.Unbind(this);

    public void UpdateShow()
    {
        (NormalGroup.Active, VipGroup.Active) = (!Me.IsVip, Me.IsVip);
        // With no cards in the config, the cell is left as it is.
        if (ConfigCache.VipCardSourceArray is [var first, ..])
            FirstCard.UpdateShow(first);
        DailyGems.Value = $"×{ConfigCache.VipGuardianConfig.DailyCurrency}";
        // True means that the gems can be taken now. Only when it is false is next used, as the
        // time to count down to.
        bool waits = Me.GetNextTimeGainVipDailyReward(out var next);
        RewardFlag.Active = Ready.Active = Take.Interactable = waits;
        NextGems.Object.Parent!.Active = !waits;
        if (!waits)
            NextGems.CountTo(next, UpdateShow);
    }

    public void OpenCards() => DialogVipCards.Open();

    public void TakeGems() => Netware.Instance.GetVipDailyReward();

    [Observer(GameLogType.GetVipDailyRewardResult)]
    public void OnTaken(GameEvent e)
    {
        // Other errors give no message, but the page is updated all the same.
        switch (e.Get<ErrorType>(0))
        {
            case ErrorType.NoError:
                GetItem.ShowGainCurrency(ConfigCache.VipGuardianConfig.DailyCurrency, null);
                break;
            case ErrorType.RepeatOperation:
                WindowFloatup.Add(Words("VipError_Geted"));
                break;
            case ErrorType.NotSatisfied:
                WindowFloatup.Add(Words("VipError_NotSatisfied"));
                break;
        }
        UpdateShow();
    }
}
