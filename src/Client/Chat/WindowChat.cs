namespace Morvex;

/// The chat.
[NotBuilt]
public sealed class WindowChat : Component
{
    public static void CloseChat() => UIManager.TryCloseWindow<WindowChat>();
}
