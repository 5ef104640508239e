using System.Numerics;

namespace Morvex.Engine;

/// Draws nothing, but goes through all the motions: the same tree walk, the same text measures, the same counts.
public sealed class NullRenderer : Renderer
{
    uint textures;

    public NullRenderer(int width = 1334, int height = 750) => Resize(width, height);

    public void Resize(int width, int height) => (Width, Height) = (width, height);

    public override void Draw(World world)
    {
        Painter.Draw(world);
        Quads.End();
        Counts = Quads.Counts;
    }

    public override Texture MakeTarget(int width, int height) => new(width, height) { Id = ++textures, Upturned = true };
    public override Picture Capture() => new(Width, Height, new byte[Width * Height * 4]);
    private protected override uint MakePage() => ++textures;
    private protected override uint Make(Picture picture, bool mipmaps, bool repeats) => ++textures;
    private protected override void Erase(Texture texture) { }
    internal override void Write(uint id, int x, int y, Picture part) { }
    public override void Dispose() { }
}

/// A pointer and keys moved by code.
public sealed class ScriptedDevice : IInputDevice
{
    readonly List<Key> pressed = [], released = [];
    readonly List<System.Text.Rune> typed = [];

    public Vector2 Position { get; set; } = new(-1);
    public bool Down { get; set; }
    public float Wheel { get; set; }
    public bool Shift { get; set; }
    public bool Control { get; set; }
    public string Clipboard { get; set; } = "";

    public void Press(Key key)
    {
        pressed.Add(key);
        released.Add(key);
    }

    public void Type(string text) => typed.AddRange(text.EnumerateRunes());

    public void Read(InputState state)
    {
        (state.Position, state.Down, state.Wheel, state.Shift, state.Control) = (Position, Down, Wheel, Shift, Control);
        Pass(pressed, state.Pressed);
        Pass(released, state.Released);
        Pass(typed, state.Typed);
        Wheel = 0;
    }

    static void Pass<T>(List<T> from, List<T> to)
    {
        to.Clear();
        to.AddRange(from);
        from.Clear();
    }
}
