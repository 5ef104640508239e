namespace ViduvuVered;

/// <summary>
/// Opens and closes all windows: loads their templates, sets their order, decides which of them get the pointer, and makes requests wait for
/// modal windows.
/// </summary>
public sealed partial class UIManager : Component
{
    /// <summary>The three layers, from bottom to top.</summary>
    public SceneObject normalRoot,
        floatingRoot,
        reserveRoot;

    /// <summary>Seconds after a press in which everything that happens counts as its result.</summary>
    const float Answer = 0.5f;

    /// <summary>True if what opens or closes now is probably the result of a press.</summary>
    public bool HandActs => World.Time - World.Pointer.LastPress <= Answer;

    readonly List<WindowInfo> _openedWindows = [];
    List<WindowInfo> _waitingWindows = [],
        _waitingWindows_RepeatOpen = [];
    WindowInfo? _presentingModalWindow;
    SceneObject? _cover;

    public static UIManager? Instance => Host.Find<UIManager>().Live();

    public SceneObject FloatingLayer => floatingRoot;

    protected override void OnCreate()
    {
        Host.Set(this);
        ClientNotifier.Instance.Bind(this);
        World.LowMemory += ClearCachedWindowInst;
    }

    protected override void OnDestroy()
    {
        World.LowMemory -= ClearCachedWindowInst;
        ClientNotifier.Instance.Unbind(this);
        if (Host.Find<UIManager>() == this)
            Host.Forget<UIManager>();
    }

    // ---- requests. Each returns true if its window opens now or later, and false if it was dropped.

    public bool OpenWindow<T>(string template, Action<SceneObject>? onloaded = null, UIWindowInputType input = UIWindowInputType.Sole)
        where T : Component => Submit<T>(template, onloaded, UIWindowType.Normal, input);

    public bool OpenFloatingWindow<T>(string template, Action<SceneObject>? onloaded = null)
        where T : Component => Submit<T>(template, onloaded, UIWindowType.Floating, UIWindowInputType.Always);

    public bool OpenReserveWindow<T>(string template, Action<SceneObject>? onloaded = null)
        where T : Component => Submit<T>(template, onloaded, UIWindowType.Reserve, UIWindowInputType.Always);

    public bool OpenModalWindow<T>(
        string template,
        Action<SceneObject>? onloaded = null,
        UIWindowInputType input = UIWindowInputType.Sole,
        int PriorityLevel = WindowInfo.UsualPriority
    )
        where T : Component => Submit<T>(template, onloaded, UIWindowType.PrimaryModal, input, PriorityLevel);

    public bool OpenSecondaryModalWindow<T>(
        string template,
        Action<SceneObject>? onloaded = null,
        UIWindowInputType input = UIWindowInputType.Sole,
        int PriorityLevel = WindowInfo.UsualPriority
    )
        where T : Component => Submit<T>(template, onloaded, UIWindowType.SecondaryModal, input, PriorityLevel);

    bool Submit<T>(
        string template,
        Action<SceneObject>? onloaded,
        UIWindowType layer,
        UIWindowInputType input,
        int priority = WindowInfo.UsualPriority
    ) =>
        OpenWindow(
            new WindowInfo
            {
                PresentType = layer,
                InputType = input,
                Template = template,
                Type = typeof(T),
                Onloaded = onloaded,
                priority_level = priority,
            }
        );

    /// <summary>Whether a window of this type waits, loads or is open.</summary>
    public bool IsAsked(Type type) => IsComing(type) || _news.Exists(w => w.Type == type);

    bool IsComing(Type type) => _waitingWindows.Exists(w => w.Type == type) || _openedWindows.Exists(w => w.Type == type);

    /// <summary>Whether a window that can come several times in a row is waiting, loading or open.</summary>
    public bool Announcing =>
        _waitingWindows_RepeatOpen.Count > 0
        || _news.Count > 0
        || _openedWindows.Exists(static window => window.CanRepeatOpen)
        || _waitingWindows.Exists(static window => window.CanRepeatOpen);

    bool OpenWindow(WindowInfo request)
    {
        if (IsBadMoment(request))
        {
            _news.Add(request);
            return true;
        }
        if (IsComing(request.Type))
        {
            Log.Warning($"Wanna open same type window: {request.Template}");
            if (request.CanRepeatOpen)
                _waitingWindows_RepeatOpen.Add(request);
            return request.CanRepeatOpen;
        }
        if (
            _presentingModalWindow is { } holder
            && (request.PresentType != UIWindowType.PrimaryModal || request.priority_level < holder.priority_level)
        )
        {
            _waitingWindows.Add(request);
            return true;
        }
        if (request.IsModalWindow)
            _presentingModalWindow = request;
        _openedWindows.Add(request);
        if (AssetBundleMgr.Instance is not { } assets || !assets.Knows(request.Template))
        {
            Refuse(request); // an unlisted template never arrives, so no modal window must wait for it
            return false;
        }
        assets.LoadAsset<Template>(request.Template, template => Arrive(request, template));
        CoverWhileLoading();
        return !request.Closed;
    }

    /// <summary>Blocks clicks on what lies behind while the next window loads.</summary>
    void CoverWhileLoading()
    {
        bool loads = _openedWindows.Exists(static window => window is { WindowInst: null, InputType: UIWindowInputType.Sole });
        if (loads == (_cover != null))
            return;
        _cover?.DestroyNow();
        _cover = loads ? new SceneObject("Loading", normalRoot, flat: true) : null;
        _cover?.Add<TouchArea>().Rect.Fill();
    }

    void Refuse(WindowInfo request)
    {
        request.Closed = true;
        _openedWindows.Remove(request);
        CoverWhileLoading();
        Log.Error($"No Matched UI within given prefab, {request.Template}");
        ClientUi.Instance.Toast(ClientUi.Text("Game_NoWindow"));
        if (_presentingModalWindow != request)
            return;
        _presentingModalWindow = null;
        HandOver();
    }

    void Arrive(WindowInfo request, Template? template)
    {
        if (request.Closed)
            return;
        if (template == null)
        {
            Refuse(request);
            return;
        }
        var layer = LayerOf(request);
        var instance = CreateWindowInst(request.Template, template, layer);
        AssetSupervisorHelper.AddAssetSupervisor(instance, request.Template);
        if (instance.Get(request.Type) == null)
        {
            instance.Destroy();
            Refuse(request);
            return;
        }
        request.WindowInst = instance;
        CoverWhileLoading();
        PutOnTop(request, instance, layer);
        // The next windows wait for the modal ones, so a window that was requested before them must not cover any of them.
        if (_presentingModalWindow is { } holder && holder != request)
            foreach (var modal in _openedWindows.FindAll(window => window == holder || window.IsModalWindow && !request.IsModalWindow))
                if (modal.WindowInst.Live() is { } above)
                    PutOnTop(modal, above, LayerOf(modal));
        instance.GetOrAdd<RaycastTargetGroup>();
        if (request.News is { Moment: > 0 and var moment })
            instance.GetOrAdd<Unasked>().Moment = moment;
        if (request.InputType == UIWindowInputType.Sole)
            SetSoleInputWindow(TopSole);
        foreach (var part in instance.Components.ToArray())
            if (part is IWindow window)
                Log.Guard(window.OnWindowOpen);
        if (request.Closed)
            return; // it has closed itself
        WindowMotion.Open(instance);
        var onloaded = request.Onloaded;
        request.Onloaded = null;
        if (onloaded != null)
            Log.Guard(() => onloaded(instance));
    }

    // ---- closing

    public void CloseWindow<T>()
        where T : Component
    {
        if (_waitingWindows.FindLastIndex(w => w.Type == typeof(T)) is >= 0 and var waiting)
            _waitingWindows.RemoveAt(waiting);
        else if (_openedWindows.FindLast(w => w.Type == typeof(T)) is { } open)
            CloseWindow(open);
    }

    public void CloseWindow(SceneObject windowRoot)
    {
        if (_openedWindows.FindLast(w => w.WindowInst == windowRoot) is { } open)
            CloseWindow(open);
    }

    public static void TryCloseWindow<T>()
        where T : Component => Instance?.CloseWindow<T>();

    void CloseWindow(WindowInfo request)
    {
        if (request.Closed)
            return; // closing one window may close others that were to follow
        bool held = _presentingModalWindow == request;
        if (held)
            _presentingModalWindow = null;
        request.Closed = true;
        _openedWindows.Remove(request);
        CoverWhileLoading();
        if (request.WindowInst.Live() is { } instance)
        {
            foreach (var part in instance.Components.ToArray())
                if (part is IWindow window)
                    Log.Guard(window.OnWindowClose);
            WindowMotion.Close(instance);
            DestroyWindowInst(request.Template, instance);
            UpdateLatestZIndex();
            if (request.InputType == UIWindowInputType.Sole)
            {
                if (request.Type != typeof(WindowWaiting) && !HandActs && World.Input is { Pressed.Count: 0, Released.Count: 0 })
                    LastVanishing = World.Time;
                SetSoleInputWindow(TopSole);
            }
        }
        if (held)
            HandOver();
    }

    /// <summary>Called when a modal window has closed. Another open one takes over; otherwise the waiting requests are tried again, in order.</summary>
    void HandOver()
    {
        if (_openedWindows.FindLast(static w => w.IsModalWindow) is { } next)
        {
            _presentingModalWindow = next;
            return;
        }
        var waiting = _waitingWindows;
        _waitingWindows = [];
        foreach (var request in waiting)
            OpenWindow(request);
        // Repeated requests come last, one at a time, so that none is still waiting when the next modal window opens.
        while (_presentingModalWindow == null && _waitingWindows_RepeatOpen.Find(request => !IsAsked(request.Type)) is { } repeat)
        {
            _waitingWindows_RepeatOpen.Remove(repeat);
            OpenWindow(repeat);
        }
    }

    public void CloseAllWindow()
    {
        _lastZIndex = _lastFloatingWindowZIndex = 0;
        _presentingModalWindow = null;
        _waitingWindows.Clear();
        _waitingWindows_RepeatOpen.Clear();
        _news.Clear();
        foreach (var window in _openedWindows.ToArray())
            CloseWindow(window);
    }

    public void CloseAllWindow(params ReadOnlySpan<Type> includeTypes)
    {
        foreach (var type in includeTypes)
        {
            _waitingWindows.RemoveAll(w => w.Type == type);
            _waitingWindows_RepeatOpen.RemoveAll(w => w.Type == type);
            foreach (var window in _openedWindows.FindAll(w => w.Type == type))
                CloseWindow(window);
        }
    }

    public void CloseAllWindowExclude(params Type[] types)
    {
        _waitingWindows.RemoveAll(w => !types.Contains(w.Type));
        _waitingWindows_RepeatOpen.RemoveAll(w => !types.Contains(w.Type));
        foreach (var window in _openedWindows.FindAll(w => !types.Contains(w.Type)))
            CloseWindow(window);
    }

    // ---- queries

    public T? GetWindow<T>()
        where T : Component => _openedWindows.FindLast(w => w.Type == typeof(T))?.WindowInst.Live()?.Get<T>();

    public static T? TryGetWindow<T>()
        where T : Component => Instance?.GetWindow<T>();

    /// <summary>The roots of all loading and open windows, from bottom to top; null for one that is still loading.</summary>
    public List<SceneObject?> GetOpenedWindow() => _openedWindows.ConvertAll(w => w.WindowInst);

    public IReadOnlyList<WindowInfo> OpenedWindows => _openedWindows;

    /// <summary>The top window that the player deals with. Skips those that always take input, such as toasts, and the guide's arrows.</summary>
    public WindowInfo? TopWindow =>
        _openedWindows.FindLast(static window => window.InputType != UIWindowInputType.Always && window.Type != typeof(PanelAlartGuide));

    /// <summary>World time at which a window last closed without a press or key of the player.</summary>
    public double LastVanishing { get; private set; } = double.NegativeInfinity;

    /// <summary>Whether the pointer is busy with the interface, so that the scene behind it should not move.</summary>
    public bool IsBlockInput()
    {
        if (World.Pointer.Current is not { } pointer)
            return false;
        return IsInterface(pointer.Pressed) || IsInterface(pointer.Dragged) || pointer.Hovered.Exists(IsInterface);

        // an object of the scene isn't part of the interface, even if it has bubbles below it
        static bool IsInterface(SceneObject? thing) => thing.Live()?.Transform is RectTransform;
    }
}
