using System.Numerics;

namespace Morvex;

/// The player's own figure in the shop.
public sealed class Shopkeeper : Component
{
    public Walker? Agent { get; private set; }

    public void Init(Vector3 position, Quaternion rotation) { }

    /// After the player has changed the keeper's looks.
    public void UpdateView() { }

    /// Asks the builder for the keeper's present looks.
    public static void LoadView() { }

    public void SayHi(Vector3 target) { }
}
