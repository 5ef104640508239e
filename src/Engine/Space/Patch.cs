namespace Morvex.Engine;

/// <summary>A rectangle of pixels in a camera's picture, from its bottom left corner. It may lie beyond the picture's edges.</summary>
readonly record struct Patch(int X, int Y, int Width, int Height)
{
    public bool IsEmpty => Width <= 0 || Height <= 0;

    public Patch Intersect(Patch other)
    {
        int x = Math.Max(X, other.X),
            y = Math.Max(Y, other.Y);
        return new(x, y, Math.Min(X + Width, other.X + other.Width) - x, Math.Min(Y + Height, other.Y + other.Height) - y);
    }

    /// <summary>Splits what remains around a hole into four patches; some may be empty.</summary>
    public void Without(Patch hole, Span<Patch> rest)
    {
        if (hole.IsEmpty)
            hole = new(X, Y, 0, 0);
        int right = hole.X + hole.Width,
            top = hole.Y + hole.Height;
        rest[0] = this with { Height = hole.Y - Y };
        rest[1] = this with { Y = top, Height = Y + Height - top };
        rest[2] = hole with { X = X, Width = hole.X - X };
        rest[3] = hole with { X = right, Width = X + Width - right };
    }

    /// <summary>
    /// Returns a matrix that, multiplied with a camera's, makes this patch fill the whole picture. width and height are the size of
    /// the camera's picture; nudge shifts the result by a fraction of a pixel.
    /// </summary>
    public Matrix4x4 Crop(int width, int height, Vector2 nudge = default) =>
        Matrix4x4.Identity with
        {
            M11 = (float)width / Width,
            M41 = (width - 2 * X - Width + 2 * nudge.X) / Width,
            M22 = (float)height / Height,
            M42 = (height - 2 * Y - Height + 2 * nudge.Y) / Height,
        };

    /// <summary>The pixels that a box covers, or an unlimited patch if it reaches behind the camera.</summary>
    public static Patch Around(Box3 box, in Matrix4x4 camera, int width, int height)
    {
        const int Far = 1 << 20;
        Vector2 least = new(Far),
            most = new(-Far);
        for (int i = 0; i < 8; i++)
        {
            var p = Vector4.Transform(box.Corner(i), camera);
            if (p.W <= 0)
                return new(-Far, -Far, 2 * Far, 2 * Far);
            var pixel = Vector2.Clamp((new Vector2(p.X, p.Y) / p.W + Vector2.One) / 2 * new Vector2(width, height), new(-Far), new(Far));
            (least, most) = (Vector2.Min(least, pixel), Vector2.Max(most, pixel));
        }
        return new((int)least.X - 2, (int)least.Y - 2, (int)(most.X - least.X) + 5, (int)(most.Y - least.Y) + 5);
    }
}
