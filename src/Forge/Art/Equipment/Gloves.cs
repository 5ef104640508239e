using static Morvex.Forge.Art.Paints;

namespace Morvex.Forge.Art;

static class Gloves
{
    /// One for each tier.
    public static readonly Action<Sculpture, Tier>[] All = [Mittens, Plain, Plain, Plain, Plain, Plain, Plain, Plain];

    static void Mittens(Sculpture m, Tier t) => m.Look(-15, 5, -16)
        .Group(() => Mitten(m, Red, Cream).Repeat(3, i => m.Dot(Yellow, .05, .05, .03).At(i * .16 - .16, .18 + i % 2 * .12, .19)))
        .Turn(z: -8).At(.2, 0)
        .Group(() => Mitten(m, Blue, Yellow).Box(Cream, .5, .07, .05, soft: .02).At(0, .22, .17))
        .Turn(z: 16).At(-.32, -.02, -.4);

    static Sculpture Mitten(Sculpture m, Paint wool, Paint cuff) => m
        .Puff(wool, .36, [-.24, -.25, .24, -.25, .31, .15, .28, .42, .12, .6, -.12, .6, -.28, .42, -.31, .15])
        .Tube(wool, .11, [.22, -.08, 0, .44, .16, .03]).Ball(wool, .11).At(.44, .16, .03)       // thumb
        .Lathe(cuff, [.2, -.44, .3, -.42, .32, -.24, .22, -.2], round: 1).Scale(1, 1, .75);

    static Sculpture Finger(this Sculpture m, Paint paint, double x, double y, double toX, double toY) =>
        m.Tube(paint, .088, [x, y, 0, toX, toY, .03]).Ball(paint, .088).At(toX, toY, .03);

    static void Plain(Sculpture m, Tier t) => m.Look(-15, 5, -16).Repeat(2, second => m.Group(() => m
        .Puff(t.Cloth, .36, [-.25, -.25, .25, -.25, .3, .2, -.3, .2]).Box(t.Grip, .4, .06, .06).At(0, .04, .15)
        .Repeat(4, i => m.Finger(t.Cloth, i * .14 - .21, .05, i * .155 - .23, i is 1 or 2 ? .48 : .4)).Finger(t.Cloth, .2, -.08, .42, .16)
        .Lathe(t.Metal, [.2, -.42, .3, -.4, .32, -.24, .22, -.2], round: 1).Scale(1, 1, .75))
        .Turn(z: 22 * second - 8).At(.16 - .46 * second, 0, -.4 * second));
}
