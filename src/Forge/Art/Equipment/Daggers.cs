using static Morvex.Forge.Art.Paints;

namespace Morvex.Forge.Art;

static class Daggers
{
    /// One for each tier.
    public static readonly Action<Sculpture, Tier>[] All = [ButterKnife, PocketKnife, LetterOpener, KeyDagger, PricedDagger, Thorn, TwoMinds, MilkTooth];

    static void ButterKnife(Sculpture m, Tier t) => m.Look(-20, 0, -42)
        .Plate(Steel, .05, [-.07, 0, .07, 0, .2, .16, .22, .6, .14, .78, 0, .82, -.08, .72], round: 1).At(0, .42)
        .Box(Cream, .17, .56, .12, soft: .06).At(0, -.2)
        .Rod(Gold, .09, .09).At(0, .34)
        .Repeat(2, i => m.Dot(Gold, .028, .028, .02).At(0, i * .2 - .04, .06))                  // rivets
        .Box(Yellow, .24, .24, .13, soft: .04).Turn(z: 24).At(.12, .82, .08);                   // butter

    static void PocketKnife(Sculpture m, Tier t) => m.Look(-20, 0, -26)
        .Group(() => m.Plate(t.Metal, .08, [-.18, 0, .13, 0, .18, .4, .12, .64, -.16, 1, -.2, .5])
            .Box(Ink, .05, .24, .02, soft: .01).Turn(z: 4).At(.05, .34, .04))                   // for the thumbnail
        .Turn(z: -46).At(0, .32)
        .Tube(t.Trim, .045, [-.04, .3, -.04, -.26, .5, -.04, -.16, .62, -.04, -.36, .66, -.04, -.28, .8, -.04, -.44, .84, -.04], .02)  // and a corkscrew
        .Group(() => m.Puff(t.Grip, .28, [-.17, -.38, .1, -.4, .21, -.2, .19, .26, .12, .42, -.13, .42, -.22, .26, -.2, -.2])
            .Rod(t.Trim, .11, .31).Turn(x: 90).At(0, .3, -.15)                                  // hinge
            .Tube(t.Metal, .055, [0, .14, .1, 0, .12, .21, 0, -.1, .21, .02, -.3, .16]))        // pocket clip
        .Turn(z: 18);

    static void LetterOpener(Sculpture m, Tier t) => m.Look(-20, 0, -42)
        .Lathe(t.Metal, [.1, 0, .13, .5, 0, .92], 4).Sharp().Scale(1, 1, .4).At(0, .2)
        .Tube(Light, .1, [0, .16, 0, .2, .18, 0, .33, .3, 0, .33, .46, 0], .02).Mirror()        // a crescent moon
        .Rod(t.Grip, .08, .36, .07).At(0, -.2).Ball(t.Trim, .1).At(0, -.2)
        .Group(() => m.Box(Paper, .64, .44, .05, soft: .01)
            .Tube(Wood, .018, [-.3, .42, .03, 0, .18, .04, .3, .42, .03]).Dot(Red, .09, .09, .03).At(0, .19, .03))
        .Turn(x: 28, z: 14).At(.04, .5, -.08);

    static void KeyDagger(Sculpture m, Tier t) => m.Look(-20, 0, -42)
        .Blade(t.Metal, .15, .84).At(0, .24)
        .Repeat(2, i => m.Box(t.Metal, .2, .11, .09, soft: .02).At(.18, .48 + i * .19))         // it opens the back door
        .Rod(t.Trim, .13, .1).At(0, .17).Rod(t.Grip, .075, .2).At(0, 0)
        .Ring(t.Trim, .17, .06).At(0, -.2).Jewel(t, .07, 0, .22, .1);

    static void PricedDagger(Sculpture m, Tier t) => m.Look(-20, 0, -42)
        .Lathe(t.Metal, [.28, 0, .23, .4, 0, .88], 4).Sharp().Scale(1, 1, .35).At(0, .26)
        .Lathe(t.Trim, [.2, .1, .26, .16, .26, .26, .18, .2]).Scale(1, 1, .6)                   // a baron's coronet
        .Repeat(5, i => m.Ball(White, .07).At(i * .14 - .28, .32 - Math.Abs(i - 2) * .015, .1 - Math.Abs(i - 2) * .04))
        .Rod(t.Grip, .085, .32).At(0, -.18).Ball(t.Metal, .12).At(0, -.2)
        .Tube(Cream, .025, [.2, .2, .06, .36, .16, .1, .42, .02, .08])
        .Group(() => m.Plate(Paper, .05, [-.17, -.38, .17, -.38, .17, 0, .07, .1, -.07, .1, -.17, 0])
            .Fine(() => m.Dot(Ink, .035, .035, .02).At(0, .02, .025)).Repeat(2, i => m.Box(Red, .2 - i * .06, .06, .02, soft: 0).At(i * -.03, -.14 - i * .11, .03)))
        .Turn(z: 38).At(.42, .02, .08);

    static void Thorn(Sculpture m, Tier t) => m.Look(-20, 0, -54)
        .Lathe(t.Metal, [.22, 0, .18, .3, .1, .62, 0, .95]).Scale(1, 1, .7).Bend(p => p with { X = p.X - p.Y * p.Y * .5f }).At(.03, .24)
        .Repeat(3, i => m.Ball(Rose, .2, .07, .15).Turn(z: 32).At(.18, .2).Turn(y: i * 72 - 164))                   // a rose
        .Tube(Moss, .08, [0, .2, 0, .03, 0, 0, -.04, -.3, 0], .06)
        .Leaf(t.Cloth, .36).Turn(z: -62).At(.02, -.06).Leaf(t.Cloth, .34).Turn(z: 64).At(0, -.16);

    static void TwoMinds(Sculpture m, Tier t) => m.Look(-20, 0, -42)
        .Blade(t.Metal, .15, .86).Turn(z: -10).At(.06, .24)
        .Blade(t.Gem, .11, .6).Turn(z: 24).At(-.06, .24)                                        // it is there a moment earlier
        .Cloud(White, .31).At(0, .17)
        .Rod(t.Grip, .075, .26).At(0, -.14).Ball(t.Trim, .1).At(0, -.16);

    static void MilkTooth(Sculpture m, Tier t) => m.Look(-20, 0, -34)
        .Lathe(Cream, [.2, 0, .27, .12, .25, .34, .15, .7, 0, .98], round: 1).Scale(1, 1, .7).Bend(p => p with { X = p.X + p.Y * p.Y * .5f }).At(0, .22)
        .Repeat(5, i => m.Lathe(i % 2 == 0 ? Flame : t.Gem, [.1, 0, .09, .1, 0, .4 - i % 2 * .1]).Scale(1, 1, .6)
            .Turn(z: 40 - i * 20).At(i * .1 - .2, .2, i % 2 * .05 + .12))                       // embers
        .Rod(t.Metal, .22, .12).Scale(1, 1, .8).At(0, .12)
        .Rod(t.Grip, .09, .34).At(0, -.2).Ball(t.Trim, .13).At(0, -.2);
}
