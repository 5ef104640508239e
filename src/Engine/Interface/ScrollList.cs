namespace Morvex.Engine;

/// <summary>
/// Creates cells only for the items visible in its scroll view, and reuses them. Belongs on the view's object; the cells are children
/// of the view's content. A reused cell keeps whatever its last item set on it. Cells may change their height at any time.
/// </summary>
public sealed class ScrollList : Component
{
    [Copied]
    readonly List<SceneObject> cells = []; // copied so that a clone reuses the cells that were cloned with it
    readonly List<SceneObject> kept = [],
        spare = [];
    RowHeights heights;
    ScrollView? view;
    SceneObject? store;
    int first,
        goal = -1; // the item of the first cell; an item to scroll to as soon as that is possible
    bool stale,
        filling,
        again;

    /// <summary>The hidden original that all cells are cloned from. Null means the first child of the content.</summary>
    public SceneObject? Template { get; set; }

    /// <summary>A single column is as wide as the original cell, which may stretch. Several columns are centred.</summary>
    public int Columns { get; set; } = 1;
    public Vector2 Spacing { get; set; }

    /// <summary>Left, bottom, right, top.</summary>
    public Vector4 Padding { get; set; }

    /// <summary>Any data that the cells need. A cell reads it from the nearest ScrollList above it.</summary>
    [NotCopied]
    public object? Data { get; set; }

    [NotCopied]
    public int Total { get; private set; }

    /// <summary>The cells in sight, in order.</summary>
    public IReadOnlyList<SceneObject> Cells => cells;

    /// <summary>The cell that shows this item, if it is in sight.</summary>
    public SceneObject? CellOf(int index) => index >= first && index < first + cells.Count ? cells[index - first] : null;

    /// <summary>Shows this many items, starting at the top. Cells are bound immediately if the list is visible, otherwise once it is.</summary>
    public void Refill(int total, object? data = null)
    {
        (Total, Data, stale, goal) = (Math.Max(0, total), data, true, -1);
        heights = default;
        if (FindView() is { Content: not null } found)
            found.Offset = default;
        Follow();
    }

    /// <summary>Binds the visible cells again without scrolling, with a new number of items or new data if given.</summary>
    public void Refresh(int total = -1, object? data = null)
    {
        if (total >= 0)
            Total = total;
        Data = data ?? Data;
        stale = true;
        Follow();
        if (FindView() is not { Content: not null } found || found.Offset.Y <= found.Range.Y)
            return;
        found.Offset = found.Offset with { Y = found.Range.Y };
        Follow();
    }

    public void Clear() => Refill(0);

    /// <summary>Brings an item to the upper edge, or as near to it as the end of the list allows.</summary>
    public void ScrollTo(int index)
    {
        goal = Math.Clamp(index, 0, Math.Max(0, Total - 1));
        Follow();
    }

    protected override void OnCreate()
    {
        if (FindOriginal() is { } original)
            original.Active = false;
    }

    protected override void OnEnable() => World.Layouts.Lists.Add(this);

    protected override void OnDisable() => World.Layouts.Lists.Remove(this);

    ScrollView? FindView() => view ??= Object.Get<ScrollView>();

    SceneObject? FindOriginal()
    {
        if (Template == null && FindView()?.Content is { Object.Children: [var only, ..] })
            Template = only;
        return Template.Live();
    }

    int Across => Math.Max(1, Columns);
    int Rows => (Total + Across - 1) / Across;

    /// <summary>Updates the cells to match the visible items; the layout calls it each frame. True if any cell was bound.</summary>
    internal bool Follow()
    {
        if (filling)
        {
            again = true; // a cell has changed the list while being bound
            return false;
        }
        if (!Running || FindView() is not { Content: { } content } found || FindOriginal() is not { } original || found.Rect.Size.Y <= 0)
            return false;
        bool bound = false;
        filling = true;
        try
        {
            // the height of a cell is only known once it is bound, and may bring other items into view
            for (int pass = 0; pass < 8 && !Gone; pass++)
            {
                again = false;
                if (heights.Usual == 0)
                    heights = new(
                        Math.Max(1, original.Get<LayoutElement>() is { Height: >= 0 } wish ? wish.Height : original.Rect.Size.Y),
                        Spacing.Y
                    );
                if (goal >= 0)
                    found.Offset = found.Offset with { Y = GoalOffset(found) };
                bound |= Fill(found, content, original, out bool settled);
                if (settled && !again && (goal < 0 || MathF.Abs(GoalOffset(found) - found.Offset.Y) < 0.5f))
                    break;
            }
        }
        finally
        {
            (goal, filling) = (-1, false);
        }
        return bound;
    }

    float GoalOffset(ScrollView found)
    {
        float room = (float)heights.Top(Rows) - (Rows > 0 ? Spacing.Y : 0) + Padding.Y + Padding.W - found.Rect.Size.Y;
        return Math.Clamp((float)heights.Top(goal / Across) + (goal < Across ? 0 : Padding.W), 0, Math.Max(0, room));
    }

    bool Fill(ScrollView found, RectTransform content, SceneObject original, out bool settled)
    {
        double top = found.Offset.Y - Padding.W,
            bottom = top + found.Rect.Size.Y;
        int row = Math.Min(heights.RowAt(top, Rows), Math.Max(0, Rows - 1)),
            before = first,
            start = row * Across;
        bool bound = false,
            rebind = stale;
        stale = false;

        // items that stay visible keep their cells, the other cells are reused
        int likelyEnd = Math.Min(Total, (heights.RowAt(bottom, Rows) + 1) * Across);
        kept.Clear();
        kept.AddRange(cells);
        cells.Clear();
        for (int i = 0; i < kept.Count; i++)
            if (before + i < start || before + i >= likelyEnd)
                Release(i);
        first = start;

        // rows that were already visible must not jump when the rows above turn out to have another height than assumed
        int anchor = Math.Max(row, (before + Across - 1) / Across);
        double anchorTop = heights.Top(anchor);

        double y = heights.Top(row);
        for (; y < bottom && row < Rows; row++)
        {
            float height = 0;
            for (int item = row * Across; item < Math.Min(Total, (row + 1) * Across); item++)
            {
                int old = item - before;
                var cell = old >= 0 && old < kept.Count ? kept[old].Live() : null;
                if (cell != null)
                    kept[old] = null!;
                bool fresh = cell == null;
                cell ??= Take(content, original);
                cells.Add(cell);
                if (fresh || rebind)
                {
                    bound = true;
                    Bind(cell, item);
                    if (again || Gone)
                        break;
                    Layouts.Now(cell);
                }
                height = Math.Max(height, cell.Rect.Element is { Height: >= 0 } wish ? wish.Height : cell.Rect.Size.Y);
            }
            if (again || Gone)
                break;
            heights.Set(row, height, Rows);
            y = heights.Top(row + 1);
        }
        for (int i = 0; i < kept.Count; i++)
            Release(i);
        kept.Clear();
        settled = !again;
        if (Gone)
            return bound;

        double moved = heights.Top(anchor) - anchorTop;
        if (moved != 0 && !rebind && goal < 0 && anchor * Across < first + cells.Count)
        {
            found.Follow((float)moved);
            settled = false;
        }
        PutAway();
        Place(content, original, bound);
        return bound;
    }

    static void Bind(SceneObject cell, int item)
    {
        var components = cell.World.BorrowList();
        components.AddRange(cell.Components);
        foreach (var component in components)
        {
            if (component is not IListCell bindable)
                continue;
            try
            {
                bindable.ScrollCellIndex(item);
            }
            catch (Exception failure)
            {
                Log.Exception(failure);
            }
        }
        cell.World.ReturnList(components);
    }

    // ---- where cells come from and go to

    SceneObject Take(RectTransform content, SceneObject original)
    {
        while (spare.Count > 0)
        {
            var cell = spare[^1];
            spare.RemoveAt(spare.Count - 1);
            if (cell.Gone)
                continue;
            if (cell.Parent != content.Object)
                cell.SetParent(content.Object);
            cell.Active = true;
            return cell;
        }
        return original.Clone(content.Object, active: true);
    }

    void Release(int at)
    {
        if (kept[at] != null)
            spare.Add(kept[at]);
        kept[at] = null!;
    }

    /// <summary>Moves unused cells out of the content, so that code that walks the content only finds visible ones.</summary>
    void PutAway()
    {
        foreach (var cell in spare)
            if (!cell.Gone && cell.Parent != store)
                cell.SetParent(store ??= new SceneObject("Spare", Object, flat: true, active: false));
    }

    void Place(RectTransform content, SceneObject original, bool reorder)
    {
        double all = heights.Top(Rows) - (Rows > 0 ? Spacing.Y : 0) + Padding.Y + Padding.W;
        content.SetHeight((float)all);
        bool stretched = Across == 1 && original.Rect.AnchorMin.X != original.Rect.AnchorMax.X;
        float width = original.Rect.Size.X,
            room = content.Size.X - Padding.X - Padding.Z;
        float left = Padding.X + (Across == 1 ? 0 : (room - Across * (width + Spacing.X) + Spacing.X) / 2);
        for (int i = 0; i < cells.Count; i++)
        {
            var cell = cells[i];
            if (cell.Gone)
                continue;
            if (reorder)
                cell.MoveToLast();
            var rect = cell.Rect;
            float height = rect.Element is { Height: >= 0 } wish ? wish.Height : rect.Size.Y,
                y = -(float)heights.Top((first + i) / Across) - Padding.W;
            rect.AnchorMin = new(0, 1);
            rect.AnchorMax = new(stretched ? 1 : 0, 1);
            rect.SizeDelta = new(stretched ? -Padding.X - Padding.Z : width, height);
            float x = left + (first + i) % Across * (width + Spacing.X);
            rect.AnchoredPosition = new(x + rect.Pivot.X * rect.SizeDelta.X, y - height * (1 - rect.Pivot.Y));
        }
    }
}
