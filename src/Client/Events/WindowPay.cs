/*
 * Routes both ways of opening to NotBuilt.Tell, dropping the tab, while closing goes through
 * UIManager.
 */
namespace Morvex;

/// The paid offers.
[NotBuilt]
public sealed class WindowPay : Component
{
    public static void Open(int tab) => NotBuilt.Tell<WindowPay>();
    public static void OpenToVip() => NotBuilt.Tell<WindowPay>();
    public static void Close() => UIManager.TryCloseWindow<WindowPay>();
}
