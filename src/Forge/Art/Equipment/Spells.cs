using static Morvex.Forge.Art.Paints;

namespace Morvex.Forge.Art;

static class Spells
{
    /// One for each tier.
    public static readonly Action<Sculpture, Tier>[] All =
        [ShoppingList, StickyNote, Blueprint, WetLetter, PermissionSlip, WrittenLeaf, SmallPrint, BurningScroll];

    /// A rolled end between two knobs.
    static Sculpture Roll(this Sculpture m, Paint paper, Paint knobs, double width, double y) => m.Look(-22, 10, -10)
        .Group(() => m.Rod(paper, .12, width).At(0, -width / 2).Rod(knobs, .07, width + .22).At(0, -width / 2 - .11)).Turn(z: 90).At(0, y, .06);

    static Sculpture Lines(this Sculpture m, Paint ink, int count, double width, double y) =>
        m.Repeat(count, i => m.Box(ink, width - .14 * (i % 2), .05, .02, soft: 0).At(-.07 * (i % 2), y - i * .13, .03));

    static void ShoppingList(Sculpture m, Tier t) => m.Look(-22, 10, -10).Box(Paper, .68, 1.24, .04, soft: .01).At(0, -.64)
        .Rod(Cream, .11, .7).Turn(z: 90).At(.35, -.64, .08).Rod(Cream, .07, .7).Turn(z: 90).At(.35, .62, -.03)
        .Repeat(3, i => m.Box(t.Grip, .2, .07, .02, soft: 0).At(.2, .34 - i * .36, .03))
        .Ball(White, .13, .17, .08).At(-.14, .38, .05).Box(White, .17, .16, .1).At(-.14, -.08, .06).Box(Blue, .18, .08, .12).At(-.14, .08, .06)
        .Plate(Gold, .08, [-.18, -.12, .18, -.12, .22, .15, .09, .03, 0, .18, -.09, .03, -.22, .15], .02).At(-.12, -.34, .07);

    static void StickyNote(Sculpture m, Tier t) => m.Look(-22, 10, -10).Plate(t.Cloth, .05, [-.56, -.56, .36, -.56, .56, -.34, .56, .56, -.56, .56], .01)
        .Plate(Leaf, .04, [.36, -.56, .56, -.34, .3, -.28], .01).At(0, 0, .04)
        .Puff(Yellow, .18, [-.34, -.1, -.2, -.3, .2, -.3, .36, -.1, .4, .12, .12, 0, -.1, .02], 1).At(.04, 0, .04).Ball(Yellow, .18, .17, .12).At(-.16, .16, .08)
        .Lathe(Orange, [.07, 0, 0, .18], 6).Turn(z: 90).At(-.3, .13, .1).Dot(Ink, .03, .035, .02).At(-.2, .2, .19)
        .Ball(Red, .1).At(0, .46, .08);

    static void Blueprint(Sculpture m, Tier t) => m.Look(-22, 10, -10).Box(t.Cloth, 1.1, .84, .05, soft: .01).At(0, -.42)
        .Repeat(2, i => m.Rod(t.Grip, .1, .9).At(i * 1.12 - .56, -.45, .05).Rod(White, .06, .92).At(i * 1.12 - .56, -.46, .05))
        .Box(White, .05, .5, .04, soft: .01).At(0, -.38, .03)
        .Repeat(4, i => m.Plate(White, .06, [0, 0, .3, .04, .16, .24], .01).Turn(z: i * 90).At(0, .1, .08)).Ball(t.Gem, .07).At(0, .1, .12);

    static void WetLetter(Sculpture m, Tier t) => m.Look(-22, 10, -10).Repeat(6, i => m.Box(Paper, .82, .19, .05, soft: 0).At(Math.Sin(i * 1.1) * .06, .4 - i * .18))
        .Lines(t.Grip, 3, .5, .34)
        .Tube(t.Cloth, .16, [.5, -.74, .1, .1, -.56, .2, -.5, -.36, .12, -.5, -.1, -.06, .1, -.02, -.1, .6, -.06, .1, .6, .22, .2, .34, .34, .24, .24, .16, .24, .36, .1, .24], .035)
        .Fine(() => m.Repeat(4, i => m.Ball(t.Gem, .07, .05, .05).Turn(z: -26).At(.26 - i * .16, -.58 + i * .055, .29 - i * .015)))
        .Ball(t.Gem, .13).At(-.3, .58, .1).Ball(t.Gem, .09).At(-.06, .7, .1);

    static void PermissionSlip(Sculpture m, Tier t) => m.Look(-22, 10, -10).Box(t.Metal, 1.16, .8, .06, soft: .02).At(0, -.46)
        .Box(Paper, 1, .64, .04, soft: .01).At(0, -.38, .03)
        .Plate(t.Metal, .12, [-.26, 0, .26, 0, .36, .36, .15, .16, 0, .42, -.15, .16, -.36, .36], .04).At(0, .32, .04)
        .Group(() => m.Lines(t.Grip, 3, .66, .12)).At(-.04, 0, .03)
        .Plate(t.Cloth, .05, [-.12, 0, .12, 0, .17, -.4, 0, -.3, -.17, -.4], .01).At(.3, -.32, .08).Disc(t.Gem, .23, .08).At(.3, -.26, .08);

    static void WrittenLeaf(Sculpture m, Tier t) => m.Roll(t.Cloth, t.Trim, .8, -.5)
        .Plate(t.Cloth, .06, [-.38, -.5, .38, -.5, .36, -.2, .56, -.06, .42, .14, .48, .32, .26, .36, .22, .56, 0, .84, -.22, .56, -.26, .36, -.48, .32, -.42, .14, -.56, -.06, -.36, -.2], .02, 1)
        .Tube(t.Metal, .045, [0, -.5, .04, .02, .1, .05, 0, .74, .04], .015)
        .Repeat(3, i => m.Box(Cream, .3, .06, .03).Turn(z: 22).At(.2, i * .21 - .34, .04).Mirror());

    static void SmallPrint(Sculpture m, Tier t) => m.Roll(Cream, t.Trim, .8, .62)
        .Repeat(4, i => m.Group(() => m.Box(Paper, .78, .36, .03, soft: 0)
                .Fine(() => m.Repeat(3, k => m.Box(t.Grip, .6, .03, .02, soft: 0).At(0, .08 + k * .09, .02)))).Turn(x: i % 2 == 0 ? 40 : -40).At(0, .32 - i * .27, i % 2 * .22))
        .Ball(t.Cloth, .27, .24, .2).At(0, -.64, .26)
        .Lathe(t.Trim, [.07, 0, .05, .1, 0, .24], 6).Turn(z: -28).At(.17, -.5, .26).Mirror()  // somebody was waiting there
        .Dot(Light, .06, .07, .03).At(.1, -.62, .45).Mirror().Fine(() => m.Box(Ink, .18, .035, .03).At(0, -.76, .42));

    static void BurningScroll(Sculpture m, Tier t) => m.Roll(Cream, t.Trim, .86, -.52)
        .Plate(Paper, .05, [-.4, -.5, .4, -.5, .4, .2, .2, .04, .06, .24, -.12, .06, -.26, .28, -.4, .14], .01)
        .Lines(t.Grip, 3, .5, -.08)
        .Repeat(3, i => m.Puff(Flame, .14, [-.16, 0, .16, 0, .24, .2, .04, .66, -.04, .36, -.2, .26], 1).Scale(1, i == 1 ? 1.25 : .85, 1).Turn(z: 14 - i * 14).At(i * .3 - .3, .04, .03)
            .Puff(Light, .08, [-.08, 0, .08, 0, .12, .1, .02, .36, -.04, .18, -.1, .12], 1).At(i * .28 - .28, .08, .1));
}
