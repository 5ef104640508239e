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

    /// None: draws over what is there, clearing depth only.
    public Color? Background { get; set; }

    /// Draws into this texture instead of the screen.
    public Texture? Target { get; set; }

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
        var seen = Vector3.Transform(world, View);
        var clip = Vector4.Transform(seen, Projection);
        float w = clip.W == 0 ? 1e-6f : clip.W;
        return new((clip.X / w + 1) / 2 * PixelWidth, (clip.Y / w + 1) / 2 * PixelHeight, seen.Z);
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
}
