namespace Morvex.Engine;

/// <summary>Converts between screen pixels and an element's own coordinates.</summary>
public static class ScreenPoints
{
    /// <summary>Converts screen pixels to this element's coordinates, whose origin is its pivot.</summary>
    public static Vector2 FromPixels(this RectTransform rect, Vector2 pixels)
    {
        if (rect.Object.GetAbove<Canvas>() is not { } canvas)
            return default;
        var point = rect.PointToLocal(new(canvas.FromPixels(pixels), 0));
        return new(point.X, point.Y);
    }

    /// <summary>Converts a point in this element's coordinates to screen pixels.</summary>
    public static Vector2 ToPixels(this RectTransform rect, Vector2 point)
    {
        if (rect.Object.GetAbove<Canvas>() is not { } canvas)
            return default;
        var world = rect.PointToWorld(new(point, 0));
        return canvas.ToPixels(new(world.X, world.Y));
    }

    /// <summary>Whether this element's rectangle lies under a point of the screen.</summary>
    public static bool Covers(this RectTransform rect, Vector2 pixels) =>
        rect.Object.ActiveInTree && rect.Box.Contains(rect.FromPixels(pixels));
}
