/*
 * Draws the bank page from the player's current data in UpdateShow, which runs on opening, when a
 * deposit's countdown ends and after a payout. It fills in the client level through ShowStanding,
 * then activates one of two panels, depending on whether there is a deposit. ShowGotDeposit
 * reports a payout and opens the level-up window if the new profit total reaches a higher level.
 * Without a client level, UpdateShow leaves the page as it is.
 */
namespace Morvex;

/// <summary>The bank's window: the player's client level and either their deposit or the choice of a new one.</summary>
public sealed class WindowBank : Component, IWindow
{
    const string PrefabFile = "Assets/Prefabs/UI/Bank/WindowBank.prefab";

    public Text _txtTotalProfit,
        _txtClientVipName,
        _txtCurrentVIPLevelDepositLimit,
        _txtNextLevelNeedProfit,
        _txtBankBossTalkContent;
    public Image _imgClientVipIcon,
        _LevelRewardIcon;
    public SceneObject _groupLevelReward;
    public ProgressBar _sliderVipLevelExp;
    public PanelBankDepositing _panelDepositing;
    public PanelBankDeposited _panelDeposited;
    public PanelBankTips Tips;

    /// <summary>
    /// Reward of the next client level, set by ShowStanding. It is null at the top level or if no
    /// decoration is found for the first reward; the reward group is hidden then, since
    /// ShowRewardDesc counts on a value.
    /// </summary>
    DecorationSource? RewardItemSrc;

    public static WindowBank? Instance => UIManager.TryGetWindow<WindowBank>();

    public static void Open()
    {
        WindowChat.CloseChat();
        TownDoors.CloseFactions();
        UIManager.Instance?.OpenWindow<WindowBank>(PrefabFile, static root => root.Get<WindowBank>()!.UpdateShow());
    }

    public static void Close() => UIManager.TryCloseWindow<WindowBank>();

    public void OnClickClose() => Close();

    public void OnWindowOpen()
    {
        AudioManager.TryPlaySFX(AudioManager.sound_page);
        OtherBuilding.Park(true);
        Tips.Hide();
    }

    public void OnWindowClose() => OtherBuilding.Park(false);

    /// <summary>The smallest and largest deposit at this level, as text.</summary>
    public static string Range(BankClientLevelSource level) => $"{level.OnceDeposit:N0}~{level.OnceDeposit * level.DepositCount:N0}";

    public void UpdateShow()
    {
        if (Me.BankVipSource is not { } level)
            return;
        ShowStanding(level);
        var deposit = Me.BankDeposit;
        (_panelDepositing.Object.Active, _panelDeposited.Object.Active) = (deposit == null, deposit != null);
        if (deposit == null)
            _panelDepositing.UpdateShow();
        else
            _panelDeposited.UpdateShow(deposit);
        _txtBankBossTalkContent.Value =
            deposit == null ? Words("BankNoDeposit")
            : deposit.HasMaturity ? Words("BankDepositMaturity")
            : Words("BankDepositNotMaturity");
        Me.DoUIGuideCheck(TeachUIConditions.BankPage);
    }

    void ShowStanding(BankClientLevelSource level)
    {
        var (levels, profit) = (ConfigCache.BankClientLevelSourceArray, Me.AccumulatedProfit);
        (_txtTotalProfit.Value, _txtClientVipName.Value) = ($"{profit:N0}", MultiStringHelper.GetBankuserLevelName(level.SourceID));
        _txtCurrentVIPLevelDepositLimit.Value = Range(level);
        SystemUIHelper.UpdateSpriteAsync(_imgClientVipIcon, level.IconPath);
        var next = levels.GetBySourceID(level.SourceID + 1);
        // NextLevelAccumulativeProfit is a running total, not the amount needed within one level,
        // so this level begins at the threshold of the level before, or at 0 if there is none.
        int from = levels.GetBySourceID(level.SourceID - 1)?.NextLevelAccumulativeProfit ?? 0,
            to = level.NextLevelAccumulativeProfit;
        // With thresholds of 1,000 for the level before and 3,000 for this one, a profit of 1,500
        // fills 500 / 2,000 = 0.25 of the bar, and the text below names the missing 1,500. The
        // cast to float comes before the division, which would otherwise cut the result to a whole
        // number. The last level has no next threshold to reach, so it gets a full bar and no
        // text.
        _sliderVipLevelExp.Value = next == null ? 1 : (float)(profit - from) / (to - from);
        _txtNextLevelNeedProfit.Value = next == null ? "" : MultiStringHelper.Format("Bank_NextLevel", $"{to - profit:N0}");
        RewardItemSrc = next?.Rewards is [var gift, ..] ? GamerCommandHelper.GetAddDecorationSource(gift) : null;
        _groupLevelReward.Active = RewardItemSrc != null;
        if (RewardItemSrc != null)
            SystemUIHelper.UpdateSpriteAsync(_LevelRewardIcon, IconPath.FurnitureIconImagePath(RewardItemSrc, 0, small: true));
    }

    public void ShowRewardDesc() => FurnitureShowPanel.Openpanel(RewardItemSrc!, 0);

    public void ShowLevels() => Tips.Show();

    /// <summary>Call before <see cref="Gamer.AccumulatedProfit"/> changes, because it compares the old client level with the new one.</summary>
    public void ShowGotDeposit(bool matured, int principalAndInterest, int accumulatedProfit)
    {
        int last = Me.BankVipLevel,
            reached = BankClientLevelSource.VIPLevel(accumulatedProfit);
        GetItem.ShowGainCoin(
            matured ? Words("BankGetMaturedDepositTips") : Words("BankGetNoMatureDepositTips"),
            principalAndInterest,
            UpdateShow
        );
        if (last < reached)
            WindowBankVipLevelup.Open(last, reached);
        UpdateShow();
    }
}
