using System.Numerics;

namespace Morvex.Engine;

/// A scroll view's content that makes cells only for the items in sight and uses them again. Stands on the view's object.
public sealed class ScrollList : Component
{
    /// The hidden original of all cells.
    public SceneObject Template { get; set; }
    public int Columns { get; set; } = 1;
    public Vector2 Spacing { get; set; }

    /// Whatever the cells want to know; they find it through this list, the nearest one above them.
    [NotCopied] public object? Data { get; set; }

    [NotCopied] public int Total { get; private set; }

    /// Shows so many items from the first on.
    public void Refill(int total, object? data = null) { Total = total; Data = data; }

    /// Binds the cells in sight again without moving, with another number of items if one is given.
    public void Refresh(int total = -1, object? data = null) { }

    internal bool Follow() => false;

    public void Clear() => Refill(0);

    /// Scrolls so that the item is in sight, at the upper edge if possible.
    public void ScrollTo(int index) { }

    /// The cells in sight, in order.
    public IReadOnlyList<SceneObject> Cells => [];

    /// The cell that shows this item, if it is in sight.
    public SceneObject? CellOf(int index) => null;
}
