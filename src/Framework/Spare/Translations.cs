using ProtoBuf;

namespace Brevatis.Framework;

public enum LanguageType
{
    zhCN = 0,
    enUS = 1,
    zhTW = 2,
}

/// <summary>A text and the tag of its language.</summary>
[ProtoContract]
public sealed class TagText : ISourceEntity, IJSON
{
    [ProtoMember(1)]
    public string Tag { get; set; } = "";

    [ProtoMember(2)]
    public string Text { get; set; } = "";

    public string Serialize() => $"{Tag}^{Text}";

    /// <summary>Reads "tag^text". Only the first separator counts, because the text may contain others.</summary>
    public void Deserialize(string data)
    {
        string[] pieces = (data ?? "").Split('^', 2);
        (Tag, Text) = (pieces[0], pieces.ElementAtOrDefault(1) ?? "");
    }

    public object ToJSON() => new { T = Tag, X = Text };
}

public interface ILanguage
{
    int SourceID { get; set; }
    string? Name { get; set; }
    List<TagText> TextList { get; set; }
}

[ProtoContract]
public sealed class Translation : ILanguage
{
    [ProtoMember(1)]
    public int SourceID { get; set; }

    [ProtoMember(2)]
    public string? Name { get; set; }

    [ProtoMember(3)]
    public List<TagText> TextList { get; set; } = [];
}

[ProtoContract]
public sealed class TranslationData
{
    public TranslationData() { }

    public TranslationData(string key, string value) => (Key, Value) = (key, value);

    [ProtoMember(1)]
    public string? Key { get; set; }

    [ProtoMember(2)]
    public string? Value { get; set; }
}

[ProtoContract]
public sealed class LanguagePack
{
    [ProtoMember(1)]
    public List<TagText> GlobalTextList { get; set; } = [];

    [ProtoMember(2)]
    public Dictionary<string, List<Translation>> SourceTranslationTable { get; set; } = [];

    [ProtoMember(3)]
    public DateTime RenewTime { get; set; }

    /// <summary>Not serialized.</summary>
    public Dictionary<string, string> GlobalTranslationTable { get; set; } = [];
}

[ProtoContract]
public sealed class LanguageVersionData
{
    [ProtoMember(1)]
    public LanguageType Type { get; set; }

    [ProtoMember(2)]
    public int Version { get; set; }

    public string Code => $"{(int)Type}&{Version}";
}

public static class TranslationHelper
{
    public static string LoadText(this ILanguage data, string tag) => data.TextList.Find(text => text.Tag == tag)?.Text ?? "";

    public static void SaveText(this ILanguage data, string tag, string text)
    {
        if (data.TextList.Find(known => known.Tag == tag) is { } first)
            first.Text = text;
        else
            data.TextList.Add(new() { Tag = tag, Text = text });
    }
}
