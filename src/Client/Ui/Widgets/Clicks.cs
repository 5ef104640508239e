namespace Morvex;

/// Shows something when its button is clicked.
public sealed class ClickActive : Component, IPointerClick
{
    public SceneObject? _objActiveTarget;

    public void OnPointerClick(PointerEvent? e) => _objActiveTarget.Live()?.Active = true;
}

/// Hides something when its button is clicked.
public sealed class ClickDeactive : Component, IPointerClick
{
    public SceneObject? _objDeactiveTarget;

    public void OnPointerClick(PointerEvent? e)
    {
        AudioManager.TryPlaySFX(AudioManager.sound_cancel);
        _objDeactiveTarget.Live()?.Active = false;
    }
}

/// A ring where the player taps.
public sealed class PlayerClick : Component
{
    const int Most = 10;

    public Canvas canvas;
    public SceneObject Fx;

    readonly Stack<SceneObject> FxList = new();
    int totalcount;
    bool down;

    protected override void OnUpdate(float seconds)
    {
        bool released = down && !World.Input.Down;
        down = World.Input.Down;
        if (released && totalcount < Most)
            Show();
    }

    void Show()
    {
        totalcount++;
        var ring = FxList.TryPop(out var rested) ? rested : Fx.Clone();
        ring.Rect.LocalPosition = new(canvas.FromPixels(World.Input.Position), 0);
        ring.Active = true;
        // its own movement is over long before
        Tween
            .Number(static () => 0, static _ => { }, 1, 1)
            .On(ring)
            .OnDone(() =>
            {
                ring.Active = false;
                FxList.Push(ring);
                totalcount--;
            });
    }
}

/// The pointer that the interface follows, or none.
public static class CustomStandaloneInputModule
{
    public static PointerEvent? GetPointerEventData() => World.Instance.Pointer.Current;
}

/// A finger on the screen: where it is, and how far it has moved in this frame.
public readonly record struct Touch(Vector2 Position, Vector2 Delta)
{
    public Vector2 Before => Position - Delta;
}

/// What two fingers do: pinch, turn, or sweep up and down together.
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

    /// Nothing unless there are exactly two, and one of them moves.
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

    /// From the x axis to the way from one point to another, 0 to 360 degrees.
    public static float Angle(Vector2 from, Vector2 to)
    {
        float angle = MathF.Atan2(to.Y - from.Y, to.X - from.X) * 180 / MathF.PI;
        return angle < 0 ? angle + 360 : angle;
    }
}
