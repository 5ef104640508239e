namespace Morvex;

/// <summary>
/// The layer with all boards above things in the scene. The list of boards lasts for the whole program, but they are shown only while this layer is
/// open. It is a Graphic so that it positions the boards when it is drawn, after cameras and people have moved.
/// </summary>
public sealed class WindowFloatBoard : Graphic, IWindow
{
    public const string PrefabFile = "Assets/Prefabs/UI/WindowFloatboard.prefab";

    sealed class Registry
    {
        public readonly List<FloatboardElem> _floatboards = [];
        public readonly HashSet<FloatboardElemType> _hideFloatElemTypes = [];
        public bool _visible = true,
            _dirtyAll,
            RemoveFlag;
        public int visiblecount = 1;
    }

    static Registry All => Host.Get<Registry>();

    Camera? _camera;
    bool open;
    (Vector3, Quaternion, float, float) seenFrom;

    public static WindowFloatBoard? Instance => UIManager.TryGetWindow<WindowFloatBoard>();

    /// <summary>The camera that was set, or else that of the scene.</summary>
    public Camera? Camera
    {
        get => _camera.Live() ?? GameController.SceneCamera;
        set
        {
            _camera = value;
            UpdateAllBoard();
        }
    }

    public static bool Open(Action? act = null) =>
        UIManager.Instance?.OpenWindow<WindowFloatBoard>(
            PrefabFile,
            window =>
            {
                window.Active = All._visible;
                act?.Invoke();
            },
            UIWindowInputType.Default
        )
        ?? false;

    public static void Close() => UIManager.TryCloseWindow<WindowFloatBoard>();

    // ---- boards

    /// <summary>
    /// Adds a board above `followTarget`. Calls back with the board once it is shown, or with null if its template isn't an interface element.
    /// </summary>
    public static FloatboardElem Add(
        string prefabFile,
        Transform followTarget,
        FloatRelativePositionType relativePosType,
        Action<SceneObject?>? callback,
        FloatboardElemType type
    )
    {
        var board = new FloatboardElem
        {
            PrefabFile = prefabFile,
            FollowTarget = followTarget,
            RelativePositionType = relativePosType,
            Callback = callback,
            Type = type,
        };
        All._floatboards.Add(board);
        Instance?.Load(board);
        return board;
    }

    public static void Remove(FloatboardElem elem) => elem.TagRemove = All.RemoveFlag = true;

    /// <summary>Shows or hides all boards. Calls can be nested: each hide needs its own show.</summary>
    public static void SetVisible(bool setting)
    {
        var all = All;
        all.visiblecount += setting ? 1 : -1;
        if (all._visible ? all.visiblecount != 0 : all.visiblecount != 1)
            return;
        all._visible = setting;
        all._dirtyAll |= setting;
        Instance?.Object.Active = setting;
    }

    /// <summary>Shows or hides the boards of one type. Boards of type Unknown follow every call.</summary>
    public static void SetFloatElemVisible(FloatboardElemType type, bool visible)
    {
        if (visible ? !All._hideFloatElemTypes.Remove(type) : !All._hideFloatElemTypes.Add(type))
            return;
        foreach (var board in All._floatboards)
            if (board.Type == type || board.Type == FloatboardElemType.Unknown)
                board.SetVisible(visible);
    }

    /// <summary>Makes all boards update their positions in the next frame.</summary>
    public static void UpdateAllBoard() => All._dirtyAll = true;

    /// <summary>Removes all boards and shows all types again, for a new scene.</summary>
    public static void ResetVisibleFlag()
    {
        Instance?.CleanFloatboards(forceclean: true);
        All._hideFloatElemTypes.Clear();
    }

    // ---- window and frame events

    protected override void OnCreate() => Touchable = false;

    public void OnWindowOpen()
    {
        open = true;
        _camera = null;
        foreach (var board in All._floatboards.ToArray())
            Load(board);
    }

    public void OnWindowClose()
    {
        open = false;
        CleanFloatboards(forceclean: true);
    }

    protected override void OnDestroy()
    {
        if (open)
            OnWindowClose();
    }

    void Load(FloatboardElem board) =>
        ScenePlace.Make(
            board.PrefabFile,
            Object,
            made =>
            {
                board.IsLoading = false;
                if (made == null)
                    return;
                if (made.Transform is not RectTransform rect)
                {
                    Log.Error($"Add floatboard : {board.PrefabFile}, but it dont have RectTransform component!");
                    made.Destroy();
                    board.Callback?.Invoke(null);
                    return;
                }
                Object.Get<RaycastTargetGroup>()?.CheckAndCacheInput(made);
                rect.AnchorMin = rect.AnchorMax = Vector2.Zero;
                bool shown = !All._hideFloatElemTypes.Contains(board.Type);
                board.Init(rect, shown);
                if (shown)
                    board.UpdatePosition(Camera);
                board.Callback?.Invoke(made);
            },
            () => IsWanted(board)
        );

    bool IsWanted(FloatboardElem board)
    {
        if (!open || !board.IsLoading)
            return false;
        board.IsLoading = !board.TagRemove; // the next clean-up takes it out of the list
        return board.IsLoading;
    }

    void CleanFloatboards(bool forceclean)
    {
        var all = All;
        if (forceclean)
            foreach (var board in all._floatboards)
                (board.TagRemove, board.IsLoading) = (true, false);
        var gone = all._floatboards.FindAll(static board => board is { TagRemove: true, IsLoading: false });
        all._floatboards.RemoveAll(gone.Contains);
        all.RemoveFlag = all._floatboards.Exists(static board => board.TagRemove);
        foreach (var board in gone)
        {
            board.RectTransform_.Live()?.Object.Destroy();
            board.RectTransform_ = null;
        }
    }

    protected override void OnUpdate(float seconds)
    {
        if (All.RemoveFlag)
            CleanFloatboards(forceclean: false);
    }

    protected override void Draw(Painter painter)
    {
        var all = All;
        if (!all._visible || Camera is not { } camera)
            return;
        // Update all boards whenever the camera has moved or turned.
        var now = (camera.Transform.Position, camera.Transform.Rotation, camera.FieldOfView, camera.Size);
        all._dirtyAll |= now != seenFrom;
        seenFrom = now;
        for (int i = 0; i < all._floatboards.Count; i++)
        {
            var board = all._floatboards[i];
            if (!board.PauseUpdatePosition && (all._dirtyAll || board.NeedUpdatePosition))
                board.UpdatePosition(camera);
        }
        all._dirtyAll = false;
    }
}
