namespace Morvex.Lib;

public static class GainSourceHelper
{
    /// A reason as it arrives in messages; unknown numbers become uncategorised.
    public static GainSource Parse(int val) => val is >= 0 and < (int)GainSource.Count ? (GainSource)val : GainSource.UnCategory;
}
