using SkiaSharp;
using static Morvex.Forge.Art.Brush;
using static Morvex.Forge.Art.QuestLand;

namespace Morvex.Forge.Art;

/// What stands about in the lands of the quests. Each is drawn with its foot on the origin.
static class LandProps
{
    const uint Bark = 0x8a5636, Timber = 0xc9803f, Linen = 0xf6ecd2, Berry = 0xdb5144, Butter = 0xffd966, Brass = 0xe0a544, Snow = 0xeef4ff, Soot = 0x2c1730;

    /// A size below 0 turns the thing round.
    public static void Put(this Brush b, float x, float y, float size, Action<Brush> thing)
    {
        b.Canvas.Save();
        b.Canvas.Translate(x, y);
        b.Canvas.Scale(size, Math.Abs(size));
        thing(b);
        b.Canvas.Restore();
    }

    /// The same thing in several places: x, y and size in threes.
    public static void Put(this Brush b, Action<Brush> thing, params float[] places)
    {
        foreach (var place in places.Chunk(3)) b.Put(place[0], place[1], place[2], thing);
    }

    static void Shape(this Brush b, string outline, uint colour) => b.Solid(Svg(outline), Tone(colour), 1.3f, 2);

    static void Stroke(this Brush b, string line, uint colour, float width = 1.6f) => b.Line(Svg(line), Tone(colour), width);

    /// Discs that have grown together: x, y and radius in threes.
    static SKPath Bunch(params float[] discs) => discs.Chunk(3).Select(d => Disc(d[0], d[1], d[2])).Aggregate((all, one) => all.Op(one, SKPathOp.Union)!);

    static void Halo(this Brush b, float x, float y, float radius, uint colour)
    {
        using var light = new SKPaint { Shader = SKShader.CreateRadialGradient(new(x, y), radius, [Tone(colour).Fade(.6f), Tone(colour).Fade(0)], SKShaderTileMode.Clamp) };
        b.Canvas.DrawCircle(x, y, radius, light);
    }

    // ---- in the sky

    public static void Cloud(this Brush b, SKColor tone) => b.Fill(Bunch(-38, 0, 16, -14, -10, 22, 16, -6, 19, 40, 2, 13).Op(Box(-50, 8, 104, 30, 0), SKPathOp.Difference)!, tone, tone.Fade(.7f));

    public static void Sun(this Brush b)
    {
        b.Halo(0, 0, 110, 0xfff0b0);
        b.Fill(Disc(0, 0, 24), Tone(0xfff6d8), Tone(0xffd9a0));
    }

    public static void Eclipse(this Brush b)
    {
        b.Halo(0, 0, 70, 0xffd98a);
        b.Fill(Disc(0, 0, 25), Tone(0xfff0c0));
        b.Fill(Disc(2, -1, 23), Tone(0x241f4c));
    }

    public static void Stalactites(this Brush b) =>
        b.Fill(Svg(string.Concat(Enumerable.Range(0, 16).Select(i => $"M{i * 42 - 24} 0Q{i * 42 - 4} 30 {i * 42 + 4} {50 + Scatter(i, 4) * 56}Q{i * 42 + 14} 30 {i * 42 + 34} 0Z"))), Tone(0x1c1840), Tone(0x3a3a7c));

    // ---- the Near Enough

    public static void Tree(this Brush b, uint leaves)
    {
        b.Shape("M-16 0Q-9 -14 -11 -62H11Q9 -14 17 0Z", Bark);
        b.Solid(Bunch(-28, -68, 22, 28, -68, 22, -14, -92, 25, 16, -94, 25, 0, -70, 22), Tone(leaves), 1.3f, 3.5f);
    }

    public static void FrowningOak(this Brush b, uint leaves)
    {
        b.Tree(leaves);
        b.Stroke("M-9 -41L-3 -38M9 -41L3 -38M-5 -21Q0 -27 5 -21", Soot);      // brows and mouth
        b.Fill(Bunch(-5, -33, 2, 5, -33, 2), Tone(Soot));                     // eyes
    }

    public static void Blanket(this Brush b)
    {
        b.Shape("M-42 -22H34L52 0H-30Z", Linen);
        b.Line(Svg("M-30 -20L-17 -2M-10 -20L4 -2M10 -20L25 -2M27 -20L43 -2M-37 -16H37M-32 -6H45"), Tone(Berry).Fade(.65f), 4.5f);   // checks
        b.Stroke("M-4 -24Q8 -46 20 -24", Bark, 2.6f);                         // the basket's handle
        b.Shape("M-8 -26H24L20 -10H-4Z", Timber);
    }

    public static void Flowers(this Brush b, uint petals)
    {
        b.Stroke("M0 0V-14M-9 0L-12 -9M9 0L12 -10", 0x4f8546);
        foreach (var (x, y) in new[] { (0, -16), (-12, -11), (12, -12) })
        {
            b.Fill(Bunch(x - 3, y, 2.8f, x + 3, y, 2.8f, x, y - 3, 2.8f, x, y + 3, 2.8f), Tone(petals));
            b.Fill(Disc(x, y, 1.8f), Tone(0xf0a030));
        }
    }

    public static void Goose(this Brush b)
    {
        b.Stroke("M-3 -8V0h4M4 -8V0h4", 0xec8f3c);
        b.Shape("M-20 -24Q-8 -20 6 -22V-38Q7 -45 13 -44Q18 -42 16 -34L15 -20Q14 -6 0 -7Q-16 -7 -20 -24Z", 0xffffff);
        b.Shape("M16 -41L25 -38L16 -35Z", 0xec8f3c);                          // beak
        b.Fill(Disc(12, -39, 1.2f), Tone(Soot));
    }

    public static void Signpost(this Brush b)
    {
        b.Shape("M-3 0V-62H3V0Z", Bark);
        b.Shape("M-18 -58H20L29 -51L20 -44H-18Z", Timber);
        b.Shape("M18 -40H-18L-27 -33L-18 -26H18Z", Timber);
        b.Stroke("M-11 -51H16M-14 -33H10", Bark);
    }

    public static void Tent(this Brush b, uint cloth)
    {
        b.Stroke("M0 -56V-74", Bark, 2);
        b.Shape("M0 -74L16 -69L0 -63Z", Butter);
        b.Shape("M0 -58Q18 -22 46 0H-46Q-18 -22 0 -58Z", cloth);
        b.Shape("M0 -36Q5 -14 15 0H-15Q-5 -14 0 -36Z", 0x4a2c3c);
    }

    // ---- the Polite Wilds

    public static void Hedge(this Brush b)
    {
        b.Solid(Box(-46, -30, 92, 30, 10), Tone(0x5fbf9a), 1.3f);
        b.Fill(Bunch(-28, -18, 2.4f, -6, -10, 2.4f, 14, -21, 2.4f, 32, -12, 2.4f), Tone(0xffb0cc));
    }

    public static void Topiary(this Brush b)
    {
        b.Stroke("M0 -10V-76", Bark, 4);
        b.Solid(Disc(0, -40, 19), Tone(0x5fbf9a), 1.3f);
        b.Solid(Disc(0, -73, 13), Tone(0x74d0ac), 1.3f);
        b.Shape("M-13 -16H13L9 0H-9Z", 0xd9824a);                             // pot
    }

    public static void Arch(this Brush b)
    {
        b.Solid(Thick(Svg("M-30 -6V-54Q0 -100 30 -54V-6"), 15), Tone(0x5fbf9a), 1.3f);
        b.Stroke("M-20 -4V-36M-10 -4V-42M0 -4V-45M10 -4V-42M20 -4V-36M-22 -14H22M-22 -30H22", Linen, 2.4f);     // gate
    }

    public static void Pond(this Brush b)
    {
        b.Shape("M-62 0Q-60 -14 -10 -15Q56 -17 64 -2Q60 12 0 12Q-58 12 -62 0Z", 0x3f9a9c);
        b.Fill(Svg("M-30 -2A10 3.5 0 1 0 -29.9 -2.100ZM22 2A8 3 0 1 0 22.1 1.900Z"), Tone(0x9fdc7c));     // lily pads
        b.Stroke("M48 -4V-40M56 -2L60 -32M41 -6L37 -28", 0x4f8546, 2);                                          // reeds
        b.Stroke("M48 -32V-42M59 -26L60.5 -35", Bark, 5);
    }

    public static void Doormat(this Brush b)
    {
        b.Shape("M-22 -12H22L28 0H-28Z", 0xd9b070);
        b.Fill(Svg("M0 -2Q-9 -6 -6 -9Q-2 -11 0 -8Q2 -11 6 -9Q9 -6 0 -2Z"), Tone(Berry));
    }

    public static void Willow(this Brush b)
    {
        b.Shape("M-10 0Q0 -30 -5 -70H7Q10 -30 12 0Z", Bark);
        b.Shape("M-48 -30Q-56 -104 0 -106Q56 -104 48 -30L38 -50L30 -24L20 -56L8 -44L-4 -62L-18 -40L-26 -56L-34 -22L-40 -48Z", 0x4f9f80);
    }

    public static void Crag(this Brush b)
    {
        b.Shape("M-34 0L-24 -40L-28 -70L-16 -104H16L24 -64L20 -40L36 0Z", 0xe896a8);
        b.Line(Svg("M-22 -42H4M-4 -72H20M-12 -18H22"), Tone(0xb0607c).Fade(.7f), 2);
        b.Solid(Bunch(-7, -119, 7, 7, -118, 7), Tone(0xbfe8f0), 1.3f, 1.5f);   // eggs
        b.Shape("M-26 -116H26Q22 -100 0 -100Q-22 -100 -26 -116Z", Timber);     // nest
    }

    // ---- the Chilly Bits

    public static void Glowcap(this Brush b)
    {
        b.Halo(0, -44, 62, 0x6fe0ff);
        b.Shape("M-8 0Q-4 -24 -6 -42H6Q4 -24 9 0Z", 0xd8e8ff);
        b.Shape("M-32 -38Q-26 -72 0 -72Q26 -72 32 -38Q0 -30 -32 -38Z", 0x4fb8f5);
        b.Fill(Bunch(-15, -50, 4, 3, -60, 5, 18, -47, 3.5f), Tone(0xeaffff));
    }

    public static void SlipperPeak(this Brush b)
    {
        b.Shape("M-150 0Q-156 -50 -112 -58Q-70 -62 -30 -66Q-14 -118 50 -106Q140 -84 152 0Z", 0x8f9ad8);
        b.Shape("M-34 -64Q-16 -122 50 -108Q80 -100 100 -84Q70 -72 56 -84Q40 -62 22 -78Q0 -54 -34 -64Z", Snow);   // its fur
        b.Solid(Bunch(86, -104, 15, 100, -98, 11, 76, -114, 9), Tone(Snow), 1.3f);                              // pompom
        b.Line(Svg("M-146 -14H148"), Tone(Snow).Fade(.7f), 5);                                                  // sole
    }

    public static void SnowyPine(this Brush b)
    {
        b.Shape("M-4 0V-16H4V0Z", Bark);
        b.Shape("M0 -92L18 -58H10L27 -34H16L34 -12H-34L-16 -34H-27L-10 -58H-18Z", 0x3f7f8c);
        b.Fill(Svg("M0 -91L14 -64L5 -68L0 -62L-6 -68L-14 -64ZM-11 -56H11L20 -42L8 -46L0 -40L-9 -46L-20 -42Z"), Tone(Snow));
    }

    public static void FrozenTub(this Brush b)
    {
        b.Solid(Bunch(-12, -44, 12, 8, -50, 14, -4, -70, 12, 10, -86, 9, 2, -100, 6), Tone(0xcfeeff), 1.3f);     // steam, frozen as it rose
        b.Shape("M-34 -34H34L28 0H-28Z", Timber);
        b.Stroke("M-31 -24H31M-29 -9H29", 0x6a7490, 3);
        b.Shape("M-36 -37H36V-31L30 -18L26 -31H8L4 -22L0 -31H-20L-25 -16L-29 -31H-36Z", Snow);                  // icicles
    }

    public static void House(this Brush b, uint wall, uint roof)
    {
        b.Shape("M16 -62V-86H27V-52Z", 0xb5a698);                              // chimney
        b.Shape("M-38 0V-48H38V0Z", wall);
        b.Shape("M-48 -44Q-20 -58 0 -84Q20 -58 48 -44Z", roof);
        b.Shape("M-9 0V-22Q0 -34 9 -22V0Z", Bark);
        foreach (int x in new[] { -24, 24 })
        {
            b.Halo(x, -26, 24, Butter);
            b.Solid(Box(x - 7, -34, 14, 16, 4), Tone(Butter), 1.3f, 1);
        }
    }

    // ---- the Far Upstairs

    public static void Dome(this Brush b)
    {
        b.Shape("M6 -72L46 -106L54 -95L16 -60Z", 0xb4c2d3);                    // telescope
        b.Shape("M-36 0V-44H36V0Z", 0x6a62a8);
        b.Shape("M-41 -42Q-40 -88 0 -88Q40 -88 41 -42Z", Brass);
        b.Stroke("M-16 -44Q-16 -76 0 -87Q16 -76 16 -44", 0xa8702c);
        b.Halo(0, -20, 26, Butter);
        b.Shape("M-8 -8V-26Q0 -36 8 -26V-8Z", Butter);
    }

    public static void Flame(this Brush b)
    {
        b.Halo(0, -10, 34, 0xff9a40);
        b.Fill(Svg("M0 0Q-13 -2 -9 -15Q-5 -12 -3 -15Q-4 -24 3 -30Q3 -20 9 -14Q13 -2 0 0Z"), Tone(0xffc040), Tone(0xf0502c));
        b.Fill(Svg("M0 -1Q-6 -3 0 -14Q6 -3 0 -1Z"), Tone(0xfff0a8));
    }

    public static void BurningLine(this Brush b)
    {
        b.Stroke("M-66 0V-76M66 0V-76", Bark, 4);
        b.Stroke("M-66 -72Q0 -56 66 -72", Linen, 1.4f);
        b.Put(Flame, -38, -64, .7f, 4, -62, .9f, 42, -66, .6f);
        b.Shape("M-50 -68L-26 -65L-20 -55L-28 -52V-38H-48V-54L-56 -58Z", 0x6fb4e8);      // shirt
        b.Shape("M-12 -64H20V-30L12 -35L5 -28L-3 -35L-12 -31Z", Linen);                  // sheet
        b.Shape("M36 -66L46 -68V-48L54 -44Q54 -37 46 -38L36 -43Z", Berry);               // sock
    }

    public static void Porch(this Brush b)
    {
        b.Put(0, -16, 1.25f, _ => b.House(0xf0c8a0, 0x8a3f6c));
        b.Stroke("M-62 -16V-36M-50 -16V-36M-38 -16V-36M38 -16V-36M50 -16V-36M62 -16V-36M-64 -36H-30M64 -36H30", Linen, 3);   // railing
        b.Solid(Bunch(-70, -4, 17, -42, 2, 20, -10, 4, 20, 22, 3, 21, 52, 0, 19, 76, -6, 14), Tone(0xf0dcf8), 1.3f, 3);
    }

    // ---- at home and at war

    public static void Lanterns(this Brush b)
    {
        b.Stroke("M0 0Q160 70 320 0", Soot, 1.2f);
        uint[] papers = [0xffc860, 0xff9078, 0xffe8a0];
        for (int i = 1; i < 8; i++)
        {
            float t = i / 8f, x = 320 * t, y = 140 * t * (1 - t) + 7;
            b.Halo(x, y, 26, papers[i % 3]);
            b.Solid(Disc(x, y, 6.5f), Tone(papers[i % 3]), 1.1f, 1);
        }
    }

    public static void Campfire(this Brush b)
    {
        b.Halo(0, -8, 80, 0xffa050);
        b.Stroke("M-16 2L16 -5M16 2L-16 -5", Bark, 6);
        b.Put(0, -3, 1.2f, Flame);
    }

    public static void Pennant(this Brush b, uint cloth)
    {
        b.Stroke("M0 0V-96", Bark, 3);
        b.Shape("M2 -94Q22 -100 44 -90L32 -80L44 -68Q22 -76 2 -68Z", cloth);
    }
}
