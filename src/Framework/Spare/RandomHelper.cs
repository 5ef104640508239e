using Brevatis.Framework;

public static class RandomHelper
{
    /// An index below the count: the first is the likeliest, each later one less so by the same step.
    public static int RandCascadePriorityNumber(int count, int loose, Random? random = null)
    {
        double draw = (random ?? MathHelper.GetGlobalRandom()).NextDouble() * loose * count * (count + 1) / 2,
            sum = 0;
        for (int i = 0; i < count; i++)
            if ((sum += (double)(count - i) * loose) > draw)
                return i;
        return 0;
    }

    public static List<T> Shuffle<T>(List<T> list) => [.. LinqHelper.Shuffle(list)];
}
