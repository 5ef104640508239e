namespace Morvex.Engine;

/// <summary>Everything that the picture of the static objects depends on, besides the objects themselves: the camera, the light and the background.</summary>
readonly record struct Outlook(
    Matrix4x4 View,
    Matrix4x4 Straight,
    Matrix4x4 SunCamera,
    Light Light,
    int Lamps,
    Color? Top,
    Color? Bottom,
    Color? Halo
)
{
    public Matrix4x4 Camera => View * Straight;

    /// <summary>Scale of the projection on both axes.</summary>
    public Vector2 Scale => new(Straight.M11, Straight.M22);

    public Outlook Scaled(Vector2 scale) => this with { Straight = Straight with { M11 = scale.X, M22 = scale.Y } };

    /// <summary>True if both have the same camera position and projection; only the light and the background may differ.</summary>
    public bool SameCamera(in Outlook other) => View == other.View && Straight == other.Straight;

    /// <summary>True if both have the same point of view, so that one picture is the other one scaled.</summary>
    public bool SameEye(in Outlook other) => View == other.View && Scaled(other.Scale).Straight == other.Straight;
}

/// <summary>A cached picture of the static objects, with its depth, drawn piece by piece.</summary>
sealed class KeptPicture
{
    public readonly int Width,
        Height;
    public readonly Tiles Tiles;
    public readonly SpaceTarget Target;

    public KeptPicture(SpaceDevice device, int width, int height)
    {
        (Width, Height, Tiles) = (width, height, new(width, height));
        Target = device.MakeTarget(Tiles.Width, Tiles.Height, repeats: true);
    }

    public Outlook Outlook { get; private set; }

    /// <summary>The part of the camera's picture that is cached here.</summary>
    public Patch Frame { get; private set; }

    /// <summary>True once every part was drawn since <see cref="Begin"/>.</summary>
    public bool Whole => whole |= Tiles.Least > 0;

    bool whole;

    public void Begin(in Outlook outlook, Patch frame)
    {
        (Outlook, whole) = (outlook, false);
        Slide(frame);
        Tiles.Forget();
    }

    public void Slide(Patch frame) => Tiles.Show(Frame = frame);

    /// <summary>Marks everything that shows this box to be redrawn.</summary>
    public void Forget(in Box3 box) => Tiles.Forget(Patch.Around(box, Outlook.Camera, Width, Height));

    /// <summary>Lower left and upper right corner of this picture within another frame with the same point of view, in that frame's pixels.</summary>
    public (Vector2 Least, Vector2 Most) Within(in Outlook other, Patch frame)
    {
        Vector2 own = new(Width, Height),
            size = new(frame.Width, frame.Height),
            stretch = other.Scale * size / (Outlook.Scale * own),
            least = (new Vector2(Frame.X, Frame.Y) - own / 2) * stretch + size / 2 - new Vector2(frame.X, frame.Y);
        return (least, least + own * stretch);
    }
}
