/*
 * Runs the battle window of a raid, from choosing a fight to collecting the final reward. Opening
 * it shows the war already known and asks the server for news, which returns as events and leads
 * to Refresh. Refresh redraws the progress and the countdown, then lets CheckTeam choose between
 * the team, the levels and the outcome. While the battle lasts, a poll repeats the request, and it
 * stops when time runs out or the window closes. The base class supplies the tabs, the rewards and
 * the current War and Own.
 */
namespace Morvex;

/// <summary>The raid's battle: its progress, and either the fights to choose from, the team that is out, or the outcome.</summary>
public sealed class UIEvilWarBattleStep : RaidStageWindow
{
    const string PrefabFile = "Assets/Prefabs/UI/EvilWar/Panel_EvilWarBattleStage.prefab";
    const float PollSeconds = 30;

    public RaidForceBars Forces;
    public EvilWarInBattleObj InBattle;
    public EvilwarFinalRewardPanel FinalRewardPanel;
    public SceneObject EndView;
    public Text EventDesc,
        EventEffect,
        LegionStrength,
        EndTitle,
        EndInfo1,
        EndInfo2;
    public HeroHead EventHero;

    readonly List<HeroHead> eventHeroes = [];
    readonly TickSlot poll = new();
    /// <summary>
    /// BeginTime of the war this window was opened for. UpdateEvilWarInfo compares it to notice
    /// that another war has taken its place.
    /// </summary>
    DateTime shownWar;

    protected override RaidStage Stage => RaidStage.Battle;

    /// <summary>
    /// Judged by the clock, not by the war's State, so the view changes at the end time without
    /// waiting for the server.
    /// </summary>
    bool Over => War.BattleEndTime <= SystemClock.UtcNow;

    public static UIEvilWarBattleStep? GetInstance() => UIManager.TryGetWindow<UIEvilWarBattleStep>();

    /// <summary>Opens the battle, or the menu if the next war has begun meanwhile.</summary>
    public static void Open()
    {
        // The pattern also fails when there is no war at all, so null leads to the menu as well.
        if (Me.EvilWar is not { State: >= EvilWarState.Battle })
        {
            if (UIEvilWarMenu.GetInstance() == null)
                UIEvilWarMenu.Open(UIEvilWarMenu.fromInn);
            return;
        }
        UIEvilWarMenu.Close();
        UIManager.Instance?.OpenWindow<UIEvilWarBattleStep>(PrefabFile);
    }

    public static void Close() => UIManager.TryCloseWindow<UIEvilWarBattleStep>();

    public override void OnWindowOpen()
    {
        base.OnWindowOpen();
        // Bound here because the base class doesn't do it on opening, though its OnWindowClose
        // unbinds.
        ClientNotifier.Instance.Bind(this);
        evilwareffects.EnableBattle(true);
        FinalRewardPanel.ClosePanel();
        (shownWar, Forces.Struck) = (War.BeginTime, Strike);
        // Starts the bars from the known war before Refresh moves them to the supported forces.
        Forces.Begin(War);
        ShowEvent();
        Refresh();
        Netware.Instance.RequestFetchEvilWarInfo();
        Netware.Instance.RequestFetchEvilWarPersonalInfo();
        // The first poll waits a full 30 seconds, since the same request has just been sent above.
        if (!Over)
            poll.Every(PollSeconds, Netware.Instance.RequestFetchEvilWarInfo, delay: PollSeconds);
        Me.DoUIGuideCheck(TeachUIConditions.EvilWarbattle);
    }

    public override void OnWindowClose()
    {
        base.OnWindowClose();
        evilwareffects.EnableBattle(false);
        poll.Stop();
    }

    void Strike()
    {
        Field.Hit();
        evilwareffects.Instance?.StartBattle();
    }

    void ShowEvent()
    {
        var happening = War.BattleEvent;
        EventDesc.Value = happening == null ? "" : MultiStringHelper.WarEventDescInfo(happening.SourceID);
        EventEffect.Value = happening == null ? "" : EvilWarInBattleObj.BonusText(happening, heroes: 1);
        SystemUIHelper.FillCells(happening?.RecommendHerosID ?? [], eventHeroes, EventHero, (head, id) => head.Show(id));
    }

    void Refresh()
    {
        ShowWar();
        LegionStrength.Value = $"{Strength:N0}";
        Forces.MoveTo(War.SupportedForces);
        if (Over)
            TimeGroup.Active = false;
        else
            CountDown(Words("warbtninfo_warover"), War.BattleEndTime, urgent: true, TimeUp);
        CheckTeam();
    }

    /// <summary>
    /// The clock has passed BattleEndTime by now, so Refresh hides the countdown, and CheckTeam
    /// shows the outcome or settles a team that is still out.
    /// </summary>
    void TimeUp()
    {
        poll.Stop();
        ClientNotifier.Instance.NotifyAll(GameLogType.EvilWarTotalTimeUp);
        Refresh();
    }

    /// <summary>
    /// A team that is out takes precedence, even after the end. Without one, the end view shows
    /// once the battle is over, and the levels show before that.
    /// </summary>
    void CheckTeam()
    {
        var team = Own.TeamOut;
        (EndView.Active, InBattle.Object.Active) = (Over && team == null, !Over || team != null);
        if (team != null)
            InBattle.ShowTeam(War, team);
        else if (Over)
            ShowEnd();
        else
            InBattle.ShowLevels();
        // Click_CurrentTeamBtn does nothing once the battle is over, so a team still out then has
        // to be reported from here.
        if (team != null && Over)
            Netware.Instance.RequestEvilWarBattleTimeOverDone(SystemClock.UtcNow);
    }

    void ShowEnd()
    {
        EndTitle.Value = War.AchieveBattleGoal ? Words("EvilWar_Win") : Words("EvilWar_Lose");
        EndInfo1.Value = MultiStringHelper.Format("EW_EndInfo1", TimeHelper.GetRemainTimeStrAuto(Own.FightingTime));
        EndInfo2.Value = MultiStringHelper.Format("EW_EndInfo2", Own.FightingEnemyCount);
    }

    // ---- buttons

    public void BattleBtn_Easy() => Choose(EvilWarBattleLevel.Easy);

    public void BattleBtn_Normal() => Choose(EvilWarBattleLevel.Normal);

    public void BattleBtn_Hard() => Choose(EvilWarBattleLevel.Hard);

    /// <summary>
    /// With a team already out, the view is brought up to date instead of opening the choice of a
    /// second one.
    /// </summary>
    void Choose(EvilWarBattleLevel level)
    {
        if (Own.TeamOut != null)
            CheckTeam();
        else
            TeamOutBGBattle.Open(() => EvilWar_Battle.Open(level));
    }

    public void Click_CurrentTeamBtn()
    {
        if (Over || Own.TeamOut is not { } team)
            return;
        // A team with time left gets the offer to finish early. One whose EndTime has passed is
        // reported as done, and its result comes back as a message.
        if (team.EndTime > SystemClock.UtcNow)
            TeamQuickDone.Open(Netware.Instance.RequestQuickDoneEvilWarBattle, team.EndTime, HeroState.EvilBattling, team.HeroList);
        else
            Netware.Instance.RequestEvilWarBattleDone(SystemClock.UtcNow);
    }

    /// <summary>
    /// Null means that no reward is due, and then neither the panel nor the request follows.
    /// Otherwise the reward is marked and shown before the server has answered.
    /// </summary>
    public void GetFinalReward()
    {
        if (TakeFinalReward() is not { } reward)
            return;
        FinalRewardPanel.InitPanel(reward);
        Netware.Instance.RequestGetBattleFinalReward();
    }

    public void GotoPrepare()
    {
        Close();
        UIEvilWarPrepareStage.Open();
    }

    public void Btn_Desc()
    {
        if (!Over)
            WindowFloatup.Add(Words("EW_EndInfo3"));
    }

    public void RewardHelperClick() => WindowFloatup.Add(Words("EW_EndInfo5"));

    public void DelayForceUpdate(bool hold) => Forces.DelayForceUpdate(hold);

    // ---- events

    [Observer(GameLogType.UpdateEvilWarInfo)]
    public void UpdateEvilWarInfo(GameEvent e)
    {
        // The same war is redrawn in place. For another one the window gives way to the menu, as
        // its bars and event were set up for the old war.
        if (War.BeginTime == shownWar)
            Refresh();
        else
            OnClickBtnClose();
    }

    [Observer(GameLogType.EvilWarBegin)]
    public void EvilWarBegin(GameEvent e) => CheckTeam();

    /// <summary>
    /// The server refused the fight, so the team is removed locally. Otherwise CheckTeam would go
    /// on showing it as out.
    /// </summary>
    [Observer(GameLogType.EvilWarBeginFail)]
    public void EvilWarBeginFail(GameEvent e)
    {
        Own.FightingTeam = null;
        CheckTeam();
    }

    [Observer(GameLogType.EvilWarEnd)]
    public void EvilWarEnd(GameEvent e) =>
        WindowQuestAccount.Open(HeroUsage.Battle, 0, e.Get<QuestRewardInfo>(0)!, () => SystemUIHelper.HideEvilBattleMenu(true));
}
