using System.Numerics;

namespace Morvex.Lib;

/// <summary>Converts positions in the town to positions on the town map, both for painting the map and for its signs.</summary>
public static class TownMapProjection
{
    /// <summary>
    /// Returns pixels to the right of the map's centre and below it. `spot` is in metres from the fountain, to the right and towards the viewer.
    /// </summary>
    public static Vector2 OnMap(Vector2 spot) => new(spot.X * 11.5f, (spot.Y - 1) * 9.6f);
}
