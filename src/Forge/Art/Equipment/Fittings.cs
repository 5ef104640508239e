using static Morvex.Forge.Art.Paints;

namespace Morvex.Forge.Art;

/// <summary>Parts that several kinds of equipment have.</summary>
static class Fittings
{
    /// <summary>A stone in its setting, from the third tier on.</summary>
    public static Sculpture Jewel(this Sculpture m, Tier t, double size, double x, double y, double z) => m.If(t.Level >= 3, () => m
        .Ball(t.Trim, size * 1.3, size * 1.3, size * .6).At(x, y, z).Gem(t.Gem, size).At(x, y, z + size * .45));

    /// <summary>A rolled edge with a dark opening, for footwear.</summary>
    public static Sculpture Opening(this Sculpture m, Paint paint, double radius) =>
        m.Lathe(paint, [radius * .75, 0, radius, .04, radius, .14, radius * .8, .17, radius * .7, .1], round: 1).Lathe(Ink, [radius * .78, 0, 0, .02]).At(0, .12);

    /// <summary>A leaf that grows up from the origin.</summary>
    public static Sculpture Leaf(this Sculpture m, Paint paint, double length) =>
        m.Puff(paint, .07, [0, 0, .22, .22, .26, .5, 0, 1, -.26, .5, -.22, .22]).Scale(length, length, 1);

    /// <summary>A tied bow that faces the viewer.</summary>
    public static Sculpture Bow(this Sculpture m, Paint paint, double size) => m.Group(() => m
        .Puff(paint, .45, [0, -.15, .9, -.55, 1, 0, .9, .55, 0, .15]).Mirror().Box(paint.Times(.85), .34, .44, .5, soft: .1).At(0, -.22)).Scale(size, size, size);

    public static Sculpture Cloud(this Sculpture m, Paint paint, double size) => m.Group(() => m
        .Ball(paint, .55, .5, .45).At(.05, .15).Ball(paint, .4, .36, .4).At(.6, -.05).Ball(paint, .42, .38, .4).At(-.55, -.02), size);

    /// <summary>A blossom that faces the viewer.</summary>
    public static Sculpture Flower(this Sculpture m, Paint paint, double size) => m.Group(() => m
        .Puff(paint, .1, [.. Enumerable.Range(0, 15).Select(i => (Turn: i / 3 * 1.257 + i % 3 * .42, Far: i % 3 == 2 ? size * .45 : size * 1.1))
            .SelectMany(p => new[] { Math.Sin(p.Turn) * p.Far, Math.Cos(p.Turn) * p.Far })])
        .Ball(paint == Yellow ? Orange : Yellow, size * .34, size * .34, .06).At(0, 0, .05));

    /// <summary>An eye on a surface that faces the viewer.</summary>
    public static Sculpture Eye(this Sculpture m, double size, double x, double y, double z) => m.Group(() => m
        .Ball(White, size, size, size * .4).Ball(Ink, size * .55, size * .55, size * .3).At(0, 0, size * .25)).At(x, y, z);

    /// <summary>A round plate that faces the viewer: a dial, a target, a seal.</summary>
    public static Sculpture Disc(this Sculpture m, Paint paint, double radius, double thick) =>
        m.Lathe(paint, [radius, 0, radius, thick * .7, radius * .93, thick]).Turn(x: 90);

    /// <summary>
    /// Curves a flat part to fit a rounded front. Its middle moves forward by `deep`, and the points `wide` to either side stay where they are.
    /// </summary>
    public static Sculpture Over(this Sculpture m, double wide, double deep) =>
        m.Bend(p => p with { Z = p.Z + (float)(deep * Math.Sqrt(Math.Max(0, 1 - p.X * p.X / (wide * wide)))) });

    /// <summary>A skirt that ends in points: scales, leaves, rags.</summary>
    public static Sculpture Jagged(this Sculpture m, Paint paint, int points, double low, double high, double height, double drop) =>
        m.Lathe(paint, [low, 0, high, height], points * 2).Sharp().Bend(p => p.Y > 0 || p.X * p.X + p.Z * p.Z < .001f ? p
            : p with { Y = -(float)(drop * (1 + Math.Cos(Math.Atan2(p.X, p.Z) * points))) });

    /// <summary>Four fingers bent into the palm, and the thumb over them.</summary>
    public static Sculpture Fist(this Sculpture m, Paint palm, Paint fingers, int first = 0) => m
        .Puff(palm, .5, [-.28, -.18, .28, -.18, .34, .1, .3, .32, -.3, .32, -.34, .1])
        .Repeat(4 - first, i => m.Ball(fingers, .09, .17, .13).At((i + first) * .155 - .23, .1, .22))
        .Tube(fingers, .1, [.33, -.1, .08, .3, -.1, .3, -.04, -.06, .36]).Ball(fingers, .1).At(-.04, -.06, .36);

    /// <summary>A daisy that faces the viewer, about one unit wide.</summary>
    public static Sculpture Daisy(this Sculpture m) => m.Group(() => m
        .Flat(White, [.4, 0, .28, .28, 0, .4, -.28, .28, -.4, 0, -.28, -.28, 0, -.4, .28, -.28])
        .Fine(() => m.Repeat(7, i => m.Ball(White, .15, .28, .1).At(0, .34).Turn(z: i * 360 / 7))).Dot(Yellow, .2, .2, .2));

    /// <summary>A soft star with five points.</summary>
    public static Sculpture Starfish(this Sculpture m, Paint paint, double size, double thick) => m
        .Puff(paint, thick, [0, 1, .28, .42, .94, .3, .47, -.17, .58, -.8, 0, -.5, -.58, -.8, -.47, -.17, -.94, .3, -.28, .42], 1).Scale(size, size, 1);

    /// <summary>A four-leaf clover, about one unit wide.</summary>
    public static Sculpture Clover(this Sculpture m, Paint paint) => m
        .Repeat(4, i => m.Puff(paint, .12, [0, .03, .19, .22, .23, .36, .15, .46, .05, .44, 0, .32, -.05, .44, -.15, .46, -.23, .36, -.19, .22], 1).Turn(z: i * 90 + 20))
        .Tube(paint, .04, [0, 0, -.02, .1, -.3, -.02, .02, -.42, -.02]).Ball(Gold, .08).At(0, 0, .06);

    /// <summary>The head of a sleeping dragon, looking to the right.</summary>
    public static Sculpture Drake(this Sculpture m, Paint skin, Paint horns) => m.Group(() => m
        .Puff(skin, .4, [-.22, .06, -.06, .24, .14, .2, .26, .08, .48, .12, .58, .02, .54, -.12, .2, -.16, -.12, -.16], 1)
        .Tube(horns, .08, [-.04, .18, .08, -.2, .36, .1, -.42, .38, .1], .01).Tube(Ink, .028, [.04, .06, .19, .12, .0, .2, .2, .04, .18])
        .Fine(() => m.Dot(Ink, .03, .025, .03).At(.46, .04, .1)));

    /// <summary>Paint of a weapon's handle. The dragon tier's black is lightened, or it would vanish in small pictures.</summary>
    public static Paint Handle(this Tier t) => t.Level < 8 ? t.Grip : new(0x6f5a5e, Finish.Metal);

    /// <summary>Paint of the knob at the end of a handle.</summary>
    public static Paint Knob(this Tier t) => t.Level < 8 ? t.Trim : t.Metal;

    /// <summary>A round patch that faces the viewer.</summary>
    public static Sculpture Spot(this Sculpture m, Paint paint, double radius, int sides = 10) =>
        m.Flat(paint, [.. Enumerable.Range(0, sides).Select(i => i * Math.Tau / sides).SelectMany(a => new[] { Math.Cos(a) * radius, Math.Sin(a) * radius })]);
}
