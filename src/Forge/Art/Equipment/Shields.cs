using static Morvex.Forge.Art.Paints;

namespace Morvex.Forge.Art;

static class Shields
{
    /// One for each tier.
    public static readonly Action<Sculpture, Tier>[] All = [PotLid, FrontDoor, ToyKite, Refusal, Wall, Turtle, Mirror, Tankard];

    static readonly double[] Heater = [0, .62, .3, .55, .56, .62, .54, .05, .34, -.4, 0, -.72, -.34, -.4, -.54, .05, -.56, .62, -.3, .55];

    static void PotLid(Sculpture m, Tier t) => m.Look(-28, 10, 6)
        .Lathe(t.Metal, [.52, -.06, .57, -.03, .56, .03, .48, .05, .4, .12, .14, .2, 0, .21], round: 1).Turn(x: 90)
        .Lathe(t.Trim, [.07, .18, .06, .26, .15, .31, .15, .37, .08, .4]).Turn(x: 90)
        .Puff(Orange, .1, [-.1, .04, .12, .05, .1, -.1, .05, -.13, .03, -.3, -.04, -.3, -.06, -.1], 1).At(.28, -.36, .08);             // soup

    static void FrontDoor(Sculpture m, Tier t) => m.Look(-28, 10, 4)
        .Plate(t.Metal, .14, [-.44, -.62, .44, -.62, .44, .3, .3, .52, 0, .62, -.3, .52, -.44, .3]).At(0, 0, -.02)
        .Repeat(3, i => m.Plate(t.Cloth, .1, [-.11, -.55, .11, -.55, .11, i == 1 ? .54 : i == 0 ? .5 : .4, -.11, i == 1 ? .54 : i == 2 ? .5 : .4], .02).At(i * .235 - .235, 0, .05))
        .Box(Gold, .26, .09, .04).At(.02, -.2, .1)
        .Ring(Gold, .1, .03).At(0, .18, .14).Ball(Gold, .05).At(0, .28, .13)
        .Ball(Gold, .07).At(.3, -.06, .15);

    static void ToyKite(Sculpture m, Tier t) => m.Look(-28, 10, -14)
        .Plate(t.Metal, .12, [0, .66, .5, .22, 0, -.46, -.5, .22])
        .Plate(t.Cloth, .08, [0, .54, .4, .21, 0, -.33, -.4, .21]).At(0, 0, .05)
        .Box(Cream, .06, .92, .04).At(0, -.36, .09).Box(Cream, .84, .06, .04).At(0, .18, .09)
        .Jewel(t, .09, 0, .21, .12)
        .Tube(Cream, .025, [0, -.44, 0, .1, -.58, 0, 0, -.72, 0, .12, -.9, 0]);

    static void Refusal(Sculpture m, Tier t) => m.Look(-28, 10, 6)
        .Plate(t.Metal, .16, Heater, .07, 2).Puff(t.Cloth, .3, Heater).Scale(.82, .82, 1).At(0, 0, .03)
        .Group(() => m.Box(White, .3, .28, .1, soft: .05).At(0, -.2)
            .Repeat(4, i => m.Box(White, .075, i is 1 or 2 ? .34 : .28, .09, soft: .035).At(i * .08 - .12, .04))
            .Box(White, .08, .25, .09, soft: .035).Turn(z: -40).At(.12, -.12)).At(0, .02, .2);

    static void Wall(Sculpture m, Tier t) => m.Look(-28, 10, 4)
        .Box(t.Cloth, 1, 1.02, .16).At(0, -.62)
        .Repeat(3, i => m.Box(t.Cloth, .25, .22, .16).At(i * .375 - .375, .4))
        .Repeat(3, i => m.Box(t.Metal, .29, .07, .22).At(i * .375 - .375, .58))
        .Repeat(8, i => m.Box(t.Cloth.Times(i % 3 == 0 ? 1.25 : .75), .24, .1, .04).At(i % 2 * .5 - .3 + i / 2 % 2 * .14, i / 2 * .15 - .1, .08))
        .Repeat(3, i => m.Group(() => m.Box(i == 1 ? t.Metal : Cream, .27, .3 + i % 2 * .1, .16).Plate(i == 1 ? t.Grip : t.Metal, .2, [-.18, 0, .18, 0, 0, .19]).At(0, .3 + i % 2 * .1, .08)
            .Box(Light, .09, .12, .03).At(0, .1 + i % 2 * .05, .085)).At(i * .3 - .3, -.6, .14));

    static void Turtle(Sculpture m, Tier t) => m.Look(-28, 10, 6)
        .Ball(Leaf, .17, .2, .13).At(0, .6, .02).Dot(Ink, .035, .045, .02).At(.07, .66, .12).Mirror()
        .Ball(Leaf, .13, .2, .09).Turn(z: -50).At(.46, .32).Mirror().Ball(Leaf, .12, .18, .09).Turn(z: -130).At(.42, -.36).Mirror()
        .Lathe(t.Trim, [.5, -.08, .54, -.03, .5, .04], 12).Turn(x: 90)
        .Ball(t.Cloth, .47, .47, .24)
        .Lathe(t.Metal, [.2, 0, .15, .06], 6).Turn(x: 90).At(0, 0, .2)
        .Repeat(6, i => m.Plate(t.Metal, .06, [-.12, .08, .12, .08, .17, .25, 0, .32, -.17, .25]).Turn(x: -38).At(0, .2, .2).Turn(z: i * 60));

    static void Mirror(Sculpture m, Tier t) => m.Look(-28, 10, 6)
        .Disc(t.Metal, .5, .14).Scale(1, 1.2, 1)
        .Disc(t.Trim, .42, .06).Scale(1, 1.2, 1).At(0, 0, .12)
        .Disc(new(0xe4f4f2, Finish.Glass), .36, .02).Scale(1, 1.2, 1).At(0, 0, .18)
        .Box(Shine, .07, .5, .01).At(0, -.25).Turn(z: -35).At(-.06, .04, .2)
        .Repeat(5, i => m.Group(() => m.Tube(Leaf, .055, [0, 0, 0, .1, .12, 0, -.06, .22, 0, .04, .34, .04]).Ball(Leaf, .075, .08, .07).At(.04, .36, .05)).At(0, .54).Turn(z: i * 30 - 60));

    static void Tankard(Sculpture m, Tier t) => m.Look(-28, 10, 4)
        .Tube(t.Metal, .09, [.34, .32, 0, .66, .3, 0, .7, -.1, 0, .36, -.24, 0])
        .Plate(t.Cloth, .2, [-.46, .42, .46, .42, .42, -.3, 0, -.66, -.42, -.3], .07)
        .Repeat(2, i => m.Plate(t.Metal, .26, [-.48, 0, .48, 0, .47, .12, -.47, .12]).At(0, i * -.42 + .24))
        .Repeat(5, i => m.Ball(White, .17, .15, .17).At(i * .21 - .42, .46 + i % 2 * .07))
        .Ball(White, .1, .2, .08).At(-.28, .3, .14)
        .Jewel(t, .14, 0, .04, .14);
}
