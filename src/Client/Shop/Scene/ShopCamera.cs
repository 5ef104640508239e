using System.Collections;

namespace Morvex;

/// <summary>The shop's camera: the player pans and zooms it within a box, or the game moves it. All limits are relative to its initial position.</summary>
public sealed partial class ShopCamera : Component
{
    public float _interpMoveSeconds = 0.3f;

    readonly Stack<LayerMask> _cameraCullingMaskStack = [],
        _raycasterEventMaskStack = [];
    float _zoomInLength,
        _zoomOutLength;
    Vector3 _zoomDirInLocal,
        _forwardDirInLocal,
        _rightDirInLocal,
        _orignalPosition,
        _pushedPosition,
        heading,
        least,
        most;
    Matrix4x4 _originalLocalToWorldMatrix = Matrix4x4.Identity,
        _originalWorldToLocalMatrix = Matrix4x4.Identity;
    Camera? _camera;
    Routine? _interpMovement;

    public static ShopCamera? GetInstance => Host.Find<ShopCamera>().Live();

    /// <summary>Switch the drawing of the shop on and off, for windows that cover all of it, such as the keeper's page and the inn.</summary>
    public static void TryActive() => GetInstance?.Object.Active = true;

    public static void TryDeactive() => GetInstance?.Object.Active = false;

    public Camera Camera => _camera ??= Object.Get<Camera>()!;

    /// <summary>The camera itself, which also finds what is under the pointer.</summary>
    public Camera RayCaster => Camera;

    public float ZoomTotalRange => _zoomInLength + _zoomOutLength;

    public bool Moving => _interpMovement is { Over: false };

    /// <summary>The camera's position, or its destination while it moves: the player may send it on before it has arrived.</summary>
    Vector3 Bound => Moving ? heading : Transform.Position;

    protected override void OnCreate() => Host.Set(this);

    protected override void OnStart()
    {
        var transform = Transform;
        _originalLocalToWorldMatrix = transform.Matrix;
        Matrix4x4.Invert(_originalLocalToWorldMatrix, out _originalWorldToLocalMatrix);
        _orignalPosition = transform.Position;
        _zoomDirInLocal = transform.DirectionToLocal(transform.Forward);
        _forwardDirInLocal = transform.DirectionToLocal(Level(transform.Forward));
        _rightDirInLocal = transform.DirectionToLocal(Level(transform.Right));

        static Vector3 Level(Vector3 way) => Vector3.Normalize(way with { Y = 0 });
    }

    // ---- limits

    public void SetCamData(ShopSceneContext context)
    {
        stage = context._sceneDragCollider;
        (_zoomInLength, _zoomOutLength) = (context._zoomInLength, context._zoomOutLength);
        Vector3 ahead = _zoomDirInLocal * _zoomInLength + _forwardDirInLocal * context._forwardLength,
            back = -_zoomDirInLocal * _zoomOutLength - _forwardDirInLocal * context._backwardLength;
        Vector3 right = _rightDirInLocal * context._rightLength,
            left = -_rightDirInLocal * context._leftLength;
        least = Vector3.Min(Vector3.Min(ahead + right, ahead + left), Vector3.Min(back + right, back + left));
        most = Vector3.Max(Vector3.Max(ahead + right, ahead + left), Vector3.Max(back + right, back + left));
    }

    /// <summary>Returns the nearest position that the camera may have.</summary>
    public Vector3 Clamp(Vector3 target) =>
        Vector3.Transform(
            Vector3.Clamp(Vector3.Transform(NearShop(target), _originalWorldToLocalMatrix), least, most),
            _originalLocalToWorldMatrix
        );

    public void SetPosition(Vector3 position, bool ignoreClamp = false) => Transform.Position = ignoreClamp ? position : Clamp(position);

    // ---- moved by the player, unless it is already moving

    public void InputMoveDelta(Vector3 delta)
    {
        if (!Moving)
            ByHand(Transform.Position + delta);
    }

    public void InputZoomDelta(float delta)
    {
        if (!Moving)
            ByHand(Transform.Position + ZoomDirection * delta);
    }

    void ByHand(Vector3 position)
    {
        beforeGuide = beforeLook = null;
        SetPosition(position);
        chosen = Transform.Position;
    }

    Vector3 ZoomDirection => Vector3.TransformNormal(_zoomDirInLocal, _originalLocalToWorldMatrix);

    // ---- moved by the game

    /// <summary>Brings a point to the middle of the picture without changing the height.</summary>
    public void MoveToLook(Vector3 point, Action? updated = null, Action? ended = null) => Look(point, Bound, updated, ended);

    /// <summary>Brings a point to the middle of the picture, at a zoom between 0 (far out) and 1 (close).</summary>
    public void MoveToLook(Vector3 point, float zoomRange, Action? updated = null, Action? ended = null) =>
        Look(point, _orignalPosition + ZoomDirection * (ZoomTotalRange * zoomRange - _zoomOutLength), updated, ended);

    (Vector3 Place, Vector3? Chosen)? beforeLook;

    /// <summary>Looks at a point while something is being placed or tried on. LookBack returns, unless the player has moved the view since.</summary>
    public void LookAside(Vector3 point, Action updated, float? zoomRange = null)
    {
        var (guide, before) = (beforeGuide, beforeLook ?? (Bound, chosen));
        if (zoomRange is { } zoom)
            MoveToLook(point, zoom, updated);
        else
            MoveToLook(point, updated);
        (beforeGuide, beforeLook) = (guide, before);
    }

    public void LookBack(Action updated)
    {
        if (beforeLook is not { } before)
            return;
        (beforeLook, chosen) = (null, before.Chosen);
        MoveTo(before.Place, updated);
    }

    void Look(Vector3 point, Vector3 height, Action? updated, Action? ended)
    {
        beforeGuide = beforeLook = null;
        var sight = new Ray(point, -Transform.Forward);
        chosen = Picking.Plane(sight, height, Vector3.UnitY) is { } distance ? OnStage(sight.At(distance)) : point;
        MoveTo(chosen.Value, updated, ended);
    }

    public void MoveTo(Vector3 position, Action? updated = null, Action? ended = null)
    {
        _interpMovement?.Stop();
        if (Running)
            (heading, _interpMovement) = (position, InterpMove(position, updated, ended));
    }

    /// <summary>Duration of each camera move, in seconds.</summary>
    public float MoveSeconds => _interpMoveSeconds;

    /// <summary>Moves the camera until PopMove returns it. If a guide had moved it before, it returns to where it was before the guide.</summary>
    public void PushMove(Vector3 position, Action? updated = null, Action? ended = null)
    {
        (_pushedPosition, pushed) = (beforeGuide?.Place ?? Bound, true);
        if (beforeGuide is { } before)
            chosen = before.Chosen;
        beforeGuide = null;
        MoveTo(position, updated, ended);
    }

    public void PopMove(Action? updated = null, Action? ended = null)
    {
        pushed = false;
        MoveTo(_pushedPosition, updated, ended);
    }

    /// <summary>Moves the camera smoothly, in the same time for any distance. A later move stops this one, without calling `ended`.</summary>
    public Routine InterpMove(Vector3 target, Action? changed, Action? ended, float seconds = 0) => Run(Going(target, changed, ended));

    IEnumerator Going(Vector3 target, Action? changed, Action? ended)
    {
        float speed = Vector3.Distance(Transform.Position, target) / _interpMoveSeconds;
        while (true)
        {
            yield return Wait.EndOfFrame;
            var way = target - Transform.Position;
            float left = way.Length(),
                step = World.Delta * speed;
            Transform.Position = left <= step || left == 0 ? target : Transform.Position + way * (step / left);
            changed?.Invoke();
            if (Vector3.Distance(Transform.Position, target) < 0.01f)
                break;
        }
        Transform.Position = target;
        _interpMovement = null;
        ended?.Invoke();
    }

    /// <summary>Moves to the position if `tf` is near the edge of the screen.</summary>
    public void DoFocus(Transform tf, Vector3 position)
    {
        if (!Running || !NearEdge(tf.Position))
            return;
        beforeGuide ??= (Bound, chosen);
        chosen = OnStage(position);
        MoveTo(chosen.Value, WindowFloatBoard.UpdateAllBoard, WindowFloatBoard.UpdateAllBoard);
    }

    /// <summary>
    /// True if a point is in the outer fifth of the screen's width or the outer quarter of its height.
    /// False on that border, which is where BringIn moves things.
    /// </summary>
    public bool NearEdge(Vector3 point) => PixelOf(point) is var at && Vector2.Distance(at, Inward(at)) > 1;

    /// <summary>Moves the view just far enough to get a thing away from the edge, so that the rest of the shop stays in sight.</summary>
    public void BringIn(Vector3 thing, Action updated)
    {
        var at = PixelOf(thing);
        var way = Camera.GroundAt(at) - Camera.GroundAt(Inward(at));
        LookAside(Transform.Position + Transform.Forward * DistanceOf(Transform.Position) + way, updated);
    }

    Vector2 PixelOf(Vector3 point) => Camera.ToScreen(point).AsVector2();

    Vector2 Inward(Vector2 pixel)
    {
        var size = new Vector2(Camera.PixelWidth, Camera.PixelHeight);
        var edge = size * new Vector2(0.2f, 0.25f);
        return Vector2.Clamp(pixel, edge, size - edge);
    }

    // ---- the layers that it draws, and those that the pointer can hit; each push needs a pop

    public void PushAndUseNewCameraCullMask(LayerMask mask)
    {
        _cameraCullingMaskStack.Push(Camera.Mask);
        Camera.Mask = mask;
    }

    public void PopAndUseLastCameraCullMask()
    {
        if (_cameraCullingMaskStack.TryPop(out var mask))
            Camera.Mask = mask;
        else
            Log.Error("no more camera CullingMask!");
    }

    public void PushAndUseNewRaycasterEventMask(LayerMask mask)
    {
        _raycasterEventMaskStack.Push(Camera.PointerMask);
        Camera.PointerMask = mask;
    }

    public void PopAndUseLastRaycasterEventMask()
    {
        if (_raycasterEventMaskStack.TryPop(out var mask))
            Camera.PointerMask = mask;
        else
            Log.Error("no more ray-caster EventMask!");
    }

    /// <summary>Stops drawing the shop while the inn covers it.</summary>
    public void PushedClearCullingMask() => Object.Active = false;

    public void PopCullingMask() => Object.Active = true;
}
