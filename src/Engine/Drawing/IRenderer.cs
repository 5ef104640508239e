namespace Morvex.Engine;

/// <summary>
/// Draws everything on the screen. <see cref="RaylibRenderer"/> uses the graphics library. <see cref="NullRenderer"/> only
/// counts, so every window and scene can run without a screen, faster than real time.
/// </summary>
public interface IRenderer : IDisposable
{
    /// <summary>Size of the drawable area, in pixels.</summary>
    int Width { get; }
    int Height { get; }

    /// <summary>True if there is no graphics card, so that every triangle costs processor time.</summary>
    bool Frugal { get; }

    /// <summary>
    /// Uploads a picture. Set mipmaps if it is also shown much smaller, and alone for a model's texture, which repeats and can't share
    /// a page. If a source is given, the texture may leave graphics memory while it isn't shown; the source reloads it, on any thread.
    /// </summary>
    Texture Upload(Picture picture, bool mipmaps = false, bool alone = false, Func<Picture?>? source = null);

    /// <summary>Returns a texture whose picture is loaded only when it is first shown.</summary>
    Texture Promise(int width, int height, bool mipmaps, Func<Picture?> source);

    /// <summary>Reads a texture's pixels back from graphics memory. Slow.</summary>
    Picture Download(Texture texture);

    /// <summary>Frees a texture. Anything that still uses it draws nothing.</summary>
    void Release(Texture texture);

    /// <summary>Creates a texture that cameras can draw into.</summary>
    Texture MakeTarget(int width, int height);

    /// <summary>Draws the whole frame: every camera's space, then the interface.</summary>
    void Draw(World world);

    /// <summary>Processes the interface without showing it, because some elements are positioned only when drawn.</summary>
    void Rehearse(World world);

    /// <summary>Returns the last frame as a picture.</summary>
    Picture Capture();

    /// <summary>Returns what a camera has drawn into its texture.</summary>
    Picture Capture(Texture target);

    FrameCounts Counts { get; }

    /// <summary>How long it took to hand the last frame to the graphics card.</summary>
    TimeSpan DrawTime { get; }
}

/// <summary>
/// The cost of a frame, counted the same with and without a screen. Textures and Clips tell how many of the interface's draw
/// calls began because the texture or the clip area changed. Materials need no draw calls of their own.
/// </summary>
public record struct FrameCounts(int Quads, int DrawCalls, int Meshes, int Triangles, int Textures = 0, int Clips = 0);
