using static Morvex.Forge.Art.Paints;

namespace Morvex.Forge.Art;

static class Staves
{
    /// One for each tier.
    public static readonly Action<Sculpture, Tier>[] All = [HauntedCane, Crutch, HouseCloud, BathTide, PointingHand, OakBranch, SpeechBubble, DragonPerch];

    static Sculpture Shaft(this Sculpture m, Tier t) => m
        .Tube(t.Grip, .075, [0, -.66, 0, .03, -.2, 0, 0, .7, 0], .095).Ball(t.Trim, .11).At(0, -.64).Ball(t.Trim, .15, .07, .15).At(0, .48);

    static void HauntedCane(Sculpture m, Tier t) => m.Look(-15, 0, -40)
        .Tube(t.Grip, .075, [0, -.8, 0, 0, .8, 0, .02, 1.24, 0, .4, 1.26, 0, .42, .9, 0])
        .Lathe(0xeef6ff, [.3, 0, .24, .2, .22, .4, 0, .6], round: 1).Scale(1, 1, .7).At(-.04, .3, .14)
        .Dot(Ink, .045, .07, .02).At(-.11, .64, .28).Dot(Ink, .045, .07, .02).At(.05, .64, .28).Dot(Ink, .04, .04, .02).At(-.03, .52, .3);

    static void Crutch(Sculpture m, Tier t) => m.Look(-15, 0, -40)
        .Tube(Wood, .07, [0, -.8, 0, .02, -.3, 0, .25, .2, 0, .27, 1, 0]).Mirror().Rod(t.Trim, .1, .14).At(0, -.86)
        .Puff(t.Cloth, .28, [-.44, 0, -.36, -.13, .36, -.13, .44, 0, .36, .15, -.36, .15]).At(0, 1.04).Rod(t.Grip, .07, .5).Turn(z: 90).At(.25, .34)
        .Star(Light, .27).At(0, .62);                                                           // the magic so far

    static void HouseCloud(Sculpture m, Tier t) => m.Look(-15, 0, -40)
        .Shaft(t).Cloud(White, .56).At(0, .92)
        .Ball(Yellow, .24).At(.34, 1.2, -.16).Repeat(6, i => m.Lathe(Yellow, [.1, .2, 0, .42], 3).Turn(z: i * 45 - 150)).At(.34, 1.2, -.16)
        .Repeat(3, i => m.Lathe(t.Gem, [0, 0, .1, .11, 0, .34], 4).At(i * .3 - .3, .42, .14));

    static void BathTide(Sculpture m, Tier t) => m.Look(-15, 0, -40)
        .Shaft(t).Tube(t.Trim, .2, [.34, .62, 0, -.34, .62, 0, -.5, 1.1, 0, -.1, 1.42, 0, .2, 1.26, 0], .09)
        .Ball(White, .14).At(.22, 1.24).Ball(White, .12).At(.04, 1.4, .04)
        .Ball(Yellow, .24, .17, .18).At(.06, .88, .08).Ball(Yellow, .15).At(.2, 1.06, .1).Ball(Orange, .1, .04, .07).At(.36, 1.04, .1)
        .Fine(() => m.Dot(Ink, .03, .035, .02).At(.23, 1.1, .24));

    static void PointingHand(Sculpture m, Tier t) => m.Look(-15, 0, -40)
        .Shaft(t).Lathe(t.Metal, [.14, 0, .22, .02, .24, .18, .18, .2]).At(0, .56)
        .Puff(White, .3, [-.2, -.18, .2, -.18, .24, .1, .14, .2, -.2, .2]).At(0, .92).Tube(White, .085, [-.12, 1, 0, -.12, 1.42, 0]).Ball(White, .085).At(-.12, 1.42)
        .Repeat(3, i => m.Ball(White, .08, .1, .1).At(i * .13, 1.04, .1)).Tube(White, .075, [-.2, .84, .1, .05, .88, .2]);

    static void OakBranch(Sculpture m, Tier t) => m.Look(-15, 0, -40)
        .Tube(Oak, .08, [0, -.8, 0, .08, -.3, 0, -.06, .2, 0, 0, .6, 0], .1)
        .Tube(Oak, .08, [0, .52, 0, .3, .64, 0, .34, 1, 0], .04).Tube(Oak, .08, [0, .52, 0, -.3, .6, 0, -.36, .9, 0], .04)
        .Lathe(t.Trim, [0, 0, .1, .06, .23, .3, .2, .46]).At(0, .62).Lathe(Dark, [.27, 0, .29, .1, .14, .26, .05, .28, .04, .4]).At(0, 1.02)
        .Leaf(t.Metal, .46).Turn(z: -52).At(.3, .92, .06).Leaf(t.Metal, .4).Turn(z: 60).At(-.3, .82, .06).Leaf(t.Cloth, .3).Turn(z: 70).At(-.02, .18, .06);

    static void SpeechBubble(Sculpture m, Tier t) => m.Look(-15, 0, -40)
        .Shaft(t).Puff(White, .26, [-.36, -.72, 0, -.36, .4, -.34, .55, -.2, .55, .22, .4, .36, -.4, .36, -.55, .22, -.55, -.2, -.42, -.34]).At(.15, 1.16)
        .Repeat(3, i => m.Ball(t.Cloth, .1).At(i * .27 - .12, 1.17, .1));

    static void DragonPerch(Sculpture m, Tier t) => m.Look(-15, 0, -40)
        .Shaft(t).Tube(t.Trim, .08, [-.36, .66, 0, .36, .66, 0])
        .Ball(t.Metal, .26, .3, .22).At(0, .98).Fine(() => m.Ball(Cream, .17, .22, .1).At(.03, .94, .15))
        .Ball(t.Metal, .26, .23, .24).At(.08, 1.38, .06).Ball(t.Metal, .17, .12, .17).At(.24, 1.3, .15).Eye(.075, .12, 1.45, .26)
        .Lathe(t.Trim, [.07, 0, 0, .24], 4).Turn(z: 24).At(-.02, 1.54).Lathe(t.Trim, [.07, 0, 0, .24], 4).Turn(z: 4).At(.14, 1.56)
        .Plate(Plum, .05, [0, 0, .16, .32, .46, .34, .38, .1, .42, -.1, .18, -.12]).At(.16, .98, -.1).Mirror()
        .Tube(t.Metal, .11, [-.06, .82, -.04, -.28, .6, .06, -.18, .28, .1, .1, .24, .1], .02);
}
