namespace Morvex.Engine;

/// <summary>
/// How much space an element asks its layout group for. A negative size stands for the element's current size or, if the group sets
/// that, for the size of its content.
/// </summary>
public sealed class LayoutElement : Component
{
    public float Width { get; set; } = -1;
    public float Height { get; set; } = -1;

    /// <summary>This element's share of the space that is left over.</summary>
    public float Grow { get; set; }

    /// <summary>If true, the layout group leaves this element alone.</summary>
    public bool Ignored { get; set; }

    protected override void OnEnable()
    {
        if (Transform is RectTransform rect)
            rect.Element = this;
    }

    protected override void OnDisable()
    {
        if (Transform is RectTransform rect && rect.Element == this)
            rect.Element = null;
    }
}
