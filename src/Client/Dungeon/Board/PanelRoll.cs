using System.Collections;

namespace Morvex;

/// Lies over the board from the throw of the dice to the end of the walk.
public sealed class PanelRoll : Component, IStepsBack
{
    public SceneObject DiceGroup;
    public RollItem item1,
        item2;
    public Text LabRoll;

    readonly AwaitedAnswer values = new();
    bool waitmove;

    public bool DirectUse { get; private set; }

    public bool canclose => !waitmove && !item1.Tumbles && !item2.Tumbles;

    public void SetView(bool doubleuse, bool directUse)
    {
        waitmove = false;
        DirectUse = directUse;
        LabRoll.Object.Active = false;
        item2.Object.Active = doubleuse;
        DiceGroup.Active = Object.Active = true;
        values.End(); // of the roll before
        values.Begin();
    }

    /// A roll whose dice are no longer there, for they waited too long, is still walked.
    public void SetResult(List<int> dice)
    {
        if (dice.Count == 0 || waitmove)
            return;
        if (!Object.Active)
            SetView(dice.Count > 1, directUse: true);
        item2.Object.Active = dice.Count > 1;
        item1.doSetPT(dice[0], isdoublerool: false);
        if (dice.Count > 1)
            item2.doSetPT(dice[1], isdoublerool: true);
    }

    protected override void OnUpdate(float seconds)
    {
        if (!values.Pending)
            OnRefused();
    }

    /// Dice that will get no value go away.
    public void OnRefused()
    {
        if (Object.Active && !waitmove && !item1.HasValue)
            OnDisconnectFunc();
    }

    public void ShowContinue() => LabRoll.Object.Active = canclose;

    public void CloseMe()
    {
        if (!canclose || PanelSecretGameUI.GetInstance() is not { } board)
            return;
        (DiceGroup.Active, waitmove) = (false, true);
        Run(CheckMoveStep(board));
    }

    /// Nobody leaves the board between a throw and its last step: Escape does what a tap does.
    public bool StepBack()
    {
        if (!Object.Active)
            return false;
        CloseMe();
        return true;
    }

    public void OnDisconnectFunc() => DiceGroup.Active = Object.Active = waitmove = false;

    /// Now the numbers may tell what has happened.
    protected override void OnDisable()
    {
        if (Gamer.Maybe == null || PanelSecretGameUI.GetInstance() is not { Running: true } board)
            return;
        board.CalcTeam();
        Gamer.DelegateOnSecretInfoChange.Raise(static call => call());
    }

    IEnumerator CheckMoveStep(PanelSecretGameUI board)
    {
        board.EnableMapMove(false);
        while (true)
        {
            yield return Wait.Until(() => board is { IsBuilt: true, inlayoutmove: false } && !PanelSecretGameEnvinfo.InSpecEvnShow);
            if (Me.MoveposeData is not [var next, ..])
                break;
            Log.Info($"roll 点自行走:   {Me.MoveposeData.Count}");
            Me.MoveposeData.RemoveAt(0);
            board.GotoCellIndex(next);
        }
        Arrive(board);
    }

    /// Hiding the panel ends its routine, so what follows cannot stand there.
    void Arrive(PanelSecretGameUI board)
    {
        OnDisconnectFunc();
        board.EndWalk();
    }
}
