using System.Numerics;

namespace Morvex.Engine;

/// Everything that reaches the screen. One version draws with the graphics library, one only counts:
/// with it every window and scene runs without a window, faster than real time.
public interface IRenderer : IDisposable
{
    /// Drawable pixels.
    int Width { get; }
    int Height { get; }

    Texture Upload(Picture picture, bool mipmaps = false);
    void Update(Texture texture, int x, int y, Picture part);
    void Release(Texture texture);

    /// A texture that cameras draw into.
    Texture MakeTarget(int width, int height);

    /// Draws the whole frame: every camera's space, then the interface.
    void Draw(World world);

    /// The last frame.
    Picture Capture();

    /// Draws four corners (top left, top right, bottom right, bottom left; pixels from the screen's top left corner)
    /// with a part of a texture in pixels. Only called while the interface is drawn.
    void Quad(Texture texture, Box2 source, ReadOnlySpan<Vector2> corners, Color color, Material? material = null);

    /// Nothing is drawn outside of these pixels until the clip is set again; none: the whole screen.
    void Clip(Box2? pixels);

    FrameCounts Counts { get; }
}

/// What a frame cost, counted alike with and without a screen.
public record struct FrameCounts(int Quads, int DrawCalls, int Meshes, int Triangles);
