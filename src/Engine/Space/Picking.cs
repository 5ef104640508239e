namespace Morvex.Engine;

/// Something a line of sight met: the object that carries the box, how far away, and where.
public readonly record struct SpaceHit(SceneObject Object, float Distance, Vector3 Point);

/// Finds what lies under a pixel or on a line.
public static class Picking
{
    /// The nearest box that this camera lets the pointer find (Camera.PointerMask) under a pixel, counted from the bottom left.
    /// Cameras with a higher depth are to be asked first. Somebody with nothing to say hides nobody of his kind, but all the rest.
    public static SpaceHit? Hit(World world, Camera camera, Vector2 pixel)
    {
        var ray = camera.ScreenRay(pixel);
        var hit = Cast(world, ray, camera.PointerMask);
        return hit is { Object: var first } && first.Get<BoxCollider>() is { } box && IsIdle(box)
            ? Cast(world, ray, LayerMask.Of(first.Layer), idle: false) ?? hit
            : hit;
    }

    static bool IsIdle(BoxCollider box) => box.Trigger && Pointer.Above<IPointerClick>(box.Object) == null;

    /// The nearest box on a line of the world, within a reach in metres; without `idle` none that can be passed through and does nothing.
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

    /// Where a line meets a plane; the distance is negative behind its start, and none when they run side by side.
    public static float? Plane(Ray ray, Vector3 point, Vector3 normal)
    {
        float slope = Vector3.Dot(ray.Direction, normal);
        return MathF.Abs(slope) < 1e-7f ? null : Vector3.Dot(point - ray.Origin, normal) / slope;
    }
}
