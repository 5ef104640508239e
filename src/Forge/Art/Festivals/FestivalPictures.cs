/*
 * Makes the pictures of four festivals and of the prize wheel they share. Festivals turns each
 * Look into a token, an entry icon with the same drawing, and a background. For the background,
 * Ground paints a poster, sky, land and a garland, and the scene adds two prizes at the sides. The
 * small drawings each fill a 64-unit box: tokens use it at full size, while Small shrinks it for
 * the garland. Turntable draws the wheel and its arrow as separate pictures.
 */
using static Morvex.Forge.Art.Brush;
using static Morvex.Forge.Art.PrizeDecorations;

namespace Morvex.Forge.Art;

/// <summary>Each festival's token, entry icon and wheel background, and the wheel that all festivals share.</summary>
static class FestivalPictures
{
    const float Width = 500, Height = 556;

    /// <summary>`Ornament` draws one ornament of the garland, given its index.</summary>
    sealed record Look(uint Above, uint Below, uint Ground, string Color, Action<Kit, Brush> Token, Action<Kit, Brush, int> Ornament, string Left, string Right);

    /// <summary>
    /// A festival's number is its position plus one. The first entry wraps Lantern in a lambda
    /// because an ornament also receives its place on the garland, which Lantern has no use for.
    /// </summary>
    static readonly Look[] Looks =
    [
        new(0x232158, 0x5b3f8f, 0x2b2148, "violet", Lantern, (kit, b, _) => Lantern(kit, b), "deco_lantern_tree", "deco_moon_lantern"),
        new(0xd9503c, 0x8c2c30, 0x5a3526, "red", Dumpling, Ladle, "deco_steamers", "deco_cauldron"),
        new(0x6fb8ec, 0xd8efff, 0x78b85a, "sky", Crust, Feather, "deco_bread", "deco_goose_statue"),
        new(0x1f4a5c, 0x5f96ac, 0xe8f1fa, "teal", Button, Sock, "deco_sock_stand", "deco_snowman"),
    ];

    static SKColor Tone(uint rgb) => new(0xff000000 | rgb);

    // ---- small things, each in a box of 64

    static void Lantern(Kit kit, Brush b)
    {
        b.Solid(Box(29, 50, 6, 12, 2), kit.Color["red"], 2, 1);
        b.Solid(Box(22, 4, 20, 50, 3), kit.Color["brown"], 2, 1);
        b.Solid(Box(7, 9, 50, 40, 20), kit.Color["gold"], 2.5f);
        b.Line(Svg("M25 11Q15 29 25 47M39 11Q49 29 39 47M32 11V47"), kit.Color["amber"], 2);
    }

    static void Dumpling(Kit kit, Brush b)
    {
        b.Solid(Svg("M26 8Q32 4 38 8L37 15Q60 24 59 43Q58 57 32 57Q6 57 5 43Q4 24 27 15Z"), kit.Color["cream"], 2.5f);
        b.Line(Svg("M29 17Q22 22 20 29M35 17Q42 22 44 29M32 17V28"), kit.Color["honey"], 2);
        b.Line(Svg("M23 39v2M41 39v2M28 45Q32 49 36 45"), kit.Ink, 3);
    }

    static void Crust(Kit kit, Brush b)
    {
        b.Solid(Svg("M12 56V30Q2 24 7 14Q14 5 32 5Q50 5 57 14Q62 24 52 30V56Z"), kit.Color["honey"], 2.5f);
        b.Fill(Svg("M17 51V27Q9 23 12 17Q17 10 32 10Q47 10 52 17Q55 23 47 27V51Z"), kit.Color["cream"], kit.Color["paper"]);
        foreach (var (x, y) in new[] { (25, 24), (38, 31), (27, 41) }) b.Fill(Disc(x, y, 2.4f), kit.Color["honey"]);
    }

    static void Button(Kit kit, Brush b)
    {
        b.Solid(Disc(32, 32, 27), kit.Color["rose"], 2.5f);
        b.Line(Disc(32, 32, 19), kit.Color["rose"].Shaded(.3f), 2.5f);
        // i % 2 picks the column and i / 2 the row, which gives holes at 25 and 39 both ways. The
        // thread below runs through the same four points, so move them together.
        for (int i = 0; i < 4; i++) b.Fill(Disc(25 + i % 2 * 14, 25 + i / 2 * 14, 3.6f), kit.Ink);
        b.Line(Svg("M25 25L39 39M39 25L25 39"), kit.Color["cream"], 3);
    }

    static void Ladle(Kit kit, Brush b, int place) =>
        b.Solid(Svg("M28 3H35V38H54Q53 60 37 60Q20 60 19 38H28Z"), kit.Color[place % 2 == 0 ? "steel" : "gold"], 2.5f);

    static void Feather(Kit kit, Brush b, int place)
    {
        b.Solid(Svg("M32 10Q54 28 34 61Q10 32 32 10Z"), kit.Color[place % 2 == 0 ? "white" : "cream"], 2.5f);
        b.Line(Svg("M32 3Q31 30 34 52"), kit.Color["honey"], 2.5f);
    }

    static void Sock(Kit kit, Brush b, int place)
    {
        // The garland has six places and there are four colours, so places 4 and 5 repeat red and
        // gold.
        b.Solid(Svg("M20 4H40V38L52 44Q59 53 49 59L26 52Q19 49 20 40Z"), kit.Color[new[] { "red", "gold", "leaf", "rose" }[place % 4]], 2.5f);
        b.Line(Svg("M23 12H37M23 23H37M23 34H37"), kit.Color["cream"], 4.5f);
    }

    /// <summary>
    /// Here x is the middle but y is the top edge, since the ornaments hang down from their hooks.
    /// Size 48 at 30, 50 covers x 6 to 54 and y 50 to 98.
    /// </summary>
    static void Small(Brush b, float x, float y, float size, Action draw)
    {
        b.Canvas.Save();
        b.Canvas.Translate(x - size / 2, y);
        b.Canvas.Scale(size / 64);
        draw();
        b.Canvas.Restore();
    }

    // ---- pictures

    static void Ground(Kit kit, Brush b, Look look)
    {
        // Poster leaves its clip in force, so the sky, land and garland below stay inside the
        // frame.
        GiftPictures.Poster(b, kit, look.Color, Width, Height);
        // Not quite opaque, so the poster's rays still show faintly through the sky.
        b.Fill(Box(0, 0, Width, Height, 0), Tone(look.Above).Fade(.9f), Tone(look.Below).Fade(.85f));
        // Scatters the dots by arithmetic, so the picture comes out the same each time. Dot 5
        // lands at x 185, y 335 with radius 3.2; y stays under 440, where the land begins.
        for (int i = 0; i < 60; i++) b.Fill(Disc(i * 137 % Width, i * i * 31 % 440, 1.2f + i % 3), SKColors.White.Fade(.45f));
        b.Fill(Svg("M0 470Q130 440 260 466T500 455V556H0Z"), Tone(look.Ground).Lit(.2f), Tone(look.Ground).Shaded(.2f));
        b.Line(Svg("M0 62Q60 50 110 0M500 62Q440 50 390 0M0 6Q250 40 500 6"), kit.Color["cream"], 2.5f);
        (float X, float Y)[] hooks = [(30, 50), (76, 26), (150, 18), (350, 18), (424, 26), (470, 50)];
        // The hooks lie a little above the strings (at x 150 the string hangs at about 20 and the
        // hook is at 18), so each ornament overlaps its string.
        foreach (var (place, (x, y)) in hooks.Index()) Small(b, x, y, 48, () => look.Ornament(kit, b, place));
    }

    [Recipes]
    static IEnumerable<ArtItem> Festivals(string content) => Looks.SelectMany((look, i) => new[]
    {
        PictureArt.Drawing(content, $"UI/Festival/FestivalToken_{i + 1}", kit => kit.Draw(64, 64, b => look.Token(kit, b))),
        PictureArt.Drawing(content, $"UI/Festival/entry_{i + 1}", kit => kit.Draw(64, 64, b => look.Token(kit, b))),
        Showcase.Scene(content, $"UI/Festival/FestivalBG_{i + 1}", Width, Height, (kit, b) => Ground(kit, b, look),
            (Prize(look.Left), 62, 470, 160, null), (Prize(look.Right), 438, 470, 160, null)),
    });

    /// <summary>Draws the wheel: eight fields, the first to the right of the top.</summary>
    static void Wheel(Kit kit, Brush b)
    {
        // Middle is half of the 420-unit picture. The face ends at 186 and the rim at 203, which
        // leaves a band for the bulbs.
        const float Middle = 210, Face = 186;
        b.Shadow(Disc(Middle, Middle, 202), 3);
        b.Solid(Disc(Middle, Middle, 203), kit.Color["honey"], 3, 3);
        for (int field = 0; field < 8; field++)
        {
            b.Canvas.Save();
            b.Canvas.RotateDegrees(field * 45, Middle, Middle);
            // An eighth of the circle, clockwise from the top. The arc ends at sin 45° = .7071 of
            // the radius to the right and 1 - .7071 = .2929 of it below the top; the rotation
            // above carries the slice to its place.
            var slice = Svg($"M{Middle} {Middle}v{-Face}a{Face} {Face} 0 0 1 {Face * .7071f} {Face * .2929f}Z");
            var tone = field % 2 == 0 ? kit.Color["paper"] : kit.Color["rose"].Lit(.25f);
            b.Fill(slice, tone.Lit(.2f), tone.Shaded(.2f));
            b.Line(slice, kit.Ink, 2.5f);
            b.Canvas.Restore();
        }
        // The bulbs sit 15 degrees apart at radius 194.5, midway across the rim. Each third one is
        // white, which puts the white ones on the borders between fields.
        for (int bulb = 0; bulb < 24; bulb++)
            b.Solid(Disc(Middle + 194.5f * MathF.Sin(bulb * MathF.Tau / 24), Middle + 194.5f * MathF.Cos(bulb * MathF.Tau / 24), 5), kit.Color[bulb % 3 == 0 ? "white" : "gold"], 1.5f, 1);
    }

    [Recipes]
    static IEnumerable<ArtItem> Turntable(string content) =>
    [
        PictureArt.Drawing(content, "UI/Festival/wheel", kit => kit.Draw(420, 420, b => Wheel(kit, b))),
        PictureArt.Drawing(content, "UI/Festival/arrow", kit => kit.Draw(200, 200, b =>
        {
            b.Solid(Svg("M100 4L126 52H112V100H88V52H74Z"), kit.Color["red"], 3);
            // Covers the lower end of the shaft. It is centred on the picture, so the arrow can
            // turn about the picture's middle.
            b.Solid(Disc(100, 100, 34), kit.Color["gold"], 3);
            kit.Sign(b, "star", 100, 99, 42);
        })),
    ];
}
