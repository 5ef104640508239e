namespace Morvex.Engine;

/// <summary>A part of a texture, with its measures in canvas units.</summary>
public sealed class Sprite(Texture texture)
{
    public string Name { get; init; } = "";
    public Texture Texture { get; } = texture;

    /// <summary>The sprite's area on the texture, in pixels from the top left corner, including the bleed.</summary>
    public Box2 Source { get; init; } = new(default, new(texture.Width, texture.Height));

    /// <summary>Pixels per canvas unit.</summary>
    public float Scale { get; init; } = 1;

    /// <summary>Margin for shadows and outlines, which are drawn outside of the element's rectangle, in canvas units.</summary>
    public float Bleed { get; init; }

    /// <summary>
    /// Borders that keep their size when the sprite is stretched: left, bottom, right, top, in canvas units. Zero stretches the whole sprite.
    /// </summary>
    public Vector4 Border { get; init; }

    /// <summary>Another sprite that is tiled over this one, `PatternInset` units inside its edge.</summary>
    public Sprite? Pattern { get; init; }
    public float PatternInset { get; init; }

    /// <summary>Size in canvas units, without the bleed.</summary>
    public Vector2 Size => Source.Size / Scale - new Vector2(2 * Bleed);
}
