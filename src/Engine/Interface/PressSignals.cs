namespace Morvex.Engine;

/// Tells when the pointer goes down and up on its object, for presses that repeat or wait.
/// Each Pressed is followed by its Let, also when the control is switched off or hidden meanwhile; one that is off is not pressed.
public sealed class PressSignals : Component, IPointerDown, IPointerUp
{
    bool pressed;

    public Signal Pressed { get; } = new();
    public Signal Let { get; } = new();

    public void OnPointerDown(PointerEvent? e)
    {
        if (pressed || Object.Get<Control>() is { Interactable: false })
            return;
        pressed = true;
        Pressed.Raise();
    }

    public void OnPointerUp(PointerEvent? e)
    {
        if (!pressed)
            return;
        pressed = false;
        Let.Raise();
    }

    protected override void OnDisable() => OnPointerUp(null);
}
