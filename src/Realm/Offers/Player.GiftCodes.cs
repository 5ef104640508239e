namespace Morvex.Realm;

public sealed partial class Player
{
    /// <summary>Codes that the player has used, and the kinds of gifts that they have got.</summary>
    public HashSet<string> Gifts => Record<HashSet<string>>("gifts");
}
