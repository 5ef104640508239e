namespace Morvex.Engine;

/// <summary>CPU time of the frame's thread, in milliseconds.</summary>
public readonly record struct FrameTimes(double Update, double Layout, double Draw);

/// <summary>The scene tree and everything that updates it. Each frame is one call of <see cref="Frame"/>, always on the same thread.</summary>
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

    /// <summary>The parent of all scenes; it has no other children.</summary>
    internal SceneObject Root { get; }

    /// <summary>The permanent scene, where objects without a parent go.</summary>
    public SceneObject Main { get; }

    /// <summary>The loaded scenes, in the order they were loaded; the permanent one first.</summary>
    public IReadOnlyList<SceneObject> Scenes => Root.Children;

    /// <summary>Engine seconds since the start. Stands still between frames.</summary>
    public double Time { get; private set; }

    /// <summary>Duration of this frame, in seconds.</summary>
    public float Delta { get; private set; }

    public long FrameNumber { get; private set; }

    /// <summary>CPU time that the last frame took.</summary>
    public FrameTimes Times { get; private set; }

    public InputState Input { get; } = new();
    public Routines Routines { get; } = new();
    public Pointer Pointer => Host.Get<Pointer>();
    public Keyboard Keyboard => Host.Get<Keyboard>();
    public Tweens Tweens => Host.Get<Tweens>();
    public Walking Walking => Host.Get<Walking>();
    public Animations Animations => Host.Get<Animations>();
    public Layouts Layouts => Host.Get<Layouts>();

    /// <summary>Raised when memory runs low. The engine doesn't ask the operating system about that yet, so only tests raise it.</summary>
    public event Action? LowMemory;

    public void RaiseLowMemory() => LowMemory?.Invoke();

    /// <summary>If true, frames aren't drawn, so that a scripted player reaches the next screenshot sooner.</summary>
    public bool Unseen { get; set; }

    /// <summary>Runs one frame, from reading the input to drawing.</summary>
    public void Frame(float seconds)
    {
        var start = ThreadClock.Now;
        Delta = seconds;
        Time += seconds;
        FrameNumber++;

        Workload.Finish();
        Host.Current.RunPosted(); // results from background threads and the network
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

    /// <summary>Runs frames until the condition holds. False if it still doesn't after this many seconds. For tests and tours.</summary>
    public bool RunUntil(Func<bool> condition, float seconds = 10, float step = 1 / 30f)
    {
        for (double end = Time + seconds; !condition(); Frame(step))
            if (Time > end)
                return false;
        return true;
    }

    public void Run(float seconds, float step = 1 / 30f) => RunUntil(() => false, seconds, step);

    // ---- scenes

    /// <summary>Adds an empty scene beside the others.</summary>
    public SceneObject AddScene(string name) => new(name, Root, flat: false, active: true, this);

    public SceneObject? FindScene(string name) => Root.Find(name);

    /// <summary>Returns every component of type T in all scenes.</summary>
    public List<T> FindAll<T>(bool inactiveToo = false)
        where T : class => Root.GetAllBelow<T>(inactiveToo);

    // ---- requests from objects and components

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
            starting[i].Start(); // a component's start may add more of them, which then start now too
        starting.Clear();
    }

    void UpdateAll(float seconds)
    {
        int count = updating.Count; // components added during this loop are updated from the next frame on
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
