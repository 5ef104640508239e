namespace Morvex.Engine;

enum TextureResidency
{
    Present,
    Away,
    Coming,
}

/// <summary>
/// A picture in graphics memory. Small ones share pages, so that icons, boxes and letters fit in one draw call. A texture
/// may be used after its bundle was unloaded: <see cref="Released"/> is checked when drawing, and nothing is drawn.
/// </summary>
public sealed class Texture(int width, int height)
{
    public int Width { get; } = width;
    public int Height { get; } = height;
    public bool Released { get; internal set; }

    /// <summary>The graphics library's id for this texture or its page.</summary>
    internal uint Id
    {
        get => Page?.Id ?? field;
        set;
    }

    /// <summary>The shared page that contains this picture, or null if it has a texture of its own.</summary>
    internal Page? Page { get; set; }
    internal int X { get; set; }
    internal int Y { get; set; }

    /// <summary>Half-size version, used when the texture is drawn small.</summary>
    internal Texture? Half { get; set; }

    internal bool Mipmaps { get; init; }
    internal bool Alone { get; init; }

    /// <summary>Reloads the pixels, on any thread. Only textures with a source ever leave graphics memory: see <see cref="TextureCache"/>.</summary>
    internal Func<Picture?>? Source { get; init; }
    internal TextureResidency Residency { get; set; }
    internal long ShownAt { get; set; }

    /// <summary>True if the first row of pixels is the lowest one, as in textures that cameras draw into.</summary>
    internal bool Upturned { get; init; }
}
