namespace Morvex.Engine;

/// Gives its object the size that its text, picture or group wants.
public sealed class FitContent : Component
{
    public bool Width { get; set; }
    public bool Height { get; set; } = true;

    /// A text wider than this is wrapped; 0: any width.
    public float MaxWidth { get; set; }

    /// It never gets narrower than this.
    public float MinWidth { get; set; }

    protected override void OnEnable()
    {
        if (Transform is RectTransform rect)
            rect.Fit = this;
    }

    protected override void OnDisable()
    {
        if (Transform is RectTransform rect && rect.Fit == this)
            rect.Fit = null;
    }
}
