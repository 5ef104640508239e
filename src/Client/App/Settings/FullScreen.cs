namespace Morvex;

/// Whether the game fills the screen; remembered for the next start.
public static class FullScreen
{
    public static bool On => LocalPlayer.isFullScreen;

    public static void Toggle()
    {
        LocalPlayer.isFullScreen = !On;
        Apply();
    }

    /// At the start, when the window has just been opened at its own size.
    public static void Restore()
    {
        if (On)
            Apply();
    }

    static void Apply() => (World.Instance.Renderer as RaylibRenderer)?.ToggleFullScreen();
}
