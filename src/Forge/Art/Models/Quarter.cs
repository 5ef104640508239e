using static Morvex.Forge.Art.Paints;

namespace Morvex.Forge.Art;

/// <summary>
/// The land around the shop: a quay along a canal, a path past the garden, lanes behind the walls, and woods beyond the houses.
/// Coordinates are those of the environments' scenes: the origin is the shop's outer corner, x points into the garden and z across the street.
/// `Least` is the side of the smallest shop that stands here; `Rows` and `Columns` are the size of the largest.
/// `Wide` and `Deep` are the area that the camera may see, as in the ground collider of the scene.
/// </summary>
sealed record Quarter(int Number, int Least, int Rows, int Columns, double Wide, double Deep, Paint Leaves)
{
    const int Quay = 3, FarBank = 8, Lane = 2, Reach = 42;
    const float Water = -.62f;

    static readonly Paint Cobble = 0x91868e, Joints = 0x6e6470;

    static readonly Quarter[] quarters =
        [new(1, 8, 10, 10, 36, 31, 0xe8a0bc), new(2, 10, 13, 12, 41, 35, 0x5f9a5c), new(3, 13, 15, 15, 45, 38, 0xd8a048), new(4, 15, 18, 17, 48, 41, 0xb8604c)];

    public static IEnumerable<(string Name, Action<Sculpture> Build)> All =>
    [
        .. quarters.SelectMany(q => new (string, Action<Sculpture>)[] { ($"ground_{q.Number}", q.Ground), ($"woods_{q.Number}", q.Woods) }),
        ("bridge", Bridge), ("boat", Boat), ("lilies", Lilies), ("garland", Garland), ("shrub", m => Shrub(m, Moss, Pink)), ("shrub_white", m => Shrub(m, 0x4a8a66, White)),
        ("lavender", Lavender), ("planter", Planter), ("pumpkins", Pumpkins),
        ("cargo", m => m.Barrel().Box(Wood, .55, .5, .55).Turn(y: 15).At(.65, 0, .05).Box(Pale, .4, .35, .4).Turn(y: -10).At(.62, .5, .05)),
    ];

    /// <summary>A pseudo-random number from 0 to 1 that only depends on `a` and `b`.</summary>
    public static double Chance(double a, double b) => Math.Abs(Math.Sin(a * 12.9898 + b * 78.233) * 43758.5453) % 1;

    /// <summary>Flips x, because the engine's x axis points the other way.</summary>
    static Vector3 Place(double x, double y, double z) => new((float)-x, (float)y, (float)z);

    /// <summary>True if the camera may see this point. It looks along the diagonal, so its area is a rotated rectangle.</summary>
    bool InSight(double x, double z, double margin)
    {
        (x, z) = (x + Columns / 2.0 + 1, z + Rows / 2.0 + 1);
        return Math.Abs(z - x) / Math.Sqrt(2) < Wide / 2 + margin && Math.Abs(x + z) / Math.Sqrt(2) < Deep / 2 + margin;
    }

    /// <summary>The quay, the yard that the shop grows into with the lanes around it, and the alley beside the inn.</summary>
    bool Paved(double x, double z) => z < Quay && (z > 0 || x > -Columns - Lane && x < Lane && z > -Rows - Lane || x is > Lane and < 4 && z < -Rows);

    bool UnderWorkshop(double x, double z) => x is > -11 and < -4.5 && z < -Rows && z > -Rows - 8 || z is > -11.5 and < 0 && x < -Columns && x > -Columns - 8;

    static double Patches(double x, double z) => .5 + .5 * Math.Sin(x * .7 + 1.9 * Math.Sin(z * .5)) * Math.Sin(z * .8 + 1.6 * Math.Sin(x * .4 + 1));

    static Paint Grass(double x, double z) => new Paint(0x4f8464).Towards(0x6f9c62, Patches(x, z));

    /// <summary>Colour of the canal. The water reflects the last light of the sky, except in the quay's shade.</summary>
    static Paint Canal(double x, double z) => new Paint(0x40487c, Finish.Glass).Towards(0xa06c88, (z - Quay) / 4.5 + (Patches(x * .7, z * 2) - .5) * .35);

    static void Level(Sculpture m, double y, Func<double, double, Paint> paint, params double[] outline) =>
        m.Sheet([.. outline.Chunk(2).Select(p => (Place(p[0], y, p[1]), paint(p[0], p[1])))]);

    static void Ripple(Sculpture m, Paint paint, double x, double z, double reach) => Level(m, Water + .01, (_, _) => paint, x - reach, z, x, z - .03, x + reach, z, x, z + .03);

    void Ground(Sculpture m)
    {
        for (int x = -Reach; x < Reach; x++)
            for (int z = -Reach; z < Reach; z++)
            {
                // nothing is drawn where the shop's floor always covers it
                if (!InSight(x + .5, z + .5, 1.5) || x < 0 && z < 0 && x >= -Least && z >= -Least) continue;
                bool wet = z is >= Quay and <= FarBank, paved = Paved(x + .5, z + .5);
                if (wet) Level(m, Water, Canal, x, z, x + 1, z, x + 1, z + 1, x, z + 1);
                if (!wet || z == FarBank) Level(m, -.04, paved ? (_, _) => Joints : Grass, x, z, x + 1, z, x + 1, z + 1, x, z + 1);
                // the yard is mostly hidden by the walls, then by the floor
                if (paved && (x >= -1 || z >= -1 || x < -Columns || z < -Rows)) Cobbles(m, x, z);
                else if (paved) continue;
                else if (wet && z < FarBank) Ripple(m, Canal(x, z + 2.5).Times(1.12), x + Chance(x, z), z + .3 + Chance(z, x) * .6, .15 + Chance(x, -z) * .35);
                else if (Chance(x, z) < .6 && !UnderWorkshop(x + .5, z + .5)) Tuft(m, x + Chance(z, x), z + Chance(-x, z));
                if (z == Quay) QuayWall(m, x);
                if (z == FarBank) m.Box(Cobble, .97, .14, .3).At(-x - .5, -.06, FarBank + .1);
            }
    }

    static void Cobbles(Sculpture m, int x, int z)
    {
        for (int i = 0; i < 6; i++)
        {
            double across = x + i % 2 * .5 + (i / 2 + z & 1) * .22 + .14, along = z + (i / 2 + .5) / 3;
            var stone = Cobble.Towards(0x9c8880, Chance(along, across)).Times(.88 + Chance(across, along) * .12);
            double Askew(int corner) => Chance(across + corner, along) * .035;
            Level(m, -.02, (_, _) => stone, across - .24 + Askew(0), along - .15, across + .24, along - .15 + Askew(1), across + .24 - Askew(2), along + .15, across - .24, along + .15 - Askew(3));
        }
    }

    static void QuayWall(Sculpture m, int x) => m.Group(() => m.Box(Cobble.Times(1.05 + Chance(x, 0) * .12), .97, .16, .34).At(0, -.08, -.1).Pane(Joints.Times(.8), 1, -Water).At(0, Water)
        .Repeat(4, i => m.Pane(Cobble.Times(.72 + Chance(x, i) * .2), .46, .22).At(i % 2 * .5 - .25 + i / 2 * .2, Water + .02 + i / 2 * .26, .01))).At(-x - .5, 0, Quay);

    /// <summary>Blades of grass, some with a flower.</summary>
    static void Tuft(Sculpture m, double x, double z) => m.Group(() => m
        .Repeat(3, i => m.Flat(Grass(x, z).Times(1.3), [-.03, 0, .03, 0, (i - 1) * .05, .17 + i % 2 * .05]).Turn(x: -20).At(i * .06 - .06, 0))
        .If(Chance(x, z) < .35, () => m.Flat(Chance(z, x) < .5 ? White : Pink, [0, -.05, .05, 0, 0, .05, -.05, 0]).Turn(x: -42).At(0, .22))).Turn(y: -45).At(-x, -.04, z);

    /// <summary>Trees behind the houses, past the garden and beyond the canal, as far as the camera can see.</summary>
    void Woods(Sculpture m)
    {
        for (double column = -Reach; column < Reach; column += 3)
            for (double row = -Reach; row < Reach; row += 3)
            {
                double x = column + Chance(column, row) * 1.6, z = row + Chance(row, column) * 1.6, size = 1.1 + Chance(x, z) * .6;
                bool behind = z < -Rows - 7.2 || x < -Columns - 7.2 && z < -5.2 || x > 9.5 && z < -1;
                if (!InSight(x, z, 0) || !behind && z < FarBank + 2 || x is > 1.2 and < 4.8 && (z < 0 || z > FarBank)) continue;
                var leaves = Chance(z, x) < .4 ? Leaves : Moss;
                m.Group(() => _ = Chance(-x, z) < .5
                    ? m.Repeat(3, i => m.Lathe(new Paint(0x3a6f5c).Times(1 + i * .08), [.75 - i * .18, 0, 0, 1.1 - i * .1], 8).At(0, .3 + i * .6))
                    : m.Lathe(Dark, [.12, 0, .08, .9], 4).Blob(leaves, .68, .6).At(0, 1.45).Blob(leaves.Times(.88), .5, .42, 7).At(.45, 1.05, .15).Blob(leaves.Times(.94), .48, .42, 7).At(-.45, 1.1, .1))
                    .Scale(size, size, size).Turn(y: Chance(x, -z) * 90 - 90).At(-x, -.04, z);
            }
    }

    // ---- props that the scenes put on it

    /// <summary>A level bridge, since people walk over it. It runs along z, from bank to bank.</summary>
    static void Bridge(Sculpture m) => m.Repeat(16, i => m.Box(Wood.Times(.85 + Chance(i, 1) * .2), 1.8, .1, .31).At(0, -.09, i / 3.0 - 2.5))
        .Repeat(4, i => m.Box(Dark, .14, 1.4, .14).At(.9, Water, i * 1.66 - 2.5).Mirror()).Box(Oak, .1, .08, 5.1).At(.9, .62).Mirror().Box(Oak, .06, .06, 5).At(.9, .3).Mirror()
        .Repeat(2, i => m.Box(Lamplight, .13, .18, .13, 1.2).At(.9, .78, i * 4.98 - 2.5).Mirror().Box(Coal, .22, .1, .22, .2).At(.9, .96, i * 4.98 - 2.5).Mirror());

    static void Boat(Sculpture m)
    {
        static Vector3[] Rim(float y, float size) => [.. new Vector2[] { new(1.3f, 0), new(.8f, .38f), new(0, .5f), new(-1, .36f), new(-1, -.36f), new(0, -.5f), new(.8f, -.38f) }
            .Select(p => new Vector3(p.X * (.6f + size * .4f), y, p.Y * size))];
        m.Loft(Teal, [Rim(0, .7f), Rim(.3f, 1), Rim(.301f, .9f), Rim(.08f, .65f)]).Loft(Wood, [Rim(.09f, .66f), Rim(.1f, .66f)])
            .Repeat(2, i => m.Box(Pale, .22, .04, .8).At(i * .9 - .55, .22)).Box(Oak, 1.5, .04, .06).Turn(y: 14).At(-.1, .3, .1)
            .Box(Coal, .04, .6, .04).At(1.1, .28).Blob(Lamplight, .1, .13, 6).At(1.1, .95);
    }

    /// <summary>Leaves on the water, and a paper lantern adrift between them.</summary>
    static void Lilies(Sculpture m) => m.Repeat(4, i => m.Lathe(i % 2 == 0 ? Leaf : Moss, [.16 + i % 3 * .04, 0, .16 + i % 3 * .04, .02], 7).At(Math.Sin(i * 1.9) * .45, 0, Math.Cos(i * 1.9) * .35))
        .Lathe(Pink, [.03, 0, .09, .1, 0, .06], 6).At(0, .02, .35).Box(Dark, .24, .04, .24).At(.95, 0, .3).Box(Lamplight, .17, .2, .17).At(.95, .04, .3);

    /// <summary>Paper lanterns between two poles, four metres apart.</summary>
    static void Garland(Sculpture m)
    {
        static double Sag(double x) => 1.85 + x * x * .1;
        m.Box(Dark, .08, 2.35, .08).At(2, 0).Mirror().Repeat(8, i => m.Tube(Coal, .012, [i * .5 - 2, Sag(i * .5 - 2), 0, i * .5 - 1.5, Sag(i * .5 - 1.5), 0]))
            .Repeat(7, i => m.Blob(i % 2 == 0 ? Lamplight : new(0xe86a50, Finish.Glow), .09, .11, 7).At(i * .5 - 1.5, Sag(i * .5 - 1.5) - .11));
    }

    static void Shrub(Sculpture m, Paint leaves, Paint blossom) => m.Blob(leaves, .42, .38).At(0, .26).Blob(leaves.Times(1.12), .3, .28, 7).At(.42, .18, .1).Blob(leaves.Times(.92), .3, .26, 7).At(-.4, .17, .06)
        .Repeat(9, i => m.Flat(blossom, [0, -.055, .055, 0, 0, .055, -.055, 0]).At(0, 0, .42).Turn(-15 - i * 7, i * 137).At(0, .26));

    static void Lavender(Sculpture m) => m.Repeat(3, plant => m.Group(() => m.Blob(0x5f8a68, .22, .16, 6).At(0, .08)
        .Repeat(7, i => m.Lathe(i % 2 == 0 ? 0xa888e0u : 0xc0a0f0u, [0, .16, .04, .3, 0, .5], 3).Turn(8 + i * 4, i * 137))).At(plant * .45 - .45, 0));

    static void Planter(Sculpture m) => m.Box(Oak, 1.3, .26, .36, 1.08).Repeat(4, i => m.Blob(i % 2 == 0 ? Moss : Leaf, .2, .16, 7).At(i * .32 - .48, .32))
        .Repeat(9, i => m.Lathe(i % 3 == 0 ? White : i % 3 == 1 ? Pink : Red, [0, 0, .075, .05, 0, .08], 5).At(i * .135 - .54, .44, i % 2 * .18 - .09));

    static void Pumpkins(Sculpture m) => m.Box(0x5a4038, 2.2, .08, 1.4).At(0, -.03).Box(Oak, 2.3, .14, .07).At(0, -.03, .7).Around(2).Box(Oak, .07, .14, 1.4).At(1.12, -.03).Mirror()
        .Repeat(6, i => m.Group(() => m.Blob(i % 3 == 1 ? Leaf : Orange, .19 + i % 2 * .05, .17).At(0, .17).Box(Moss, .05, .1, .05).At(0, .32).Blob(Moss, .15, .05, 5).At(.24, .09, .14))
            .At(i % 3 * .68 - .72, 0, i / 3 * .62 - .33));
}
