namespace Morvex;

/// Marks a scene that holds the shop's interface.
public sealed class ShopUIScene : Component;
