using System.Diagnostics;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Morvex.Engine;

public enum WindowPlace
{
    InFront,
    Behind,
    Minimised,
}

/// <summary>Draws with Raylib, in the only window of the process. May be used only on the thread that created it.</summary>
public sealed unsafe class RaylibRenderer : Renderer
{
    /// <summary>The widest aspect ratio that the interface is made for. On wider screens, the rest stays black.</summary>
    const float Widest = 1624f / 750;

    const int Linear = 0x2601,
        LinearMipmaps = 0x2701,
        Repeat = 0x2901,
        Clamp = 0x812F;

    readonly SpaceRenderer space = new();
    readonly Housekeeping housekeeping = new();
    readonly QuadShader quadShader;
    readonly bool hidden;
    World? last;
    int left;
    double step,
        due;

    /// <summary>Opens the window. `card` is whether to draw as with a graphics card; if null, the game checks whether there is one.</summary>
    public RaylibRenderer(string title, int width, int height, bool hidden = false, bool? card = null)
    {
        Memory.Keep();
        (this.hidden, Frugal) = (hidden, !(card ?? GraphicsCard.Exists));
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        var flags = ConfigFlags.ResizableWindow | ConfigFlags.AlwaysRunWindow | (hidden ? ConfigFlags.HiddenWindow : ConfigFlags.VSyncHint);
        // On other systems the window's size is in pixels already, and the pointer would be scaled twice after a resize.
        if (OperatingSystem.IsMacOS() && !hidden)
            flags |= ConfigFlags.HighDpiWindow;
        // Without a graphics card, anti-aliasing would cost more than the rest of the frame.
        Raylib.SetConfigFlags(Frugal ? flags : flags | ConfigFlags.Msaa4xHint);
        WindowFailure.Guard(() => Raylib.InitWindow(width, height, title));
        if (OperatingSystem.IsLinux())
            KeepDriver();
        Raylib.SetExitKey(KeyboardKey.Null); // the game handles Escape
        Raylib.SetWindowMinSize(667, 375);
        if (!hidden)
            SuitScreen(width, height);
        quadShader = new();
        Fit();
        if (!hidden)
            Pace();
    }

    /// <summary>
    /// Enlarges the window on high-resolution screens. On small ones it shrinks to leave room for its title and the system's
    /// bar, unless the screen has exactly the window's size.
    /// </summary>
    static void SuitScreen(int width, int height)
    {
        const int bars = 90;
        int screen = Raylib.GetCurrentMonitor();
        float fine = OperatingSystem.IsMacOS() ? 1 : Math.Max(1, Raylib.GetWindowScaleDPI().Y),
            wide = Raylib.GetMonitorWidth(screen),
            high = Raylib.GetMonitorHeight(screen),
            scale = Math.Min(fine, Math.Min(wide / width, (high - bars * fine) / height));
        if (scale == 1 || scale <= 0 || (wide, high) == (width, height))
            return;
        var (corner, size) = (Raylib.GetMonitorPosition(screen), new Vector2(width, height) * scale);
        Raylib.SetWindowSize((int)size.X, (int)size.Y);
        Raylib.SetWindowPosition((int)(corner.X + (wide - size.X) / 2), (int)(corner.Y + (high - size.Y) * 0.4f));
    }

    /// <summary>Keeps the graphics driver loaded when the window closes, because threads that have drawn still call it when they end.</summary>
    static void KeepDriver()
    {
        foreach (string line in File.ReadLines("/proc/self/maps"))
            if (
                line.IndexOf('/') is > 0 and var at
                && line[at..] is var path
                && (path.Contains("_dri.so") || path.Contains("libgallium") || path.Contains("libGL"))
            )
                NativeLibrary.TryLoad(path, out _);
    }

    /// <summary>Width of the black bar at the window's left edge, in pixels.</summary>
    internal int Left => left;

    internal override bool Seen => true;

    /// <summary>True for a hidden window: it is used for screenshots, which must be complete.</summary>
    internal override bool Patient => hidden;

    /// <summary>How long it took until the last frame was on the screen, without the wait for the next.</summary>
    public TimeSpan ShownTime { get; private set; }

    /// <summary>True if the player has closed the window.</summary>
    public bool Closed => Raylib.WindowShouldClose();

    void Fit()
    {
        // Some systems give a minimised window no size: the game keeps the last one.
        if (Width > 0 && Raylib.IsWindowMinimized())
            return;
        int whole = Math.Max(1, Raylib.GetRenderWidth());
        Height = Math.Max(1, Raylib.GetRenderHeight());
        Width = Math.Min(whole, (int)(Height * Widest));
        left = (whole - Width) / 2;
    }

    /// <summary>Seconds between frames while another window is in front.</summary>
    const double BehindStep = 0.1;

    /// <summary>Overrides the window state that the system reports, for measurements.</summary>
    public WindowPlace? TakenToBe { get; set; }

    WindowPlace Whereabouts =>
        TakenToBe
        ?? (
            Raylib.IsWindowMinimized() ? WindowPlace.Minimised
            : Raylib.IsWindowFocused() || Raylib.IsCursorOnScreen() ? WindowPlace.InFront
            : WindowPlace.Behind
        );

    /// <summary>
    /// Aims at about 60 frames per second: on a 144 Hz screen, every second refresh. The step is slightly too short, so that the screen sets the pace.
    /// </summary>
    void Pace()
    {
        int refresh = Raylib.GetMonitorRefreshRate(Raylib.GetCurrentMonitor());
        step = 0.97 * (refresh < 50 ? 1 / 60.0 : Math.Max(1, Math.Round(refresh / 60.0)) / refresh);
    }

    void Wait()
    {
        double now = Raylib.GetTime();
        bool watched = Whereabouts == WindowPlace.InFront;
        due = Math.Max(due + (watched ? step : BehindStep), now);
        if (due <= now)
            return;
        if (watched)
            Raylib.WaitTime(due - now);
        else
            Sleep(due - now);
    }

    /// <summary>Used instead of Raylib's wait, which keeps the processor busy to be exact.</summary>
#pragma warning disable RS0030 // this is the frame loop itself
    static void Sleep(double seconds) => Thread.Sleep(TimeSpan.FromSeconds(seconds));
#pragma warning restore RS0030

    /// <summary>Converts a point from the window's own units, y down, to drawable pixels from the bottom left corner.</summary>
    internal Vector2 ToPixels(Vector2 point)
    {
        float density = Raylib.GetRenderWidth() / (float)Math.Max(1, Raylib.GetScreenWidth());
        return new(point.X * density - left, Height - point.Y * density);
    }

    /// <summary>Sets the window's icon, as shown in taskbars.</summary>
    public void ShowIcon(Picture icon)
    {
        var image = Raylib.LoadImageFromMemory(".png", icon.Encode());
        Raylib.SetWindowIcon(image);
        Raylib.UnloadImage(image);
    }

    /// <summary>Turns full screen on or off. Returns true if it is now on.</summary>
    public bool ToggleFullScreen()
    {
        var full = WindowManager.ToggleFullScreen();
        if (full == null)
        {
            Raylib.ToggleBorderlessWindowed();
            Raylib.ClearWindowState(ConfigFlags.TopmostWindow); // otherwise it would cover the other windows
        }
        Pace(); // perhaps on another screen
        return full ?? Raylib.IsWindowState(ConfigFlags.BorderlessWindowMode);
    }

    public override void Draw(World world)
    {
        last = world;
        if (Whereabouts == WindowPlace.Minimised)
        {
            // The game keeps running at four frames per second, but nothing is drawn.
            Sleep(0.25);
            Raylib.PollInputEvents();
            return;
        }
        var (start, worked) = (Stopwatch.GetTimestamp(), ThreadClock.Now);
        Raylib.BeginDrawing();
        Paint(world);
        Rlgl.DrawRenderBatchActive();
        DrawTime = ThreadClock.Now - worked;
        Raylib.SwapScreenBuffer();
        ShownTime = Stopwatch.GetElapsedTime(start);
        if (!hidden)
        {
            housekeeping.Step(world);
            Wait();
        }
        Raylib.PollInputEvents(); // after the wait, so that the next frame sees the latest
        Fit();
    }

    void Paint(World world)
    {
        space.Draw(world, left);
        Rlgl.DisableFramebuffer(); // the last camera may have drawn into a texture
        PaintInterface(world);
        quadShader.Draw(Quads, left, Width, Height);
        Rlgl.Viewport(0, 0, Raylib.GetRenderWidth(), Raylib.GetRenderHeight());
        Counts = space.Count(Quads.Counts);
    }

    /// <summary>Draws the last frame again and returns it, because some systems can't read back what the screen shows.</summary>
    public override Picture Capture()
    {
        if (last == null)
            return Read();
        space.Complete = true;
        int rounds = 0;
        do Paint(last);
        while (space.Unfinished && ++rounds < 20);
        var picture = Frugal ? Smoothed(last) : Read();
        space.Complete = false;
        return picture;
    }

    /// <summary>Draws and returns the next frame as a player sees it, even if some details are only added in later frames.</summary>
    public Picture Glimpse(World world)
    {
        Paint(world);
        return Read();
    }

    /// <summary>Averages several slightly shifted frames to imitate a graphics card's anti-aliasing.</summary>
    Picture Smoothed(World world)
    {
        var frames = Array.ConvertAll(SpaceRenderer.Samples, nudge =>
        {
            space.Nudge = nudge;
            Paint(world);
            return Read();
        });
        space.Nudge = default;
        var pixels = frames[0].Pixels;
        for (int i = 0; i < pixels.Length; i++)
        {
            int sum = frames.Length / 2;
            foreach (var frame in frames)
                sum += frame.Pixels[i];
            pixels[i] = (byte)(sum / frames.Length);
        }
        return frames[0];
    }

    /// <summary>Reads the window through a texture, because software OpenGL would leave out the anti-aliasing otherwise.</summary>
    Picture Read()
    {
        int width = Raylib.GetRenderWidth(),
            height = Raylib.GetRenderHeight();
        var copy = MakeTarget(width, height);
        uint frame = FrameOf(copy.Id);
        CopyPixels(0, frame, width, height);
        Rlgl.UnloadFramebuffer(frame);
        var whole = Capture(copy);
        FreeTexture(copy);
        for (int i = 3; i < whole.Pixels.Length; i += 4)
            whole.Pixels[i] = 255;
        return left == 0 ? whole : whole.Cut(left, 0, Width, Height);
    }

    public override Picture Capture(Texture target)
    {
        var image = new Raylib_cs.Image
        {
            Width = target.Width,
            Height = target.Height,
            Mipmaps = 1,
            Format = PixelFormat.UncompressedR8G8B8A8,
        };
        image.Data = Rlgl.ReadTexturePixels(target.Id, image.Width, image.Height, image.Format);
        Raylib.ImageFlipVertical(ref image);
        var picture = new Picture(image.Width, image.Height, new ReadOnlySpan<byte>(image.Data, image.Width * image.Height * 4).ToArray());
        Raylib.UnloadImage(image);
        return picture;
    }

    public override Texture MakeTarget(int width, int height) =>
        new(width, height) { Id = Make(null, width, height, mipmaps: false, repeats: false), Upturned = true };

    private protected override uint MakePage(int height, Page replaced)
    {
        uint id = Make(null, Page.Width, height, mipmaps: false, repeats: false);
        if (replaced.Height == 0)
            return id;
        uint from = FrameOf(replaced.Id),
            to = FrameOf(id);
        CopyPixels(from, to, Page.Width, replaced.Height);
        Rlgl.UnloadFramebuffer(from);
        Rlgl.UnloadFramebuffer(to);
        Rlgl.UnloadTexture(replaced.Id);
        return id;
    }

    /// <summary>Creates a framebuffer that draws into a texture.</summary>
    static uint FrameOf(uint texture)
    {
        uint frame = Rlgl.LoadFramebuffer();
        Rlgl.FramebufferAttach(frame, texture, FramebufferAttachType.ColorChannel0, FramebufferAttachTextureType.Texture2D, 0);
        return frame;
    }

    /// <summary>Copies the lower left part of a framebuffer to another one; 0 is the window.</summary>
    static void CopyPixels(uint from, uint to, int width, int height)
    {
        const int Read = 0x8CA8,
            Drawn = 0x8CA9,
            Colors = 0x4000;
        Rlgl.BindFramebuffer(Read, from);
        Rlgl.BindFramebuffer(Drawn, to);
        rlBlitFramebuffer(0, 0, width, height, 0, 0, width, height, Colors);
    }

    /// <summary>Declared here because the library's own declaration lacks the parameters.</summary>
    [DllImport("raylib")]
    static extern void rlBlitFramebuffer(int x, int y, int width, int height, int toX, int toY, int toWidth, int toHeight, int buffers);

    private protected override uint Make(Picture picture, bool mipmaps, bool repeats) =>
        Make(picture.Pixels, picture.Width, picture.Height, mipmaps, repeats);

    static uint Make(byte[]? pixels, int width, int height, bool mipmaps, bool repeats)
    {
        uint id;
        fixed (byte* data = pixels)
            id = Rlgl.LoadTexture(data, width, height, PixelFormat.UncompressedR8G8B8A8, 1);
        if (id == 0)
            throw new InvalidOperationException($"There is no graphics memory for {width} x {height} pixels.");
        if (mipmaps)
        {
            int levels;
            Rlgl.GenTextureMipmaps(id, width, height, PixelFormat.UncompressedR8G8B8A8, &levels);
            // Smaller versions of a picture are used only where it is shrunk to less than 1/2.4 (2^1.25): before that, they blur it.
            Rlgl.TextureParameters(id, Rlgl.TEXTURE_MIPMAP_BIAS_RATIO, -75);
        }
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_MIN_FILTER, mipmaps ? LinearMipmaps : Linear);
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_MAG_FILTER, Linear);
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_WRAP_S, repeats ? Repeat : Clamp);
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_WRAP_T, repeats ? Repeat : Clamp);
        return id;
    }

    private protected override void FreeTexture(Texture texture) => Rlgl.UnloadTexture(texture.Id);

    private protected override Picture Fetch(uint id, int width, int height)
    {
        void* data = Rlgl.ReadTexturePixels(id, width, height, PixelFormat.UncompressedR8G8B8A8);
        var picture = new Picture(width, height, new ReadOnlySpan<byte>(data, width * height * 4).ToArray());
        Raylib.MemFree(data);
        return picture;
    }

    internal override void Write(uint id, int x, int y, Picture part)
    {
        fixed (byte* data = part.Pixels)
            Rlgl.UpdateTexture(id, x, y, part.Width, part.Height, PixelFormat.UncompressedR8G8B8A8, data);
    }

    public override void Dispose()
    {
        quadShader.Dispose();
        Raylib.CloseWindow();
    }
}
