namespace Morvex.Engine;

public enum Key
{
    None,
    Escape,
    Enter,
    Tab,
    Backspace,
    Delete,
    Left,
    Right,
    Up,
    Down,
    Home,
    End,
    PageUp,
    PageDown,
    Space,
    F3,
    F5,
    F11,
    A,
    C,
    V,
    X,
    Z,
}

/// <summary>Where the pointer and the keys come from: the window, or a script.</summary>
public interface IInputDevice
{
    /// <summary>Called once at the start of each frame.</summary>
    void Read(InputState state);

    string Clipboard { get; set; }
}

/// <summary>The pointer and the keys of this frame. Positions are drawable pixels from the bottom left corner.</summary>
public sealed class InputState
{
    public Vector2 Position;
    public bool Down; // the left button
    public float Wheel; // notches of this frame, away from the player is positive
    public bool Shift,
        Control; // Control also stands for the command key
    public bool Focused = true;

    /// <summary>Characters typed in this frame, as the input method gave them, each with the number of Pressed keys that went before it.</summary>
    public readonly List<(System.Text.Rune Letter, int After)> Typed = [];

    /// <summary>Number of letter and digit keys pressed in this frame that an input method may hold back.</summary>
    public int LetterKeys;

    /// <summary>Keys that went down in this frame, repeats of held ones included.</summary>
    public readonly List<Key> Pressed = [];

    /// <summary>Keys that were let go in this frame.</summary>
    public readonly List<Key> Released = [];

    Vector2 rested;

    /// <summary>Seconds since the player did anything.</summary>
    public float Idle { get; private set; }

    internal void Count(float seconds)
    {
        bool busy = Down || Wheel != 0 || Pressed.Count > 0 || Position != rested;
        (rested, Idle) = (Position, busy ? 0 : Idle + seconds);
    }
}
