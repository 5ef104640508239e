namespace Morvex;

/// The player's workers.
[NotBuilt]
public sealed class NewWindowWorkerList : Component
{
    public static void Open(WorkerInfo? info, Action<NewWindowWorkerList>? act = null) => NotBuilt.Tell<NewWindowWorkerList>();

    public static void Close() => UIManager.TryCloseWindow<NewWindowWorkerList>();
}
