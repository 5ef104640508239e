namespace Brevatis.Framework;

public enum Operator
{
    Equal,
    GreaterThan,
    LessThan,
    GreaterThanOrEqual,
    LessThanOrEqual,
}

public enum RandomType
{
    None,
    RandomDay,
}

/// <summary>Something drawn with a chance out of 10000.</summary>
public interface IRandom
{
    int Chance { get; }
}

/// <summary>Something with its own random number generator.</summary>
public interface IRandomUser
{
    Random? Random { get; }
    void InitializeRandom();
}

// More helpers for random numbers and arithmetic. The game doesn't use them yet.
public static partial class MathHelper
{
    /// <summary>A chance of 100 %.</summary>
    public const int ChanceRate = 10000;

    public static int GetRandom(IRandomUser user, int min, int max) => GetRandom(min, max, Own(user));

    /// <summary>RandomDay returns the same number all day; None returns 0.</summary>
    public static int GetRandom(int min, int max, RandomType randomType) =>
        randomType == RandomType.RandomDay ? GetRandom(min, max, new Random(SystemClock.Now.DayOfYear)) : 0;

    public static int LastRandomValue => GlobalRandom.Instance.Last;

    static Random? Own(IRandomUser user)
    {
        if (user.Random == null)
            user.InitializeRandom();
        return user.Random;
    }

    public static bool HasChance(int rate, Random? random = null)
    {
        int value = 0;
        return HasChance(rate, random, ref value);
    }

    public static bool HasChance(IRandomUser user, int rate) => HasChance(rate, Own(user));

    /// <summary>Draws a number and returns true with a chance of `rate` out of 10000. `value` gets that number, unless the outcome was certain.</summary>
    public static bool HasChance(int rate, Random? random, ref int value)
    {
        if (rate < 1)
            return false;
        if (rate == ChanceRate)
            return true;
        value = GetRandom(1, ChanceRate, random);
        return rate >= value;
    }

    /// <summary>Returns a random level, most likely near midLevel and never outside minLevel and maxLevel.</summary>
    public static int GetRandomLevel(int maxLevel, int midLevel, int minLevel, Random? ran = null)
    {
        int a = GetRandom(0, 10000, ran);
        double level = a < 5000 ? midLevel * Math.Sqrt(a / 5000.0) : maxLevel - (maxLevel - midLevel) * Math.Sqrt((10000 - a) / 5000.0);
        return GetBetween((int)Math.Round(level), minLevel, maxLevel);
    }

    /// <summary>
    /// Returns a number below `randomValue` that looks random but is always the same for the same seed. If `randomValue` is 0, the limit is 32768.
    /// </summary>
    public static int GetEncryptRandom(int randomValue, long seed)
    {
        int value = (int)((unchecked(seed * 201413 + 2531011) >> 16) & 0x7FFF);
        return randomValue != 0 ? value % randomValue : value;
    }

    public static int GetSeed() => GlobalRandom.Instance.Seed;

    // ---- bounds

    public static int Clamp(int value, int min, int max) => GetBetween(value, min, max);

    /// <summary>Limits a value to the range from min to max. If min is above max, the result is max.</summary>
    public static int GetBetween(int value, int min, int max) => Math.Min(Math.Max(value, min), max);

    public static long GetBetween(long value, long min, long max) => Math.Min(Math.Max(value, min), max);

    public static float GetBetween(float value, float min, float max) => Math.Min(Math.Max(value, min), max);

    public static double GetBetween(double value, double min, double max) => Math.Min(Math.Max(value, min), max);

    public static bool Between(int number, int min, int max) => min <= number && number <= max;

    public static bool Range(double number, double min, double max) => min < number && number <= max;

    public static int Change(int number, int changeValue) => number + changeValue;

    public static int Change(int number, int changeValue, int minValue, int maxValue) =>
        GetBetween(number + changeValue, minValue, maxValue);

    public static int Increament(int number) => number + 1;

    public static int Decreament(int number) => number - 1;

    public static bool CompareValues(int valueA, int valueB, Operator opt) =>
        opt switch
        {
            Operator.GreaterThan => valueA > valueB,
            Operator.LessThan => valueA < valueB,
            Operator.GreaterThanOrEqual => valueA >= valueB,
            Operator.LessThanOrEqual => valueA <= valueB,
            _ => valueA == valueB,
        };

    // ---- division: dividing by 0 returns the number unchanged

    public static double Divide(double valueA, double valueB) => valueB == 0 ? valueA : valueA / valueB;

    /// <summary>How much larger valueA is than valueB, as a fraction: 12 and 10 give 0.2.</summary>
    public static double Compare(double valueA, double valueB) => Divide(valueA, valueB) is > 0 and var share ? share - 1 : 0;

    /// <summary>Integer division, rounded down if isExact is set, otherwise up. When rounding up, anything below the divisor gives 1, even 0.</summary>
    public static double DivideExact(double number, double divisor, bool isExact)
    {
        if (divisor == 0)
            return number;
        if (number < divisor)
            return isExact ? 0 : 1;
        double rest = number % divisor,
            whole = (number - rest) / divisor;
        return rest == 0 || isExact ? whole : whole + 1;
    }

    public static int DivideLess(double number, double divisor) => Convert.ToInt32(DivideExact(number, divisor, true));

    public static int DivideMore(double number, double divisor) => Convert.ToInt32(DivideExact(number, divisor, false));

    /// <summary>Averages only the values that are at least half the overall average.</summary>
    public static int GetAverageValue(List<int> list)
    {
        double half = list.Average() * 0.5;
        return (int)list.Where(value => value >= half).Average();
    }

    public static double GetDistance(int x1, int y1, int x2, int y2) => double.Hypot((double)x1 - x2, (double)y1 - y2);

    /// <summary>Returns how much of a progress bar is filled, from 0 to 1, if every stage takes up the same width.</summary>
    public static float GetScale(int val, int[] stageVals)
    {
        float share = 1f / stageVals.Length,
            sum = 0;
        int before = 0;
        for (int i = 0; i < stageVals.Length; before = stageVals[i++], sum += share)
            if (val < stageVals[i])
                return sum + share * (val - before) / (stageVals[i] - before);
        return stageVals.Length == 0 ? 0 : 1;
    }

    /// <summary>Returns all combinations of num elements, in list order.</summary>
    public static List<List<T>> GetSortList<T>(List<T> list, int num)
    {
        var choices = new List<List<T>>();
        Choose(0, []);
        return choices;

        void Choose(int from, List<T> chosen)
        {
            if (chosen.Count == num)
                choices.Add([.. chosen]);
            else
                for (int i = from; i <= list.Count - (num - chosen.Count); i++)
                    Choose(i + 1, [.. chosen, list[i]]);
        }
    }

    public static string Calculate(string s) => Calculator.Calculate(s);
}
