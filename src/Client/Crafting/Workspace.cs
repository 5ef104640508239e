namespace Morvex;

/// A workspace standing in the shop.
[NotBuilt]
public sealed class Workspace : Component
{
    /// As if the player had tapped it. Code passes no event.
    public void OnPointerClick(PointerEvent? pointer) => WindowWorkspace.Open(this);
}
