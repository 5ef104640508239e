/*
 * Builds one landscape for each of three factions and sets a sculpted envoy in front of it. Lands
 * pairs each ground painter with its envoy and hands both to Showcase.Scene. Each ground painter
 * calls Sky first, because Sky sets the rounded clip that holds for everything painted after it,
 * then works from the far layers to the near ones. The envoys start from a Person, and two of them
 * get extra props added round the body.
 */
using static Morvex.Forge.Art.Brush;
using static Morvex.Forge.Art.Paints;

namespace Morvex.Forge.Art;

/// <summary>Each faction's capital at dusk, with its envoy in front.</summary>
static class FactionLands
{
    /// <summary>
    /// The ground paths spell out 320 and 160 themselves, so a change here needs the same change in
    /// them.
    /// </summary>
    const float Width = 320, Height = 160;

    static readonly Person Forester = new("envoy_oak", 0xdc915c, 0x8f4a26, Hair.Curly, Hat.Crown, Face.Moustache, Outfit.Robe, Extra.Cape, Moss, Yellow, 0x4a3a33);
    static readonly Person Speaker = new("envoy_salt", 0xb8754a, White, Hair.Bob, Hat.None, Face.Plain, Outfit.Coat, Extra.None, 0x2c4a8c, White, 0x232f55);
    static readonly Person Dean = new("envoy_lantern", 0xf5ab7e, 0xc4c4d0, Hair.Bob, Hat.None, Face.Glasses, Outfit.Robe, Extra.None, 0x7a46b4, 0xffb23e, 0x39324f);

    static void Oaken(Sculpture m) => Forester.Build(m);

    /// <summary>
    /// The four curls hang at heights 1.16, 1.05, .94 and .83, and Mirror repeats them on the other
    /// side. The gavel's head and handle are turned together as a group, so they stay joined.
    /// </summary>
    static void Salty(Sculpture m) => m.Group(() => Speaker.Build(m))
        .Repeat(4, i => m.Ball(White, .1, .065, .12).At(.33, 1.16 - i * .11, .02).Mirror())      // the wig's curls
        .Group(() => m.Rod(Dark, .025, .42).Rod(Oak, .08, .24).Turn(z: 90).At(.12, .42)).Turn(z: -16).At(.34, .46, .2).Look(-20, 6); // gavel

    /// <summary>
    /// The Dean has Hat.None because the cap is modelled here. The tassel's numbers are points in
    /// threes, x, y and z, from the middle of the board down past its edge.
    /// </summary>
    static void Learned(Sculpture m) => m.Group(() => Dean.Build(m))
        .Rod(Coal, .25, .14).At(0, 1.4)
        .Box(Coal, .58, .04, .58).Turn(y: 45).Turn(x: 8).At(0, 1.53)                                 // mortarboard
        .Tube(Yellow, .016, [0, 1.58, 0, .38, 1.54, .12, .4, 1.3, .14])                          // tassel
        .Group(() => m.Rod(Gold, .11, .03).Rod(Light, .085, .2).At(0, .02).Lathe(Gold, [.13, .21, .03, .3, 0, .31])).At(.4, .56, .22).Look(-20, 6); // lamp

    /// <summary>
    /// SKColor reads the top byte as alpha, so a plain 0xRRGGBB would be invisible; this sets it to
    /// full.
    /// </summary>
    static SKColor Tone(uint rgb) => new(0xff000000 | rgb);

    static void Sky(Brush b, uint top, uint bottom)
    {
        // The clip is not undone here: it rounds the corners of the whole picture and cuts off
        // shapes that run over the edge, such as the pier that starts at x -4.
        b.Canvas.ClipPath(Box(0, 0, Width, Height, 9), SKClipOperation.Intersect, true);
        b.Fill(Box(0, 0, Width, Height, 0), Tone(top), Tone(bottom));
        // Goes from the largest disc to the smallest, radius 48, 37, 26 and 15. The faint ones
        // overlap, so the glow grows towards the nearly solid centre.
        for (int ring = 3; ring >= 0; ring--) b.Fill(Disc(150, 46, 15 + ring * 11), Tone(0xfff2c4).Fade(ring == 0 ? .95f : .13f));
    }

    /// <summary>Draws Rootwick: trees in helmets.</summary>
    static void Rootwick(Kit kit, Brush b)
    {
        Sky(b, 0x4f8f86, 0xf6dc8a);
        b.Fill(Svg("M0 118Q80 84 170 112T320 100V160H0Z"), Tone(0x8fb860), Tone(0x5f9450));
        // Each tree is its middle, the y of its foot and its crown radius; every part is measured
        // from these, so a tree scales as a whole.
        foreach (var (x, foot, r) in new[] { (22f, 126f, 19f), (298f, 118f, 21f), (96f, 128f, 22f), (150f, 140f, 17f) })
        {
            b.Fill(Box(x - r / 5, foot - r * 1.4f, r / 2.5f, r * 1.4f, 2), Tone(0x6e4229));
            b.Fill(Disc(x, foot - r * 2, r), Tone(0x6fae4c), Tone(0x35703f));
            b.Solid(Svg($"M{x - r * .9f} {foot - r * 2.35f}Q{x} {foot - r * 4.2f} {x + r * .9f} {foot - r * 2.35f}Z"), kit.Color["steel"], 1.2f, 1.5f);
            // The helmet's curve peaks at about 3.28 r above the foot, halfway to its control
            // point, so the knob at 3.35 r sits on its tip.
            b.Fill(Disc(x, foot - r * 3.35f, r / 6), kit.Color["gold"]);
            foreach (int side in new[] { -1, 1 }) b.Fill(Disc(x + side * r * .3f, foot - r * 1.95f, r / 10), kit.Ink);
        }
        // Painted last to stand in front: it hides the foot of the tree at x 150, which reaches
        // down to 140.
        b.Fill(Svg("M0 142Q120 124 320 146V160H0Z"), Tone(0x4f8546), Tone(0x2f5f3a));
    }

    /// <summary>Draws Port Murmur: wigs on a pier.</summary>
    static void PortMurmur(Kit kit, Brush b)
    {
        Sky(b, 0x2c4a8c, 0xf3c6b4);
        b.Fill(Box(0, 100, Width, 60, 0), Tone(0x5f9fd0), Tone(0x24407c));
        // The remainders scatter the waves in the same way on each run. Wave 3 starts at x 141, y
        // 143 and is 12 long.
        for (int i = 0; i < 14; i++) b.Line(Svg($"M{i * 47 % 310} {106 + i * 29 % 50}h{12 + i % 3 * 6}"), SKColors.White.Fade(.5f), 1.6f);
        b.Fill(Svg("M280 96H316L309 104H286Z"), Tone(0x6e4229));
        b.Fill(Svg("M299 93V56L316 93ZM296 93V64L282 93Z"), SKColors.White);
        for (int i = 0; i < 5; i++) b.Fill(Box(8 + i * 42, 124, 7, 36, 2), Tone(0x5a3526));
        // Covers the tops of the piles, so it has to follow them.
        b.Solid(Box(-4, 120, 196, 9, 2), kit.Color["honey"], 1.2f, 1.5f);
        foreach (int x in new[] { 88, 122, 156 })
        {
            b.Fill(Svg($"M{x - 10} 120Q{x} 86 {x + 10} 120Z"), Tone(0x2c3a6c));
            foreach (var (dx, y, r) in new[] { (0, 91, 9f), (-8, 98, 4.5f), (8, 98, 4.5f), (-8, 105, 4f), (8, 105, 4f) }) b.Fill(Disc(x + dx, y, r), SKColors.White, Tone(0xdcdcea));
            b.Fill(Disc(x, 97, 5.5f), Tone(0xe8a070));
        }
    }

    /// <summary>Draws High Glimmer: thin glowing towers.</summary>
    static void HighGlimmer(Kit kit, Brush b)
    {
        Sky(b, 0x2a1f55, 0xb070c0);
        for (int i = 0; i < 26; i++) b.Fill(Disc(i * 83 % 317, 6 + i * 37 % 80, .7f + i % 3 * .35f), SKColors.White.Fade(.8f));
        foreach (var (x, top) in new[] { (14, 74), (88, 52), (116, 80), (178, 62), (146, 96), (304, 48) })
        {
            b.Fill(Disc(x, top + 10, 17), kit.Color["gold"].Fade(.2f));
            b.Fill(Box(x - 6, top, 12, Height - top, 0), Tone(0x6a4a9c), Tone(0x3a2868));
            b.Fill(Svg($"M{x - 10} {top}L{x} {top - 26}L{x + 10} {top}Z"), Tone(0x9860cc), Tone(0x4a3284));
            // The windows depend on the tower's height: a top at 96 gives two, at 101 and 123, and
            // a top at 48 gives four.
            for (int y = top + 5; y < 136; y += 22) b.Fill(Box(x - 2.5f, y, 5, 10, 2.5f), Tone(0xffd878));
        }
        b.Fill(Svg("M0 146Q140 122 320 144V160H0Z"), Tone(0x43307a), Tone(0x2a1f55));
    }

    /// <summary>
    /// The order matches FactionHeraldry.All, as both number from one. The envoys share one fixed
    /// frame, 1.32 wide and high, so their different hats and props do not change the framing.
    /// </summary>
    [Recipes]
    static IEnumerable<ArtItem> Lands(string content) =>
        new (Action<Kit, Brush> Ground, Action<Sculpture> Envoy)[] { (Rootwick, Oaken), (PortMurmur, Salty), (HighGlimmer, Learned) }.Select((land, i) =>
            Showcase.Scene(content, $"UI/Legion/land_{i + 1}", Width, Height, land.Ground, (land.Envoy, 238, 88, 164, [new(-.66f, .38f, 0), new(.66f, 1.7f, 0)])));
}
