namespace Morvex;

/// Somebody in the inn who has a board over his head. A tap on him does what his board offers, once that is there.
public abstract class InnPerson : Component, IPointerClick
{
    FloatboardElem? _floatboard;

    /// None until it has loaded.
    [NotCopied]
    public InnNPC? innpcobj { get; private set; }

    protected virtual string BoardFile => InnNPC.ThePath;

    protected virtual void OnBoard(InnNPC board) { }

    protected virtual void OnTap() { }

    /// Once, however often it is asked for.
    protected void AddBoard() =>
        _floatboard ??= WindowFloatBoard.Add(
            BoardFile,
            Transform,
            FloatRelativePositionType.CenterTop,
            made =>
            {
                if (!Gone && (innpcobj = made?.Get<InnNPC>()) is { } board)
                    OnBoard(board);
            },
            FloatboardElemType.Inn
        );

    /// The end of a drag is no tap.
    public void OnPointerClick(PointerEvent? e)
    {
        if (e is not { Dragging: true })
            OnTap();
    }

    protected override void OnCreate() => ClientNotifier.Instance.Bind(this);

    protected override void OnDestroy()
    {
        ClientNotifier.Instance.Unbind(this);
        if (_floatboard != null)
            WindowFloatBoard.Remove(_floatboard);
    }
}
