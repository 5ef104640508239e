using static Morvex.Forge.Art.Paints;

namespace Morvex.Forge.Art;

static class Footwear
{
    /// One for each tier.
    public static readonly Action<Sculpture, Tier>[] All = [Monsters, Bells, Suede, Flippers, Heels, Clover, Late, Cinders];

    /// Seen from its side, with the toe to the right.
    static Sculpture Shoe(this Sculpture m, Paint paint, Paint sole, Paint rim) => m
        .Puff(paint, .5, [-.36, .05, .4, .05, .56, .16, .4, .28, .14, .36, .04, .46, -.34, .48, -.4, .25], 1)
        .Plate(sole, .3, [-.38, -.02, .5, -.02, .54, .07, -.38, .07]).Group(() => m.Opening(rim, .22)).At(-.15, .37);

    /// A court shoe: low at the toe, high at the heel.
    static Sculpture Pump(this Sculpture m, Paint paint, Paint sole) => m
        .Puff(paint, .38, [-.4, .36, -.1, .2, .2, .02, .56, .02, .64, .1, .5, .22, .24, .28, -.08, .44, -.34, .68, -.44, .62], 1)
        .Lathe(Ink, [.15, 0, 0, .02]).Scale(1.5, 1, .8).Turn(z: -36).At(-.08, .48)
        .Lathe(sole, [.05, -.02, .045, .2, .12, .46], 6).At(-.34, 0);

    /// One behind the other.
    static Sculpture Pair(this Sculpture m, Action<int> shoe) => m.Repeat(2, second => m.Group(() => shoe(second)).At(-.4 * second, 0, -.5 * second));

    /// They have teeth, but small ones.
    static void Monsters(Sculpture m, Tier t) => m.Look(-48, 20).Pair(_ => m
        .Plate(t.Grip, .5, [-.5, -.02, .4, -.02, .46, .08, -.5, .08]).Ball(t.Cloth, .36, .3, .36).At(.16, .24).Lathe(Ink, [.2, 0, 0, .02]).At(-.22, .12)
        .Box(Ink, .08, .1, .4).At(.48, .14)
        .Repeat(2, i => m.Group(() => m.Lathe(Cream, [.08, 0, 0, .22], 6).At(.08, .5).Ball(White, .12).At(.42, .42).Ball(Ink, .06).At(.51, .43)
            .Lathe(White, [.06, 0, 0, -.14], 4).At(.53, .25)).At(0, 0, i * .28 - .14)));

    static void Bells(Sculpture m, Tier t) => m.Look(-28, 24).Pair(second => m
        .Shoe(second == 0 ? t.Cloth : Yellow, t.Grip, second == 0 ? Yellow : t.Cloth)
        .Tube(second == 0 ? t.Cloth : Yellow, .13, [.38, .16, 0, .62, .16, 0, .8, .36, 0, .66, .54, 0], .05).Ball(Gold, .12).At(.58, .56));

    static void Suede(Sculpture m, Tier t) => m.Look(-28, 20).Pair(_ => m
        .Plate(Cream, .5, [-.44, -.06, .56, -.06, .62, .1, .58, .16, -.44, .16], .05).Group(() => m.Shoe(t.Cloth, t.Cloth, t.Trim)).At(0, .14)
        .Repeat(2, i => m.Tube(White, .045, [.12 + i * .12, .42 - i * .04, .2, .14 + i * .12, .58 - i * .06, 0, .12 + i * .12, .42 - i * .04, -.2])));

    static void Flippers(Sculpture m, Tier t) => m.Look(-34, 30).Pair(_ => m
        .Pump(t.Metal, t.Metal)
        .Plate(t.Cloth, .09, [-.3, -.1, .4, -.4, .44, -.12, .54, 0, .44, .12, .4, .4, -.3, .1], .03).Turn(x: 90).At(.62, .06)
        .Ball(White, .12).At(.4, .3));

    static void Heels(Sculpture m, Tier t) => m.Look(-28, 14).Pair(_ => m
        .Pump(t.Cloth, t.Metal).Ball(t.Metal, .18, .12, .2).At(.5, .12)
        .Puff(t.Metal, .14, [0, .05, .24, .2, .24, -.2, 0, -.05, -.24, -.2, -.24, .2], 1).Turn(y: 40, z: -20).At(.24, .36, .1));

    static void Clover(Sculpture m, Tier t) => m.Look(-28, 22).Pair(second => m
        .Puff(Wood, .5, [-.4, -.04, .4, -.04, .6, .16, .7, .42, .46, .36, .2, .42, .04, .4, -.34, .44, -.42, .2], 1).Group(() => m.Opening(t.Cloth, .23)).At(-.14, .32)
        .If(second == 0, () => m.Group(() => m.Clover(t.Cloth)).Turn(y: 24).At(.26, .72, .12)));

    static void Late(Sculpture m, Tier t) => m.Look(-28, 20).Pair(second => m
        .Shoe(t.Cloth, White, t.Trim)
        .Rod(t.Trim, .24, .08).Turn(x: 90).At(-.08, .26, .2).Rod(White, .19, .1).Turn(x: 90).At(-.08, .26, .2)
        .Box(Ink, .04, .15, .04).At(-.08, .26, .31).Box(Ink, .04, .11, .04).Turn(z: -100).At(-.08, .26, .31)
        .Repeat(3, i => m.Lathe(t.Metal, [.06, 0, .05, .1, 0, .5 - i % 2 * .16], 6).Turn(z: 90).At(-.4, .08 + i * .16)));

    static void Cinders(Sculpture m, Tier t) => m.Look(-28, 14).Pair(_ => m
        .Pump(t.Cloth, t.Metal).Puff(Flame, .16, [-.06, -.1, .1, .04, .12, .3, .26, .56, .02, .46, -.08, .84, -.24, .44, -.42, .6, -.4, .2, -.28, -.04], 1).At(-.3, .5, .12)
        .Puff(Light, .1, [0, 0, .1, .14, 0, .4, -.12, .14], 1).At(-.38, .54, .2).Ball(Flame, .1).At(.44, .26));
}
