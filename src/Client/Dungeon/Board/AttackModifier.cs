namespace Morvex;

/// A line that tells by how much, and for how many fights, something changes the attack.
public sealed class AttackModifier : Component
{
    public Text Percent,
        Rounds;

    /// Hidden while it does not work. Gives the percent that counts.
    public int Show(int? percent, int rounds)
    {
        Object.Active = percent != null && rounds > 0;
        (Percent.Value, Rounds.Value) = ($"{percent}%", $"{rounds}");
        return Object.Active ? percent!.Value : 0;
    }
}
