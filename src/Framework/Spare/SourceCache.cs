namespace Brevatis.Framework;

/// The rows of one type, for an editor: they can be added, changed and deleted.
public sealed class SourceCache<T>
    where T : class, ISource, new()
{
    readonly OrderedDictionary<int, T> _sourceTable = [];
    readonly Dictionary<string, int> _sourceNameTable = [];
    List<T> _sourceList = [];

    static SourceCache<T> Own => Host.Get<SourceCache<T>>();

    /// Adds to what is there. Of two rows with one name the first keeps it.
    public static void InitializeSourceTable(IReadOnlyDictionary<int, T> rows, bool byName)
    {
        foreach (var (id, row) in rows)
        {
            Own._sourceTable[id] = row;
            if (byName && row.SourceName is { } name)
                Own._sourceNameTable.TryAdd(name, id);
        }
        Own._sourceList = [.. Own._sourceTable.Values];
    }

    public static T AddSource()
    {
        var row = new T { SourceID = Own._sourceTable.Count == 0 ? 1 : Own._sourceTable.Keys.Max() + 1 };
        Own.Enter(row);
        return row;
    }

    /// A known row goes to the end of the list.
    public static void UpdateSource(T row)
    {
        if (!Own._sourceTable.ContainsKey(row.SourceID))
            return;
        Own.Unlist(row.SourceID);
        Own.Enter(row);
    }

    public static void DeleteSource(int id)
    {
        if (Own._sourceTable.Remove(id))
            Own.Unlist(id);
    }

    public static void RemoveAll() => Host.Set(new SourceCache<T>());

    public static T? GetSource(int id) => Own._sourceTable.GetValueOrDefault(id);

    public static T? GetSourceByNameKey(string? name) =>
        name != null && Own._sourceNameTable.TryGetValue(name, out int id) ? GetSource(id) : null;

    public static T? GetSourceByName(string? name) => Own._sourceList.Find(row => row.SourceName == name);

    public static T? GetSourceByIndex(int index) => Own._sourceList.ElementAtOrDefault(index);

    public static List<T> GetSourceList() => Own._sourceList;

    public static List<T> GetSourceList(List<int> ids) => [.. ids.Select(GetSource).OfType<T>()];

    void Enter(T row)
    {
        _sourceTable[row.SourceID] = row;
        _sourceList.Add(row);
        if (row.SourceName is { } name)
            _sourceNameTable[name] = row.SourceID;
    }

    /// Only the names that lead to this row go with it: another may bear the same.
    void Unlist(int id)
    {
        _sourceList.RemoveAll(row => row.SourceID == id);
        foreach (var (name, owner) in _sourceNameTable)
            if (owner == id)
                _sourceNameTable.Remove(name);
    }
}

/// The rows of one type, to be read only. Of two with one id or name the last is found.
public sealed class SimpleSourceCache<T>
    where T : class, ISource
{
    readonly Dictionary<int, T> _sourceTable = [];
    readonly Dictionary<string, int> _sourceNameTable = [];
    T[]? _sources;

    static SimpleSourceCache<T> Own => Host.Get<SimpleSourceCache<T>>();

    public static void Set(T[] rows)
    {
        var cache = new SimpleSourceCache<T> { _sources = rows };
        foreach (var row in rows)
        {
            cache._sourceTable[row.SourceID] = row;
            if (row.SourceName is { } name)
                cache._sourceNameTable[name] = row.SourceID;
        }
        Host.Set(cache);
    }

    public static T? GetSource(int id) => Own._sourceTable.GetValueOrDefault(id);

    public static T? GetSourceByNameKey(string name) => Own._sourceNameTable.TryGetValue(name, out int id) ? GetSource(id) : null;

    public static T GetSourceByIndex(int index) => (Own._sources ?? throw new InvalidOperationException("No rows were set"))[index];

    public static T[]? GetSourceList() => Own._sources;
}

public interface IJSON
{
    /// What the JSON writer is to write.
    object ToJSON();
}

public static class SourceHelper
{
    public static List<object> ToJSON<T>(this List<T> records)
        where T : IJSON => records.ConvertAll(record => record.ToJSON());

    /// The cached row with the id of one of these, drawn by chance.
    public static T? RandomSource<T>(this IEnumerable<T> rows)
        where T : class, ISource => rows.Random() is { } drawn ? SimpleSourceCache<T>.GetSource(drawn.SourceID) : null;
}
