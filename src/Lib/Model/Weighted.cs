namespace Morvex.Lib;

public static class Weighted
{
    /// <summary>Draws the index of a choice, with a probability proportional to its weight.</summary>
    public static int DrawIndex<T>(this Random dice, IReadOnlyList<T> choices, Func<T, int> weight)
    {
        int left = dice.Next(choices.Sum(weight)),
            index = 0;
        while ((left -= weight(choices[index])) >= 0)
            index++;
        return index;
    }
}
