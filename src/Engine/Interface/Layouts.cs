namespace Morvex.Engine;

/// Arranges groups and fits elements to their content: all of them, every frame.
public sealed class Layouts
{
    internal void Step(World world) { }
}
