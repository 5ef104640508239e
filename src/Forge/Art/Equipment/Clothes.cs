using static Morvex.Forge.Art.Paints;

namespace Morvex.Forge.Art;

static class Clothes
{
    /// One for each tier.
    public static readonly Action<Sculpture, Tier>[] All = [Curtain, Bathrobe, BlueInk, TeaMantle, Cardinal, Pollen, Opinions, Ashes];

    static void Curtain(Sculpture m, Tier t) => m.Look(-16, 8)
        .Lathe(t.Cloth, [.5, -.82, .47, -.56, .27, -.14, .36, .14, .5, .48], 24)
            .Bend(p => p * new System.Numerics.Vector3(1, 1, .6f) * (1 + .1f * MathF.Cos(MathF.Atan2(p.X, p.Z) * 12)))   // pleats
        .Rod(t.Trim, .05, 1.56).Turn(z: 90).At(.78, .6)
        .Ball(t.Trim, .1).At(.8, .6).Mirror()
        .Repeat(4, i => m.Ring(Gold, .1, .028).Turn(y: 70).At(i * .28 - .42, .56))
        .Band(Red, .31, .1).Scale(1, 1, .7).At(0, -.18)
        .Tube(Red, .05, [.24, -.14, .1, .34, -.3, .16, .34, -.44, .16])
        .Lathe(Red, [.1, -.64, .08, -.46, 0, -.42]).At(.34, 0, .16);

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

    static void BlueInk(Sculpture m, Tier t) => m.Look(-20, 8)
        .Gown(Cream, t.Cloth)
        .Sleeves(t.Cloth, t.Metal)
        .Lathe(t.Cloth, [.41, -.2, .35, .02, .39, .3, .14, .52], round: 1).Scale(1, 1, .74)
        .Lathe(t.Metal, [.24, .4, .22, .54, .15, .56]).Scale(1, 1, .85)
        .Repeat(7, i => m.Lathe(t.Cloth, [0, 0, .08, .05, .1, .12, .07, .52]).Turn(x: -14)
            .At(0, i * 2 % 3 * -.13 - .4, i * 2 % 3 * .03 + .43).Turn(y: i * 51.4).Scale(1, 1, .74))
        .Group(() => m
            .Puff(White, .06, [0, 0, .1, .14, .13, .4, .04, .62, -.06, .4, -.07, .14])
            .Fine(() => m.Tube(t.Grip, .02, [0, -.16, .02, .02, .5, .04]))).Turn(z: -24).At(.24, .42, .1);

    static void TeaMantle(Sculpture m, Tier t) => m.Look(-20, 8)
        .Lathe(Cream, [.5, -.8, .3, -.1, .3, .3, .16, .48]).Scale(1, 1, .7)
        .Lathe(t.Cloth, [.64, -.82, .66, -.76, .5, -.1, .4, .3], gap: 56).Scale(1, 1, .72)
        .Lathe(Leather, [.72, -.84, .7, -.6], gap: 50).Scale(1, 1, .72)                        // well steeped
        .Lathe(t.Grip, [.68, -.12, .69, -.06, .58, .2, .36, .42, .16, .5], round: 1, gap: 50).Scale(1, 1, .72)
        .Lathe(t.Metal, [.2, .38, .34, .4, .27, .54, .2, .58]).Scale(1, 1, .85)
        .Jewel(t, .1, 0, .42, .29)
        .Tube(White, .03, [.04, .36, .32, .14, .1, .4, .06, -.14, .44])
        .Plate(White, .06, [-.19, -.22, .19, -.22, .19, .12, .08, .22, -.08, .22, -.19, .12]).Turn(z: 8).At(.07, -.36, .47)
        .Puff(Moss, .05, [0, -.14, .1, 0, 0, .14, -.1, 0]).Turn(z: -30).At(.08, -.42, .51);

    static void Cardinal(Sculpture m, Tier t) => m.Look(-20, 8)
        .Group(() => m
            .Lathe(t.Cloth, [.6, -.8, .6, -.74, .38, -.3, .28, .05, .36, .3, .26, .46, .14, .5], round: 1).Scale(1, 1, .7)
            .Band(t.Metal, .63, .12).Scale(1, 1, .7).At(0, -.85))
            .Bend(p => p.Y > 0 ? p : p with { X = p.X + .5f * p.Y * p.Y * (1 + p.X), Y = p.Y + .26f * MathF.Max(0, p.X) * p.Y * p.Y })   // swish
        .Tube(t.Cloth, .13, [.24, .34, 0, .48, .1, 0, .62, -.2, 0], .24).Mirror()
        .Band(t.Metal, .26, .1).Turn(z: 24).At(.66, -.28).Mirror()
        .Repeat(2, i => m.Plate(i == 0 ? t.Metal : t.Cloth, .07, [-.16, 0, .16, 0, .5, .4, .32, .52, 0, .26, -.32, .52, -.5, .4])
            .Scale(1 - i * .16, 1 - i * .16, 1).Turn(x: 8).At(0, .42, i * .05 - .08))
        .Band(t.Metal, .33, .1).Scale(1, 1, .76).At(0, -.04)
        .Jewel(t, .11, 0, .3, .27);

    static void Pollen(Sculpture m, Tier t) => m.Look(-20, 8)
        .Lathe(t.Cloth, [.4, -.6, .23, -.12, .31, .22, .24, .36, .2, .42]).Scale(1, 1, .74)
        .Lathe(t.Trim, [.22, .4, .24, .46, .18, .48]).Scale(1, 1, .74)
        .Puff(White, .12, [0, -.72, .2, -.6, .22, -.34, .08, 0, -.08, 0, -.22, -.34, -.2, -.6]).Turn(x: -32).At(0, -.1, .2).Around(7)
        .Ball(Yellow, .13).At(0, -.1, .24).Around(6)
        .Puff(Leaf, .2, [0, .1, .2, .08, .42, -.18, .4, -.36, .16, -.24, -.02, -.06]).At(.22, .3).Mirror()
        .Jewel(t, .08, 0, .16, .24)
        .Group(() => m
            .Ball(Yellow, .19, .15, .15)
            .Lathe(Ink, [.155, -.03, .155, .04]).Turn(z: 90)
            .Ball(Ink, .08).At(-.17, .02)
            .Puff(Glass, .04, [0, 0, .14, .16, .07, .32, -.1, .26]).At(.02, .12)).At(-.3, -.42, .56);

    static void Opinions(Sculpture m, Tier t) => m.Look(-16, 8)
        .Gown(t.Cloth, t.Trim)
        .Opinion(Teal, Yellow, .5)
        .Opinion(Pink, Cream, -.36)
        .Opinion(Orange, Cream, .24).Turn(y: 180)
        .Opinion(t.Metal, t.Trim, -.46).Turn(y: 180)
        .Lathe(t.Trim, [.2, .36, .32, .38, .22, .54, .16, .56]).Scale(1, 1, .85)
        .Lathe(t.Trim, [.34, -.04, .34, .06]).Scale(1, 1, .76)
        .Jewel(t, .1, 0, .02, .26);

    static void Ashes(Sculpture m, Tier t) => m.Look(-20, 8)
        .Tube(t.Cloth, .13, [.24, .34, 0, .48, .1, 0, .62, -.2, 0], .24).Mirror()
        .Lathe(Flame, [.2, -.04, .25, 0, .25, .04]).Turn(z: 24).At(.645, -.23).Mirror()
        .Lathe(t.Cloth, [.5, -.56, .4, -.3, .3, .05, .36, .3, .26, .46, .14, .5], round: 1).Scale(1, 1, .7)
        .Group(() => m.Jagged(Flame, 7, .58, .44, .3, .12).Jagged(t.Cloth, 7, .6, .46, .3, .1).At(0, .07)).Scale(1, 1, .7).At(0, -.66)
        .Lathe(t.Metal, [.2, .38, .34, .38, .24, .52, .2, .62, .14, .62], round: 1).Scale(1, 1, .85)
        .Jewel(t, .09, 0, .36, .3)
        .Tube(Cream, .03, [-.68, .06, .24, -.2, -.16, .36, .2, -.16, .36, .68, .06, .24])
        .Repeat(5, i => m.Plate(new[] { Yellow, Red, Teal, Pink, Yellow }[i], .05, [-.14, 0, .14, 0, 0, -.32])
            .At(i * .28 - .56, Math.Abs(i - 2) * .07 - .12, .38 - Math.Abs(i - 2) * .05));

    static Sculpture Gown(this Sculpture m, Paint paint, Paint hem) =>
        m.Lathe(paint, [.56, -.8, .57, -.74, .4, -.3, .3, .05, .36, .3, .26, .46, .14, .5], round: 1).Scale(1, 1, .7)
            .Band(hem, .59, .12).Scale(1, 1, .7).At(0, -.83);

    static Sculpture Sleeves(this Sculpture m, Paint paint, Paint cuff) =>
        m.Tube(paint, .13, [.24, .34, 0, .48, .1, 0, .62, -.2, 0], .24).Mirror().Band(cuff, .26, .1).Turn(z: 24).At(.66, -.28).Mirror();

    /// A sleeve that points where it likes.
    static Sculpture Opinion(this Sculpture m, Paint paint, Paint cuff, double up) => m.Group(() => m
        .Tube(paint, .13, [.22, .24, 0, .46, .22 + up * .4, 0, .68, .22 + up, 0], .19).Band(cuff, .22, .12).Turn(z: -90 + up * 80).At(.66, .2 + up));
}
