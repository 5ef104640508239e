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
}
