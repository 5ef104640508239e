namespace Morvex.Engine;

/// <summary>What a ray has hit: the object with the box, its distance, and the point.</summary>
public readonly record struct SpaceHit(SceneObject Object, float Distance, Vector3 Point);

/// <summary>Finds what lies under a pixel or on a line.</summary>
public static class Picking
{
    /// <summary>
    /// Returns the nearest box under a pixel, counted from the bottom left, on the layers of <see cref="Camera.PointerMask"/>. Try cameras
    /// with a higher depth first. A trigger without a click handler lets the pointer through to boxes on its own layer, but not to others.
    /// </summary>
    public static SpaceHit? Hit(World world, Camera camera, Vector2 pixel)
    {
        var ray = camera.ScreenRay(pixel);
        var hit = Cast(world, ray, camera.PointerMask);
        return hit is { Object: var first } && first.Get<BoxCollider>() is { } box && IsIdle(box)
            ? Cast(world, ray, LayerMask.Of(first.Layer), idle: false) ?? hit
            : hit;
    }

    static bool IsIdle(BoxCollider box) => box.Trigger && Pointer.Above<IPointerClick>(box.Object) == null;

    /// <summary>
    /// Returns the nearest box along a ray in world space, less than reach metres away. If idle is false, triggers without a click handler are ignored.
    /// </summary>
    public static SpaceHit? Cast(World world, Ray ray, LayerMask mask, float reach = float.PositiveInfinity, bool idle = true)
    {
        SpaceHit? nearest = null;
        foreach (var collider in SpaceObjects.Instance.Colliders)
        {
            if (!mask.Has(collider.Object.Layer) || collider.World != world || collider.Enter(ray) is not { } distance || distance >= reach)
                continue;
            if (!idle && IsIdle(collider))
                continue;
            reach = distance;
            nearest = new(collider.Object, distance, ray.At(distance));
        }
        return nearest;
    }

    /// <summary>Signed distance along the ray to the plane, or null if they are parallel.</summary>
    public static float? Plane(Ray ray, Vector3 point, Vector3 normal)
    {
        float slope = Vector3.Dot(ray.Direction, normal);
        return MathF.Abs(slope) < 1e-7f ? null : Vector3.Dot(point - ray.Origin, normal) / slope;
    }
}
