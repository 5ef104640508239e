using System.Numerics;

namespace Brevatis.Framework;

/// <summary>A cubic Bézier curve from p0 to p3. The handles are offsets: p1 from p0, p2 from p3.</summary>
public sealed class Bezier(Vector3 p0, Vector3 p1, Vector3 p2, Vector3 p3)
{
    public Vector3 p0 = p0,
        p1 = p1,
        p2 = p2,
        p3 = p3;

    public Vector3 GetPointAtTime(float t)
    {
        var c = 3 * p1;
        var b = 3 * (p2 + p3 - (p0 + p1)) - c;
        var a = p3 - p0 - c - b;
        return ((a * t + b) * t + c) * t + p0;
    }
}
