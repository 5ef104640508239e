using static Morvex.Forge.Art.Paints;

namespace Morvex.Forge.Art;

static class Gloves
{
    /// One for each tier.
    public static readonly Action<Sculpture, Tier>[] All = [Mittens, BerryPickers, Velvet, Sailmakers, Conductors, GreenThumbs, CardTrick, Embers];

    static void Mittens(Sculpture m, Tier t) => m.Look(-15, 5, -16)
        .Group(() => Mitten(m, Red, Cream).Repeat(3, i => m.Dot(Yellow, .05, .05, .03).At(i * .16 - .16, .18 + i % 2 * .12, .19)))
        .Turn(z: -8).At(.2, 0)
        .Group(() => Mitten(m, Blue, Yellow).Box(Cream, .5, .07, .05, soft: .02).At(0, .22, .17))
        .Turn(z: 16).At(-.32, -.02, -.4);

    static Sculpture Mitten(Sculpture m, Paint wool, Paint cuff) => m
        .Puff(wool, .36, [-.24, -.25, .24, -.25, .31, .15, .28, .42, .12, .6, -.12, .6, -.28, .42, -.31, .15])
        .Tube(wool, .11, [.22, -.08, 0, .44, .16, .03]).Ball(wool, .11).At(.44, .16, .03)    // thumb
        .Lathe(cuff, [.2, -.44, .3, -.42, .32, -.24, .22, -.2], round: 1).Scale(1, 1, .75);

    static Sculpture Finger(this Sculpture m, Paint paint, double x, double y, double toX, double toY, double thick = .088) =>
        m.Tube(paint, thick, [x, y, 0, toX, toY, .03]).Ball(paint, thick).At(toX, toY, .03);

    static Sculpture Palm(this Sculpture m, Paint cloth) => m.Puff(cloth, .36, [-.25, -.25, .25, -.25, .3, .2, -.3, .2]);

    /// An open hand without its cuff.
    static Sculpture Hand(this Sculpture m, Paint cloth, Paint fingers, double length = .4) => m.Palm(cloth)
        .Repeat(4, i => m.Finger(fingers, i * .14 - .21, .05, i * .155 - .23, length + (i is 1 or 2 ? .08 : 0))).Finger(cloth, .2, -.08, .42, .16);

    static Sculpture Cuff(this Sculpture m, Paint paint) => m.Lathe(paint, [.2, -.42, .3, -.4, .32, -.24, .22, -.2], round: 1).Scale(1, 1, .75);

    /// One before the other.
    static Sculpture Pair(this Sculpture m, Action<int> glove) =>
        m.Repeat(2, second => m.Group(() => glove(second)).Turn(z: 24 * second - 8).At(.2 - .5 * second, 0, -.4 * second));

    static void BerryPickers(Sculpture m, Tier t) => m.Look(-15, 5, -16)
        .Pair(_ => m.Hand(t.Cloth, Plum).Cuff(Cream))    // stained
        .Ball(Red, .2, .24, .18).At(.1, .02, .3).Lathe(Leaf, [.16, 0, 0, .08], 5).Sharp().At(.1, .2, .3)
        .Repeat(3, i => m.Ball(Blue, .13).At(i * .2 - .24, -.16 - i % 2 * .06, .36 + i % 2 * .06));

    static void Velvet(Sculpture m, Tier t) => m.Look(-15, 5, -16)
        .Pair(second => m.Hand(t.Cloth, t.Cloth, .52).Lathe(t.Cloth, [.3, -.7, .19, -.3, .2, -.16], round: 1).Scale(1, 1, .75)
            .Band(t.Metal, .32, .12).Scale(1, 1, .78).At(0, -.76)
            .If(second == 0, () => m.Ball(White, .15, .14, .15).At(-.08, .58, .03).Ball(Red, .09).At(-.08, .74, .03)));    // other people's cake

    static void Sailmakers(Sculpture m, Tier t) => m.Look(-15, 5, -16)
        .Pair(_ => m.Hand(t.Cloth, t.Cloth).Cuff(White).Band(Blue, .33, .08).Scale(1, 1, .77).At(0, -.36))
        .Group(() => m.Lathe(t.Metal, [0, -.7, .075, -.1, .075, .42, 0, .5]).Ring(t.Metal, .1, .05).At(0, .58)
            .Tube(Red, .045, [0, .58, -.1, 0, .58, .1, .3, .4, .1, .22, 0, .1, .42, -.24, .1])).Turn(z: -48).At(-.06, .06, .3);    // threaded

    static void Conductors(Sculpture m, Tier t) => m.Look(-15, 5, -16)
        .Pair(second => m.Lathe(White, [.24, -.56, .33, -.53, .3, -.2, .22, -.14], round: 1).Scale(1, 1, .75)
        .If(second == 1, () => m.Hand(t.Cloth, t.Cloth))
        .If(second == 0, () => m.Fist(t.Cloth, t.Cloth)
            .Group(() => m.Lathe(White, [.05, 0, .035, .8, 0, .82]).Ball(t.Metal, .11, .15, .11)).Turn(z: -30).At(.1, .22, .1))
        .Repeat(2, i => m.Ball(t.Cloth, .075, .16 - i * .05, .06).At(i * .24 - .14, -.24, .22)));    // the soup got as far as this

    /// They grow in pots.
    static void GreenThumbs(Sculpture m, Tier t) => m.Look(-15, 5, -10).Pair(_ => m
        .Lathe(Clay, [.2, -.62, .27, -.38, .36, -.38, .36, -.22, .24, -.22]).Palm(t.Cloth)
        .Repeat(4, i => m.Finger(t.Cloth, i * .13 - .23, .05, i * .14 - .28, .3 + (i is 1 or 2 ? .06 : 0)))
        .Finger(t.Metal, .2, -.06, .46, .44, .14)
        .Puff(Leaf, .1, [0, 0, .26, .02, .42, .24, .14, .22], 1).At(.48, .54, .03).Puff(Leaf, .1, [0, 0, -.18, .08, -.22, .36, .02, .24], 1).At(.47, .54, .03));

    static void CardTrick(Sculpture m, Tier t) => m.Look(-15, 5, -16).Pair(second => m.Cuff(t.Trim)
        .If(second == 1, () => m.Hand(t.Cloth, t.Cloth))
        .If(second == 0, () => m.Fist(t.Cloth, t.Metal).Repeat(3, i => m.Group(() => m.Plate(White, .03, [-.19, 0, .19, 0, .19, .56, -.19, .56], .01)
            .Puff(i == 1 ? Ink : Red, .05, [0, .14, .1, 0, 0, -.14, -.1, 0], 0).At(0, .36, .02)).Turn(z: 34 - i * 34).At(i * .1 - .1, .16, .1 - i * .04))));

    /// The wrists are crossed.
    static void Embers(Sculpture m, Tier t) => m.Look(-8, 5).Repeat(2, second => m.Group(() => m.Hand(t.Cloth, t.Cloth, .34).Cuff(t.Metal)
        .Repeat(4, i => m.Lathe(Flame, [.03, -.04, .085, .05, .05, .16, 0, .3]).At(i * .155 - .23, i is 1 or 2 ? .5 : .42, .03))
        .Repeat(2, i => m.Box(Flame, .08, .38, .05).At(0, -.19).Turn(z: 90 * i + 45).At(0, 0, second == 0 ? .18 : -.18)))
        .Turn(y: 180 * second, z: 32 - 64 * second).At(.5 * second - .25, 0, -.36 * second));
}
