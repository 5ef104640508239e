namespace Morvex;

/// Short messages, one after another: each comes up, stays a moment, rises and fades. It stands low on the screen, where it hides least.
public sealed class WindowFloatup : Component, IWindow
{
    const string PrefabFile = "Assets/Prefabs/UI/WindowFloatUp.prefab";
    const int _maxCachedContext = 30;

    /// Outlives the window: what waits when it closes shows when it opens again.
    sealed class Queue
    {
        public readonly List<string> _cachedContext = [];
    }

    static List<string> Waiting => LocalPlayer.ThisRun<Queue>()._cachedContext;

    public SceneObject _tempFloatUpElem;
    public float _floatupDelayInSeconds = 1,
        _floatupDurationInSeconds = 0.8f,
        _messageShowIntervalInSeconds = 0.5f;

    /// Between two toasts.
    const float Gap = 4;

    /// Seconds in which one comes up from the screen's edge.
    const float Entry = 0.2f;

    const float Rise = 12;

    /// Seconds that each can be seen, whatever happens.
    const float Glimpse = 0.5f;

    /// Units a second, to a better place.
    const float Glide = 900;

    /// To stand so much lower, a toast may hide a strip of itself that is as high: tabs and titles are further up.
    const float Lowness = 12;

    /// What a list shows can be scrolled, and looks much the same in the next row: of it, so much counts.
    const float InList = 0.5f;

    /// So far it moves to the side, when that leaves what it would have touched in sight: for each unit that much of it.
    const float MostAside = 160,
        Sideways = 10;

    /// Frames from one look at what lies below to the next.
    const int Rhythm = 10;

    sealed class Toast(SceneObject element)
    {
        public SceneObject Element => element;
        public RectTransform Rect => element.Rect;
        public double Since { get; set; } = World.Instance.Time;

        /// Seconds that it stands still.
        public float Stay { get; set; }

        /// Where its lower edge belongs, and where it is on its way there.
        public float Aim { get; set; } = float.NaN;
        public float Floor { get; set; } = float.NaN;

        /// The same for its way out of the screen's middle.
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

    /// Every scene opens it. The action runs as soon as toasts can be shown.
    public static void Open(Action? act = null)
    {
        if (Instance != null)
            act?.Invoke();
        else
            UIManager.Instance?.OpenFloatingWindow<WindowFloatup>(PrefabFile, _ => act?.Invoke());
    }

    /// Shows a text, unless it already waits as the newest one. One that still stands there stays longer instead: a second click says the same.
    /// So it does when only its clock has run on, or when it says the same about something else: who begins four works at once
    /// reads of the last one. While no toast window is open there is no place for it.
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

    /// Only the newest, and not once it fades: then somebody has read it.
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

    /// Whoever presses on and opens something else has read what was there before, and it tells nothing about that.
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
        // From the next frame on: what is said twice in one frame shall wait together, and be seen to be the same.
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

    /// Each finds its place among what stands in the uppermost window and what a guide says, above those that came after it.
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

    /// At the lowest place, or just above something, whichever hides least.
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

    /// In the screen's middle, or beside what it would touch there.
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

    /// Each comes up from below its place, stays, and rises while it fades. It pushes those before it along, so that none covers another.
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
            // Whoever is pushed over the screen's upper edge fades on the way.
            float pushed = i < shown.Count - 1 ? Math.Clamp(2 * (low + height - Rect.Size.Y) / height, 0, 1) : 0;
            toast.Element.GetOrAdd<Opacity>().Alpha = entered * (1 - fading * fading * fading) * (1 - pushed);
            free = low + height + Gap;
            // The oldest gives way when those after it push it out of sight.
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
