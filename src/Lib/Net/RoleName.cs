namespace Morvex.Lib;

/// What a player's or a guild's name may look like.
public static class RoleName
{
    public const int MinWidth = 4,
        MaxWidth = 16;

    const string Special = " */<>?[\\]\u00AF\u00BF\u00DC\u3000";

    /// Width on screen: plain letters count 1, all others and the question mark 2.
    public static int Width(string text) => text.Sum(letter => letter is < '\u0080' and not '?' ? 1 : 2);

    public static bool HasSpecial(string name) => name.AsSpan().IndexOfAny(Special) >= 0;

    /// Why nobody can be called so, as the key of a text; none when one can.
    public static string? Fault(string name, ForbiddenWords words) =>
        Width(name) > MaxWidth
            ? "FirmNameIsTooLong"
            : Width(SeenText.Visible(name)) switch
            {
                0 => "panelname_emptyname",
                < MinWidth => "panelname_shortname",
                _ => HasSpecial(name) || name.Any(char.IsControl) ? "PanelName_SpecialCharacter"
                : words.AreIn(name) ? "panelname_wordbadname"
                : null,
            };
}
