namespace Brevatis.Framework;

/// Reads that answer a default instead of failing, and the usual changes of lists and maps.
public static partial class CollectionHelper
{
    public static T? Get<T>(this IReadOnlyList<T>? list, int index) =>
        list != null && index >= 0 && index < list.Count ? list[index] : default;

    /// Appends it unless an equal one is there.
    public static void Renew<T>(this IList<T> list, T t)
    {
        if (!list.Contains(t))
            list.Add(t);
    }

    public static void Merge<T>(this List<T> list, T data, Predicate<T> prec)
    {
        int at = list.FindIndex(prec);
        if (at >= 0)
            list[at] = data;
        else
            list.Add(data);
    }
}
