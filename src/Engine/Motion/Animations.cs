namespace Morvex.Engine;

/// Steps clips and particles.
public sealed class Animations
{
    internal void Step(float seconds) { }
}
