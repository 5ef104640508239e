namespace Morvex.Engine;

/// Everything that a picture of what stands depends on besides the things in it.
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

    /// How large things are shown, on both axes.
    public Vector2 Scale => new(Straight.M11, Straight.M22);

    public Outlook Scaled(Vector2 scale) => this with { Straight = Straight with { M11 = scale.X, M22 = scale.Y } };

    /// The same things in the same places; at most their light is another.
    public bool SameCamera(in Outlook other) => View == other.View && Straight == other.Straight;

    /// Seen from the same place: one picture is the other, stretched.
    public bool SameEye(in Outlook other) => View == other.View && Scaled(other.Scale).Straight == other.Straight;
}

/// A picture of what stands, with its depth, drawn piece by piece and kept.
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

    /// What it holds of the outlook's picture.
    public Patch Frame { get; private set; }

    /// Whether every part of it was drawn since it began.
    public bool Whole => whole |= Tiles.Least > 0;

    bool whole;

    public void Begin(in Outlook outlook, Patch frame)
    {
        (Outlook, whole) = (outlook, false);
        Slide(frame);
        Tiles.Forget();
    }

    public void Slide(Patch frame) => Tiles.Show(Frame = frame);

    /// What shows this box must be drawn anew.
    public void Forget(in Box3 box) => Tiles.Forget(Patch.Around(box, Outlook.Camera, Width, Height));

    /// Where it lies in the picture of another one with the same eye, which is so large and has slid so far: lower left and upper right.
    public (Vector2 Least, Vector2 Most) Within(in Outlook other, Patch frame)
    {
        Vector2 own = new(Width, Height),
            size = new(frame.Width, frame.Height),
            stretch = other.Scale * size / (Outlook.Scale * own),
            least = (new Vector2(Frame.X, Frame.Y) - own / 2) * stretch + size / 2 - new Vector2(frame.X, frame.Y);
        return (least, least + own * stretch);
    }
}
