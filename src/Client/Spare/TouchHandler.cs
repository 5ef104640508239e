namespace Morvex;

/// <summary>A finger on the screen: where it is, and how far it has moved in this frame.</summary>
public readonly record struct Touch(Vector2 Position, Vector2 Delta)
{
    public Vector2 Before => Position - Delta;
}

/// <summary>What two fingers do: pinch, turn, or sweep up and down together.</summary>
public readonly record struct TouchHandler(
    float pinchDistance,
    float pinchDistanceDelta,
    float turnAngle,
    float turnAngleDelta,
    float sweepDistanceDelta
)
{
    const float pinchTurnRatio = MathF.PI / 2,
        minTurnAngle = 0,
        minPinchDistance = 0,
        LeastSweep = 0.1f;

    /// <summary>Returns all zeros unless there are exactly two touches and at least one moves.</summary>
    public static TouchHandler Calculate(params ReadOnlySpan<Touch> touches)
    {
        if (touches is not [var a, var b] || a.Delta == default && b.Delta == default)
            return default;
        float distance = Vector2.Distance(a.Position, b.Position),
            pinched = distance - Vector2.Distance(a.Before, b.Before);
        float angle = Angle(a.Position, b.Position),
            turned = (angle - Angle(a.Before, b.Before) + 540) % 360 - 180;
        bool sweeps = a.Delta.Y > LeastSweep && b.Delta.Y > LeastSweep || a.Delta.Y < -LeastSweep && b.Delta.Y < -LeastSweep;
        return new(
            MathF.Abs(pinched) > minPinchDistance ? distance : 0,
            pinched,
            MathF.Abs(turned) > minTurnAngle ? angle : 0,
            turned * pinchTurnRatio,
            sweeps ? (a.Delta.Y + b.Delta.Y) / 2 : 0
        );
    }

    /// <summary>Direction from one point to another, as an angle from the x axis between 0 and 360 degrees.</summary>
    public static float Angle(Vector2 from, Vector2 to)
    {
        float angle = MathF.Atan2(to.Y - from.Y, to.X - from.X) * 180 / MathF.PI;
        return angle < 0 ? angle + 360 : angle;
    }
}
