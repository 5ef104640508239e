using System.Text.Json;
using System.Text.Json.Serialization;

namespace Morvex;

/// <summary>The server list for logins through a certain channel.</summary>
public sealed class ServerListTagFilter
{
    public string channel { get; set; } = "";
    public string login_method { get; set; } = "";
    public string serverlist_tag { get; set; } = "";
}

/// <summary>A profile that a build can have: how its players log in, pay and get updates.</summary>
public sealed class LoginInfo
{
    /// <summary>The profile's name, in lower case. Rows of the tables use it to say which build they are for.</summary>
    public string name { get; set; } = "";
    public string authorizeType { get; set; } = "";
    public string serverListTag { get; set; } = "";
    public string login_url { get; set; } = "";

    /// <summary>Where a build without a server list can ask for its game server.</summary>
    public string server_address_url { get; set; } = "";
    public string purchaseTag { get; set; } = "";
    public string updateTag { get; set; } = "";
    public string clientlanguage { get; set; } = "";

    /// <summary>The game's id in the publisher's analytics.</summary>
    public string analyticsID { get; set; } = "";
    public List<ServerListTagFilter> channel_filter { get; set; } = [];

    public string GetServerListTag(string? channel, string? loginMethod)
    {
        if (!string.IsNullOrEmpty(channel) && !string.IsNullOrEmpty(loginMethod))
            foreach (var filter in channel_filter)
                if (
                    filter.channel.Equals(channel, StringComparison.OrdinalIgnoreCase)
                    && filter.login_method.Equals(loginMethod, StringComparison.OrdinalIgnoreCase)
                )
                    return filter.serverlist_tag;
        return serverListTag;
    }
}

/// <summary>The settings that are built into the program.</summary>
public sealed class MorvexConfig
{
    public string actived_name { get; set; } = "";
    public LoginInfo[] loginInformations { get; set; } = [];

    static MorvexConfig? Own => Host.Find<MorvexConfig>() ?? Load();

    /// <summary>The profile in use, or null. Its login_url changes when the player's own realm has started.</summary>
    public static LoginInfo? Active =>
        Own is { } config ? Array.Find(config.loginInformations, info => info.name == config.actived_name) : null;

    public static string GetConfigName() => Active?.name ?? "";

    public static string GetAuthorizeType() => Active?.authorizeType ?? "";

    public static string GetServerListTag(string? channel = null, string? loginMethod = null) =>
        Active?.GetServerListTag(channel, loginMethod) ?? "";

    public static string GetPurchaseTag() => Active?.purchaseTag ?? "";

    public static string GetUpdateTag() => Active?.updateTag ?? "";

    public static string GetLoginURL() => Active?.login_url ?? "";

    /// <summary>The build's language, or the system's if the build has none.</summary>
    public static string GetLanguageTag() =>
        Active is not { } info ? ""
        : info.clientlanguage is "" ? Platform.Instance.Language
        : info.clientlanguage.ToLowerInvariant();

    static MorvexConfig? Load() =>
        IOHelper.GetResource("MorvexConfig", typeof(MorvexConfig).Assembly) is { } bytes
        && JsonSerializer.Deserialize(bytes, ConfigJson.Default.MorvexConfig) is { } config
            ? Host.Set(config)
            : null;
}

[JsonSerializable(typeof(MorvexConfig))]
sealed partial class ConfigJson : JsonSerializerContext;
