/*
 * Builds a small model for each rare resource that has an id in All. A builder starts with Look
 * and then adds parts to the sculpture it is given, so its result is the changed sculpture and All
 * can hold it as an action. Turn, Scale, Mirror and At work on what was added just before them,
 * and their order matters: a part that is moved and then turned swings round the origin. The two
 * feathers share Plume, which asks a function for the paint of each step from foot to tip.
 */
using static Morvex.Forge.Art.Paints;

namespace Morvex.Forge.Art;

/// <summary>Rare resources that heroes bring home for the finest goods. They are only shown as pictures.</summary>
static class Finds
{
    /// <summary>The first digit of an id is the kind of resource, the second its rarity.</summary>
    public static readonly (int Id, Action<Sculpture> Build)[] All =
    [
        (11, GooseQuill), (12, GriffinDown), (13, PhoenixFluff), (21, BanditsClaw), (22, YetiToenail), (31, Tulip), (32, FrostLily),
        (41, GrumblingMushroom), (42, Glowcap), (51, MarshMarble), (52, BottledEclipse), (53, DragonsEye),
    ];

    /// <summary>
    /// The dust lies in two rows of three, since i / 3 is a whole-number division and i % 3 counts
    /// along a row. Blob 4, for example, has size .16 and lies at (.33, -.74, .16).
    /// </summary>
    public static void GooseQuill(Sculpture m) => m.Look(-10, 4, -32)
        .Puff(White, .14, [0, -.3, .22, -.2, .3, .2, .2, .62, 0, .9, -.14, .6, -.28, .36, -.18, .24, -.32, 0, -.2, -.16])
        .Tube(Cream, .05, [0, -.95, .06, .02, 0, .1, .04, .8, .06], .02).Lathe(Ink, [0, -.22, .06, -.02, .055, .04]).At(0, -.86, .06)
        .Repeat(6, i => m.Blob(Stone, .13 + i % 3 * .03).At(i % 3 * .17 + .16, -.5 - i / 3 * .14 - i % 3 * .1, .04 * i));    // dust

    /// <summary>A feather of many soft barbs, from its foot up.</summary>
    static Sculpture Plume(this Sculpture m, int pairs, double length, double thick, Func<int, Paint> paint) => m.Tube(Cream, .05, [0, -.9, 0, .03, -.4, .03, 0, length - .2, .03], .02)
        .Puff(paint(0).Times(.86), thick * .6, [0, -.5, .2, -.36, .3, .1, .2, length * .6, 0, length, -.2, length * .6, -.3, .1, -.2, -.36])
        .Repeat(pairs, i => m.Puff(paint(i), thick, [0, 0, .14, .1, .22, .3, .14, .56, .06, .34, -.06, .14], 2).Turn(z: -74 + i * 62 / pairs).At(0, -.42 + i * length / pairs, i % 2 * .06).Mirror())
        .Puff(paint(pairs), thick, [0, 0, .14, .2, .08, .46, 0, .62, -.08, .46, -.14, .2], 2).At(0, length - .52, .05);

    /// <summary>
    /// Plume asks for paints 0 to 5 here, 5 being the tip, so the tip is Cream. The six balls stand
    /// 1.05 radians apart, which is almost exactly a full circle, and form a flat ring round the
    /// foot.
    /// </summary>
    static void GriffinDown(Sculpture m) => m.Look(-10, 6, -18)
        .Plume(5, .62, .24, i => i % 2 == 0 ? Pale : Cream).Repeat(6, i => m.Ball(White, .15).At(Math.Sin(i * 1.05) * .18, -.44 + Math.Cos(i * 1.05) * .1, .1));

    /// <summary>
    /// With seven pairs the tip gets paint 7, an odd number, and so it glows. The barbs rise from
    /// -74 to -21 degrees, because i * 62 / pairs drops its fraction.
    /// </summary>
    static void PhoenixFluff(Sculpture m) => m.Look(-10, 4, -24)
        .Plume(7, 1.15, .16, i => i % 2 == 0 ? Flame : new(0xffb02e, Finish.Glow)).Puff(Light, .3, [0, -.3, .1, .1, .08, .5, 0, .84, -.08, .5, -.1, .1]).At(0, 0, .04);

    /// <summary>
    /// The eyes are mirrored before they are moved by -.1, so they stay even about the middle of
    /// the mask, which is moved by the same amount. Mask, whites and pupils have a rising z (.3,
    /// .38, .41), or the mask would cover the eyes.
    /// </summary>
    static void BanditsClaw(Sculpture m) => m.Look(-12, 5)
        .Tube(Cream, .36, [-.2, -.6, 0, -.16, -.1, 0, .1, .4, 0, .5, .86, 0], .01).Rod(Hide, .38, .2).At(-.2, -.74).Band(Gold, .4, .1).At(-.2, -.6)
        .Puff(Ink, .16, [-.46, .1, -.2, .2, 0, .14, .2, .2, .46, .1, .4, -.14, .16, -.18, 0, -.08, -.16, -.18, -.4, -.14], 1).Turn(z: -8).At(-.1, .02, .3)    // it is not to be recognised
        .Dot(White, .11, .09, .04).At(.15, 0, .38).Mirror().At(-.1, .03).Dot(Ink, .045, .055, .04).At(.13, 0, .41).Mirror().At(-.1, .03)
        .Puff(Ink, .08, [0, 0, .3, .16, .36, -.02, .2, -.1], 1).At(.3, 0, .1).Puff(Ink, .08, [0, 0, .24, -.1, .2, -.3, .06, -.2], 1).At(.3, 0, .14);

    /// <summary>
    /// The nine tufts of fur fan out from -36 to 36 degrees while x runs from -.48 to .48, so tuft
    /// 4 hangs straight down in the middle. Every other tuft is higher and further forward, which
    /// lets neighbours overlap.
    /// </summary>
    static void YetiToenail(Sculpture m) => m.Look(-18, 12)
        .Ball(0xcfe4f4, .5, .66, .44).At(0, .2).Puff(0xe9d58a, .2, [-.3, 0, .3, 0, .36, .4, .3, .7, .12, .62, .02, .74, -.28, .72, -.36, .4]).Turn(x: -14).At(0, .2, .4)
        .Repeat(9, i => m.Puff(i % 2 == 0 ? White : 0xb4d2ecu, .2, [0, .2, .14, 0, .1, -.26, .02, -.4, -.1, -.2, -.14, 0]).Turn(z: i * 9 - 36).At(i * .12 - .48, -.16 + i % 2 * .08, .26 + i % 2 * .08));

    /// <summary>
    /// The stem ends at .1, inside the blossom that starts at .04, so no gap shows. The paler petal
    /// needs its z of .14 to stand out from the red ones.
    /// </summary>
    static void Tulip(Sculpture m) => m.Look(-12, 8, 6)
        .Tube(Leaf, .055, [0, -1, 0, .08, -.5, 0, 0, .1, 0])
        .Puff(Red, .5, [0, .04, .3, .14, .38, .46, .34, .86, .14, .62, 0, .9, -.14, .62, -.34, .86, -.38, .46, -.3, .14], 1)
        .Puff(0xe8705e, .34, [0, .06, .2, .2, .2, .56, 0, .8, -.2, .56, -.2, .2], 2).At(0, 0, .14)
        .Puff(Moss, .1, [0, 0, .2, .1, .3, .5, .34, .9, .12, .6, -.02, .24]).At(.04, -.98, .06)
        .Puff(Leaf, .1, [0, 0, -.16, .1, -.34, .36, -.44, .72, -.16, .5, 0, .2]).At(.02, -.98, .06);

    /// <summary>
    /// Every other petal lies .06 further forward, so that neighbours do not share a plane. The
    /// yellow tips are lowered by .14, turned and raised again, which makes them circle the
    /// flower's middle at .14 and not the origin.
    /// </summary>
    static void FrostLily(Sculpture m) => m.Look(-12, 16, 6)
        .Tube(Teal, .05, [0, -1, 0, .08, -.5, 0, 0, 0, 0]).Puff(Teal, .08, [0, 0, .2, .02, .46, .22, .18, .2]).At(.04, -.7).Mirror()
        .Repeat(6, i => m.Puff(i % 2 == 0 ? 0xdff2ffu : 0xa9d6f5u, .12, [0, .04, .26, .3, .2, .62, 0, .96, -.2, .62, -.26, .3], 1).Turn(-18, 0, i * 60).At(0, .14, i % 2 * .06))
        .Ball(Paints.Blue, .14, .14, .1).At(0, .14, .1).Repeat(5, i => m.Tube(White, .025, [0, .14, .1, 0, .3, .3])
            .Ball(Yellow, .055).At(0, .3, .3).At(0, -.14).Turn(z: i * 72).At(0, .14));

    /// <summary>
    /// The spots are tilted and moved to the rim first and turned about y last, which carries them
    /// round the cap in steps of 72 degrees. The mouth is higher in its middle (.17) than at its
    /// ends (.09), hence the frown.
    /// </summary>
    public static void GrumblingMushroom(Sculpture m) => m.Look(-15, 8)
        .Lathe(Cream, [.3, 0, .36, .1, .28, .4, .24, .6], round: 1).Lathe(Moss, [.1, .52, .52, .44, .6, .52, .48, .84, .2, 1.04, 0, 1.08], round: 1)
        .Repeat(5, i => m.Ball(0xc5cf8a, .11 + i % 2 * .03, .05, .11).Turn(x: 42).At(0, .84, .4).Turn(y: i * 72 - 30))
        .Dot(Ink, .05, .06, .03).At(.12, .28, .3).Mirror().Box(Ink, .18, .05, .05).Turn(z: 26).At(.13, .36, .31).Mirror()
        .Tube(Ink, .028, [-.13, .09, .34, 0, .17, .36, .13, .09, .34]).Repeat(2, i => m.Ball(Cream, .14, .09, .16).At(i * .5 - .25, .03, .2));

    /// <summary>
    /// The three mushrooms shrink from 1.05 to .81 and .57. The smaller two stand on either side of
    /// the first, lean outwards and come forward by .12 each, so the big one does not hide them.
    /// </summary>
    static void Glowcap(Sculpture m) => m.Look(-15, 12).Blob(Paints.Coal, .62, .12).At(0, .02)
        .Repeat(3, i => m.Group(() => m.Lathe(White, [.12, 0, .09, .3, .08, .6], round: 1)
                .Lathe(new(0x4fe0dc, Finish.Glow), [.08, .54, .34, .5, .36, .58, .24, .86, 0, .98], round: 1)
            .Repeat(4, k => m.Ball(Light, .06, .03, .06).Turn(x: 48).At(0, .74, .27).Turn(y: k * 90 - 20)), 1.05 - i * .24).Turn(z: i switch { 0 => 4, 1 => -24, _ => 30 }).At(i switch { 0 => 0, 1 => .2, _ => -.2 }, .04, i * .12))
        .Repeat(4, i => m.Ball(Light, .045).At(i * .36 - .54, 1.05 + i % 2 * .16, .1));

    /// <summary>
    /// Each ribbon has seven points on a sphere of radius .45, just inside the marble's .46, and
    /// shares its centre at .54. The height angle a runs from -1.08 to 1.08 and is also added to
    /// the angle about y, which gives the twist. Ribbon 0 passes its middle at about (-.42, 0, .16)
    /// before it is moved.
    /// </summary>
    static void MarshMarble(Sculpture m) => m.Look(-15, 18)
        .Plate(Moss, .08, [0, .1, .3, .66, .62, .3, .68, -.1, .4, -.56, -.1, -.68, -.56, -.4, -.68, .1, -.4, .56], .03, 1).Turn(x: -90).At(0, .04)    // on its leaf
        .Ball(Emerald, .46).At(0, .54)
        .Repeat(4, i => m.Tube(i % 2 == 0 ? Yellow : White, .07, [.. Enumerable.Range(-3, 7).Select(k => k * .36)
                .SelectMany(a => new[] { Math.Cos(a) * Math.Sin(a + i * .8 - 1.2), Math.Sin(a), Math.Cos(a) * Math.Cos(a + i * .8 - 1.2) }
            .Select(x => x * .45))], .03).At(0, .54))    // twisted into the glass
        .Ball(Dark, .2, .08, .14).At(.34, .1, .34).Ball(Dark, .13, .06, .1).At(-.4, .1, .3);

    /// <summary>
    /// The corona is a star of 24 points whose radius changes between .4 and .28, which makes
    /// twelve rays. The dark disc of .24 lies in front of it and must stay smaller than .28, or the
    /// ring of light between the rays breaks up.
    /// </summary>
    static void BottledEclipse(Sculpture m) => m.Look(-12, 8)
        .Ball(new(0x3b3f8f, Finish.Glass), .52, .52, .46).At(0, .5).Lathe(Glass, [.18, .9, .15, 1, .15, 1.16, .21, 1.18, .21, 1.26, .14, 1.26])
        .Rod(Pale, .14, .2, .16).At(0, 1.22)
        .Plate(Light, .04, [.. Enumerable.Range(0, 24).SelectMany(i => new[] { Math.Sin(i * Math.Tau / 24), Math.Cos(i * Math.Tau / 24) }.Select(x => x * (i % 2 == 0 ? .4 : .28)))], .01).At(0, .5, .43)
        .Dot(Ink, .24, .24, .06).At(0, .5, .46).Band(Gold, .2, .07).At(0, .96);

    /// <summary>
    /// The spikes are raised to .54 and then turned from 54 to -54 degrees, so they fan out. The
    /// stretch in x comes after the turn and fits the fan to the wide lid. The middle spike starts
    /// at .62, just under the lid's top at .66, so its foot is hidden.
    /// </summary>
    static void DragonsEye(Sculpture m) => m.Look(-12, 4)
        .Puff(0x4a3452, .5, [-.86, .1, -.5, .5, 0, .66, .5, .5, .86, .1, .5, -.4, 0, -.54, -.5, -.4])
        .Puff(Flame, .5, [-.66, .06, -.3, .34, .3, .34, .66, .06, .3, -.26, -.3, -.26]).At(0, 0, .08)
        .Ball(Amber, .36, .34, .2).At(0, .04, .24).Puff(Ink, .1, [0, -.3, .09, 0, 0, .3, -.09, 0]).At(0, .04, .43).Dot(Shine, .06, .07, .03).At(.13, .18, .41)
        .Repeat(7, i => m.Lathe(Orange, [.1, 0, 0, .26], 5).At(0, .54).Turn(z: 54 - i * 18).Scale(1.35, 1, 1).At(0, .08, .02));
}
