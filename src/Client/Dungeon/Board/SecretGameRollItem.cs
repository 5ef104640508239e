/*
 * Shows what the next roll costs and starts it. A refresh reads the cost anew from the current
 * cell and picks the won or the normal look. A click hands over to the board, reports a lack of
 * food, or opens the dice panel and asks the server for a roll, whose numbers reach that panel
 * through `DoSetRollRsl`.
 */
using static Morvex.DungeonUi;

namespace Morvex;

/// <summary>The button that rolls, with the last dice and the food that a roll costs.</summary>
public sealed class SecretGameRollItem : Component
{
    public Image rollitem1,
        rollitem2;
    public Text movecostlab;
    public SceneObject NormalGroup,
        FinishGroup;

    public static SecretGameRollItem? Instance => PanelSecretGameUI.GetInstance()?.RollGroup;

    static int stepmpcost => Record.MoveCost(Me.CurSecretGameCell);

    public static void UpdateView() => Instance?.UpdateData();

    public void UpdateData()
    {
        bool finished = Me.CurSecretGameCell?.IsWon == true;
        (NormalGroup.Active, FinishGroup.Active, rollitem2.Object.Active) = (!finished, finished, Me.DoubleMove);
        movecostlab.Value = $"{stepmpcost:N0}";
        // A won cell keeps the button on offer whatever the food. Elsewhere the exact cost is
        // enough: 5 food pays for a roll that costs 5.
        EquipmentLook.Offer(Object.Get<Button>()!, finished || Record.SecretEnvironmentMP >= stepmpcost);
    }

    public void ClickToMove()
    {
        if (PanelSecretGameUI.GetInstance() is not { IsBuilt: true } board || board.panelrollview.Object.Active)
            return;
        // Having no current cell fails this pattern too, so the cost check below is not reached.
        if (Me.CurSecretGameCell is not { CanRollFrom: true })
            board.PlayerOnCell(gobackcell: false);
        else if (Record.SecretEnvironmentMP < stepmpcost)
            TellOfHunger("SecretAdventure_NotEnoughFood", stepmpcost);
        else
        {
            ShowRollPanel(directUse: false);
            Netware.Instance.PlaySecretGame_Roll();
        }
    }

    /// <summary>Opens the panel with the dice. With `directUse`, they stop as soon as the server's numbers arrive.</summary>
    public static void ShowRollPanel(bool directUse) => PanelSecretGameUI.GetInstance()?.panelrollview.SetView(Me.DoubleMove, directUse);

    public static void DoSetRollRsl(List<int> values) => PanelSecretGameUI.GetInstance()?.panelrollview.SetResult(values);

    public void EndRollA(int value) => rollitem1.Load(Face(value));

    public void EndRollB(int value) => rollitem2.Load(Face(value));

    /// <summary>
    /// A 3 gives `6_f03.png`.
    /// </summary>
    static string Face(int value) => $"Assets/Sprites/Soulitem/6_f0{value}.png";
}
