namespace Morvex.Engine;

/// <summary>
/// What happens at the pointer. Interface elements and scene objects get the same events; each goes to the nearest object
/// at or above the hit one whose component handles that kind.
/// </summary>
public sealed class PointerEvent
{
    /// <summary>Pixels from the bottom left corner.</summary>
    public Vector2 Position { get; set; }

    /// <summary>Its movement since the last event.</summary>
    public Vector2 Delta { get; set; }
    public Vector2 PressPosition { get; set; }
    public float Wheel { get; set; }

    /// <summary>
    /// `Pressed` is the object that took the press, `Dragged` the one being dragged, `Hovered` all objects under the pointer, innermost first.
    /// </summary>
    public SceneObject? Pressed { get; set; }
    public SceneObject? Dragged { get; set; }
    public List<SceneObject> Hovered { get; } = [];

    /// <summary>The object directly under the pointer.</summary>
    public SceneObject? Hit { get; set; }

    /// <summary>True from the moment the pointer has moved past the threshold until the release.</summary>
    public bool Dragging { get; set; }

    public bool ButtonDown { get; set; }

    /// <summary>Set by a handler of BeginDrag or Scroll that can't use the event, to pass it on to the next handler above.</summary>
    public bool PassOn { get; set; }

    /// <summary>The camera that shows the hit object.</summary>
    public Camera? Camera { get; set; }
}

// The event is null if there was no real pointer, such as when the tutorial clicks for the player.
public interface IPointerEnter
{
    void OnPointerEnter(PointerEvent? e);
}

public interface IPointerExit
{
    void OnPointerExit(PointerEvent? e);
}

/// <summary>The base of all handlers that make an object a target for presses.</summary>
public interface IPressed;

public interface IPointerDown : IPressed
{
    void OnPointerDown(PointerEvent? e);
}

public interface IPointerUp
{
    void OnPointerUp(PointerEvent? e);
}

public interface IPointerClick : IPressed
{
    void OnPointerClick(PointerEvent? e);
}

public interface IBeginDrag
{
    void OnBeginDrag(PointerEvent e);
}

public interface IDrag
{
    void OnDrag(PointerEvent e);

    /// <summary>True to drag from the first movement on, as sliders do, instead of waiting until it can't be an unsteady click.</summary>
    bool AtOnce => false;
}

public interface IEndDrag
{
    void OnEndDrag(PointerEvent e);
}

public interface IDrop
{
    void OnDrop(PointerEvent e);
}

public interface IScroll
{
    void OnScroll(PointerEvent e);
}
