namespace Morvex.Engine;

/// <summary>Resizes its object to fit its text, picture or layout group.</summary>
public sealed class FitContent : Component
{
    public bool Width { get; set; }
    public bool Height { get; set; } = true;

    /// <summary>Texts wider than this are wrapped; 0 means no limit.</summary>
    public float MaxWidth { get; set; }

    /// <summary>The object never gets narrower than this.</summary>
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
