/*
 * Paints landscape pictures for quests as PNG bytes, from a few colours and three kinds of ground.
 * Paint lays down the sky, then for each of three layers the objects, the land over their feet and
 * a veil of haze, and for a cave it ends with hanging rock. Later shapes cover earlier ones, so
 * the order of calls is the depth of the scene. One Dice, seeded from two of the colours, is
 * passed through all the steps, which makes a backdrop come out the same each time.
 */
using SkiaSharp;
using static Morvex.Forge.Art.Brush;

namespace Morvex.Forge.Art;

/// <summary>
/// A kind is used in two places: Things picks count and shape, Land picks waves for Sea and grass
/// for the others. A kind without a case of its own in Things gets 11 objects in the shape of a low
/// hill.
/// </summary>
enum Ground { Hills, Pines, Trees, Peaks, Dunes, Sea, Tombs, Castle, Volcano, Crystals, Mushrooms, Roofs, Tents }

/// The country that a quest leads to: a sky, and three layers from far to near.
sealed record Backdrop(uint SkyTop, uint SkyBottom, uint Far, uint Near, Ground Back, Ground Middle, Ground Front, bool Night = false, bool Cave = false)
{
    /// <summary>
    /// Castle, Volcano and Roof have 640-wide coordinates written into their shapes, and the
    /// horizons are fixed numbers too, so these must be adjusted along with the size.
    /// </summary>
    public const int Width = 640, Height = 360;

    public static readonly Backdrop[] Quests =
    [
        new(0x7fc6ee, 0xfdf0c8, 0x9ccf7a, 0x4fa04c, Ground.Hills, Ground.Trees, Ground.Hills),
        new(0x4f9a84, 0xe8f4a8, 0x62a862, 0x22573c, Ground.Trees, Ground.Trees, Ground.Trees),
        new(0x8fc8e0, 0xfbe0a8, 0x98b45c, 0x4f7a34, Ground.Hills, Ground.Tents, Ground.Trees),
        new(0x9fd4f0, 0xffe4ec, 0xb8d88a, 0x62a05a, Ground.Roofs, Ground.Trees, Ground.Mushrooms),
        new(0x5f9f9c, 0xd8eca0, 0x6fa878, 0x35665a, Ground.Trees, Ground.Mushrooms, Ground.Hills),
        new(0x6fb4e8, 0xffe8c0, 0xa8b8d8, 0x6f9a5c, Ground.Peaks, Ground.Peaks, Ground.Hills),
        new(0x3a2f5c, 0x8a5aa4, 0x5c468c, 0x2a2250, Ground.Crystals, Ground.Mushrooms, Ground.Hills, Cave: true),
        new(0x9fd0e8, 0xffe2b4, 0xe8a878, 0xb0603a, Ground.Peaks, Ground.Dunes, Ground.Dunes),
        new(0x8fb0e4, 0xf3e8fa, 0xb8cef0, 0x6f94cc, Ground.Peaks, Ground.Pines, Ground.Hills),
        new(0x28305c, 0x8a74c4, 0x4f5aa0, 0x232a58, Ground.Castle, Ground.Pines, Ground.Hills, Night: true),
        new(0x7a3450, 0xffb868, 0xc05a4c, 0x5c2838, Ground.Volcano, Ground.Roofs, Ground.Dunes),
        new(0x3f2a5c, 0xe0707c, 0x7a3f70, 0x341c44, Ground.Volcano, Ground.Castle, Ground.Dunes, Night: true),
    ];

    public byte[] Paint()
    {
        using var page = new SKBitmap(Width, Height);
        using var canvas = new SKCanvas(page);
        var brush = new Brush(canvas, new SKColor(0xff2c1730));
        // Changing SkyTop or Near also changes the seed, and with it the position of every cloud
        // and tree. Adding or removing a Next call anywhere shifts all that is drawn after it.
        var random = new Dice((uint)(SkyTop ^ Near));
        brush.Fill(Box(0, 0, Width, Height, 0), Tone(SkyTop), Tone(SkyBottom));
        Sky(brush, random);
        for (int layer = 0; layer < 3; layer++)
        {
            var kind = layer switch { 0 => Back, 1 => Middle, _ => Front };
            // Layers 0, 1 and 2 take the Far colour, an even mix and the Near colour. Their
            // horizons are 205, 260 and 315, and their sizes 1, 1.35 and 1.7.
            var tone = Tone(Far).Mix(Tone(Near), layer / 2f);
            float horizon = 205 + layer * 55;
            // Objects stand 22 units below the horizon, so the land must follow them to bury their
            // feet.
            Things(brush, kind, horizon, 1 + layer * .35f, tone, random);
            Land(brush, kind, horizon, tone, random);
            // The haze thickens downwards from nothing at 70 above the horizon, and its strength
            // falls from .2 to .13 to .06, so that distant layers look paler.
            brush.Fill(Box(0, horizon - 70, Width, 110, 0), Tone(SkyBottom).Fade(0), Tone(SkyBottom).Fade(.2f - layer * .07f)); // haze
        }
        if (Cave) Roof(brush, random);
        return page.Encode(SKEncodedImageFormat.Png, 100).ToArray();
    }

    /// <summary>
    /// SKColor reads its number as alpha, red, green, blue; without the added top byte these
    /// colours would be fully transparent.
    /// </summary>
    static SKColor Tone(uint rgb) => new(0xff000000 | rgb);

    void Sky(Brush brush, Dice random)
    {
        if (Cave) return;
        float x = 90 + random.Next() * 440;
        // The largest ring goes first, with radii 71, 56, 41 and 26. The faint rings overlap and
        // so brighten towards the middle, and the solid disc ends on top.
        for (int ring = 3; ring >= 0; ring--) brush.Fill(Disc(x, 78, 26 + ring * 15), Tone(Night ? 0xf6f0ffu : 0xfff6d0u).Fade(ring == 0 ? 1 : .13f));
        if (Night) for (int i = 0; i < 40; i++) brush.Fill(Disc(random.Next() * Width, random.Next() * 170, .8f + random.Next()), SKColors.White.Fade(.75f));
        for (int i = 0; i < 5; i++)
        {
            float left = random.Next() * 600 - 20, top = 28 + random.Next() * 90, size = 12 + random.Next() * 12;
            var cloud = SKColors.White.Fade(Night ? .14f : .72f);
            // The parts are merged into one outline before filling. Filled one by one, the
            // translucent white would show darker or lighter seams where they overlap.
            using var shape = Disc(left, top, size)
                .Op(Disc(left + size * 1.2f, top - size * .5f, size * 1.2f), SKPathOp.Union)!.Op(Disc(left + size * 2.6f, top, size), SKPathOp.Union)!.Op(Box(left, top, size * 2.6f, size, 0), SKPathOp.Union)!;
            brush.Fill(shape, cloud, cloud.Fade(.55f));
        }
    }

    static void Land(Brush brush, Ground kind, float y, SKColor tone, Dice random)
    {
        float a = random.Next() * 30, b = random.Next() * 30;
        // T mirrors the control point of the first curve, so the land rises on the left, dips on
        // the right and stays smooth in the middle. With b = 10 the controls lie at y - 10 and y +
        // 22.
        brush.Fill(Svg($"M0 {y + a}Q{Width / 4} {y - b} {Width / 2} {y + 6}T{Width} {y + a - 8}V{Height}H0Z"), kind == Ground.Sea ? tone.Lit(.4f) : tone.Lit(.22f), tone.Shaded(.15f));
        if (kind == Ground.Sea) for (int i = 0; i < 26; i++) brush.Line(Svg($"M{random.Next() * Width} {y + 22 + random.Next() * 70}h{14 + random.Next() * 24}"), SKColors.White.Fade(.55f), 2);
        else for (int i = 0; i < 30; i++) { float x = random.Next() * Width, top = y + 26 + random.Next() * 90; brush.Line(Svg($"M{x} {top}l3 -7M{x + 5} {top}l1 -6"), tone.Lit(.42f).Fade(.6f), 2); }
    }

    static void Things(Brush brush, Ground kind, float y, float size, SKColor tone, Dice random)
    {
        var (light, dark) = (tone.Lit(.3f), tone.Shaded(.22f));
        // Castle and Volcano are drawn once because they sit at fixed places around x 320. Sea
        // gives 0, so the loop, and the division by count in it, is not entered.
        int count = kind switch { Ground.Castle or Ground.Volcano => 1, Ground.Peaks => 6, Ground.Tents or Ground.Roofs => 5, Ground.Hills or Ground.Dunes => 3, Ground.Sea => 0, _ => 11 };
        for (int i = 0; i < count; i++)
        {
            // Each object keeps to the middle of its own slot, which prevents bunching. With 5
            // objects, number 2 lands between 281.6 and 358.4.
            float x = (i + .2f + random.Next() * .6f) * Width / count, s = size * (.8f + random.Next() * .5f), foot = y + 22;
            switch (kind)
            {
                case Ground.Pines:
                    // The tiers run from the top down, each wider and painted over the one above:
                    // half widths 13, 19 and 25, with lower edges 48, 30 and 12 above the foot,
                    // times s.
                    for (int k = 0; k < 3; k++) brush.Fill(Svg($"M{x} {foot - s * (86 - k * 6)}L{x + s * (13 + k * 6)} {foot - s * (48 - k * 18)}H{x - s * (13 + k * 6)}Z"), light, dark);
                    break;
                case Ground.Trees:
                    brush.Fill(Box(x - 3 * s, foot - 34 * s, 6 * s, 40 * s, 2), dark.Shaded(.3f));
                    foreach (var (dx, dy, r) in new[] { (-13, -42, 17), (13, -42, 17), (0, -60, 21) }) brush.Fill(Disc(x + dx * s, foot + dy * s, r * s), light, dark);
                    break;
                case Ground.Peaks:
                    float top = foot - s * 112;
                    brush.Fill(Svg($"M{x} {top}L{x + 92 * s} {foot + 20}H{x - 92 * s}Z"), light, dark);
                    // The snow repeats the summit and follows the slopes of the triangle above, so
                    // reshape both paths together.
                    brush.Fill(Svg($"M{x} {top}L{x + 23 * s} {top + 31 * s}L{x + 9 * s} {top + 25 * s}L{x} {top + 36 * s}L{x - 11 * s} {top + 24 * s}L{x - 22 * s} {top + 30 * s}Z"), SKColors.White.Fade(.72f));
                    break;
                case Ground.Volcano:
                    // These coordinates ignore x, s and foot. The base at y 250 suits the back
                    // layer, whose horizon is 205, and Quests uses the volcano only there.
                    brush.Fill(Svg("M245 60L190 250H470L400 60L372 76L330 62L288 78Z"), light, dark);
                    brush.Fill(Svg("M250 62Q320 40 396 62L372 78L352 150L334 82L318 190L292 80Z"), new(0xffffd060), new(0xffff5a30));
                    for (int k = 0; k < 6; k++) brush.Fill(Disc(322 + k * 17 - 20, 44 - k * 9, 16 + k * 5), new SKColor(0xff6a4050).Fade(.5f));
                    break;
                case Ground.Castle:
                    // Left edge from the centre, width and height. The 108-wide wall gets no
                    // pointed roof, and the 44-wide tower comes after it to stand in front.
                    foreach (var (dx, w, h) in new[] { (-92, 34, 92), (-54, 108, 70), (-22, 44, 134), (58, 34, 106) })
                    {
                        brush.Fill(Box(320 + dx, foot - h, w, h + 20, 0), light, dark);
                        if (w < 100) brush.Fill(Svg($"M{320 + dx - 5} {foot - h}L{320 + dx + w / 2} {foot - h - w * 1.2f}L{320 + dx + w + 5} {foot - h}Z"), dark.Lit(.1f), dark);
                        brush.Fill(Box(320 + dx + w / 2 - 4, foot - h + 18, 8, 14, 4), new SKColor(0xffffd878));
                    }
                    break;
                case Ground.Tombs:
                    brush.Fill(Svg($"M{x - 12 * s} {foot + 6}V{foot - 22 * s}Q{x} {foot - 46 * s} {x + 12 * s} {foot - 22 * s}V{foot + 6}Z"), light, dark);
                    brush.Line(Svg($"M{x} {foot - 27 * s}V{foot - 9 * s}M{x - 5 * s} {foot - 21 * s}H{x + 5 * s}"), dark.Shaded(.2f), 2.5f);
                    break;
                case Ground.Crystals:
                    foreach (var (dx, h, w) in new[] { (-12, 46, 9), (0, 76, 12), (14, 52, 9) })
                    {
                        // The shoulders lie 18 below the tip, so h must stay above 18 for the
                        // sides to have any height.
                        brush.Fill(Svg($"M{x + dx * s} {foot - h * s}L{x + (dx + w) * s} {foot - (h - 18) * s}V{foot + 12}H{x + (dx - w) * s}V{foot - (h - 18) * s}Z"), new SKColor(0xff9fe8ff).Mix(tone, .25f), dark);
                        brush.Line(Svg($"M{x + (dx - w * .3f) * s} {foot - (h - 14) * s}V{foot}"), SKColors.White.Fade(.45f), 2.5f);
                    }
                    break;
                case Ground.Mushrooms:
                    brush.Fill(Box(x - 5 * s, foot - 42 * s, 10 * s, 50 * s, 4), new SKColor(0xfff3e4c4).Mix(tone, .35f));
                    // The cap starts 38 above the foot and the stem reaches 42, so the cap has to
                    // be drawn second to hide the stem's top.
                    brush.Fill(Svg($"M{x - 27 * s} {foot - 38 * s}Q{x} {foot - 88 * s} {x + 27 * s} {foot - 38 * s}Q{x} {foot - 30 * s} {x - 27 * s} {foot - 38 * s}Z"), new SKColor(0xffe8746c).Mix(tone, .3f), dark);
                    foreach (var (dx, dy, r) in new[] { (-11, -48, 3.5f), (3, -56, 4.5f),
                        (13, -46, 3) }) brush.Fill(Disc(x + dx * s, foot + dy * s, r * s), SKColors.White.Fade(.7f));
                    break;
                case Ground.Tents or Ground.Roofs:
                    brush.Fill(Svg($"M{x} {foot - 52 * s}L{x + 40 * s} {foot + 8}H{x - 40 * s}Z"), new SKColor(0xffe0a060).Mix(tone, .2f), new SKColor(0xffa85c3c)
                        .Mix(tone, .25f));
                    brush.Fill(Svg($"M{x} {foot - 32 * s}L{x + 12 * s} {foot + 8}H{x - 12 * s}Z"), dark.Shaded(.4f));
                    brush.Fill(Svg($"M{x} {foot - 52 * s}V{foot - 70 * s}L{x + 16 * s} {foot - 64 * s}L{x} {foot - 58 * s}Z"), new SKColor(0xffdb5144));
                    break;
                default:
                    // A quadratic curve only goes halfway to its control point: for s = 1 the hill
                    // rises 21 above the foot, not 62.
                    brush.Fill(Svg($"M{x - 190 * s} {foot + 20}Q{x} {foot - 62 * s} {x + 190 * s} {foot + 20}Z"), light, dark);
                    break;
            }
        }
    }

    /// Rock hangs down from above.
    void Roof(Brush brush, Dice random)
    {
        var path = "M0 0H640V44";
        // Sixteen steps of 40 run from right to left, each with a tip at y 62 to 132 and a notch
        // at y 30 to 50. The last notch is at x 0, so closing the path follows the left edge.
        for (int x = 640; x > 0; x -= 40) path += $"L{x - 14 - random.Next() * 8} {62 + random.Next() * 70}L{x - 40} {30 + random.Next() * 20}";
        brush.Fill(Svg(path + "Z"), Tone(Near).Shaded(.2f), Tone(Far).Shaded(.1f));
    }

    /// Always the same row of numbers from 0 to 1.
    sealed class Dice(uint seed)
    {
        /// <summary>
        /// The product wraps around in 32 bits. Adding 1 makes seed 0 start from 1, as a state of 0
        /// would stay 0 for good under the shifts below.
        /// </summary>
        uint _state = seed * 2654435761 + 1;

        public float Next()
        {
            _state ^= _state << 13;
            _state ^= _state >> 17;
            _state ^= _state << 5;
            // Keeps the upper 24 bits, which a float holds exactly, and divides by 2 to the 24th.
            // The result can be 0 but never reaches 1.
            return (_state >> 8) / 16777216f;
        }
    }
}
