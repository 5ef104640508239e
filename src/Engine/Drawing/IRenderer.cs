namespace Morvex.Engine;

/// Everything that reaches the screen. One version draws with the graphics library, one only counts:
/// with it every window and scene runs without a window, faster than real time.
public interface IRenderer : IDisposable
{
    /// Drawable pixels.
    int Width { get; }
    int Height { get; }

    /// No graphics card helps, so every triangle costs the processor's time.
    bool Frugal { get; }

    /// Mipmaps: it is also shown much smaller than it is. Alone: it covers a model, so it repeats and shares no page.
    /// With a source that reads it again, on any thread, it takes no room while nobody shows it.
    Texture Upload(Picture picture, bool mipmaps = false, bool alone = false, Func<Picture?>? source = null);

    /// One that is not even read until somebody shows it.
    Texture Promise(int width, int height, bool mipmaps, Func<Picture?> source);

    /// Its pixels, back from graphics memory. Slow.
    Picture Download(Texture texture);

    /// Whoever still shows it shows nothing from now on.
    void Release(Texture texture);

    /// A texture that cameras draw into.
    Texture MakeTarget(int width, int height);

    /// Draws the whole frame: every camera's space, then the interface.
    void Draw(World world);

    /// Goes through the interface without showing it: some of its elements take their places when they are drawn.
    void Rehearse(World world);

    /// The last frame.
    Picture Capture();

    /// What a camera has drawn into its texture.
    Picture Capture(Texture target);

    FrameCounts Counts { get; }

    /// How long it took to hand the last frame to the graphics card.
    TimeSpan DrawTime { get; }
}

/// What a frame cost, counted alike with and without a screen. Each draw call of the interface has a cause:
/// another texture or another clip. Materials cause none, they go along with the quads.
public record struct FrameCounts(int Quads, int DrawCalls, int Meshes, int Triangles, int Textures = 0, int Clips = 0);
