namespace Morvex;

/// A piece of furniture standing in the shop.
[NotBuilt]
public sealed class Furniture : Component
{
    /// As if the player had tapped it. Code passes no event.
    public void OnPointerClick(PointerEvent? pointer) => NotBuilt.Tell<Furniture>();
}
