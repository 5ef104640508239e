namespace Brevatis.Framework;

/// Texts of the chosen language by key, for those who know no language table. Whoever has one sets Find.
public sealed class TextLookup
{
    public static TextLookup Instance => Host.Get<TextLookup>();

    public Func<string, string?> Find { get; set; } = static _ => null;

    public string Get(string key, string fallback) => Find(key) ?? fallback;
}
