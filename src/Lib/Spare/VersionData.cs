namespace Morvex.Game;

public static class LocalGlobalVar
{
    /// Stands for the whole content in a list of versions.
    public const string AllResourceVersionKey = "all";
    public const string Location = "zh_CN";
}

/// A version of the content, those of its parts, and where they lie.
public sealed class VersionData
{
    public string Version { get; set; } = "";
    public List<KeyValueString> InfoList { get; set; } = [];
    public string BaseUrl { get; set; } = "";

    /// The versions without the address.
    public VersionData Clone() =>
        new() { Version = Version, InfoList = InfoList.ConvertAll(pair => new KeyValueString { Key = pair.Key, Value = pair.Value }) };
}
