namespace Morvex;

/// <summary>Whether the game fills the screen; remembered for the next start. F11 and the settings switch the same.</summary>
public sealed class FullScreen : Component
{
    public static bool On => LocalPlayer.isFullScreen;

    protected override void OnUpdate(float seconds)
    {
        if (World.Input.Pressed.Contains(Key.F11))
            Toggle();
    }

    public static void Toggle() => LocalPlayer.isFullScreen = Switch() ?? !On;

    /// <summary>Call at the start, when the window has just been opened at its own size.</summary>
    public static void Restore()
    {
        if (On)
            Switch();
    }

    static bool? Switch() => (World.Instance.Renderer as RaylibRenderer)?.ToggleFullScreen();
}
