namespace Morvex.Lib;

public static class GainSourceHelper
{
    /// <summary>Converts the number from a message; unknown ones become UnCategory.</summary>
    public static GainSource Parse(int val) => val is >= 0 and < (int)GainSource.Count ? (GainSource)val : GainSource.UnCategory;
}
