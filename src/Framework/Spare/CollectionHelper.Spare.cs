using System.Globalization;

namespace Brevatis.Framework;

public static class ArrayHelper
{
    public static bool Contains(int[] integers, int val) => Array.IndexOf(integers, val) >= 0;
}

// More helpers for lists and dictionaries. The game doesn't use them yet.
public static partial class CollectionHelper
{
    public static V? Get<K, V>(this IReadOnlyDictionary<K, V> dic, K t, V? defaultValue = default) =>
        dic.TryGetValue(t, out var value) ? value : defaultValue;

    public static int GetInt<K>(this IReadOnlyDictionary<K, object> dic, K t) => Convert.ToInt32(dic.Get(t), CultureInfo.InvariantCulture);

    public static bool GetBool<K>(this IReadOnlyDictionary<K, object> dic, K t) =>
        Convert.ToBoolean(dic.Get(t), CultureInfo.InvariantCulture);

    public static double GetDouble<K>(this IReadOnlyDictionary<K, object> dic, K t) =>
        Convert.ToDouble(dic.Get(t), CultureInfo.InvariantCulture);

    public static void Renew<K, V>(this IDictionary<K, V> dic, K t, V v) => dic[t] = v;

    public static void Set<K, V>(this IDictionary<K, V> dic, K t, V v) => dic[t] = v;

    public static void Increase<K>(this IDictionary<K, int> table, K key, int value) =>
        table[key] = (table.TryGetValue(key, out int old) ? old : 0) + value;

    public static void Increase<K>(this Dictionary<K, object> dic, K t, int v)
        where K : notnull => dic[t] = dic.GetInt(t) + v;

    public static void Add<K, V>(this IDictionary<K, List<V>> list, K t, V v, bool isUniqueItem = false)
    {
        if (!list.TryGetValue(t, out var values))
            list[t] = values = [];
        if (!isUniqueItem || !values.Contains(v))
            values.Add(v);
    }

    /// <summary>Removes the matching values of a key, and the key too if its list becomes empty.</summary>
    public static void Remove<K, V>(this IDictionary<K, List<V>> list, K key, Predicate<V> match)
    {
        if (!list.TryGetValue(key, out var values))
            return;
        values.RemoveAll(match);
        if (values.Count == 0)
            list.Remove(key);
    }

    /// <summary>Adds a row to the table by its id. Rows without an id are ignored.</summary>
    public static void Add<T>(this IDictionary<int, T> table, T value)
        where T : ISource
    {
        if (value.SourceID > 0)
            table.Add(value.SourceID, value);
    }

    public static void TryRemove<K, V>(this IDictionary<K, V> dic, K t) => dic.Remove(t);

    public static void Combine<K, V>(this IDictionary<K, V> dic, IDictionary<K, V> newDic)
    {
        foreach (var (key, value) in newDic)
            dic.Add(key, value);
    }

    public static KeyValuePair<K, V>? GetItemByIndex<K, V>(this IReadOnlyDictionary<K, V> table, int index) =>
        index >= 0 && index < table.Count ? table.ElementAt(index) : null;

    /// <summary>
    /// Sets the value at this index, padding the list with defaultValue. If isUnique is set, the value's previous slot is reset
    /// first; a negative index does only that.
    /// </summary>
    public static void Set<T>(this IList<T> list, int index, T value, T defaultValue, bool isUnique = false)
    {
        if (isUnique && list.IndexOf(value) is >= 0 and var old)
            list[old] = defaultValue;
        if (index < 0)
            return;
        while (list.Count <= index)
            list.Add(defaultValue);
        list[index] = value;
    }

    public static bool Has<T>(this IEnumerable<T> list, Func<T, bool> pred) => list.Any(pred);

    public static List<int> Initialize(this List<int> list, int maxSlot) => Refill(list, maxSlot);

    public static List<T?> Initialize<T>(this List<T?> list, int maxSlot)
        where T : class => Refill(list, maxSlot);

    static List<T> Refill<T>(List<T> list, int count)
    {
        list.Clear();
        list.AddRange(new T[count]);
        return list;
    }

    /// <summary>Copies the elements that aren't null, holding the list's lock.</summary>
    public static List<T> Filter<T>(this List<T?> list)
        where T : class
    {
        lock (list)
            return [.. list.OfType<T>()];
    }

    /// <summary>Empties the list and returns the elements that weren't null.</summary>
    public static List<T> Load<T>(this List<T?> list)
        where T : class
    {
        lock (list)
        {
            var found = list.Filter();
            list.Clear();
            return found;
        }
    }

    public static List<int> Clone<T>(this List<T> list)
        where T : ISource => list.ConvertAll(row => row.SourceID);

    public static void Enqueue<T>(this Queue<T> queue, T t, int maxSize)
    {
        queue.Enqueue(t);
        if (queue.Count > maxSize)
            queue.Dequeue();
    }
}
