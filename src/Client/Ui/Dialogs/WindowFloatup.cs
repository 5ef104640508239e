using System.Numerics;

namespace Morvex;

/// A window with its buttons at the screen's lower edge, where toasts would cover them.
public interface ILiftsToasts
{
    float ToastLift { get; }
}

/// On what toasts shall not cover while it is near the screen's lower edge: "Click to continue", a menu.
public sealed class ToastsAbove : Component, ILiftsToasts
{
    /// The lower edge of a toast that is not lifted, less a gap.
    const float Floor = 14;

    /// With its upper edge higher than this it is out of their way.
    public float Highest = 200;

    public float ToastLift
    {
        get
        {
            if (!Object.ActiveInTree)
                return 0;
            Span<Vector3> corners = stackalloc Vector3[4];
            Rect.WorldCorners(corners);
            float top = corners[2].Y + GlobalVar.designheight / 2;
            return top > Highest ? 0 : Math.Max(0, top - Floor);
        }
    }
}

/// Short messages, one after another: each drops in, stays a moment, rises and fades.
public sealed class WindowFloatup : Component, IWindow
{
    const string PrefabFile = "Assets/Prefabs/UI/WindowFloatUp.prefab";
    const int _maxCachedContext = 30;

    /// Outlives the window: what waits when it closes shows when it opens again.
    sealed class Queue
    {
        public readonly List<string> _cachedContext = [];
    }

    static List<string> Waiting => Host.Get<Queue>()._cachedContext;

    public SceneObject _tempFloatUpElem;
    public float _floatupDelayInSeconds = 1,
        _floatupDurationInSeconds = 0.8f,
        _messageShowIntervalInSeconds = 0.5f;

    /// Between two toasts.
    const float Gap = 4;

    /// Seconds in which one comes up from the screen's edge.
    const float Entry = 0.2f;

    /// It keeps to the screen's lower edge, clear of the customers' wishes and of the titles of windows.
    const float Rise = 30;

    /// Units a second.
    const float Glide = 900;

    readonly Queue<SceneObject> FloatUpElemPool = [];
    readonly List<(SceneObject Element, double Since)> shown = []; // the newest last
    bool infloating;
    SceneObject? over;
    List<ILiftsToasts> lifting = [];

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
    /// While no toast window is open there is no place for it.
    public static void Add(string text)
    {
        if (Instance is not { } window)
            return;
        var waiting = Waiting;
        if (waiting.Count > 0 ? waiting[^1] == text : window.StandsLonger(text))
            return;
        waiting.Add(text);
        if (waiting.Count > _maxCachedContext)
            waiting.RemoveRange(0, waiting.Count - _maxCachedContext);
        window.StartFloatup(true);
    }

    /// Only the newest, and not once it fades: then somebody has read it.
    bool StandsLonger(string text)
    {
        if (
            shown is not [.., var (element, since)]
            || World.Time - since > _floatupDelayInSeconds
            || element.GetBelow<Text>()!.Value != text
        )
            return false;
        shown[^1] = (element, Math.Max(since, World.Time - Entry));
        return true;
    }

    public void OnWindowOpen()
    {
        _tempFloatUpElem.Active = false;
        CancelRepeat(PopAndShowCachedContext);
        infloating = false;
        while (shown.Count > 0)
            PutAway(0);
        StartFloatup(true);
    }

    /// The toasts glide out of the way of whichever window comes to the top while they are shown.
    protected override void OnUpdate(float seconds)
    {
        var top = UIManager.Instance?.TopWindow?.WindowInst.Live();
        if (top != over)
        {
            (over, lifting) = (top, top?.GetAllBelow<ILiftsToasts>(inactiveToo: true) ?? []);
            lifting.AddRange(UIManager.TryGetWindow<TeachGuide>()?.Object.GetAllBelow<ILiftsToasts>(inactiveToo: true) ?? []);
        }
        float wanted = 0;
        foreach (var thing in lifting)
            wanted = Math.Max(wanted, thing.ToastLift);
        float step = Math.Clamp(wanted - Transform.LocalPosition.Y, -Glide * seconds, Glide * seconds);
        if (step != 0)
            Transform.LocalPosition += new Vector3(0, step, 0);
        Pile();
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
        shown.Add((element, World.Time));
        Pile();
    }

    /// Each comes up from the edge, stays, and rises while it fades. It pushes those before it along, so that none covers another.
    void Pile()
    {
        var place = _tempFloatUpElem.Transform.LocalPosition;
        float free = float.MinValue;
        for (int i = shown.Count - 1; i >= 0; i--)
        {
            var (element, since) = shown[i];
            float age = (float)(World.Time - since),
                half = element.Rect.Size.Y / 2,
                entered = (float)Easing.At(Ease.OutCubic, Math.Min(1, age / Entry)),
                fading = Math.Clamp((age - _floatupDelayInSeconds) / _floatupDurationInSeconds, 0, 1),
                own = place.Y - (2 * half + Gap) * (1 - entered) + Rise * fading,
                height = Math.Max(own, free + half);
            element.Transform.LocalPosition = place with { Y = height };
            element.GetOrAdd<Opacity>().Alpha = entered * (1 - fading * fading * fading);
            free = height + half + Gap;
            if (fading == 1)
                PutAway(i);
        }
    }

    void PutAway(int index)
    {
        var element = shown[index].Element;
        element.Active = false;
        FloatUpElemPool.Enqueue(element);
        shown.RemoveAt(index);
    }
}
