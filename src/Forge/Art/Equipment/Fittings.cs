using static Morvex.Forge.Art.Paints;

namespace Morvex.Forge.Art;

/// Parts that several kinds of equipment have.
static class Fittings
{
    /// Four fingers bent into the palm, and the thumb over them.
    public static Sculpture Fist(this Sculpture m, Paint palm, Paint fingers, int first = 0) => m
        .Puff(palm, .5, [-.28, -.18, .28, -.18, .34, .1, .3, .32, -.3, .32, -.34, .1])
        .Repeat(4 - first, i => m.Ball(fingers, .09, .17, .13).At((i + first) * .155 - .23, .1, .22))
        .Tube(fingers, .1, [.33, -.1, .08, .3, -.1, .3, -.04, -.06, .36]).Ball(fingers, .1).At(-.04, -.06, .36);

    /// It faces the viewer, one wide.
    public static Sculpture Daisy(this Sculpture m) => m.Group(() => m
        .Flat(White, [.4, 0, .28, .28, 0, .4, -.28, .28, -.4, 0, -.28, -.28, 0, -.4, .28, -.28])
        .Fine(() => m.Repeat(7, i => m.Ball(White, .15, .28, .1).At(0, .34).Turn(z: i * 360 / 7))).Dot(Yellow, .2, .2, .2));

    /// With four leaves, one wide.
    public static Sculpture Clover(this Sculpture m, Paint paint) => m
        .Repeat(4, i => m.Puff(paint, .12, [0, .03, .19, .22, .23, .36, .15, .46, .05, .44, 0, .32, -.05, .44, -.15, .46, -.23, .36, -.19, .22], 1).Turn(z: i * 90 + 20))
        .Tube(paint, .04, [0, 0, -.02, .1, -.3, -.02, .02, -.42, -.02]).Ball(Gold, .08).At(0, 0, .06);

    /// A stone in its setting, from the third tier on.
    public static Sculpture Jewel(this Sculpture m, Tier t, double size, double x, double y, double z) => m.If(t.Level >= 3, () => m
        .Ball(t.Trim, size * 1.3, size * 1.3, size * .6).At(x, y, z).Gem(t.Gem, size).At(x, y, z + size * .45));

    /// A rolled edge with a dark opening, for footwear.
    public static Sculpture Opening(this Sculpture m, Paint paint, double radius) =>
        m.Lathe(paint, [radius * .75, 0, radius, .04, radius, .14, radius * .8, .17, radius * .7, .1], round: 1).Lathe(Ink, [radius * .78, 0, 0, .02]).At(0, .12);
}
