using static Morvex.Forge.Art.Paints;

namespace Morvex.Forge.Art;

/// Small things that are used up, and curiosities for pictures.
static class Provisions
{
    public static void Sandwich(Sculpture m) => m.Look(-30, 26).Puff(Hide, .7, [-.5, 0, .5, 0, .5, .1, -.5, .1])
        .Puff(Leaf, .8, [-.54, .1, .54, .1, .52, .16, -.52, .16]).Box(Yellow, .92, .05, .66).At(0, .15).Box(Red, .86, .07, .6).At(0, .2)
        .Puff(Hide, .72, [-.5, .26, .5, .26, .4, .48, -.4, .48], 2);
    public static void Lunchbox(Sculpture m) => m.Look(-30, 22).Box(Red, 1, .5, .6, soft: .08).Box(0xe8705e, 1.04, .2, .64, soft: .08).At(0, .42)
        .Tube(Iron, .04, [-.25, .6, 0, -.2, .82, 0, .2, .82, 0, .25, .6, 0]).Box(Gold, .16, .16, .05).At(0, .36, .32).Dot(White, .1, .1, .02).At(-.3, .25, .31);
    public static void Tea(Sculpture m) => m.Look(-25, 24).Lathe(White, [.3, 0, .42, .03, .44, .06])
        .Lathe(Teal, [.16, .05, .28, .2, .33, .46, .29, .46, .26, .4], round: 1).Rod(0xb8693a, .27, .02).At(0, .4).Ring(Teal, .12, .035).At(.4, .3)
        .Repeat(2, i => m.Tube(White, .03, [i * .16 - .08, .5, 0, i * .16 - .02, .65, 0, i * .16 - .1, .8, 0], .01));
    public static void Teapot(Sculpture m) => m.Look(-20, 14).Ball(Red, .42, .36, .42).At(0, .38).Lathe(Red, [.28, .62, .2, .74, 0, .77]).Ball(Gold, .07).At(0, .82)
        .Tube(Red, .1, [.32, .32, 0, .56, .42, 0, .66, .68, 0], .06).Tube(Red, .05, [-.32, .6, 0, -.66, .6, 0, -.6, .25, 0, -.34, .24, 0])
        .Dot(Ink, .05, .06, .02).At(.13, .44, .41).Mirror().Box(Ink, .14, .035, .03).Turn(z: 24).At(.13, .54, .4).Mirror();
    public static void Bandage(Sculpture m) => m.Look(-30, 20).Rod(White, .34, .4).Turn(x: 90).At(0, .34).Rod(Cream, .12, .42).Turn(x: 90).At(0, .34, -.01)
        .Box(White, .8, .05, .4).At(.4, 0, .2).Box(Red, .2, .02, .07).At(.55, .05, .2).Box(Red, .07, .02, .2).At(.55, .05, .2);
    public static void Thread(Sculpture m) => m.Look(-25, 20, 8).Rod(Wood, .3, .1).Rod(Wood, .3, .1).At(0, .62).Rod(0xb55cf2, .24, .54).At(0, .09)
        .Repeat(5, i => m.Band(0xc98af8, .25, .06).At(0, .12 + i * .1)).Tube(0xb55cf2, .025, [.22, .2, .1, .5, .1, .2, .6, .4, .1]).Star(Light, .1).At(.6, .5, .1);
    public static void Apron(Sculpture m) => m.Look(-15, 6).Puff(Teal, .2, [-.42, -.55, .42, -.55, .46, 0, .22, .1, .2, .5, -.2, .5, -.22, .1, -.46, 0], 1)
        .Tube(Cream, .035, [-.18, .48, 0, -.1, .76, 0, .1, .76, 0, .18, .48, 0]).Box(Cream, .46, .22, .05).At(0, -.32, .1)
        .Tube(Cream, .03, [.42, 0, 0, .66, -.06, 0, .7, -.25, 0]).Mirror();
    public static void Dice(Sculpture m, Paint paint) => m.Look(-30, 24).Repeat(2, i => m.Group(() => m.Box(paint, .5, .5, .5, soft: .07)
        .Dot(Ink, .07, .07, .02).At(0, .25, .25).Dot(Ink, .055, .055, .02).At(.14, .11, .25).Dot(Ink, .055, .055, .02).At(-.14, .39, .25)
        .Repeat(2, k => m.Dot(Ink, .055, .055, .02).Turn(x: -90).At(k * .24 - .12, .5, k * .24 - .12))).Turn(y: i * 36).At(i * .62 - .3, 0, i * .2));
    public static void Purse(Sculpture m) => m.Look(-20, 16).Lathe(Leather, [.3, 0, .5, .12, .48, .4, .24, .62, .3, .76], round: 1).Band(Gold, .27, .09).At(0, .58)
        .Repeat(4, i => m.Rod(Gold, .16, .06).Turn(x: i * 20).At(i * .24 - .3, .02 + i % 2 * .05, .5)).Dot(Gold, .13, .13, .03).At(0, .3, .5);
    public static void Diary(Sculpture m) => m.Group(() => Books.Journal(m, Tier.All[4]))
        .Puff(Cream, .05, [0, 0, .1, .3, .06, .7, 0, .84, -.06, .7, -.1, .3]).Turn(z: -30).At(.3, .3, .3).Look(-28, 18, -8);
    public static void Ship(Sculpture m) => m.Look(-25, 12).Puff(Wood, .46, [-.5, .3, .6, .34, .4, .02, -.36, 0], 1).Box(Pale, .95, .05, .4).At(0, .27)
        .Rod(Oak, .035, 1.1).At(0, .28).Puff(White, .2, [-.04, .45, .44, .5, .36, .82, -.04, 1.2], 1).At(.06, 0, .04)
        .Puff(Cream, .16, [-.06, .45, -.42, .48, -.06, 1.1], 1).Plate(Red, .03, [0, 0, .26, .07, 0, .14]).At(0, 1.26);

    // What heroes eat before a fight, in the colours of their trades.
    public static void Chilli(Sculpture m) => m.Look(-15, 26).Lathe(Red, [.2, 0, .24, .04, .44, .2, .5, .42, .45, .42, .42, .34], round: 1)
        .Band(Cream, .49, .07).At(0, .25)
        .Ball(0x8a3322, .43, .1, .43).At(0, .35)
        .Repeat(5, i => m.Ball(i % 2 == 0 ? 0xb5532eu : Yellow, .09, .07, .09).At(Math.Sin(i * 1.9) * .26, .43, Math.Cos(i * 1.9) * .26))
        .Tube(new(0xe8392c, Finish.Satin), .13, [-.06, .36, .05, .06, .72, .05, .3, .96, .05], .02).Tube(Moss, .04, [-.06, .42, .16, -.16, .6, .2]);
    public static void Cordial(Sculpture m) => m.Look(-12, 12, 6).Lathe(Sapphire, [.24, -.52, .34, -.46, .34, -.06, .14, .1, .12, .3], round: 1)
        .Rod(Pale, .11, .18, .14).At(0, .32).Band(Steel, .16, .08).At(0, .2)
        .Plate(Steel, .08, [0, .24, .22, .18, .2, -.08, 0, -.26, -.2, -.08, -.22, .18], .03, 1).At(0, -.22, .34).Box(Blue, .07, .32, .04).At(0, -.4, .39)
        .Box(Blue, .26, .07, .04).At(0, -.2, .39);
    public static void TrailMix(Sculpture m) => m.Look(-15, 18).Lathe(Moss, [.3, 0, .42, .08, .44, .34, .34, .56, .42, .72, .36, .72, .3, .6], round: 1)
        .Band(Yellow, .37, .07).At(0, .5)
        .Repeat(9, i => m.Ball(new[] { Hide, Dark, Red, Pale }[i % 4], .13, .11, .13).At(Math.Sin(i * 2.4) * .09 * Math.Sqrt(i), .84 - i * .012, Math.Cos(i * 2.4) * .09 * Math.Sqrt(i)))
        .Puff(Leaf, .08, [0, .2, .14, .04, .1, -.14, -.1, -.14, -.14, .04]).At(0, .26, .43);
    public static void Coffee(Sculpture m) => m.Look(-15, 18).Lathe(Plum, [.28, 0, .36, .04, .38, .66, .33, .66, .3, .56], round: 1)
        .Rod(0x5a3424, .32, .02).At(0, .6).Ring(Plum, .17, .055).At(.46, .34)
        .Disc(White, .14, .05).At(-.14, .42, .34).Disc(White, .14, .05).At(.14, .42, .34).Dot(Ink, .07, .08, .03).At(-.13, .42, .39)
        .Dot(Ink, .07, .08, .03).At(.13, .42, .39)   // an owl that is wide awake
        .Lathe(Orange, [.06, 0, 0, .15], 5).Turn(x: 160).At(0, .36, .4).Puff(Plum, .1, [0, 0, .12, .02, .14, .2]).At(.18, .62, .28).Mirror()
        .Repeat(2, i => m.Tube(White, .035, [i * .2 - .1, .7, 0, i * .2 - .02, .86, 0, i * .2 - .12, 1.02, 0], .01));
    public static void SecondTea(Sculpture m) => m.Look(-20, 24).Repeat(2, i => m.Group(() => m.Lathe(White, [.26, 0, .42, .03, .45, .07])
            .Lathe(i == 0 ? Yellow : Orange, [.17, .05, .3, .16, .34, .4, .3, .4, .27, .34], round: 1)
            .Ring(i == 0 ? Yellow : Orange, .11, .04).At(.4, .24)).At(i * .05, i * .44))
        .Rod(0xb8693a, .28, .02).At(.05, .79).Tube(White, .02, [.12, .83, .3, .16, .6, .37]).Box(Leaf, .16, .16, .03).At(.17, .46, .37);
    public static void Crisps(Sculpture m) => m.Look(-14, 10, 8)
        .Repeat(4, i => m.Ball(Yellow, .2, .17, .035).Turn(20, 20 - i * 20, i * 30 - 40).At(i * .19 - .28, .62 + i % 2 * .1, .02 * i))
        .Puff(0x2f6f74, .42, [-.42, -.6, .42, -.6, .4, 0, .44, .56, -.44, .56, -.4, 0], 1).Box(0x24565a, .86, .09, .06).At(0, -.64)
        .Disc(Cream, .24, .05).At(0, -.06, .19).Tube(Ink, .025, [.05, .02, .25, .1, -.02, .26, .15, .02, .25]).Mirror().Box(Ink, .12, .03, .03).At(0, -.16, .24);
}
