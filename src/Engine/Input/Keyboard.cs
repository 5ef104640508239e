using System.Runtime.InteropServices;

namespace Morvex.Engine;

/// <summary>
/// Sends keys to the control that has the focus, and moves the focus. Keys that a control has used are taken out of the input:
/// whatever the game still finds in InputState.Pressed is meant for the game.
/// </summary>
public sealed class Keyboard
{
    readonly List<Control> reachable = [];
    readonly List<Key> taken = []; // held keys that a control has used
    int kept; // letters that an input method is holding back

    /// <summary>Controls that lost focus to a newer window and get it back afterwards.</summary>
    readonly Stack<Control> interrupted = [];

    /// <summary>True while an input method holds the letters of an unfinished word, which the field doesn't know about yet.</summary>
    public bool Composing => kept > 0;

    /// <summary>The control that receives the keys. Null means that the game receives them.</summary>
    public Control? Focused { get; private set; }

    /// <summary>The focused control, or null while a window above it blocks its input.</summary>
    Control? Listener => Focused is { } control && TakesTouch(control) ? control : null;

    /// <summary>True if the key being handled is a repeat from holding it down. Buttons ignore those, so that nothing is bought twice.</summary>
    public bool Repeats { get; private set; }

    /// <summary>Moves keyboard focus. Null gives the keys back to the game.</summary>
    public void Focus(Control? control)
    {
        if (control == Focused || control is { Running: false } or { Interactable: false })
            return;
        var before = Focused;
        if (control != null && before != null && !TakesTouch(before))
            interrupted.Push(before);
        Focused = control;
        before?.OnBlur();
        if (Focused == control)
            control?.OnFocus();
    }

    /// <summary>True if the control has focus, or will get it back when the window above it closes.</summary>
    internal bool Keeps(Control control) => control == Focused || interrupted.Contains(control);

    void GoOn()
    {
        while (interrupted.TryPeek(out var control) && (!control.Running || TakesTouch(control)))
        {
            interrupted.Pop();
            if (Focused == null)
                Focus(control);
        }
    }

    internal void Step(World world)
    {
        GoOn();
        var input = world.Input;
        int letters = 0,
            keys = 0;
        bool composes = Composes(input);
        for (int i = 0; i < input.Pressed.Count; i++)
        {
            Type(input, ref letters, keys++);
            var key = input.Pressed[i];
            Repeats = taken.Contains(key);
            if (!composes && (key == Key.Tab ? !Move(world, back: input.Shift) : Listener?.OnKey(key, input) != true))
                continue;
            input.Pressed.RemoveAt(i--);
            if (!Repeats)
                taken.Add(key);
        }
        Type(input, ref letters, keys);
        for (int i = input.Released.Count - 1; i >= 0; i--)
            if (taken.Remove(input.Released[i]))
                input.Released.RemoveAt(i);
    }

    /// <summary>
    /// True if an input method is composing a word. The window reports its keys too, so they must be ignored:
    /// the Enter that picks the word would also send the message before it.
    /// </summary>
    bool Composes(InputState input)
    {
        bool composes = kept > 0 && input.Typed.Count == 0;
        kept += input.LetterKeys;
        foreach (var key in input.Pressed)
            kept =
                key is Key.Enter or Key.Escape ? 0
                : key == Key.Backspace ? Math.Max(0, kept - 1)
                : kept;
        if (input.Typed.Count > 0 || !input.Focused)
            kept = 0;
        return composes;
    }

    /// <summary>Passes on the letters that were typed before the next key.</summary>
    void Type(InputState input, ref int letters, int keys)
    {
        for (; letters < input.Typed.Count && input.Typed[letters].After <= keys; letters++)
            Listener?.OnTyped(input.Typed[letters].Letter);
    }

    /// <summary>Removes the focus when the player presses elsewhere, before anything handles the press.</summary>
    internal void PressedOn(SceneObject? hit)
    {
        if (Listener is { } control && hit?.GetAbove<Control>() != control)
            Focus(null);
    }

    /// <summary>Moves focus to the next control that the pointer could reach too, so none that is covered, clipped or disabled.</summary>
    bool Move(World world, bool back)
    {
        reachable.Clear();
        for (int i = 0; i < Canvas.All.Count; i++)
            Canvas.All[i].Object.GetAllBelow(reachable);
        reachable.RemoveAll(static control => !Reaches(control));
        if (reachable.Count == 0)
            return false;
        int at = Focused == null ? -1 : reachable.IndexOf(Focused),
            count = reachable.Count;
        reachable[back ? (Math.Max(at, 0) + count - 1) % count : (at + 1) % count].Focus();
        reachable.Clear();
        return true;
    }

    /// <summary>False if a window above has turned off the pointer for this control. The control then gets no keys either.</summary>
    internal static bool TakesTouch(Control control)
    {
        bool any = false;
        foreach (var component in CollectionsMarshal.AsSpan((List<Component>)control.Object.Components))
            if (component is Graphic graphic)
            {
                if (graphic.Touchable)
                    return true;
                any = true;
            }
        return !any;
    }

    static bool Reaches(Control control)
    {
        if (!control.Running || !control.Interactable || control.Transform is not RectTransform rect)
            return false;
        return HitTest.InInterface(rect.ToPixels(rect.Box.Centre))?.GetAbove<Control>() == control;
    }
}
