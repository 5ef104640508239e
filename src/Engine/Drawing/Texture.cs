namespace Morvex.Engine;

/// Pixels in main memory: 4 bytes each, premultiplied, top row first. Workers make them; the renderer uploads them.
public sealed record Picture(int Width, int Height, byte[] Pixels);

/// A picture in graphics memory. Small ones share pages, so that icons, boxes and letters go out in one draw call.
/// Whoever still shows one after its bundle was unloaded shows nothing: Released is tested when drawing.
public sealed class Texture(int width, int height)
{
    public int Width { get; } = width;
    public int Height { get; } = height;
    public bool Released { get; internal set; }

    /// What the renderer knows it by.
    internal object? Handle { get; set; }
}
