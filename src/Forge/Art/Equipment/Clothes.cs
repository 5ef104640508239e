/*
 * Builds the robes, one for each tier, picked from All by tier level minus one. Gown and Sleeves
 * give the common body, and a builder adds collar, belt and props on top. Curtain, Pollen and
 * Ashes shape their own body, though Ashes still borrows the sleeves. Props made of several parts
 * are drawn round their own origin inside a Group, then turned and placed as one.
 */
using static Morvex.Forge.Art.Paints;

namespace Morvex.Forge.Art;

/// <summary>
/// Lathe and Band make round parts, so a collar or belt needs its own Scale in z to fit the
/// flattened body. Larger z is nearer the viewer, and what lies on the front needs a z beyond the
/// cloth at that height.
/// </summary>
static class Clothes
{
    /// <summary>One robe for each tier.</summary>
    public static readonly Action<Sculpture, Tier>[] All = [Curtain, Bathrobe, BlueInk, TeaMantle, Cardinal, Pollen, Opinions, Ashes];

    /// <summary>
    /// The 24 sides belong to the 12 in the cosine: neighbouring corners are 15 degrees apart, half
    /// a wave, so they can swing between 1.1 and .9 times the size. Change one and the other must
    /// follow. The angle is taken before z is flattened, which keeps the pleats evenly spaced. The
    /// rod starts at .78 and is 1.56 long, so it ends at -.78, inside the mirrored knobs.
    /// </summary>
    static void Curtain(Sculpture m, Tier t) => m.Look(-16, 8)
        .Lathe(t.Cloth, [.5, -.82, .47, -.56, .27, -.14, .36, .14, .5, .48], 24)
            .Bend(p => p * new System.Numerics.Vector3(1, 1, .6f) * (1 + .1f * MathF.Cos(MathF.Atan2(p.X, p.Z) * 12)))   // pleats
        .Rod(t.Trim, .05, 1.56).Turn(z: 90).At(.78, .6)
        .Ball(t.Trim, .1).At(.8, .6).Mirror()
        .Repeat(4, i => m.Ring(Gold, .1, .028).Turn(y: 70).At(i * .28 - .42, .56))
        .Band(Red, .31, .1).Scale(1, 1, .7).At(0, -.18)
        .Tube(Red, .05, [.24, -.14, .1, .34, -.3, .16, .34, -.44, .16])
        .Lathe(Red, [.1, -.64, .08, -.46, 0, -.42]).At(.34, 0, .16);

    /// <summary>
    /// The yellow bird's body reaches down to -.44, below the pocket's top at about -.38, so it
    /// seems to sit inside. Its parts share a Group so that they move together.
    /// </summary>
    static void Bathrobe(Sculpture m, Tier t) => m.Look(-20, 8)
        .Gown(t.Cloth, White)
        .Sleeves(t.Cloth, White)
        .Tube(White, .09, [0, -.06, .28, .1, .16, .3, .2, .4, .2, .14, .54, -.02]).Mirror()
        .Band(t.Grip, .35, .12).Scale(1, 1, .78).At(0, -.12)
        .Tube(t.Grip, .05, [0, -.06, .3, .1, -.2, .36, .12, -.42, .42])
        .Tube(t.Grip, .05, [0, -.06, .3, -.08, -.2, .36, -.1, -.36, .42])
        .Box(White, .26, .22, .06).Turn(x: -14).At(-.27, -.6, .34)
        .Group(() => m
            .Ball(Yellow, .13, .1, .09)
            .Ball(Yellow, .1).At(-.05, .13)
            .Ball(Orange, .07, .03, .04).At(-.14, .12, .03)
            .Disc(Ink, .02, .02).At(-.07, .16, .09)).At(-.26, -.34, .36);

    /// <summary>
    /// For i from 0 to 5, i * 2 % 3 gives 0, 2, 1, 0, 2, 1, so the drips hang at three heights:
    /// -.4, -.66 and -.53. Lower ones also stand further out, at z = .43, .49 and .46, because the
    /// gown widens downward. The flattening comes after the turn, so it squeezes the whole ring and
    /// not the single drip.
    /// </summary>
    static void BlueInk(Sculpture m, Tier t) => m.Look(-20, 8)
        .Gown(Cream, t.Cloth)
        .Sleeves(t.Cloth, t.Metal)
        .Lathe(t.Cloth, [.41, -.2, .35, .02, .39, .3, .14, .52], round: 1).Scale(1, 1, .74)
        .Lathe(t.Metal, [.24, .4, .22, .54, .15, .56]).Scale(1, 1, .85)
        .Repeat(6, i => m.Lathe(t.Cloth, [0, 0, .11, .1, .08, .52], round: 1).Turn(x: -14)
            .At(0, i * 2 % 3 * -.13 - .4, i * 2 % 3 * .03 + .43).Turn(y: i * 60).Scale(1, 1, .74))
        .Group(() => m
            .Puff(White, .06, [0, 0, .1, .14, .13, .4, .04, .62, -.06, .4, -.07, .14])
            .Fine(() => m.Tube(t.Grip, .02, [0, -.16, .02, .02, .5, .04]))).Turn(z: -24).At(.24, .42, .1);

    /// <summary>
    /// The string ends at y = -.08, just below the label's top at about -.32 + .27 = -.05, so the
    /// two stay joined. Move them together.
    /// </summary>
    static void TeaMantle(Sculpture m, Tier t) => m.Look(-20, 8)
        .Gown(t.Cloth, Leather)                                                                // well steeped
        .Sleeves(t.Cloth, Leather)
        .Lathe(t.Grip, [.5, .02, .5, .08, .4, .34, .16, .52], round: 1).Scale(1, 1, .74)
        .Lathe(t.Metal, [.24, .42, .26, .54, .17, .58]).Scale(1, 1, .85)
        .Tube(White, .035, [.1, .46, .24, .2, .2, .4, .08, -.08, .42])
        .Plate(White, .07, [-.24, -.26, .24, -.26, .24, .14, .1, .27, -.1, .27, -.24, .14]).Turn(z: 8).At(.06, -.32, .42)
        .Leaf(Moss, .32).Turn(z: -24).At(.0, -.5, .48);

    /// <summary>A robe like a cardinal: the bird, not the gentleman.</summary>
    static void Cardinal(Sculpture m, Tier t) => m.Look(-20, 8)
        .Group(() => m.Gown(t.Cloth, t.Metal))
            .Bend(p => p.Y > 0 ? p : p with { X = p.X + .4f * p.Y * p.Y * (1 + p.X), Y = p.Y + .26f * MathF.Max(0, p.X) * p.Y * p.Y })   // swish
        .Puff(t.Cloth, .16, [.16, .4, .5, .36, .94, .12, .82, -.06, .86, -.2, .66, -.2, .62, -.36, .44, -.26, .22, -.06], 1).Mirror()
        .Ball(t.Cloth, .3, .29, .27).At(0, .6)
        .Lathe(t.Cloth, [.17, 0, .13, .16, 0, .4]).Scale(.7, 1, 1).Turn(x: -16).At(0, .78)
        .Dot(Ink, .2, .18, .05).At(0, .55, .24)
        .Lathe(Yellow, [.12, 0, 0, .24], 6).Turn(x: 104).At(0, .74, .2)
        .Fine(() => m.Dot(Ink, .04, .05, .04).At(.16, .78, .2).Mirror())
        .Band(t.Metal, .33, .1).Scale(1, 1, .76).At(0, -.04);

    /// <summary>
    /// The petals and the yellow balls are set round the body by Around, after being moved out from
    /// the middle. On the bee, the stripe's radius of .155 is a hair more than the body's .15, or
    /// it would vanish inside. It is turned to circle the body's long axis.
    /// </summary>
    static void Pollen(Sculpture m, Tier t) => m.Look(-20, 8)
        .Lathe(t.Cloth, [.4, -.6, .23, -.12, .31, .22, .24, .36, .2, .42]).Scale(1, 1, .74)
        .Lathe(t.Trim, [.22, .4, .24, .46, .18, .48]).Scale(1, 1, .74)
        .Puff(White, .12, [0, -.72, .24, -.6, .26, -.34, .08, 0, -.08, 0, -.26, -.34, -.24, -.6]).Turn(x: -32).At(0, -.1, .2).Around(6)
        .Ball(Yellow, .14).At(0, -.1, .24).Around(5)
        .Puff(Leaf, .2, [0, .1, .2, .08, .42, -.18, .4, -.36, .16, -.24, -.02, -.06]).At(.22, .3).Mirror()
        .Jewel(t, .08, 0, .16, .24)
        .Group(() => m
            .Ball(Yellow, .19, .15, .15)
            .Lathe(Ink, [.155, -.03, .155, .04]).Turn(z: 90)
            .Ball(Ink, .08).At(-.17, .02)
            .Puff(Glass, .04, [0, 0, .14, .16, .07, .32, -.1, .26]).At(.02, .12)).At(-.3, -.42, .56);

    /// <summary>
    /// The same Opinion gives both signs. Strokes of .22 and .42 with a low of -.07 shift apart
    /// into a tick, while equal strokes with a low of 0 share one centre and make a cross. The red
    /// sign is turned by 180 degrees inside its group, so its stick points up.
    /// </summary>
    static void Opinions(Sculpture m, Tier t) => m.Look(-14, 8)
        .Gown(t.Cloth, t.Trim).Sleeves(t.Cloth, t.Trim)
        .Lathe(t.Trim, [.32, .38, .22, .54, .16, .56]).Scale(1, 1, .85)
        .Lathe(t.Trim, [.34, -.04, .34, .06]).Scale(1, 1, .76)
        .Fine(() => m.Jewel(t, .1, 0, .02, .26))
        .Group(() => m.Opinion(Leaf, .22, .42, -.07)).At(.72, .4, .16).Group(() => m.Opinion(Red, .42, .42, 0).Turn(z: 180)).At(-.74, -.56, .2);

    /// <summary>
    /// The cloth hem is raised by .12 and drops by at most .2, the flame hem by .28, so fire shows
    /// beneath the rags. The pennants follow the sagging cord: the outer two hang at y = .155 and z
    /// = .29, the inner two at .065 and .35. Their colour array needs as many entries as Repeat has
    /// rounds.
    /// </summary>
    static void Ashes(Sculpture m, Tier t) => m.Look(-20, 8)
        .Sleeves(t.Cloth.Times(1.3), t.Metal)
        .Lathe(t.Cloth.Times(1.3), [.5, -.56, .4, -.3, .3, .05, .36, .3, .26, .46, .14, .5], round: 1).Scale(1, 1, .7)
        .Group(() => m.Jagged(Flame, 7, .6, .44, .3, .14).Jagged(t.Cloth.Times(1.3), 7, .6, .46, .3, .1).At(0, .12)).Scale(1, 1, .7).At(0, -.66)
        .Lathe(t.Metal, [.2, .38, .34, .38, .24, .52, .2, .62, .14, .62], round: 1).Scale(1, 1, .85)
        .Tube(Cream, .035, [-.42, .32, .16, -.2, .04, .36, .2, .04, .36, .42, .32, .16])
        .Repeat(4, i => m.Plate(new[] { Yellow, Teal, Pink, Light }[i], .05, [-.13, 0, .13, 0, 0, -.36])
            .Turn(z: i * 14 - 21).At(i * .21 - .315, Math.Abs(i - 1.5) * .09 + .02, .38 - Math.Abs(i - 1.5) * .06));

    /// <summary>
    /// The hem band is slightly wider than the skirt, .59 against .57, and has the same flattening,
    /// so it stays outside the cloth. It is also the last part added: to bend the whole gown, wrap
    /// the call in a Group, as Cardinal does.
    /// </summary>
    static Sculpture Gown(this Sculpture m, Paint paint, Paint hem) =>
        m.Lathe(paint, [.56, -.8, .57, -.74, .4, -.3, .3, .05, .36, .3, .26, .46, .14, .5], round: 1).Scale(1, 1, .7)
            .Band(hem, .59, .12).Scale(1, 1, .7).At(0, -.83);

    /// <summary>
    /// Sleeve and cuff are mirrored separately, as Mirror copies one part. The cuff's 24 degrees
    /// match the forearm, which runs from (.48, .1) to (.62, -.2).
    /// </summary>
    static Sculpture Sleeves(this Sculpture m, Paint paint, Paint cuff) =>
        m.Tube(paint, .13, [.24, .34, 0, .48, .1, 0, .62, -.2, 0], .24).Mirror().Band(cuff, .26, .1).Turn(z: 24).At(.66, -.28).Mirror();

    /// <summary>A sign on its stick, with a tick or a cross.</summary>
    static Sculpture Opinion(this Sculpture m, Paint paint, double left, double right, double low) => m.Group(() => m.Box(Pale, .08, .7, .06).At(0, -.7).Disc(paint, .3, .1)
        .Fine(() => m.Box(White, .1, left, .04, soft: .01).At(0, -left / 2).Turn(z: 45).At(low * 1.3, low, .11).Box(White, .1, right, .04, soft: .01).At(0, -right / 2).Turn(z: -45).At(-low * .5, 0, .11)));
}
