/*
 * Lets the player choose a team for a quest and send it off from one slot. Open leads to
 * UpdateShow, which works out the QuestDemand before anything is drawn, since the quest, boss and
 * slot displays and the team calculation rely on it. Depart sends the request and adds the quest
 * to the player's data at once. From then on inQuestStart is pending, until CreateQuestSuccess
 * closes the window or TeamPowerError lets the player try again.
 */
namespace Morvex;

/// <summary>The team for one quest in one slot of the inn.</summary>
public sealed class WindowSubQuest : TeamWindow
{
    const string PrefabFile = "Assets/Prefabs/UI/WindowShop/Window_SubQuest.prefab";
    const float BossSpeaksAfter = 2;

    public Image QuestAwardResourceIcon,
        HighlevelSlot;
    public Text UntilBoss,
        QuestAwardName,
        QuestAwardRange,
        MyQuestAwardCount,
        MyQuestProgressValue,
        BossDialog;
    public SceneObject BossDialogObj,
        BossReady;

    /// <summary>
    /// Pending from a departure until its answer arrives. Meanwhile neither a second departure nor
    /// the close button has an effect.
    /// </summary>
    readonly AwaitedAnswer inQuestStart = new();
    QuestProgressInfo MyQuestProgressInfo;
    /// <summary>
    /// Worked out once for each UpdateShow; the boss events and slot upgrades read it afterwards.
    /// </summary>
    QuestDemand demand;
    int QuestSlotIndex;

    public override HeroUsage Usage => HeroUsage.Quest;

    /// <summary>
    /// A slot that isn't found counts as not senior. The level is looked up at each use, so an
    /// upgrade is noticed without reopening the window.
    /// </summary>
    bool InSeniorSlot => Me.GetQuestSlot(QuestSlotIndex) is { Level: > 0 };

    public static WindowSubQuest? GetInstance() => UIManager.TryGetWindow<WindowSubQuest>();

    public static void Open(int slotIndex, QuestProgressInfo progress, List<int>? team = null) =>
        UIManager.Instance?.OpenWindow<WindowSubQuest>(PrefabFile, root =>
            root.Get<WindowSubQuest>()!.UpdateShow(slotIndex, progress, team)
        );

    public static void Close()
    {
        // The quest list opens TeamOutBG before this window, so it has to go when the window does.
        TeamOutBG.Close();
        UIManager.TryCloseWindow<WindowSubQuest>();
    }

    public override void OnWindowOpen() => ClientNotifier.Instance.Bind(this);

    public override void OnWindowClose()
    {
        ClientNotifier.Instance.Unbind(this);
        base.OnWindowClose();
    }

    void UpdateShow(int slotIndex, QuestProgressInfo progress, List<int>? team)
    {
        // A wait left over from an earlier showing would block the departure of this team.
        inQuestStart.End();
        (QuestSlotIndex, MyQuestProgressInfo, demand) = (slotIndex, progress, QuestDemand.Of(progress));
        ShowQuest(progress.Source!);
        ShowBoss();
        ShowSlotLevel();
        Begin(demand.Power, demand.Exp, team);
        Me.DoUIGuideCheck(TeachUIConditions.QuestTeamSetting);
    }

    void ShowQuest(QuestSource quest)
    {
        Board.QuestName.Value = MultiStringHelper.QuestStepName(quest.SourceID, demand.Step);
        SystemUIHelper.UpdateSpriteAsync(Board.Scenery, IconPath.QuestBackground(quest.SourceID));
        SystemUIHelper.UpdateSpriteAsync(Board.QuestBossImage, IconPath.QuestBossIcon(quest.SourceID));
        SystemUIHelper.UpdateSpriteAsync(QuestAwardResourceIcon, IconPath.SpecResource(quest.SpecialResourceID));
        QuestAwardName.Value = MultiStringHelper.GetSpecResourceName(quest.SpecialResourceID);
        MyQuestAwardCount.Value = $"{Me.getSpecResourceCount(quest.SpecialResourceID):N0}";
        // Until the step is through, two wins of five read "2/5" and UntilBoss is visible.
        // Afterwards a text replaces the count.
        int wins = QuestProgressInfoHelper.GetCurrentStepCompleteCount(MyQuestProgressInfo, out bool through);
        UntilBoss.Object.Active = !through;
        MyQuestProgressValue.Value = through ? Words("Quest_isComplete") : $"{wins}/{demand.Stage.ThroughCount}";
    }

    void ShowBoss()
    {
        BossDialogObj.Active = BossReady.Active = demand.Boss;
        if (!demand.Boss)
            return;
        BossDialog.Value = Words($"QuestBossSays_{MyQuestProgressInfo.DataID}");
        // A tween left from an earlier showing would go on changing the scale, so it is stopped
        // before the scale is reset.
        BossDialogObj.KillTweens();
        BossDialogObj.Transform.LocalScale = Vector3.Zero;
        // The boss's line stays invisible for two seconds, then grows to full size within half a
        // second.
        BossDialogObj.Transform.ScaleTo(1, 0.5f).Delay(BossSpeaksAfter).Ease(Ease.InOutElastic);
        Me.DoOtherGuideCheck(TeachOtherConditions.FirstBossQuest);
    }

    void ShowSlotLevel()
    {
        SystemUIHelper.SetGray(HighlevelSlot, !InSeniorSlot);
        QuestAwardRange.Value = demand.Finds(InSeniorSlot);
    }

    protected override int RunSeconds(List<HeroInfo> team, HeroInfo? leader) => Me.QuestSeconds(leader, demand.Stage);

    // ---- buttons

    public override void StartQuest_BtnOnClick()
    {
        Me.DoGuideClick("StartQuest");
        base.StartQuest_BtnOnClick();
    }

    protected override void Depart()
    {
        // The slot is checked first, so a missing or occupied one doesn't leave inQuestStart
        // pending. Begin refuses if an answer is still awaited.
        if (Me.GetQuestSlot(QuestSlotIndex) is not { IsEmpty: true } || !inQuestStart.Begin())
            return;
        // The request and the local quest share one start time, so that their clocks agree.
        var now = SystemClock.UtcNow;
        Netware.Instance.RequestTeamQuestStart(MyQuestProgressInfo.DataID, QuestSlotIndex, Members, teampower, now);
        Me.AddQuest(HeroIDList, now, questtime, QuestSlotIndex, MyQuestProgressInfo, teampower);
    }

    public override void Close_BtnOnClick()
    {
        // The quest may still start while the answer is awaited, so the window can't be left yet.
        if (inQuestStart.Pending)
            return;
        Me.DoGuideClick("StartQuest");
        Close();
        WindowQuestSelect.Open(WindowQuestSelect.SaveSlot);
    }

    public void OpenAdvanceSlotPanel()
    {
        // A slot that isn't senior leads to its upgrade; a senior one only has its description
        // shown.
        if (!InSeniorSlot)
        {
            QuestSlotUpgradeWarning.Open(QuestSlotIndex);
            return;
        }
        Board.PanelTip.InitSlotDesc();
        Board.PanelTip.Open();
    }

    public void TeachOpenHeroMenu() => Cells[0].Button?.openSubmenu();

    // ---- events

    [Observer(GameLogType.CreateQuestSuccess)]
    public void CreateQuestSuccess(GameEvent e)
    {
        // The quest may have started in another slot. An event without quest info gives null,
        // which equals no slot index and is ignored too.
        if (e.Get<QuestOngoingInfo>(0)?.SlotIndex != QuestSlotIndex)
            return;
        inQuestStart.End();
        Close();
        SystemUIHelper.HideInn(false);
        WindowFloatup.Add(Words("StartQuest"));
        Me.DoOtherGuideCheck(TeachOtherConditions.StartQuest);
    }

    /// <summary>Updates the team, because broken equipment that was given up is only removed when the server answers.</summary>
    [Observer(GameLogType.InventoryUpdate)]
    public void GearChanged(GameEvent e) => CalculatorTeam();

    [Observer(GameLogType.TeamPowerError)]
    public void TeamPowerError(GameEvent e)
    {
        // Ends the wait, so that the player can depart again, and calculates the team anew.
        inQuestStart.End();
        CalculatorTeam();
    }

    /// <summary>
    /// For a quest without a boss the mark stays hidden, even when this event arrives.
    /// </summary>
    [Observer(GameLogType.ShowBossReady)]
    public void ShowBossReady(GameEvent e) => BossReady.Active = demand.Boss;

    [Observer(GameLogType.HideBossReady)]
    public void HideBossReady(GameEvent e) => BossReady.Active = false;

    /// <summary>
    /// The slot's level decides both the grey icon and the range of rewards, so both are redrawn.
    /// </summary>
    [Observer(GameLogType.QuestSlotUpgradeDone)]
    public void QuestSlotUpgradeDone(GameEvent e) => ShowSlotLevel();
}
