namespace Morvex;

/// A hint over a thing of the scene that it wants a tap. It ends with the tap, or when a window opens.
public sealed class BuildingBitBit : Component
{
    const string Hint = "Assets/Prefabs/Effects/fx-click.prefab";

    /// Tells the things of one scene apart.
    public int ID;

    FloatboardElem? board;

    protected override void OnCreate() => ClientNotifier.Instance.Bind(this);

    protected override void OnDestroy()
    {
        ClientNotifier.Instance.Unbind(this);
        StopBit();
    }

    public void StartBit()
    {
        board ??= WindowFloatBoard.Add(Hint, Transform, FloatRelativePositionType.CenterMiddle, null, FloatboardElemType.Guide);
        WindowFloatBoard.UpdateAllBoard();
    }

    public void StopBit()
    {
        if (board is { } shown)
            WindowFloatBoard.Remove(shown);
        board = null;
    }

    [Observer(GameLogType.OpenNewUI)]
    public void OpenNewUI(GameEvent e) => StopBit();
}
