namespace Morvex;

/// Sells gems.
[NotBuilt]
public sealed class MoneyShop : Component
{
    public static MoneyShop? GetInstance() => UIManager.TryGetWindow<MoneyShop>();
    public static void Open(Action<MoneyShop?>? onloaded = null) => NotBuilt.Tell<MoneyShop>();
}
