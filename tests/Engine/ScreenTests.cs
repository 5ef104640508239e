using System.Collections.Concurrent;
using System.Numerics;
using Morvex.Engine;
using Color = Morvex.Engine.Color;

namespace Morvex.Tests.Engine;

/// Needs a screen, real or virtual.
sealed class ScreenFactAttribute : FactAttribute
{
    public ScreenFactAttribute()
    {
        if (OperatingSystem.IsLinux() && Environment.GetEnvironmentVariable("DISPLAY") is not { Length: > 0 }) Skip = "There is no screen.";
    }
}

/// The only tests with a window: what really arrives on the screen. The graphics library wants one thread for all of them.
public sealed class ScreenTests
{
    static readonly BlockingCollection<Action> work = [];

    static ScreenTests() => new Thread(() => { foreach (var action in work.GetConsumingEnumerable()) action(); }) { IsBackground = true }.Start();

    static Task OnScreen(Action<Desk> test)
    {
        var done = new TaskCompletionSource();
        work.Add(() =>
        {
            try
            {
                using var board = new Desk(new RaylibRenderer("Tests", 400, 225, hidden: true));
                test(board);
                done.SetResult();
            }
            catch (Exception failure)
            {
                done.SetException(failure);
            }
        });
        return done.Task;
    }

    static Picture Plain(int width, int height, Color color)
    {
        var pixels = new byte[width * height * 4];
        for (int i = 0; i < pixels.Length; i += 4)
            (pixels[i], pixels[i + 1], pixels[i + 2], pixels[i + 3]) = ((byte)(color.R * 255), (byte)(color.G * 255), (byte)(color.B * 255), 255);
        return new(width, height, pixels);
    }

    static Image Show(Desk board, Texture texture, float x, float y, float width, float height)
    {
        var image = board.Plain("image", x, y, width, height).Add<Image>();
        image.Sprite = new(texture);
        return image;
    }

    /// At canvas units from the middle of the screen.
    static (int R, int G, int B) Pixel(Desk board, Picture picture, float x, float y)
    {
        var at = board.Canvas.Get<Canvas>()!.ToPixels(new(x, y));
        int i = ((picture.Height - 1 - (int)at.Y) * picture.Width + (int)at.X) * 4;
        return (picture.Pixels[i], picture.Pixels[i + 1], picture.Pixels[i + 2]);
    }

    [ScreenFact]
    public Task Colours_opacity_and_grey_arrive_where_they_belong() => OnScreen(board =>
    {
        var white = board.World.Renderer.Upload(Plain(8, 8, Color.White));
        Show(board, white, -300, 200, 100, 100).Color = new(1, 0, 0);
        Show(board, white, 300, 200, 100, 100).Color = new(0, 1, 0, 0.5f);
        var grey = Show(board, white, -300, -200, 100, 100);
        (grey.Color, grey.Material) = (new(1, 0, 0), new() { Grey = 1 });
        board.Plain("fill", 300, -200, 100, 100).Add<RawImage>().Texture = white;
        board.World.Frame(1 / 60f);
        var picture = board.World.Renderer.Capture();
        Assert.Equal((255, 0, 0), Pixel(board, picture, -300, 200));
        Assert.InRange(Pixel(board, picture, 300, 200).G, 127, 129);
        Assert.Equal((76, 76, 76), Pixel(board, picture, -300, -200));
        Assert.Equal((255, 255, 255), Pixel(board, picture, 300, -200));
        Assert.Equal((0, 0, 0), Pixel(board, picture, 0, 0));
        Assert.Equal((0, 0, 0), Pixel(board, picture, -300, 140));
    });

    /// More pictures than a page holds come and go, with letters of many sizes among them.
    [ScreenFact]
    public Task A_full_page_never_shows_a_fault() => OnScreen(board =>
    {
        var renderer = board.World.Renderer;
        var random = new Random(3);
        var shown = new List<(Image Image, Color Color, Vector2 At)>();
        var text = board.Plain("text", 0, 300, 1300, 140).Add<Text>();
        for (int i = 0; i < 40; i++)
        {
            var at = new Vector2(i % 10 * 120 - 540, i / 10 * 110 - 270);
            shown.Add((Show(board, renderer.Upload(Plain(4, 4, Color.White)), at.X, at.Y, 100, 90), Color.White, at));
        }
        for (int round = 0; round < 12; round++)
        {
            for (int i = 0; i < shown.Count; i++)
            {
                var (image, _, at) = shown[i];
                renderer.Release(image.Sprite!.Texture);
                var color = Color.Bytes(random.Next(256), random.Next(256), random.Next(256));
                image.Sprite = new(renderer.Upload(Plain(random.Next(250, 510), random.Next(250, 510), color), mipmaps: true));
                shown[i] = (image, color, at);
            }
            (text.Value, text.Size) = ("Letters 字 " + round, 20 + round * 9);
            board.World.Frame(1 / 60f);
            var picture = renderer.Capture();
            foreach (var (_, color, at) in shown)
                foreach (var corner in new Vector2[] { new(0, 0), new(-46, -41), new(46, 41) })
                {
                    var (r, g, b) = Pixel(board, picture, at.X + corner.X, at.Y + corner.Y);
                    Assert.True(Math.Abs(r - color.R * 255) + Math.Abs(g - color.G * 255) + Math.Abs(b - color.B * 255) < 6, $"Round {round}: {color} is {(r, g, b)} at {at + corner}.");
                }
        }
    });

    [ScreenFact]
    public Task Both_renderers_count_alike() => OnScreen(board =>
    {
        FrameCounts Fill(Desk on)
        {
            var clip = on.Plain("clip", 0, 0, 300, 200);
            clip.Add<Clipping>();
            for (int i = 0; i < 30; i++)
            {
                var box = on.Plain("box", i * 10 - 150, 90, 60, 40, clip);
                box.Add<Image>().Sprite = new(on.World.Renderer.Upload(Plain(20 + i, 20, Color.White))) { Border = new(5) };
                (box.Rect.LocalAngles, box.Add<Text>().Value) = (new(0, 0, i * 7), $"字 {i}");
            }
            on.World.Run(0.1f);
            return on.World.Renderer.Counts;
        }
        var real = Fill(board);
        using var without = new Desk(new NullRenderer(400, 225));
        Assert.Equal(real, Fill(without));
    });
}
