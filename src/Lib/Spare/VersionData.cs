namespace Morvex.Game;

public static class LocalGlobalVar
{
    /// <summary>The key of the whole content in a list of versions.</summary>
    public const string AllResourceVersionKey = "all";
    public const string Location = "zh_CN";
}

/// <summary>The version of the content, the versions of its parts, and their address.</summary>
public sealed class VersionData
{
    public string Version { get; set; } = "";
    public List<KeyValueString> InfoList { get; set; } = [];
    public string BaseUrl { get; set; } = "";

    /// <summary>Copies the versions, but not the address.</summary>
    public VersionData Clone() =>
        new() { Version = Version, InfoList = InfoList.ConvertAll(pair => new KeyValueString { Key = pair.Key, Value = pair.Value }) };
}
