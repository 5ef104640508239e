namespace Morvex.Engine;

public readonly record struct Ray(Vector3 Origin, Vector3 Direction)
{
    public Vector3 At(float distance) => Origin + Direction * distance;
}

/// <summary>Shows a part of the 3D world, on the whole screen or in a texture.</summary>
public sealed class Camera : Component
{
    public bool Orthographic { get; set; }

    /// <summary>Vertical field of view, in degrees.</summary>
    public float FieldOfView { get; set; } = 30;

    /// <summary>Half the height that an orthographic camera shows, in metres.</summary>
    public float Size { get; set; } = 5;

    public float Near { get; set; } = 0.3f;
    public float Far { get; set; } = 1000;

    public LayerMask Mask { get; set; } = LayerMask.All;

    /// <summary>Which layers the pointer finds through this camera.</summary>
    public LayerMask PointerMask { get; set; } = LayerMask.All;

    /// <summary>Cameras with a higher depth draw later and come first for the pointer.</summary>
    public int Depth { get; set; }

    /// <summary>Null draws over the existing picture and clears only the depth. Color.Clear makes a texture's background transparent.</summary>
    public Color? Background { get; set; }

    /// <summary>The background's colour at the lower edge, when it differs from the upper.</summary>
    public Color? Horizon { get; set; }

    /// <summary>A faint glow, added to the middle of the background.</summary>
    public Color? Halo { get; set; }

    /// <summary>Draws into this texture instead of the screen.</summary>
    public Texture? Target { get; set; }

    /// <summary>Draws once in this frame, even if the camera is disabled. Meant for cameras with a texture, which keeps the picture.</summary>
    public void DrawOnce()
    {
        var asked = SpaceObjects.Instance.Asked;
        if (!asked.Contains(this))
            asked.Add(this);
    }

    public int PixelWidth => Target?.Width ?? World.Renderer.Width;
    public int PixelHeight => Target?.Height ?? World.Renderer.Height;
    public float Aspect => PixelWidth / (float)Math.Max(1, PixelHeight);

    /// <summary>
    /// Call this before the camera pans and zooms over the ground (y = 0) without turning, and shows little beyond the given
    /// box. Without a graphics card, the point of view then stays fixed, and only the visible section of its picture moves and
    /// shrinks. That allows the picture to be reused.
    /// </summary>
    public void PanFromHere(BoxCollider? ground = null) => (post, Ground) = ((Transform.Position, Transform.Rotation), ground);

    /// <summary>Makes this camera pan like another one, so that it can draw into the other one's picture.</summary>
    public void PanLike(Camera other) => (post, zoom) = (other.post, other.zoom);

    (Vector3 Position, Quaternion Rotation)? post;
    float zoom = 1;

    internal BoxCollider? Ground
    {
        get => field.Live();
        private set;
    }

    /// <summary>The point of view, the offset of the visible frame in pixels, and its magnification.</summary>
    (Vector3 Eye, int X, int Y, float Zoom) Lens
    {
        get
        {
            var position = Transform.Position;
            if (post is not var (home, rotation) || !World.Renderer.Frugal || rotation != Transform.Rotation)
                return (position, 0, 0, 1);
            if (Orthographic)
            {
                var slid = Vector3.Transform(position - home, Quaternion.Inverse(rotation)) * (PixelHeight / (2 * Size));
                return (home, (int)MathF.Round(slid.X), (int)MathF.Round(slid.Y), 1);
            }
            var ahead = Transform.Forward;
            if (ahead.Y > -0.2f || position.Y < 1)
                return (position, 0, 0, 1);
            if (MathF.Abs(home.Y / zoom - position.Y) > 1e-3f)
                zoom = home.Y / position.Y; // heights that differ by rounding are the same
            var middle = Vector3.Transform(position - ahead * (position.Y / ahead.Y) - home, Quaternion.Inverse(rotation));
            if (MathF.Max(MathF.Abs(middle.X), MathF.Abs(middle.Y)) >= middle.Z)
                return (position, 0, 0, 1);
            float pixels = PixelHeight * zoom / (2 * Tangent * middle.Z);
            return (home, (int)MathF.Round(middle.X * pixels), (int)MathF.Round(middle.Y * pixels), zoom);
        }
    }

    /// <summary>The point of view; for an orthographic camera, a point far behind it.</summary>
    internal Vector3 Eye => Orthographic ? Transform.Position - Transform.Forward * 1000 : Lens.Eye;

    float Tangent => MathF.Tan(FieldOfView * MathF.PI / 360);

    /// <summary>Converts positions from the world to the camera's space: x right, y up, z ahead.</summary>
    public Matrix4x4 View =>
        Matrix4x4.CreateTranslation(-Lens.Eye) * Matrix4x4.CreateFromQuaternion(Quaternion.Inverse(Transform.Rotation));

    public Matrix4x4 Projection => Straight * Frame.Crop(PixelWidth, PixelHeight);

    /// <summary>The projection without the frame's offset.</summary>
    internal Matrix4x4 Straight =>
        Orthographic
            ? Matrix4x4.CreateOrthographicLeftHanded(2 * Size * Aspect, 2 * Size, Near, Far)
            : Matrix4x4.CreatePerspectiveFieldOfViewLeftHanded(2 * MathF.Atan(Tangent / Lens.Zoom), Aspect, Near, Far);

    /// <summary>The visible section of the <see cref="Straight"/> projection's picture.</summary>
    internal Patch Frame
    {
        get
        {
            var (_, x, y, _) = Lens;
            return new(x, y, PixelWidth, PixelHeight);
        }
    }

    /// <summary>Converts a world position to pixels from the bottom left corner. z is the distance ahead of the camera, negative behind it.</summary>
    public Vector3 ToScreen(Vector3 world)
    {
        var point = ToViewport(world);
        return new(point.X * PixelWidth, point.Y * PixelHeight, point.Z);
    }

    /// <summary>Like <see cref="ToScreen"/>, but x and y are fractions of the picture.</summary>
    public Vector3 ToViewport(Vector3 world)
    {
        var seen = Vector3.Transform(world, View);
        var clip = Vector4.Transform(seen, Projection);
        float w = clip.W == 0 ? 1e-6f : clip.W;
        return new((clip.X / w + 1) / 2, (clip.Y / w + 1) / 2, seen.Z);
    }

    /// <summary>The line of sight through a pixel.</summary>
    public Ray ScreenRay(Vector2 pixel) => ViewportRay(new(pixel.X / PixelWidth, pixel.Y / PixelHeight));

    /// <summary>The line of sight through a point of the picture: (0, 0) is its bottom left corner, (1, 1) its top right.</summary>
    public Ray ViewportRay(Vector2 point)
    {
        var ((position, slidX, slidY, enlarged), rotation) = (Lens, Transform.Rotation);
        float x = (point.X + (float)slidX / PixelWidth) * 2 - 1,
            y = (point.Y + (float)slidY / PixelHeight) * 2 - 1;
        if (Orthographic)
            return new(
                position + Vector3.Transform(new(x * Size * Aspect, y * Size, Near), rotation),
                Vector3.Transform(Vector3.UnitZ, rotation)
            );
        return new(position, Vector3.Normalize(Vector3.Transform(new(x * Tangent * Aspect, y * Tangent, enlarged), rotation)));
    }

    protected override void OnEnable() => SpaceObjects.Instance.Cameras.Add(this);

    protected override void OnDisable() => SpaceObjects.Instance.Cameras.Remove(this);
}
