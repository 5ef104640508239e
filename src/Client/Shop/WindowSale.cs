/*
 * Reaches the sale window through UIManager by its type, so callers need no reference to the open
 * window.
 */
namespace Morvex;

/// Trades with a customer.
[NotBuilt]
public sealed class WindowSale : Component
{
    public static WindowSale? GetInstance() => UIManager.TryGetWindow<WindowSale>();
    public static void Open(CustomerInfo customer) => NotBuilt.Tell<WindowSale>();
    public static void Close() => UIManager.TryCloseWindow<WindowSale>();
}
