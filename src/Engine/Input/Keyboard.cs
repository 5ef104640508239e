namespace Morvex.Engine;

/// Hands keys to the control that has the focus, and moves the focus. Keys that a control has used are taken out of the input:
/// whatever the game still finds in InputState.Pressed is meant for the game.
public sealed class Keyboard
{
    /// Where the keys go, or none: then they are the game's.
    public Control? Focused { get; private set; }

    public void Focus(Control? control)
    {
        if (control == Focused) return;
        var before = Focused;
        Focused = control;
        before?.OnBlur();
        if (Focused == control) control?.OnFocus();
    }

    internal void Step(World world) { }
}
