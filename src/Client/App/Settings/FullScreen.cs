namespace Morvex;

/// <summary>Full-screen mode. F11 and the settings toggle it, and it is remembered for the next start.</summary>
public sealed class FullScreen : Component
{
    public static bool On => LocalPlayer.isFullScreen;

    protected override void OnUpdate(float seconds)
    {
        // a held key is reported as pressed again and again, but released only once
        if (World.Input.Released.Contains(Key.F11))
            Toggle();
    }

    public static void Toggle() => LocalPlayer.isFullScreen = Switch() ?? !On;

    /// <summary>Switches to full screen if the player last used it. Call at the start, right after the window has opened.</summary>
    public static void Restore()
    {
        if (On)
            Switch();
    }

    static bool? Switch() => (World.Instance.Renderer as RaylibRenderer)?.ToggleFullScreen();
}
