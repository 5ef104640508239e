namespace Morvex.Engine;

/// A part of a texture, with its measures in canvas units.
public sealed class Sprite(Texture texture)
{
    public string Name { get; init; } = "";
    public Texture Texture { get; } = texture;

    /// The part in pixels, from the top left corner, with the bleed around it.
    public Box2 Source { get; init; } = new(default, new(texture.Width, texture.Height));

    /// Pixels per canvas unit.
    public float Scale { get; init; } = 1;

    /// Units on each side that are drawn outside of the rectangle: shadows and outlines.
    public float Bleed { get; init; }

    /// Left, bottom, right and top borders in units that keep their size when it is stretched. Zero: stretched as a whole.
    public Vector4 Border { get; init; }

    /// Repeated over it, so many units inside its edge.
    public Sprite? Pattern { get; init; }
    public float PatternInset { get; init; }

    /// In units, without the bleed.
    public Vector2 Size => Source.Size / Scale - new Vector2(2 * Bleed);
}
