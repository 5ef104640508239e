namespace Morvex;

public static class UIRectHelper
{
    /// <summary>Fills `corners` in the order bottom left, top left, top right, bottom right, in pixels from the screen's bottom left.</summary>
    public static void GetScreenCorners(RectTransform rect, Span<Vector2> corners)
    {
        Span<Vector3> world = stackalloc Vector3[4];
        rect.WorldCorners(world);
        var canvas = rect.Object.GetAbove<Canvas>() ?? throw new InvalidOperationException($"'{rect.Object}' stands on no canvas.");
        for (int i = 0; i < 4; i++)
            corners[i] = canvas.ToPixels(new(world[i].X, world[i].Y));
    }

    public static Vector2 GetScreenSize(RectTransform rect)
    {
        Span<Vector2> corners = stackalloc Vector2[4];
        GetScreenCorners(rect, corners);
        return new(corners[3].X - corners[0].X, corners[1].Y - corners[0].Y);
    }
}
