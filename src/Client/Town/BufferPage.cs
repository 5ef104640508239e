namespace Morvex;

/// The bonuses that run now.
[NotBuilt]
public sealed class BufferPage : Component
{
    public static void Open() => NotBuilt.Tell<BufferPage>();
}
