using System.Numerics;

namespace Morvex.Engine;

public readonly record struct Ray(Vector3 Origin, Vector3 Direction)
{
    public Vector3 At(float distance) => Origin + Direction * distance;
}

/// Shows a part of the space: on the whole screen, or in a texture.
public sealed class Camera : Component
{
    public bool Orthographic { get; set; }

    /// Degrees from the lower to the upper edge.
    public float FieldOfView { get; set; } = 30;

    /// Half the height that an orthographic camera shows, in metres.
    public float Size { get; set; } = 5;

    public float Near { get; set; } = 0.3f;
    public float Far { get; set; } = 1000;

    public LayerMask Mask { get; set; } = LayerMask.All;

    /// Which layers the pointer finds through this camera.
    public LayerMask PointerMask { get; set; } = LayerMask.All;

    /// Higher ones draw later and are asked first for what lies under the pointer.
    public int Depth { get; set; }

    /// None: draws over what is there, clearing depth only. Color.Clear leaves a texture see-through.
    public Color? Background { get; set; }

    /// The background's colour at the lower edge, when it differs from the upper.
    public Color? Horizon { get; set; }

    /// A faint light in the background's upper left.
    public Color? Halo { get; set; }

    /// Draws into this texture instead of the screen.
    public Texture? Target { get; set; }

    /// Draws once with this frame, also when it is switched off; into its texture, which keeps the picture.
    public void DrawOnce()
    {
        var asked = SpaceObjects.Instance.Asked;
        if (!asked.Contains(this)) asked.Add(this);
    }

    public int PixelWidth => Target?.Width ?? World.Renderer.Width;
    public int PixelHeight => Target?.Height ?? World.Renderer.Height;
    public float Aspect => PixelWidth / (float)Math.Max(1, PixelHeight);

    /// From the world to the camera: x right, y up, z ahead.
    public Matrix4x4 View => Matrix4x4.CreateTranslation(-Transform.Position) * Matrix4x4.CreateFromQuaternion(Quaternion.Inverse(Transform.Rotation));

    public Matrix4x4 Projection => Orthographic
        ? Matrix4x4.CreateOrthographicLeftHanded(2 * Size * Aspect, 2 * Size, Near, Far)
        : Matrix4x4.CreatePerspectiveFieldOfViewLeftHanded(FieldOfView * MathF.PI / 180, Aspect, Near, Far);

    /// Pixels from the bottom left corner; z is the distance ahead of the camera, negative behind it.
    public Vector3 ToScreen(Vector3 world)
    {
        var point = ToViewport(world);
        return new(point.X * PixelWidth, point.Y * PixelHeight, point.Z);
    }

    /// The same as fractions of the picture.
    public Vector3 ToViewport(Vector3 world)
    {
        var seen = Vector3.Transform(world, View);
        var clip = Vector4.Transform(seen, Projection);
        float w = clip.W == 0 ? 1e-6f : clip.W;
        return new((clip.X / w + 1) / 2, (clip.Y / w + 1) / 2, seen.Z);
    }

    /// The line of sight through a pixel.
    public Ray ScreenRay(Vector2 pixel) => ViewportRay(new(pixel.X / PixelWidth, pixel.Y / PixelHeight));

    /// The line of sight through a point of the picture: (0, 0) is its bottom left corner, (1, 1) its top right.
    public Ray ViewportRay(Vector2 point)
    {
        var (position, rotation) = (Transform.Position, Transform.Rotation);
        float x = point.X * 2 - 1, y = point.Y * 2 - 1;
        if (Orthographic) return new(position + Vector3.Transform(new(x * Size * Aspect, y * Size, Near), rotation), Vector3.Transform(Vector3.UnitZ, rotation));
        float high = MathF.Tan(FieldOfView * MathF.PI / 360);
        return new(position, Vector3.Normalize(Vector3.Transform(new(x * high * Aspect, y * high, 1), rotation)));
    }

    protected override void OnEnable() => SpaceObjects.Instance.Cameras.Add(this);
    protected override void OnDisable() => SpaceObjects.Instance.Cameras.Remove(this);
}
