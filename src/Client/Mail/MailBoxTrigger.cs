namespace Morvex;

/// <summary>The mailbox in the street. Its flag is up while there are unread letters or gifts to take.</summary>
public sealed class MailBoxTrigger : Component, IPointerDown, IPointerClick, IDrag
{
    public SceneObject FlagNew,
        FlagDown;

    protected override void OnCreate()
    {
        Layers.SetLayer(Object, Layer.Mailbox, recursive: true);
        ClientNotifier.Instance.Bind(this);
    }

    protected override void OnStart() => ShowFlag();

    protected override void OnDestroy() => ClientNotifier.Instance.Unbind(this);

    [Observer(GameLogType.MailListUpdated), Observer(GameLogType.MailUpdate)]
    public void MailChanged(GameEvent e) => ShowFlag();

    void ShowFlag()
    {
        FlagNew.Active = Gamer.Maybe is { HasNewMail: true };
        FlagDown.Active = !FlagNew.Active;
    }

    /// <summary>Empty, so that a press or a drag that begins here doesn't move what is behind the mailbox.</summary>
    public void OnPointerDown(PointerEvent? e) { }

    public void OnDrag(PointerEvent e) { }

    public void OnPointerClick(PointerEvent? e)
    {
        if (e is not { Dragging: true } && UIManager.Instance?.IsAsked(typeof(PanelMail)) == false)
            PanelMail.Open();
    }
}
