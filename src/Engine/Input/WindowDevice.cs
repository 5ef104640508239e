using System.Text;
using Raylib_cs;

namespace Morvex.Engine;

/// The mouse and the keyboard of the window.
public sealed class WindowDevice : IInputDevice
{
    static readonly (KeyboardKey From, Key To)[] keys =
    [
        (KeyboardKey.Escape, Key.Escape), (KeyboardKey.Enter, Key.Enter), (KeyboardKey.KpEnter, Key.Enter), (KeyboardKey.Tab, Key.Tab),
        (KeyboardKey.Backspace, Key.Backspace), (KeyboardKey.Delete, Key.Delete), (KeyboardKey.Left, Key.Left), (KeyboardKey.Right, Key.Right),
        (KeyboardKey.Up, Key.Up), (KeyboardKey.Down, Key.Down), (KeyboardKey.Home, Key.Home), (KeyboardKey.End, Key.End),
        (KeyboardKey.PageUp, Key.PageUp), (KeyboardKey.PageDown, Key.PageDown), (KeyboardKey.Space, Key.Space),
        (KeyboardKey.F1, Key.F1), (KeyboardKey.F5, Key.F5), (KeyboardKey.F11, Key.F11),
        (KeyboardKey.A, Key.A), (KeyboardKey.C, Key.C), (KeyboardKey.V, Key.V), (KeyboardKey.X, Key.X), (KeyboardKey.Z, Key.Z),
    ];

    public string Clipboard
    {
        get => Raylib.GetClipboardText_();
        set => Raylib.SetClipboardText(value);
    }

    public void Read(InputState state)
    {
        // the mouse counts in window units from the top, the game in drawable pixels from the bottom
        var (mouse, density) = (Raylib.GetMousePosition(), Raylib.GetRenderWidth() / (float)Math.Max(1, Raylib.GetScreenWidth()));
        state.Down = Raylib.IsMouseButtonDown(MouseButton.Left);
        state.Position = state.Down || Raylib.IsCursorOnScreen() ? new(mouse.X * density, Raylib.GetRenderHeight() - 1 - mouse.Y * density) : new(-1);
        state.Wheel = Raylib.GetMouseWheelMove();
        state.Shift = Raylib.IsKeyDown(KeyboardKey.LeftShift) || Raylib.IsKeyDown(KeyboardKey.RightShift);
        state.Control = Raylib.IsKeyDown(KeyboardKey.LeftControl) || Raylib.IsKeyDown(KeyboardKey.RightControl)
            || Raylib.IsKeyDown(KeyboardKey.LeftSuper) || Raylib.IsKeyDown(KeyboardKey.RightSuper);
        state.Focused = Raylib.IsWindowFocused();

        state.Pressed.Clear();
        state.Released.Clear();
        foreach (var (from, to) in keys)
        {
            if (Raylib.IsKeyPressed(from) || Raylib.IsKeyPressedRepeat(from)) state.Pressed.Add(to);
            if (Raylib.IsKeyReleased(from)) state.Released.Add(to);
        }
        state.Typed.Clear();
        for (int typed = Raylib.GetCharPressed(); typed != 0; typed = Raylib.GetCharPressed())
            if (Rune.IsValid(typed)) state.Typed.Add(new(typed));
    }
}
