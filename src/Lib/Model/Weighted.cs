namespace Morvex.Lib;

public static class Weighted
{
    /// The position of one of the choices, each as likely as its weight says.
    public static int DrawIndex<T>(this Random dice, IReadOnlyList<T> choices, Func<T, int> weight)
    {
        int left = dice.Next(choices.Sum(weight)),
            index = 0;
        while ((left -= weight(choices[index])) >= 0)
            index++;
        return index;
    }
}
