namespace Brevatis.Framework;

/// <summary>The rows of one type, for an editor: they can be added, changed and deleted.</summary>
public sealed class SourceCache<T>
    where T : class, ISource, new()
{
    readonly OrderedDictionary<int, T> _sourceTable = [];
    readonly Dictionary<string, int> _sourceNameTable = [];
    List<T> _sourceList = [];

    static SourceCache<T> Own => Host.Get<SourceCache<T>>();

    /// <summary>Adds rows to the cache. If two share a name, the first one keeps it.</summary>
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

    /// <summary>Replaces a row and moves it to the end of the list. Unknown rows are ignored.</summary>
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

    /// <summary>Removes only names that refer to this row, because another row may have the same name.</summary>
    void Unlist(int id)
    {
        _sourceList.RemoveAll(row => row.SourceID == id);
        foreach (var (name, owner) in _sourceNameTable)
            if (owner == id)
                _sourceNameTable.Remove(name);
    }
}

/// <summary>Read-only rows of one type. If two share an id or a name, the last one is found.</summary>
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
    /// <summary>Returns the object to serialize as JSON.</summary>
    object ToJSON();
}

public static class SourceHelper
{
    public static List<object> ToJSON<T>(this List<T> records)
        where T : IJSON => records.ConvertAll(record => record.ToJSON());

    /// <summary>Picks one of these rows at random and returns the cached row with its id.</summary>
    public static T? RandomSource<T>(this IEnumerable<T> rows)
        where T : class, ISource => rows.Random() is { } drawn ? SimpleSourceCache<T>.GetSource(drawn.SourceID) : null;
}
