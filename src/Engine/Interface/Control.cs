namespace Morvex.Engine;

/// What all controls share: a switch, the keyboard's focus, and the state that their look follows.
/// Interactable off means grey and dead; a control that is not Enabled looks as usual and lets the pointer through.
public abstract class Control : Component, IPointerEnter, IPointerExit, IPointerDown, IPointerUp
{
    [Copied]
    bool interactable = true;

    [Copied]
    string style = "";
    bool hovered,
        swept; // swept: the pointer came here while it held something else
    Look? shown;

    public bool Interactable
    {
        get => interactable;
        set
        {
            if (interactable == value)
                return;
            interactable = value;
            if (!value && Focused)
                World.Keyboard.Focus(null);
            OnState();
        }
    }

    /// The named style that follows the state; empty: the template's own pictures stay as they are.
    public string Style
    {
        get => style;
        set
        {
            style = value;
            if (Ready)
                ShowLook();
        }
    }

    /// Where the style is shown; none: on this object.
    public Image? Face { get; set; }

    public Look Look =>
        !interactable ? Look.Off
        : Held && hovered ? Look.Down
        : hovered && !swept || Held || Focused ? Look.Hover
        : Look.Normal;

    /// Whether the keys go here.
    public bool Focused => World.Keyboard.Focused == this;

    /// Leads the player here.
    public virtual void Focus() => World.Keyboard.Focus(this);

    /// False while a template or a clone is still setting fields, in any order: nothing is checked or told then.
    protected bool Ready { get; private set; }

    protected internal override void OnFilled() => Ready = true;

    protected override void OnCreate() => Ready = true;

    protected override void OnEnable() => ShowLook();

    /// From the press until the release, wherever the pointer is meanwhile.
    protected bool Held { get; private set; }

    public virtual void OnPointerEnter(PointerEvent? e)
    {
        (hovered, swept) = (true, !Held && e is { ButtonDown: true });
        OnState();
    }

    /// The pointer has let go of whatever it held.
    internal void OnFreePointer()
    {
        swept = false;
        OnState();
    }

    public virtual void OnPointerExit(PointerEvent? e)
    {
        hovered = false;
        OnState();
    }

    public virtual void OnPointerDown(PointerEvent? e)
    {
        if (!interactable)
            return;
        Held = true;
        OnState();
    }

    public virtual void OnPointerUp(PointerEvent? e)
    {
        Held = false;
        OnState();
    }

    protected override void OnDisable()
    {
        if (Focused)
            World.Keyboard.Focus(null);
        if (Held)
            OnPointerUp(null);
        hovered = false;
        OnState();
    }

    void OnState()
    {
        if (shown != Look)
            ShowLook();
    }

    /// Brings the picture in line with the state.
    protected virtual void ShowLook()
    {
        shown = Look;
        if (StyleNow is not "" and var name)
            Styles.Instance.Apply((Face.Live() ?? (Component)this).Object, name, Look);
    }

    protected virtual string StyleNow => style;

    // ---- what the keyboard calls

    protected internal virtual void OnFocus() => OnState();

    protected internal virtual void OnBlur() => OnState();

    /// A key that went down while this has the focus. False leaves it to the game.
    protected internal virtual bool OnKey(Key key, InputState input) => false;

    protected internal virtual void OnTyped(System.Text.Rune letter) { }
}
