using static Morvex.Forge.Art.Paints;

namespace Morvex.Forge.Art;

/// Parts that several kinds of equipment have.
static class Fittings
{
    /// A stone in its setting, from the third tier on.
    public static Sculpture Jewel(this Sculpture m, Tier t, double size, double x, double y, double z) => m.If(t.Level >= 3, () => m
        .Ball(t.Trim, size * 1.3, size * 1.3, size * .6).At(x, y, z).Gem(t.Gem, size).At(x, y, z + size * .45));

    /// A rolled edge with a dark opening, for footwear.
    public static Sculpture Opening(this Sculpture m, Paint paint, double radius) =>
        m.Lathe(paint, [radius * .75, 0, radius, .04, radius, .14, radius * .8, .17, radius * .7, .1], round: 1).Rod(Ink, radius * .75, .05).At(0, .09);

    /// A leaf that grows up from the origin.
    public static Sculpture Leaf(this Sculpture m, Paint paint, double length) =>
        m.Puff(paint, .07, [0, 0, .22, .22, .26, .5, 0, 1, -.26, .5, -.22, .22]).Scale(length, length, 1);

    /// A tied bow that faces the viewer.
    public static Sculpture Bow(this Sculpture m, Paint paint, double size) => m.Group(() => m
        .Puff(paint, .45, [0, -.15, .9, -.55, 1, 0, .9, .55, 0, .15]).Mirror().Box(paint.Times(.85), .34, .44, .5, soft: .1).At(0, -.22)).Scale(size, size, size);

    public static Sculpture Cloud(this Sculpture m, Paint paint, double size) => m.Group(() => m
        .Ball(paint, .55, .5, .45).At(.05, .15).Ball(paint, .4, .36, .4).At(.6, -.05).Ball(paint, .42, .38, .4).At(-.55, -.02), size);

    /// A blossom that faces the viewer.
    public static Sculpture Flower(this Sculpture m, Paint paint, double size) => m.Group(() => m
        .Puff(paint, .1, [.. Enumerable.Range(0, 15).Select(i => (Turn: i / 3 * 1.257 + i % 3 * .42, Far: i % 3 == 2 ? size * .45 : size * 1.1))
            .SelectMany(p => new[] { Math.Sin(p.Turn) * p.Far, Math.Cos(p.Turn) * p.Far })])
        .Ball(paint == Yellow ? Orange : Yellow, size * .34, size * .34, .06).At(0, 0, .05));

    /// An eye on a surface that faces the viewer.
    public static Sculpture Eye(this Sculpture m, double size, double x, double y, double z) => m.Group(() => m
        .Ball(White, size, size, size * .4).Ball(Ink, size * .55, size * .55, size * .3).At(0, 0, size * .25)).At(x, y, z);
}
