namespace Morvex;

/// The benches of one workspace.
[NotBuilt]
public sealed class WindowWorkspace : Component
{
    public static WindowWorkspace? GetInstance() => UIManager.TryGetWindow<WindowWorkspace>();

    public static void Open(Workspace space, Action? act = null) => NotBuilt.Tell<WindowWorkspace>();

    public void UpdateShow(Workspace space) { }

    /// Leaves the view of the workspace; at once when forced.
    public void ForceQuit(bool force) => UIManager.TryCloseWindow<WindowWorkspace>();
}
