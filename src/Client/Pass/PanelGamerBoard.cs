/*
 * Shows VIP and the business pass together and redraws each half when its data changes.
 * OnWindowOpen subscribes both groups' UpdateView methods to Gamer's events and binds the window
 * to ClientNotifier for Refresh; OnWindowClose undoes this and stops the VIP ticks. The groups
 * keep no copy of the player's data but read Me at each redraw, so calling UpdateView again brings
 * them up to date.
 */
namespace Morvex;

/// <summary>The player board: VIP on the left, the business pass on the right.</summary>
public sealed class PanelGamerBoard : Component, IWindow
{
    const string PrefabFile = "Assets/Prefabs/UI/GamerBoard/PanelGamerBoard.prefab";

    public BoardVipGroup vipgroup;
    public BusinessGroup businessgroup;

    public static PanelGamerBoard? GetInstance() => UIManager.TryGetWindow<PanelGamerBoard>();

    public static void Open() =>
        UIManager.Instance?.OpenWindow<PanelGamerBoard>(PrefabFile, made => made.Get<PanelGamerBoard>()!.UpdateShow());

    public static void Close() => UIManager.TryCloseWindow<PanelGamerBoard>();

    public void CloseMe() => Close();

    public void OnWindowOpen()
    {
        ClientNotifier.Instance.Bind(this);
        Gamer.DelegateOnVipGuardianChange.Add(vipgroup.UpdateView);
        Gamer.DelegateOnBusinessChange.Add(businessgroup.UpdateView);
    }

    public void OnWindowClose()
    {
        // Stops the ticks, which would otherwise go on calling a closed group.
        vipgroup.QuitView();
        BoardEntry.CheckFlagShow();
        ClientNotifier.Instance.Unbind(this);
        Gamer.DelegateOnVipGuardianChange.Remove(vipgroup.UpdateView);
        Gamer.DelegateOnBusinessChange.Remove(businessgroup.UpdateView);
    }

    /// <summary>Updates the board after the offers were closed, where flames and the daily gems may have changed.</summary>
    [Observer(GameLogType.checkbuffer)]
    public void Refresh(GameEvent e) => UpdateShow();

    public void UpdateShow()
    {
        vipgroup.UpdateView();
        businessgroup.UpdateView();
    }
}

/// <summary>VIP at a glance: days, flames and the guardians that are lit.</summary>
public sealed class BoardVipGroup : Component
{
    public SceneObject VipState,
        NormalState,
        FireFlag;
    public Image[] VipGuardianIcon = [];
    public Image Fire;
    public Text FireCount,
        VipGuardianCount,
        VipLeftDays;

    readonly TickSlot VipEndTick = new(),
        VipLeftDayTick = new();

    public void UpdateView()
    {
        // Both ticks are stopped first, so the early returns below leave none running for a player
        // without VIP.
        QuitView();
        if (Gamer.Maybe == null)
            return;
        (VipState.Active, NormalState.Active, FireFlag.Active) = (Me.IsVip, !Me.IsVip, Me.IsVip && !Me.HasGotVipDailyReward);
        SystemUIHelper.SetGray(Fire, !Me.IsVip);
        FireCount.Value = $"{Me.FireCount:N0}";
        // Guardians count from 1 and icons from 0: icon 0 is lit when LitUntil(1) isn't null. Two
        // lit out of four icons read (2/4).
        bool[] lit = [.. VipGuardianIcon.Select((_, place) => Me.Vip.LitUntil(place + 1) != null)];
        for (int place = 0; place < lit.Length; place++)
            SystemUIHelper.SetGray(VipGuardianIcon[place], !lit[place]);
        VipGuardianCount.Value = $"({lit.Count(static on => on)}/{lit.Length})";
        if (!Me.IsVip)
            return;
        VipLeftDayTick.Every(60, UpdateVipLeftDays);
        // At the end of VIP the whole group is drawn again. If IsVip is false by then, it switches
        // to NormalState and starts no new ticks.
        VipEndTick.At(Me.VipEndTime, UpdateView);
    }

    public void UpdateVipLeftDays() => VipLeftDays.Value = MultiStringHelper.Format("businessstateinfo5", Me.LeftVipDays);

    public void QuitView()
    {
        VipEndTick.Stop();
        VipLeftDayTick.Stop();
    }

    public void BuyVip() => DialogVipCards.Open();

    public void OpenVipPage() => WindowPay.OpenToVip();
}

/// <summary>The pass at a glance: its level, and the challenges and achievements that raise it.</summary>
public sealed class BusinessGroup : Component
{
    public PassHead Head;
    public SceneObject _normalGroup,
        _investedGroup,
        _taskDoneFlag,
        _rewardFlag;
    public Text _investCostLab;
    public CountBar _weektasksBar,
        _achievementsBar;

    /// <summary>Makes a number golden if the player has bought the pass.</summary>
    public static void CheckLabEffect(Text label) => label.LowerColor = Me.HaveBusinessInvested ? Styles.Instance.Color("gold") : null;

    public void UpdateView()
    {
        (_normalGroup.Active, _investedGroup.Active) = (
            Me is { HaveBusinessInvested: false } && ConfigCache.BusinessInvestSource != null,
            Me.HaveBusinessInvested
        );
        // The price falls back to 0 when there is no BusinessInvestSource. A player who hasn't
        // bought the pass then sees neither _normalGroup nor _investedGroup.
        _investCostLab.Value = PurchaseManager.Money(ConfigCache.BusinessInvestSource?.CostPrice ?? 0);
        Head.UpdateView();
        _weektasksBar.Show(Me.DoneWeekchallengesCount, ConfigCache.WeekChallengeConfig.WeekTaskMax);
        _achievementsBar.Show(Me.CurAchievementPoint, Me.TotalAchievementPoint);
        // One mark stands for three kinds of reward: a single challenge, the week's final reward
        // or an achievement step.
        _taskDoneFlag.Active = Me.HaveChallengeReward || Me.CanGetChallengeLastReward || Me.HaveAchievementReward;
        // Covers both reward tracks up to the current level; the invested track counts once the
        // pass is bought.
        _rewardFlag.Active = Me.HaveBusinessLvReward;
    }

    public void DoBusinessInvest()
    {
        // The pass is bought once, so a click after the purchase does nothing.
        if (!Me.HaveBusinessInvested)
            PurchaseManager.DoBusinessInvest();
    }

    public void BtnClick_BusinessPanel() => BusinessRewardBook.Open();

    public void BtnClick_TaskPanel() => PanelBusinessChallenge.Open();
}
