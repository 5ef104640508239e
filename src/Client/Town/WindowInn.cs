/*
 * Finds and closes the inn's window through UIManager; Open only reports its type to
 * NotBuilt.Note.
 */
namespace Morvex;

/// The inn's main screen.
[NotBuilt]
public sealed class WindowInn : Component
{
    public static WindowInn? GetInstance() => UIManager.TryGetWindow<WindowInn>();

    public static void Open(Action? act = null) => NotBuilt.Note<WindowInn>();

    public static void Close() => UIManager.TryCloseWindow<WindowInn>();
}
