namespace Morvex.Engine;

public enum PathStatus
{
    Complete,
    Partial,
    Invalid,
}

/// <summary>A path over the ground. A partial path ends where it comes closest to its target.</summary>
public sealed class WalkPath
{
    internal readonly List<Vector3> Points = [];

    public PathStatus Status { get; internal set; } = PathStatus.Invalid;

    /// <summary>All points of the path: the start, every corner and the end.</summary>
    public IReadOnlyList<Vector3> Corners => Points;

    internal void Clear()
    {
        Points.Clear();
        Status = PathStatus.Invalid;
    }
}

/// <summary>The ground of all scenes, and everyone who walks on it. Areas that touch at about the same height form one ground.</summary>
public sealed class Walking
{
    public const uint AllAreas = uint.MaxValue;

    /// <summary>Paths calculated per frame; any others wait for the next one.</summary>
    const int PathsPerFrame = 2;

    readonly List<string> names = [];
    readonly List<WalkShape> areas = [],
        blocks = [];
    readonly List<Walker> walkers = [];
    readonly List<Ground> grounds = [];
    bool changed;
    int frame;

    /// <summary>All active walkers, whether they are moving or not.</summary>
    public IReadOnlyList<Walker> Walkers => walkers;

    /// <summary>Returns the bit of a named area. Join several with "|".</summary>
    public uint Mask(string area)
    {
        int index = names.IndexOf(area);
        if (index < 0)
        {
            if (names.Count == 32)
                throw new InvalidOperationException("There can be 32 kinds of walking areas.");
            index = names.Count;
            names.Add(area);
        }
        return 1u << index;
    }

    /// <summary>Finds the nearest free point of these areas, no further away than within.</summary>
    public bool Nearest(Vector3 point, float within, uint mask, out Vector3 found)
    {
        Settle();
        found = default;
        float best = within;
        bool any = false;
        foreach (var ground in grounds)
            if (ground.Nearest(point, best, mask, out var candidate))
            {
                (any, found) = (true, candidate);
                best = Vector3.Distance(point, candidate);
            }
        return any;
    }

    /// <summary>Finds a path, which may be partial. Returns false if there is none at all.</summary>
    public bool FindPath(Vector3 from, Vector3 to, WalkPath path, uint mask = AllAreas)
    {
        path.Clear();
        if (!Nearest(from, Ground.Reach, mask, out var start))
            return false;
        GroundAt(start)!.FindPath(start, to, path, mask);
        return path.Status != PathStatus.Invalid;
    }

    /// <summary>Call this after moving areas or blocks if a path is needed immediately. Otherwise the change is noticed within a few frames.</summary>
    public void Refresh() => changed = true;

    internal void Add(WalkShape shape)
    {
        (shape is WalkBlock ? blocks : areas).Add(shape);
        changed = true;
    }

    internal void Remove(WalkShape shape)
    {
        (shape is WalkBlock ? blocks : areas).Remove(shape);
        changed = true;
    }

    internal void Add(Walker walker) => walkers.Add(walker);

    internal void Remove(Walker walker) => walkers.Remove(walker);

    internal float HeightAt(Vector3 point) => GroundAt(point)?.HeightAt(point) ?? point.Y;

    Ground? GroundAt(Vector3 point)
    {
        Ground? best = null;
        float nearest = Ground.Reach;
        foreach (var ground in grounds)
            if (ground.Contains(point) && MathF.Abs(ground.HeightAt(point) - point.Y) is var off && off < nearest)
                (best, nearest) = (ground, off);
        return best;
    }

    internal void Step(float seconds)
    {
        if ((++frame & 7) == 0)
            changed |= Moved(areas) || Moved(blocks);
        Settle();
        int left = PathsPerFrame;
        for (int i = 0; i < walkers.Count; i++)
        {
            if (walkers[i].PathPending && left-- > 0)
                walkers[i].Plan(this);
            walkers[i].Step(this, seconds);
        }
    }

    static bool Moved(List<WalkShape> shapes)
    {
        foreach (var shape in shapes)
            if (shape.Moved)
                return true;
        return false;
    }

    void Settle()
    {
        if (!changed)
            return;
        changed = false;
        foreach (var shape in areas)
            shape.Measure();
        foreach (var shape in blocks)
            shape.Measure();
        Ground.Build(this, areas, blocks, grounds);
        foreach (var walker in walkers)
        {
            var at = walker.Transform.Position;
            if (GroundAt(at)?.IsBlocked(at) == true && Nearest(at, Ground.Far, walker.Areas, out var free))
                walker.Lift(free);
            walker.PlanAgain();
        }
    }
}
