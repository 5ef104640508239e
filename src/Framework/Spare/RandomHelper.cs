using Brevatis.Framework;

public static class RandomHelper
{
    /// <summary>Returns a random index below count. The first is the most likely, and the chance falls evenly from there.</summary>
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
