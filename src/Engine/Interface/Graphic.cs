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

    /// <summary>Whether the pointer can hit it. Windows block input by turning this off for each of their graphics, and later back on.</summary>
    public bool Touchable { get; set; } = true;

    /// <summary>Changes how it is drawn, such as grey for things that aren't available. Null restores the normal look.</summary>
    public Material? Material { get; set; }

    /// <summary>The named style that it was given, see Styles.Apply.</summary>
    public string Style { get; set; } = "";

    /// <summary>Opacity of its children: reduced on a control that is off.</summary>
    internal float AlphaBelow { get; set; } = 1;

    protected internal abstract void Draw(Painter painter);
}

/// <summary>A picture: stretched, with fixed borders, or filled in part.</summary>
public class Image : Graphic
{
    public Sprite? Sprite { get; set; }

    /// <summary>How much of it is visible, from 0 to 1. FillWay says from which side, or clockwise.</summary>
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

    /// <summary>The part that is shown; 0 to 1, y up.</summary>
    public Box2 Part { get; set; } = new(default, Vector2.One);

    protected internal override void Draw(Painter painter)
    {
        if (Texture != null)
            painter.Texture(Texture, Part, painter.Box, Color, Material);
    }
}

/// <summary>Takes the pointer without showing anything.</summary>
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

/// <summary>Cuts off what its children draw outside of its rectangle, and hides it from the pointer. Nests.</summary>
public sealed class Clipping : Component;
