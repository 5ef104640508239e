namespace Morvex;

/// <summary>One reason why the team's attack is stronger or weaker, with its percentage and the number of fights it lasts.</summary>
public sealed class AttackModifier : Component
{
    /// <summary>Text key of the reason.</summary>
    public string Why = "";
    public bool Weakens;
    public Color Better,
        Worse;
    public Text Reason,
        Percent,
        Rounds;

    /// <summary>Shows the modifier while it is in effect. Returns its percentage, or 0 if it isn't.</summary>
    public int Show(int? percent, int rounds)
    {
        Object.Active = percent != null && rounds > 0;
        (Reason.Value, Rounds.Value) = (Words(Why), MultiStringHelper.Format("Dungeon_Rounds", rounds));
        Percent.Value = Weakens ? $"-{percent}%" : $"+{percent}%";
        Reason.Color = Percent.Color = Weakens ? Worse : Better;
        return Object.Active ? percent!.Value : 0;
    }
}
