namespace Morvex.Engine;

/// <summary>A rectangle on the ground around its object, turned with it.</summary>
public abstract class WalkShape : Component
{
    Matrix4x4 place;

    /// <summary>Width and depth of the rectangle: X is across the object, Y along its forward direction.</summary>
    public Vector2 Size
    {
        get;
        set
        {
            field = value;
            if (Running)
                World.Walking.Refresh();
        }
    } = Vector2.One;

    internal Vector2 Min { get; private set; }
    internal Vector2 Max { get; private set; }
    internal float Height => place.M42;

    /// <summary>True if its sides run along the axes, so that Min and Max describe it completely.</summary>
    internal bool Straight => MathF.Abs(place.M13) < 1e-4f && MathF.Abs(place.M31) < 1e-4f;

    internal Matrix4x4 Inverse { get; private set; }

    internal bool Moved => place != Transform.Matrix;

    internal void Measure()
    {
        place = Transform.Matrix;
        Inverse = Matrix4x4.Invert(place, out var inverse) ? inverse : default;
        var (x, z) = (new Vector2(place.M11, place.M13) * Size.X / 2, new Vector2(place.M31, place.M33) * Size.Y / 2);
        var (centre, half) = (new Vector2(place.M41, place.M43), Vector2.Abs(x) + Vector2.Abs(z));
        (Min, Max) = (centre - half, centre + half);
    }

    internal bool Covers(float x, float z)
    {
        var local = Vector3.Transform(new Vector3(x, Height, z), Inverse);
        return MathF.Abs(local.X) <= Size.X / 2 && MathF.Abs(local.Z) <= Size.Y / 2;
    }

    protected override void OnEnable() => World.Walking.Add(this);

    protected override void OnDisable() => World.Walking.Remove(this);
}

/// <summary>Ground to walk on. Where areas overlap, the one added last counts.</summary>
public sealed class WalkArea : WalkShape
{
    public string Area { get; set; } = "";
}

/// <summary>Something in the way, such as a piece of furniture.</summary>
public sealed class WalkBlock : WalkShape;
