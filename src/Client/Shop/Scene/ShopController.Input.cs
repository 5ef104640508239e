using System.Numerics;

namespace Morvex;

/// The player's hand on the camera: the point of the ground under the pointer stays there, whether it is dragged or the wheel brings it nearer.
public sealed partial class ShopController
{
    /// A press that moves less is a trembling hand. Once the ground is dragged it follows every pixel.
    const float Least = 0.1f;

    /// A notch of the wheel is one metre. Each one that follows within a moment counts for one more, up to a share of the camera's height.
    const float Moment = 0.25f,
        Fastest = 0.12f;

    /// Seconds until the camera comes back from where it was led: the player may be about to take the next piece.
    const float Pause = 0.6f;

    Vector3 _lastDragPointOnPlane;
    bool held,
        dragging,
        led;
    float pace,
        sinceLed;
    double lastNotch = double.MinValue;

    /// Keeps the camera where it is: somebody looks at a workspace.
    public bool Freeze { get; set; }

    protected override void OnUpdate(float seconds)
    {
        // A camera that is switched off is lent to a window, and may not look at the ground at all.
        if (Context is not { } context || context._sceneDragCollider.Live() is not { } ground || !_shopCamera.Camera.Running)
        {
            held = false;
            return;
        }
        ReturnCamera(seconds);
        var input = World.Input;
        float height = ground.Transform.Position.Y;
        bool blocked = Freeze || UIManager.Instance?.IsBlockInput() == true || _shop.EditingFurniture is { Moving: true };
        if (!blocked && input.Wheel != 0)
            Zoom(input.Wheel, input.Position, height);
        if (input.Down != held)
            dragging = false;
        if (blocked || input.Down != held || input.Wheel != 0)
            RecordCurrentDragPointOnPlane(input.Position, height);
        held = input.Down;
        if (blocked || !held)
            return;
        var moved = GroundAt(input.Position, height) - _lastDragPointOnPlane;
        if (moved.Length() <= (dragging ? 0.001f : Least))
            return;
        dragging = true;
        Bring(_lastDragPointOnPlane, input.Position, height);
        RecordCurrentDragPointOnPlane(input.Position, height);
    }

    void Zoom(float notches, Vector2 pixel, float height)
    {
        pace = World.Time - lastNotch < Moment ? MathF.Min(pace + MathF.Abs(notches), _shopCamera.Transform.Position.Y * Fastest) : 1;
        lastNotch = World.Time;
        var before = GroundAt(pixel, height);
        _shopCamera.InputZoomDelta(notches * pace);
        Bring(before, pixel, height);
    }

    /// A point of the ground under a pixel. Where only the camera's frame slides, one step falls a little short or goes too far.
    void Bring(Vector3 point, Vector2 pixel, float height)
    {
        for (int step = 0; step < 3; step++)
            _shopCamera.InputMoveDelta(point - GroundAt(pixel, height));
        WindowFloatBoard.UpdateAllBoard();
    }

    /// Editing, trying on a skin and guides lead the camera to what they are about. When they are over, the player gets his view back.
    void ReturnCamera(float seconds)
    {
        if (EditingFurniture != null || _state != State.Normal || TeachguideMgr.Maybe is { Guiding: true })
            (led, sinceLed) = (true, 0);
        else if (led && !held && !Freeze && (sinceLed += seconds) > Pause)
        {
            led = false;
            _shopCamera.Return();
        }
    }

    void RecordCurrentDragPointOnPlane(Vector2 pixel, float height)
    {
        if (!Freeze)
            _lastDragPointOnPlane = GroundAt(pixel, height);
    }

    Vector3 GroundAt(Vector2 pixel, float height)
    {
        var ray = _shopCamera.Camera.ScreenRay(pixel);
        return ray.At(Picking.Plane(ray, new(0, height, 0), Vector3.UnitY) ?? 0);
    }
}
