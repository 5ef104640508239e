using System.Numerics;

namespace Morvex.Engine;

/// A view on content that is larger than itself. The content hangs at the top left: scrolled right x is below 0, scrolled down y above 0.
public sealed class ScrollView : Component
{
    public RectTransform Content { get; set; }
    public bool Horizontal { get; set; }
    public bool Vertical { get; set; } = true;

    /// A bar whose thumb is this object's first child; shown only when there is something to scroll.
    public RectTransform? Bar { get; set; }

    /// How far it is scrolled, and how far it can be.
    public Vector2 Offset { get; set; }
    public Vector2 Range => default;

    public Signal<Vector2> Scrolled { get; } = new();

    /// Ends a drag or what is left of its swing.
    public void Stop() { }
}
