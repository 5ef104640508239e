using static Morvex.Forge.Art.Paints;

namespace Morvex.Forge.Art;

/// <summary>Small things that stand all over the town. They are seen from afar, so each has few faces.</summary>
static class TownParts
{
    public static readonly Paint Soil = 0x5f4238, Straw = 0xdfb85c, Needles = 0x3a745e, Rock = 0x8f8496, Blossom = 0xeea4c0, Autumn = 0xe0a044;

    static readonly Paint[] festive = [Red, Yellow, Teal, White, Plum];

    /// <summary>Another recipe, centred on the origin and scaled so that its longest side is `size`.</summary>
    public static Sculpture Fitted(this Sculpture m, Action<Sculpture> build, double size)
    {
        int first = m.Corners.Count;
        m.Goods(() => build(m), 1);
        var places = m.Corners[first..].ConvertAll(corner => corner.At);
        Vector3 low = places.Aggregate(Vector3.Min), high = places.Aggregate(Vector3.Max), span = high - low;
        float scale = (float)size / MathF.Max(span.X, MathF.Max(span.Y, span.Z));
        return m.Bend(p => (p - (low + high) / 2) * scale);
    }

    /// <summary>A prop or house from the shop's street, by its name.</summary>
    public static Sculpture FromStreet(this Sculpture m, string name, double scale = 1) =>
        m.Goods(() => Street.All.Concat(Quarter.All).Concat(Houses.All).First(thing => thing.Name == name).Build(m), scale);

    public static Sculpture FirTree(this Sculpture m, Paint needles, double size) => m.Group(() => m
        .Repeat(3, i => m.Lathe(needles.Times(1 + i * .1), [.78 - i * .19, 0, 0, 1.15 - i * .1], 7).At(0, .25 + i * .6)), size);

    public static Sculpture LeafTree(this Sculpture m, Paint leaves, double size, Paint? bark = null) => m.Group(() => m
        .Lathe(bark ?? Dark, [.13, 0, .08, 1], 4)
        .Blob(leaves, .7, .62, 7).At(0, 1.5)
        .Blob(leaves.Times(.88), .5, .42, 5).At(.48, 1.1, .18)
        .Blob(leaves.Times(.95), .47, .42, 5).At(-.46, 1.15, .15), size);

    public static Sculpture Boulder(this Sculpture m, double size, double height, double seed = 0) => m
        .Lathe(Rock.Times(.9 + Quarter.Chance(seed, 1) * .25), [1, 0, .92, .45, .62, .85, .25, 1], 6).Sharp()
        .Bend(p => p * (float)(.86 + Quarter.Chance(Math.Round(p.X * 9 + p.Y * 5) + seed, Math.Round(p.Z * 9)) * .28))
        .Turn(y: seed * 47).Scale(size, height, size);

    /// <summary>Posts and two rails along x.</summary>
    public static Sculpture Paling(this Sculpture m, Paint paint, double length) => m.Group(() => m
        .Repeat((int)length + 1, i => m.Box(paint, .11, .75, .11).At(i * length / (int)length - length / 2, 0))
        .Box(paint, length, .08, .05).At(0, .25)
        .Box(paint, length, .08, .05).At(0, .53));

    /// <summary>A string of small flags that sags between two points on x.</summary>
    public static Sculpture Pennants(this Sculpture m, double length)
    {
        int count = (int)(length / .42);
        return m.Repeat(count, i =>
        {
            double along = (i + .5) / count * 2 - 1;
            m.Flat(festive[i % festive.Length], [-.2, 0, 0, -.46, .2, 0]).Turn(x: -18, z: along * 16).At(along * length / 2, (along * along - 1) * length * .08);
        });
    }

    public static Sculpture Flagpole(this Sculpture m, Paint cloth, double height) => m.Group(() => m
        .Box(Cream, .07, height, .07)
        .Blob(Gold, .1, sides: 5).At(0, height)
        .Plate(cloth, .04, [0, 0, .95, -.1, .7, -.3, .95, -.55, 0, -.6]).At(0, height - .1));

    /// <summary>Stripes that slope away from a wall.</summary>
    public static Sculpture StripedAwning(this Sculpture m, Paint cloth, double width, double reach = 1)
    {
        int stripes = (int)(width / .42) | 1;
        return m.Repeat(stripes, i => m.Group(() => m
            .Box(i % 2 == 0 ? cloth : White, width / stripes, .05, reach).At(0, 0, reach / 2)
            .Pane(i % 2 == 0 ? cloth : White, width / stripes, .18).At(0, -.16, reach)).Turn(x: 22).At((i + .5) * width / stripes - width / 2, 0));
    }

    /// <summary>Six logs in rows of three, two and one, with their ends to the viewer.</summary>
    public static Sculpture LogPile(this Sculpture m, Paint bark, double length = 1.6) => m.Repeat(6, i => m.Group(() => m
        .Lathe(bark, [.22, 0, .22, length], 6)
        .Lathe(Pale, [.17, length, .17, length + .01], 6)).Turn(x: 90)
        .At((i < 3 ? i : i < 5 ? i - 2.5 : 1) * .44 - .44, .2 + (i < 3 ? 0 : i < 5 ? .36 : .72), -length / 2));

    public static Sculpture Grazer(this Sculpture m, Paint coat, Paint face, double size) => m.Group(() => m
        .Blob(coat, .36, .32, 7).Scale(1.35, 1, 1).At(0, .5)
        .Blob(face, .17, .16, 6).At(.52, .62, .05)
        .Box(face, .06, .05, .42).At(.48, .72, .05)                                 // ears
        .Box(face, .09, .3, .36).At(.24, 0).Mirror(), size);

    /// <summary>Furrows along x, with something growing on each.</summary>
    public static Sculpture Furrows(this Sculpture m, int columns, int rows, Action<int> plant) => m.Group(() => m
        .Box(Soil, columns * .6 + .3, .07, rows * .8 + .2)
        .Repeat(rows, row => m.Box(Soil.Times(1.22), columns * .6, .12, .42, .8).At(0, .05, (row - (rows - 1) / 2.0) * .8))
        .Repeat(columns * rows, i => m.Group(() => plant(i)).At((i % columns - (columns - 1) / 2.0) * .6, .15, (i / columns - (rows - 1) / 2.0) * .8)));

    /// <summary>A round board on a post that shows what will be built here.</summary>
    public static Sculpture Promise(this Sculpture m, Action<Sculpture> trade) => m.Group(() => m
        .Box(Oak, .12, 1.3, .12)
        .Group(() => m.Dot(Oak, .66, .66, .02).Dot(Paper, .57, .57, .06).At(0, 0, .02).Fitted(trade, .85).Scale(1, 1, .4).At(0, 0, .16)).Turn(x: -16).At(0, 1.55, .14));
}
