namespace Morvex.Engine;

/// All running tweens of a world.
public sealed class Tweens
{
    internal void Step(float seconds) { }
}
