namespace Brevatis.Framework;

/// <summary>A position on a grid.</summary>
public interface ILocation
{
    int X { get; set; }
    int Y { get; set; }
}

public class Location(int x, int y) : ILocation
{
    public Location()
        : this(0, 0) { }

    public int X { get; set; } = x;
    public int Y { get; set; } = y;
}

public static class LocationHelper
{
    /// <summary>Manhattan distance between the two.</summary>
    public static int GetRange(this ILocation self, ILocation target) => Math.Abs(self.X - target.X) + Math.Abs(self.Y - target.Y);

    public static bool IsNear(this ILocation self, ILocation target, int range) => self.GetRange(target) <= range;

    /// <summary>True if target is in the square that reaches this far around self.</summary>
    public static bool IsSurround(this ILocation self, ILocation target, int range) =>
        Math.Abs(self.X - target.X) <= range && Math.Abs(self.Y - target.Y) <= range;
}
