namespace Morvex.Lib;

/// <summary>Limits that the client checks first and the realm enforces.</summary>
public static class GuildRules
{
    /// <summary>Maximum width of a guild notice, measured with <see cref="RoleName.Width"/>.</summary>
    public const int NoticeWidth = 60;

    /// <summary>How many hours players must wait after leaving a guild before they can join one again.</summary>
    public static int QuitHours => ConfigCache.PlayerConfig.FirmQuitMinitueCD / 60;
}
