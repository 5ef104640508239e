using System.Runtime.InteropServices;

namespace Morvex.Engine;

/// <summary>Finds what lies under a pixel: the topmost interface element that takes the pointer, else the nearest thing in space.</summary>
public static class HitTest
{
    /// <summary>Elements further away than this are skipped: they belong to screens that are parked out of view.</summary>
    const float Far = 1e8f;

    public static SceneObject? Find(World world, Vector2 pixel, out Camera? camera)
    {
        camera = null;
        if (pixel.X < 0 || pixel.Y < 0 || pixel.X >= world.Renderer.Width || pixel.Y >= world.Renderer.Height)
            return null;
        return InInterface(pixel) ?? InSpace(world, pixel, out camera);
    }

    public static SceneObject? InInterface(Vector2 pixel)
    {
        for (int i = Canvas.All.Count - 1; i >= 0; i--)
        {
            var canvas = Canvas.All[i];
            // the canvas itself stands in the middle of the screen, which is the origin
            if (canvas.Transform is RectTransform rect && Under(canvas.Object, rect, canvas.FromPixels(pixel), rect.Size) is { } hit)
                return hit;
        }
        return null;
    }

    static SceneObject? InSpace(World world, Vector2 pixel, out Camera? camera)
    {
        camera = null;
        SpaceHit? best = null;
        foreach (var one in SpaceObjects.Instance.Cameras)
        {
            if (one.Target != null || one.PointerMask == LayerMask.None || camera != null && one.Depth < camera.Depth)
                continue;
            if (Picking.Hit(world, one, pixel) is not { } hit || camera?.Depth == one.Depth && best!.Value.Distance <= hit.Distance)
                continue;
            (camera, best) = (one, hit);
        }
        return best?.Object;
    }

    /// <summary>Searches a subtree in reverse drawing order. The point is in the element's own coordinates.</summary>
    static SceneObject? Under(SceneObject at, RectTransform? rect, Vector2 point, Vector2 size)
    {
        bool touched = false;
        var inside = rect != null && new Box2(-rect.Pivot * size, size).Contains(point);
        var components = at.Components;
        for (int i = 1; i < components.Count; i++)
        {
            var component = components[i];
            if (!component.Running)
                continue;
            if (component is Graphic graphic)
                touched |= inside && graphic.Touchable;
            else if (component is Opacity { Touchable: false } || component is Clipping && !inside)
                return null;
        }
        var children = CollectionsMarshal.AsSpan((List<SceneObject>)at.Children);
        for (int i = children.Length - 1; i >= 0; i--)
        {
            var child = children[i];
            if (!child.ActiveInTree)
                continue;
            var below = child.Transform as RectTransform;
            var place = below?.LocalPositionIn(size) ?? child.Transform.LocalPosition;
            if (MathF.Abs(place.X) > Far || MathF.Abs(place.Y) > Far)
                continue;
            if (
                IntoChild(child.Transform, point - new Vector2(place.X, place.Y), out var inner)
                && Under(child, below, inner, below?.SizeIn(size) ?? default) is { } hit
            )
                return hit;
        }
        return touched ? at : null;
    }

    /// <summary>
    /// Converts a point relative to the child's pivot into the child's own coordinates. False if the child's scale is 0 or it is seen edge-on.
    /// </summary>
    static bool IntoChild(Transform child, Vector2 point, out Vector2 inner)
    {
        var scale = child.LocalScale;
        inner = point;
        if (child.LocalRotation.IsIdentity)
        {
            if (scale.X == 0 || scale.Y == 0)
                return false;
            inner = point / new Vector2(scale.X, scale.Y);
            return true;
        }
        var right = Vector3.Transform(new Vector3(scale.X, 0, 0), child.LocalRotation);
        var up = Vector3.Transform(new Vector3(0, scale.Y, 0), child.LocalRotation);
        float area = right.X * up.Y - right.Y * up.X;
        if (MathF.Abs(area) < 1e-6f)
            return false;
        inner = new Vector2(point.X * up.Y - point.Y * up.X, point.Y * right.X - point.X * right.Y) / area;
        return true;
    }
}
