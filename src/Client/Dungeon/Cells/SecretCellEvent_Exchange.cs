/*
 * Shows one offer and sends the player's yes or no to the server. `UpdateView` stores the offer
 * that the later clicks price and describe, so it must run before them. Accepting asks for the
 * gems first, and declining also closes the cell's window.
 */
namespace Morvex;

/// <summary>What a cell sells for gems: health, food, or both.</summary>
public sealed class SecretCellEvent_Exchange : Component
{
    public SceneObject hpicon,
        mpicon;
    public Text hpvalue,
        mpvalue,
        costvalue;

    CellOffer shown;

    string warningdesc =>
        shown switch
        {
            { Food: 0 } => MultiStringHelper.Format("Dungeon_BuyHp", shown.HpPercent),
            { HpPercent: 0 } => MultiStringHelper.Format("Dungeon_BuyFood", shown.Food),
            _ => MultiStringHelper.Format("Dungeon_BuyBoth", shown.HpPercent, shown.Food),
        };

    public void UpdateView(CellOffer offer)
    {
        shown = offer;
        Object.Active = true;
        hpicon.Active = offer.HpPercent > 0;
        mpicon.Active = offer.Food > 0;
        (costvalue.Value, hpvalue.Value, mpvalue.Value) = ($"{offer.Gems:N0}", $"+{offer.HpPercent}%", $"+{offer.Food:N0}");
    }

    public void ClickExchange()
    {
        // Only a pure health offer is needless at full health. One with 20% health and 10 food
        // goes on to the question.
        if (shown.Food == 0 && DungeonUi.Record.TeamHp >= DungeonUi.Record.TeamHpMax)
        {
            WindowFloatup.Add(Words("Dungeon_Refused_Needless"));
            return;
        }
        SystemUIHelper.AskForGems(shown.Gems, warningdesc, () =>
        {
            Object.Active = false;
            Netware.Instance.PlayerSecretGameExchange(true);
        });
    }

    public void ClickCancel()
    {
        Netware.Instance.PlayerSecretGameExchange(false);
        PanelSecretGameEnvinfo.Instance?.CloseMe();
    }
}
