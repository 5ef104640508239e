namespace Morvex;

/// <summary>A building in the scene, or a group of them: it has a model and a board, and a tap leads to its event or its window.</summary>
public abstract class TownSite : Component, IPointerClick
{
    /// <summary>Where on the screen the camera shows a target, from (0, 0) to (1, 1).</summary>
    public static readonly Vector2 BesidePanel = new(0.35f, 0.5f),
        InTheMiddle = new(0.5f);

    public float ViewCameraOrthographicSize = 18;

    /// <summary>Position of the site's name plate.</summary>
    public Transform Foot;

    FloatboardElem? _floatBoardItem;
    SceneObject? _objAppearance;
    string wanted = "";

    public Vector3 ViewPoint => LookPosition(BesidePanel);
    public Vector3 CenterViewPoint => LookPosition(InTheMiddle);

    /// <summary>ID of the building whose events are shown here.</summary>
    public abstract int FirstBuildingID { get; }
    protected abstract string BoardFile { get; }
    protected abstract bool HasBoard { get; }

    protected abstract void Fill(SceneObject board);

    public abstract void EnterBuilding();

    protected override void OnDestroy()
    {
        if (_floatBoardItem != null)
            WindowFloatBoard.Remove(_floatBoardItem);
    }

    Vector3 LookPosition(Vector2 screenPoint) =>
        TownCamera.Instance!.CalcCameraLookPosition(ViewCameraOrthographicSize, Object.Get<BoxCollider>()!.WorldBox.Centre, screenPoint);

    // ---- looks

    /// <summary>Loads a model. The old one stays until the new one has loaded and grows out of the ground.</summary>
    public void SetBuildAppearance(string path)
    {
        if (path == wanted)
            return;
        wanted = path;
        ScenePlace.Make(
            path,
            Object,
            made =>
            {
                if (made == null)
                    return;
                if (_objAppearance != null)
                {
                    _objAppearance.DestroyNow();
                    made.Transform.LocalScale = new(1, 0.6f, 1);
                    made.Transform.ScaleTo(Vector3.One, 0.45f).Ease(Ease.OutBack);
                }
                _objAppearance = made;
            },
            () => path == wanted
        );
    }

    public void UpdateFloatboard()
    {
        if (_floatBoardItem == null)
            _floatBoardItem = WindowFloatBoard.Add(
                BoardFile,
                Foot,
                FloatRelativePositionType.CenterMiddle,
                ShowBoard,
                FloatboardElemType.Town
            );
        else
            ShowBoard(_floatBoardItem.RectTransform_.Live()?.Object);
    }

    void ShowBoard(SceneObject? board)
    {
        if (board == null)
            return;
        board.Transform.LocalScale = HasBoard ? Vector3.One : default;
        Fill(board);
    }

    // ---- taps

    public virtual void OnPointerClick(PointerEvent? e)
    {
        AudioManager.TryPlaySFX(AudioManager.sound_click);
        if (Me.GetTownEventByBuildingID(FirstBuildingID) is { } waiting)
            FlyToOpen(ViewPoint, ViewCameraOrthographicSize, () => Me.ShowTownEventPanel(waiting));
        else
            EnterBuilding();
    }

    protected void Enter(Action openWindow)
    {
        foreach (var hint in Object.GetAllBelow<BuildingBitBit>())
            hint.StopBit();
        FlyToOpen(CenterViewPoint, ViewCameraOrthographicSize, () => ShortCurtain.Before(openWindow));
    }

    /// <summary>Flies to the target, then opens a window. Hides the menu at once, so that nothing else is opened on the way.</summary>
    public static void FlyToOpen(Vector3 target, float size, Action open)
    {
        WindowChat.CloseChat();
        if (TownCamera.Instance?.Focus(target, size, open) == true)
            SystemUIHelper.HideTownMainMenu(true);
    }

    public void BringIntoView() =>
        TownCamera.Instance?.Focus(CenterViewPoint, ViewCameraOrthographicSize, static () => TownController.ShowBoards(true));
}
