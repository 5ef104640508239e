namespace Morvex.Engine;

/// <summary>
/// The root of an interface tree. Its width is always the reference width; its height follows the screen's shape.
/// World positions below it are canvas units from the middle of the screen.
/// </summary>
public sealed class Canvas : Component
{
    sealed class Shown : List<Canvas>;

    /// <summary>All visible canvases, the lowest first.</summary>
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

    /// <summary>Canvases with a higher order are on top; equal ones are in the order they were enabled.</summary>
    public int Order { get; set; }

    /// <summary>Pixels per canvas unit.</summary>
    public float Scale => World.Renderer.Width / Reference.X;

    public Vector2 Size => new(Reference.X, World.Renderer.Height / Scale);

    /// <summary>
    /// `FromPixels` converts pixels from the bottom left corner to canvas units from the middle of the screen. `ToPixels` converts them back.
    /// </summary>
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

    /// <summary>Makes the canvas as large as the screen, whatever the template says.</summary>
    void Fit()
    {
        if (Rect.Size == Size)
            return;
        Rect.Pivot = new(0.5f);
        Rect.SetSize(Size);
    }
}
