/*
 * Adds typed getters to lists of strings, and queue, random and ordering helpers to lists of any
 * type. The getters read through GetString, which replaces a null, empty or missing entry, and
 * numbers and dates are parsed with the invariant culture, so results don't depend on the
 * machine's settings. Random choices pass an optional generator on to MathHelper. RandomShuffle
 * separates certain items from uncertain ones, then either rolls for each or lets DrawByWeight
 * choose through RandomDice ranges.
 */
using System.Globalization;

namespace Brevatis.Framework;

// Reads typed values from lists of strings; a missing or empty entry gives the default. The game doesn't use these helpers yet.
public static partial class LinqHelper
{
    /// <summary>
    /// Stands for "no limit" in RandomShuffle, so passing 99999 explicitly has the same effect as
    /// leaving maxNumber out.
    /// </summary>
    const int NoMaximum = 99999;

    static readonly CultureInfo plain = CultureInfo.InvariantCulture;

    public static T? Dequeue<T>(this IList<T> list) => Take(list, 0);

    public static T? UnStack<T>(this IList<T> list) => Take(list, list.Count - 1);

    /// <summary>
    /// For an empty list UnStack passes -1, so the count must be checked before the index is used.
    /// </summary>
    static T? Take<T>(IList<T> list, int at)
    {
        if (list.Count == 0)
            return default;
        var taken = list[at];
        list.RemoveAt(at);
        return taken;
    }

    // ---- texts

    public static string GetString(this IReadOnlyList<string?> list, int index, string defaultValue = "") =>
        index < list.Count && !string.IsNullOrEmpty(list[index]) ? list[index]! : defaultValue;

    /// <summary>
    /// An empty text fails to parse, so missing, malformed and overflowing entries all end at
    /// defaultValue.
    /// </summary>
    public static int GetInt(this IReadOnlyList<string?> list, int index, int defaultValue = 0) =>
        int.TryParse(list.GetString(index), NumberStyles.Integer, plain, out int value) ? value : defaultValue;

    /// <summary>Deserializes the record stored in this string.</summary>
    public static T? GetData<T>(this IReadOnlyList<string?> list, int index) =>
        list.GetString(index) is { Length: > 0 } text
            ? SerializationHelper.Deserialize<T>(System.Text.Encoding.UTF8.GetBytes(text))
            : default;

    public static long GetLong(this IReadOnlyList<string?> list, int index, long defaultValue = 0) =>
        long.TryParse(list.GetString(index), NumberStyles.Integer, plain, out long value) ? value : defaultValue;

    /// <summary>
    /// The invariant culture takes a comma as a thousands separator, so "1,5" gives 15.
    /// </summary>
    public static float GetFloat(this IReadOnlyList<string?> list, int index, float defaultValue = 0) =>
        float.TryParse(list.GetString(index), plain, out float value) ? value : defaultValue;

    public static double GetDouble(this IReadOnlyList<string?> list, int index, double defaultValue = 0) =>
        double.TryParse(list.GetString(index), plain, out double value) ? value : defaultValue;

    /// <summary>
    /// Accepts true and false in any case, then integers, where "2" is true. Other text, such as
    /// "yes", gives the default.
    /// </summary>
    public static bool GetBool(this IReadOnlyList<string?> list, int index, bool defaultValue = false)
    {
        string text = list.GetString(index);
        return bool.TryParse(text, out bool value) ? value
            : int.TryParse(text, NumberStyles.Integer, plain, out int number) ? number != 0
            : defaultValue;
    }

    public static DateTime GetDateTime(this IReadOnlyList<string?> list, int index) =>
        DateTime.TryParse(list.GetString(index), plain, DateTimeStyles.RoundtripKind, out var value) ? value : default;

    public static Guid GetGuid(this IReadOnlyList<string?> list, int index) =>
        Guid.TryParse(list.GetString(index), out var value) ? value : default;

    /// <summary>Reads an enum value, given as a name or a number. Throws for an unknown name.</summary>
    public static T GetEnum<T>(this IReadOnlyList<string?> list, int index)
        where T : struct, Enum => list.GetString(index) is { Length: > 0 } text ? Enum.Parse<T>(text, ignoreCase: true) : default;

    /// <summary>Splits a string into integers. Throws if a piece isn't a number.</summary>
    public static List<int> GetListInt(string? str, string splitor) =>
        [.. StringHelper.SplitTrim(str, splitor).Select(piece => int.Parse(piece, NumberStyles.Integer, plain))];

    /// <summary>Splits the string at this index into integers, leaving out pieces that aren't numbers.</summary>
    public static List<int> GetListInt(this IReadOnlyList<string?> list, int index, string splittor) =>
        [.. StringHelper.ConvertToInt(StringHelper.SplitTrim(list.GetString(index), splittor), trim: true)];

    public static List<string> GetListString(this IReadOnlyList<string?> list, int index, string splittor) =>
        [.. StringHelper.SplitTrim(list.GetString(index), splittor)];

    /// <summary>
    /// Unlike GetGuid, this throws if a piece is malformed.
    /// </summary>
    public static List<Guid> GetListGuid(this IReadOnlyList<string?> list, int index, string splittor) =>
        [.. StringHelper.SplitTrim(list.GetString(index), splittor).Select(Guid.Parse)];

    // ---- numbers

    /// <summary>Truncates after removing floating-point noise, so 2.9999999999999996 gives 3.</summary>
    public static int ToInt(this double value) => Truncate(value.ToString("G15", plain));

    public static int ToInt(this float value) => Truncate(value.ToString("G7", plain));

    /// <summary>
    /// Parses the rounded text again and drops the fraction. Values outside the range of int stop
    /// at its limits instead of overflowing.
    /// </summary>
    static int Truncate(string text) =>
        double.TryParse(text, plain, out double value) ? (int)Math.Clamp(value, int.MinValue, int.MaxValue) : 0;

    /// <summary>Keeps integers from binding to the float overload.</summary>
    public static int ToInt(long value) => Convert.ToInt32(value);

    /// <summary>
    /// Rounds where the overload for double truncates: a boxed 2.7 gives 3, not 2. Null gives 0,
    /// and text that isn't an integer throws.
    /// </summary>
    public static int ToInt(object? value) => Convert.ToInt32(value, plain);

    public static long ToInt64(object? value) => Convert.ToInt64(value, plain);

    /// <summary>
    /// Null gives false. Unlike GetBool, this throws for the text "1".
    /// </summary>
    public static bool ToBool(object? value) => Convert.ToBoolean(value, plain);

    /// <summary>
    /// Empty text needs its own case, because Convert would throw for it.
    /// </summary>
    public static DateTime ToDateTime(object? value) => value?.ToString() is null or "" ? default : Convert.ToDateTime(value, plain);

    // ---- chance and order

    public static T? Random<T>(this IEnumerable<T> list, Random? ran = null)
    {
        // A sequence that can't be indexed is copied, so it is enumerated only once.
        var all = list as IReadOnlyList<T> ?? [.. list];
        return all.Count == 0 ? default : all[MathHelper.GetRandom(0, all.Count - 1, ran)];
    }

    public static T? Random<T>(this IEnumerable<T> list, Func<T, bool> filter) => list.Where(filter).ToList().Random();

    /// <summary>
    /// Picks random items by their chance. If both minNumber and maxNumber are given, each draw picks one item by weight, and
    /// repeats are dropped. Otherwise each item is rolled separately, and failed ones only fill up to the minimum.
    /// </summary>
    public static List<T> RandomShuffle<T>(
        this List<T> list,
        int minNumber,
        int maxNumber = NoMaximum,
        Random? ran = null,
        bool isRestrictNumber = false,
        bool mustShuffle = false
    )
        where T : IRandom
    {
        var shuffled = list.Shuffle(ran);
        // Items with a chance of 0 enter neither list and so are never picked.
        var certain = shuffled.FindAll(item => item.Chance == MathHelper.ChanceRate);
        var open = shuffled.FindAll(item => item.Chance != 0 && item.Chance != MathHelper.ChanceRate);
        if (mustShuffle)
            certain = certain.Shuffle(ran);
        // Decides whether certain items count toward the limits. With 2 certain items and limits
        // of 3 and 5, a restricted call adds 1 to 3 more; otherwise they come on top.
        int taken = isRestrictNumber ? certain.Count : 0;
        if (maxNumber != NoMaximum && minNumber != 0)
        {
            int possible = list.Count(item => item.Chance is >= 1 and <= MathHelper.ChanceRate);
            int draws = MathHelper.GetRandom(Math.Max(0, minNumber), Math.Min(maxNumber, possible), ran) - taken;
            // The draws are added to the certain items, so that list becomes the result.
            DrawByWeight(open, draws, certain, ran);
            return certain;
        }
        var candidates = new List<T>();
        int hits = 0;
        foreach (var item in open)
        {
            if (item.Chance < MathHelper.GetRandom(1, MathHelper.ChanceRate, ran))
                candidates.Add(item);
            else
            {
                // Hits go to the front and misses to the back, so the Take below reaches misses
                // only once the hits run out.
                candidates.Insert(0, item);
                hits++;
            }
        }
        int most = MathHelper.GetRandom(minNumber, maxNumber, ran) - taken;
        // With a minimum of 3 and an upper limit drawn as 5, 1 hit is filled up with 2 misses,
        // while 7 hits are cut to 5.
        return [.. certain, .. candidates.Take(MathHelper.GetBetween(hits, minNumber - taken, most))];
    }

    static void DrawByWeight<T>(List<T> items, int draws, List<T> drawn, Random? ran)
        where T : IRandom
    {
        // Lays the chances end to end: 3000 and 500 become 1 to 3000 and 3001 to 3500, so 3200
        // selects the second item. MinRange must be set before MaxRange, which advances the end.
        var ranges = new List<RandomDice<T>>();
        int end = 0;
        foreach (var item in items)
            ranges.Add(
                new()
                {
                    MinRange = end + 1,
                    MaxRange = end += item.Chance,
                    Data = item,
                }
            );
        // Drawn items keep their range and can come up again, so fewer items than draws may be
        // added. Without any weight there is nothing to find, and the loop doesn't run.
        for (; draws > 0 && end > 0; draws--)
        {
            int value = MathHelper.GetRandom(1, end, ran);
            drawn.Renew(ranges.Find(range => range.MinRange <= value && value <= range.MaxRange)!.Data);
        }
    }

    public static void Record<T>(this List<T> list, T item, int maxCapacity)
    {
        // Drops the oldest entry, at most one per call, so a list already over capacity doesn't
        // shrink. The first test keeps a capacity of 0 from removing from an empty list.
        if (list.Count > 0 && list.Count >= maxCapacity)
            list.RemoveAt(0);
        list.Add(item);
    }

    /// <summary>Returns the next match after the current item, wrapping around at the end of the list.</summary>
    public static T? RoundRobin<T>(this List<T> list, Predicate<T> currentMatch, Predicate<T> match)
    {
        // If no item is current, FindIndex gives -1 and the search starts at 0. After wrapping,
        // the current item itself can be returned if it matches.
        int next = list.FindIndex(list.FindIndex(currentMatch) + 1, match);
        return next >= 0 ? list[next] : list.Find(match);
    }

    /// <summary>
    /// Both ends are inclusive, and an end before the start wraps around: 3 to 1 in a list of five
    /// gives indexes 3, 4, 0, 1.
    /// </summary>
    public static List<T> LoopGet<T>(this List<T> list, int startIndex, int endIndex) =>
        endIndex >= startIndex ? list[startIndex..(endIndex + 1)] : [.. list[startIndex..], .. list[..(endIndex + 1)]];

    /// <summary>
    /// ThenBy only breaks ties of the existing order. OrderBy makes this key the main one, and
    /// being stable, it leaves the earlier order among equal keys.
    /// </summary>
    public static IOrderedEnumerable<T> FilterBy<T>(this IOrderedEnumerable<T> list, Func<T, int> key, bool ignoreExistOrder = false) =>
        ignoreExistOrder ? list.OrderBy(key) : list.ThenBy(key);

    public static IOrderedEnumerable<T> FilterByDescending<T>(
        this IOrderedEnumerable<T> list,
        Func<T, int> key,
        bool ignoreExistOrder = false
    ) => ignoreExistOrder ? list.OrderByDescending(key) : list.ThenByDescending(key);
}
