namespace Morvex.Engine;

/// <summary>An axis-aligned box.</summary>
public readonly record struct Box3(Vector3 Min, Vector3 Max)
{
    /// <summary>A box that contains nothing. Joining another box to it returns that other box.</summary>
    public static readonly Box3 Empty = new(new(float.PositiveInfinity), new(float.NegativeInfinity));

    public static Box3 Around(Vector3 centre, Vector3 size) => new(centre - size / 2, centre + size / 2);

    public bool IsEmpty => Min.X > Max.X;
    public Vector3 Centre => (Min + Max) / 2;
    public Vector3 Size => Max - Min;

    /// <summary>One of the eight corners, by an index from 0 to 7.</summary>
    public Vector3 Corner(int index) =>
        new((index & 1) == 0 ? Min.X : Max.X, (index & 2) == 0 ? Min.Y : Max.Y, (index & 4) == 0 ? Min.Z : Max.Z);

    public Box3 Grow(float by) => new(Min - new Vector3(by), Max + new Vector3(by));

    public Box3 Join(Box3 other) => new(Vector3.Min(Min, other.Min), Vector3.Max(Max, other.Max));

    public Box3 Join(Vector3 point) => new(Vector3.Min(Min, point), Vector3.Max(Max, point));

    /// <summary>The axis-aligned box around this one after it was transformed.</summary>
    public Box3 Transform(in Matrix4x4 matrix)
    {
        if (IsEmpty)
            return this;
        var half = Size / 2;
        var reach =
            Vector3.Abs(new(matrix.M11, matrix.M12, matrix.M13)) * half.X
            + Vector3.Abs(new(matrix.M21, matrix.M22, matrix.M23)) * half.Y
            + Vector3.Abs(new(matrix.M31, matrix.M32, matrix.M33)) * half.Z;
        var centre = Vector3.Transform(Centre, matrix);
        return new(centre - reach, centre + reach);
    }

    /// <summary>Distance along the ray to where it enters the box: 0 if it starts inside, null if it misses.</summary>
    public float? Enter(Ray ray)
    {
        float from = 0,
            to = float.PositiveInfinity;
        for (int axis = 0; axis < 3; axis++)
        {
            float start = ray.Origin[axis],
                way = ray.Direction[axis];
            if (MathF.Abs(way) < 1e-9f)
            {
                if (start < Min[axis] || start > Max[axis])
                    return null;
                continue;
            }
            float a = (Min[axis] - start) / way,
                b = (Max[axis] - start) / way;
            from = MathF.Max(from, MathF.Min(a, b));
            to = MathF.Min(to, MathF.Max(a, b));
        }
        return from <= to ? from : null;
    }
}
