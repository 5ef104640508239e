namespace Morvex.Lib;

/// Limits that the client asks about first and the realm holds to.
public static class ChatRules
{
    /// As `RoleName.Width` counts.
    public const int LineWidth = 60;

    /// In place of the number of an emoji.
    public const int NoEmoji = -1;
}
