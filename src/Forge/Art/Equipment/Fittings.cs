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

    /// A round plate that faces the viewer: a dial, a target, a seal.
    public static Sculpture Disc(this Sculpture m, Paint paint, double radius, double thick) =>
        m.Lathe(paint, [radius, 0, radius, thick * .7, radius * .93, thick]).Turn(x: 90);

    /// A soft star with five points.
    public static Sculpture Starfish(this Sculpture m, Paint paint, double size, double thick) => m
        .Puff(paint, thick, [0, 1, .28, .42, .94, .3, .47, -.17, .58, -.8, 0, -.5, -.58, -.8, -.47, -.17, -.94, .3, -.28, .42], 1).Scale(size, size, 1);
}
