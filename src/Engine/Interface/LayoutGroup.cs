namespace Morvex.Engine;

public enum GroupWay
{
    Row,
    Column,
    Grid,
}

/// <summary>
/// Places its active children one after another, from the left and from the top. They keep their own size,
/// unless a LayoutElement, FitContent or this group says something else.
/// </summary>
public sealed class LayoutGroup : Component
{
    public GroupWay Way { get; set; }

    /// <summary>Left, bottom, right, top.</summary>
    public Vector4 Padding { get; set; }
    public Vector2 Spacing { get; set; }

    /// <summary>Where the children stand when there is more room than they need.</summary>
    public Align Align { get; set; }

    /// <summary>Start at the other side: the first child is the rightmost or the lowest one.</summary>
    public bool FromRight { get; set; }
    public bool FromBottom { get; set; }

    /// <summary>For a grid: the size of its cells, and how many stand in a row (0: as many as fit).</summary>
    public Vector2 Cell { get; set; }
    public int Columns { get; set; }

    /// <summary>Makes the children as high as a row, or as wide as a column.</summary>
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
