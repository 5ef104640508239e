namespace Morvex.Lib;

/// <summary>Rules for the names of players and guilds.</summary>
public static class RoleName
{
    public const int MinWidth = 4,
        MaxWidth = 16;

    const string Special = " */<>?[\\]\u00AF\u00BF\u00DC\u3000";

    /// <summary>Width on screen: ASCII characters except the question mark count 1, all others 2.</summary>
    public static int Width(string text) => text.Sum(letter => letter is < '\u0080' and not '?' ? 1 : 2);

    public static bool HasSpecial(string name) => name.AsSpan().IndexOfAny(Special) >= 0;

    /// <summary>The key of the text that says why this name isn't allowed, or null if it is.</summary>
    public static string? Fault(string name, ForbiddenWords words) =>
        Width(name) > MaxWidth
            ? "FirmNameIsTooLong"
            : Width(VisibleText.Of(name)) switch
            {
                0 => "panelname_emptyname",
                < MinWidth => "panelname_shortname",
                _ => HasSpecial(name) || name.Any(char.IsControl) ? "PanelName_SpecialCharacter"
                : words.AreIn(name) ? "panelname_wordbadname"
                : null,
            };
}
