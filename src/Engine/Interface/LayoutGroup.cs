namespace Morvex.Engine;

public enum GroupWay
{
    Row,
    Column,
    Grid,
}

/// <summary>
/// Places its active children one after another, from the left and from the top. They keep their own size, unless a LayoutElement,
/// a FitContent or this group changes it.
/// </summary>
public sealed class LayoutGroup : Component
{
    public GroupWay Way { get; set; }

    /// <summary>Left, bottom, right, top.</summary>
    public Vector4 Padding { get; set; }
    public Vector2 Spacing { get; set; }

    /// <summary>Where the children are placed if there is more space than they need.</summary>
    public Align Align { get; set; }

    /// <summary>Reverse the order, so that the first child is the rightmost or the lowest one.</summary>
    public bool FromRight { get; set; }
    public bool FromBottom { get; set; }

    /// <summary>For a grid: `Cell` is the size of its cells, `Columns` their number per row (0 for as many as fit).</summary>
    public Vector2 Cell { get; set; }
    public int Columns { get; set; }

    /// <summary>If true, children are made as high as the row, or as wide as the column.</summary>
    public bool Stretch { get; set; }

    protected override void OnEnable()
    {
        if (Transform is RectTransform rect)
            rect.Group = this;
    }

    protected override void OnDisable()
    {
        if (Transform is RectTransform rect && rect.Group == this)
            rect.Group = null;
    }
}
