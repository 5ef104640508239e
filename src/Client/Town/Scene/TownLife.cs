namespace Morvex;

/// Goes round and round its first place, on an ellipse: people on the square, the duck on the river.
public sealed class Stroller : Component
{
    /// Half the ellipse's width and depth.
    public Vector2 Reach;

    /// Metres a second; below 0 the other way round.
    public float Pace = 1;

    /// The share of a round that it has done.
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

/// The windmill's.
public sealed class Sails : Component
{
    const float DegreesPerSecond = 22;

    protected override void OnUpdate(float seconds) => Transform.LocalAngles = new(0, 0, (float)(World.Time * DegreesPerSecond % 360));
}

/// The last sun lies on the square; towards the woods the town sinks into lilac shade.
public sealed class TownDusk : Component
{
    public Color Shade,
        Afterglow,
        Haze;

    /// Metres from its object: as far as the light is full, then to where it has faded, and to where the haze would cover all.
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
