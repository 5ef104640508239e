using System.Collections;

namespace Morvex;

/// <summary>Covers the board from the throw of the dice to the end of the walk, and shows the dice.</summary>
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
        values.End(); // for the previous roll
        values.Begin();
    }

    /// <summary>Shows the numbers rolled. Opens the panel again if it closed because they arrived too late.</summary>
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

    /// <summary>Closes the panel if no numbers will arrive.</summary>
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

    /// <summary>Escape acts like a tap, so that nobody leaves the board between a throw and its last step.</summary>
    public bool StepBack()
    {
        if (!Object.Active)
            return false;
        CloseMe();
        return true;
    }

    public void OnDisconnectFunc() => DiceGroup.Active = Object.Active = waitmove = false;

    /// <summary>Updates the team's numbers, which don't change during a throw.</summary>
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

    /// <summary>Closes the panel and ends the walk. Not part of the coroutine, which stops when the panel is hidden.</summary>
    void Arrive(PanelSecretGameUI board)
    {
        OnDisconnectFunc();
        board.EndWalk();
    }
}
