namespace Morvex;

/// All boards over things of the scene. They are listed for the whole program, and shown while this layer is open.
/// It is a graphic so that boards take their places when the layer is drawn: cameras and people have moved by then, and boards never lag behind.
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

    /// Its own camera, or that of the scene.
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

    /// The callback gets the board once it stands there; none when its template is no interface element.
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

    /// Nested: each hide needs its show.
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

    /// One kind of boards. Those of no known kind follow every call.
    public static void SetFloatElemVisible(FloatboardElemType type, bool visible)
    {
        if (visible ? !All._hideFloatElemTypes.Remove(type) : !All._hideFloatElemTypes.Add(type))
            return;
        foreach (var board in All._floatboards)
            if (board.Type == type || board.Type == FloatboardElemType.Unknown)
                board.SetVisible(visible);
    }

    /// Whoever moves the camera calls it.
    public static void UpdateAllBoard() => All._dirtyAll = true;

    /// A new scene begins with no boards, and no kind hidden.
    public static void ResetVisibleFlag()
    {
        Instance?.CleanFloatboards(forceclean: true);
        All._hideFloatElemTypes.Clear();
    }

    // ---- its life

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
        // Whatever has moved the camera, or turned it: no board is left behind.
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
