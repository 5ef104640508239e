namespace Morvex.Engine;

/// <summary>A switch that is on or off, alone or as part of the nearest group above it.</summary>
public sealed class Toggle : Control, IPointerClick, IFlips
{
    [Copied]
    bool on;

    [Copied]
    ToggleGroup? group;

    /// <summary>Whether the toggle is on. Turning it on turns the others of its group off first. Code may also turn the last one off.</summary>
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

    /// <summary>`Mark` is shown while the toggle is on, `OffMark` while it is off.</summary>
    public SceneObject? Mark { get; set; }
    public SceneObject? OffMark { get; set; }

    /// <summary>Raised only when the value really changes, by the player or by code.</summary>
    public Signal<bool> Changed { get; } = new();

    /// <summary>Sets the value without running handlers, neither its own nor those of the others in its group.</summary>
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
        // a handler of another toggle may have changed it back
        if (tell && on == value)
            Changed.Raise(value);
    }

    /// <summary>Handles a click. It can't turn off the last toggle of a group, unless the group's AllowNone is set.</summary>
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
