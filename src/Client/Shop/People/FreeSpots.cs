namespace Morvex;

/// <summary>
/// The bubbles placed so far: their boxes are in All from index First on, and their owners' heads in Heads.
/// People are the heads of everybody who waits.
/// </summary>
readonly record struct Strung(List<Box2> All, int First, List<Vector2> Heads, List<Vector2> People)
{
    /// <summary>Margin is how much nearer another head must be for a bubble to seem to belong to it.</summary>
    const float Margin = 4,
        HeadSize = 40;

    /// <summary>Returns the other bubble or head that makes the bubble's owner unclear, or null.</summary>
    public Box2? Against(Vector2 head, Vector2 spot, Vector2 half) =>
        Nearer(People, head, spot) is { } other ? new(other - new Vector2(HeadSize / 2), new(HeadSize)) : Between(head, spot, half);

    /// <summary>Returns another person's head if a bubble at this spot would seem to belong to it, else null.</summary>
    public static Vector2? Nearer(List<Vector2> people, Vector2 head, Vector2 spot)
    {
        float own = Vector2.Distance(head, spot) - Margin;
        foreach (var other in people)
            if (Vector2.DistanceSquared(other, spot) < own * own)
                return other;
        return null;
    }

    /// <summary>Returns a bubble that would be between this one and its head, or the other way round: both would seem to belong to one person.</summary>
    Box2? Between(Vector2 head, Vector2 spot, Vector2 half)
    {
        var own = new Box2(spot - half, 2 * half);
        for (int i = 0; i < Heads.Count; i++)
        {
            var other = All[First + i];
            if (Cuts(other, head, spot) || Cuts(own, Heads[i], other.Centre))
                return other;
        }
        return null;
    }

    static bool Cuts(Box2 box, Vector2 from, Vector2 to)
    {
        var way = to - from;
        var (one, two) = ((box.Min - from) / way, (box.Max - from) / way);
        var (enter, leave) = (Vector2.Min(one, two), Vector2.Max(one, two));
        return Math.Max(0, Math.Max(enter.X, enter.Y)) < Math.Min(1, Math.Min(leave.X, leave.Y));
    }
}

/// <summary>Finds room for a bubble among boxes that it must not cover. `half` is half of its size, and its middle stays within `room`.</summary>
static class FreeSpots
{
    /// <summary>Number of positions tried for one bubble.</summary>
    const int Tries = 96;

    /// <summary>Returns the free position nearest to home, or null. Each box in the way adds four positions to try, one beside each of its sides.</summary>
    public static Vector2? Near(
        List<Box2> taken,
        Vector2 home,
        Vector2 before,
        Vector2 half,
        Box2 room,
        float reach = float.MaxValue,
        (Strung Others, Vector2 Head)? apart = null
    )
    {
        Span<Vector2> spots = stackalloc Vector2[Tries];
        Span<float> costs = stackalloc float[Tries];
        (spots[0], costs[0]) = (Vector2.Clamp(home, room.Min, room.Max), 0);
        for (int count = 1, tried = 0; tried < count; tried++)
        {
            int best = 0;
            for (int i = 1; i < count; i++)
                if (costs[i] < costs[best])
                    best = i;
            var spot = spots[best];
            if ((InTheWay(taken, spot, half) ?? apart?.Others.Against(apart.Value.Head, spot, half)) is not { } box)
                return spot;
            costs[best] = float.MaxValue;
            var (low, high) = (box.Min - half, box.Max + half);
            foreach (
                var side in (ReadOnlySpan<Vector2>)
                    [spot with { X = low.X }, spot with { X = high.X }, spot with { Y = high.Y }, spot with { Y = low.Y }]
            )
            {
                var next = Vector2.Clamp(side, room.Min, room.Max);
                if (count == Tries || Vector2.Distance(next, home) > reach || spots[..count].Contains(next))
                    continue;
                // Below the head is worse than above it, and a bubble does not change sides for a small gain.
                (spots[count], costs[count]) = (
                    next,
                    Vector2.Distance(next, home) + Math.Max(0, home.Y - next.Y) / 2 + Vector2.Distance(next, before) / 2
                );
                count++;
            }
        }
        return null;
    }

    /// <summary>For a crowded screen: returns the old position if it is still free, else the nearest free one on a coarse grid.</summary>
    public static Vector2 Any(List<Box2> taken, Vector2 before, Vector2 half, Box2 room)
    {
        var best = before = Vector2.Clamp(before, room.Min, room.Max);
        if (InTheWay(taken, before, half) == null)
            return before;
        float least = float.MaxValue;
        for (var spot = room.Min; spot.Y <= room.Max.Y; spot = new(room.Min.X, spot.Y + half.Y))
        for (; spot.X <= room.Max.X; spot.X += half.X)
            if (Vector2.Distance(spot, before) is var distance && distance < least && InTheWay(taken, spot, half) == null)
                (best, least) = (spot, distance);
        return best;
    }

    public static Box2? InTheWay(List<Box2> boxes, Vector2 spot, Vector2 half)
    {
        foreach (var box in boxes)
        {
            var depth = half + box.Size / 2 - Vector2.Abs(box.Centre - spot);
            if (depth.X > 0.01f && depth.Y > 0.01f)
                return box;
        }
        return null;
    }
}
