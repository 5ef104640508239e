namespace Morvex.Engine;

/// Moves everyone who walks.
public sealed class Walking
{
    internal void Step(float seconds) { }
}
