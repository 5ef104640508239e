namespace Morvex.Lib;

public static partial class GameCalculator
{
    /// <summary>Gets the workers' points in a craft including the bonus, and the level of the best bench for it. Returns the bonus.</summary>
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
