namespace Morvex;

/// <summary>Drags and zooms the camera, keeping the same point of the ground under the pointer.</summary>
public sealed partial class TownController : IBeginDrag, IDrag, IScroll
{
    /// <summary>
    /// `Notch` is how much the first notch of the wheel changes the camera's size, in metres.
    /// Further notches within `Moment` seconds change it more and more, up to the share `Fastest` of its size.
    /// </summary>
    const float Notch = 0.2f,
        Moment = 0.25f,
        Fastest = 0.1f;

    Vector3 _lastDragPointOnPlane;
    float pace;
    double lastNotch = double.MinValue;

    public void OnBeginDrag(PointerEvent e) => RecordCurrentDragPointOnPlane(e.PressPosition);

    public void OnDrag(PointerEvent e)
    {
        Bring(_lastDragPointOnPlane, e.Position);
        RecordCurrentDragPointOnPlane(e.Position);
    }

    public void OnScroll(PointerEvent e)
    {
        float size = _townCamera.Size;
        pace = World.Time - lastNotch < Moment ? MathF.Min(pace + 2 * Notch * MathF.Abs(e.Wheel), size * Fastest) : Notch;
        lastNotch = World.Time;
        var before = _townCamera.Camera.GroundAt(e.Position);
        if (e.Wheel < 0)
            _townCamera.MakeRoom(size - e.Wheel * pace);
        _townCamera.ZoomOrthographicSize(-e.Wheel * pace);
        Bring(before, e.Position);
        RecordCurrentDragPointOnPlane(e.Position);
    }

    public void RecordCurrentDragPointOnPlane(Vector2 pixel) => _lastDragPointOnPlane = _townCamera.Camera.GroundAt(pixel);

    void Bring(Vector3 point, Vector2 pixel)
    {
        _townCamera.MoveCamera(point - _townCamera.Camera.GroundAt(pixel));
        WindowFloatBoard.UpdateAllBoard();
    }
}

/// <summary>Passes drags and scrolls on the land, and on everything that stands there, to the controller.</summary>
public sealed class TownGround : Component, IBeginDrag, IDrag, IScroll
{
    public void OnBeginDrag(PointerEvent e) => TownController.Instance?.OnBeginDrag(e);

    public void OnDrag(PointerEvent e) => TownController.Instance?.OnDrag(e);

    public void OnScroll(PointerEvent e) => TownController.Instance?.OnScroll(e);
}
