namespace Morvex.Engine;

enum TextureStay
{
    Present,
    Away,
    Coming,
}

/// A picture in graphics memory. Small ones share pages, so that icons, boxes and letters go out in one draw call.
/// Whoever still shows one after its bundle was unloaded shows nothing: Released is tested when drawing.
public sealed class Texture(int width, int height)
{
    public int Width { get; } = width;
    public int Height { get; } = height;
    public bool Released { get; internal set; }

    /// The graphics library's number of it, or of its page.
    internal uint Id
    {
        get => Page?.Id ?? field;
        set;
    }

    /// Where it lies on a shared page; none: it has a texture of its own.
    internal Page? Page { get; set; }
    internal int X { get; set; }
    internal int Y { get; set; }

    /// The same at half size, for places where it is shown small.
    internal Texture? Half { get; set; }

    internal bool Mipmaps { get; init; }
    internal bool Alone { get; init; }

    /// Reads its pixels once more, on any thread. Only such a one ever leaves graphics memory: see PictureCase.
    internal Func<Picture?>? Source { get; init; }
    internal TextureStay Stay { get; set; }
    internal long ShownAt { get; set; }

    /// Cameras draw with y up, so its first row is the lowest.
    internal bool Upturned { get; init; }
}
