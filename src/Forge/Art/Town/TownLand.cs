/*
 * Shapes the land from a town plan: Ground lays meadow and river, Streets the square and roads,
 * Trees and Undergrowth the plants, and static methods add landmarks that need no plan. Positions
 * are two-dimensional until On lifts them, with the plan's Y becoming z. The methods don't depend
 * on each other's output; they fit together because they ask the same distances to river, roads
 * and lots. Scatter comes from Chance, which is given coordinates, swapped or negated where a
 * second number is wanted for the same spot.
 */
using static Morvex.Forge.Art.Paints;
using static Morvex.Forge.Art.TownParts;
using static Morvex.Forge.Art.TownPlan;

namespace Morvex.Forge.Art;

/// <summary>The land that the town stands on: meadows, river, roads and the woods around it.</summary>
sealed class TownLand(TownPlan plan)
{
    static readonly Paint Paving = 0xb4a0a0, Mortar = 0x80707c, Track = 0xbc9a70, Lit = 0xffc878;

    static float Chance(double a, double b) => (float)Quarter.Chance(a, b);

    static Vector3 On(Vector2 at, float height) => new(at.X, height, at.Y);

    /// <summary>
    /// Smooth noise between 0 and 1 without stored state: a product of sines, whose inner sines
    /// bend the pattern so that it does not look like a chessboard. A larger size gives larger
    /// patches.
    /// </summary>
    static float Patches(Vector2 at, float size) =>
        .5f + .5f * MathF.Sin(at.X / size + 1.9f * MathF.Sin(at.Y / size * .7f)) * MathF.Sin(at.Y / size * 1.1f + 1.6f * MathF.Sin(at.X / size * .6f + 1));

    /// <summary>
    /// Runs row by row from Back and Left. The counts are rounded down, so a strip narrower than a
    /// step can stay empty at the far edges: 70 units with a step of 2.9 give 24 columns.
    /// </summary>
    static IEnumerable<Vector2> Grid(float step) =>
        from row in Enumerable.Range(0, (int)((Front - Back) / step))
        from column in Enumerable.Range(0, (int)((Right - Left) / step))
        select new Vector2(Left + column * step, Back + row * step);

    /// <summary>Points of a grid, each moved a little aside.</summary>
    static IEnumerable<Vector2> Strewn(float step) => Grid(step).Select(at => at + new Vector2(Chance(at.X, at.Y), Chance(at.Y, at.X)) * step * .8f);

    /// <summary>Distance from the middle of the town. The woods begin at 1.</summary>
    static float Remoteness(Vector2 at) => new Vector2(at.X / 31, (at.Y - 2) / (at.Y > 2 ? 27 : 25)).Length();

    /// <summary>
    /// The river bed: level ground from a distance of 1 on, -.45 at distance 0 and the full -.9
    /// from -1 inwards.
    /// </summary>
    static float Height(Vector2 at) => -.9f * Math.Clamp(.5f - FromRiver(at) / 2, 0, 1);

    // ---- the ground

    Paint Meadow(Vector2 at) => new Paint(0x5c9660).Towards(0x8ab462, Patches(at, 3.2f) * .8f + Patches(at, .9f) * .2f)
        .Towards(0x3c6c5c, MathF.Min((Remoteness(at) - .85f) * 2, plan.FromLots(at) / 4))
        .Towards(0xb8a878, 1 - FromRiver(at) * 1.4f)
        .Towards(Lit, plan.Lamplight(at) * .55f);

    static Paint Water(Vector2 at, float across) => new Paint(0x4468a8, Finish.Glass).Towards(0x9a80b8, across * .8f + (Patches(at, 2.4f) - .5f) * .5f);

    public void Ground(Sculpture m)
    {
        const float Cell = 1.25f;
        // The corners of a unit square as two triangles. Their order decides which way the faces
        // look.
        Vector2[] twoFaces = [new(0, 0), new(0, 1), new(1, 1), new(0, 0), new(1, 1), new(1, 0)];
        // Cells share no corners, but each corner gets height and colour from its position alone,
        // so neighbours agree along their edges.
        foreach (var at in Grid(Cell).SelectMany(cell => twoFaces.Select(corner => cell + corner * Cell)))
            m.Corners.Add(new(On(at, Height(at)), default, Meadow(at), 1, 0, false));
        for (int x = Left; x < Right; x++)
        {
            (Vector3, Paint) Shore(int along, int side)
            {
                // Side 0 gives -1 and side 1 gives 1, one bank each. The extra .5 runs the water
                // on beneath the banks.
                var at = new Vector2(along, River(along) + (side * 2 - 1) * (RiverWidth + .5f));
                return (On(at, WaterLevel), Water(at, side));
            }
            m.Sheet(Shore(x, 0), Shore(x, 1), Shore(x + 1, 1), Shore(x + 1, 0));
            var ripple = new Vector2(x, River(x) + Chance(x, 2) * 3 - 1.5f);
            // Lies .02 above the water, as two faces at the same height would flicker.
            Slab(m, ripple, Vector2.UnitX, .5f + Chance(x, 3), .09f, WaterLevel + .02f, Water(ripple, 1).Times(1.15));
        }
    }

    /// <summary>A level rectangle that is `length` long in the direction `along`.</summary>
    static void Slab(Sculpture m, Vector2 at, Vector2 along, float length, float width, float height, Paint paint)
    {
        // Half the length and half the width as vectors. The direction must have length 1, or it
        // would scale the slab: (1, 0) with length 2 and width 1 gives a = (1, 0) and b = (0, .5).
        Vector2 a = along * length / 2, b = new Vector2(-along.Y, along.X) * width / 2;
        m.Sheet((On(at - a - b, height), paint), (On(at - a + b, height), paint), (On(at + a + b, height), paint), (On(at + a - b, height), paint));
    }

    // ---- square and roads

    public void Streets(Sculpture m)
    {
        m.Lathe(Mortar, [Square + .2, 0, Square + .2, .06], 36);
        // Rings .5 apart, with a stone about every .75 along the ring: radius 2 takes 16. Stones
        // are .64 wide, which leaves joints where the mortar shows.
        for (float radius = 2; radius < Square; radius += .5f)
            for (int i = 0, count = (int)(radius * 8.4f); i < count; i++)
            {
                // Adding the radius to the angle turns each ring differently, so that the joints
                // don't line up.
                var outwards = Vector2.Transform(Vector2.UnitX, Matrix3x2.CreateRotation(i * MathF.Tau / count + radius));
                // Comparing floats exactly works here because steps of .5 from 2 have no rounding
                // error.
                bool inlaid = radius is 3.5f or 6;
                Cobble(m, outwards * radius, outwards, inlaid ? 0xc88078 : Paving, .08f);
            }
        // Each point is paired with the next, so the last one only gives a direction. Two equal
        // neighbours would make Normalize return NaN.
        foreach (var (index, road) in Roads.Index())
            foreach (var (row, (from, to)) in road.Points.Zip(road.Points.Skip(1)).Index())
                Pave(m, road, index, row, from, Vector2.Normalize(to - from));
    }

    /// <summary>Paves one step of a road. Where two roads meet, the earlier one lies on top.</summary>
    void Pave(Sculpture m, Road road, int index, int row, Vector2 at, Vector2 along)
    {
        var bed = road.Cobbled ? Mortar : Track.Times(.95 + Patches(at, 1.5f) * .1);
        // Every second point gets a slab of the bed. Each later road lies .003 lower, so crossings
        // have a clear order.
        if (row % 2 == 0) Slab(m, at, along, 1.25f, road.Width + (road.Cobbled ? .1f : Chance(row, index) * .3f), .04f - index * .003f, bed);
        if (!road.Cobbled) return;
        // Odd rows start .3 further over, like bricks in a bond. At a width of 3 an even row has
        // stones at -1.14, -.44, .26 and .96.
        for (float aside = .36f + row % 2 * .3f - road.Width / 2; aside < road.Width / 2 - .1f; aside += .7f)
        {
            var place = at + new Vector2(-along.Y, along.X) * aside;
            // Leaves out stones that would lie on an earlier road.
            if (FromRoads(place, Roads[..index]) > .2f) Cobble(m, place, along, Paving, .06f);
        }
    }

    void Cobble(Sculpture m, Vector2 at, Vector2 along, Paint stone, float height) =>
        Slab(m, at, along, .4f, .64f, height, stone.Towards(0xc4a890, Chance(at.X, at.Y)).Times(.88 + Chance(at.Y, at.X) * .16).Towards(Lit, plan.Lamplight(at) * .7f));

    // ---- what grows

    float Room(Vector2 at) => MathF.Min(MathF.Min(FromRoads(at, Roads), plan.FromLots(at)), FromRiver(at));

    /// <summary>Trees: dense around the town, sparse within it, and none in front of a house. `side` is -1 for the left half and 1 for the right.</summary>
    public void Trees(Sculpture m, int side)
    {
        foreach (var at in Strewn(2.9f).Where(at => at.X * side > 0))
        {
            // One number decides whether a tree stands, its kind, its colour and its turn. A
            // change to one threshold therefore shifts the mix of the others.
            float luck = Chance(-at.X, at.Y), remote = Remoteness(at);
            bool open = MathF.Abs(at.X) < 12 && at.Y is > 0 and < 23;     // the view of square and bridge
            // Looks at places behind the tree, at smaller z, since a tree hides what lies there.
            // Tracks are checked at 2 to 6 units behind.
            bool hides = open || plan.FromLots(at - new Vector2(0, 2.6f)) < 0 || FromRoads(at - new Vector2(0, 1.5f), Roads) < 0 || FromRoads(at - new Vector2(0, 3.4f), Roads) < -.2f
                || Enumerable.Range(2, 5).Any(behind => FromRoads(at - new Vector2(0, behind), Roads.Where(road => !road.Cobbled)) < 0);     // people wait on the tracks
            // The last condition thins only the town itself, where trees with luck over .55 drop
            // out. That leaves firs there just the range from .52 to .55, while the woods keep
            // them all.
            if (Room(at) < .5f || hides || remote < 1 && luck > .55f) continue;
            double size = 1.15 + Chance(at.X, -at.Y) * .55 + Math.Clamp(remote - .9, 0, .5);
            var leaves = luck < .16f ? Blossom : luck < .28f ? Autumn : luck < .42f ? Leaf : Moss;
            _ = luck > .52f || remote > 1.35f ? m.FirTree(Needles.Times(.9 + luck * .2), size) : m.LeafTree(leaves, size);
            m.Turn(y: luck * 140 - 70).At(at.X, 0, at.Y);
        }
    }

    /// <summary>Flowers in drifts, shrubs by the houses, reeds and stones by the water.</summary>
    public void Undergrowth(Sculpture m)
    {
        Paint[] petals = [White, Pink, Yellow, 0xb89cf0];
        foreach (var at in Strewn(1).Where(at => Remoteness(at) < 1.15f))
        {
            float luck = Chance(at.Y, -at.X), bank = FromRiver(at);
            // The order matters: a bank spot with luck of .4 or more falls through to the next
            // test, which ends it because bank is below .7. Flowers grow only where the noise is
            // high, which makes drifts, and broader noise picks the petals, so a drift mostly has
            // one colour.
            if (bank is > -.1f and < .5f && MathF.Abs(at.X) > 2.5f && luck < .4f)
                (luck < .14f ? m.Boulder(.4, .45, at.X) : m.Repeat(5, i => m.Flat(Leaf.Times(.8 + i * .08), [-.07, 0, .07, 0, i * .12 - .24, .9 + i % 2 * .3]).At(i * .1 - .2, 0))).At(at.X, Height(at) - .05, at.Y);
            else if (FromRoads(at, Roads) < .35f || bank < .7f || plan.FromLots(at) < -1) continue;
            else if (luck < .05f) m.Blob(Moss.Times(1 + luck * 4), .55, .45, 6).At(at.X, .2, at.Y);
            else if (Patches(at, 1.7f) > .62f)
                m.Repeat(3, i => m.Flat(petals[(int)(Patches(at, 5) * 7) % 4], [0, -.1, .1, 0, 0, .1, -.1, 0]).Turn(x: -55).At(at.X + i * .27, .14, at.Y + i % 2 * .3));
        }
    }

    // ---- landmarks

    public static void Fountain(Sculpture m) => m
        .Lathe(Stone, [1.8, 0, 1.85, .5, 1.95, .55, 1.95, .68, 1.6, .68, 1.55, .4], 12)
        .Lathe(new(0x58b8d8, Finish.Glass), [1.6, .5, 1.6, .52], 12)
        .Lathe(Stone, [.4, .5, .22, 1.3, .85, 1.6, .9, 1.72, .7, 1.72], 10)
        .Lathe(new(0x88d8e8, Finish.Glass), [.74, 1.72, .74, 1.74], 10)
        .Tube(new(0xb8ecf4, Finish.Glass), .06, [0, 1.72, .8, 0, 1.5, 1.15, 0, .5, 1.25]).Around(6)
        .Lathe(Stone, [.2, 1.7, .14, 2.1], 6)
        .Group(() => Duck(m, Gold), 1.5).Turn(y: 60).At(0, 2.1);                    // its founder

    /// <summary>
    /// Faces along z, with the beak at .44 and the tail at -.28. The fountain reuses it in gold at
    /// one and a half times the size.
    /// </summary>
    public static void Duck(Sculpture m, Paint feathers) => m
        .Blob(feathers, .28, .22, 7).Scale(1, 1, 1.4).At(0, .14)
        .Blob(feathers, .17, sides: 7).At(0, .46, .24)
        .Box(Orange, .15, .06, .18).At(0, .4, .44)
        .Lathe(feathers, [.13, 0, 0, .3], 4).Turn(x: -50).At(0, .2, -.28);

    /// <summary>An arch of stone along z.</summary>
    public static void Bridge(Sculpture m)
    {
        // A parabola, .75 high in the middle and back at 0 near z 3.6, where the end posts stand.
        static double Rise(double z) => .75 * (1 - z * z / 13);
        // Twelve segments from z -3.3 to 3.3, each tilted 4 degrees more than the last to follow
        // the curve. They are .64 deep at a spacing of .6, so they overlap and leave no cracks.
        m.Repeat(12, i => m.Group(() => m
            .Box(Mortar, 3.2, .26, .64).At(0, -.25)
            .Repeat(4, k => m.Box(Paving.Times(.85 + Chance(i, k) * .25), .66, .06, .52).At(k * .72 - 1.16 + i % 2 * .16, 0))
            .Box(Stone.Times(.95 + i % 2 * .1), .3, .7, .64).At(1.7, -.4).Mirror()).Turn(x: (i - 5.5) * 4).At(0, Rise((i - 5.5) * .6), (i - 5.5) * .6))
            .Repeat(2, end => m.Group(() => m.Box(Stone, .5, 1.6, .5).At(0, -.6).Box(Lamplight, .24, .3, .24, 1.2).At(0, 1).Box(Coal, .4, .18, .4, .2).At(0, 1.3)).At(1.7, 0, end * 7.2 - 3.6).Mirror());
    }

    /// <summary>
    /// The roof starts at 4.3, just below the wall's top at 4.4, to close the seam. The sails are a
    /// model of their own so that they can turn.
    /// </summary>
    public static void Windmill(Sculpture m) => m
        .Lathe(Stone, [1.7, 0, 1.6, .6], 8)
        .Lathe(Cream, [1.5, .6, 1.05, 4.4], 8)
        .Lathe(0x8a4f8c, [1.35, 4.3, 1, 5.1, 0, 5.9], 8)
        .Box(Dark, .8, 1.4, .3).At(0, 0, 1.5)
        .Box(Lamplight, .36, .5, .2).At(0, 2.2, 1.22);

    /// <summary>The sails of a windmill, which turn about the origin.</summary>
    public static void Sails(Sculpture m) => m
        .Repeat(4, i => m.Group(() => m.Box(Oak, .12, 3, .1).Box(White, .75, 2.2, .04).At(.42, .75)).Turn(z: i * 90))
        .Blob(Red, .24, sides: 6);
}
