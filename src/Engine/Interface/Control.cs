namespace Morvex.Engine;

public enum ControlState { Normal, Hover, Down, Off }

/// What all controls share: a switch, the keyboard's focus, and the state that their look follows.
/// Interactable off means grey and dead; a control that is not Enabled looks as usual and lets the pointer through.
public abstract class Control : Component, IPointerEnter, IPointerExit, IPointerDown, IPointerUp
{
    [Copied] bool interactable = true;
    bool hovered;

    public bool Interactable
    {
        get => interactable;
        set
        {
            if (interactable == value) return;
            interactable = value;
            if (!value && Focused) World.Keyboard.Focus(null);
            OnState();
        }
    }

    /// The picture that follows the state; none: the first image on the object.
    public Image? Face { get; set; }

    public ControlState State =>
        !interactable ? ControlState.Off
        : Held && hovered ? ControlState.Down
        : hovered || Held || Focused ? ControlState.Hover
        : ControlState.Normal;

    /// Whether the keys go here.
    public bool Focused => World.Keyboard.Focused == this;

    /// False while a template or a clone is still setting fields, in any order: nothing is checked or told then.
    protected bool Ready { get; private set; }

    protected internal override void OnFilled() => Ready = true;
    protected override void OnCreate() => Ready = true;

    /// From the press until the release, wherever the pointer is meanwhile.
    protected bool Held { get; private set; }

    public virtual void OnPointerEnter(PointerEvent? e)
    {
        hovered = true;
        OnState();
    }

    public virtual void OnPointerExit(PointerEvent? e)
    {
        hovered = false;
        OnState();
    }

    public virtual void OnPointerDown(PointerEvent? e)
    {
        if (!interactable) return;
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
        if (Focused) World.Keyboard.Focus(null);
        if (Held) OnPointerUp(null);
        hovered = false;
        OnState();
    }

    /// After anything that the state depends on has changed.
    protected virtual void OnState() { }

    // ---- what the keyboard calls

    protected internal virtual void OnFocus() => OnState();
    protected internal virtual void OnBlur() => OnState();

    /// A key that went down while this has the focus. False leaves it to the game.
    protected internal virtual bool OnKey(Key key, InputState input) => false;

    /// What was typed in this frame. False leaves it to the game.
    protected internal virtual bool OnTyped(List<System.Text.Rune> typed) => false;
}
