using static Morvex.Forge.Art.Paints;

namespace Morvex.Forge.Art;

enum Pattern { Planks, Tiles, Checker, Grass }
enum Covering { Plaster, Stripes, Bricks, Stars }

sealed record Floor(string Name, Pattern Pattern, Paint A, Paint B, Paint Edge);
sealed record Wallpaper(string Name, Covering Covering, Paint A, Paint B, Paint Wood);

/// <summary>The pieces of the shop's shell, one cell long. Walls stand behind x = 0 and z = 0, the edge lies outside of the far sides.</summary>
static class Shell
{
    const double Thick = .16, Height = 2.5;

    /// <summary>The sky seen through the windows: `Sunset` at the bottom, `Evening` at the top.</summary>
    static readonly Paint Sunset = new(0xf08850, Finish.Glow), Evening = new(0x684c78, Finish.Glow);

    public static readonly Floor[] Floors =
        [new("oak", Pattern.Planks, 0x96643f, 0x865838, 0x6e4028), new("tiles", Pattern.Tiles, 0xa05a40, 0x925038, 0x8a4a2c),
            new("checker", Pattern.Checker, 0xb8a48c, 0x444c6c, 0x7d7068), new("moss", Pattern.Grass, 0x4c7444, 0x628c50, 0x7a5a38)];

    public static readonly Wallpaper[] Walls =
        [new("plaster", Covering.Plaster, 0xe2b890, 0xb87a4b, 0x86502e), new("brick", Covering.Bricks, 0xc9775a, 0xb5644a, Dark),
            new("stripes", Covering.Stripes, 0xa84850, 0xd8bc9c, 0x8a5a2c), new("stars", Covering.Stars, 0x4f5f98, 0x4f6ea8, 0x6a4a3c)];

    /// <summary>One cell of the floor. Its four variants are mixed, so that the floor doesn't visibly repeat.</summary>
    public static void Cell(Sculpture m, Floor f, int variant)
    {
        Paint Tone(int i) => i % 2 == 0 ? f.A : f.B;
        // only its upper side is ever seen
        Sculpture Slab(Paint paint, double width, double depth, double x, double z, double y = 0) => m.Pane(paint.Times(1.12), width, depth).Turn(x: -90).At(x, y, z + depth / 2);
        m.Group(() => _ = f.Pattern switch
        {
            Pattern.Planks => Slab(f.Edge.Times(.62), 1, 1, 0, 0, -.012).Repeat(2, row =>
            {
                // most planks run on into the next cell: a calm floor lets the goods stand out
                Paint tone = Tone(row + variant);
                double cut = (row * 2 + variant) % 4 * .25 + .12, z = row * .5 - .25;
                if ((row + variant) % 2 == 0) Slab(tone, 1, .478, 0, z);
                else
                {
                    Slab(tone, cut - .009, .478, (cut - .009) / 2 - .5, z);
                    Slab(Tone(row + variant + 1), 1 - cut - .009, .478, (cut + .009) / 2, z);
                }
            }),
            Pattern.Checker => Slab(f.Edge, 1, 1, 0, 0, -.012).Repeat(4, i => Slab(Tone(i / 2 + i % 2), .485, .485, i % 2 * .5 - .25, i / 2 * .5 - .25)),
            Pattern.Tiles => Slab(f.Edge.Times(.7), 1, 1, 0, 0, -.012).Repeat(4, i => Slab(Tone((i * 5 + variant * 3) / 2), .475, .475, i % 2 * .5 - .25, i / 2 * .5 - .25)),
            _ => Slab(f.A, 1, 1, 0, 0)
                .Repeat(4, i => m.Flat(f.B, [-.03, 0, .03, 0, 0, .12]).Turn(-30, -45).At(((i * 7 + variant * 3) % 9 - 4) * .1, 0,
                ((i * 5 + variant * 4) % 9 - 4) * .1))
                .If(variant == 2, () => m.Ball(White, .04, .02, .04).At(.2, .03, .2).Ball(Yellow, .018).At(.2, .05, .2)),
        }).At(-.5, 0, .5);
    }

    /// <summary>The floor's edge along the far side in z or, with `across`, along the far side in x.</summary>
    public static void Edge(Sculpture m, Floor f, bool across) => Along(m, () => m.Box(f.Edge, 1, .28, Thick + .08, soft: .01).At(0, -.2, Thick / 2 + .04)
        .Box(Stone.Times(.72), .96, .1, .2, soft: .015).At(0, -.07, Thick + .18), across);

    public static void Corner(Sculpture m, Floor f) => m.Box(f.Edge, Thick + .06, .66, Thick + .06, soft: .03).At(-Thick / 2, -.5, Thick / 2)
        .Ball(f.B, .09).At(-Thick / 2, .2, Thick / 2);

    /// <summary>The wall along x or, with `across`, along z.</summary>
    public static void Wall(Sculpture m, Wallpaper w, bool across, bool window) => Along(m, () =>
    {
        m.Box(w.A, 1, Height, Thick, soft: 0).At(0, 0, -Thick / 2);
        _ = w.Covering switch
        {
            Covering.Stripes => m.Repeat(2, i => m.Box(w.B, .25, Height - .1, .02, soft: 0).At(i * .5 - .25, 0)),
            Covering.Stars => m.Repeat(4, i => m.Star(Yellow, .05).At(i % 2 * .5 - .25, 1.15 + i * .3, -.015)),
            Covering.Bricks => m.Repeat(11, i => m.Repeat(2, k => m.Pane((i + k) % 3 == 0 ? w.B : w.A.Times(1.1), .46, .115).At(k * .5 - .25 - i % 2 * .2, .95 + i * .137, .01))),
            _ => m,
        };
        m.Box(w.Wood, 1, .1, .07, soft: .015).At(0, .84, .02).Box(w.Wood, 1, .14, .06, soft: .015).At(0, 0, .02)
            .Repeat(4, i => m.Pane(w.Wood with { Colour = Lighter(w.Wood.Colour) }, .23, .7).At(i * .25 - .375, .14, .03)).Pane(w.Wood.Times(.7), 1, .7).At(0, .14, .02)
            .Box(w.Wood, 1, .12, Thick + .08, soft: .02).At(0, Height - .06, -Thick / 2);
        // a string of small lights hangs from the beam
        m.Repeat(4, i => m.Pane(Dark, .27, .014).Turn(z: (i - 1.5) * 11).At(i * .25 - .375, i is 1 or 2 ? 2.3 : 2.36, .05))
            .Repeat(3, i => m.Blob(i == 1 ? Light : Lamplight, .042, .052, 5).At(i / 3.0 - 1 / 3.0, i == 1 ? 2.25 : 2.31, .07));
        if (window) m.Box(w.Wood, .84, 1.02, .1, soft: .02).At(0, 1.12, .02)
            .Sheet((new(-.34f, 1.22f, .075f), Sunset), (new(.34f, 1.22f, .075f), Sunset), (new(.34f, 2.06f, .075f), Evening), (new(-.34f, 2.06f, .075f), Evening))
            .Box(w.Wood, .045, .9, .05, soft: .01).At(0, 1.2, .07)
            .Box(w.Wood, .72, .045, .05, soft: .01).At(0, 1.63, .07).Box(w.Wood, .94, .07, .18, soft: .02).At(0, 1.1, .05)
            .Box(w.Wood, .1, Height - .9, .06).At(.47, .9, .02).Mirror();
    }, across);

    /// <summary>The post where the two walls meet, or the one at the far end of the wall along x or z.</summary>
    public static void Post(Sculpture m, Wallpaper w, bool endOfX, bool endOfZ) => m.Box(w.Wood, Thick + .1, Height + .1, Thick + .1, soft: .02)
        .At(endOfX ? -Thick / 2 : Thick / 2, 0, endOfZ ? Thick / 2 : -Thick / 2)
        .If(endOfX, () => m.Group(() => m.WallLantern()).At(-Thick / 2, 1.75, .05))
        .If(endOfZ, () => m.Group(() => m.WallLantern()).Turn(y: -90).At(-.05, 1.75, Thick / 2));

    static uint Lighter(uint colour) => (colour >> 1 & 0x7f7f7f) + 0x604030;

    /// <summary>Moves a piece that was built on x from -0.5 to 0.5 to the cell's corner or, with `across`, turns it to the other side.</summary>
    static void Along(Sculpture m, Action build, bool across)
    {
        m.Group(build).At(-.5, 0);
        if (across) m.Turn(y: -90).At(0, 0, 1);
    }
}
