/*
 * Runs the window from opening to closing and ties the board, the team and the bag together.
 * UpdateView serves both a newly opened window and a changed map: it fills the labels, team and
 * items, then starts Build, which goes on over many frames. Delegates added in OnWindowOpen bring
 * in later changes until OnWindowClose removes them. GameMode decides which map is shown, and
 * GameInfo, Playing and the starting cost all follow from it. The start button only sends
 * requests; StartGame is what turns the open window over to play.
 */
using static Morvex.DungeonUi;

namespace Morvex;

/// <summary>One map with its board. Before a run the team is chosen here, and during it the dice are rolled.</summary>
public sealed partial class PanelSecretGameUI : Component, IWindow
{
    /// <summary>
    /// Keeps the chosen tab outside the window, so that it outlasts closing and rebuilding. The
    /// team tab comes first.
    /// </summary>
    sealed class Remembered
    {
        public bool teamview = true;
    }

    public Text mapname,
        MpCostGo;
    public Image mapbg;
    public Button BtnTeam,
        BtnItemList,
        BtnStartGame,
        BtnAbandon;
    public SceneObject TeamGroup,
        ItemGroup;
    public SecretGameRollItem RollGroup;
    public PanelRoll panelrollview;

    public SecretEnvMode GameMode { get; private set; }

    /// <summary>The server's data of the map shown. Looked up each time, because the server replaces the object.</summary>
    public SecretEnvironmentInfo? GameInfo => Me.GetModeSecretEnvironmentInfo(GameMode);

    public int CurCostMPToStartGame => GameMode.StartCost();

    /// <summary>True if the current run is on the map shown.</summary>
    bool Playing => IsUnderWay(GameMode);

    public static PanelSecretGameUI? GetInstance() => UIManager.TryGetWindow<PanelSecretGameUI>();

    public static void Open(SecretEnvMode mode) => OpenWindow<PanelSecretGameUI>("PanelSecretGame", window => window.UpdateView(mode));

    /// <summary>Opens the board of the current run.</summary>
    public static void Resume() => BehindCurtain<PanelSecretGameUI>(() => Open(Record.CurrentMode));

    public static void Close() => UIManager.TryCloseWindow<PanelSecretGameUI>();

    public void CloseMe() => Close();

    /// <summary>
    /// Each callback added here must be removed in OnWindowClose, or a closed window would go on
    /// reacting to changes.
    /// </summary>
    public void OnWindowOpen()
    {
        Gamer.DelegateOnSoulEquipChange.Add(SoulChanged);
        Gamer.DelegateOnItemChanged.Add(UpdateItems);
        Gamer.DelegateOnSecretMapChanged.Add(MapChanged);
        Netware.Instance.AddDisconnectCallback(OnDisconnectedFunc);
        ReportBeatenTeam();
    }

    /// <summary>
    /// StopBoard ends the build, the tweens and the throw, which would otherwise run on for a
    /// closed window.
    /// </summary>
    public void OnWindowClose()
    {
        Gamer.DelegateOnSoulEquipChange.Remove(SoulChanged);
        Gamer.DelegateOnItemChanged.Remove(UpdateItems);
        Gamer.DelegateOnSecretMapChanged.Remove(MapChanged);
        Netware.Instance.RemoveDisconnectCallback(OnDisconnectedFunc);
        StopBoard();
        HeroIDList.Clear();
    }

    /// <summary>Closes the board and the windows above it, because nothing there works without a connection.</summary>
    public void OnDisconnectedFunc() =>
        UIManager.Instance?.CloseAllWindow([
            typeof(PanelSecretGameUI),
            typeof(PanelSecretGameEnvinfo),
            typeof(SecretCellEvent_EventBox),
            typeof(SecretCellEvent_EventAnswer),
            .. QuizWindow.Kinds,
            typeof(SecretCellEvent_FinalRewards),
            typeof(PanelUseSecretGameItem),
            typeof(TeamMemberSelect),
        ]);

    /// <summary>
    /// A run whose team has no health left is still open on the client, so the server is asked to
    /// check it. Without a run, health of 0 means nothing and no request is sent.
    /// </summary>
    public static void ReportBeatenTeam()
    {
        if (Me.InSecretGame && Record.TeamHp == 0)
            Netware.Instance.TestSecretGameDie();
    }

    /// <summary>
    /// Maps of other modes may change too, but only the one shown is rebuilt.
    /// </summary>
    void MapChanged(SecretEnvironmentInfo map)
    {
        if (map.Difficulty == GameMode)
            UpdateView(GameMode);
    }

    public void UpdateView(SecretEnvMode mode)
    {
        // Must be set first, because GameInfo, Playing and the cost below are read through it.
        GameMode = mode;
        SystemUIHelper.OpenLoadingPanel(false);
        // Build takes the smallest and largest positions and falls back on the first cell, so it
        // can't work with an empty list. A map without cells or design closes the window instead.
        if (GameInfo is not { MyMap: { } design, celldatas.Count: > 0 } map)
        {
            Close();
            return;
        }
        mapname.Value = NameOf(map);
        mapbg.Load(design.imgpath);
        InitBtnGroup();
        UpdateTeamView();
        RenewItemlist();
        // Must come before the new build is stored: it stops the old routine, which would fill the
        // same slots, and sets the field to null.
        StopBoard();
        building = Run(Build(map));
    }

    /// <summary>
    /// Tells three cases apart. With no run, the start button shows. With a run on this map, the
    /// dice show and the run can be abandoned. With a run on another map, neither is offered.
    /// </summary>
    void InitBtnGroup()
    {
        (RollGroup.Object.Active, BtnAbandon.Interactable, BtnStartGame.Object.Active) = (Playing, Playing, !Me.InSecretGame);
        MpCostGo.Value = $"{CurCostMPToStartGame:N0}";
        // Before a run the team has to be chosen, so its tab is forced. During one, the remembered
        // tab returns.
        ShowTab(team: !Me.InSecretGame || LocalPlayer.ThisRun<Remembered>().teamview);
        if (Playing)
            RollGroup.UpdateData();
    }

    public void BtnClick_ToTeam() => ShowTab(team: true);

    public void BtnClick_ToItem() => ShowTab(team: false);

    /// <summary>
    /// Stores the choice as well as showing it. The button of the open tab is disabled, so only the
    /// other one can be pressed.
    /// </summary>
    void ShowTab(bool team)
    {
        LocalPlayer.ThisRun<Remembered>().teamview = team;
        BtnTeam.Interactable = !team;
        BtnItemList.Interactable = team;
        TeamGroup.Active = team;
        ItemGroup.Active = !team;
        (BtnTeam.Style, BtnItemList.Style) = team ? ("choice.held", "choice") : ("choice", "choice.held");
    }

    // ---- setting out and going home

    public void BtnClickStartSecretGame()
    {
        // The list may hold nothing but Holes, so its length wouldn't tell whether there is a
        // hero.
        if (!HeroIDList.Exists(id => id > 0))
            WindowFloatup.Add(Words("SecretGame_RecruitHero"));
        else if (Record.SecretEnvironmentMP < CurCostMPToStartGame)
            TellOfHunger("SecretAdventure_Start_NotEnoughFood", CurCostMPToStartGame);
        else
            SystemUIHelper.CreateWarning(
                Words("SecretAdventure_Start"),
                MultiStringHelper.Format("SecretAdventure_Start_Tips", CurCostMPToStartGame),
                true,
                null,
                () =>
                {
                    // The start request carries only the mode, so the team has to be sent before
                    // it.
                    SyncTeam();
                    Netware.Instance.RequestAskStartSecretGame(GameMode);
                }
            );
    }

    /// <summary>
    /// Expects the run to be in the player's data already, since InitBtnGroup reads it to switch
    /// the buttons. The board itself isn't rebuilt.
    /// </summary>
    public void StartGame()
    {
        InitBtnGroup();
        UpdateTeamView();
        PanelSecretMap.Close();
        AudioManager.TryPlaySFX(AudioManager.sound_ready);
        // While the board is still being built, its cells may not be ready to click. Build calls
        // PlayerOnCell itself when it ends.
        if (IsBuilt)
            PlayerOnCell(gobackcell: false);
    }

    /// <summary>Asks whether to end the run. The text depends on whether the town hall spares the heroes their rest.</summary>
    public void BtnClickEndSecretGame() =>
        SystemUIHelper.CreateWarning(
            Words("SecretAdventure_Over"),
            Words(Me.IsAutoHealHero(out _) ? "SecretAdventure_Over_Rested" : "SecretAdventure_Over_Tips"),
            true,
            null,
            () =>
            {
                Close();
                Netware.Instance.RequestAskEndSecretGame();
            },
            onloaded: WindowWarning.AboutLoss
        );

    public void ClickToSecretShop() => PanelSecretShop.Open(frommainmap: false);

    public void ClickToBuyMp()
    {
        // UpdateHpMp hides the button under the same condition, but other callers are held to it
        // here as well.
        if (Record.MissingFood() > 0)
            PanelBuyMP.Open();
    }
}
