using System.Numerics;

namespace Morvex;

/// Finds room for a bubble among boxes that it must not cover. `half` is half of its size, and its middle stays within `room`.
static class FreeSpots
{
    /// So many places are tried for one bubble.
    const int Tries = 96;

    /// The free place nearest to home. Whatever is in the way offers four more to try, one on each of its sides.
    public static Vector2? Near(List<Box2> taken, Vector2 home, Vector2 before, Vector2 half, Box2 room, float reach = float.MaxValue)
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
            if (InTheWay(taken, spot, half) is not { } box)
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

    /// In a throng: where it is if that is still free, else the nearest free place of a coarse grid over the screen.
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
