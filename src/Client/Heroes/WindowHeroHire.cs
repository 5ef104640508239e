namespace Morvex;

/// Hires a hero.
[NotBuilt]
public sealed class WindowHeroHire : Component
{
    public static void Open(int heroID, bool inInn, bool opendetail) => NotBuilt.Tell<WindowHeroHire>();

    public static void Close() => UIManager.TryCloseWindow<WindowHeroHire>();
}
