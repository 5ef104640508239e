/*
 * Puts up houses from shared parts, from the ground upwards: Foot, Walls, what is in the walls,
 * perhaps a second storey, then a roof and a chimney. The front wall is at z 0 and the house
 * reaches back to -Depth, so things on the front get a small positive z, and a higher one lies
 * over a lower one. Home makes three of the entries in All from paints and a flag, Inn the fourth.
 * Workshop isn't in All and is called with a number. The parts return the sculpture, so a house is
 * one long chain.
 */
using static Morvex.Forge.Art.Paints;

namespace Morvex.Forge.Art;

/// <summary>
/// The shop's neighbours, at the size of the people who walk past them. Each stands with the middle of its front on the origin.
/// They are only seen from the front and the sides, so most of what is on their walls is flat.
/// </summary>
static partial class Houses
{
    /// <summary>
    /// The walls, gables and sides are worked out from these, but windows, portholes and chimneys
    /// stand at plain heights such as 2.5 and 4.2. A change here means moving those by hand.
    /// </summary>
    const double Depth = 3.6, Storey = 2.1, Upper = 1.5;

    static readonly Paint Timber = 0x6a4434, Plinth = 0x8d8290, Unlit = 0x4a4a78;

    /// <summary>
    /// The entries hold methods to call, so nothing is built until a Build is run on a sculpture.
    /// </summary>
    public static readonly (string Name, Action<Sculpture> Build)[] All =
    [
        ("inn", Inn),
        ("house_rose", m => m.Home(0xeec4b8, 0x9a4a58, Teal, tall: true)),
        ("house_blue", m => m.Home(Cream, 0x5c6688, Red, tall: false)),
        ("house_teal", m => m.Home(0xd8cbe8, 0x3f7f84, Plum, tall: true)),
    ];

    // ---- parts

    /// <summary>A lantern on a bracket, for a wall that faces the viewer.</summary>
    public static Sculpture WallLantern(this Sculpture m) => m.Box(Coal, .04, .04, .3).At(0, .42, .15).Box(Lamplight, .15, .22, .15, 1.3).At(0, .04, .26)
        .Box(Coal, .17, .04, .17).At(0, 0, .26).Lathe(Coal, [.18, 0, .03, .13, 0, .18], 4).Turn(y: 45).At(0, .26, .26);

    /// <summary>Shingles on both sides of a ridge that runs along x, the eaves at the origin's height.</summary>
    static Sculpture Roof(this Sculpture m, Paint paint, double length, double span, double rise) => m.Group(() =>
    {
        // Length of one side of the roof from eaves to ridge, by Pythagoras. A workshop has a span
        // of 5.2 and a rise of 1.98, which gives 3.27.
        double slope = Math.Sqrt(span * span / 4 + rise * rise);
        // Rounding down means that shingles are stretched to fit and never get smaller than .42.
        // For the workshop, 3.27 / .42 gives 7 rows and 4 / .42 gives 9 across. Both measures must
        // be at least .42, or there are no shingles at all.
        int rows = (int)(slope / .42), across = (int)(length / .42);
        // The whole length is shared out again, so the shingles end exactly at the edges: .444
        // wide and .467 high on the workshop.
        float wide = (float)(length / across), high = (float)(slope / rows);
        // One side is built standing up, boards first and shingles on them, then tilted, moved out
        // to the eaves and repeated by Around for the other side. Odd rows get one shingle more,
        // because they begin and end with a half.
        m.Group(() => m.Box(Timber, length + .1, slope, .12).At(0, 0, -.07).Repeat(rows, row => m.Repeat(across + row % 2, i =>
        {
            // Odd rows are shifted by half a shingle and cut off at the ends. With 9 across,
            // shingle 0 runs from 0 to .5 and shingle 9 from 8.5 to 9.
            float left = MathF.Max(0, i - row % 2 * .5f) * wide, right = MathF.Min(across, i + 1 - row % 2 * .5f) * wide;
            var tone = paint.Times(.92 + Quarter.Chance(i, row) * .2);
            // The lower edge has a point in the middle and stands .06 or more off the boards. The
            // upper edge lies flat at high + .04, just behind the lower corners of the next row,
            // and its darker tone looks like the shadow of that row.
            m.Sheet((new(left, .04f, .06f), tone), (new((left + right) / 2, -.08f, .07f), tone.Times(1.1)), (new(right, .04f, .06f), tone),
                (new(right, high + .04f, 0), tone.Times(.7)), (new(left, high + .04f, 0), tone.Times(.7))).At(-length / 2, row * high);
        }))).Turn(x: Math.Atan2(rise, span / 2) * 180 / Math.PI - 90).At(0, 0, span / 2).Around(2)
            .Box(paint.Times(.8), length + .16, .14, .2).At(0, rise - .02);
    });

    /// <summary>A roof with its gable to the front, over walls of this width and height.</summary>
    static Sculpture Gable(this Sculpture m, Paint wall, Paint roof, double width, double height, double rise, double front = 0, double depth = Depth) => m
        .Group(() => m.Flat(wall, [-width / 2, 0, 0, 0, 0, rise / 2]).Flat(wall, [-width / 2, 0, 0, rise / 2, 0, rise])).Mirror().At(0, height, front)     // the extra corner in the middle is out of the roof's shade
        .Roof(roof, depth + front + .4, width + .6, rise * (width + .6) / width).Turn(y: 90).At(0, height + .12 - rise * .6 / width, (front - depth) / 2 + .05);

    /// <summary>A roof with its eaves to the front.</summary>
    static Sculpture Eaves(this Sculpture m, Paint wall, Paint roof, double width, double height, double rise) => m
        .Flat(wall, [-Depth / 2, 0, Depth / 2, 0, 0, rise]).Turn(y: 90).At(width / 2, height, -Depth / 2).Mirror()
        .Roof(roof, width + .4, Depth + .4, rise + .12).At(0, height, -Depth / 2);

    /// <summary>One storey between corner posts, with a beam on top.</summary>
    static Sculpture Walls(this Sculpture m, Paint wall, double width, double height, double front = 0) => m.Group(() => m
        .Repeat(5, i => m.Pane(wall, width / 5, height).At((i - 2) * width / 5, 0, front))     // in strips, so that lanterns can light a part of it
        .Pane(wall, Depth + front, height).Turn(y: 90).At(width / 2, 0, (front - Depth) / 2).Mirror()
        .Box(Timber, .16, height, .16).At(width / 2 - .05, 0, front - .05).Mirror().Box(Timber, .16, height, .16).At(width / 2 - .05, 0, .05 - Depth).Mirror()
        .Box(Timber, width + .1, .15, Depth + front + .1).At(0, height - .13, (front - Depth) / 2));

    /// <summary>
    /// The front of the box is at z .06, so the stones at .07 lie just on it. A width of 3.8 gives
    /// 7 of them, in two rows by turns.
    /// </summary>
    static Sculpture Foot(this Sculpture m, double width) => m.Box(Plinth, width + .12, .42, Depth + .12).At(0, -.05, -Depth / 2)
        .Repeat((int)(width / .5), i => m.Pane(Plinth.Times(1.08 + Quarter.Chance(i, 3) * .2), .4, .15).At(i * .5 + .3 - width / 2, .03 + i % 2 * .15, .07));

    /// <summary>
    /// The origin is the middle of the lower edge, not the centre. Panes 0 and 1 are the lower pair
    /// and a little brighter than the upper one. The frame's face is at .04, so the panes at .05
    /// lie in front of it.
    /// </summary>
    static Sculpture Window(this Sculpture m, Paint shutters, bool lit = true, bool flowers = false) => m.Group(() => m
        .Box(Timber, .72, .86, .08).At(0, -.06)
        .Repeat(4, i => m.Pane(lit ? Lamplight.Times(i < 2 ? 1 : .85) : Unlit, .26, .33).At(i % 2 * .31 - .155, .02 + i / 2 * .38, .05))
        .Pane(shutters, .24, .8).At(.5, -.03, .03).Mirror()
        .If(flowers, () => m.Box(Wood, .8, .15, .2).At(0, -.2, .12).Repeat(4, i => m.Blob(i % 2 == 0 ? Pink : Leaf, .11, sides: 5).At(i * .2 - .3, 0, .14))));

    static Sculpture Porthole(this Sculpture m) => m.Group(() => m.Dot(Timber, .3, .3, .01).Dot(Lamplight, .23, .23, .03).At(0, 0, .01)
        .Pane(Timber, .05, .5).At(0, -.25, .05).Pane(Timber, .5, .05).At(0, -.025, .05));

    /// <summary>A window with its shutters closed. A little light comes through their hearts.</summary>
    static Sculpture Shuttered(this Sculpture m, Paint shutters) => m.Group(() => m.Box(Timber, .96, .92, .08).At(0, -.06)
        .Repeat(4, i => m.Pane(shutters.Times(1 - i % 2 * .1), .19, .8).At(i * .21 - .315, 0, .05)).Pane(Coal, .86, .05).At(0, .14, .06)
        .Flat(Lamplight, [0, -.09, .085, .01, .075, .06, .04, .075, 0, .04, -.04, .075, -.075, .06, -.085, .01]).At(.21, .5, .06).Mirror().Box(Wood, 1.06, .07, .18).At(0, -.1, .05));

    /// <summary>
    /// Two lower corners, then seven points from right to left in steps of 30 degrees, so the
    /// outline goes round in one direction. The curve takes up the top .4: a door of 1.75 is
    /// straight to 1.35 and reaches its full height at point 3. The height must be more than .4.
    /// </summary>
    static Sculpture Arch(this Sculpture m, Paint paint, double width, double height) => m.Flat(paint,
        [-width / 2, 0, width / 2, 0, .. Enumerable.Range(0, 7).SelectMany(i => new[] { Math.Cos(i * Math.PI / 6) * width / 2, height - .4 + Math.Sin(i * Math.PI / 6) * .4 })]);

    /// <summary>
    /// Frame, door and board lines lie at .08, .09 and .1. A glowing paint gets no board lines, as
    /// it is light and not wood.
    /// </summary>
    static Sculpture Door(this Sculpture m, Paint paint, double width) => m.Group(() => m.Arch(Timber, width + .22, 1.86).At(0, 0, .08).Arch(paint, width, 1.75).At(0, 0, .09)
        .If(paint.Finish != Finish.Glow, () => m.Repeat(3, i => m.Pane(paint.Times(.7), .025, 1.6).At((i - 1) * width / 4, 0, .1)))
        .Box(Stone, width + .4, .1, .45).At(0, -.03, .25));

    /// <summary>
    /// y is the foot, which has to be under the roof. The small house has it at 2.7, so the top is
    /// at 4.2 and clears the ridge at 3.82. The black box is .01 higher than the stone round it and
    /// looks like the opening.
    /// </summary>
    static Sculpture Chimney(this Sculpture m, double x, double y, double z, double height = 1.5) =>
        m.Box(Plinth, .5, height, .5, .9).At(x, y, z).Box(Stone, .6, .13, .6).At(x, y + height, z).Box(Ink, .34, .14, .34).At(x, y + height, z);

    static Sculpture Braces(this Sculpture m, double x, double y, double z) => m.Pane(Timber, .1, 1.5).Turn(z: 20).At(x, y, z + .01).Mirror();

    /// <summary>
    /// The build draws as if for the front, round its own origin. The group is then turned, moved
    /// to the middle of the side wall and mirrored, so both sides get the same.
    /// </summary>
    static Sculpture Sides(this Sculpture m, double width, double y, Action build) => m.Group(build).Turn(y: 90).At(width / 2, y, -Depth / 2).Mirror();

    /// <summary>
    /// The hoops are a little wider than the wood at their height, .3 against about .28 at the
    /// lowest, or they would vanish in it.
    /// </summary>
    public static Sculpture Barrel(this Sculpture m) => m.Group(() => m.Lathe(Wood, [.24, 0, .31, .22, .31, .5, .24, .72], 8)
        .Lathe(Coal, [.3, .14, .32, .2], 8).Lathe(Coal, [.32, .52, .3, .58], 8));

    // ---- houses

    static void Home(this Sculpture m, Paint wall, Paint roof, Paint shutters, bool tall)
    {
        const double width = 3.8;
        // In a tall house the side windows downstairs are dark and those upstairs are lit.
        m.Foot(width).Walls(wall, width, Storey).Door(shutters, .8).At(-.85, 0).Window(shutters, flowers: true).At(.75, .85).Sides(width, .85, () => m.Window(shutters, lit: !tall));
        // The upper storey is .2 wider and stands .15 forward. Its windows, gable and porthole
        // repeat that .15 or .16, and would sink into the wall or float if only the storey moved.
        if (!tall) m.Eaves(wall, roof, width, Storey, 1.6).Chimney(1, 2.7, -2.2);
        else m.Walls(wall, width + .2, Upper, .15).At(0, Storey).Window(shutters).At(-.85, 2.5, .15).Window(shutters, lit: false).At(.85, 2.5, .15).Sides(width + .2, 2.5, () => m.Window(shutters))
            .Gable(wall, roof, width + .2, Storey + Upper, 1.6, .15).Porthole().At(0, 4.2, .16).Chimney(-1, 4, -2.4, 1.3);
    }

    /// <summary>The inn, with its door open.</summary>
    static void Inn(Sculpture m)
    {
        const double width = 4.8;
        // The sheet of light covers the doorway up to 1.35, where the arch begins, and fades to
        // the .55 of the door paint, so no edge shows. The lantern needs its Group: WallLantern
        // adds loose parts, and At alone would move just the last one. The six strips of the
        // awning run from x 0 to 1.4, with the door at .7 in the middle.
        m.Foot(width).Walls(Cream, width, Storey).Door(Lamplight.Times(.55), .95).At(.7, 0)
            .Sheet((new(.23f, .07f, .1f), Lamplight), (new(1.17f, .07f, .1f), Lamplight), (new(1.17f, 1.35f, .1f), Lamplight.Times(.55)), (new(.23f, 1.35f, .1f), Lamplight.Times(.55)))
            .Box(Red, .06, 1.45, .6).Turn(y: 20).At(1.3, .05, .36)
            .Window(Moss, flowers: true).At(-1.2, .85).Group(() => m.WallLantern()).At(-.15, 1.35)
            .Repeat(6, i => m.Box(i % 2 == 0 ? Red : White, .28, .05, .6).Turn(x: 24).At(i * .28, 2.05, .3))
            .Walls(Cream, width + .2, Upper, .15).At(0, Storey).Braces(2.35, Storey, .15).Repeat(2, i => m.Window(Moss, flowers: true).At(i * 1.8 - .9, 2.6, .15))
            .Sides(width, .85, () => m.Window(Moss)).Sides(width + .2, 2.5, () => m.Window(Moss))
            .Gable(Cream, 0xb8624c, width + .2, Storey + Upper, 1.7, .15).Porthole().At(0, 4.25, .16).Chimney(1.3, 4, -2.2)
            // a mug on its sign
            .Group(() => m.Box(Coal, .05, .05, 1).At(0, .42, .5).Group(() => m.Dot(Timber, .38, .38, .01).Dot(Moss, .33, .33, .03)
                .Pane(Lamplight, .24, .3).At(-.03, -.2, .04).Ring(Yellow, .08, .025).At(.12, -.05, .04).Blob(White, .15, .08).At(-.03, .13, .04)).Turn(y: -90).At(0, 0, .62)).At(2.15, 1.65, .1)
            .Barrel().At(1.95, 0, .42);
    }

    /// <summary>One of the three workshops while nobody works there: a smithy, a joinery and a still room, tidy and locked.</summary>
    public static void Workshop(Sculpture m, int number)
    {
        const double width = 4.6;
        // Any number but 1 and 2 gives the third workshop, here and in the choices below. The
        // numbers are written as Paint so that the three tuples have one type.
        var (wall, roof, shutters) = number switch { 1 => (new Paint(0xc4b4b0), new Paint(0x5c6688), Red), 2 => (Pale, new Paint(0x3f7f6c), Teal), _ => (new Paint(0xe6d4e6), new Paint(0x7a6484), Plum) };
        // The lock is built outwards: its face is at .25 and the keyhole at .255. The two discs in
        // the gable are the ground for the sign.
        m.Foot(width).Walls(wall, width, Storey).Door(Wood, 1.3).Shuttered(shutters).At(1.5, .85).Mirror().Sides(width, .85, () => m.Shuttered(shutters))
            .Box(Timber, 1.5, .13, .06).At(0, .85, .13).Box(Gold, .28, .24, .1).At(0, .62, .2).Ring(Steel, .09, .028).At(0, .9, .2).Pane(Ink, .045, .1).At(0, .68, .255)
            .Group(() => m.WallLantern()).At(.88, 1.45)
            .Gable(wall, roof, width, Storey, 1.75).Dot(Timber, .56, .56, .02).At(0, 2.75, .02).Dot(shutters, .49, .49, .05).At(0, 2.75, .03);
        // Only chooses the method. It is called inside Goods on the next line, with the fourth
        // tier.
        Action<Sculpture, Tier> sign = number switch { 1 => Equipment.Sword, 2 => Equipment.Axe, _ => Equipment.Potion };
        // The potion stands upright and larger, the tools lean by -30 and are shifted to stay in
        // the middle. At z .14 the sign is clear of the discs.
        m.Goods(() => sign(m, Tier.All[3]), number == 3 ? .62 : .52).Turn(z: number == 3 ? 0 : -30).At(number == 3 ? 0 : -.08, number == 3 ? 2.72 : 2.6, .14);
        // What stands outside follows the same numbers as the sign. The six logs of the second
        // shop lie in rows of 3, 2 and 1: the i - 2.5 puts logs 3 and 4 at .5 and 1.5 steps, over
        // the gaps below, and log 5 goes to step 1.
        if (number == 1) m.Chimney(-1.3, 2.4, -1.6, 1.9).Barrel().At(-1.7, 0, .45)
            .Rod(Oak, .26, .35).At(1.6, 0, .55).Box(Iron, .26, .16, .2, .7).At(1.6, .35, .55).Box(Iron, .5, .14, .22, 1.2).At(1.6, .5, .55);
        else if (number == 2) m.Chimney(1.2, 2.6, -2.4)
            .Repeat(6, i => m.Group(() => m.Lathe(Oak, [.14, 0, .14, .6], 6).Lathe(Pale, [.11, .6, .11, .61], 6)).Turn(x: 90)
                .At(1.25 + (i < 3 ? i : i < 5 ? i - 2.5 : 1) * .28, .13 + (i < 3 ? 0 : i < 5 ? .23 : .46), .1))
            .Box(Wood, .6, .5, .5).Turn(y: 12).At(-1.6, 0, .45);
        else m.Chimney(-1.2, 2.6, -2).Lathe(Coal, [.2, 0, .36, .2, .36, .4, .28, .52, .32, .56], 8).At(1.6, 0, .5).Rod(Emerald, .26, .03).At(1.6, .55, .5)
            .Repeat(2, i => m.Lathe(Clay, [.12, 0, .18, .28], 6).At(-1.3 - i * .5, 0, .35).Blob(i == 0 ? Plum : Leaf, .22, sides: 6).At(-1.3 - i * .5, .42, .35));
    }
}
