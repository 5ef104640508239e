namespace Morvex.Realm;

/// <summary>The texts that the realm itself sends, in the client's languages.</summary>
public static class Texts
{
    public const int Languages = 3;

    /// <summary>Returns the text with its values filled in. A value that is a `TextSource` is translated, too.</summary>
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

    /// <summary>Returns the text in every language, for messages that are stored or that several players read.</summary>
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

/// <summary>The player has switched to another language.</summary>
public sealed record LanguageChanged : Deed;
