namespace Morvex;

/// Sells a place for one more worker.
[NotBuilt]
public sealed class AddWorkerSlot : Component
{
    public static void Open() => NotBuilt.Tell<AddWorkerSlot>();

    public static void Close() => UIManager.TryCloseWindow<AddWorkerSlot>();
}
