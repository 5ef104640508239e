using static Morvex.Forge.Art.Paints;

namespace Morvex.Forge.Art;

static class Vests
{
    /// One for each tier.
    public static readonly Action<Sculpture, Tier>[] All = [PotatoSack, ManyPockets, Travelling, Seafarer, Duelist, Leafweave, Vague, Waistcoat];

    static void PotatoSack(Sculpture m, Tier t) => m.Look(-20, 8)
        .Group(() => m.Jagged(t.Cloth, 9, .52, .5, .3, .05)).Scale(1, 1, .66).At(0, -.5)
        .Lathe(t.Cloth, [.5, -.22, .46, -.1, .5, .2, .48, .4, .22, .46], round: 1).Scale(1, 1, .66)
        .Lathe(t.Cloth, [.16, -.08, .1, .1, 0, .2]).Turn(z: -42).At(.42, .36).Mirror()         // its corners
        .Lathe(Ink, [.2, .45, .19, .47]).Scale(1, 1, .7)
        .Band(Cream, .49, .09).Scale(1, 1, .68).At(0, -.2)
        .Tube(Cream, .04, [.1, -.16, .34, .16, -.3, .37, .1, -.44, .38])
        .Group(() => m
            .Box(Cream, .5, .4, .06).At(0, -.2)
            .Puff(Oak, .16, [-.15, -.13, .02, -.1, .15, -.13, .2, .02, .12, .13, -.04, .1, -.16, .12, -.2, -.02]).At(0, 0, .04)
            .Disc(Ink, .025, .02).At(.07, .03, .11).Mirror()
            .Puff(Leaf, .06, [0, 0, .07, .1, 0, .16, -.05, .08]).At(.02, .1, .06)).Turn(z: -8).At(0, .12, .32);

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

    static void Seafarer(Sculpture m, Tier t) => m.Look(-20, 8)
        .Repeat(4, i => m.Tube(i % 2 == 0 ? White : t.Cloth, .18 - i * .012, [.3 + i * .09, .26 - i * .13, 0, .39 + i * .08, .13 - i * .13, 0]).Mirror())
        .Body(White, t.Cloth)
        .Repeat(2, i => m.Lathe(t.Cloth, [.465 - i * .055, 0, .425 - i * .025, .15]).Scale(1, 1, .68).At(0, i * .28 - .38))
        .Lathe(t.Cloth, [.47, .2, .48, .25, .3, .46, .17, .5]).Scale(1, 1, .74)
        .Plate(t.Cloth, .06, [-.3, .4, 0, .46, .3, .4, .06, -.08, -.06, -.08]).At(0, 0, .28)
        .Tube(t.Metal, .03, [0, -.08, .33, .3, .36, .3]).Mirror()
        .Ball(Red, .09, .08, .08).At(0, -.06, .34)
        .Puff(Red, .08, [0, 0, .2, -.14, .12, -.28, .02, -.1]).At(0, -.06, .33).Mirror();

    static void Duelist(Sculpture m, Tier t) => m.Look(-20, 8)
        .Ball(t.Cloth, .24, .26, .24).At(.44, .22).Mirror()
        .Tube(White, .12, [.5, .06, 0, .6, -.14, 0, .6, -.34, .06], .1).Mirror()
        .Ball(White, .17, .08, .17).At(.6, -.4, .06).Mirror()
        .Lathe(t.Cloth, [.3, -.28, .36, .1, .38, .28, .3, .42, .14, .48], round: 1).Scale(1, 1, .74)
        .Group(() => m.Jagged(t.Cloth, 8, .54, .3, .24, .06)).Scale(1, 1, .72).At(0, -.48)
        .Band(t.Metal, .33, .1).Scale(1, 1, .76).At(0, -.28)
        .Repeat(2, i => m.Box(t.Metal, .5, .05, .05).At(0, i * .14 - .14, .25))
        .Lathe(White, [.2, .42, .33, .46, .34, .54, .2, .58]).Scale(1, 1, .8)
        .Repeat(3, i => m
            .Puff(White, .14, [-.1, .14, .1, .14, .24 - i * .04, -.08, .08, -.14, 0, -.08, -.08, -.14, i * .04 - .24, -.08]).At(0, .34 - i * .15, .38 - i * .02))
        .Jewel(t, .09, 0, .42, .36);

    static void Leafweave(Sculpture m, Tier t) => m.Look(-20, 8)
        .Lathe(t.Grip, [.4, -.44, .34, -.12, .4, .24, .18, .48]).Scale(1, 1, .66)
        .Repeat(6, i => m.Frond(i == 5 ? Yellow : i % 2 == 0 ? t.Cloth : Leaf, 1.4).Turn(x: -20).At(0, -.2, .4).Turn(y: i * 60).Scale(1, 1, .75))
        .Repeat(6, i => m
            .Frond(i == 1 ? Orange : i % 2 == 0 ? Leaf : t.Cloth, 1.35).Turn(x: -6).At(0, .24, .41).Turn(y: i * 60 - 30).Scale(1, 1, .75))
        .Frond(t.Metal, 1.3).Turn(x: -30, y: 70, z: 24).At(.38, .36).Mirror()
        .Lathe(t.Trim, [.36, -.22, .4, -.18, .36, -.12]).Scale(1, 1, .84)
        .Jewel(t, .1, 0, -.16, .36)
        .Lathe(t.Trim, [.22, .42, .2, .52]).Scale(1, 1, .8);

    static void Vague(Sculpture m, Tier t) => m.Look(-6, 6)
        .Repeat(4, i => m.Vest(t.Metal.Times(1.3 - i % 2 * .2)).Scale(1, 1, .3)
            .At((i % 2 - .5) * (.6 - i / 2 * .3), i % 3 * .05 - .04, i * .06 - .34))           // where it was just now
        .Vest(t.Cloth).Scale(1, 1, .8)
        .Plate(t.Grip, .06, [-.16, .5, .16, .5, 0, 0]).At(0, 0, .25)
        .Tube(t.Trim, .045, [0, -.02, .29, .11, .3, .26, .18, .5, .1]).Mirror()
        .Repeat(3, i => m.Disc(t.Trim, .055, .05).At(0, i * .15 - .42, .26));

    static void Waistcoat(Sculpture m, Tier t) => m.Look(-14, 6)
        .Vest(t.Cloth).Scale(1.3, 1, 1)
        .Repeat(3, i => m.Lathe(Flame, [.1, 0, .15, .1, .07, .2 + i % 2 * .08, 0, .28 + i % 2 * .12]).At(i * .15 - .15, .42))
        .Lathe(Light, [.08, .42, .1, .52, 0, .66]).At(0, 0, .12)
        .Tube(t.Metal, .06, [0, .02, .32, .18, .3, .27, .22, .52, .06]).Mirror()
        .Tube(t.Metal, .045, [.42, .5, 0, .38, .3, .14, .5, .1, .04]).Mirror()
        .Repeat(2, i => m.Disc(Gold, .08, .05).At(0, i * .38 - .5, .28))
        .Group(() => m.Lathe(Flame, [0, -.08, .11, 0, .08, .12, 0, .26]).Ball(Light, .06, .07, .04).At(0, 0, .1)).At(.03, -.32, .33);   // where a button was

    static Sculpture Body(this Sculpture m, Paint paint, Paint hem) =>
        m.Lathe(paint, [.48, -.6, .49, -.55, .37, -.14, .42, .22, .34, .42, .16, .5], round: 1).Scale(1, 1, .66)
            .Band(hem, .5, .09).Scale(1, 1, .67).At(0, -.61);

    static Sculpture Sleeves(this Sculpture m, Paint paint, Paint cuff) =>
        m.Tube(paint, .17, [.26, .3, 0, .46, .12, 0, .56, -.16, 0], .14).Mirror().Rod(cuff, .16, .1).Turn(z: 16).At(.57, -.26).Mirror();

    /// Without sleeves, in two points at the front.
    static Sculpture Vest(this Sculpture m, Paint paint) => m.Puff(paint, .62,
        [0, -.46, .22, -.64, .45, -.44, .36, -.08, .4, .14, .32, .3, .36, .5, .14, .5, -.14, .5, -.36, .5, -.32, .3, -.4, .14, -.36, -.08, -.45, -.44, -.22, -.64], 1);

    static Sculpture Frond(this Sculpture m, Paint paint, double size) =>
        m.Puff(paint, .07, [0, -.36, .15, -.16, .15, .02, 0, .12, -.15, .02, -.15, -.16], 1).Scale(size, size, 1);
}
