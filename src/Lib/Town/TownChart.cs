using System.Numerics;

namespace Morvex.Lib;

/// The map of the town, as it is painted and as signs are put on it.
public static class TownChart
{
    /// Pixels to the right of the map's middle and below it. The spot is told in metres from the fountain, to the viewer's right and towards him.
    public static Vector2 OnMap(Vector2 spot) => new(spot.X * 11.5f, (spot.Y - 1) * 9.6f);
}
