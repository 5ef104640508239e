namespace Morvex.Lib;

/// All design tables of one load, by the type of their rows.
public sealed class TableSet
{
    static int slots;

    static class Slot<T>
    {
        public static readonly int Index = Interlocked.Increment(ref slots) - 1;
    }

    object?[] tables = new object?[128];

    /// A table that is one object.
    public T One<T>()
        where T : class, new() => (T?)At(Slot<T>.Index) ?? Put(new T());

    /// A table of rows, in the order of its file.
    public T[] Rows<T>()
        where T : class => (T[]?)At(Slot<T>.Index) ?? [];

    public T Put<T>(T table)
        where T : class
    {
        Keep(Slot<T>.Index, table);
        return table;
    }

    public void Put<T>(T[] rows)
        where T : class => Keep(Slot<T>.Index, rows);

    object? At(int slot) => slot < tables.Length ? tables[slot] : null;

    void Keep(int slot, object table)
    {
        if (slot >= tables.Length)
            Array.Resize(ref tables, slot * 2);
        tables[slot] = table;
    }
}
