namespace Morvex.Engine;

public enum Edge
{
    Left,
    Right,
    Top,
    Bottom,
}

/// A rectangle, x to the right and y up, in canvas units. Its anchors are fractions of its parent's rectangle:
/// where they are apart it stretches along. Size = their share of the parent + SizeDelta.
public sealed class RectTransform : Transform
{
    [Copied]
    float depth;

    public Vector2 AnchorMin { get; set; } = new(0.5f);
    public Vector2 AnchorMax { get; set; } = new(0.5f);

    /// The point of the rectangle that the position places, and about which it turns and scales.
    public Vector2 Pivot { get; set; } = new(0.5f);

    /// From the anchors' point at the pivot fraction to the pivot.
    public Vector2 AnchoredPosition { get; set; }

    public Vector2 SizeDelta { get; set; }

    /// Moves it without touching its place: what stands on a pressed button, the text of a field that scrolls.
    [NotCopied]
    public Vector2 Shift { get; set; }

    // what takes part in the layout of this object, kept here so that arranging thousands looks nothing up
    internal LayoutElement? Element;
    internal LayoutGroup? Group;
    internal FitContent? Fit;
    internal float Wished;

    Vector2 ParentSize => Parent is RectTransform parent ? parent.Size : default;

    public Vector2 Size => SizeIn(ParentSize);

    /// For those who walk down the tree and know the parent's size already.
    public Vector2 SizeIn(Vector2 parent) => (AnchorMax - AnchorMin) * parent + SizeDelta;

    /// The rectangle in its own space: the pivot is the origin.
    public Box2 Box
    {
        get
        {
            var size = Size;
            return new(-Pivot * size, size);
        }
    }

    /// The pivot from the parent's pivot: another view of AnchoredPosition.
    public override Vector3 LocalPosition
    {
        get => LocalPositionIn(ParentSize);
        set
        {
            AnchoredPosition = new Vector2(value.X, value.Y) - AnchorPoint(ParentSize) - Shift;
            depth = value.Z;
        }
    }

    public Vector3 LocalPositionIn(Vector2 parentSize) => new(AnchorPoint(parentSize) + AnchoredPosition + Shift, depth);

    Vector2 AnchorPoint(Vector2 parentSize) =>
        parentSize * (AnchorMin + (AnchorMax - AnchorMin) * Pivot - (Parent is RectTransform parent ? parent.Pivot : default));

    /// Sets the size whatever the anchors are.
    public void SetSize(Vector2 size) => SizeDelta = size - (AnchorMax - AnchorMin) * ParentSize;

    public void SetWidth(float width) => SetSize(new(width, Size.Y));

    public void SetHeight(float height) => SetSize(new(Size.X, height));

    /// Fixes it to an edge of the parent: so far inside, so wide (or high).
    public void Place(Edge edge, float inset, float size)
    {
        bool across = edge is Edge.Left or Edge.Right,
            far = edge is Edge.Right or Edge.Top;
        float anchor = far ? 1 : 0,
            pivot = across ? Pivot.X : Pivot.Y;
        float position = far ? -(inset + size * (1 - pivot)) : inset + size * pivot;
        if (across)
        {
            (AnchorMin, AnchorMax) = (AnchorMin with { X = anchor }, AnchorMax with { X = anchor });
            (SizeDelta, AnchoredPosition) = (SizeDelta with { X = size }, AnchoredPosition with { X = position });
        }
        else
        {
            (AnchorMin, AnchorMax) = (AnchorMin with { Y = anchor }, AnchorMax with { Y = anchor });
            (SizeDelta, AnchoredPosition) = (SizeDelta with { Y = size }, AnchoredPosition with { Y = position });
        }
    }

    /// Changes the pivot and leaves the rectangle where it is.
    public void MovePivot(Vector2 pivot)
    {
        AnchoredPosition += (pivot - Pivot) * SizeDelta;
        Pivot = pivot;
    }

    /// Covers the parent, but for margins.
    public void Fill(float left = 0, float bottom = 0, float right = 0, float top = 0)
    {
        (AnchorMin, AnchorMax) = (Vector2.Zero, Vector2.One);
        SizeDelta = new(-left - right, -bottom - top);
        AnchoredPosition = new Vector2(left, bottom) + Pivot * SizeDelta;
    }

    /// Bottom left, top left, top right, bottom right.
    public void WorldCorners(Span<Vector3> corners)
    {
        var (box, matrix) = (Box, Matrix);
        corners[0] = Vector3.Transform(new Vector3(box.Min, 0), matrix);
        corners[1] = Vector3.Transform(new Vector3(box.Min.X, box.Max.Y, 0), matrix);
        corners[2] = Vector3.Transform(new Vector3(box.Max, 0), matrix);
        corners[3] = Vector3.Transform(new Vector3(box.Max.X, box.Min.Y, 0), matrix);
    }

    /// Where another rectangle lies in this one's space.
    public Box2 BoxOf(RectTransform other)
    {
        Span<Vector3> corners = stackalloc Vector3[4];
        other.WorldCorners(corners);
        Vector3 from = PointToLocal(corners[0]),
            to = PointToLocal(corners[2]);
        return new(new(from.X, from.Y), new(to.X - from.X, to.Y - from.Y));
    }
}

/// A rectangle with y up.
public readonly record struct Box2(Vector2 Min, Vector2 Size)
{
    public Vector2 Max => Min + Size;
    public Vector2 Centre => Min + Size / 2;

    public bool Contains(Vector2 point) => point.X >= Min.X && point.Y >= Min.Y && point.X < Max.X && point.Y < Max.Y;

    public Box2 Intersect(Box2 other)
    {
        var min = Vector2.Max(Min, other.Min);
        return new(min, Vector2.Max(default, Vector2.Min(Max, other.Max) - min));
    }

    /// Smaller on each side by so much.
    public Box2 Inset(float left, float bottom, float right, float top) =>
        new(Min + new Vector2(left, bottom), Size - new Vector2(left + right, bottom + top));
}
