namespace Morvex;

/// The player's hand on the camera: the point of the ground under the pointer stays there, whether it is dragged or the wheel brings it nearer.
public sealed partial class ShopController
{
    /// A press that moves less is a trembling hand. Once the ground is dragged it follows every pixel.
    const float Least = 0.1f;

    Vector3 _lastDragPointOnPlane;
    bool held,
        dragging;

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

    /// The hand holds a piece of furniture, and not the ground.
    bool InHand => _shop.EditingFurniture is { } piece && (piece.Moving || World.Pointer.Current?.Dragged == piece.Object);

    /// Bubbles and boards belong to the scene as the player sees it.
    bool OverBoard => World.Pointer.Current?.Hovered.Exists(static thing => thing.Live()?.GetAbove<WindowFloatBoard>() != null) == true;

    /// A notch of the wheel is one metre.
    void Zoom(float notches, Vector2 pixel, float height)
    {
        var before = _shopCamera.Camera.GroundAt(pixel, height);
        _shopCamera.InputZoomDelta(notches);
        Bring(before, pixel, height);
    }

    /// A point of the ground under a pixel. Where only the camera's frame slides, one step falls a little short or goes too far.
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
