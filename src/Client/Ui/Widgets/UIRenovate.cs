namespace Morvex;

/// Refills a list of cells: Dump the old ones, Get one for each item, Close. What was not needed again is destroyed.
public static class UIRenovate<T>
    where T : Component
{
    sealed class Pool
    {
        public readonly Queue<T> Cells = new();
        public T? Original;
    }

    static Queue<T> _existItems => Host.Get<Pool>().Cells;

    static T? _tmpItem
    {
        get => Host.Get<Pool>().Original;
        set => Host.Get<Pool>().Original = value;
    }

    public static void Dump(List<T> existItems, T tmpItem)
    {
        tmpItem.Object.Active = false;
        _existItems.Clear();
        foreach (var cell in existItems)
            _existItems.Enqueue(cell);
        _tmpItem = tmpItem;
        existItems.Clear();
    }

    public static T Get()
    {
        if (!_existItems.TryDequeue(out var cell))
            cell = (_tmpItem ?? throw new InvalidOperationException("Dump names the cell to copy first.")).Object.Clone().Get<T>()!;
        cell.Object.Active = true;
        return cell;
    }

    public static void Close()
    {
        foreach (var cell in _existItems)
            cell.Object.Destroy();
        _existItems.Clear();
        _tmpItem = null;
    }
}
