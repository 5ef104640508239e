namespace Morvex.Lib;

public static partial class GameCalculator
{
    /// The workers' points in a craft with a bonus on top, and the level of the best bench for it. Tells the bonus back.
    public static int CraftValue(CraftType type, GamerDetailData detail, int bufferRate, out int value, out int benchlevel)
    {
        benchlevel = detail
            .WorkBenchInfos.Where(bench => bench.Source?.CraftType == type)
            .Select(bench => bench.Level)
            .DefaultIfEmpty()
            .Max();
        value = bufferRate + detail.GetCraftPoint(type);
        return bufferRate;
    }
}
