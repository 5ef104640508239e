namespace Morvex;

/// <summary>Marks a scene that holds the shop's interface.</summary>
public sealed class ShopUIScene : Component;
