using System.Runtime.InteropServices;

namespace Morvex.Engine;

/// <summary>Arranges groups and fits elements to their content: all of them, every frame. Widths come first, because the heights of texts follow from them.</summary>
public sealed class Layouts
{
    internal readonly List<ScrollList> Lists = [];
    internal readonly List<ScrollView> Views = [];

    internal void Step(World world)
    {
        ArrangeAll();
        bool bound = false;
        for (int i = 0; i < Lists.Count; i++)
            bound |= Lists[i].Follow();
        if (bound)
            ArrangeAll(); // newly bound cells may have changed their size or content
        for (int i = 0; i < Views.Count; i++)
            Views[i].Bar?.Follow();
    }

    static void ArrangeAll()
    {
        for (int i = 0; i < Canvas.All.Count; i++)
            Now(Canvas.All[i].Object);
    }

    /// <summary>Lays out one subtree immediately, in the middle of a frame.</summary>
    public static void Now(SceneObject top)
    {
        if (!top.ActiveInTree || top.Transform is not RectTransform rect)
            return;
        var size = rect.Parent is RectTransform parent ? parent.Size : default;
        Arrange(top, rect, size.X, wide: true);
        Arrange(top, rect, size.Y, wide: false);
    }

    /// <summary>Lays out one axis of a subtree, from the top down. Sizes are passed on, because reading them walks up the tree.</summary>
    static void Arrange(SceneObject at, RectTransform rect, float parentSize, bool wide)
    {
        if (rect.Fit is { } fit && (wide ? fit.Width : fit.Height) && Content(at, rect, wide) is { } wanted)
            SetSize(rect, wide ? MathF.Max(wanted, fit.MinWidth) : wanted, parentSize, wide);
        float size = SizeIn(rect, parentSize, wide);
        if (rect.Group is { } group)
            Place(group, at, size, wide);
        foreach (var child in Children(at))
            if (child.ActiveInTree && child.Transform is RectTransform below && (below.Fit != null || child.Children.Count > 0))
                Arrange(child, below, size, wide);
    }

    static Span<SceneObject> Children(SceneObject at) => CollectionsMarshal.AsSpan((List<SceneObject>)at.Children);

    // ---- wanted sizes

    static float SizeIn(RectTransform rect, float parentSize, bool wide) =>
        wide
            ? (rect.AnchorMax.X - rect.AnchorMin.X) * parentSize + rect.SizeDelta.X
            : (rect.AnchorMax.Y - rect.AnchorMin.Y) * parentSize + rect.SizeDelta.Y;

    static void SetSize(RectTransform rect, float size, float parentSize, bool wide)
    {
        if (wide)
            rect.SizeDelta = rect.SizeDelta with { X = size - (rect.AnchorMax.X - rect.AnchorMin.X) * parentSize };
        else
            rect.SizeDelta = rect.SizeDelta with { Y = size - (rect.AnchorMax.Y - rect.AnchorMin.Y) * parentSize };
    }

    /// <summary>Returns the child's transform, or null if it takes no part in the layout.</summary>
    static RectTransform? Member(SceneObject child) =>
        child.ActiveInTree && child.Transform is RectTransform rect && rect.Element is not { Ignored: true } ? rect : null;

    /// <summary>Returns the space that a child asks its group for. If `driven`, the group sets its size, so its current one doesn't count.</summary>
    static float Wish(SceneObject child, RectTransform rect, float groupSize, bool wide, bool driven)
    {
        if (rect.Element is { } element && (wide ? element.Width : element.Height) is >= 0 and var asked)
            return asked;
        bool fitted = rect.Fit is { } fit && (wide ? fit.Width : fit.Height);
        if ((fitted || driven) && Content(child, rect, wide) is { } content)
            return content;
        return driven ? 0 : SizeIn(rect, groupSize, wide);
    }

    /// <summary>Returns the size that its group, text or picture needs, or null if it has none of them.</summary>
    static float? Content(SceneObject at, RectTransform rect, bool wide)
    {
        if (rect.Group is { } group)
            return Needs(group, at, rect, wide);
        Image? image = null;
        var components = at.Components;
        for (int i = 1; i < components.Count; i++)
        {
            if (components[i] is Text text)
                return Needs(text, rect, wide);
            image ??= components[i] as Image;
        }
        return image?.Sprite is { } sprite
            ? wide
                ? sprite.Size.X
                : sprite.Size.Y
            : null;
    }

    static float Needs(Text text, RectTransform rect, bool wide)
    {
        if (!wide)
            return text.PreferredSize.Y;
        float free = text.Measure(float.PositiveInfinity).X;
        return rect.Fit is { MaxWidth: > 0 and var most } && free > most ? text.Measure(most).X : free;
    }

    static float Needs(LayoutGroup group, SceneObject at, RectTransform rect, bool wide)
    {
        var (padding, spacing) = wide
            ? (group.Padding.X + group.Padding.Z, group.Spacing.X)
            : (group.Padding.Y + group.Padding.W, group.Spacing.Y);
        float own = wide ? rect.Size.X : rect.Size.Y,
            sum = 0,
            most = 0;
        bool along = wide == (group.Way == GroupWay.Row);
        int count = 0;
        foreach (var child in Children(at))
        {
            if (Member(child) is not { } member)
                continue;
            count++;
            if (group.Way == GroupWay.Grid)
                continue;
            float wish = Wish(child, member, own, wide, driven: along ? member.Element is { Grow: > 0 } : group.Stretch);
            sum += wish;
            most = Math.Max(most, wish);
        }
        if (group.Way == GroupWay.Grid)
        {
            int columns = ColumnsOf(group, wide && group.Columns == 0 ? float.PositiveInfinity : rect.Size.X, count);
            return padding + Row(wide ? columns : (count + columns - 1) / columns, wide ? group.Cell.X : group.Cell.Y, spacing);
        }
        return padding + (along ? sum + Math.Max(0, count - 1) * spacing : most);
    }

    static float Row(int count, float cell, float spacing) => count == 0 ? 0 : count * (cell + spacing) - spacing;

    static int ColumnsOf(LayoutGroup group, float width, int count)
    {
        if (group.Columns > 0)
            return group.Columns;
        float step = group.Cell.X + group.Spacing.X,
            room = width - group.Padding.X - group.Padding.Z + group.Spacing.X;
        return step <= 0 || room >= step * count ? Math.Max(1, count) : Math.Max(1, (int)(room / step + 0.001f));
    }

    // ---- positions

    static void Place(LayoutGroup group, SceneObject at, float size, bool wide)
    {
        var children = Children(at);
        float start = wide ? group.Padding.X : group.Padding.W,
            room = size - start - (wide ? group.Padding.Z : group.Padding.Y);
        float slack = wide ? (int)group.Align % 3 / 2f : (int)group.Align / 3 / 2f;
        if (group.Way == GroupWay.Grid)
            PlaceGrid(group, children, at, start, room, slack, wide);
        else if (wide == (group.Way == GroupWay.Row))
            PlaceAlong(group, children, start, room, size, slack, wide);
        else
            foreach (var child in children)
            {
                if (Member(child) is not { } member)
                    continue;
                float wish = group.Stretch ? room : Wish(child, member, size, wide, driven: false);
                Put(member, start + (room - wish) * slack, wish, wide);
            }
    }

    static void PlaceAlong(LayoutGroup group, Span<SceneObject> children, float start, float room, float size, float slack, bool wide)
    {
        float spacing = wide ? group.Spacing.X : group.Spacing.Y,
            growing = 0,
            left = room + spacing;
        foreach (var child in children)
        {
            if (Member(child) is not { } member)
                continue;
            float grow = member.Element?.Grow ?? 0;
            member.Wished = Wish(child, member, size, wide, driven: grow > 0);
            left -= member.Wished + spacing;
            growing += grow;
        }
        float share = growing > 0 && left > 0 ? left / growing : 0;
        float place = start + (share > 0 ? 0 : left * slack);
        bool backwards = wide ? group.FromRight : group.FromBottom;
        for (int i = 0; i < children.Length; i++)
        {
            if (Member(children[backwards ? children.Length - 1 - i : i]) is not { } member)
                continue;
            float given = member.Wished + share * (member.Element?.Grow ?? 0);
            Put(member, place, given, wide);
            place += given + spacing;
        }
    }

    static void PlaceGrid(LayoutGroup group, Span<SceneObject> children, SceneObject at, float start, float room, float slack, bool wide)
    {
        int count = 0;
        foreach (var child in children)
            if (Member(child) != null)
                count++;
        int columns = ColumnsOf(group, at.Rect.Size.X, count),
            rows = (count + columns - 1) / columns;
        var (cell, spacing, lines) = wide ? (group.Cell.X, group.Spacing.X, columns) : (group.Cell.Y, group.Spacing.Y, rows);
        start += (room - Row(lines, cell, spacing)) * slack;
        bool backwards = wide ? group.FromRight : group.FromBottom;
        int index = 0;
        foreach (var child in children)
        {
            if (Member(child) is not { } member)
                continue;
            int line = wide ? index % columns : index / columns;
            Put(member, start + (backwards ? lines - 1 - line : line) * (cell + spacing), cell, wide);
            index++;
        }
    }

    /// <summary>Places a child at this distance from the left or from the top.</summary>
    static void Put(RectTransform rect, float place, float size, bool wide)
    {
        if (wide)
        {
            (rect.AnchorMin, rect.AnchorMax) = (rect.AnchorMin with { X = 0 }, rect.AnchorMax with { X = 0 });
            rect.SizeDelta = rect.SizeDelta with { X = size };
            rect.AnchoredPosition = rect.AnchoredPosition with { X = place + size * rect.Pivot.X };
        }
        else
        {
            (rect.AnchorMin, rect.AnchorMax) = (rect.AnchorMin with { Y = 1 }, rect.AnchorMax with { Y = 1 });
            rect.SizeDelta = rect.SizeDelta with { Y = size };
            rect.AnchoredPosition = rect.AnchoredPosition with { Y = -place - size * (1 - rect.Pivot.Y) };
        }
    }
}
