namespace Morvex.Engine;

/// Turns the pointer of each frame into events for interface elements and scene objects.
public sealed class Pointer
{
    /// The tracked pointer, or none before it has moved.
    public PointerEvent? Current { get; private set; }

    internal void Step(World world) { }
}
