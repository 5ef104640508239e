namespace Morvex;

/// The mailbox in the street. Its flag is up while a letter is unread, or its present untaken.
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

    /// A press or a drag that begins here moves nothing behind it.
    public void OnPointerDown(PointerEvent? e) { }

    public void OnDrag(PointerEvent e) { }

    public void OnPointerClick(PointerEvent? e)
    {
        if (e is not { Dragging: true } && UIManager.Instance?.IsAsked(typeof(PanelMail)) == false)
            PanelMail.Open();
    }
}
