namespace Morvex;

/// Sells gems.
[NotBuilt]
public sealed class MoneyShop : Component
{
    public static MoneyShop? GetInstance() => UIManager.TryGetWindow<MoneyShop>();

    /// False when the request was dropped: the callback will never come.
    public static bool Open(Action<MoneyShop?>? onloaded = null) => NotBuilt.Refuse<MoneyShop>();
}
