namespace Morvex;

/// <summary>Lets the player drag and zoom the view. The point of the ground under the pointer stays under it.</summary>
public sealed partial class ShopController
{
    /// <summary>How far the ground must be dragged before the view follows, in metres, so that a click with a trembling hand doesn't move it.</summary>
    const float Least = 0.1f;

    Vector3 _lastDragPointOnPlane;
    bool held,
        dragging;

    /// <summary>Keeps the camera where it is while the player looks at a workspace.</summary>
    public bool Freeze { get; set; }

    protected override void OnUpdate(float seconds)
    {
        // While the camera is switched off, a window may be using it, and it may not face the ground at all.
        if (Context is not { } context || context._sceneDragCollider.Live() is not { } ground || !_shopCamera.Camera.Running)
        {
            held = false;
            return;
        }
        var input = World.Input;
        float height = ground.Transform.Position.Y;
        bool busy = Freeze || InHand,
            blocked = busy || UIManager.Instance?.IsBlockInput() == true;
        if (input.Wheel != 0 && (!blocked || !busy && OverBoard))
            Zoom(input.Wheel, input.Position, height);
        if (input.Down != held)
            dragging = false;
        if (blocked || input.Down != held || input.Wheel != 0)
            RecordCurrentDragPointOnPlane(input.Position, height);
        held = input.Down;
        if (blocked || !held)
            return;
        var moved = _shopCamera.Camera.GroundAt(input.Position, height) - _lastDragPointOnPlane;
        if (moved.Length() <= (dragging ? 0.001f : Least))
            return;
        dragging = true;
        Bring(_lastDragPointOnPlane, input.Position, height);
        RecordCurrentDragPointOnPlane(input.Position, height);
    }

    /// <summary>True while the player drags a piece of furniture and not the ground.</summary>
    bool InHand => _shop.EditingFurniture is { } piece && (piece.Moving || World.Pointer.Current?.Dragged == piece.Object);

    /// <summary>True if the pointer is over a bubble or board. For the player these are part of the scene, so the wheel must work there too.</summary>
    bool OverBoard => World.Pointer.Current?.Hovered.Exists(static thing => thing.Live()?.GetAbove<WindowFloatBoard>() != null) == true;

    /// <summary>Zooms in or out around a pixel. One notch of the wheel is one metre.</summary>
    void Zoom(float notches, Vector2 pixel, float height)
    {
        var before = _shopCamera.Camera.GroundAt(pixel, height);
        _shopCamera.InputZoomDelta(notches);
        Bring(before, pixel, height);
    }

    /// <summary>Moves the camera until a point of the ground is under the pixel. A single step can miss it a little.</summary>
    void Bring(Vector3 point, Vector2 pixel, float height)
    {
        for (int step = 0; step < 3; step++)
            _shopCamera.InputMoveDelta(point - _shopCamera.Camera.GroundAt(pixel, height));
        WindowFloatBoard.UpdateAllBoard();
    }

    void RecordCurrentDragPointOnPlane(Vector2 pixel, float height)
    {
        if (!Freeze)
            _lastDragPointOnPlane = _shopCamera.Camera.GroundAt(pixel, height);
    }
}
