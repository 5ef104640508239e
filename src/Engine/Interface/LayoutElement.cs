namespace Morvex.Engine;

/// How much room an element wants from the group it stands in. Negative: what it has, or what its content says if it is fitted or stretched.
public sealed class LayoutElement : Component
{
    public float Width { get; set; } = -1;
    public float Height { get; set; } = -1;

    /// Its share of the room that is left over.
    public float Grow { get; set; }

    /// Takes no part in the group.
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
