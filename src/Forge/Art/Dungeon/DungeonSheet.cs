namespace Morvex.Forge.Art;

/// <summary>Helpers for the dungeon's pictures, which are drawn in their own colours and have rendered models on them.</summary>
static class DungeonSheet
{
    public static readonly SKColor Outline = new(0xff2c1730), Candle = new(0xffffc870);

    public static SKColor Tone(uint rgb) => new(0xff000000 | rgb);

    public static ArtItem Drawn(string path, float width, float height, float pixelsPerUnit, Action<Brush> draw) => new($"{PictureArt.Root}{path}.png", ArtKind.Picture, [], () =>
    {
        using var image = new SKBitmap((int)(width * pixelsPerUnit), (int)(height * pixelsPerUnit));
        using var canvas = new SKCanvas(image);
        canvas.Scale(pixelsPerUnit);
        draw(new Brush(canvas, Outline));
        return image.Encode(SKEncodedImageFormat.Png, 100).ToArray();
    });

    public static SKPath Oval(float x, float y, float across, float down)
    {
        using var path = new SKPathBuilder();
        path.AddOval(new(x - across, y - down, x + across, y + down));
        return path.Detach();
    }

    /// <summary>Draws a model standing at x and y, with a shadow unless it floats.</summary>
    public static void StandThing(this Brush b, Action<Sculpture> build, float x, float y, float size, bool floats = false)
    {
        if (!floats) b.Fill(Oval(x, y - size * .08f, size * .4f, size * .1f), Outline.Fade(.3f));
        using var photo = PictureArt.Shoot((int)(size * b.Canvas.TotalMatrix.ScaleX), build);
        using var pixels = SKBitmap.FromImage(photo);
        int foot = Array.FindLastIndex(pixels.Pixels, pixel => pixel.Alpha > 0) / pixels.Width + 1;
        b.Canvas.DrawImage(photo, SKRect.Create(x - size / 2, y - size * foot / pixels.Height, size, size), new SKSamplingOptions(SKFilterMode.Linear));
    }

    /// <summary>Draws a round glow or shadow that fades towards its edge.</summary>
    public static void Halo(this Brush b, SKColor color, float x, float y, float radius)
    {
        using var paint = new SKPaint { Shader = SKShader.CreateRadialGradient(new(x, y), radius, [color, color.Fade(.35f), color.Fade(0)], SKShaderTileMode.Clamp) };
        b.Canvas.DrawCircle(x, y, radius, paint);
    }
}
