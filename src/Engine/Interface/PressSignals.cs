namespace Morvex.Engine;

/// Tells when the pointer goes down and up on its object, for presses that repeat or wait.
public sealed class PressSignals : Component, IPointerDown, IPointerUp
{
    public Signal Pressed { get; } = new();
    public Signal Let { get; } = new();

    public void OnPointerDown(PointerEvent? e) => Pressed.Raise();
    public void OnPointerUp(PointerEvent? e) => Let.Raise();
}
