namespace Morvex;

/// <summary>Positions on level ground.</summary>
static class Places
{
    /// <summary>Returns a random position in the circle, evenly distributed.</summary>
    public static Vector3 Around(Vector3 centre, float radius)
    {
        float angle = MathHelper.GetRandom(0, MathF.Tau),
            reach = radius * MathF.Sqrt(MathHelper.GetRandom(0f, 1f));
        return centre + new Vector3(MathF.Cos(angle), 0, MathF.Sin(angle)) * reach;
    }

    /// <summary>Returns the point on the ground, at this height, that a pixel of the screen shows.</summary>
    public static Vector3 GroundAt(this Camera camera, Vector2 pixel, float height = 0)
    {
        var ray = camera.ScreenRay(pixel);
        return ray.At(Picking.Plane(ray, new(0, height, 0), Vector3.UnitY) ?? 0);
    }
}
