namespace Brevatis.Framework;

/// <summary>Reads that return a default instead of throwing, and common changes to lists and dictionaries.</summary>
public static partial class CollectionHelper
{
    public static T? Get<T>(this IReadOnlyList<T>? list, int index) =>
        list != null && index >= 0 && index < list.Count ? list[index] : default;

    /// <summary>Appends an item unless the list already contains an equal one.</summary>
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
