namespace Morvex.Engine;

/// <summary>
/// Removes the triangles of a model that wouldn't draw anything: those that face away, and those that fall between the
/// pixels. On a small figure that is most of them, and software OpenGL takes ten times as long to discard them.
/// </summary>
sealed class Sieve
{
    /// <summary>Tolerance for the driver's own rounding, in pixels.</summary>
    const float Doubt = 1 / 64f;

    Vector2[] pixels = [];
    ushort[] kept = [];

    /// <summary>
    /// Returns the indices of the remaining triangles. rows holds three rows per joint, in world space. covered is reduced to
    /// the pixels that the model can touch.
    /// </summary>
    public ReadOnlySpan<ushort> Pass(
        Model model,
        ReadOnlySpan<ushort> indices,
        ReadOnlySpan<Vector4> rows,
        in Matrix4x4 camera,
        Vector2 size,
        ref Patch covered
    )
    {
        if (kept.Length < indices.Length)
            kept = new ushort[indices.Length * 2];
        if (Around(model, rows, camera, size) is not { } around)
            return indices;
        covered = covered.Intersect(around);
        var (seen, into) = (pixels, kept);
        int count = 0;
        for (int i = 0; i + 2 < indices.Length; i += 3)
        {
            Vector2 a = seen[indices[i]],
                b = seen[indices[i + 1]],
                c = seen[indices[i + 2]],
                ab = b - a,
                ac = c - a;
            Vector2 least = Vector2.MinNative(a, Vector2.MinNative(b, c)),
                most = Vector2.MaxNative(a, Vector2.MaxNative(b, c));
            // whether a whole number lies between them on both axes
            var room = Vector2.Round(most + new Vector2(Doubt - 0.5f)) - least;
            bool marks = ab.X * ac.Y - ab.Y * ac.X > -Doubt & room.X >= -Doubt & room.Y >= -Doubt;
            (into[count], into[count + 1], into[count + 2]) = (indices[i], indices[i + 1], indices[i + 2]);
            count += marks ? 3 : 0; // no branch, because it would be unpredictable
        }
        return into.AsSpan(0, count);
    }

    /// <summary>The pixels that the model covers, even beyond the picture's edges, or null if a part of it is behind the camera.</summary>
    public Patch? Around(Model model, ReadOnlySpan<Vector4> rows, in Matrix4x4 camera, Vector2 size)
    {
        if (pixels.Length < model.Positions.Length)
            pixels = new Vector2[model.Positions.Length * 2];
        Span<Matrix4x4> joints = stackalloc Matrix4x4[rows.Length / 3];
        for (int i = 0; i < joints.Length; i++)
            joints[i] = Matrix4x4.Transpose(Matrix4x4.Create(rows[3 * i], rows[3 * i + 1], rows[3 * i + 2], Vector4.UnitW)) * camera;

        // measured from the middle of the first pixel, so that the middle of every pixel is a whole number
        Vector2 half = size / 2,
            middle = half - new Vector2(0.5f);
        var (places, bones, seen) = (model.Positions, model.Joints, pixels);
        Vector2 least = new(float.MaxValue),
            most = new(float.MinValue);
        for (int i = 0; i < places.Length; i++)
        {
            var p = Vector4.Transform(places[i], joints[i < bones.Length ? Math.Min(bones[i], joints.Length - 1) : 0]);
            if (p.W <= 0)
                return null;
            seen[i] = p.AsVector2() / p.W * half + middle;
            (least, most) = (Vector2.MinNative(least, seen[i]), Vector2.MaxNative(most, seen[i]));
        }
        var (left, low) = ((int)MathF.Floor(least.X), (int)MathF.Floor(least.Y));
        return new(left, low, (int)MathF.Ceiling(most.X) - left + 2, (int)MathF.Ceiling(most.Y) - low + 2);
    }
}
