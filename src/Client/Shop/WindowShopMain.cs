namespace Morvex;

/// The shop's main screen.
[NotBuilt]
public sealed class WindowShopMain : Component
{
    public static WindowShopMain? GetInstance() => UIManager.TryGetWindow<WindowShopMain>();

    /// Ends the editing of furniture; what was placed returns to where it stood.
    public static void CloseFurnitureCFG() => ShopController.Instance?.Shop.AbandonEditing();

    /// Brings the marks up to date after a window covered the screen.
    public void RefreshUIAfterHide() { }

    /// Empties every placed bin of the resource.
    public void ReapResourceBin(ResourceType type) { }
}
