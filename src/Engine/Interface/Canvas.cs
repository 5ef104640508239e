namespace Morvex.Engine;

/// The root of an interface tree. Its width is always the reference width; its height follows the screen's shape.
/// World positions below it are canvas units from the middle of the screen.
public sealed class Canvas : Component
{
    sealed class Shown : List<Canvas>;

    /// Those that are shown, the lowest first.
    public static IReadOnlyList<Canvas> All => Host.Get<Shown>();

    [Copied]
    Vector2 reference = new(1334, 750);

    public Vector2 Reference
    {
        get => reference;
        set
        {
            reference = value;
            if (Running)
                Fit();
        }
    }

    /// Higher ones lie above; equal ones in the order they were switched on.
    public int Order { get; set; }

    /// Pixels per canvas unit.
    public float Scale => World.Renderer.Width / Reference.X;

    public Vector2 Size => new(Reference.X, World.Renderer.Height / Scale);

    /// From pixels (bottom left is the origin) to canvas units from the middle, and back.
    public Vector2 FromPixels(Vector2 pixels) => pixels / Scale - Size / 2;

    public Vector2 ToPixels(Vector2 point) => (point + Size / 2) * Scale;

    protected override void OnEnable()
    {
        Fit();
        var all = Host.Get<Shown>();
        int at = all.FindIndex(other => other.Order > Order);
        all.Insert(at < 0 ? all.Count : at, this);
    }

    protected override void OnDisable() => Host.Get<Shown>().Remove(this);

    protected override void OnUpdate(float seconds) => Fit();

    /// The rectangle is the screen, whatever the template says.
    void Fit()
    {
        if (Rect.Size == Size)
            return;
        Rect.Pivot = new(0.5f);
        Rect.SetSize(Size);
    }
}
