namespace Morvex;

/// What lies in the shop's storage.
[NotBuilt]
public sealed class NewWindowStorageList : Component
{
    public static NewWindowStorageList? GetInstance() => UIManager.TryGetWindow<NewWindowStorageList>();
    public static void OpenStorage(bool special) => NotBuilt.Tell<NewWindowStorageList>();
    public static void Close() => UIManager.TryCloseWindow<NewWindowStorageList>();
}
