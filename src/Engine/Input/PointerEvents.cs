namespace Morvex.Engine;

/// What happens at the pointer. Interface elements and scene objects get the same events; each goes to the nearest object
/// at or above the hit one whose component handles that kind.
public sealed class PointerEvent
{
    /// Pixels from the bottom left corner.
    public Vector2 Position { get; set; }

    /// Its movement since the last event.
    public Vector2 Delta { get; set; }
    public Vector2 PressPosition { get; set; }
    public float Wheel { get; set; }

    /// The object that took the press, the one being dragged, and all under the pointer, innermost first.
    public SceneObject? Pressed { get; set; }
    public SceneObject? Dragged { get; set; }
    public List<SceneObject> Hovered { get; } = [];

    /// What the ray or the pointer hit itself.
    public SceneObject? Hit { get; set; }

    /// True from the moment the pointer has moved past the threshold until the release.
    public bool Dragging { get; set; }

    public bool ButtonDown { get; set; }

    /// Set by a handler of BeginDrag or Scroll that has no use for it: the next one above is asked.
    public bool PassOn { get; set; }

    /// The camera that shows the hit object.
    public Camera? Camera { get; set; }
}

// An operation may be called without an event, as the tutorial does when it taps for the player.
public interface IPointerEnter
{
    void OnPointerEnter(PointerEvent? e);
}

public interface IPointerExit
{
    void OnPointerExit(PointerEvent? e);
}

/// What a press can be meant for.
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

    /// Follows the smallest movement instead of waiting until it cannot be a trembling click: sliders.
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
