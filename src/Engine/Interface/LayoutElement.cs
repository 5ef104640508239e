namespace Morvex.Engine;

/// <summary>
/// How much space an element asks its layout group for. A negative size means its current one, or that of its content
/// if the layout sets its size.
/// </summary>
public sealed class LayoutElement : Component
{
    public float Width { get; set; } = -1;
    public float Height { get; set; } = -1;

    /// <summary>Its share of the room that is left over.</summary>
    public float Grow { get; set; }

    /// <summary>Takes no part in the group.</summary>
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
