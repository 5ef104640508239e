namespace Morvex;

/// Confirms a new floor or wall.
[NotBuilt]
public sealed class ConfirmShopAvatar : Component
{
    public static void Open(bool buy, ShopAvatarSource source) => NotBuilt.Tell<ConfirmShopAvatar>();
    public static void Close() => UIManager.TryCloseWindow<ConfirmShopAvatar>();
}
