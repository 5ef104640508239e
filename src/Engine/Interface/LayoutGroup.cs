namespace Morvex.Engine;

public enum GroupWay
{
    Row,
    Column,
    Grid,
}

/// Places its active children one after another, from the left and from the top. They keep their own size,
/// unless a LayoutElement, FitContent or this group says something else.
public sealed class LayoutGroup : Component
{
    public GroupWay Way { get; set; }

    /// Left, bottom, right, top.
    public Vector4 Padding { get; set; }
    public Vector2 Spacing { get; set; }

    /// Where the children stand when there is more room than they need.
    public Align Align { get; set; }

    /// Start at the other side: the first child is the rightmost or the lowest one.
    public bool FromRight { get; set; }
    public bool FromBottom { get; set; }

    /// For a grid: the size of its cells, and how many stand in a row (0: as many as fit).
    public Vector2 Cell { get; set; }
    public int Columns { get; set; }

    /// Makes the children as high as a row, or as wide as a column.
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
