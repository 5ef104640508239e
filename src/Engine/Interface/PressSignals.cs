namespace Morvex.Engine;

/// <summary>
/// Signals when its object is pressed and released, for presses that repeat or take time. Each Pressed is followed by a Let,
/// even if the control is switched off or hidden in between. A control that is off doesn't signal presses.
/// </summary>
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
