namespace Morvex.Engine;

/// On or off, alone or as one of the nearest group above it.
public sealed class Toggle : Control, IPointerClick, IFlips
{
    [Copied]
    bool on;

    [Copied]
    ToggleGroup? group;

    /// Turning it on turns the others of its group off first. Code may also turn the last one off.
    public bool On
    {
        get => on;
        set => Turn(value, tell: true);
    }

    public ToggleGroup? Group
    {
        get => group;
        set
        {
            group?.Leave(this);
            group = value;
            group?.Join(this);
        }
    }

    /// Shown while it is on, and while it is off.
    public SceneObject? Mark { get; set; }
    public SceneObject? OffMark { get; set; }

    /// Raised only when the value really changes, by the player or by code.
    public Signal<bool> Changed { get; } = new();

    /// Sets the value without running handlers, neither its own nor those of the others in its group.
    public void SetQuietly(bool value) => Turn(value, tell: false);

    void Turn(bool value, bool tell)
    {
        if (on == value)
            return;
        on = value;
        if (!Ready)
            return;
        ShowOn();
        if (value)
            group?.TurnOthersOff(this, tell);
        // a handler of the others may have decided otherwise
        if (tell && on == value)
            Changed.Raise(value);
    }

    /// A tap. It cannot turn the last one of a group off, unless the group allows none.
    public void OnPointerClick(PointerEvent? e)
    {
        if (!Interactable || !Running || on && group is { Gone: false, AllowNone: false })
            return;
        On = !on;
    }

    protected internal override bool OnKey(Key key, InputState input)
    {
        if (key is not (Key.Enter or Key.Space))
            return false;
        if (!World.Keyboard.Repeats)
            Pointer.Click(Object);
        return true;
    }

    protected internal override void OnFilled()
    {
        base.OnFilled();
        group ??= Object.GetAbove<ToggleGroup>();
        group?.Join(this);
        ShowOn();
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        ShowOn();
    }

    protected override void OnDestroy() => group?.Leave(this);

    protected override string StyleNow => on && Style != "" ? Style + ".chosen" : Style;

    void ShowOn()
    {
        if (Mark.Live() is { } mark)
            mark.Active = on;
        if (OffMark.Live() is { } offMark)
            offMark.Active = !on;
        if (Running)
            ShowLook();
    }
}
