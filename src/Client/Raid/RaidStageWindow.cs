namespace Morvex;

/// <summary>Shared by the windows of preparation and battle: badges, countdown, rewards, the faction's page and the help.</summary>
public abstract class RaidStageWindow : Component, IWindow
{
    const int WarTab = 0;

    static readonly TimeSpan lastMinute = TimeSpan.FromMinutes(1);

    /// <summary>The tab that each of the two windows showed last.</summary>
    sealed class Memory
    {
        public readonly int[] savedtabindex = new int[2];
    }

    public NewTableList Tabs;
    public SceneObject WarPage,
        FactionPage,
        TimeGroup;
    public RaidField Field;
    public UIEvilWarStageRewardBar RewardBar;
    public RaidFinalReward Final;
    public LegionListCell LegionCard;
    public LegionPrestigeGroupItem Prestige;
    public Text LegionDesc,
        BadgeCount,
        TimeCaption;
    public Image BadgeIcon;
    public Countdown TimeLeft;
    public LegionHelp HelpPanel;
    public BluePrintsToCurrency BlueprintPopup;

    EvilWarInfo _evilWarInfo;

    protected abstract RaidStage Stage { get; }

    /// <summary>Never null, because neither window opens without a war. After a lost connection it is the last known one, until the server sends it.</summary>
    protected EvilWarInfo War => _evilWarInfo = Me.EvilWar ?? _evilWarInfo;
    protected EvilWarPersonalInfo Own => Me.GetEvilWarPersonalInfo() ?? War.NewPersonalInfo();
    protected int Strength => Me.GetLegionInfo(War.LegionID)?.Strength ?? 0;

    ref int savedtabindex => ref LocalPlayer.ThisRun<Memory>().savedtabindex[(int)Stage];

    protected override void OnCreate() => Tabs.OnSwitchTabCallbacks = ShowTab;

    public virtual void OnWindowOpen()
    {
        evilwareffects.EnableVs(true);
        HelpPanel.Object.Active = false;
        Tabs.DoSelect(savedtabindex);
    }

    public virtual void OnWindowClose()
    {
        ClientNotifier.Instance.Unbind(this);
        evilwareffects.EnableVs(false);
        evilwareffects.EnableReward(false);
    }

    bool ShowTab(int index)
    {
        (savedtabindex, WarPage.Active, FactionPage.Active) = (index, index == WarTab, index != WarTab);
        ShowFaction();
        return true;
    }

    protected void ShowWar()
    {
        Field.Show(War);
        ShowFaction();
        ShowRewards();
    }

    void ShowFaction()
    {
        int faction = War.LegionID;
        SystemUIHelper.UpdateSpriteAsync(BadgeIcon, IconPath.LegionBadgePath(faction));
        BadgeCount.Value = $"{(Me.GetLegionRelationInfo(faction)?.BadgeCount ?? 0):N0}";
        if (!FactionPage.Active)
            return;
        LegionCard.InitCell(faction);
        LegionCard.UpdateView();
        Prestige.InitItem(faction);
        LegionDesc.Value = MultiStringHelper.LegionDescInfo(faction);
    }

    protected void ShowRewards()
    {
        if (Stage == RaidStage.Battle)
            RewardBar.Show_Battle(War, Own);
        else
            RewardBar.Show(War, Own);
        Final.Show(War, Own, Stage);
    }

    /// <summary>Shows a countdown. If `urgent` is true, it turns red in its last minute.</summary>
    protected void CountDown(string caption, DateTime end, bool urgent, Action ended)
    {
        (TimeGroup.Active, TimeCaption.Value) = (true, caption);
        TimeLeft.CountTo(end, end > SystemClock.UtcNow ? ended : null, left =>
        {
            TimeLeft.Label.Color = urgent && left < lastMinute ? SystemUIHelper.ColorRed : Color.White;
            return TimeHelper.GetRemainTimeStr3(left);
        });
    }

    /// <summary>Lets badges, coins or gems fly from `from` to their counter. Does nothing for other rewards.</summary>
    public void Fly(GamerCommand reward, Vector3 from)
    {
        if (reward.Type == GamerCommandType.Add_Legion_Badge)
            SystemUIHelper.CreateFlyItem(GameCommandType.LegionBadge, reward.Target, from, BadgeIcon.Transform.Position);
        else if (reward.Type == GamerCommandType.Add_Coin)
            SystemUIHelper.FlyCoin(Object, from);
        else if (reward.Type == GamerCommandType.Add_Currency)
            SystemUIHelper.FlyCurrency(Object, from);
    }

    /// <summary>Marks the final reward as taken and returns it, or returns null if it isn't due.</summary>
    protected GamerCommand? TakeFinalReward()
    {
        if (Own.TakeFinal(War, Stage) is not { } reward)
            return null;
        AudioManager.TryPlaySFX(AudioManager.sound_complete);
        ShowRewards();
        return reward;
    }

    public void OnClickBtnClose()
    {
        UIEvilWarMenu.Open(UIEvilWarMenu.fromInn);
        UIManager.Instance?.CloseWindow(Object);
    }

    public void OpenHelp(int page) => HelpPanel.ShowDesc(page, Me.GetLegionInfo(War.LegionID));

    public void TimeHelperClick() => WindowFloatup.Add(Words("EW_EndInfo4"));

    [Observer(GameLogType.LegionRelationChange)]
    public void LegionRelationChange(GameEvent e) => ShowFaction();

    [Observer(GameLogType.UpdateEvilWarPersonalInfo)]
    public void UpdateEvilWarPersonalInfo(GameEvent e) => ShowRewards();

    [Observer(GameLogType.BluePrintsToCurrency)]
    public void ShowBlueprintPopup(GameEvent e) => BlueprintPopup.ShowBluePrintsToCurrency();
}
