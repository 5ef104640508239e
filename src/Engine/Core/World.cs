namespace Morvex.Engine;

/// In milliseconds of the thread's own work.
public readonly record struct FrameTimes(double Update, double Layout, double Draw);

/// The scene tree and everything that moves it. One frame is one call of Frame, on one thread.
public sealed class World : IDisposable
{
    readonly List<Component> starting = [],
        updating = [];
    readonly List<SceneObject> ending = [];
    readonly Stack<List<Component>> lists = new();

    public static World Instance => Host.Find<World>() ?? throw new InvalidOperationException("There is no world in this host.");

    public World(IRenderer renderer, IInputDevice device)
    {
        Host.Set(this);
        Renderer = renderer;
        Device = device;
        Root = new SceneObject("", null, flat: false, active: true, this);
        Main = new SceneObject("_main", Root, flat: false, active: true, this);
    }

    public IRenderer Renderer { get; }
    public IInputDevice Device { get; }

    /// Above all scenes; nothing else stands here.
    internal SceneObject Root { get; }

    /// The permanent scene, where objects without a parent go.
    public SceneObject Main { get; }

    /// The loaded scenes, in the order they were loaded; the permanent one first.
    public IReadOnlyList<SceneObject> Scenes => Root.Children;

    /// Engine seconds since the start. Stands still between frames.
    public double Time { get; private set; }

    /// Seconds of this frame.
    public float Delta { get; private set; }

    public long FrameNumber { get; private set; }

    /// What the last frame took.
    public FrameTimes Times { get; private set; }

    public InputState Input { get; } = new();
    public Routines Routines { get; } = new();
    public Pointer Pointer => Host.Get<Pointer>();
    public Keyboard Keyboard => Host.Get<Keyboard>();
    public Tweens Tweens => Host.Get<Tweens>();
    public Walking Walking => Host.Get<Walking>();
    public Animations Animations => Host.Get<Animations>();
    public Layouts Layouts => Host.Get<Layouts>();

    /// Memory runs short. No system is asked about that yet: only tests raise it.
    public event Action? LowMemory;

    public void RaiseLowMemory() => LowMemory?.Invoke();

    /// Frames draw nothing, for a scripted player who hurries on to his next picture.
    public bool Unseen { get; set; }

    /// One frame, from the pointer to the picture.
    public void Frame(float seconds)
    {
        var start = ThreadClock.Now;
        Delta = seconds;
        Time += seconds;
        FrameNumber++;

        Workload.Finish();
        Host.Current.RunPosted(); // what workers and the network have finished
        Device.Read(Input);
        Input.Count(seconds);
        Platform.Instance.Focused = Input.Focused;
        Pointer.Step(this); // pointer and key events reach their objects
        Keyboard.Step(this);
        StartPending();
        UpdateAll(seconds);
        Walking.Step(seconds);
        Routines.Step(endOfFrame: false);
        Tweens.Step(Time);
        Animations.Step(seconds); // clips and particles
        EndPending();
        var updated = ThreadClock.Now;
        Layouts.Step(this);
        if (Routines.Step(endOfFrame: true))
            Layouts.Step(this);
        var arranged = ThreadClock.Now;
        if (Unseen)
            Renderer.Rehearse(this);
        else
            Renderer.Draw(this);
        Times = new((updated - start).TotalMilliseconds, (arranged - updated).TotalMilliseconds, Renderer.DrawTime.TotalMilliseconds);
    }

    /// Runs frames until the condition holds; false when the seconds have passed without. For tests and tours.
    public bool RunUntil(Func<bool> condition, float seconds = 10, float step = 1 / 30f)
    {
        for (double end = Time + seconds; !condition(); Frame(step))
            if (Time > end)
                return false;
        return true;
    }

    public void Run(float seconds, float step = 1 / 30f) => RunUntil(() => false, seconds, step);

    // ---- scenes

    /// Adds an empty scene beside the others.
    public SceneObject AddScene(string name) => new(name, Root, flat: false, active: true, this);

    public SceneObject? FindScene(string name) => Root.Find(name);

    /// Every component of the kind in all scenes.
    public List<T> FindAll<T>(bool inactiveToo = false)
        where T : class => Root.GetAllBelow<T>(inactiveToo);

    // ---- what objects and components ask of the frame

    internal void StartLater(Component component) => starting.Add(component);

    internal void UpdateFromNow(Component component)
    {
        if (component.InUpdates)
            return;
        component.InUpdates = true;
        updating.Add(component);
    }

    internal void DestroyLater(SceneObject ended) => ending.Add(ended);

    void StartPending()
    {
        for (int i = 0; i < starting.Count; i++)
            starting[i].Start(); // a start may add others: they start now too
        starting.Clear();
    }

    void UpdateAll(float seconds)
    {
        int count = updating.Count; // what joins now is updated from the next frame on
        for (int i = 0; i < count; i++)
            if (updating[i].Running)
                updating[i].Update(seconds);
        updating.RemoveAll(stopped);
    }

    static readonly Predicate<Component> stopped = component =>
    {
        if (component.Running)
            return false;
        component.InUpdates = false;
        return true;
    };

    void EndPending()
    {
        for (int i = 0; i < ending.Count; i++)
            ending[i].DestroyNow();
        ending.Clear();
    }

    internal List<Component> BorrowList() => lists.TryPop(out var list) ? list : [];

    internal void ReturnList(List<Component> list)
    {
        list.Clear();
        lists.Push(list);
    }

    public void Dispose()
    {
        Root.DestroyNow();
        Renderer.Dispose();
    }
}
