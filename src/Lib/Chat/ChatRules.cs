namespace Morvex.Lib;

/// <summary>Limits that the client checks first and the realm enforces.</summary>
public static class ChatRules
{
    /// <summary>Measured with <see cref="RoleName.Width"/>.</summary>
    public const int LineWidth = 60;

    /// <summary>The emoji number of a text message.</summary>
    public const int NoEmoji = -1;
}
