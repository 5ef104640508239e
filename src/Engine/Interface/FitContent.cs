namespace Morvex.Engine;

/// <summary>Resizes its object to fit its text, picture or layout group.</summary>
public sealed class FitContent : Component
{
    public bool Width { get; set; }
    public bool Height { get; set; } = true;

    /// <summary>A text wider than this is wrapped; 0: any width.</summary>
    public float MaxWidth { get; set; }

    /// <summary>It never gets narrower than this.</summary>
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
