namespace Morvex.Realm;

public sealed partial class Player
{
    /// Codes that the player has used, and kinds of gifts.
    public HashSet<string> Gifts => Record<HashSet<string>>("gifts");
}
