namespace Morvex.Engine;

/// Something an interface element shows. Order: depth first, later brothers above.
public abstract class Graphic : Component
{
    public Color Color { get; set; } = Color.White;

    /// Lower end of a gradient over all of it whose upper end is Color; none: one colour.
    public Color? LowerColor { get; set; }

    /// The opacity alone.
    public float Alpha
    {
        get => Color.A;
        set => Color = Color with { A = value };
    }

    /// Whether the pointer finds it. The only switch for input: windows turn it off and back on for each graphic.
    public bool Touchable { get; set; } = true;

    /// Grey for things not to be had; none restores the usual look.
    public Material? Material { get; set; }

    /// The named style that it was given, see Styles.Apply.
    public string Style { get; set; } = "";

    /// How strongly what stands on it is shown: weakly on a button that is off.
    internal float AlphaBelow { get; set; } = 1;

    protected internal abstract void Draw(Painter painter);
}

/// A picture: stretched, with fixed borders, or filled in part.
public class Image : Graphic
{
    public Sprite? Sprite { get; set; }

    /// 0 to 1: how much of it is shown, from the side or by the clock.
    public float Fill { get; set; } = 1;
    public FillWay FillWay { get; set; }

    /// As large as fits without being stretched unevenly.
    public bool KeepShape { get; set; }

    public void SetNativeSize()
    {
        if (Sprite != null)
            Rect.SetSize(Sprite.Size);
    }

    protected internal override void Draw(Painter painter)
    {
        if (Sprite == null)
            return;
        var box = painter.Box;
        if (KeepShape)
        {
            var own = Sprite.Size;
            var size = own * Math.Min(box.Size.X / own.X, box.Size.Y / own.Y);
            box = new(box.Centre - size / 2, size);
        }
        painter.Sprite(Sprite, box, Color, Material, Fill, FillWay);
    }
}

public enum FillWay
{
    Right,
    Left,
    Up,
    Down,
    Clockwise,
    CounterClockwise,
}

/// Any texture, for example what a camera draws.
public class RawImage : Graphic
{
    public Texture? Texture { get; set; }

    /// The part that is shown; 0 to 1, y up.
    public Box2 Part { get; set; } = new(default, Vector2.One);

    protected internal override void Draw(Painter painter)
    {
        if (Texture != null)
            painter.Texture(Texture, Part, painter.Box, Color, Material);
    }
}

/// Takes the pointer without showing anything.
public class TouchArea : Graphic
{
    protected internal override void Draw(Painter painter) { }
}

/// Fades everything on and below its object, or keeps the pointer from it.
public sealed class Opacity : Component
{
    public float Alpha { get; set; } = 1;
    public bool Touchable { get; set; } = true;
}

/// Cuts off what its children draw outside of its rectangle, and hides it from the pointer. Nests.
public sealed class Clipping : Component;
