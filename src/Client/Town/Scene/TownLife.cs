namespace Morvex;

/// <summary>Moves an object on an ellipse around its starting point: people on the square, the duck on the river.</summary>
public sealed class Stroller : Component
{
    /// <summary>Half the ellipse's width and depth.</summary>
    public Vector2 Reach;

    /// <summary>Metres per second. A negative pace reverses the direction.</summary>
    public float Pace = 1;

    /// <summary>Position on the ellipse, as a share of a full round.</summary>
    public float Phase;

    Vector3 middle;

    protected override void OnStart()
    {
        middle = Transform.LocalPosition;
        Object.Get<Animator>()?.SetFloat("speed", MathF.Abs(Pace));
    }

    protected override void OnUpdate(float seconds)
    {
        var (sin, cos) = MathF.SinCos(Phase * MathF.Tau);
        var ahead = new Vector3(cos * Reach.X, 0, -sin * Reach.Y);
        Phase = (Phase + Pace * seconds / ahead.Length() / MathF.Tau) % 1;
        Transform.LocalPosition = middle + new Vector3(sin * Reach.X, 0, cos * Reach.Y);
        Transform.LocalRotation = Turning.Towards(ahead * Pace);
    }
}

/// <summary>Turns the windmill's sails.</summary>
public sealed class Sails : Component
{
    const float DegreesPerSecond = 22;

    protected override void OnUpdate(float seconds) => Transform.LocalAngles = new(0, 0, (float)(World.Time * DegreesPerSecond % 360));
}

/// <summary>Evening light: the sun still reaches the square, and the town darkens to lilac shade towards the woods.</summary>
public sealed class TownDusk : Component
{
    public Color Shade,
        Afterglow,
        Haze;

    /// <summary>Distances in metres: light is full within `Reach` and fades over the next `Spill`. At `Sight`, haze would hide everything.</summary>
    public float Reach,
        Spill,
        Sight;

    protected override void OnStart()
    {
        var at = Transform.Position;
        Vector4 lit = new(at.X - Reach, at.Z - Reach, at.X + Reach, at.Z + Reach),
            haze = Dusk.Linear(Haze) with { W = 1 / Sight };
        Object.Get<Daylight>()!.Outdoors = new(lit, new(1 / Spill), Dusk.Linear(Shade), Dusk.Linear(Afterglow), haze);
    }
}
