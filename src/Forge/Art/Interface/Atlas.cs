using System.Text.Json;
using SkiaSharp;

namespace Morvex.Forge.Art;

/// Collects sprites and packs them on one page. Nothing is drawn before the picture is asked for.
sealed class Atlas(float scale, SKColor ink)
{
    const int Width = 2048, Highest = 4096, Gap = 4;

    /// Slice: the borders (left, top, right, bottom) that keep their size when the sprite is stretched.
    /// Bleed: the room around the sprite for its shadow; it lies outside of the rectangle that a template gives.
    sealed record Sprite(string Name, SKSizeI Pixels, Action<Brush> Draw, float[] Slice, float Bleed);

    readonly List<Sprite> _sprites = [];

    public void Add(string name, float width, float height, Action<Brush> draw, float[]? slice = null, float bleed = 0) =>
        _sprites.Add(new(name, new(Pixels(width + bleed * 2), Pixels(height + bleed * 2)), draw, slice ?? [], bleed));

    int Pixels(float units) => (int)MathF.Ceiling(units * scale);

    public byte[] Picture()
    {
        var places = Pack().ToList();
        using var page = new SKBitmap(Width, places.Max(p => p.Y + p.Sprite.Pixels.Height) + Gap);
        using var canvas = new SKCanvas(page);
        foreach (var (sprite, x, y) in places)
        {
            canvas.Save();
            canvas.ClipRect(SKRect.Create(x, y, sprite.Pixels.Width, sprite.Pixels.Height));
            canvas.Translate(x, y);
            canvas.Scale(scale);
            canvas.Translate(sprite.Bleed, sprite.Bleed);
            sprite.Draw(new Brush(canvas, ink));
            canvas.Restore();
        }
        return page.Encode(SKEncodedImageFormat.Png, 100).ToArray();
    }

    /// One sprite as a picture of its own, without the room for its shadow.
    public byte[] Alone(string name)
    {
        var sprite = _sprites.Single(s => s.Name == name);
        int bleed = (int)(sprite.Bleed * scale);
        using var image = new SKBitmap(sprite.Pixels.Width - 2 * bleed, sprite.Pixels.Height - 2 * bleed);
        using var canvas = new SKCanvas(image);
        canvas.Scale(scale);
        sprite.Draw(new Brush(canvas, ink));
        return image.Encode(SKEncodedImageFormat.Png, 100).ToArray();
    }

    public byte[] Places() => JsonSerializer.SerializeToUtf8Bytes(new
    {
        scale,
        sprites = Pack().ToDictionary(p => p.Sprite.Name, p => new
        {
            box = new[] { p.X, p.Y, p.Sprite.Pixels.Width, p.Sprite.Pixels.Height }, slice = p.Sprite.Slice, bleed = p.Sprite.Bleed,
        }),
    });

    /// Fills rows from the top, the highest sprites first.
    IEnumerable<(Sprite Sprite, int X, int Y)> Pack()
    {
        int x = Gap, y = Gap, row = 0;
        foreach (var sprite in _sprites.OrderByDescending(s => s.Pixels.Height).ThenBy(s => s.Name, StringComparer.Ordinal))
        {
            var (width, height) = (sprite.Pixels.Width, sprite.Pixels.Height);
            if (x + width + Gap > Width) (x, y, row) = (Gap, y + row + Gap, 0);
            if (y + height + Gap > Highest) throw new InvalidOperationException($"The interface page is full at {sprite.Name}.");
            yield return (sprite, x, y);
            x += width + Gap;
            row = Math.Max(row, height);
        }
    }
}
