namespace Morvex.Engine;

/// Between the screen and an element's own space.
public static class ScreenPoints
{
    /// A point of the screen in this element's space, its pivot being the origin.
    public static Vector2 FromPixels(this RectTransform rect, Vector2 pixels)
    {
        if (rect.Object.GetAbove<Canvas>() is not { } canvas)
            return default;
        var point = rect.PointToLocal(new(canvas.FromPixels(pixels), 0));
        return new(point.X, point.Y);
    }

    /// Where a point of this element's space lies on the screen.
    public static Vector2 ToPixels(this RectTransform rect, Vector2 point)
    {
        if (rect.Object.GetAbove<Canvas>() is not { } canvas)
            return default;
        var world = rect.PointToWorld(new(point, 0));
        return canvas.ToPixels(new(world.X, world.Y));
    }

    /// Whether this element's rectangle lies under a point of the screen.
    public static bool Covers(this RectTransform rect, Vector2 pixels) =>
        rect.Object.ActiveInTree && rect.Box.Contains(rect.FromPixels(pixels));
}
