using System.Collections;

namespace Morvex;

/// <summary>Turns people on the spot.</summary>
static class GradualTurn
{
    /// <summary>Degrees a second.</summary>
    const float Pace = 300;

    public static IEnumerator To(Transform who, Quaternion aim)
    {
        while (Turning.Between(who.Rotation, aim) > 0.1f)
        {
            who.Rotation = Turning.Towards(who.Rotation, aim, Pace * who.World.Delta);
            yield return null;
        }
    }

    /// <summary>Turns towards a point, ignoring its height.</summary>
    public static IEnumerator ToPoint(Transform who, Vector3 point)
    {
        var way = (point - who.Position) with { Y = 0 };
        return To(who, way.LengthSquared() > 1e-4f ? Turning.Towards(way) : who.Rotation);
    }

    /// <summary>Turns a person towards the camera.</summary>
    public static IEnumerator ToCamera(Transform who) => ToPoint(who, GameController.SceneCamera?.Transform.Position ?? who.Position);
}
