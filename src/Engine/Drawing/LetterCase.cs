using System.Diagnostics;
using SkiaSharp;

namespace Morvex.Engine;

/// A glyph at one size in pixels, drawn at up to four places between two pixels.
sealed class Letter(Face face, ushort id, float size, float stroke, bool wide)
{
    public readonly Face Face = face;
    public readonly ushort Id = id;
    public readonly float Size = size, Stroke = stroke;

    /// Wide characters keep to whole pixels: there are thousands of them, and a quarter of a pixel is not seen.
    public readonly Stamp[] Stamps = new Stamp[wide ? 1 : 4];

    public long Used;

    /// Left and Top: from the pen to the upper left corner, pixels down.
    public record struct Stamp(Texture? Texture, int Left, int Top, bool Made);
}

/// Draws letters with clean outlines at their final size, when they are first shown, and keeps them on the pages.
sealed class LetterCase(Renderer renderer)
{
    /// Larger ones are stretched.
    public const float Largest = 240;

    const int KeptFrames = 300;

    readonly record struct Key(Face Face, ushort Id, int Size, int Stroke);

    readonly Dictionary<Key, Letter> letters = [];
    readonly SKFont font = new() { Subpixel = true, Hinting = SKFontHinting.None };
    readonly SKPaint paint = new() { IsAntialias = true, StrokeJoin = SKStrokeJoin.Round };
    SKBitmap room = new(new SKImageInfo(128, 128, SKColorType.Alpha8));
    long frame, spent;

    public void Begin()
    {
        frame++;
        spent = 0;
    }

    /// Size and stroke in pixels.
    public Letter Get(in Glyph glyph, float size, float outline, bool bold)
    {
        size *= glyph.Face.Size;
        float stroke = outline * 2 + (glyph.Face.Weight + (bold ? 0.05f : 0)) * size;
        var key = new Key(glyph.Face, glyph.Id, (int)MathF.Round(size * 10), (int)MathF.Round(stroke * 10));
        if (letters.TryGetValue(key, out var letter)) return letter;
        return letters[key] = new(glyph.Face, glyph.Id, key.Size / 10f, key.Stroke / 10f, wide: glyph.Advance > 0.9f * glyph.Face.Size);
    }

    /// The letter as a picture. It has no texture while it is empty, or when this frame has drawn enough new ones.
    public ref readonly Letter.Stamp Stamp(Letter letter, int phase)
    {
        ref var stamp = ref letter.Stamps[phase];
        letter.Used = frame;
        if (!stamp.Made && (renderer.LetterBudget is not { } budget || Stopwatch.GetElapsedTime(0, spent) < budget))
        {
            long start = Stopwatch.GetTimestamp();
            stamp = Make(letter, phase / (float)letter.Stamps.Length);
            spent += Stopwatch.GetTimestamp() - start;
        }
        return ref stamp;
    }

    Letter.Stamp Make(Letter letter, float shift)
    {
        font.Typeface = letter.Face.Typeface;
        font.Size = letter.Size;
        using var path = letter.Id == 0 ? Box(letter.Size) : font.GetGlyphPath(letter.Id);
        if (path == null || path.IsEmpty) return new(null, 0, 0, true);
        var box = path.Bounds;
        float edge = letter.Stroke / 2;
        int left = (int)MathF.Floor(box.Left - edge), top = (int)MathF.Floor(box.Top - edge);
        int width = (int)MathF.Ceiling(box.Right + edge + shift) - left, height = (int)MathF.Ceiling(box.Bottom + edge) - top;
        var texture = renderer.Place(width, height);
        if (renderer.LetterBudget != null) Draw(path, letter.Stroke, shift - left, -top, texture);
        return new(texture, left, top, true);
    }

    static SKPath Box(float size)
    {
        using var path = new SKPathBuilder();
        path.AddRect(SKRect.Create(0.08f * size, -0.7f * size, 0.44f * size, 0.7f * size));
        path.AddRect(SKRect.Create(0.14f * size, -0.64f * size, 0.32f * size, 0.58f * size), SKPathDirection.CounterClockwise);
        return path.Detach();
    }

    /// White with a clear edge around, where its neighbours on the page must not shine in.
    void Draw(SKPath path, float stroke, float x, float y, Texture to)
    {
        int width = to.Width + 2, height = to.Height + 2;
        if (width > room.Width || height > room.Height)
        {
            var larger = new SKImageInfo(Math.Max(width, room.Width), Math.Max(height, room.Height), SKColorType.Alpha8);
            room.Dispose();
            room = new(larger);
        }
        using (var canvas = new SKCanvas(room))
        {
            canvas.Clear();
            canvas.Translate(x + 1, y + 1);
            (paint.Style, paint.StrokeWidth) = (stroke > 0 ? SKPaintStyle.StrokeAndFill : SKPaintStyle.Fill, stroke);
            canvas.DrawPath(path, paint);
        }
        var from = room.GetPixelSpan();
        var pixels = new byte[width * height * 4];
        for (int row = 0, at = 0; row < height; row++)
            for (int column = 0; column < width; column++, at += 4) pixels.AsSpan(at, 4).Fill(from[row * room.RowBytes + column]);
        renderer.Write(to.Id, to.X - 1, to.Y - 1, new(width, height, pixels));
    }

    /// Forgets what was not shown for a while; false when that made no room.
    public bool Sweep()
    {
        bool any = false;
        foreach (var letter in letters.Values)
        {
            if (letter.Used >= frame - KeptFrames) continue;
            for (int i = 0; i < letter.Stamps.Length; i++)
            {
                if (letter.Stamps[i].Texture is not { } texture) continue;
                renderer.Release(texture);
                letter.Stamps[i] = default;
                any = true;
            }
        }
        return any;
    }
}
