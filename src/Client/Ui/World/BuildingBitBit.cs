namespace Morvex;

/// <summary>Invites the player to click an object of the scene, until they do so or a window opens.</summary>
public sealed class BuildingBitBit : Component
{
    const string Hint = "Assets/Prefabs/Effects/fx-click.prefab";

    /// <summary>Identifies the object within its scene.</summary>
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
