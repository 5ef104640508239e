namespace Morvex.Engine;

/// <summary>An input device whose pointer and keys are controlled by code, for tests and tours.</summary>
public sealed class ScriptedDevice : IInputDevice
{
    readonly List<Key> pressed = [],
        released = [];
    readonly List<(System.Text.Rune Letter, int After)> typed = [];

    public Vector2 Position { get; set; } = new(-1);
    public bool Down { get; set; }
    public float Wheel { get; set; }
    public bool Shift { get; set; }
    public bool Control { get; set; }
    public bool Focused { get; set; } = true;
    public string Clipboard { get; set; } = "";

    /// <summary>Number of letter keys that an input method holds back.</summary>
    public int LetterKeys { get; set; }

    public void Press(Key key)
    {
        pressed.Add(key);
        released.Add(key);
    }

    /// <summary>Presses a key without releasing it. Call this again for each repeat of the held key, and <see cref="Press"/> for the last one.</summary>
    public void Hold(Key key) => pressed.Add(key);

    public void Type(string text) => typed.AddRange(text.EnumerateRunes().Select(letter => (letter, pressed.Count)));

    public void Read(InputState state)
    {
        (state.Position, state.Down, state.Wheel, state.Shift, state.Control, state.Focused) = (
            Position,
            Down,
            Wheel,
            Shift,
            Control,
            Focused
        );
        Pass(pressed, state.Pressed);
        Pass(released, state.Released);
        Pass(typed, state.Typed);
        state.LetterKeys = LetterKeys;
        (Wheel, LetterKeys) = (0, 0);
    }

    static void Pass<T>(List<T> from, List<T> to)
    {
        to.Clear();
        to.AddRange(from);
        from.Clear();
    }
}
