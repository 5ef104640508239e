namespace Morvex;

/// <summary>Refills a list of cells: call Dump with the old ones, Get for each item, then Close, which destroys those left over.</summary>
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
