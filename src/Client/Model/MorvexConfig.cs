using System.Text.Json;
using System.Text.Json.Serialization;

namespace Morvex;

/// Which server list a login over a channel gets.
public sealed class ServerListTagFilter
{
    public string channel { get; set; } = "";
    public string login_method { get; set; } = "";
    public string serverlist_tag { get; set; } = "";
}

/// One way to build and enter the game.
public sealed class LoginInfo
{
    /// In lower case: table rows name the build that they are for.
    public string name { get; set; } = "";
    public string authorizeType { get; set; } = "";
    public string serverListTag { get; set; } = "";
    public string login_url { get; set; } = "";

    /// Where a build without a server list can ask for its game server.
    public string server_address_url { get; set; } = "";
    public string purchaseTag { get; set; } = "";
    public string updateTag { get; set; } = "";
    public string clientlanguage { get; set; } = "";

    /// By which the publisher's analytics know the game.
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

/// The settings that are built into the program.
public sealed class MorvexConfig
{
    public string actived_name { get; set; } = "";
    public LoginInfo[] loginInformations { get; set; } = [];

    static MorvexConfig? Own => Host.Find<MorvexConfig>() ?? Load();

    /// The profile in use. Whoever starts a realm of its own writes the address here.
    public static LoginInfo? Active =>
        Own is { } config ? Array.Find(config.loginInformations, info => info.name == config.actived_name) : null;

    public static string GetConfigName() => Active?.name ?? "";

    public static string GetAuthorizeType() => Active?.authorizeType ?? "";

    public static string GetServerListTag(string? channel = null, string? loginMethod = null) =>
        Active?.GetServerListTag(channel, loginMethod) ?? "";

    public static string GetPurchaseTag() => Active?.purchaseTag ?? "";

    public static string GetUpdateTag() => Active?.updateTag ?? "";

    public static string GetLoginURL() => Active?.login_url ?? "";

    /// A build without a language of its own begins in the system's.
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
