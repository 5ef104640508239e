/*
 * Looks up rows by scanning short arrays, and by a dictionary from key to array position for long
 * ones. The dictionary is built at the first lookup in an array and kept in the Indexes object
 * from the host, so without a host the scan serves all lengths. Both ways return null if nothing
 * matches.
 */
using System.Runtime.CompilerServices;

namespace Morvex.Lib;

/// <summary>Finds rows by id or exact name. The first match wins.</summary>
public static class TableLookups
{
    const int WorthAnIndex = 24;

    /// <summary>Indexes of long tables. They live as long as the tables.</summary>
    sealed class Indexes
    {
        /// <summary>
        /// The key is the array object itself, so an index can go away with its array. It isn't
        /// rebuilt, so rows must not move or change their id after the first lookup.
        /// </summary>
        public readonly ConditionalWeakTable<Array, Dictionary<int, int>> ByID = [];
        public readonly ConditionalWeakTable<Array, Dictionary<string, int>> ByName = [];
    }

    public static T? GetBySourceID<T>(this T[] sources, int id)
        where T : class, ISource
    {
        if (sources.Length < WorthAnIndex || Host.Maybe == null)
            return Array.Find(sources, row => row.SourceID == id);
        var all = Host.Get<Indexes>().ByID;
        if (!all.TryGetValue(sources, out var index))
            all.Add(sources, index = Index(sources, row => row.SourceID));
        return index.TryGetValue(id, out int at) ? sources[at] : null;
    }

    public static T? GetBySourceName<T>(this T[] sources, string sourceName)
        where T : class, ISource
    {
        if (sources.Length < WorthAnIndex || Host.Maybe == null)
            return Array.Find(sources, row => row.SourceName == sourceName);
        var all = Host.Get<Indexes>().ByName;
        if (!all.TryGetValue(sources, out var index))
            all.Add(sources, index = Index(sources, row => row.SourceName));
        return index.TryGetValue(sourceName, out int at) ? sources[at] : null;
    }

    /// <summary>The row at this index, or the nearest one.</summary>
    public static T GetByIndex<T>(this T[] sources, int index) => sources[Math.Clamp(index, 0, sources.Length - 1)];

    static Dictionary<TKey, int> Index<T, TKey>(T[] rows, Func<T, TKey> key)
        where TKey : notnull
    {
        var index = new Dictionary<TKey, int>(rows.Length);
        // TryAdd keeps the first of several equal keys, as Array.Find does in a short table: the
        // ids 7, 9, 7 give 7 → 0 and 9 → 1.
        for (int i = 0; i < rows.Length; i++)
            index.TryAdd(key(rows[i]), i);
        return index;
    }
}
