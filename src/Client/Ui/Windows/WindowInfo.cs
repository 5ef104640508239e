using System.Reflection;

namespace Morvex;

/// <summary>Called whenever a window opens and closes. Windows are reused, so OnCreate runs only once: start and end subscriptions and timers here.</summary>
public interface IWindow
{
    void OnWindowOpen() { }
    void OnWindowClose() { }
}

/// <summary>
/// Marks a window that can come several times in a row: a second request waits until the first window has closed. For other windows it is dropped.
/// </summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class RepeatOpenAttribute : Attribute;

/// <summary>
/// Marks a window that opens on its own, like a celebration. The tour's scripted player closes it, and saves a picture of the first one if
/// `picture` gives it a name.
/// </summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class NewsAttribute(string? picture = null) : Attribute
{
    public string? Picture => picture;

    /// <summary>Whether the window waits while the player is busy. False for windows that the player can also ask for, which must open immediately.</summary>
    public bool Waits { get; init; } = true;

    /// <summary>
    /// Seconds during which the window ignores clicks and keys, because they were meant for something else. Use more if its text has to fly in first,
    /// and 0 if the window may open in response to a click.
    /// </summary>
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

/// <summary>Which windows the pointer reaches. While a `Sole` window is on top, the pointer reaches only that one and `Always` windows.</summary>
public enum UIWindowInputType
{
    Default,
    Sole,
    Always,
}

/// <summary>One request to show a window.</summary>
public sealed class WindowInfo
{
    /// <summary>Priorities of modal windows. Presents aren't interrupted by windows of the usual priority.</summary>
    public const int UsualPriority = 1000,
        PresentPriority = 2000;

    public required UIWindowType PresentType { get; init; }
    public required UIWindowInputType InputType { get; init; }
    public required string Template { get; init; }

    /// <summary>The window's component, which identifies it in the manager.</summary>
    public required Type Type
    {
        get;
        init
        {
            field = value;
            News = value.GetCustomAttribute<NewsAttribute>();
        }
    }

    /// <summary>The window's attribute, or null if the window never opens on its own.</summary>
    public NewsAttribute? News { get; private init; }

    /// <summary>Null until the template has been loaded.</summary>
    public SceneObject? WindowInst { get; set; }
    public bool Closed { get; set; }
    public Action<SceneObject>? Onloaded { get; set; }
    public int ZIndex { get; set; }
    public int priority_level { get; init; } = UsualPriority;

    public bool IsModalWindow => PresentType is UIWindowType.PrimaryModal or UIWindowType.SecondaryModal;

    /// <summary>True if the window opens on its own, and waits while the player is busy.</summary>
    public bool IsNews => News is { Waits: true };
    public bool CanRepeatOpen => Type.IsDefined(typeof(RepeatOpenAttribute), false);
}
