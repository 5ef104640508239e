namespace Morvex.Engine;

/// <summary>Walks its object over the ground. Walkers do not avoid each other.</summary>
public sealed class Walker : Component
{
    readonly WalkPath path = new();
    readonly List<float> lengths = []; // from each corner to the end
    Vector3 target,
        stood;
    int next;

    public float Speed { get; set; } = 3;

    /// <summary>How much faster the walker gets per second, until it reaches <see cref="Speed"/>.</summary>
    public float Acceleration { get; set; } = 12;

    /// <summary>How fast the walker turns, in degrees per second.</summary>
    public float TurnSpeed { get; set; } = 540;

    /// <summary>The areas that the walker may enter, from <see cref="Walking.Mask"/>.</summary>
    public uint Areas { get; set; } = Walking.AllAreas;

    /// <summary>True while the path to the destination isn't calculated yet.</summary>
    [NotCopied]
    public bool PathPending { get; private set; }

    /// <summary>True while the walker is moving or about to.</summary>
    public bool HasPath => PathPending || next < path.Points.Count;

    /// <summary>Whether the last path reaches its destination. Stays valid after the walk.</summary>
    public PathStatus PathStatus => path.Status;

    /// <summary>Distance left to walk. Exactly 0 if the walker has arrived or wasn't sent anywhere.</summary>
    [NotCopied]
    public float RemainingDistance { get; private set; }

    /// <summary>Current speed, in units per second.</summary>
    [NotCopied]
    public float CurrentSpeed { get; private set; }

    /// <summary>Where the walker is going, or its own position if it isn't walking.</summary>
    public Vector3 Destination => HasPath ? target : Transform.Position;

    /// <summary>Starts walking to a destination. Returns false if the walker is disabled, or if it or the destination is too far from the ground.</summary>
    public bool SetDestination(Vector3 destination)
    {
        var walking = World.Walking;
        if (
            !Running
            || !walking.Nearest(Transform.Position, Ground.Reach, Areas, out _)
            || !walking.Nearest(destination, Ground.Reach, Areas, out _)
        )
            return false;
        Stop();
        (target, PathPending, RemainingDistance) = (destination, true, float.PositiveInfinity);
        return true;
    }

    /// <summary>Finds the path to a position without walking there.</summary>
    public bool FindPath(Vector3 to, WalkPath found) => World.Walking.FindPath(Transform.Position, to, found, Areas);

    /// <summary>Starts walking along a path. Returns false if the walker is disabled or the path is invalid.</summary>
    public bool SetPath(WalkPath way)
    {
        if (!Running || way.Status == PathStatus.Invalid)
            return false;
        Stop();
        path.Points.AddRange(way.Points);
        path.Status = way.Status;
        target = path.Points[^1];
        Begin();
        return true;
    }

    public void ResetPath()
    {
        Stop();
        CurrentSpeed = 0;
    }

    void Stop()
    {
        path.Clear();
        (next, RemainingDistance, PathPending) = (0, 0, false);
    }

    void Begin()
    {
        lengths.Clear();
        for (int i = 0; i < path.Points.Count; i++)
            lengths.Add(0);
        for (int i = path.Points.Count - 2; i >= 0; i--)
            lengths[i] = lengths[i + 1] + Flat(path.Points[i + 1] - path.Points[i]).Length();
        stood = Transform.Position;
        next = 0;
        RemainingDistance = lengths[0];
        if (RemainingDistance == 0)
            next = path.Points.Count;
    }

    static Vector2 Flat(Vector3 way) => new(way.X, way.Z);

    protected override void OnEnable() => World.Walking.Add(this);

    protected override void OnDisable()
    {
        World.Walking.Remove(this);
        ResetPath();
    }

    // ---- called by Walking

    internal void Plan(Walking walking)
    {
        PathPending = false;
        if (walking.FindPath(Transform.Position, target, path, Areas))
            Begin();
        else
            (next, RemainingDistance) = (0, 0);
    }

    /// <summary>Calculates the path again after the ground has changed.</summary>
    internal void PlanAgain()
    {
        if (next < path.Points.Count)
            PathPending = true;
    }

    internal void Lift(Vector3 free) => Transform.Position = stood = free;

    internal void Step(Walking walking, float seconds)
    {
        if (next >= path.Points.Count)
        {
            CurrentSpeed = 0;
            return;
        }
        if (seconds <= 0)
            return;
        var at = Transform.Position;
        if (Vector3.DistanceSquared(at, stood) > 0.01f) // other code has moved the walker
        {
            PathPending = true;
            stood = at;
        }

        // Walkers are never slower than this, because one that creeps counts as stuck.
        float slow = Speed * 0.3f;
        CurrentSpeed = Math.Min(Speed, Math.Max(CurrentSpeed, slow) + Acceleration * seconds);
        CurrentSpeed = Math.Min(CurrentSpeed, Math.Max(slow, MathF.Sqrt(2 * Acceleration * RemainingDistance)));
        float move = CurrentSpeed * seconds;
        var way = Vector2.Zero;
        while (next < path.Points.Count)
        {
            var corner = path.Points[next];
            var towards = Flat(corner - at);
            float distance = towards.Length();
            if (distance > 0)
                way = towards;
            if (distance > move)
            {
                at += new Vector3(towards.X, 0, towards.Y) * (move / distance);
                RemainingDistance = distance - move + lengths[next];
                break;
            }
            move -= distance;
            at = corner with { Y = at.Y };
            next++;
        }
        if (next == path.Points.Count)
            RemainingDistance = 0;
        float height = walking.HeightAt(at);
        at.Y = next == path.Points.Count ? height : at.Y + Math.Clamp(height - at.Y, -2 * seconds, 2 * seconds);
        Transform.Position = at;
        stood = Transform.Position;
        if (way != Vector2.Zero)
            Transform.Rotation = Turning.Towards(Transform.Rotation, Turning.Towards(new Vector3(way.X, 0, way.Y)), TurnSpeed * seconds);
    }
}
