using System.Collections;
using System.Numerics;

namespace Morvex;

/// A window with its buttons at the screen's lower edge, where toasts would cover them.
public interface ILiftsToasts
{
    float ToastLift { get; }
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

    /// How far a toast makes room for the next one.
    const float Step = 54;

    /// It keeps to the screen's lower edge, clear of the customers' wishes and of the titles of windows.
    const float Rise = 30;

    /// Units a second.
    const float Glide = 900;

    readonly Queue<SceneObject> FloatUpElemPool = [];
    bool infloating;

    public static WindowFloatup? Instance => UIManager.TryGetWindow<WindowFloatup>();

    /// Every scene opens it. The action runs as soon as toasts can be shown.
    public static void Open(Action? act = null)
    {
        if (Instance != null)
            act?.Invoke();
        else
            UIManager.Instance?.OpenFloatingWindow<WindowFloatup>(PrefabFile, _ => act?.Invoke());
    }

    /// Shows a text, unless it already waits as the newest one. While no toast window is open there is no place for it.
    public static void Add(string text)
    {
        if (Instance is not { } window)
            return;
        var waiting = Waiting;
        if (waiting.Count > 0 && waiting[^1] == text)
            return;
        waiting.Add(text);
        if (waiting.Count > _maxCachedContext)
            waiting.RemoveRange(0, waiting.Count - _maxCachedContext);
        window.StartFloatup(true);
    }

    public void OnWindowOpen()
    {
        _tempFloatUpElem.Active = false;
        CancelRepeat(PopAndShowCachedContext);
        infloating = false;
        StartFloatup(true);
    }

    /// The toasts glide out of the way of whichever window comes to the top while they are shown.
    protected override void OnUpdate(float seconds)
    {
        var top = UIManager.Instance?.TopWindow?.WindowInst.Live();
        float wanted = top?.Get<ILiftsToasts>()?.ToastLift ?? 0,
            step = Math.Clamp(wanted - Transform.LocalPosition.Y, -Glide * seconds, Glide * seconds);
        if (step != 0)
            Transform.LocalPosition += new Vector3(0, step, 0);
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
        element.MoveToLast();
        element.GetBelow<Text>()!.Value = text;
        foreach (var older in element.Parent!.Children.Where(other => other.Active && other != element))
            MakeRoom(older.Rect);
        Float(element);
    }

    /// All that are shown move up together, so none runs into another.
    static void MakeRoom(RectTransform toast)
    {
        toast.KillTweens();
        toast.MoveYTo(toast.LocalPosition.Y + Step, 0.2f);
    }

    /// Only the newest rises by itself: the others are lifted by those that follow.
    IEnumerator RiseLater(SceneObject element)
    {
        yield return Wait.Seconds(_floatupDelayInSeconds);
        if (element.Parent!.Children[^1] == element)
            element.Rect.MoveYTo(element.Rect.LocalPosition.Y + Rise, _floatupDurationInSeconds);
    }

    void Float(SceneObject element)
    {
        var (place, rect, opacity) = (_tempFloatUpElem.Transform.LocalPosition, element.Rect, element.GetOrAdd<Opacity>());
        element.KillTweens();
        rect.LocalPosition = place with { Y = place.Y + 24 };
        opacity.Alpha = 1;
        rect.MoveYTo(place.Y, 0.22f).Ease(Ease.OutBack);
        Run(RiseLater(element));
        opacity
            .FadeTo(0, _floatupDurationInSeconds)
            .Delay(_floatupDelayInSeconds)
            .Ease(Ease.InCubic)
            .OnDone(() =>
            {
                element.Active = false;
                FloatUpElemPool.Enqueue(element);
            });
    }
}
