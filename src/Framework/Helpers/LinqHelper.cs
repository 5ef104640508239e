namespace Brevatis.Framework;

public static partial class LinqHelper
{
    /// <summary>Returns the items in random order, at most limitNumber of them; a negative limit means all.</summary>
    public static List<T> Shuffle<T>(this List<T> list, int limitNumber, Random? ran = null)
    {
        if (list.Count == 0)
            return list;
        var left = new List<T>(list);
        var result = new List<T>(list.Count);
        for (int last = left.Count - 1; last >= 0; last--)
        {
            int at = MathHelper.GetRandom(0, last, ran);
            result.Add(left[at]);
            left[at] = left[last];
        }
        return limitNumber >= 0 && limitNumber < result.Count ? result.GetRange(0, limitNumber) : result;
    }

    public static List<T> Shuffle<T>(this List<T> list, Random? ran = null) => list.Shuffle(-1, ran);
}
