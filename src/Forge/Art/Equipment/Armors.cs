using static Morvex.Forge.Art.Paints;

namespace Morvex.Forge.Art;

static class Armors
{
    static readonly Paint Copper = new(0xe08a56, Finish.Metal);

    /// One for each tier.
    public static readonly Action<Sculpture, Tier>[] All = [Barrel, Cardigan, Breastplate, Lighthouse, Parade, Beetleback, AlarmClock, Dragonhide];

    static void Barrel(Sculpture m, Tier t) => m.Look(-24, 14)
        .Lathe(Wood, [.37, -.56, .45, -.32, .49, -.06, .46, .2, .4, .38, .34, .38, .34, .3], 14).Sharp()
        .Rod(Ink, .345, .02).At(0, .31)
        .Band(t.Metal, .47, .1).At(0, -.42)
        .Band(t.Metal, .485, .1).At(0, .13)
        .Tube(Leather, .06, [.2, .1, .46, .24, .42, .34, .3, .6, .12, .3, .6, -.12, .24, .36, -.34]).Mirror()
        .Dot(Gold, .055, .055, .04).At(.2, .1, .5).Mirror()
        .Group(() => m
            .Tube(Moss, .1, [-.04, .2, 0, 0, .45, 0, .1, .68, 0], .08)
            .Ball(Moss, .08).At(.1, .68)
            .Fine(() => m.Repeat(5, i => m.Ball(Leaf, .025).At(i % 2 * .1 - .03, .36 + i * .07, .085)))).At(-.08, -.02, .12);   // the last pickle

    static void Cardigan(Sculpture m, Tier t) => m.Look(-20, 8)
        .Tube(Copper, .17, [.26, .32, 0, .5, .2, 0, .62, -.1, .04, .62, -.34, .08], .13).Mirror()
        .Lathe(t.Grip, [.12, 0, .155, .02, .155, .12, .12, .14]).At(.62, -.46, .08).Mirror()
        .Lathe(Copper, [.4, -.5, .42, -.4, .41, 0, .42, .2, .34, .42, .18, .5], round: 1).Scale(1, 1, .7)
        .Band(t.Grip, .43, .14).Scale(1, 1, .72).At(0, -.56)
        .Plate(Ink, .04, [-.17, .5, .17, .5, 0, .06]).Over(.42, .24)
        .Tube(t.Grip, .05, [0, -.5, .3, 0, .04, .31, .18, .36, .24, .2, .5, .08]).Mirror()
        .Repeat(3, i => m.Dot(t.Cloth, .06, .06, .05).At(0, i * .17 - .38, .34))
        .Repeat(5, i => m.Ball(Copper, .055, .1, .05).Turn(z: i % 2 * 90 - 45).At(.22, i * .13 - .34, .25).Mirror());

    static void Breastplate(Sculpture m, Tier t) => m.Look(-24, 12)
        .Skirt(t.Metal, t.Trim)
        .Chest(t.Metal)
        .Neck(t.Trim)
        .Shoulder(t.Metal, t.Trim).Mirror()
        .Repeat(2, i => m.Box(Cream, .14, .5, .03).At(0, -.25).Turn(z: i * 90 - 45).At(0, .16, .32 + i * .02))   // the dent is under the plaster
        .Dot(Pink, .05, .05, .02).At(0, .16, .36);

    static void Lighthouse(Sculpture m, Tier t) => m.Look(-24, 12)
        .Skirt(t.Metal, t.Trim)
        .Chest(t.Metal)
        .Neck(t.Trim)
        .Shoulder(t.Metal, t.Trim).Turn(y: 180)
        .Plate(Red, .06, [-.15, 0, .15, 0, .23, .12, -.23, .12]).At(-.06, -.04, .3)
        .Plate(t.Trim, .05, [-.02, 0, -.02, .27, -.2, .02]).At(-.05, .1, .3)
        .Plate(Cream, .05, [.02, 0, .02, .2, .15, .02]).At(-.05, .1, .3)                       // it follows
        .Group(() => m
            .Repeat(3, i => m.Lathe(i % 2 == 0 ? t.Trim : t.Metal, [.23 - i * .025, 0, .205 - i * .025, .16]).At(0, i * .16))
            .Lathe(t.Trim, [.19, .48, .2, .53])
            .Lathe(Light, [.12, .53, .12, .68])
            .Lathe(t.Trim, [.2, .67, 0, .87])).At(.48, .08);

    static void Parade(Sculpture m, Tier t) => m.Look(-24, 12)
        .Lathe(t.Cloth, [.4, -.54, .4, -.2])
        .Band(t.Metal, .43, .1).At(0, -.58)
        .Band(t.Metal, .43, .1).At(0, -.24)                                                    // his drum
        .Repeat(8, i => m.Box(Cream, .05, .4, .03).At(0, -.2).Turn(z: i % 2 * 76 - 38).At(0, -.36, .4).Turn(y: i * 45))
        .Chest(t.Metal)
        .Neck(t.Trim)
        .Jewel(t, .1, 0, .2, .32)
        .Group(() => m
            .Lathe(t.Metal, [.08, 0, .09, .16, .15, .3, .3, .41, .25, .41, .12, .3])
            .Lathe(t.Cloth, [.2, .37, .19, .39])).Turn(z: -55).At(.34, .24).Mirror();

    static void Beetleback(Sculpture m, Tier t) => m.Look(-24, 12)
        .Repeat(3, i => m.Tube(t.Grip, .05, [.3, .24 - i * .24, .1, .6, .3 - i * .26, .12, .7, .08 - i * .25, .16], .03).Mirror())
        .Skirt(t.Grip, t.Grip)
        .Ball(t.Metal, .47, .5, .33).At(0, .02)
        .Tube(t.Grip, .03, [0, .4, .22, 0, .2, .33, 0, -.2, .33, 0, -.44, .14])
        .Repeat(2, i => m.Disc(t.Cloth, .11 - i * .01, .03).At(.21, .16 - i * .27).Over(.47, .32).Mirror())
        .Neck(t.Trim)
        .Group(() => m.Tube(t.Trim, .045, [.2, .44, .1, .3, .66, .12, .5, .72, .12], .03).Ball(t.Trim, .07).At(.5, .72, .12)).Mirror();

    static void AlarmClock(Sculpture m, Tier t) => m.Look(-24, 12)
        .Skirt(t.Metal, t.Trim)
        .Chest(t.Metal)
        .Neck(t.Metal)
        .Disc(t.Trim, .36, .1).At(0, .1, .25)
        .Disc(Paper, .29, .02).At(0, .1, .35)
        .Box(t.Grip, .06, .22, .03).At(0, .1, .355)
        .Box(t.Grip, .06, .17, .03).Turn(z: -120).At(0, .1, .355)
        .Dot(t.Gem, .05, .05, .04).At(0, .1, .37)
        .Group(() => m
            .Ball(t.Trim, .29, .27, .29, 0)
            .Lathe(t.Grip, [.3, -.05, .29, .02])
            .Lathe(t.Trim, [.05, .25, .05, .33])
            .Ball(t.Trim, .07).At(0, .36)).Turn(z: -38).At(.43, .3).Mirror();

    static void Dragonhide(Sculpture m, Tier t) => m.Look(-24, 12)
        .Plate(t.Trim, .06, [.1, -.1, .3, -.16, .4, .06, .62, -.04, .68, .2, .88, .22, .72, .72, .3, .5]).At(0, 0, -.22).Mirror()
        .Repeat(5, i => m.Jagged(t.Metal.Times(1.05 - i % 2 * .2), 8, .47, i == 4 ? .24 : .39, .26, .1).Turn(y: i % 2 * 22.5).Scale(1, 1, .76).At(0, i * .2 - .46))
        .Neck(t.Trim)
        .Tube(t.Trim, .13, [.3, .3, 0, .5, .36, 0, .62, .66, 0], .01).Mirror()
        .Repeat(6, i => m.Ball(White, .05, .09, .03).At(0, .1).Turn(z: i * 60).At(0, .2, .36))
        .Dot(t.Gem, .07, .07, .05).At(0, .2, .37);                                             // from his garden

    static Sculpture Chest(this Sculpture m, Paint paint) =>
        m.Puff(paint, .62, [-.33, -.14, 0, -.2, .33, -.14, .47, .2, .42, .44, .24, .52, -.24, .52, -.42, .44, -.47, .2], 1);

    /// Hoops below the belt.
    static Sculpture Skirt(this Sculpture m, Paint paint, Paint belt) => m
        .Lathe(paint, [.38, -.52, .43, -.48, .41, -.38, .37, -.36, .4, -.33, .36, -.23, .32, -.2]).Scale(1, 1, .76)
        .Band(belt, .39, .09).Scale(1, 1, .8).At(0, -.21);

    static Sculpture Neck(this Sculpture m, Paint paint) => m
        .Lathe(paint, [.24, .44, .26, .5, .25, .58, .19, .61]).Scale(1, 1, .85)
        .Lathe(Ink, [.19, .6, .18, .615]).Scale(1, 1, .85);

    static Sculpture Shoulder(this Sculpture m, Paint paint, Paint rim) =>
        m.Group(() => m.Ball(paint, .26, .24, .27, 0).Lathe(rim, [.27, -.06, .28, 0, .25, .03])).Turn(z: -30).At(.46, .27);
}
