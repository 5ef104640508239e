/*
 * Keeps a list of named drawing callbacks and renders each on a bitmap of its own. Add must come
 * first; Pack then writes all sprites in the order of adding, and Alone renders a single one.
 */
namespace Morvex.Forge.Art;

/// <summary>Collects the sprites of the interface kit. Nothing is drawn before it is asked for.</summary>
sealed class KitDrawings(float scale, SKColor ink)
{
    sealed record Sprite(string Name, SKSizeI Pixels, Action<Brush> Draw, float[] Slice, float Bleed);

    readonly List<Sprite> _sprites = [];

    /// <summary>
    /// The bleed is added on both sides, so the stored pixels include it.
    /// </summary>
    public void Add(string name, float width, float height, Action<Brush> draw, float[]? slice = null, float bleed = 0) =>
        _sprites.Add(new(name, new(Pixels(width + bleed * 2), Pixels(height + bleed * 2)), draw, slice ?? [], bleed));

    /// <summary>
    /// Rounds up so that a fraction of a pixel isn't cut off.
    /// </summary>
    int Pixels(float units) => (int)MathF.Ceiling(units * scale);

    public byte[] Pack() => Engine.Kit.Write(scale, _sprites.Select(sprite =>
    {
        using var image = new SKBitmap(new SKImageInfo(sprite.Pixels.Width, sprite.Pixels.Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(image);
        canvas.Clear();
        canvas.Scale(scale);
        // Comes after the scaling, so the bleed counts in units. It lets callbacks draw from 0, 0.
        canvas.Translate(sprite.Bleed, sprite.Bleed);
        sprite.Draw(new Brush(canvas, ink));
        return new Engine.Kit.Piece(sprite.Name, new(image.Width, image.Height, image.Bytes), sprite.Slice, sprite.Bleed);
    }));

    /// <summary>Returns one sprite as a PNG, without the margin for its shadow.</summary>
    public byte[] Alone(string name)
    {
        // Throws if the name is missing or was added twice.
        var sprite = _sprites.Single(s => s.Name == name);
        int bleed = (int)(sprite.Bleed * scale);
        using var image = new SKBitmap(sprite.Pixels.Width - 2 * bleed, sprite.Pixels.Height - 2 * bleed);
        using var canvas = new SKCanvas(image);
        // Without a shift by the bleed, the margin falls outside of the smaller image.
        canvas.Scale(scale);
        sprite.Draw(new Brush(canvas, ink));
        return image.Encode(SKEncodedImageFormat.Png, 100).ToArray();
    }
}
