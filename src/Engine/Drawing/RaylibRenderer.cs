using System.Numerics;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Morvex.Engine;

/// Draws with Raylib, in the one window of the process. Everything here belongs to the thread that made it.
public sealed class RaylibRenderer : IRenderer
{
    readonly SpaceRenderer space = new();
    readonly Painter painter;

    public RaylibRenderer(string title, int width, int height, bool hidden = false)
    {
        if (OperatingSystem.IsLinux())
        {
            // Software OpenGL hands its buffers back each frame, and the page faults triple the frame's time: keep the memory.
            mallopt(-1, 1 << 30);
            mallopt(-2, 64 << 20);
            mallopt(-3, 1 << 30);
        }
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        Raylib.SetConfigFlags(ConfigFlags.Msaa4xHint | ConfigFlags.ResizableWindow | (hidden ? ConfigFlags.HiddenWindow : 0));
        Raylib.InitWindow(width, height, title);
        Raylib.SetExitKey(KeyboardKey.Null);        // Escape is the game's
        painter = new(this);
    }

    [DllImport("libc")] static extern int mallopt(int parameter, int value);

    public int Width => Raylib.GetRenderWidth();
    public int Height => Raylib.GetRenderHeight();
    public FrameCounts Counts { get; private set; }

    public void Draw(World world)
    {
        Raylib.BeginDrawing();
        Raylib.ClearBackground(Raylib_cs.Color.Black);
        space.Draw(world);
        painter.Draw(world);
        Raylib.EndDrawing();
    }

    public Texture Upload(Picture picture, bool mipmaps = false, bool alone = false) => throw new NotImplementedException();
    public void Update(Texture texture, int x, int y, Picture part) => throw new NotImplementedException();
    public void Release(Texture texture) => throw new NotImplementedException();
    public Texture MakeTarget(int width, int height) => throw new NotImplementedException();
    public Picture Capture() => throw new NotImplementedException();
    public void Dispose() => Raylib.CloseWindow();
}
