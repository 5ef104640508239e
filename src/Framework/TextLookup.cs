namespace Brevatis.Framework;

/// <summary>Translated texts by key, for code that can't access the language tables. The client sets <see cref="Find"/>.</summary>
public sealed class TextLookup
{
    public static TextLookup Instance => Host.Get<TextLookup>();

    public Func<string, string?> Find { get; set; } = static _ => null;

    public string Get(string key, string fallback) => Find(key) ?? fallback;
}
