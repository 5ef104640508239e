namespace Morvex;

/// <summary>What nearly every class of the client needs. A global using imports it.</summary>
public static class Shorthand
{
    public static Gamer Me => Gamer.Instance;

    /// <summary>The interface text of a key, in the player's language.</summary>
    public static string Words(string key, string otherwise = MultiStringHelper.Unknown) =>
        MultiStringHelper.GetLanguageString(key, otherwise);
}
