namespace Morvex.Engine;

/// <summary>A part of a texture, with its measures in canvas units.</summary>
public sealed class Sprite(Texture texture)
{
    public string Name { get; init; } = "";
    public Texture Texture { get; } = texture;

    /// <summary>The part in pixels, from the top left corner, with the bleed around it.</summary>
    public Box2 Source { get; init; } = new(default, new(texture.Width, texture.Height));

    /// <summary>Pixels per canvas unit.</summary>
    public float Scale { get; init; } = 1;

    /// <summary>Units on each side that are drawn outside of the rectangle: shadows and outlines.</summary>
    public float Bleed { get; init; }

    /// <summary>Left, bottom, right and top borders in units that keep their size when it is stretched. Zero: stretched as a whole.</summary>
    public Vector4 Border { get; init; }

    /// <summary>Tiled over the sprite, PatternInset units inside its edge.</summary>
    public Sprite? Pattern { get; init; }
    public float PatternInset { get; init; }

    /// <summary>In units, without the bleed.</summary>
    public Vector2 Size => Source.Size / Scale - new Vector2(2 * Bleed);
}
