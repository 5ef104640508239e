/*
 * Fills one window from a cell's data and decides whether it stays open. `UpdateView` clears the
 * last cell through `Begin`, shows the numbers, offer and fight that apply, and closes again at
 * once if a plain place leaves nothing to see, after opening the box or quiz of the team's own
 * cell. `OpenGoBackEnvironment` shows only a place and stores an action in `DelayAct`. Control
 * returns to the board in `OnWindowClose`, which runs that action and then refreshes the cell, the
 * doors and the roll button.
 */
using System.Collections;
using static Morvex.DungeonUi;

namespace Morvex;

/// <summary>Shows what a cell of the dungeon holds: its environment, a fight, an offer. Boxes and quizzes open in windows of their own.</summary>
public sealed partial class PanelSecretGameEnvinfo : Component, IWindow
{
    const string Name = "PanelSecretGame_EnvInfo";
    const float ToastDelay = 1;

    sealed class State
    {
        public bool InSpecEvnShow;
    }

    public SceneObject GroundGroup;
    public Image GroundImage;
    public Text GroundName,
        GroundDesc;
    public AttackModifier atkup,
        atkdown;

    public SceneObject mpup,
        mpdown,
        hpup,
        hpdown;
    public Text mpupvalue,
        mpdownvalue,
        hpupvalue,
        hpdownvalue;
    public SecretCellEvent_Exchange exchangegroup;

    /// <summary>
    /// -1 while no cell is shown. `OnRefused` compares it with the team's cell, so that an offer
    /// comes back only in its own cell's window.
    /// </summary>
    int onwaycellindex = -1;
    Action? DelayAct;

    /// <summary>True while the walk waits for a cell's pop-up, or its reward, to be closed.</summary>
    public static bool InSpecEvnShow
    {
        get => LocalPlayer.ThisRun<State>().InSpecEvnShow;
        set => LocalPlayer.ThisRun<State>().InSpecEvnShow = value;
    }

    public static PanelSecretGameEnvinfo? Instance => UIManager.TryGetWindow<PanelSecretGameEnvinfo>();

    public static void Open(SecretCellData cell)
    {
        InSpecEvnShow = false;
        OpenWindow<PanelSecretGameEnvinfo>(Name, window => window.UpdateView(cell));
    }

    /// <summary>Shows only an environment. `tag` is the key of a message to show with it, or empty; `act` runs when the window closes.</summary>
    public static void OpenGoBackEnvironment(int mapcellid, int EnvironmentID, string tag, Action? act) =>
        InSpecEvnShow = OpenWindow<PanelSecretGameEnvinfo>(Name, window =>
            window.UpdateViewGoBackEnvironment(mapcellid, EnvironmentID, tag, act)
        );

    void UpdateViewGoBackEnvironment(int cellid, int EnvironmentID, string warninginfotag, Action? act)
    {
        Begin(cellid, Table.GetEnvironmentTypeByID(EnvironmentID));
        // Must follow `Begin`, which clears the last action.
        DelayAct = act;
        if (warninginfotag != "")
            WindowFloatup.Add(Words(warninginfotag));
    }

    public void OnWindowOpen() => Gamer.DelegateOnItemChanged.Add(UpdateMedicine);

    public void UpdateView(SecretCellData cell)
    {
        var ground = cell.Environment;
        bool onCurrent =
            Me.InSecretGame && Me.CurSecretGameCell is { } here && (here.mapid, here.cellindex) == (cell.mapid, cell.cellindex);
        Begin(cell.cellindex, ground);
        // A place is plain if it has no numbers to show and either no picture or an effect of None
        // or Lair. `ShowEffect` also fills the labels, so this test has to run after `Begin` has
        // hidden them.
        bool plain =
            ground != null && !ShowEffect(ground) && (ground.EffectType is CellEffect.None or CellEffect.Lair || ground.imgpath == "");
        if (onCurrent && !cell.ReachedCell && ground?.Offer is { } offer)
        {
            hpup.Active = mpup.Active = false; // already shown beside the price
            exchangegroup.UpdateView(offer);
        }
        if (cell is { battletask: { passed: false } fight, ReachedCell: false })
            ShowBattle(cell, fight, onCurrent);
        // A closed door seen from another cell keeps the window open. Without this return, the
        // plain case below would close it.
        if (plain && cell is { EventWord: CellEvent.Door, eventtask.passed: false } && !onCurrent)
            return;
        Netware.Instance.UpdateSecretNormalInfo();
        // A plain place stays open only for a cell with a fight and no event. With neither, or
        // with an event, it closes.
        if (plain && cell is not { battletask: not null, eventtask: null })
        {
            if (onCurrent && cell.eventtask is { passed: false })
                HandOver(cell.EventWord);
            CloseMe();
        }
        else if (Me.HaveSavedEvent)
            Run(TellSavedEvents());
    }

    void Begin(int cellid, EnvironmentTypeSource? ground)
    {
        // Stops a delayed message or a defeat's delayed closing, which would otherwise hit the
        // cell shown next.
        StopRoutines();
        (onwaycellindex, DelayAct) = (cellid, null);
        HideBattle();
        exchangegroup.Object.Active = atkup.Object.Active = atkdown.Object.Active = false;
        mpup.Active = mpdown.Active = hpup.Active = hpdown.Active = false;
        GroundGroup.Active = ground is { imgpath: not "" };
        if (!GroundGroup.Active)
            return;
        GroundImage.Load(ground!.imgpath);
        (GroundName.Value, GroundDesc.Value) = (MultiStringHelper.GetTheName(ground.ShowName), Words(ground.ShowName));
    }

    /// <summary>Shows the environment's numbers. Returns false if it has none.</summary>
    bool ShowEffect(EnvironmentTypeSource ground)
    {
        int first = ground.Number(0);
        switch (ground.EffectType)
        {
            case CellEffect.Heal:
                (hpup.Active, hpupvalue.Value) = (true, $"{first}%");
                break;
            case CellEffect.Hurt or CellEffect.HurtAndSlow:
                (hpdown.Active, hpdownvalue.Value) = (true, $"{first}%");
                break;
            case CellEffect.LoseFood:
                (mpdown.Active, mpdownvalue.Value) = (true, $"{first}");
                break;
            case CellEffect.Strengthen:
                atkup.Show(first, ground.Number(1));
                break;
            case CellEffect.Weaken:
                atkdown.Show(first, ground.Number(1));
                break;
            // Catches other effects that come with an offer: 20% health and no food shows only
            // `hpup`.
            case var _ when ground.Offer is { } offer:
                if (offer.HpPercent > 0)
                    (hpup.Active, hpupvalue.Value) = (true, $"{offer.HpPercent}%");
                if (offer.Food > 0)
                    (mpup.Active, mpupvalue.Value) = (true, $"{offer.Food:N0}");
                break;
            default:
                return false;
        }
        return true;
    }

    static void HandOver(string word)
    {
        if (word == CellEvent.Box)
            SecretCellEvent_EventBox.Open();
        else
            QuizWindow.OpenFor(word);
    }

    static IEnumerator TellSavedEvents()
    {
        yield return Wait.Seconds(ToastDelay);
        Me.CheckSavedEvent();
    }

    public void CloseMe()
    {
        // Saved events are left alone while an action is to follow or `MoveposeData` still has
        // entries.
        if (DelayAct == null && Me.MoveposeData.Count == 0)
            Me.CheckSavedEvent();
        UIManager.TryCloseWindow<PanelSecretGameEnvinfo>();
    }

    /// <summary>Runs the action that was to follow this window, unless the board has closed, too.</summary>
    public void OnWindowClose()
    {
        Gamer.DelegateOnItemChanged.Remove(UpdateMedicine);
        battlegroup.CloseMonsterView();
        // Copied and cleared before the action runs, because the action may open this window for
        // another cell, whose values must not be wiped afterwards.
        var (shown, follows) = (onwaycellindex, DelayAct);
        (onwaycellindex, DelayAct, InSpecEvnShow) = (-1, null, false);
        if (PanelSecretGameUI.GetInstance() is not { } board)
            return;
        // Set before the call, so that an action which opens a cell can clear it again through
        // `Open`.
        InSpecEvnShow = follows != null;
        follows?.Invoke();
        // The action may have ended the run, so the mode is read only now.
        if (!IsUnderWay(board.GameMode))
            return;
        board.CheckCellState(shown);
        board.CheckMapCell_TransDoor();
        SecretGameRollItem.UpdateView();
        if (Me.GetSecretGameCellByID(shown) is { IsWon: true })
            SecretCellEvent_FinalRewards.Open();
        PanelSecretGameUI.ReportBeatenTeam();
    }
}
