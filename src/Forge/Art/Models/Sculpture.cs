namespace Morvex.Forge.Art;

/// <summary>One corner of a triangle; three in a row make a face.</summary>
readonly record struct Corner(Vector3 At, Vector3 Normal, Paint Paint, float Light, byte Joint, bool Sharp);

/// <summary>Scene: for people who walk about. Full: for close views. Picture: for icons and portraits.</summary>
enum Detail { Scene, Full, Picture }

/// <summary>
/// A low-poly model, built part by part. Lengths are metres, angles degrees; y is up and +z faces the viewer.
/// Every part is made on the origin; At, Turn, Scale, Bend, Sharp, Mirror and Around then change that latest part.
/// `near` is how many times closer than a person it is looked at. Small things need a higher value, or their curves look angular.
/// </summary>
sealed class Sculpture(Detail detail = Detail.Full, double near = 1)
{
    Detail detail = detail;
    public readonly List<Corner> Corners = [];
    Vector3 view = new(28, -33, 0);
    double size = near;
    readonly bool afar = near <= 1;
    int latest;
    byte joint;

    /// <summary>Sets how pictures show the model: turned about y, seen from above and tilted.</summary>
    public Sculpture Look(double turn, double down, double tilt = 0) { view = V(down, turn, tilt); return this; }
    /// <summary>Attaches all parts that follow to this joint.</summary>
    public Sculpture On(byte which) { joint = which; return this; }
    /// <summary>Transforms the model's coordinates to those of its picture: x to the right, y up, z towards the viewer.</summary>
    public Matrix4x4 Camera => Rotation(0, view.Y, 0) * Rotation(view.X, 0, view.Z);

    internal static Matrix4x4 Rotation(double x, double y, double z) => Matrix4x4.CreateRotationX((float)(x * Math.PI / 180)) *
        Matrix4x4.CreateRotationY((float)(y * Math.PI / 180)) * Matrix4x4.CreateRotationZ((float)(z * Math.PI / 180));
    static Vector3 V(double x, double y, double z) => new((float)x, (float)y, (float)z);

    /// <summary>A turned shape: radius and height in pairs, from the foot up. With a gap (in degrees) its front stays open.</summary>
    public Sculpture Lathe(Paint paint, double[] profile, int sides = 0, int round = 0, double gap = 0)
    {
        if (sides == 0) sides = Sides(profile.Where((_, i) => i % 2 == 0).Max());
        double first = gap * Math.PI / 360, step = (Math.Tau - 2 * first) / (gap > 0 ? sides - 1 : sides);
        return Loft(paint, Points(profile, 2, detail == Detail.Scene ? round - 1 : round, false).Select(p => Enumerable.Range(0, sides).Select(i => first + i * step)
            .Select(a => V(p.X * Math.Sin(a), p.Y, p.X * Math.Cos(a))).Concat(gap > 0 ? [V(0, p.Y, 0)] : [])));
    }

    /// <summary>A rod or disc with a softened rim.</summary>
    public Sculpture Rod(Paint paint, double radius, double height, double top = -1)
    {
        double t = top < 0 ? radius : top, b = Math.Min(Math.Min(radius, height) * .3, .03);
        return Lathe(paint, [radius - b, 0, radius, b, t, height - b, Math.Max(t - b, 0), height]);
    }

    /// <summary>A belt, rim or cuff around the y axis.</summary>
    public Sculpture Band(Paint paint, double radius, double height) => detail == Detail.Scene ? Lathe(paint, [radius * .85, 0, radius, height / 2, radius * .85, height]) :
        Lathe(paint, [radius * .8, 0, radius, height * .15, radius, height * .85, radius * .8, height]);

    /// <summary>A ball around the origin, or the part of it between two latitudes.</summary>
    public Sculpture Ball(Paint paint, double x, double y = 0, double z = 0, double from = -90, double to = 90)
    {
        int sides = Sides(Math.Max(x, y)), rings = Math.Max(2, (int)Math.Ceiling(sides / 2 * (to - from) / 180));
        var angles = Enumerable.Range(0, rings + 1).Select(i => (from + (to - from) * i / rings) * Math.PI / 180);
        return Lathe(paint, [.. angles.SelectMany(a => new[] { Math.Cos(a), Math.Sin(a) })], sides).Scale(x, y == 0 ? x : y, z == 0 ? x : z);
    }

    /// <summary>A flat drop on a surface, such as an eye. It stays round at every level of detail.</summary>
    public Sculpture Dot(Paint paint, double x, double y, double thick) =>
        Lathe(paint, [1, 0, .7, .7, 0, 1], detail == Detail.Scene ? 8 : 0).Turn(x: 90).Scale(x, y, thick);

    /// <summary>A box with softened edges. `top` is the size of its upper end relative to the lower one.</summary>
    public Sculpture Box(Paint paint, double width, double height, double depth, double top = 1, double soft = .03)
    {
        if (detail == Detail.Scene || soft == 0)
        {
            Vector3[] Corners(double y, double k) => [V(k * width, y, -k * depth), V(-k * width, y, -k * depth), V(-k * width, y, k * depth), V(k * width, y, k * depth)];
            return Loft(paint, [Corners(0, .5), Corners(height, top / 2)], convex: true);
        }
        double b = Math.Min(soft, Math.Min(width, Math.Min(height, depth)) * .45);
        Vector3[] Ring(double y, double inset)
        {
            double k = (1 + (top - 1) * y / height) / 2, x = width * k - inset, z = depth * k - inset;
            return [V(x, y, z - b), V(x - b, y, z), V(b - x, y, z), V(-x, y, z - b), V(-x, y, b - z), V(b - x, y, -z), V(x - b, y, -z), V(x, y, b - z)];
        }
        return Loft(paint, [Ring(0, b), Ring(b, 0), Ring(height - b, 0), Ring(height, b)]);
    }

    /// <summary>A flat piece. `outline` holds x and y in pairs, and must be star-shaped around its middle.</summary>
    public Sculpture Plate(Paint paint, double thick, double[] outline, double soft = .03, int round = 0)
    {
        double z = thick / 2, b = Math.Min(soft, thick * .45), small = 1 - 2 * b / (outline.Max() - outline.Min());
        return Layers(paint, outline, round, detail == Detail.Scene ? [(-z, 1), (z, 1)] : [(-z, small), (b - z, 1), (z - b, 1), (z, small)]);
    }

    /// <summary>Like Plate, but shaped like a cushion that is thickest in the middle.</summary>
    public Sculpture Puff(Paint paint, double thick, double[] outline, int round = 2) => Layers(paint, outline, Math.Min(round, (int)detail),
        Enumerable.Range(-Bulge, Bulge * 2 + 1).Select(i => i * Math.PI / (Bulge * 2)).Select(a => (Math.Sin(a) * thick / 2, Math.Cos(a))));

    int Bulge => detail switch { Detail.Scene => 2, Detail.Full => 3, _ => 6 };

    Sculpture Layers(Paint paint, double[] outline, int round, IEnumerable<(double Z, double Size)> layers)
    {
        var p = Points(outline, 2, round, true);
        var middle = p.Aggregate(Vector3.Add) / p.Length;
        return Loft(paint, layers.Select(layer => p.Select(q => middle + (q - middle) * (float)layer.Size + V(0, 0, layer.Z))));
    }

    /// <summary>An upright blade with a ridge.</summary>
    public Sculpture Blade(Paint paint, double width, double length) =>
        Lathe(paint, [width * .9, 0, width * .8, length * .35, width, length * .7, 0, length], 4).Sharp().Scale(1, 1, .4);

    /// <summary>A cut stone that faces the viewer.</summary>
    public Sculpture Gem(Paint paint, double size) =>
        Lathe(paint, [0, -size, size, 0, size, size * .2, size * .6, size * .6, 0, size * .6], 8).Sharp().Turn(x: 90);

    public Sculpture Star(Paint paint, double size) =>
        Plate(paint, .05, [0, 1, .2, .2, 1, 0, .2, -.2, 0, -1, -.2, -.2, -1, 0, -.2, .2], 0).Scale(size, size, 1);

    /// <summary>A hoop that faces the viewer.</summary>
    public Sculpture Ring(Paint paint, double radius, double thick) => Tube(paint, thick, [.. Enumerable.Range(0, 8).Select(i => i * Math.PI / 4)
        .SelectMany(a => new[] { radius * Math.Sin(a), radius * Math.Cos(a), 0 })], ring: true);

    /// <summary>A rod bent along the points of `path` (x, y and z each), from `radius` at its start to `end`. A `ring` closes on itself.</summary>
    public Sculpture Tube(Paint paint, double radius, double[] path, double end = -1, bool ring = false)
    {
        var p = Points(path, 3, path.Length == 6 ? 0 : (int)detail + (detail == Detail.Scene ? 0 : 1), ring);
        if (ring) p = [.. p, p[0]];
        var (sides, n, u) = (Sides(radius), p.Length, Vector3.UnitZ);
        return Loft(paint, p.Select((middle, i) =>
        {
            var ahead = Vector3.Normalize(ring ? p[(i + 1) % (n - 1)] - p[(i + n - 2) % (n - 1)] : p[Math.Min(i + 1, n - 1)] - p[Math.Max(i - 1, 0)]);
            if (MathF.Abs(Vector3.Dot(u, ahead)) > .95f) u = Vector3.UnitX;
            u = Vector3.Normalize(u - ahead * Vector3.Dot(u, ahead));
            var (across, v, r) = (u, Vector3.Cross(ahead, u), radius + ((end < 0 ? radius : end) - radius) * i / (n - 1));
            return Enumerable.Range(0, sides).Select(k => k * MathF.Tau / sides).Select(a => middle + (across * MathF.Cos(a) + v * MathF.Sin(a)) * (float)r);
        }));
    }

    /// <summary>Joins rings of points into a closed skin. All other shapes are built on this one.</summary>
    public Sculpture Loft(Paint paint, IEnumerable<IEnumerable<Vector3>> outlines, bool convex = false)
    {
        var rings = outlines.Select(o => o.ToArray()).ToList();
        // a convex end is closed from one of its corners, which takes two faces less
        Vector3[] Middle(Vector3[] ring) => [.. ring.Select(_ => convex ? ring[0] : ring.Aggregate(Vector3.Add) / ring.Length)];
        rings = [Middle(rings[0]), .. rings, Middle(rings[^1])];
        float low = rings.Min(r => r.Min(p => p.Y)), high = rings.Max(r => r.Max(p => p.Y)), volume = 0;
        latest = Corners.Count;
        for (int r = 0; r + 1 < rings.Count; r++)
            for (int i = 0, j = 1; i < rings[0].Length; i++, j = (i + 1) % rings[0].Length)
                foreach (var (a, b, c) in new[] { (rings[r][i], rings[r][j], rings[r + 1][j]), (rings[r][i], rings[r + 1][j], rings[r + 1][i]) })
                {
                    if (Vector3.Cross(b - a, c - a).LengthSquared() < 1e-14f) continue;
                    volume += Vector3.Dot(a - rings[0][0], Vector3.Cross(b - rings[0][0], c - rings[0][0]));
                    foreach (var p in (Vector3[])[a, b, c]) // parts are a little darker at their foot
                        Corners.Add(new(p, default, paint, .88f + .24f * (p.Y - low) / MathF.Max(high - low, 1e-4f), joint, false));
                }
        return volume < 0 ? Flip() : this;
    }

    /// <summary>A single face with a paint for each corner. It is visible from the side where the corners run counter-clockwise.</summary>
    public Sculpture Sheet(params (Vector3 At, Paint Paint)[] corners)
    {
        latest = Corners.Count;
        for (int i = 2; i < corners.Length; i++)
            foreach (var (at, paint) in new[] { corners[0], corners[i - 1], corners[i] }) Corners.Add(new(at, default, paint, 1, joint, true));
        return this;
    }

    /// <summary>A Sheet in one paint that faces the viewer. `outline` holds x and y in pairs. It costs a tenth of a Plate.</summary>
    public Sculpture Flat(Paint paint, double[] outline) => Sheet([.. Points(outline, 2, 0, true).Select(p => (p, paint))]);

    /// <summary>A flat rectangle that stands on the origin.</summary>
    public Sculpture Pane(Paint paint, double width, double height) => Flat(paint, [-width / 2, 0, width / 2, 0, width / 2, height, -width / 2, height]);

    /// <summary>A ball of few faces, whatever its size: foliage, stones.</summary>
    public Sculpture Blob(Paint paint, double x, double y = 0, int sides = 8) =>
        Lathe(paint, [0, -1, .78, -.62, 1, 0, .87, .5, .5, .87, 0, 1], sides).Scale(x, y == 0 ? x : y, x);

    /// <summary>Level ground of 1 by 1, divided into `squares` by `squares` squares. `paint` returns the colour at each of their corners.</summary>
    public Sculpture Ground(int squares, Func<double, double, Paint> paint)
    {
        latest = Corners.Count;
        for (int i = 0; i < squares * squares; i++)
            foreach (var (x, z) in new[] { (0, 0), (0, 1), (1, 1), (0, 0), (1, 1), (1, 0) })
            {
                double across = (i % squares + x) / (double)squares - .5, deep = (i / squares + z) / (double)squares - .5;
                Corners.Add(new(V(across, 0, deep), default, paint(across, deep), 1, joint, false));
            }
        return this;
    }

    /// <summary>Returns the number of sides for a round shape. Small shapes get fewer sides, and pictures get more than models for the scene.</summary>
    int Sides(double radius) => detail switch
    {
        Detail.Scene => (int)Math.Clamp(3.55 + 24 * radius * size, 4, 12),
        Detail.Full => (int)Math.Clamp(5.5 + 26 * radius * size, 6, 24),
        _ => (int)Math.Clamp(11 + 52 * radius * size, 6, 48),
    };

    /// <summary>Turns pairs or triples of numbers into points. Every round smooths the line through them by cutting its corners.</summary>
    static Vector3[] Points(double[] numbers, int each, int rounds, bool closed)
    {
        var p = numbers.Chunk(each).Select(c => V(c[0], c[1], each == 3 ? c[2] : 0)).ToArray();
        for (; rounds > 0; rounds--)
        {
            var cut = p.SkipLast(closed ? 0 : 1).SelectMany((a, i) => new[] { .25f, .75f }.Select(t => Vector3.Lerp(a, p[(i + 1) % p.Length], t))).ToArray();
            if (!closed) (cut[0], cut[^1]) = (p[0], p[^1]);
            p = cut;
        }
        return p;
    }

    Sculpture Each(Func<Corner, Corner> change)
    {
        for (int i = latest; i < Corners.Count; i++) Corners[i] = change(Corners[i]);
        return this;
    }

    public Sculpture Bend(Func<Vector3, Vector3> change) => Each(c => c with { At = change(c.At) });
    public Sculpture At(double x, double y, double z = 0) => Bend(p => p + V(x, y, z));
    public Sculpture Scale(double x, double y, double z) => Bend(p => p * V(x, y, z));
    /// <summary>Turns the latest part about the origin: first about x, then y, then z.</summary>
    public Sculpture Turn(double x = 0, double y = 0, double z = 0) { var turn = Rotation(x, y, z); return Bend(p => Vector3.Transform(p, turn)); }
    /// <summary>Shows every face of the latest part as a flat facet, as on blades and gems.</summary>
    public Sculpture Sharp() => Each(c => c with { Sharp = true });
    /// <summary>Adds a mirrored copy of the latest part on the other side of x = 0.</summary>
    public Sculpture Mirror() => Copies(2, _ => Scale(-1, 1, 1).Flip());
    /// <summary>Repeats the latest part in a circle about the y axis.</summary>
    public Sculpture Around(int count) => Copies(count, i => Turn(y: i * 360.0 / count));

    Sculpture Copies(int count, Action<int> place)
    {
        var (first, part) = (latest, Corners[latest..]);
        for (int i = 1; i < count; i++)
        {
            latest = Corners.Count;
            Corners.AddRange(part);
            place(i);
        }
        latest = first;
        return this;
    }

    Sculpture Flip()
    {
        for (int i = latest; i < Corners.Count; i += 3) (Corners[i], Corners[i + 1]) = (Corners[i + 1], Corners[i]);
        return this;
    }

    /// <summary>Makes one part of everything that `build` adds, scaled by `scale`.</summary>
    public Sculpture Group(Action build, double scale = 1)
    {
        var before = (Corners.Count, view, size);
        size *= scale;
        build();
        (latest, view, size) = before;
        return Scale(scale, scale, scale);
    }

    /// <summary>
    /// Adds another recipe as goods on display, at a smaller size. Scenes show many of them, so there they have fewer details than in close views.
    /// </summary>
    public Sculpture Goods(Action build, double scale)
    {
        var own = detail;
        if (detail == Detail.Full && afar) detail = Detail.Scene;
        Group(build, scale);
        detail = own;
        return this;
    }

    /// <summary>Adds details that can't be seen from afar.</summary>
    public Sculpture Fine(Action build) => If(detail != Detail.Scene, build);

    public Sculpture If(bool wanted, Action build) => Group(wanted ? build : () => { });
    public Sculpture Repeat(int count, Action<int> build) => Group(() => { for (int i = 0; i < count; i++) build(i); });

    /// <summary>Two small stars beside the model, placed in its picture.</summary>
    public Sculpture Sparkle()
    {
        Matrix4x4.Invert(Camera, out var back);
        var seen = Corners.Select(c => Vector3.Transform(c.At, Camera)).ToArray();
        Vector3 low = seen.Aggregate(Vector3.Min), span = seen.Aggregate(Vector3.Max) - low;
        foreach (var (x, y, s) in new[] { (.13f, .84f, .12f), (.89f, .22f, .08f) })
            Star(Paints.Light, s * MathF.Max(span.X, span.Y)).Bend(p => Vector3.Transform(p + low + span * new Vector3(x, y, 1.05f), back));
        return this;
    }

    /// <summary>Gives every corner its normal: faces that meet there are blended unless the angle is sharp.</summary>
    public Sculpture Smooth()
    {
        var faces = Corners.Chunk(3).SelectMany(f => Enumerable.Repeat(Vector3.Cross(f[1].At - f[0].At, f[2].At - f[0].At), 3)).ToArray();
        static (int, int, int) Place(Vector3 p) => ((int)MathF.Round(p.X * 2e4f), (int)MathF.Round(p.Y * 2e4f), (int)MathF.Round(p.Z * 2e4f));
        foreach (var place in Enumerable.Range(0, faces.Length).ToLookup(i => Place(Corners[i].At)))
            foreach (int i in place)
                Corners[i] = Corners[i] with { Normal = Vector3.Normalize(place.Where(j => j == i || !Corners[i].Sharp &&
                    Vector3.Dot(Vector3.Normalize(faces[i]), Vector3.Normalize(faces[j])) > .62f).Select(j => faces[j]).Aggregate(Vector3.Add)) };
        return this;
    }
}
