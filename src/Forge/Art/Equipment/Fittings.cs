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

    /// Lays a flat part on a rounded front, so wide and so deep.
    public static Sculpture Over(this Sculpture m, double wide, double deep) =>
        m.Bend(p => p with { Z = p.Z + (float)(deep * Math.Sqrt(Math.Max(0, 1 - p.X * p.X / (wide * wide)))) });

    /// A skirt that ends in points: scales, leaves, rags.
    public static Sculpture Jagged(this Sculpture m, Paint paint, int points, double low, double high, double height, double drop) =>
        m.Lathe(paint, [low, 0, high, height], points * 2).Sharp().Bend(p => p.Y > 0 || p.X * p.X + p.Z * p.Z < .001f ? p
            : p with { Y = -(float)(drop * (1 + Math.Cos(Math.Atan2(p.X, p.Z) * points))) });

    /// A round plate that faces the viewer: dials, lids, spots.
    public static Sculpture Disc(this Sculpture m, Paint paint, double radius, double thick) =>
        m.Lathe(paint, [radius, 0, radius, thick * .6, radius * .94, thick]).Turn(x: 90);
}
