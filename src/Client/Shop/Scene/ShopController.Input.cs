using System.Numerics;

namespace Morvex;

/// The player's hand on the camera: the point of the ground that was taken stays under the pointer, the wheel brings it nearer.
public sealed partial class ShopController
{
    /// Smaller movements are a trembling hand.
    const float Least = 0.1f;

    Vector3 _lastDragPointOnPlane;
    bool held;

    /// Keeps the camera where it is: somebody looks at a workspace.
    public bool Freeze { get; set; }

    protected override void OnUpdate(float seconds)
    {
        if (Context is not { } context || context._sceneDragCollider.Live() is not { } ground || !_shopCamera.Running) return;
        var input = World.Input;
        float height = ground.Transform.Position.Y;
        if (Freeze || UIManager.Instance?.IsBlockInput() == true || _shop.EditingFurniture is { Moving: true })
        {
            held = input.Down;
            RecordCurrentDragPointOnPlane(input.Position, height);
            return;
        }
        if (input.Wheel != 0)
        {
            _shopCamera.InputZoomDelta(input.Wheel);
            WindowFloatBoard.UpdateAllBoard();
        }
        if (input.Down != held || input.Wheel != 0)
        {
            held = input.Down;
            RecordCurrentDragPointOnPlane(input.Position, height);
        }
        if (!held) return;
        var ray = _shopCamera.Camera.ScreenRay(input.Position);
        if (Picking.Plane(ray, new(0, height, 0), Vector3.UnitY) is not (> 0 and var distance)) return;
        var moved = ray.At(distance) - _lastDragPointOnPlane;
        if (moved.Length() <= Least) return;
        _shopCamera.InputMoveDelta(-moved);
        WindowFloatBoard.UpdateAllBoard();
        RecordCurrentDragPointOnPlane(input.Position, height);
    }

    void RecordCurrentDragPointOnPlane(Vector2 pixel, float height)
    {
        if (Freeze) return;
        var ray = _shopCamera.Camera.ScreenRay(pixel);
        _lastDragPointOnPlane = ray.At(Picking.Plane(ray, new(0, height, 0), Vector3.UnitY) ?? 0);
    }
}
