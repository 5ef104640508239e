/*
 * Shows the raid's menu and leads from it to the preparation and battle windows. Show is the
 * centre: it runs on opening and after each update of the war, chooses the frame, the button and
 * the captions for the current state, and restarts the countdown. When the countdown ends, the
 * menu asks the server for the war again, and the answer brings it back to Show. The ranking tabs
 * are filled by ShowRanking, from the war's lists and the player's own points. Two small
 * components add the faction's standing and the help text.
 */
namespace Morvex;

/// <summary>The raid's menu: who fights whom, the current stage, and the rankings.</summary>
public sealed class UIEvilWarMenu : Component, IWindow
{
    const string PrefabFile = "Assets/Prefabs/UI/EvilWar/Panel_EvilWarMenu.prefab";
    /// <summary>
    /// Tab indexes in RankTabs. ShowRanking treats whatever is neither of the first two as the
    /// total.
    /// </summary>
    const int PrepareTab = 0,
        BattleTab = 1,
        TotalTab = 2;

    /// <summary>Seconds before asking again if the server hasn't moved on to the next stage yet.</summary>
    const float Patience = 5;

    /// <summary>
    /// Kept with the run, not in the window, so the value outlives the menu while a stage window is
    /// open.
    /// </summary>
    sealed class Memory
    {
        public bool FromInn;
    }

    public SceneObject MainFrame,
        WaitingFrame,
        NoWarStarted,
        EmptyList,
        BtnPrepare,
        BtnRest,
        BtnBattle,
        BtnWarEnd;
    public RaidField Field;
    public UIEvilWarStrengthFavorInfo Standing;
    public Text StatusDesc,
        TimeCaption;
    public Countdown TimeLeft;
    public NewTableList RankTabs;
    public ScrollList RankList;
    public FeverRankCell OwnRank;

    /// <summary>Highlights of preparation, rest, battle and rewards.</summary>
    public SceneObject[] Steps = [];

    readonly TickSlot again = new();
    /// <summary>
    /// The state at the last Show, or null right after opening. It tells a new stage from a mere
    /// update of the same one.
    /// </summary>
    EvilWarState? shownState;

    /// <summary>True if the menu was opened from the inn. The stage windows reopen it with this value.</summary>
    public static bool fromInn => LocalPlayer.ThisRun<Memory>().FromInn;

    public static UIEvilWarMenu? GetInstance() => UIManager.TryGetWindow<UIEvilWarMenu>();

    public static void Open(bool fromInn) => UIManager.Instance?.OpenWindow<UIEvilWarMenu>(PrefabFile, _ =>
        {
            LocalPlayer.ThisRun<Memory>().FromInn = fromInn;
            if (fromInn)
                AudioManager.TryPlayBGM(BGMType.Hall);
        });

    public static void Close() => UIManager.TryCloseWindow<UIEvilWarMenu>();

    protected override void OnCreate() => RankTabs.OnSwitchTabCallbacks = ShowRanking;

    public void OnWindowOpen()
    {
        ClientNotifier.Instance.Bind(this);
        evilwareffects.EnableVs(true);
        // Forgetting the state makes Show select the tab that fits the stage, even if the menu was
        // last closed in the same one.
        shownState = null;
        // Shows what is already known first. The answers to the requests below arrive later and
        // call Show again.
        Show();
        LegionListView.Fetch();
        Netware.Instance.RequestFetchEvilWarInfo();
        Netware.Instance.RequestFetchEvilWarPersonalInfo();
        Me.DoUIGuideCheck(TeachUIConditions.EvilWarMain);
    }

    public void OnWindowClose()
    {
        evilwareffects.EnableVs(false);
        ClientNotifier.Instance.Unbind(this);
        again.Stop();
    }

    [Observer(GameLogType.UpdateEvilWarInfo)]
    public void UpdateEvilWar(GameEvent e) => Show();

    void Show()
    {
        (MainFrame.Active, WaitingFrame.Active) = (Me.EvilWar != null, Me.EvilWar == null);
        // Without a war the total tab is selected. Its list is null then, so ShowRanking turns on
        // the notice that no war has started.
        if (Me.EvilWar is not { State: var state } war)
        {
            ShowLJRankList();
            return;
        }
        Field.Show(war);
        Standing.Init(war.LegionID);
        (TimeCaption.Value, StatusDesc.Value) = Captions(state);
        // The order must match Steps and the enum from Preparing on: index 2 is compared with
        // Preparing + 2, the battle. Steps needs an entry for each of these buttons.
        SceneObject[] buttons = [BtnPrepare, BtnRest, BtnBattle, BtnWarEnd];
        foreach (var (index, button) in buttons.Index())
            button.Active = Steps[index].Active = state == EvilWarState.Preparing + index;
        // An update within the same stage refills the tab that the player is looking at. A new
        // stage selects its own tab: preparation up to the rest, the battle's after that.
        if (state == shownState)
            BackFromOther();
        else
            RankTabs.DoSelect(
                state switch
                {
                    EvilWarState.NotStarted => TotalTab,
                    <= EvilWarState.Rest => PrepareTab,
                    _ => BattleTab,
                }
            );
        shownState = state;
        CountDown(war.StateEndTime);
    }

    /// <summary>
    /// The first text names what StateEndTime counts down to, so it has to change with the state.
    /// The last case covers the finished war, which waits for the next one just as NotStarted does.
    /// </summary>
    static (string Time, string Status) Captions(EvilWarState state) =>
        state switch
        {
            EvilWarState.NotStarted => (Words("warbtninfo_nextwar"), Words("EW_StDesc_NotStarted")),
            EvilWarState.Preparing => (Words("warbtninfo_prepareend"), Words("EW_StDesc_Prepare")),
            EvilWarState.Rest => (Words("warbtninfo_warbegin"), Words("EW_StDesc_Rest")),
            EvilWarState.Battle => (Words("warbtninfo_warover"), Words("EW_StDesc_Battle")),
            _ => (Words("warbtninfo_nextwar"), Words("EW_StDesc_EndWar")),
        };

    /// <summary>
    /// With the end ahead, the countdown itself asks for the war when it runs out, and a pending
    /// retry is dropped. With the end already past, the server is asked again after 5 seconds. If
    /// its answer still holds the old stage, Show comes back here and sets the next retry, until a
    /// stage with a later end arrives.
    /// </summary>
    void CountDown(DateTime end)
    {
        bool ahead = end > SystemClock.UtcNow;
        // A past end gets no callback, which leaves the asking to the delayed retry below.
        TimeLeft.CountTo(end, ahead ? Netware.Instance.RequestFetchEvilWarInfo : null);
        if (ahead)
            again.Stop();
        else
            again.At(SystemClock.UtcNow.AddSeconds(Patience), Netware.Instance.RequestFetchEvilWarInfo);
    }

    // ---- rankings

    public void ShowCBRankList() => RankTabs.DoSelect(PrepareTab);

    public void ShowZDRankList() => RankTabs.DoSelect(BattleTab);

    public void ShowLJRankList() => RankTabs.DoSelect(TotalTab);

    public void BackFromOther() => ShowRanking(RankTabs.currentindex);

    /// <summary>
    /// A null list means that the stage hasn't begun or there is no war, and an empty one that
    /// nobody has contributed yet. Each has its own notice. The player's own rank needs both
    /// entries and known points. Comparing a missing war's state gives false, so null needs no
    /// check of its own.
    /// </summary>
    bool ShowRanking(int tab)
    {
        var (war, own) = (Me.EvilWar, Me.GetEvilWarPersonalInfo());
        (List<ContributionPlayer>? ranking, int? points) = tab switch
        {
            PrepareTab => (war?.State >= EvilWarState.Preparing ? war.PrepareStageRankList : null, own?.PrepareContribution),
            BattleTab => (war?.State >= EvilWarState.Battle ? war.BattleStageRankList : null, own?.BattleContribution),
            _ => (war?.TotalContributionRankList, Me.DetailData.TotalEvilWarContribution),
        };
        (NoWarStarted.Active, EmptyList.Active, OwnRank.Object.Active) = (
            ranking == null,
            ranking is [],
            ranking is [_, ..] && points != null
        );
        RankList.Refill(ranking?.Count ?? 0, ranking);
        // FindIndex counts from 0 and gives -1 if the player isn't listed. Adding 1 makes the
        // third entry rank 3 and an unlisted player rank 0.
        if (OwnRank.Object.Active)
            OwnRank.updateContributiondata(ranking!.FindIndex(entry => entry.UserID == Me.UserID) + 1, points!.Value);
        return true;
    }

    // ---- buttons

    public void OnClickMenuPrepare() => UIEvilWarPrepareStage.Open();

    /// <summary>
    /// Nothing closes the menu here, because UIEvilWarBattleStep.Open does so itself, and keeps the
    /// menu if the war isn't that far.
    /// </summary>
    public void OnClickMenuBattle() => UIEvilWarBattleStep.Open();

    public void ShowDescHelp(bool show)
    {
        if (show)
            DescInfoPage.Open(EvilWarMenuDescHelper.Paragraphs);
        else
            DescInfoPage.Close();
    }

    /// <summary>
    /// The value of fromInn can still be read after Close, because it is stored with the run. It
    /// decides whether the inn's music returns.
    /// </summary>
    public void CloseMenu()
    {
        Close();
        SystemUIHelper.HideInn(false);
        if (fromInn)
            AudioManager.TryPlayBGM(BGMType.Inn);
        ClientNotifier.Instance.NotifyAll(GameLogType.ResetBuildingFocus);
    }
}

/// <summary>A faction's strength and the player's favor with it. A number pulses when it changes.</summary>
public sealed class UIEvilWarStrengthFavorInfo : Component
{
    public Text Strength,
        Favor;

    int legionID;

    protected override void OnEnable() => ClientNotifier.Instance.Bind(this);

    protected override void OnDisable() => ClientNotifier.Instance.Unbind(this);

    /// <summary>
    /// For a faction without data, the null values format to empty texts, not to 0.
    /// </summary>
    public void Init(int faction)
    {
        legionID = faction;
        (Strength.Value, Favor.Value) = ($"{Me.GetLegionInfo(faction)?.Strength:N0}", $"{Me.GetLegionRelationInfo(faction)?.Favor}");
    }

    [Observer(GameLogType.UpdateLegionInfo), Observer(GameLogType.UpdateLegionListview), Observer(GameLogType.LegionRelationChange)]
    public void Changed(GameEvent e)
    {
        // The texts are taken before Init overwrites them. Comparing texts and not numbers means
        // that a pulse follows only a visible change.
        var before = (Strength: Strength.Value, Favor: Favor.Value);
        Init(legionID);
        if (Strength.Value != before.Strength)
            SystemUIHelper.ScaleMe(Strength.Object);
        if (Favor.Value != before.Favor)
            SystemUIHelper.ScaleMe(Favor.Object);
    }
}

/// <summary>Explains how a raid works. Shown until the server has sent the current one.</summary>
public sealed class EvilWarMenuDescHelper : Component
{
    /// <summary>
    /// Holds keys, not finished texts. The menu's help page uses the same list, so a change here
    /// shows in both places.
    /// </summary>
    public static List<DescInfoData> Paragraphs =>
        [
            new("EWHelp_main_title1", "EWHelp_main_desc1"),
            new("EWHelp_main_title2", "EWHelp_main_desc2"),
            new("EWHelp_main_title3", "EWHelp_main_desc3"),
        ];

    public List<Text> Titles = [],
        Texts = [];

    protected override void OnEnable()
    {
        // Zip stops at the shortest list, so a fourth paragraph would not appear here without a
        // fourth title and text.
        foreach (var (keys, title, text) in Paragraphs.Zip(Titles, Texts))
            (title.Value, text.Value) = (Words(keys.title_tag), Words(keys.info_tag));
    }
}
