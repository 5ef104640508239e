namespace Morvex;

/// What nearly every class of the client asks for; a global using brings it in.
public static class Shorthand
{
    public static Gamer Me => Gamer.Instance;

    /// The interface text of a key, in the player's language.
    public static string Words(string key, string otherwise = MultiStringHelper.Unknown) =>
        MultiStringHelper.GetLanguageString(key, otherwise);
}
