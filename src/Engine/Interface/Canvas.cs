using System.Numerics;

namespace Morvex.Engine;

/// The root of an interface tree. Its width is always the reference width; its height follows the screen's shape.
/// World positions below it are canvas units from the middle of the screen.
public sealed class Canvas : Component
{
    [Copied] Vector2 reference = new(1334, 750);

    public Vector2 Reference
    {
        get => reference;
        set
        {
            reference = value;
            Fit();
        }
    }

    /// Higher ones lie above; equal ones in the order they were switched on.
    public int Order { get; set; }

    /// Pixels per canvas unit.
    public float Scale => World.Renderer.Width / Reference.X;

    public Vector2 Size => new(Reference.X, World.Renderer.Height / Scale);

    /// From pixels (bottom left is the origin) to canvas units from the middle, and back.
    public Vector2 FromPixels(Vector2 pixels) => pixels / Scale - Size / 2;
    public Vector2 ToPixels(Vector2 point) => (point + Size / 2) * Scale;

    /// Gives its rectangle the size of the screen. Each frame does; ask for it when the screen has just changed.
    public void Fit()
    {
        if (Object?.Transform is RectTransform rect) rect.SetSize(Size);
    }

    protected override void OnCreate() => Fit();

    protected override void OnEnable()
    {
        int at = World.Canvases.FindIndex(other => other.Order > Order);
        World.Canvases.Insert(at < 0 ? World.Canvases.Count : at, this);
    }

    protected override void OnDisable() => World.Canvases.Remove(this);
}

/// Between the screen and an element's own space.
public static class ScreenPoints
{
    /// A point of the screen in this element's space, its pivot being the origin.
    public static Vector2 FromPixels(this RectTransform rect, Vector2 pixels)
    {
        if (rect.Object.GetAbove<Canvas>() is not { } canvas) return default;
        var point = rect.PointToLocal(new(canvas.FromPixels(pixels), 0));
        return new(point.X, point.Y);
    }

    /// Whether this element's rectangle lies under a point of the screen.
    public static bool Covers(this RectTransform rect, Vector2 pixels) => rect.Object.ActiveInTree && rect.Box.Contains(rect.FromPixels(pixels));
}
