namespace Morvex.Lib;

/// <summary>Limits that the client checks first and the realm enforces.</summary>
public static class ChatRules
{
    /// <summary>Maximum width of a chat message, measured with <see cref="RoleName.Width"/>.</summary>
    public const int LineWidth = 60;

    /// <summary>Emoji number that marks a message as text.</summary>
    public const int NoEmoji = -1;
}
