using SkiaSharp;

namespace Morvex.Engine;

/// <summary>
/// A drawn glyph. Left and Top lead from its origin on the baseline to its upper left corner, in pixels, y down. The pixels
/// have a transparent border of one pixel, so that neighbours on a page don't bleed in; without a screen they are null.
/// </summary>
readonly record struct Drawn(int Left, int Top, int Width, int Height, Picture? Pixels);

/// <summary>Draws glyphs in white, with or without an outline. Each thread needs its own instance.</summary>
sealed class LetterPen
{
    readonly SKFont font = new() { Subpixel = true, Hinting = SKFontHinting.None };
    readonly SKPaint paint = new() { IsAntialias = true, StrokeJoin = SKStrokeJoin.Round };
    SKBitmap room = new(new SKImageInfo(128, 128, SKColorType.Alpha8));

    public Drawn Draw(Letter letter, int phase, bool seen)
    {
        font.Typeface = letter.Face.Typeface;
        (font.Size, font.ScaleX) = (letter.Size, letter.Face.Narrow);
        using var path = letter.Id == 0 ? Box(letter.Size) : font.GetGlyphPath(letter.Id);
        if (path == null || path.IsEmpty)
            return default;
        var box = path.Bounds;
        float edge = letter.Stroke / 2,
            shift = phase / (float)letter.Stamps.Length;
        int left = (int)MathF.Floor(box.Left - edge),
            top = (int)MathF.Floor(box.Top - edge);
        int width = (int)MathF.Ceiling(box.Right + edge + shift) - left,
            height = (int)MathF.Ceiling(box.Bottom + edge) - top;
        return new(left, top, width, height, seen ? Pixels(path, letter.Stroke, 1 + shift - left, 1 - top, width + 2, height + 2) : null);
    }

    /// <summary>Returns the outline of an empty box, which stands for characters that no font has.</summary>
    static SKPath Box(float size)
    {
        using var path = new SKPathBuilder();
        path.AddRect(SKRect.Create(0.08f * size, -0.7f * size, 0.44f * size, 0.7f * size));
        path.AddRect(SKRect.Create(0.14f * size, -0.64f * size, 0.32f * size, 0.58f * size), SKPathDirection.CounterClockwise);
        return path.Detach();
    }

    Picture Pixels(SKPath path, float stroke, float x, float y, int width, int height)
    {
        if (width > room.Width || height > room.Height)
        {
            var larger = new SKImageInfo(Math.Max(width, room.Width), Math.Max(height, room.Height), SKColorType.Alpha8);
            room.Dispose();
            room = new(larger);
        }
        using (var canvas = new SKCanvas(room))
        {
            canvas.ClipRect(SKRect.Create(width, height));
            canvas.Clear();
            canvas.Translate(x, y);
            (paint.Style, paint.StrokeWidth) = (stroke > 0 ? SKPaintStyle.StrokeAndFill : SKPaintStyle.Fill, stroke);
            canvas.DrawPath(path, paint);
        }
        var from = room.GetPixelSpan();
        var pixels = new byte[width * height * 4];
        for (int row = 0, at = 0; row < height; row++)
        for (int column = 0; column < width; column++, at += 4)
            pixels.AsSpan(at, 4).Fill(from[row * room.RowBytes + column]);
        return new(width, height, pixels);
    }
}
