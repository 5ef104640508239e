namespace Morvex.Lib;

/// <summary>All design tables of one load, by the type of their rows.</summary>
public sealed class TableSet
{
    static int slots;

    static class Slot<T>
    {
        public static readonly int Index = Interlocked.Increment(ref slots) - 1;
    }

    object?[] tables = new object?[128];

    /// <summary>A table that is one object.</summary>
    public T One<T>()
        where T : class, new() => (T?)At(Slot<T>.Index) ?? Put(new T());

    /// <summary>A table of rows, in the order of its file.</summary>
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

    /// <summary>Whether any table, or list in a table, has a row of that type and id.</summary>
    public bool Has(Type row, int id)
    {
        var lists = tables.OfType<object>().SelectMany(table => table is Array ? [table] : ListsIn(table));
        return lists.Any(list => list.GetType().GetElementType() == row && ((ISource[])list).Any(one => one.SourceID == id));

        static IEnumerable<object> ListsIn(object table) =>
            from member in table.GetType().GetProperties()
            where member.PropertyType.IsArray && member.GetIndexParameters().Length == 0
            select member.GetValue(table);
    }

    object? At(int slot) => slot < tables.Length ? tables[slot] : null;

    void Keep(int slot, object table)
    {
        if (slot >= tables.Length)
            Array.Resize(ref tables, slot * 2);
        tables[slot] = table;
    }
}
