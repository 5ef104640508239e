/*
 * Draws pictures of packed supplies by chaining calls on the Sculpture that each method is given.
 * A picture first sets its view with Look, then adds parts; Turn, Scale, At and Mirror work on the
 * part or Group just before them, so their place in the chain matters. Lambdas for Group and
 * Repeat draw on that same m. Number lists hold whole points: radius and height for Lathe, x and y
 * for Plate and Puff, x, y and z for Tube. Tag is public too, but sets no view: it is a piece for
 * others to group and place.
 */
using static Morvex.Forge.Art.Paints;

namespace Morvex.Forge.Art;

/// <summary>Supplies that heroes pack for a dungeon. They are only shown as pictures.</summary>
static class Supplies
{
    /// <summary>
    /// The step i * .2 shifts a whole wisp sideways: the first starts at x -.12, the second at .08,
    /// with the same bend. Height is where the wisps begin, so callers pass a value a little above
    /// their rim, such as .54 for a cup that ends at .46.
    /// </summary>
    static Sculpture Steam(this Sculpture m, double height) => m.Repeat(2, i => m.Tube(White, .035, [i * .2 - .12, 0, 0, i * .2 - .02, .16, 0, i * .2 - .14, .34, 0], .01).At(0, height));

    /// <summary>A face for things that have none: two eyes at this height on the front.</summary>
    static Sculpture Eyes(this Sculpture m, double x, double y, double z) => m.Dot(Ink, .055, .07, .03).At(x, y, z).Mirror();

    /// <summary>
    /// Six lumps at 1.05 radians apart come to 6.3, about one full turn, so they spread evenly on a
    /// ring of .32. The pod, its stalk and its cap share a Group because they must tilt by 20
    /// degrees and move as one.
    /// </summary>
    public static void Chilli(Sculpture m) => m.Look(-22, 24)
        .Lathe(Dark, [.26, 0, .3, .06, .56, .34, .6, .5, .54, .5, .5, .42], round: 1).Ball(Red, .52, .14, .52).At(0, .44)
        .Repeat(6, i => m.Ball(i % 2 == 0 ? Dark : Orange, .08, .06, .08).At(Math.Sin(i * 1.05) * .32, .55, Math.Cos(i * 1.05) * .32))
        .Group(() => m.Tube(new(0xe0392c, Finish.Satin), .15, [0, 0, 0, .3, .1, 0, .5, .4, 0, .46, .74, 0], .01)
            .Tube(Moss, .05, [-.02, 0, 0, -.14, -.02, 0, -.24, .1, 0]).Ball(Moss, .13, .1, .13)).Turn(z: 20).At(-.2, .6, .1)
        .Puff(Flame, .14, [0, 0, .12, .1, .06, .24, 0, .4, -.08, .22, -.12, .1], 1).At(-.3, .92);

    /// <summary>
    /// The iron helmet starts at .56 while the bottle ends at .6, so the two overlap without a gap.
    /// The small glass runs up its outer wall and back down the inner one, which leaves it open;
    /// the drink in it reaches from -.42 to -.18, under the rim at -.1. Glass and drink have
    /// separate At calls and must be moved together.
    /// </summary>
    public static void Cordial(Sculpture m) => m.Look(-16, 10)
        .Lathe(Sapphire, [.24, -.5, .28, -.46, .28, .1, .12, .34, .1, .6], round: 1).Lathe(Iron, [.12, .56, .16, .6, .2, .7, .18, .9, 0, 1])
        .Box(Ink, .2, .05, .1, soft: 0).At(0, .76, .12)    // a helmet for a cork
        .Puff(Red, .1, [0, 0, .1, .16, -.06, .34, -.3, .3, -.2, .14, -.08, .14]).At(0, .94).Box(Paper, .3, .3, .1).At(0, -.26, .24)
        .Dot(Plum, .08, .08, .03).At(0, -.1, .3)
        .Lathe(Glass, [.14, -.5, .2, -.1, .19, -.1, .15, -.4]).At(.48, 0, .16).Rod(Sapphire, .15, .24, .18).At(.48, -.42, .16)
        .Rod(Yellow, .13, .05).Turn(x: 90).At(.66, -.1, .18);

    /// <summary>
    /// The bag is three rings of twelve points, 30 degrees apart, with point i at the same angle in
    /// each. Only the top ring has a height above 0, so only its odd points rise by .09 to make a
    /// jagged edge. The fifteen nuts lie five to a row: i % 5 is the column and i / 5, a
    /// whole-number division, the row. Nut 7 is thus in column 2 of the middle row, at x 0, y .49,
    /// z 0.
    /// </summary>
    public static void TrailMix(Sculpture m) => m.Look(-18, 14)
        .Loft(Hide, new[] { (-.5, .4, .26), (0, .44, .28), (.3, .46, .3) }.Select(r => Enumerable.Range(0, 12).Select(i => new System.Numerics.Vector3(
            (float)(Math.Sin(i * Math.Tau / 12) * r.Item2), (float)(r.Item1 + (r.Item1 > 0 ? i % 2 * .09 : 0)), (float)(Math.Cos(i * Math.Tau / 12) * r.Item3)))))
        .Repeat(15, i => m.Ball(i % 4 == 0 ? Red : i % 4 == 1 ? Pale : i % 4 == 2 ? Dark : Wood, .12, .1, .11).At(i % 5 * .17 - .34, .36 + (i / 5 == 1 ? .08 : 0) + i % 2 * .05, i / 5 * .16 - .16))
        .Puff(Leaf, .08, [0, -.22, .18, -.04, .14, .14, 0, .26, -.14, .14, -.18, -.04]).At(0, -.16, .28)
        .Repeat(3, i => m.Ball(i == 1 ? Red : Pale, .11, .09, .1).At(i * .2 + .3, -.44, .36 - i * .1));

    /// <summary>
    /// The mug's profile turns inward at .8 and goes down to .7, so the drink, whose top is at .76,
    /// lies inside the rim. Each Mirror follows the one part that needs a twin; the beak sits at x
    /// 0 and has none. Pupils are placed further forward than the whites, or they would sink into
    /// them.
    /// </summary>
    public static void NightOwl(Sculpture m) => m.Look(-16, 14)
        .Lathe(Plum, [.38, 0, .44, .06, .42, .8, .36, .8, .34, .7]).Rod(0x5a3320, .36, .02).At(0, .74)
        .Tube(Plum, .07, [.4, .64, 0, .74, .62, 0, .74, .2, 0, .4, .16, 0])
        .Dot(Cream, .19, .19, .06).At(.17, .48, .38).Mirror().Dot(Ink, .09, .1, .04).At(.16, .48, .43).Mirror().Lathe(Orange, [.07, 0, 0, -.18], 4).At(0, .42, .46)
        .Lathe(Plum, [.1, 0, 0, .24], 5).Turn(z: -20).At(.28, .76, .26).Mirror().Steam(.92);    // its ears

    /// <summary>A cup of breakfast behind an empty one.</summary>
    public static void SecondBreakfast(Sculpture m) => m.Look(-20, 24)
        .Lathe(White, [.6, 0, .86, .05, .88, .09]).Group(() => m.Cup(Yellow).Rod(0xc9773a, .27, .02).At(0, .4).Steam(.54), 1.1).At(-.3, .06, -.14)
        .Group(() => m.Plate(Hide, .1, [-.26, 0, .26, 0, .26, .34, .32, .44, .2, .56, -.2, .56, -.32, .44, -.26, .34], .03, 1)
            .Plate(Pale, .12, [-.2, .05, .2, .05, .2, .34, .24, .42, .16, .49, -.16, .49, -.24, .42, -.2, .34], .03, 1)
            .Dot(White, .17, .16, .04).At(0, .25, .06).Ball(Yellow, .085, .085, .06).At(0, .26, .1)).Turn(x: -52, y: 14).At(.36, .14, .42);

    /// <summary>
    /// The wall folds back from .33 to .26 at the top, which gives the cup a thickness and an
    /// opening to fill. The handle is a ring of radius .12 around x -.4, so it reaches in to -.28
    /// and is rooted in the wall, about .3 wide there. A wider or narrower cup needs another x.
    /// </summary>
    static Sculpture Cup(this Sculpture m, Paint paint) => m.Lathe(paint, [.16, .05, .28, .2, .33, .46, .29, .46, .26, .4], round: 1).Ring(paint, .12, .04).At(-.4, .3);

    /// <summary>
    /// The four crisps fan out by turning 30 degrees more each time, from -40 to 50, and the odd
    /// ones stand .08 higher and further forward so that they overlap. The finger ends at z .31,
    /// before the mouth at .23; its round tip uses the same point as the tube's end, so change
    /// both.
    /// </summary>
    public static void QuietCrisps(Sculpture m) => m.Look(-16, 6, -6)
        .Puff(Teal, .42, [-.42, -.6, .42, -.6, .46, 0, .42, .5, -.42, .5, -.46, 0], 1).Box(Teal.Times(.8), .88, .1, .06).At(0, -.68)
        .Box(Teal.Times(.8), .88, .1, .06).At(0, .46)
        .Repeat(4, i => m.Dot(Yellow, .17, .2, .05).Turn(y: 20 - i * 14, z: i * 30 - 40).At(i * .2 - .3, .66 + i % 2 * .08, -.06 + i % 2 * .08))
        .Dot(Cream, .32, .32, .05).At(0, -.04, .18).Eyes(.13, .07, .24).Dot(Red, .1, .055, .03).At(0, -.13, .23)
        .Ball(Hide, .14, .12, .1).At(.02, -.42, .28).Tube(Hide, .05, [.02, -.4, .3, .01, -.1, .31]).Ball(Hide, .05).At(.01, -.1, .31);    // hush

    /// <summary>
    /// The pips are drawn flat around the origin, facing forward, and the action runs once for each
    /// of four faces: front, top, right and left. Each Group is turned first and then pushed out to
    /// its face, .35 from the middle of the box, or .7 up for the top, as the box stands on y 0.
    /// The back and the bottom stay blank.
    /// </summary>
    static Sculpture Die(this Sculpture m, Paint paint, Action<Sculpture> pips) => m.Box(paint, .7, .7, .7, soft: .09)
        .Group(() => pips(m)).At(0, .35, .35).Group(() => pips(m)).Turn(x: -90).At(0, .7).Group(() => pips(m)).Turn(y: 90).At(.35, .35)
        .Group(() => pips(m)).Turn(y: -90).At(-.35, .35);

    /// <summary>
    /// Six pips make two columns at -.17 and .17 and three rows, by i % 2 and i / 2. Other counts
    /// run up the diagonal: three give -.2, 0 and .2 for both x and y. A fourth would land at .4,
    /// beyond the face's edge at .35, so a new count above three needs a layout of its own.
    /// </summary>
    static void Pips(Sculpture m, int count) => m.Repeat(count, i => m.Dot(Ink, .065, .065, .02).At(count == 6 ? i % 2 * .34 - .17 : i * .2 - .2, count == 6 ? i / 2 * .2 - .2 : i * .2 - .2));

    /// <summary>A die that has nothing but sixes.</summary>
    public static void LoadedDie(Sculpture m) => m.Look(-30, 24).Die(Gold, d => Pips(d, 6));

    /// <summary>
    /// Tag has its hole at the origin, so the turn swings it around the hole and not around its
    /// middle. The Group makes its several parts turn as one. The string's last point and the tag's
    /// At belong together.
    /// </summary>
    public static void BorrowedDie(Sculpture m) => m.Look(-30, 24).Die(White, d => Pips(d, 3))
        .Tube(Red, .03, [.3, .62, .36, .56, .66, .4, .66, .4, .4]).Group(() => m.Tag()).Turn(y: 20, z: -20).At(.68, .3, .42);

    /// <summary>A tag that names the owner. Its hole is at the origin.</summary>
    public static Sculpture Tag(this Sculpture m) => m.Plate(Paper, .05, [0, .13, .18, .01, .18, -.49, -.18, -.49, -.18, .01], .01)
        .Dot(Ink, .045, .045, .02).At(0, 0, .03)
        .Repeat(3, i => m.Box(Red, .22 - i % 2 * .06, .045, .02).At(0, -.15 - i * .12, .03));

    /// <summary>
    /// The frame is stretched by 1.15 before it is lifted, so it grows around its own centre; .42
    /// then becomes about .48, the height of the glass. The smoke is highest in the middle: blob 3
    /// is at y .06, blob 0 at -.19.
    /// </summary>
    public static void SmokeAndMirrors(Sculpture m) => m.Look(-16, 8, -14)
        .Ring(Gold, .42, .08).Scale(1, 1.15, 1).At(0, .5).Dot(new(0xbfe6f5, Finish.Glass), .42, .48, .06).At(0, .5)
        .Repeat(2, i => m.Box(White, .07, .44 - i * .14, .02, soft: 0).Turn(z: -36).At(-.04 + i * .16, .36, .07))
        .Rod(Gold, .08, .7, .06).At(0, -.72).Ball(Gold, .11).At(0, -.72).Gem(Amethyst, .1).At(0, 1.02, .06)
        .Repeat(7, i => m.Blob(i % 2 == 0 ? Stone : Stone.Times(1.2), .19 + i % 3 * .04).At(i * .2 - .6, -.04 - Math.Abs(i - 3) * .05 + i % 2 * .1, .2));

    /// <summary>
    /// The teeth have their left edges at .03 and .04, hidden in the shaft of radius .09; a change
    /// of their width needs a change of x by half as much. On the tag the tube bends into a
    /// question mark, and the ball is its dot.
    /// </summary>
    public static void SomeKey(Sculpture m) => m.Look(-16, 6, -34)
        .Ring(Gold, .3, .1).At(0, .62).Rod(Gold, .09, 1.1).At(0, -.74).Band(Gold, .15, .12).At(0, .2).Box(Gold, .34, .14, .12, soft: .03).At(.2, -.7)
        .Box(Gold, .26, .14, .12, soft: .03).At(.17, -.44)
        .Tube(Red, .03, [.06, .36, .1, .26, .3, .16, .44, .3, .1])
        .Group(() => m.Plate(Paper, .06, [0, .14, .22, 0, .22, -.5, -.22, -.5, -.22, 0], .01)
            .Tube(Plum, .045, [-.1, -.12, .05, -.06, -.02, .05, .1, -.06, .05, .08, -.18, .05, 0, -.22, .05, 0, -.3, .05])
            .Ball(Plum, .05).At(0, -.4, .05)).Turn(z: 34).At(.44, .26, .14);    // for which box?

    /// <summary>
    /// The outline dips to .66 halfway up both short ends, which makes the notches. The yellow
    /// plate is .02 thicker than the gold one, so it shows on the surface. The five dark strokes
    /// step by .17 but are only .09 tall, which leaves gaps like a perforation.
    /// </summary>
    public static void GoldenTicket(Sculpture m) => m.Look(-16, 8, 14)
        .Plate(Gold, .1, [-.8, -.42, .8, -.42, .8, -.16, .66, 0, .8, .16, .8, .42, -.8, .42, -.8, .16, -.66, 0, -.8, -.16], .02)
        .Plate(Yellow, .12, [-.46, -.3, .6, -.3, .52, 0, .6, .3, -.46, .3], .01).Star(Red, .26).Scale(1, 1, 1.6).At(.06, 0, .06)
        .Repeat(5, i => m.Box(Dark, .05, .09, .03).At(-.57, -.38 + i * .17, .05));

    /// <summary>A flame that looks after people who are away from home.</summary>
    public static void GuardianFlame(Sculpture m) => m.Look(-14, 8)
        .Lathe(Gold, [.3, -.6, .34, -.54, .1, -.4, .1, -.26, .42, -.04, .48, .08, .4, .08], round: 1)
        .Puff(Flame, .46, [0, 0, .34, .1, .42, .4, .3, .72, .22, .6, .06, 1.14, -.14, .74, -.26, .84, -.42, .42, -.34, .1])
        .Puff(Yellow, .5, [0, .06, .2, .14, .26, .36, .1, .66, 0, .74, -.1, .62, -.26, .36, -.2, .14])
        .Eyes(.1, .36, .25).Tube(Ink, .022, [-.06, .25, .27, 0, .22, .28, .06, .25, .27]);

    /// <summary>A sandwich with a light on top, like all that has to get through.</summary>
    public static void EmergencySandwich(Sculpture m) => m.Look(-30, 20)
        .Group(() => Provisions.Sandwich(m)).Rod(White, .2, .09).At(0, .49).Lathe(new(0xff4a3a, Finish.Glow), [.15, 0, .15, .16, .1, .25, 0, .28], round: 1).At(0, .57);

    /// <summary>A lunchbox so deep that it has a ladder.</summary>
    public static void DeeperLunchbox(Sculpture m) => m.Look(-28, 24)
        .Box(Red, 1, .96, .6, soft: .08).Box(0xe8705e, 1.06, .14, .66, soft: .05).At(0, .84).Box(Ink, .84, .04, .44, soft: 0).At(0, .96)
        .Box(Gold, .16, .18, .05).At(0, .72, .33).Dot(White, .14, .14, .03).At(-.26, .36, .31)
        .Group(() => m.Box(0xe8705e, 1.06, .12, .66, soft: .05).Tube(Iron, .045, [-.25, .1, 0, -.2, .3, 0, .2, .3, 0, .25, .1, 0])).Turn(x: -76).At(0, 1.28, -.4)
        .Group(() => m.Rod(Pale, .035, .8).At(.14, 0).Mirror().Repeat(4, i => m.Box(Pale, .28, .05, .05).At(0, .1 + i * .2))).Turn(x: 8, z: -6).At(.2, .8, .06);

    /// <summary>A diary with a lock, which keeps what he thinks of the other heroes.</summary>
    public static void HeroDiary(Sculpture m) => m.Look(-26, 14, -8)
        .Box(Red, .84, 1.1, .1, soft: .04).At(0, 0, .16).Box(Red, .84, 1.1, .1, soft: .04).At(0, 0, -.16).Box(Red, .1, 1.1, .4, soft: .04).At(-.4, 0)
        .Box(Paper, .76, 1.02, .26, soft: .01).At(.02, .04)
        .Puff(Gold, .1, [0, -.26, .2, -.06, .24, .1, .12, .2, 0, .1, -.12, .2, -.24, .1, -.2, -.06]).At(-.04, .66, .22)
        .Box(Leather, .26, .16, .46, soft: .03).At(.34, .34).Box(Gold, .2, .22, .08, soft: .03).At(.26, .3, .24).Dot(Ink, .035, .045, .02).At(.26, .41, .28)
        .Group(() => m.Puff(White, .07, [0, 0, .12, .2, .1, .56, 0, .8, -.1, .5, -.12, .2])
            .Tube(Cream, .025, [0, -.26, .03, 0, .7, .05])).Turn(z: -26).At(.26, .8, -.06);
}
