namespace Morvex.Forge.Art;

/// <summary>Renders pictures of models in the light of the shop scene, without a window or graphics card.</summary>
static class Studio
{
    const int Fine = 4, Tile = 8; // samples per pixel along each axis; pixels per tile

    // The scene's lights as its camera sees them: sun from the upper left, sky above, soft fill from the front, a cool gleam from behind.
    static readonly Vector3 Sun = Vector3.Normalize(new(-.63f, .63f, .52f)), Up = new(0, .85f, .52f), Fill = new(.3f, .1f, .95f), Back = new(.82f, -.55f, .11f);
    static readonly Vector3 SunColour = new(1.30f, 1.02f, .76f), SkyColour = new(.40f, .38f, .47f), GroundColour = new(.36f, .24f, .22f),
        FillColour = new(.34f, .29f, .27f), BackColour = new(.5f, .5f, .75f), Line = new(.20f, .11f, .15f);

    // Directions (x, y) and distances (z) in which samples look for anything that shades them. They differ for each of a pixel's 16 samples, which makes the
    // average soft.
    static readonly Vector3[][] Glances = [.. Enumerable.Range(0, Fine * Fine).Select(i => Enumerable.Range(0, 8).Select(k =>
        new Vector3((float)Math.Cos(i * 2.4 + k * Math.PI / 4), (float)Math.Sin(i * 2.4 + k * Math.PI / 4), .25f + (k * 5 + i) % 8 * .094f)).ToArray())];

    /// <summary>
    /// Renders the whole model, or what is in the box between the two corners in `frame`.
    /// With `wide` there are no outlines, and the ground may run off into the distance.
    /// </summary>
    public static SKImage Shoot(Sculpture model, int pixels, Vector3[] frame, bool wide = false)
    {
        int n = pixels * Fine;
        var corners = model.Smooth().Corners;
        var normals = corners.Select(c => Vector3.TransformNormal(c.Normal, model.Camera)).ToArray();
        var p = corners.Select(c => Vector3.Transform(c.At, model.Camera)).ToArray();
        if (frame.Length == 0) frame = p;
        Vector3 low = frame.Aggregate(Vector3.Min), span = frame.Aggregate(Vector3.Max) - low, half = new(n / 2f, n / 2f, 0);
        p = [.. p.Select(q => (q - low - span / 2) * (n * .92f / MathF.Max(span.X, span.Y)) + half)];

        Vector3 sunRight = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, Sun)), sunUp = Vector3.Cross(Sun, sunRight);
        Vector3 FromSun(Vector3 q) => new Vector3(Vector3.Dot(q - half, sunRight) * .6f, Vector3.Dot(q - half, sunUp) * .6f, Vector3.Dot(q - half, Sun)) + half;
        var (depth, face) = Nearest(n, p);
        var (sunDepth, _) = Nearest(n, [.. p.Select((q, i) => corners[i].Paint.Finish == Finish.Glow ? default : FromSun(q))]); // lights cast no shadow
        float ink = wide ? 0 : 1;
        float Near(float[] map, float x, float y) => x >= 0 && y >= 0 && x < n && y < n ? map[(int)y * n + (int)x] : float.MinValue;

        var bytes = new byte[pixels * pixels * 4];
        var busy = Surroundings(pixels, face);
        for (int pixel = 0; pixel < pixels * pixels; pixel++)
        {
            int x = pixel % pixels * Fine, y = (pixels - 1 - pixel / pixels) * Fine, step = 1;
            if (!busy[x / Fine / Tile + y / Fine / Tile * (pixels / Tile + 1)]) continue;
            if (Calm(y * n + x)) step = Fine + 1; // inside of a smooth surface four samples are enough
            var sum = Vector4.Zero;
            for (int i = 0; i < Fine * Fine; i += step) sum += Sample(x + i / Fine, y + i % Fine, Glances[i]);
            sum /= step == 1 ? Fine * Fine : Fine;
            for (int k = 0; k < 4; k++) bytes[pixel * 4 + k] = (byte)(Math.Clamp(sum[k], 0, 1) * 255 + .5f);
        }
        return SKImage.FromPixelCopy(new SKImageInfo(pixels, pixels, SKColorType.Rgba8888, SKAlphaType.Premul), bytes);

        // how much the surface rises that way; in wide views less its own slope, so that level ground shows no steps
        float Rise(int x, int y, Vector3 way, float far)
        {
            float dx = MathF.Floor(way.X * far), dy = MathF.Floor(way.Y * far), z = depth[y * n + x], rise = Near(depth, x + dx, y + dy) - z;
            return wide && rise > 0 ? rise - MathF.Max(0, z - Near(depth, x - dx, y - dy)) : rise;
        }

        bool Calm(int first)
        {
            int right = first + Fine - 1, above = first + n * (Fine - 1), last = above + Fine - 1;
            if (face[first] < 0 || face[right] < 0 || face[above] < 0 || face[last] < 0) return false;
            float a = depth[first], b = depth[right], c = depth[above], d = depth[last];
            return MathF.Abs(a - b - c + d) < n * .002f && MathF.Max(MathF.Max(a, b), MathF.Max(c, d)) - MathF.Min(MathF.Min(a, b), MathF.Min(c, d)) < n * .012f
                && corners[face[first]].Paint == corners[face[last]].Paint && corners[face[right]].Paint == corners[face[above]].Paint;
        }

        Vector4 Sample(int x, int y, Vector3[] glances)
        {
            int f = face[y * n + x];
            float z = depth[y * n + x], outline = n * .014f * ink, line = n * .0065f * ink, reach = n * .05f, closed = 0, edge = 0;
            foreach (var g in glances)
            {
                float far = reach * g.Z, higher = Rise(x, y, g, far);
                for (float r = outline; f < 0 && r > 1; r /= 2) if (Near(depth, x + g.X * r, y + g.Y * r) > float.MinValue) return new(Line, 1);
                if (higher > far * .15f) closed += MathF.Min(1, higher / far) * Math.Clamp(3 - higher / reach, 0, 1) * .094f;
                if (Rise(x, y, g, line) > line * 6) edge += .25f;
            }
            if (f < 0) return default;
            var share = Shares(p, f, x, y);
            var normal = Vector3.Normalize(normals[f] * share.X + normals[f + 1] * share.Y + normals[f + 2] * share.Z);
            if (normal.Z < .02f) normal = Vector3.Normalize(normal with { Z = .02f });
            var colour = corners[f].Paint.Rgb * (corners[f].Light * share.X) + corners[f + 1].Paint.Rgb * (corners[f + 1].Light * share.Y) + corners[f + 2].Paint.Rgb * (corners[f + 2].Light * share.Z);
            var q = FromSun(new Vector3(x, y, z) + normal * n * .014f) + glances[0] * (n * .007f * glances[0].Z);
            float lit = Near(sunDepth, q.X, q.Y) > q.Z + n * .008f ? 0 : 1;
            return new(Vector3.Lerp(Light(colour, corners[f], normal, new Vector2(x, y) / n, 1 - closed, lit), colour * .32f, MathF.Min(.85f, edge)), 1);
        }
    }

    /// <summary>True for each tile of the picture that has a part of the model in it or in a neighbouring tile.</summary>
    static bool[] Surroundings(int pixels, int[] face)
    {
        int n = pixels * Fine, across = pixels / Tile + 1;
        var busy = new bool[across * across];
        for (int i = 0; i < face.Length; i++)
        {
            if (face[i] < 0) continue;
            int x = i % n / Fine / Tile, y = i / n / Fine / Tile;
            i += Tile * Fine - i % n % (Tile * Fine) - 1; // on to the next tile of this row
            for (int dy = Math.Max(0, y - 1); dy <= Math.Min(across - 1, y + 1); dy++)
                for (int dx = Math.Max(0, x - 1); dx <= Math.Min(across - 1, x + 1); dx++) busy[dx + dy * across] = true;
        }
        return busy;
    }

    /// <summary>How near the nearest face is at each sample, and the index of that face.</summary>
    static (float[] Depth, int[] Face) Nearest(int n, Vector3[] p)
    {
        var (depth, face) = (new float[n * n], new int[n * n]);
        Array.Fill(depth, float.MinValue);
        Array.Fill(face, -1);
        for (int f = 0; f < p.Length; f += 3)
        {
            Vector3 a = p[f], b = p[f + 1] - a, c = p[f + 2] - a;
            float area = b.X * c.Y - b.Y * c.X;
            if (area <= 0) continue; // solids hide their own far sides
            Vector3 low = Vector3.Min(Vector3.Zero, Vector3.Min(b, c)) + a, high = Vector3.Max(Vector3.Zero, Vector3.Max(b, c)) + a;
            int left = Math.Max(0, (int)low.X), right = Math.Min(n - 1, (int)high.X);
            float vx = c.Y / area, vy = -c.X / area, wx = -b.Y / area, wy = b.X / area, zx = vx * b.Z + wx * c.Z;
            for (int y = Math.Max(0, (int)low.Y); y <= Math.Min(n - 1, (int)high.Y); y++)
            {
                float dx = left + .5f - a.X, dy = y + .5f - a.Y, v = dx * vx + dy * vy, w = dx * wx + dy * wy, z = a.Z + v * b.Z + w * c.Z;
                for (int i = y * n + left, end = y * n + right; i <= end; i++, v += vx, w += wx, z += zx)
                    if (v >= 0 && w >= 0 && v + w <= 1 && z > depth[i]) (depth[i], face[i]) = (z, f);
            }
        }
        return (depth, face);
    }

    /// <summary>The barycentric weights of a face's corners at a sample.</summary>
    static Vector3 Shares(Vector3[] p, int f, int x, int y)
    {
        Vector3 a = p[f], b = p[f + 1] - a, c = p[f + 2] - a;
        float dx = x + .5f - a.X, dy = y + .5f - a.Y, area = b.X * c.Y - b.Y * c.X, v = (dx * c.Y - dy * c.X) / area, w = (b.X * dy - b.Y * dx) / area;
        return new(1 - v - w, v, w);
    }

    /// <summary>The colour of a surface with the normal `n` at a place in the picture. `open` is 0 in deep corners, `lit` is 0 in the shadow.</summary>
    static Vector3 Light(Vector3 colour, Corner corner, Vector3 n, Vector2 place, float open, float lit)
    {
        var (finish, own) = (corner.Paint.Finish, colour * colour); // colours are stored as their square roots, as in the scene
        if (finish == Finish.Glow) return Vector3.Min(Vector3.One, colour * (.92f + .25f * n.Z));
        var mirror = n * (2 * n.Z) - Vector3.UnitZ; // where a polished surface looks
        float glint = MathF.Max(0, Vector3.Dot(mirror, Sun)), away = 1 - n.Z, rim = away * away * away;
        Vector3 c;
        if (finish == Finish.Metal)
        {
            float sky = mirror.Y * .75f - mirror.X * .5f + place.Y * .5f - place.X * .1f - .2f; // bright above, a dark horizon, a glow from the floor
            float level = sky > 0 ? .32f + .68f * Ease(sky * .95f) : .32f - .24f * Ease(-sky * 3) + .24f * Ease(-sky * 1.4f - .5f);
            c = Polish(own, level * (.45f + .55f * open) * (.7f + .3f * lit)) + new Vector3(.9f) * MathF.Pow(glint, 30) * (.3f + .7f * lit);
        }
        else if (finish == Finish.Glass)
        {
            float level = corner.Sharp ? .44f + .32f * MathF.Sin(n.X * 9 + n.Y * 5 + 1) + .14f * (n.Y - n.X) : .42f - .25f * Vector3.Dot(n, Sun) + .15f * n.Z;
            c = Polish(own, level) + new Vector3(1.5f) * MathF.Pow(glint, corner.Sharp ? 12 : 45) + own * rim * .5f;
        }
        else
        {
            var light = Vector3.Lerp(GroundColour, SkyColour, Vector3.Dot(n, Up) * .5f + .5f) * open
                + SunColour * (MathF.Max(0, Vector3.Dot(n, Sun)) * lit * (.45f + .55f * open))
                + FillColour * (MathF.Max(0, Vector3.Dot(n, Fill)) * .75f + .25f) * (.4f + .6f * open);
            c = Vector3.Lerp(own * own, own, Math.Clamp(.35f + .6f * light.X, 0, 1)) * light + own * rim * .35f * open; // shadows are richer, not greyer
            if (finish == Finish.Satin) c += (own * .6f + new Vector3(.12f)) * MathF.Pow(glint, 12) * lit * .9f;
        }
        c += BackColour * (MathF.Max(0, Vector3.Dot(n, Back)) * (.3f + .7f * open)) * (own + new Vector3(.05f));
        c = c * (2.51f * c + new Vector3(.03f)) / (c * (2.43f * c + new Vector3(.59f)) + new Vector3(.14f)); // the scene's film curve
        c = Vector3.SquareRoot(Vector3.Clamp(c, Vector3.Zero, Vector3.One));
        return Vector3.Lerp(new(Vector3.Dot(c, new(.3f, .59f, .11f))), c, 1.15f);
    }

    /// <summary>Colour of polished metal: deep and rich in the dark, its own colour in the middle, pale at the top.</summary>
    static Vector3 Polish(Vector3 own, float level) => level < .5f ? Vector3.Lerp(own * own * .45f + own * .06f, own, MathF.Max(0, level) * 2)
        : Vector3.Lerp(own, Vector3.Lerp(own, Vector3.One, .25f) * 1.25f, MathF.Min(1, level * 2 - 1));

    static float Ease(float t) { t = Math.Clamp(t, 0, 1); return t * t * (3 - 2 * t); }
}
