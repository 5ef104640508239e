using System.Text;
using Raylib_cs;

namespace Morvex.Engine;

/// <summary>The mouse and the keyboard, as the window gives them.</summary>
public sealed class RaylibDevice(RaylibRenderer renderer) : IInputDevice, IDisposable
{
    readonly SubFrameClicks clicks = new();
    readonly List<int> writing = []; // for each key that types a character: how many keys were pressed up to it

    /// <summary>True if a Linux desktop uses an input method. Windows doesn't report the keys that its input methods take.</summary>
    static readonly bool methods = Environment.GetEnvironmentVariable("XMODIFIERS") is not (null or "" or "@im=none");

    static readonly (KeyboardKey Theirs, Key Ours)[] keys =
    [
        (KeyboardKey.Escape, Key.Escape),
        (KeyboardKey.Enter, Key.Enter),
        (KeyboardKey.KpEnter, Key.Enter),
        (KeyboardKey.Tab, Key.Tab),
        (KeyboardKey.Backspace, Key.Backspace),
        (KeyboardKey.Delete, Key.Delete),
        (KeyboardKey.Space, Key.Space),
        (KeyboardKey.Left, Key.Left),
        (KeyboardKey.Right, Key.Right),
        (KeyboardKey.Up, Key.Up),
        (KeyboardKey.Down, Key.Down),
        (KeyboardKey.Home, Key.Home),
        (KeyboardKey.End, Key.End),
        (KeyboardKey.PageUp, Key.PageUp),
        (KeyboardKey.PageDown, Key.PageDown),
        (KeyboardKey.F3, Key.F3),
        (KeyboardKey.F5, Key.F5),
        (KeyboardKey.F11, Key.F11),
        (KeyboardKey.A, Key.A),
        (KeyboardKey.C, Key.C),
        (KeyboardKey.V, Key.V),
        (KeyboardKey.X, Key.X),
        (KeyboardKey.Z, Key.Z),
    ];

    public string Clipboard
    {
        get => Raylib.GetClipboardText_() ?? "";
        set => Raylib.SetClipboardText(value);
    }

    public void Read(InputState state)
    {
        state.Focused = Raylib.IsWindowFocused();
        bool before = state.Down,
            behind = state.Position.Y < 0, // the press went to a window above this one and closed it
            inside = Raylib.IsCursorOnScreen();
        state.Down = Raylib.IsMouseButtonDown(MouseButton.Left);
        if (clicks.Heard() && !before && !behind && inside && state.Focused)
            state.Down = true;
        // Outside the window the pointer hits nothing, unless it is dragging something.
        state.Position = state.Down || inside ? renderer.ToPixels(Raylib.GetMousePosition()) : new(-1);
        state.Wheel = Raylib.GetMouseWheelMove();
        state.Pressed.Clear();
        state.Released.Clear();
        state.Typed.Clear();
        (state.Shift, state.Control) = (
            Any(KeyboardKey.LeftShift, KeyboardKey.RightShift),
            Any(KeyboardKey.LeftControl, KeyboardKey.RightControl) || Any(KeyboardKey.LeftSuper, KeyboardKey.RightSuper)
        );

        // The queue also contains keys that were pressed and released between two frames.
        writing.Clear();
        state.LetterKeys = 0;
        while (Raylib.GetKeyPressed() is not 0 and var pressed)
        {
            Press((KeyboardKey)pressed, state);
            if (Writes((KeyboardKey)pressed))
                writing.Add(state.Pressed.Count);
            if (
                methods
                && char.IsAsciiLetterOrDigit((char)pressed)
                && !(state.Shift || state.Control || Any(KeyboardKey.LeftAlt, KeyboardKey.RightAlt))
            )
                state.LetterKeys++;
        }
        foreach (var (theirs, ours) in keys)
        {
            if (Raylib.IsKeyPressedRepeat(theirs))
                state.Pressed.Add(ours);
            if (Raylib.IsKeyReleased(theirs))
                state.Released.Add(ours);
        }
        // Characters have their own queue. If each typing key has produced one, they are put in order with the keys; otherwise they go first.
        while (Raylib.GetCharPressed() is > 0 and var typed)
            if (Rune.TryCreate(typed, out var rune))
                state.Typed.Add((rune, 0));
        if (state.Typed.Count == writing.Count)
            for (int i = 0; i < writing.Count; i++)
                state.Typed[i] = state.Typed[i] with { After = writing[i] };
    }

    static bool Writes(KeyboardKey key) =>
        key is >= KeyboardKey.Space and < KeyboardKey.Escape or >= KeyboardKey.Kp0 and <= KeyboardKey.KpEqual and not KeyboardKey.KpEnter;

    static void Press(KeyboardKey key, InputState state)
    {
        if (key is KeyboardKey.LeftShift or KeyboardKey.RightShift)
            state.Shift = true;
        if (key is KeyboardKey.LeftControl or KeyboardKey.RightControl or KeyboardKey.LeftSuper or KeyboardKey.RightSuper)
            state.Control = true;
        foreach (var (theirs, ours) in keys)
        {
            if (theirs != key)
                continue;
            state.Pressed.Add(ours);
            if (Raylib.IsKeyUp(key))
                state.Released.Add(ours);
        }
    }

    public void Dispose() => clicks.Dispose();

    /// <summary>True if either key is held or was released in this frame, so that a quick Control+V works.</summary>
    static bool Any(KeyboardKey left, KeyboardKey right) => Held(left) || Held(right);

    static bool Held(KeyboardKey key) => Raylib.IsKeyDown(key) || Raylib.IsKeyReleased(key);
}
