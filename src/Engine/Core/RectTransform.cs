namespace Morvex.Engine;

public enum Edge
{
    Left,
    Right,
    Top,
    Bottom,
}

/// <summary>
/// A rectangle in canvas units, x to the right and y up. Its anchors are fractions of the parent's rectangle;
/// where they differ, it stretches with the parent. Size = (AnchorMax - AnchorMin) * parent's size + SizeDelta.
/// </summary>
public sealed class RectTransform : Transform
{
    [Copied]
    float depth;

    public Vector2 AnchorMin { get; set; } = new(0.5f);
    public Vector2 AnchorMax { get; set; } = new(0.5f);

    /// <summary>The point that the position refers to and that rotation and scaling are centred on, as a fraction of the size.</summary>
    public Vector2 Pivot { get; set; } = new(0.5f);

    /// <summary>Offset of the pivot from its anchor point. If the anchors differ, that point lies between them, at the pivot's fraction.</summary>
    public Vector2 AnchoredPosition { get; set; }

    public Vector2 SizeDelta { get; set; }

    /// <summary>A temporary offset on top of the position, such as for the label of a pressed button or for scrolled input.</summary>
    [NotCopied]
    public Vector2 Shift { get; set; }

    // the components that affect this object's layout, cached because looking them up for thousands of objects is slow
    internal LayoutElement? Element;
    internal LayoutGroup? Group;
    internal FitContent? Fit;
    internal float Wished;

    Vector2 ParentSize => Parent is RectTransform parent ? parent.Size : default;

    public Vector2 Size => SizeIn(ParentSize);

    /// <summary>Same as <see cref="Size"/>, for callers that already know the parent's size.</summary>
    public Vector2 SizeIn(Vector2 parent) => (AnchorMax - AnchorMin) * parent + SizeDelta;

    /// <summary>The rectangle in its own space: the pivot is the origin.</summary>
    public Box2 Box
    {
        get
        {
            var size = Size;
            return new(-Pivot * size, size);
        }
    }

    /// <summary>Position of the pivot relative to the parent's pivot. Setting it changes <see cref="AnchoredPosition"/>.</summary>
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

    /// <summary>Sets the size whatever the anchors are.</summary>
    public void SetSize(Vector2 size) => SizeDelta = size - (AnchorMax - AnchorMin) * ParentSize;

    public void SetWidth(float width) => SetSize(new(width, Size.Y));

    public void SetHeight(float height) => SetSize(new(Size.X, height));

    /// <summary>Anchors the element to an edge of the parent, at a distance of `inset` inside it. `size` is the width (or height) across that edge.</summary>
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

    /// <summary>Changes the pivot and leaves the rectangle where it is.</summary>
    public void MovePivot(Vector2 pivot)
    {
        AnchoredPosition += (pivot - Pivot) * SizeDelta;
        Pivot = pivot;
    }

    /// <summary>Stretches the element over the whole parent, except for these margins.</summary>
    public void Fill(float left = 0, float bottom = 0, float right = 0, float top = 0)
    {
        (AnchorMin, AnchorMax) = (Vector2.Zero, Vector2.One);
        SizeDelta = new(-left - right, -bottom - top);
        AnchoredPosition = new Vector2(left, bottom) + Pivot * SizeDelta;
    }

    /// <summary>Fills in the corners' world positions: bottom left, top left, top right, bottom right.</summary>
    public void WorldCorners(Span<Vector3> corners)
    {
        var (box, matrix) = (Box, Matrix);
        corners[0] = Vector3.Transform(new Vector3(box.Min, 0), matrix);
        corners[1] = Vector3.Transform(new Vector3(box.Min.X, box.Max.Y, 0), matrix);
        corners[2] = Vector3.Transform(new Vector3(box.Max, 0), matrix);
        corners[3] = Vector3.Transform(new Vector3(box.Max.X, box.Min.Y, 0), matrix);
    }

    /// <summary>Returns another rectangle in this one's coordinates.</summary>
    public Box2 BoxOf(RectTransform other)
    {
        Span<Vector3> corners = stackalloc Vector3[4];
        other.WorldCorners(corners);
        Vector3 from = PointToLocal(corners[0]),
            to = PointToLocal(corners[2]);
        return new(new(from.X, from.Y), new(to.X - from.X, to.Y - from.Y));
    }
}

/// <summary>A rectangle with y up.</summary>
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

    /// <summary>Returns the box shrunk by these amounts.</summary>
    public Box2 Inset(float left, float bottom, float right, float top) =>
        new(Min + new Vector2(left, bottom), Size - new Vector2(left + right, bottom + top));
}
