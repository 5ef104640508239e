namespace Morvex.Engine;

/// <summary>
/// The base of all controls: an on/off switch, keyboard focus, and the state that their look follows.
/// If Interactable is off, a control is greyed out and ignores clicks. If Enabled is off, it looks normal and its ancestors get the clicks.
/// </summary>
public abstract class Control : Component, IPointerEnter, IPointerExit, IPointerDown, IPointerUp
{
    [Copied]
    bool interactable = true;

    [Copied]
    string style = "";
    bool hovered,
        swept; // swept: the pointer came here while its button was held elsewhere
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

    /// <summary>Name of the style that shows the state. Empty keeps the template's own sprites.</summary>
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

    /// <summary>The image that shows the style. Null means this object.</summary>
    public Image? Face { get; set; }

    public Look Look =>
        !interactable ? Look.Off
        : Held && hovered ? Look.Down
        : hovered && !swept || Held || Focused ? Look.Hover
        : Look.Normal;

    /// <summary>True if it has keyboard focus.</summary>
    public bool Focused => World.Keyboard.Focused == this;

    /// <summary>Gives this control keyboard focus.</summary>
    public virtual void Focus() => World.Keyboard.Focus(this);

    /// <summary>False while a template or a clone is still setting fields, in any order. Setters don't check values or raise events until then.</summary>
    protected bool Ready { get; private set; }

    protected internal override void OnFilled() => Ready = true;

    protected override void OnCreate() => Ready = true;

    protected override void OnEnable() => ShowLook();

    /// <summary>True from the press until the release, wherever the pointer moves in between.</summary>
    protected bool Held { get; private set; }

    public virtual void OnPointerEnter(PointerEvent? e)
    {
        (hovered, swept) = (true, !Held && e is { ButtonDown: true });
        OnState();
    }

    /// <summary>Called when the mouse button is released over this control, whatever was being dragged.</summary>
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

    /// <summary>Updates the look to match the state.</summary>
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

    /// <summary>Called for each key pressed while this control has focus. Return false to leave the key to the game.</summary>
    protected internal virtual bool OnKey(Key key, InputState input) => false;

    protected internal virtual void OnTyped(System.Text.Rune letter) { }
}
