/*
 * Draws eight vests, each a chain of calls on a Sculpture that a caller starts through All with a
 * Tier. A builder sets its view first, then adds the torso and what is worn or carried on it.
 * Round torsos are lathed and then flattened in z with Scale, so details on the chest need a z in
 * front of that oval. Body, Sleeves, Vest and Frond give the shared shapes. Sleeves, cuffs and
 * other pairs are described on the right side only, and Mirror adds the left.
 */
using static Morvex.Forge.Art.Paints;

namespace Morvex.Forge.Art;

/// <summary>
/// Two builders depend on linked numbers. Leafweave turns every second row by 25.7 degrees, half
/// the distance between seven points, so the leaves fall between those below; it turns before
/// Scale, or the oval would turn too. Vague presses each vest flat at x -.02 or .02, which leaves
/// half of it and a thin gap. Its shirt front is curved by a root that holds only while y stays
/// within about .56 of zero; beyond that Z becomes NaN. The outline ends at .52.
/// </summary>
static class Vests
{
    /// <summary>One vest for each tier.</summary>
    public static readonly Action<Sculpture, Tier>[] All = [PotatoSack, ManyPockets, Travelling, Seafarer, Duelist, Leafweave, Vague, Waistcoat];

    /// <summary>
    /// The four dark eyes fall on the potatoes in pairs: x -.15 and -.06 on the left one, .03 and
    /// .12 on the right one. Their z of .42 is the front of the potatoes, .31 plus a depth of .11.
    /// </summary>
    static void PotatoSack(Sculpture m, Tier t) => m.Look(-20, 8)
        .Group(() => m.Jagged(t.Cloth, 9, .52, .4, .3, .05)).Scale(1, 1, .66).At(0, -.54)
        .Lathe(t.Cloth, [.38, -.26, .42, -.1, .48, .2, .44, .4, .22, .46], round: 1).Scale(1, 1, .66)
        .Lathe(t.Cloth, [.22, 0, .17, .2, .2, .34, .08, .34]).Turn(z: -112).At(.34, .24).Mirror()
        .Lathe(Ink, [.2, .45, .19, .47]).Scale(1, 1, .7)
        .Tube(Cream, .05, [-.4, -.22, .06, -.2, -.24, .26, .2, -.24, .26, .4, -.22, .06])
        .Repeat(2, i => m.Ball(Oak, .13, .17, .11).Turn(z: 20 - i * 44).At(i * .2 - .1, .2 - i * .03, .31))
        .Fine(() => m.Repeat(4, i => m.Dot(Ink, .02, .02, .02).At(i * .09 - .15, .25 + i % 2 * .05, .42)))
        .Box(Cream, .46, .27, .12, soft: .04).At(0, -.12, .33);                                // lunch

    /// <summary>
    /// Pockets 0 to 3 climb the left side from -.52 in steps of .23, and 4 and 5 start again at the
    /// bottom of the right side. That leaves the upper right free for the last pocket. Its eyes are
    /// mirrored inside the Group, so they lie on both sides of the pocket's own middle; after the
    /// final At they would be reflected across the whole vest.
    /// </summary>
    static void ManyPockets(Sculpture m, Tier t) => m.Look(-20, 8)
        .Body(t.Cloth, t.Metal)
        .Sleeves(Cream, t.Grip)
        .Box(t.Grip, .05, 1, .06).At(0, -.5, .27)
        .Repeat(6, i => m
            .Group(() => m.Box(t.Trim, .24, .16, .08).Box(t.Grip, .27, .07, .11).At(0, .12)).At(i < 4 ? -.23 : .23, i % 4 * .23 - .52).Over(.5, .27))
        .Group(() => m
            .Box(t.Trim, .3, .16, .1)
            .Box(Ink, .26, .1, .06).At(0, .15, .02)
            .Box(t.Grip, .32, .1, .13).Turn(x: -20).At(0, .24, .04)                            // the seventh
            .Repeat(3, i => m.Lathe(White, [.05, 0, 0, .1], 4).At(i * .09 - .09, .14, .08))
            .Disc(White, .07, .05).At(.08, .36, .06).Mirror()
            .Disc(Ink, .035, .02).At(.08, .36, .11).Mirror()).At(.23, .02, .25);

    /// <summary>
    /// These sleeves reach lower than those of Sleeves, so they are drawn here with their own
    /// cuffs. The blanket is 1.1 long and shifted by .55 to centre it behind the neck. The spots of
    /// soup are only .03 deep, so that they look like stains and not like buttons.
    /// </summary>
    static void Travelling(Sculpture m, Tier t) => m.Look(-20, 8)
        .Tube(t.Cloth, .15, [.3, .26, 0, .52, .06, 0, .6, -.24, .03], .13).Mirror()
        .Rod(t.Metal, .15, .1).Turn(z: 10).At(.61, -.34, .03).Mirror()
        .Body(t.Cloth, t.Metal)
        .Lathe(t.Grip, [.53, .07, .54, .12, .4, .34, .2, .5], round: 1).Scale(1, 1, .7)
        .Rod(Cream, .16, 1.1).Turn(z: 90).At(.55, .5, -.2)
        .Lathe(Leather, [.18, 0, .18, .1]).Turn(z: 90).At(.35, .5, -.2).Mirror()               // a bed
        .Band(Leather, .41, .1).Scale(1, 1, .74).At(0, -.2)
        .Ball(Orange, .17, .12, .03).At(-.1, -.4).Over(.48, .3)                                // soup
        .Ball(Orange, .09, .1, .03).At(-.2, -.5).Over(.48, .3)
        .Repeat(2, i => m.Ball(Orange, .055, .055, .03).At(i * .44 - .32, -.31).Over(.48, .3));

    /// <summary>
    /// Each sleeve is three short tubes, white, coloured and white. A tube starts where the one
    /// before it ends, the second at (.41, .09) for example, and each is .015 thinner. The stripe
    /// at the waist is slightly wider than Body at that height, about .465 against .44, or it would
    /// vanish inside.
    /// </summary>
    static void Seafarer(Sculpture m, Tier t) => m.Look(-20, 8)
        .Repeat(3, i => m.Tube(i % 2 == 0 ? White : t.Cloth, .18 - i * .015, [.3 + i * .11, .26 - i * .17, 0, .41 + i * .1, .09 - i * .16, 0]).Mirror())
        .Body(White, t.Cloth)
        .Lathe(t.Cloth, [.465, 0, .425, .15]).Scale(1, 1, .68).At(0, -.38)
        .Lathe(t.Cloth, [.47, .2, .48, .25, .3, .46, .17, .5]).Scale(1, 1, .74)
        .Plate(t.Cloth, .06, [-.3, .4, 0, .46, .3, .4, .06, -.08, -.06, -.08]).At(0, 0, .28)
        .Ball(Red, .2, .14, .1).At(0, -.06, .36)                                               // it came with the tide
        .Tube(Red, .05, [.14, .0, .36, .27, .08, .38, .2, .22, .4]).Mirror()
        .Plate(Red, .08, [-.09, -.04, .02, -.08, .1, .04, .08, .16, .0, .06, -.08, .14]).At(.2, .26, .4).Mirror()
        .Fine(() => m.Dot(White, .05, .06, .03).At(.07, .02, .44).Mirror().Dot(Ink, .025, .03, .02).At(.07, .02, .465).Mirror());

    /// <summary>
    /// The coat's upper part starts at -.3 and the skirt reaches up to -.24, so they overlap and
    /// the belt hides the seam. The folds of the ruff come from one ball: At sets its distance of
    /// .46 from the middle, then Around repeats it 18 times in a ring.
    /// </summary>
    static void Duelist(Sculpture m, Tier t) => m.Look(-20, 12)
        .Ball(t.Cloth, .25, .24, .24).At(.42, .1).Mirror()
        .Band(t.Metal, .18, .1).Turn(z: 40).At(.52, -.14).Mirror()
        .Lathe(t.Cloth, [.34, -.3, .36, .1, .38, .28, .3, .42, .14, .48], round: 1).Scale(1, 1, .74)
        .Lathe(t.Cloth, [.54, -.58, .5, -.46, .34, -.24]).Scale(1, 1, .72)
        .Band(t.Metal, .37, .1).Scale(1, 1, .76).At(0, -.3)
        .Repeat(2, i => m.Box(t.Metal, .44, .06, .05).At(0, i * .15 - .16, .26))
        .Lathe(White, [.2, .34, .58, .38, .58, .48, .2, .52])                                  // he cannot see his feet
        .Fine(() => m.Ball(White, .1, .13, .2).At(0, .43, .46).Around(18).Lathe(White, [.3, .5, .28, .58, .2, .58]))
        .Lathe(Ink, [.18, .52, .17, .59]);

    /// <summary>A vest of leaves. At the hem it is autumn already.</summary>
    static void Leafweave(Sculpture m, Tier t) => m.Look(-20, 8)
        .Tube(t.Cloth, .17, [.24, .32, 0, .44, .16, 0, .54, -.06, 0], .15).Mirror()
        .Frond(Leaf, 1.2).Turn(x: -20, y: 70, z: 30).At(.44, .26).Mirror()
        .Repeat(5, i => m.Jagged(new[] { Red, Orange, Yellow, Leaf, t.Cloth }[i], 7, .5 - i % 4 * .03, i == 4 ? .2 : .38, .26, .1)
            .Turn(y: i % 2 * 25.7).Scale(1, 1, .74).At(0, i * .2 - .46))
        .Lathe(t.Trim, [.22, .5, .2, .56]).Scale(1, 1, .8).At(0, .02);

    /// <summary>A vest that is half a sketch.</summary>
    static void Vague(Sculpture m, Tier t) => m.Look(-14, 6).Vest(t.Cloth).Scale(1.25, 1, 1).Bend(p => p with { X = Math.Min(p.X, -.02f) })
        .Vest(White).Scale(1.25, 1, .7).Bend(p => p with { X = Math.Max(p.X, .02f) })
        .Flat(t.Grip, [0, -.04, .09, .15, .16, .32, .2, .52, -.2, .52, -.16, .32, -.09, .15]).Bend(p => p with { Z = .36f * MathF.Sqrt(1 - p.Y * p.Y / .32f) })
        .Tube(t.Trim, .05, [-.03, -.04, .33, -.15, .3, .3, -.22, .52, .14])
        .Repeat(3, i => m.Spot(t.Trim, .07).At(-.1, i * .16 - .48, .32))
        .Group(() => m.Lathe(Pale, [0, 0, .09, .2], 6).Rod(Yellow, .09, .4).At(0, .18).Fine(() => m.Lathe(Ink, [0, -.02, .05, .09], 6).Rod(Pink, .09, .1).At(0, .58))).Turn(z: -56).At(.2, -.4, .3);

    /// <summary>
    /// One vest lies within another. The metal one is wider and taller but flatter, the cloth one
    /// is narrower but deeper, so the metal shows only as a rim around the cloth. Bringing the
    /// scales closer together makes the rim disappear.
    /// </summary>
    static void Waistcoat(Sculpture m, Tier t) => m.Look(-14, 6)
        .Vest(t.Metal).Scale(1.36, 1.04, .9)
        .Vest(t.Cloth.Times(1.25)).Scale(1.16, .94, 1.06)
        .Repeat(3, i => m.Lathe(Flame, [.1, 0, .15, .1, .07, .2 + i % 2 * .08, 0, .28 + i % 2 * .12]).At(i * .15 - .15, .42))
        .Lathe(Light, [.08, .42, .1, .52, 0, .66]).At(0, 0, .12)
        .Tube(t.Metal, .08, [0, .02, .34, .18, .3, .29, .24, .52, .08]).Mirror()
        .Repeat(2, i => m.Disc(Gold, .09, .05).At(0, i * .38 - .5, .3))
        .Group(() => m.Lathe(Flame, [0, -.08, .11, 0, .08, .12, 0, .26]).Ball(Light, .06, .07, .04).At(0, 0, .1)).At(.03, -.32, .35);   // where a button was

    /// <summary>
    /// The hem band has a radius of .5 against .48 for the cloth, and it is flattened a touch less,
    /// so it stays outside the body all the way round.
    /// </summary>
    static Sculpture Body(this Sculpture m, Paint paint, Paint hem) =>
        m.Lathe(paint, [.48, -.6, .49, -.55, .37, -.14, .42, .22, .34, .42, .16, .5], round: 1).Scale(1, 1, .66)
            .Band(hem, .5, .09).Scale(1, 1, .67).At(0, -.61);

    /// <summary>
    /// The cuff is placed by hand near the end of the tube at (.56, -.16); a new path for the arm
    /// needs a new place for the cuff.
    /// </summary>
    static Sculpture Sleeves(this Sculpture m, Paint paint, Paint cuff) =>
        m.Tube(paint, .17, [.26, .3, 0, .46, .12, 0, .56, -.16, 0], .14).Mirror().Rod(cuff, .16, .1).Turn(z: 16).At(.57, -.26).Mirror();

    /// <summary>A vest without sleeves that ends in two points at the front.</summary>
    static Sculpture Vest(this Sculpture m, Paint paint) => m.Puff(paint, .62,
        [0, -.46, .22, -.64, .45, -.44, .36, -.08, .4, .14, .32, .3, .36, .5, .14, .5, -.14, .5, -.36, .5, -.32, .3, -.4, .14, -.36, -.08, -.45, -.44, -.22, -.64], 1);

    /// <summary>
    /// Size stretches the leaf in x and y only, so a larger one keeps its thickness. The stem end
    /// lies at y -.36 before scaling, and a turn pivots near the tip.
    /// </summary>
    static Sculpture Frond(this Sculpture m, Paint paint, double size) =>
        m.Puff(paint, .07, [0, -.36, .15, -.16, .15, .02, 0, .12, -.15, .02, -.15, -.16], 1).Scale(size, size, 1);
}
