namespace Morvex.Engine;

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
        init;
    }

    /// Where it lies on a shared page; none: it has a texture of its own.
    internal Page? Page { get; init; }
    internal int X { get; init; }
    internal int Y { get; init; }

    /// The same at half size, for places where it is shown small.
    internal Texture? Half { get; set; }

    /// Cameras draw with y up, so its first row is the lowest.
    internal bool Upturned { get; init; }

    /// What else the renderer knows about it: the frame buffer of a camera's target.
    internal object? Handle { get; set; }
}
