namespace Morvex.Engine;

/// <summary>Something that an interface element draws. The order is depth first, with later siblings on top.</summary>
public abstract class Graphic : Component
{
    public Color Color { get; set; } = Color.White;

    /// <summary>The bottom colour of a vertical gradient that starts with <see cref="Color"/> at the top. Null means no gradient.</summary>
    public Color? LowerColor { get; set; }

    public float Alpha
    {
        get => Color.A;
        set => Color = Color with { A = value };
    }

    /// <summary>Whether the pointer can hit this graphic. Windows block input by turning this off for each of their graphics, and later back on.</summary>
    public bool Touchable { get; set; } = true;

    /// <summary>An effect for the whole graphic, such as grey for things that aren't available. Null means none.</summary>
    public Material? Material { get; set; }

    /// <summary>Name of the style that was last applied to this graphic.</summary>
    public string Style { get; set; } = "";

    /// <summary>Opacity of its children: reduced on a control that is off.</summary>
    internal float AlphaBelow { get; set; } = 1;

    protected internal abstract void Draw(Painter painter);
}

/// <summary>A picture: stretched, with fixed borders, or filled in part.</summary>
public class Image : Graphic
{
    public Sprite? Sprite { get; set; }

    /// <summary>`Fill` is the visible share of the picture, from 0 to 1. `FillWay` is the direction in which that share grows.</summary>
    public float Fill { get; set; } = 1;
    public FillWay FillWay { get; set; }

    /// <summary>Keeps the sprite's aspect ratio, as large as fits.</summary>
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

/// <summary>Any texture, for example what a camera draws.</summary>
public class RawImage : Graphic
{
    public Texture? Texture { get; set; }

    /// <summary>The part of the texture that is shown, in fractions of its size, y up.</summary>
    public Box2 Part { get; set; } = new(default, Vector2.One);

    protected internal override void Draw(Painter painter)
    {
        if (Texture != null)
            painter.Texture(Texture, Part, painter.Box, Color, Material);
    }
}

/// <summary>Receives the pointer's events without showing anything.</summary>
public class TouchArea : Graphic
{
    protected internal override void Draw(Painter painter) { }
}

/// <summary>Fades its object and everything below it, or hides them from the pointer.</summary>
public sealed class Opacity : Component
{
    public float Alpha { get; set; } = 1;
    public bool Touchable { get; set; } = true;
}

/// <summary>Cuts off whatever its children draw outside of its rectangle, and hides that from the pointer. Can be nested.</summary>
public sealed class Clipping : Component;
