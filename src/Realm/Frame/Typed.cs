using Morvex.Lib;

namespace Morvex.Realm;

/// The words that the client refuses, those of all its languages together. It is kept with the tables.
public sealed class ForbiddenWords
{
    public List<string> needcheckwords { get; set; } = [];

    /// Whether others may be shown what a player typed. Letters that nobody sees hide no word.
    public static bool Allow(string text, int width)
    {
        string seen = SeenText.Visible(text);
        return RoleName.Width(text) <= width
            && !text.Any(char.IsControl)
            && !ConfigCache
                .Tables.One<ForbiddenWords>()
                .needcheckwords.Exists(word => word != "" && seen.Contains(word, StringComparison.OrdinalIgnoreCase));
    }
}
