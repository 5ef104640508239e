namespace Morvex;

/// <summary>
/// Marks a control, a cell or a board that a guide can point at. It is active while its window takes the pointer, so that a guide never points
/// at something that can't be clicked.
/// </summary>
public sealed class TeachGuideUnit : Component
{
    const float Rim = 10;

    [Copied]
    string name = "";

    [Copied]
    int subID;

    RaycastTargetGroup? _raycastTargetGroup;
    bool live;
    Action<RectTransform>? _arrowTransformChangedCallback,
        _frameTransformChangedCallback;
    Vector3 lastPosition;

    /// <summary>The name that guides use.</summary>
    public string UnitName
    {
        get => name;
        set => Rename(value, subID);
    }

    /// <summary>Id of what a cell shows, to tell it from others of the same name.</summary>
    public int SubID
    {
        get => subID;
        set => Rename(name, value);
    }

    public string MyUnitName
    {
        get => UnitName;
        set => UnitName = value;
    }
    public int MySubID
    {
        get => SubID;
        set => SubID = value;
    }

    /// <summary>True for a board above something in the scene.</summary>
    public bool MyMapItem { get; set; }

    /// <summary>Bit n is set if the TeachUnitState with the value n applies.</summary>
    public int SatisfyStateBit { get; private set; }

    public void SetSatifyState(TeachUnitState state) => SatisfyStateBit |= 1 << (int)state;

    public void ResetSatifyState(TeachUnitState state) => SatisfyStateBit &= ~(1 << (int)state);

    public bool SatisfyState(TeachUnitState state) => (SatisfyStateBit & 1 << (int)state) != 0;

    /// <summary>
    /// Changes the marker's name and id. A cell that now shows something else counts as another marker, so that steps using the old one release it.
    /// </summary>
    void Rename(string newName, int newID)
    {
        if (newName == name && newID == subID)
            return;
        bool was = live;
        if (was)
            OnDeactiveInput();
        (name, subID) = (newName, newID);
        if (was)
            OnActiveInput();
    }

    protected override void OnStart()
    {
        _raycastTargetGroup = Object.GetAbove<RaycastTargetGroup>();
        if (_raycastTargetGroup is not { } group)
            return;
        group.OnActiveInputDelegate += OnActiveInput;
        group.OnDeactiveInputDelegate += OnDeactiveInput;
        if (!group.HasDisable)
            OnActiveInput();
    }

    protected override void OnDestroy()
    {
        if (_raycastTargetGroup is not { } group)
            return;
        group.OnActiveInputDelegate -= OnActiveInput;
        group.OnDeactiveInputDelegate -= OnDeactiveInput;
        if (live)
            OnDeactiveInput();
    }

    /// <summary>Makes guides wait while a board above the scene is hidden, which happens while furniture is being moved.</summary>
    protected override void OnDisable()
    {
        if (MyMapItem && live)
            OnDeactiveInput();
    }

    protected override void OnEnable()
    {
        if (MyMapItem && _raycastTargetGroup is { HasDisable: false })
            OnActiveInput();
    }

    void OnActiveInput()
    {
        if (MyMapItem && !Object.ActiveInTree)
            return;
        live = true;
        TeachguideMgr.Instance.OnGuideUnitActive(this);
    }

    void OnDeactiveInput()
    {
        live = false;
        TeachguideMgr.Maybe?.OnGuideUnitDeactive(this);
    }

    /// <summary>True if the pixel is within this marker, and the control isn't larger than it. A click there then was on the marked control.</summary>
    public bool Frames(SceneObject control, Vector2 pixel) =>
        !MyMapItem && Rect.Box.Contains(Rect.FromPixels(pixel)) && Rect.Size + new Vector2(Rim) - control.Rect.Size is { X: >= 0, Y: >= 0 };

    // ---- what the shown step follows

    public void AddArrow(Action<RectTransform> changed)
    {
        _arrowTransformChangedCallback = changed;
        InvokeRectTransformChangedCallback();
    }

    public void AddFrame(Action<RectTransform> changed)
    {
        _frameTransformChangedCallback = changed;
        InvokeRectTransformChangedCallback();
    }

    /// <summary>Updates the arrow and the frame if the marker has moved, or always if `anew`. Call this in each frame.</summary>
    public void Follow(bool anew)
    {
        if (anew || Transform.Position != lastPosition)
            InvokeRectTransformChangedCallback();
    }

    public void InvokeRectTransformChangedCallback()
    {
        lastPosition = Transform.Position;
        _frameTransformChangedCallback?.Invoke(Rect);
        _arrowTransformChangedCallback?.Invoke(Rect);
    }

    public void RemoveRectCallback() => _arrowTransformChangedCallback = _frameTransformChangedCallback = null;
}
