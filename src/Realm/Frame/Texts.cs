namespace Morvex.Realm;

/// What the realm itself has to say, in the languages of the client.
public static class Texts
{
    public const int Languages = 3;

    /// A value that is a row of a table of texts is put in in that language.
    public static string In(int language, string key, params object[] values)
    {
        var row = Array.Find(ConfigCache.LanguageSource, text => text.SourceName == key);
        if (row != null)
            return string.Format(
                System.Globalization.CultureInfo.InvariantCulture,
                Pick(row, language),
                [.. values.Select(value => value is TextSource text ? Pick(text, language) : value)]
            );
        Log.Warning($"There is no text '{key}'.");
        return key;
    }

    /// For what is stored, or read by several.
    public static List<string> InAll(string key, params object[] values) =>
        [.. Enumerable.Range(0, Languages).Select(language => In(language, key, values))];

    static string Pick(TextSource row, int language) =>
        language switch
        {
            0 => row.EnString,
            1 => row.TwString,
            _ => row.CnString,
        };
}

/// The player reads another language than before.
public sealed record ChangedLanguage : Deed;
