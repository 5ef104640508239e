namespace Morvex;

/// Marks a control, a cell or a board at which a guide may point. It is live while its window takes the pointer,
/// so a guide never points at what cannot be pressed.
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

    /// The name that guides use.
    public string UnitName
    {
        get => name;
        set => Rename(value, subID);
    }

    /// Which one of several: the id of what a cell shows.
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

    /// It lies over a thing of the scene.
    public bool MyMapItem { get; set; }

    /// Bit n for the state n.
    public int SatisfyStateBit { get; private set; }

    public void SetSatifyState(TeachUnitState state) => SatisfyStateBit |= 1 << (int)state;

    public void ResetSatifyState(TeachUnitState state) => SatisfyStateBit &= ~(1 << (int)state);

    public bool SatisfyState(TeachUnitState state) => (SatisfyStateBit & 1 << (int)state) != 0;

    /// A cell that shows something else now is another marker: steps that were bound to the old one let go.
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

    /// Boards over the scene are hidden while furniture is in the hand: a guide waits until they are back.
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

    /// Whether it marks the control there, which is then no larger than this.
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

    /// Each frame: it may slide and scroll.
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
