namespace Morvex;

/// <summary>A person in the inn with a board above. Once that has loaded, a tap on the person does the same as the board.</summary>
public abstract class InnPerson : Component, IPointerClick
{
    FloatboardElem? _floatboard;

    /// <summary>The person's board, or null until it has loaded.</summary>
    [NotCopied]
    public InnNPC? innpcobj { get; private set; }

    protected virtual string BoardFile => InnNPC.ThePath;

    protected virtual void OnBoard(InnNPC board) { }

    protected virtual void OnTap() { }

    /// <summary>Adds the board, unless there is one already.</summary>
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

    /// <summary>Handles a tap on the person. The end of a drag is ignored.</summary>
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
