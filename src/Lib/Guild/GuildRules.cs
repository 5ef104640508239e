namespace Morvex.Lib;

/// Limits that the client asks about first and the realm holds to.
public static class GuildRules
{
    /// As `RoleName.Width` counts.
    public const int NoticeWidth = 60;

    /// Whole hours that who has left a guild must wait.
    public static int QuitHours => ConfigCache.PlayerConfig.FirmQuitMinitueCD / 60;
}
