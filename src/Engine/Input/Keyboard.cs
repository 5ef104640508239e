using System.Runtime.InteropServices;

namespace Morvex.Engine;

/// Hands keys to the control that has the focus, and moves the focus. Keys that a control has used are taken out of the input:
/// whatever the game still finds in InputState.Pressed is meant for the game.
public sealed class Keyboard
{
    readonly List<Control> reachable = [];
    readonly List<Key> taken = []; // held keys that a control has used
    int kept; // letters that an input method has

    /// Each had the focus when another window came, whose controls have it meanwhile.
    readonly Stack<Control> interrupted = [];

    /// Somebody has begun a word, and the field does not know of it yet.
    public bool Composing => kept > 0;

    /// Where the keys go, or none: then they are the game's.
    public Control? Focused { get; private set; }

    /// None while a window lies above it: that gets the keys, and whoever was writing goes on afterwards.
    Control? Listener => Focused is { } control && TakesTouch(control) ? control : null;

    /// The key that a control is being told of was held since before: nobody means to buy twice.
    public bool Repeats { get; private set; }

    /// None gives the keys back to the game.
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

    /// It has the focus, or gets it back when what lies above it is gone.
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

    /// An input method keeps letters until a word is chosen from them. All keys are its own until then, but the window tells of them, too:
    /// the Enter that chooses the word would also send what stands before it.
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

    /// The letters that were typed before the next key.
    void Type(InputState input, ref int letters, int keys)
    {
        for (; letters < input.Typed.Count && input.Typed[letters].After <= keys; letters++)
            Listener?.OnTyped(input.Typed[letters].Letter);
    }

    /// A press elsewhere takes the focus away before anything hears of the press.
    internal void PressedOn(SceneObject? hit)
    {
        if (Listener is { } control && hit?.GetAbove<Control>() != control)
            Focus(null);
    }

    /// To the next control that the pointer could reach, too: nothing behind a window, cut off or switched off.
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

    /// A window that was switched off for the pointer, because another one lies above it, gets no keys either.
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
