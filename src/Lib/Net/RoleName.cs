namespace Morvex.Lib;

/// What a player's or a guild's name may look like. Forbidden words are a matter of the word lists.
public static class RoleName
{
    public const int MinWidth = 4,
        MaxWidth = 16;

    const string Special = " */<>?[\\]\u00AF\u00BF\u00DC\u3000";

    /// Width on screen: plain letters count 1, all others and the question mark 2.
    public static int Width(string text) => text.Sum(letter => letter is < '\u0080' and not '?' ? 1 : 2);

    public static bool HasSpecial(string name) => name.AsSpan().IndexOfAny(Special) >= 0;

    public static bool IsValid(string name) =>
        Width(name) <= MaxWidth && Width(SeenText.Visible(name)) >= MinWidth && !HasSpecial(name) && !name.Any(char.IsControl);
}
