namespace Morvex.Lib;

public static partial class GameCalculator
{
    /// <summary>Gets the workers' points in a craft plus `bufferRate`, and the highest level of its benches. Returns `bufferRate`.</summary>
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
