using static Morvex.Forge.Art.Paints;

namespace Morvex.Forge.Art;

static class Shields
{
    /// One for each tier.
    public static readonly Action<Sculpture, Tier>[] All = [PotLid, FrontDoor, ToyKite, Refusal, Wall, Turtle, Mirror, Tankard];

    static readonly double[] Heater = [0, .62, .3, .55, .56, .62, .54, .05, .34, -.4, 0, -.72, -.34, -.4, -.54, .05, -.56, .62, -.3, .55];

    static void PotLid(Sculpture m, Tier t) => m.Look(-26, 14, 4)
        .Lathe(t.Metal, [.54, -.08, .6, -.05, .59, .01, .5, .03, .48, .08, .3, .13, .28, .17, 0, .19]).Turn(x: 90)
        .Lathe(t.Grip, [.07, .16, .06, .24, .13, .28, .14, .34, .08, .39, 0, .4], round: 1).Turn(x: 90)
        .Group(() => m
            .Tube(t.Trim, .06, [-.16, .56, 0, -.02, .66, 0, .06, .5, 0, 0, -.1, 0])
            .Disc(t.Trim, .25, .14).At(0, -.3, -.06)
            .Disc(Orange, .18, .03).At(0, -.3, .07)).Turn(z: 24).At(.18, .02, .2);             // one ladle left

    static void FrontDoor(Sculpture m, Tier t) => m.Look(-28, 10, 4)
        .Plate(t.Metal, .14, [-.46, -.62, .46, -.62, .46, .3, .32, .53, 0, .63, -.32, .53, -.46, .3]).At(0, 0, -.02)
        .Plate(t.Cloth, .1, [-.115, -.54, .115, -.54, .115, .54, -.115, .54], .02).At(0, 0, .05)
        .Plate(t.Cloth.Times(.8), .1, [.12, -.54, .35, -.54, .35, .37, .12, .51], .02).At(0, 0, .05).Mirror()
        .Box(Gold, .34, .11, .04).At(0, -.3, .1)
        .Box(Ink, .24, .035, .02).At(0, -.26, .135)                                            // for letters
        .Ring(Gold, .13, .04).At(0, .14, .15)
        .Ball(Gold, .07).At(0, .28, .13)
        .Ball(Gold, .08).At(.29, -.08, .15);

    static void ToyKite(Sculpture m, Tier t) => m.Look(-24, 10, -8)
        .Plate(t.Metal, .12, [0, .72, .62, .24, 0, -.5, -.62, .24])
        .Plate(t.Cloth, .08, [0, .57, .48, .23, 0, -.34, -.48, .23]).At(0, 0, .05)
        .Box(Cream, .08, 1, .04).At(0, -.38, .09)
        .Box(Cream, 1, .08, .04).At(0, .19, .09)
        .Jewel(t, .12, 0, .23, .12)
        .Tube(Cream, .035, [0, -.48, 0, .12, -.56, 0, 0, -.7, 0, .14, -.8, 0])
        .Repeat(2, i => m
            .Plate(i == 0 ? Red : Yellow, .06, [0, .03, .18, .11, .18, -.11, 0, -.03, -.18, -.11, -.18, .11]).Turn(z: 20 - i * 40).At(.08, -.57 - i * .19));

    static void Refusal(Sculpture m, Tier t) => m.Look(-28, 10, 6)
        .Plate(t.Metal, .16, Heater, .07, 2)
        .Puff(t.Cloth, .3, Heater).Scale(.84, .84, 1).At(0, 0, .03)
        .Group(() => m
            .Box(White, .36, .3, .1, soft: .05).At(0, -.2)
            .Repeat(4, i => m.Box(White, .085, i is 1 or 2 ? .38 : .3, .09, soft: .035).At(i * .093 - .14, .04))
            .Box(White, .1, .3, .09, soft: .035).Turn(z: -42).At(.13, -.14)
            .Box(t.Metal, .4, .09, .13).At(0, -.28)).At(-.02, .07, .2);

    static void Wall(Sculpture m, Tier t) => m.Look(-28, 10, 4)
        .Plate(t.Metal, .14, [-.52, .45, .52, .45, .52, -.3, 0, -.72, -.52, -.3], .04)
        .Plate(t.Cloth, .14, [-.44, .5, .44, .5, .44, -.26, 0, -.61, -.44, -.26], .02).At(0, 0, .05)
        .Repeat(3, i => m.Box(t.Metal, .27, .26, .2).At(i * .385 - .385, .38, .02))
        .Repeat(5, i => m.Box(t.Cloth.Times(i % 2 == 0 ? 1.3 : .7), .22, .1, .04).At(i % 2 * .44 - .3 + i / 2 % 2 * .18, i / 2 * .14 + .04, .11))
        .Repeat(3, i => m
            .Group(() => m
                .Box(i == 1 ? t.Metal : Cream, .27, .24 + i % 2 * .1, .14)
                .Plate(i == 1 ? t.Grip : t.Metal, .2, [-.18, 0, .18, 0, 0, .19]).At(0, .24 + i % 2 * .1, .03)
                .Box(Light, .1, .12, .03).At(0, .08 + i % 2 * .05, .07)).At(i * .3 - .3, -.34, .17));

    static void Turtle(Sculpture m, Tier t) => m.Look(-28, 10, 6)
        .Ball(Leaf, .16, .2, .14).At(0, .6, .02)
        .Disc(Ink, .04, .03).At(.07, .65, .13).Mirror()
        .Repeat(4, i => m
            .Puff(Leaf, .2, [-.08, -.14, .08, -.14, .17, .12, .06, .26, -.1, .22, -.16, .06], 1).At(0, .56).Turn(z: new[] { 56, -56, 130, -130 }[i]))
        .Lathe(t.Trim, [.5, -.08, .56, -.02, .5, .05], 12).Turn(x: 90)
        .Lathe(t.Cloth, [.5, 0, .44, .13, .27, .23], 6).Sharp().Turn(x: 90)
        .Repeat(6, i => m.Plate(t.Metal, .03, [-.11, -.07, .11, -.07, .15, .07, -.15, .07], .01).Turn(x: -30).At(0, .31, .185).Turn(z: i * 60 + 30))
        .Lathe(t.Metal, [.23, .2, .18, .28], 6).Sharp().Turn(x: 90)
        .Gem(t.Gem, .11).At(0, 0, .28);

    static void Mirror(Sculpture m, Tier t) => m.Look(-28, 10, 6)
        .Disc(t.Metal, .5, .16).Scale(1, 1.25, 1)
        .Lathe(t.Trim, [.43, .13, .4, .19]).Turn(x: 90).Scale(1, 1.25, 1)
        .Lathe(new(0xcfe6f4, Finish.Glass), [.35, .18, .34, .2]).Turn(x: 90).Scale(1, 1.25, 1)
        .Repeat(2, i => m.Box(White, .1 - i * .05, .5, .01, soft: 0).At(0, -.25).Turn(z: -35).At(i * .17 - .09, .06 - i * .08, .2))
        .Repeat(5, i => m
            .Group(() => m
                .Tube(Leaf, .07, [0, -.04, 0, .14, .12, 0, -.02, .32, .06])
                .Ball(Leaf, .1, .09, .09).At(0, .34, .07)).At(0, .56).Turn(z: i * 31 - 62));

    static void Tankard(Sculpture m, Tier t) => m.Look(-28, 10, 4)
        .Tube(t.Metal, .09, [.4, .26, 0, .74, .3, 0, .76, -.16, 0, .38, -.26, 0])
        .Plate(t.Cloth, .2, [-.48, .42, .48, .42, .44, -.3, 0, -.66, -.44, -.3], .07)
        .Repeat(2, i => m.Plate(t.Metal, .25, [-.49, 0, .49, 0, .485, .07, -.485, .07]).At(0, i * -.44 + .24))
        .Repeat(5, i => m.Ball(White, .17, .15, .17).At(i * .21 - .42, .46 + i % 2 * .07))
        .Ball(White, .1, .22, .08).At(-.28, .3, .14)
        .Jewel(t, .16, 0, .02, .12);
}
