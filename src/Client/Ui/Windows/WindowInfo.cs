using System.Reflection;

namespace Morvex;

/// What every window may do when it is opened and closed. Its instance is kept and shown again, so OnCreate runs once,
/// but this at every opening: subscriptions and timers begin and end here.
public interface IWindow
{
    void OnWindowOpen() { }
    void OnWindowClose() { }
}

/// A second request for such a window waits until the first has closed; others are dropped.
[AttributeUsage(AttributeTargets.Class)]
public sealed class RepeatOpenAttribute : Attribute;

/// Such a window comes by itself, like a celebration. The tour's player looks at it and closes it;
/// with a name he keeps a picture of the first.
[AttributeUsage(AttributeTargets.Class)]
public sealed class NewsAttribute(string? picture = null) : Attribute
{
    public string? Picture => picture;

    /// While the player is busy. Not what he may ask for as well: that must come at once.
    public bool Waits { get; init; } = true;

    /// Seconds in which it takes no click or key, for those were on their way to something else. Longer where the words
    /// have to fly in first; none where it may answer a click, after which the next one is meant for it.
    public float Moment { get; init; } = 0.7f;
}

public enum UIWindowType
{
    Normal,
    Floating,
    Reserve,
    PrimaryModal,
    SecondaryModal,
}

/// Default: loses the pointer when a Sole window opens. Sole: takes it from all others but Always ones.
public enum UIWindowInputType
{
    Default,
    Sole,
    Always,
}

/// One request to show a window.
public sealed class WindowInfo
{
    /// Of modal windows. Presents are not interrupted by the usual ones.
    public const int UsualPriority = 1000,
        PresentPriority = 2000;

    public required UIWindowType PresentType { get; init; }
    public required UIWindowInputType InputType { get; init; }
    public required string Template { get; init; }

    /// The window's component: its identity in the manager.
    public required Type Type
    {
        get;
        init
        {
            field = value;
            News = value.GetCustomAttribute<NewsAttribute>();
        }
    }

    /// None for what somebody asks for.
    public NewsAttribute? News { get; private init; }

    /// None until the template has arrived.
    public SceneObject? WindowInst { get; set; }
    public bool Closed { get; set; }
    public Action<SceneObject>? Onloaded { get; set; }
    public int ZIndex { get; set; }
    public int priority_level { get; init; } = UsualPriority;

    public bool IsModalWindow => PresentType is UIWindowType.PrimaryModal or UIWindowType.SecondaryModal;

    /// It comes by itself, and not while the player is busy.
    public bool IsNews => News is { Waits: true };
    public bool CanRepeatOpen => Type.IsDefined(typeof(RepeatOpenAttribute), false);
}
