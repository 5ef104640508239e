namespace Morvex;

/// A line that tells why, by how much and for how many fights the team attacks harder or softer.
public sealed class AttackModifier : Component
{
    /// A text key.
    public string Why = "";
    public bool Weakens;
    public Color Better,
        Worse;
    public Text Reason,
        Percent,
        Rounds;

    /// Hidden while it does not work. Gives the percent that counts.
    public int Show(int? percent, int rounds)
    {
        Object.Active = percent != null && rounds > 0;
        (Reason.Value, Rounds.Value) = (Words(Why), MultiStringHelper.Format("Dungeon_Rounds", rounds));
        Percent.Value = Weakens ? $"-{percent}%" : $"+{percent}%";
        Reason.Color = Percent.Color = Weakens ? Worse : Better;
        return Object.Active ? percent!.Value : 0;
    }
}
