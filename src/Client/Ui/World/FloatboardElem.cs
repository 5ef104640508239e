namespace Morvex;

public enum FloatboardElemType
{
    Town,
    Inn,
    Shopmain,
    WorkSpace,
    Unknown,
    Guide,
}

public enum FloatRelativePositionType
{
    CenterBottom,
    CenterMiddle,
    CenterTop,
}

/// <summary>A board that stays above something in the scene. Keep a reference to it if it has to be removed later.</summary>
public sealed class FloatboardElem
{
    public required string PrefabFile { get; init; }
    public required FloatRelativePositionType RelativePositionType { get; init; }
    public required FloatboardElemType Type { get; init; }
    public Action<SceneObject?>? Callback { get; init; }

    public Transform? FollowTarget { get; set; }

    /// <summary>Null until it is loaded.</summary>
    public RectTransform? RectTransform_ { get; set; }

    /// <summary>From the target's position to the point that the board marks, in metres.</summary>
    public Vector3 Offset { get; set; }
    public Vector3 LastTargetPos { get; private set; }
    public bool TagRemove { get; set; }
    public bool IsLoading { get; set; } = true;

    bool _dirty,
        _visible = true,
        _pause_update;

    public void Init(RectTransform rect, bool visible)
    {
        RectTransform_ = rect;
        UpdateOffset();
        SetVisible(visible);
    }

    /// <summary>Recalculates the offset. Call after the target was turned or has changed its size.</summary>
    public void UpdateOffset()
    {
        if (FollowTarget.Live() is not { } target)
            return;
        var (at, box) = (target.Position, BoxCollider.Around(target.Object));
        Offset = RelativePositionType switch
        {
            // the height above 0, because these targets stand on the ground
            FloatRelativePositionType.CenterTop => (box.Centre - at) with { Y = box.Max.Y },
            FloatRelativePositionType.CenterBottom => (box.Centre - at) with { Y = at.Y },
            _ => box.Centre - at,
        };
        _dirty = true;
    }

    public void SetVisible(bool val)
    {
        if (_visible == val)
            return;
        _visible = val;
        _dirty |= val;
        RectTransform_.Live()?.Object.Active = val;
    }

    /// <summary>Keeps the board in place while its target moves; it catches up after the pause.</summary>
    public void SetPauseUpdate(bool pause) => (_pause_update, LastTargetPos) = (pause, default);

    public bool PauseUpdatePosition => _pause_update || FollowTarget.Live() == null;

    public bool NeedUpdatePosition =>
        _dirty || _visible && RectTransform_ != null && FollowTarget.Live() is { } target && target.Position != LastTargetPos;

    public void UpdatePosition(Camera? camera)
    {
        if (RectTransform_.Live() is not { } rect || camera == null || FollowTarget.Live() is not { } target)
            return;
        (LastTargetPos, _dirty) = (target.Position, false);
        var point = ScenePlace.ToDesign(camera, LastTargetPos + Offset);
        if (!float.IsNegativeInfinity(point.Y))
            rect.AnchoredPosition = new(point.X, point.Y);
    }
}
