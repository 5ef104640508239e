namespace Morvex;

/// <summary>Shows toasts, one after another, low on the screen, where they hide least.</summary>
public sealed class WindowFloatup : Component, IWindow
{
    const string PrefabFile = "Assets/Prefabs/UI/WindowFloatUp.prefab";
    const int _maxCachedContext = 30;

    /// <summary>Texts waiting to be shown. They outlive the window, and are shown when it opens again.</summary>
    sealed class Queue
    {
        public readonly List<string> _cachedContext = [];
    }

    static List<string> Waiting => LocalPlayer.ThisRun<Queue>()._cachedContext;

    public SceneObject _tempFloatUpElem;
    public float _floatupDelayInSeconds = 1,
        _floatupDurationInSeconds = 0.8f,
        _messageShowIntervalInSeconds = 0.5f;

    /// <summary>Space between two toasts.</summary>
    const float Gap = 4;

    /// <summary>Seconds in which a toast slides in.</summary>
    const float Entry = 0.2f;

    const float Rise = 12;

    /// <summary>Seconds for which every toast stays visible, whatever happens.</summary>
    const float Glimpse = 0.5f;

    /// <summary>Speed at which a toast moves to a better position, in units per second.</summary>
    const float Glide = 900;

    /// <summary>
    /// When positions are compared, each unit of height counts as much as this area of hidden controls. Keeps toasts low, away from tabs and titles.
    /// </summary>
    const float Lowness = 12;

    /// <summary>Weight of area that is hidden within a list. It counts less, because lists can be scrolled.</summary>
    const float InList = 0.5f;

    /// <summary>`MostAside` is how far a toast may move sideways to hide less. Each of these units counts as much as `Sideways` units of hidden area.</summary>
    const float MostAside = 160,
        Sideways = 10;

    /// <summary>Number of frames between two checks of what lies below the toasts.</summary>
    const int Rhythm = 10;

    sealed class Toast(SceneObject element)
    {
        public SceneObject Element => element;
        public RectTransform Rect => element.Rect;
        public double Since { get; set; } = World.Instance.Time;

        /// <summary>Seconds until it starts to fade.</summary>
        public float Stay { get; set; }

        /// <summary>Where its lower edge should be; <see cref="Floor"/> is where it is now.</summary>
        public float Aim { get; set; } = float.NaN;
        public float Floor { get; set; } = float.NaN;

        /// <summary>How far from the middle of the screen it should be; <see cref="Aside"/> is how far it is now.</summary>
        public float AsideAim { get; set; }
        public float Aside { get; set; } = float.NaN;
    }

    readonly Queue<SceneObject> FloatUpElemPool = [];
    readonly List<Toast> shown = []; // the newest last
    readonly List<Box2> things = [],
        lists = [];
    bool infloating;
    SceneObject? over;

    public static WindowFloatup? Instance => UIManager.TryGetWindow<WindowFloatup>();

    /// <summary>Opens the toast window, which every scene does, and runs the action as soon as toasts can be shown.</summary>
    public static void Open(Action? act = null)
    {
        if (Instance != null)
            act?.Invoke();
        else
            UIManager.Instance?.OpenFloatingWindow<WindowFloatup>(PrefabFile, _ => act?.Invoke());
    }

    /// <summary>
    /// Shows a text. If the newest toast says the same, that one stays longer instead. With `clock`, texts that differ only in digits count as
    /// the same; with `about`, those that differ only in that part. Without a toast window the text is dropped.
    /// </summary>
    public static void Add(string text, bool clock = false, string? about = null)
    {
        if (Instance is not { } window)
            return;
        var waiting = Waiting;
        if (waiting.Count == 0 && window.StandsLonger(text, clock, about))
            return;
        if (waiting.Count > 0 && IsSame(waiting[^1], text, clock, about))
            waiting.RemoveAt(waiting.Count - 1);
        waiting.Add(text);
        if (waiting.Count > _maxCachedContext)
            waiting.RemoveRange(0, waiting.Count - _maxCachedContext);
        window.StartFloatup(true);
    }

    /// <summary>Keeps the newest toast longer if it says the same. Returns false if it doesn't, or is already fading.</summary>
    bool StandsLonger(string text, bool clock, string? about)
    {
        if (
            shown is not [.., var newest]
            || World.Time - newest.Since > newest.Stay
            || newest.Element.GetBelow<Text>() is not { } words
            || !IsSame(words.Value, text, clock, about)
        )
            return false;
        words.Value = text;
        newest.Since = Math.Max(newest.Since, World.Time - Entry);
        return true;
    }

    static bool IsSame(string old, string text, bool clock, string? about) =>
        clock ? old.Where(sign => !char.IsDigit(sign)).SequenceEqual(text.Where(sign => !char.IsDigit(sign)))
        : about != null && text.IndexOf(about, StringComparison.Ordinal) is >= 0 and var at
            ? old.StartsWith(text[..at], StringComparison.Ordinal) && old.EndsWith(text[(at + about.Length)..], StringComparison.Ordinal)
        : old == text;

    public void OnWindowOpen()
    {
        _tempFloatUpElem.Active = false;
        CancelRepeat(PopAndShowCachedContext);
        infloating = false;
        while (shown.Count > 0)
            PutAway(0);
        StartFloatup(true);
    }

    protected override void OnUpdate(float seconds)
    {
        if (shown.Count == 0)
            return;
        var top = UIManager.Instance?.TopWindow?.WindowInst.Live();
        if (top != over && over.Live() is { ActiveInTree: true })
            LetGo();
        if (top != over || World.FrameNumber % Rhythm == 0)
            LookAround(top);
        Pile(seconds);
    }

    /// <summary>Lets older toasts fade when the player opens something else: they have been read, and don't refer to the new window.</summary>
    void LetGo()
    {
        foreach (var toast in shown)
            if (toast.Since < World.Pointer.LastPress && World.Time - toast.Since is > Glimpse and var age)
                toast.Stay = Math.Min(toast.Stay, (float)age);
    }

    public void StartFloatup(bool start)
    {
        if (infloating == start)
            return;
        infloating = start;
        // Starts with the next frame, so that texts repeated within one frame are recognised as the same.
        if (start)
            Repeat(PopAndShowCachedContext, 0.001f, _messageShowIntervalInSeconds);
        else
            CancelRepeat(PopAndShowCachedContext);
    }

    void PopAndShowCachedContext()
    {
        if (Waiting.Count == 0)
        {
            StartFloatup(false);
            return;
        }
        string text = Waiting[0];
        Waiting.RemoveAt(0);
        var element = FloatUpElemPool.Count > 0 ? FloatUpElemPool.Dequeue() : _tempFloatUpElem.Clone(_tempFloatUpElem.Parent!);
        element.Active = true;
        element.GetBelow<Text>()!.Value = text;
        Layouts.Now(element); // its text is new
        shown.Add(new(element) { Stay = Math.Max(_floatupDelayInSeconds, SystemUIHelper.ReadingSeconds(text)) });
        LookAround(UIManager.Instance?.TopWindow?.WindowInst.Live());
        Pile(0);
    }

    /// <summary>Finds a position for each toast, above newer ones, where it hides as little as possible of the top window and of a guide's words.</summary>
    void LookAround(SceneObject? top)
    {
        over = top;
        things.Clear();
        lists.Clear();
        if (top != null)
        {
            ScreenParts.AddTo(things, top, Rect);
            if (top.Get<IHome>() != null && WindowFloatBoard.Instance is { Object.Active: true } boards)
                ScreenParts.AddTo(things, boards.Object, Rect);
            foreach (var list in top.GetAllBelow<Clipping>())
                lists.Add(ScreenParts.Cover(list.Rect, Rect));
        }
        ScreenParts.AddSpeeches(things, Rect);
        float lowest = Rect.Size.Y / 2 + _tempFloatUpElem.Transform.LocalPosition.Y - _tempFloatUpElem.Rect.Size.Y / 2;
        for (int i = shown.Count - 1; i >= 0; i--)
        {
            (shown[i].Aim, shown[i].AsideAim) = PlaceFor(shown[i].Rect.Size, lowest);
            lowest = shown[i].Aim + shown[i].Rect.Size.Y + Gap;
        }
    }

    /// <summary>Returns the position that hides least: the lowest one, or one just above something.</summary>
    (float Height, float Aside) PlaceFor(Vector2 size, float lowest)
    {
        var (best, (aside, least)) = (lowest, AsideAt(size, lowest));
        foreach (var thing in things)
        {
            float height = thing.Max.Y + Gap;
            if (height > lowest && height + size.Y <= Rect.Size.Y && AsideAt(size, height) is var there && there.Cost < least)
                (best, (aside, least)) = (height, there);
        }
        return (best, aside);
    }

    /// <summary>Returns how far a toast at this height should be from the middle to hide least, and the cost of that position.</summary>
    (float Aside, float Cost) AsideAt(Vector2 size, float height)
    {
        var (best, room) = ((Aside: 0f, Cost: Hidden(size, height)), RoomAt(size, height));
        foreach (var thing in things)
            if (room.Intersect(thing).Size is { X: > 0, Y: > 0 })
            {
                Try(thing.Min.X - Gap - room.Max.X);
                Try(thing.Max.X + Gap - room.Min.X);
            }
        return best;

        void Try(float aside)
        {
            if (Math.Abs(aside) <= MostAside && Hidden(size, height, aside) + Math.Abs(aside) * Sideways is var cost && cost < best.Cost)
                best = (aside, cost);
        }
    }

    Box2 RoomAt(Vector2 size, float height, float aside = 0) =>
        new(new((Rect.Size.X - size.X) / 2 + aside, height), size with { Y = size.Y + Rise });

    float Hidden(Vector2 size, float height, float aside = 0)
    {
        var room = RoomAt(size, height, aside);
        float sum = height * Lowness;
        foreach (var thing in things)
            if (room.Intersect(thing).Size is { X: > 0, Y: > 0 } both)
                sum += both.X * both.Y * (lists.Exists(list => list.Contains(thing.Centre)) ? InList : 1);
        return sum;
    }

    /// <summary>
    /// Moves the toasts: each slides in from below, stays, and rises while it fades. Newer ones push older ones up, so that none covers
    /// another.
    /// </summary>
    void Pile(float seconds)
    {
        float free = float.MinValue;
        for (int i = shown.Count - 1; i >= 0; i--)
        {
            var toast = shown[i];
            float age = (float)(World.Time - toast.Since),
                height = toast.Rect.Size.Y,
                entered = (float)Easing.At(Ease.OutCubic, Math.Min(1, age / Entry)),
                fading = Math.Clamp((age - toast.Stay) / _floatupDurationInSeconds, 0, 1);
            toast.Floor = Towards(toast.Floor, toast.Aim);
            toast.Aside = Towards(toast.Aside, toast.AsideAim);
            float low = Math.Max(free, toast.Floor - (height + Gap) * (1 - entered) + Rise * fading);
            toast.Rect.LocalPosition =
                _tempFloatUpElem.Transform.LocalPosition with { Y = low + (height - Rect.Size.Y) / 2 } + Vector3.UnitX * toast.Aside;
            // A toast that is pushed over the screen's upper edge fades on the way.
            float pushed = i < shown.Count - 1 ? Math.Clamp(2 * (low + height - Rect.Size.Y) / height, 0, 1) : 0;
            toast.Element.GetOrAdd<Opacity>().Alpha = entered * (1 - fading * fading * fading) * (1 - pushed);
            free = low + height + Gap;
            // The oldest is removed when newer ones have pushed it out of sight.
            if (fading == 1 || low + height / 2 > Rect.Size.Y)
                PutAway(i);
        }

        float Towards(float place, float aim) =>
            float.IsNaN(place) ? aim : place + Math.Clamp(aim - place, -Glide * seconds, Glide * seconds);
    }

    void PutAway(int index)
    {
        var element = shown[index].Element;
        element.Active = false;
        FloatUpElemPool.Enqueue(element);
        shown.RemoveAt(index);
    }
}
