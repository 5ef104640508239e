/*
 * BeginTick stores a start time under a key, and EndTick removes it and logs the difference, so a
 * key can be used again after each pair.
 */
namespace Morvex;

/// <summary>Measures named intervals and writes them to the log.</summary>
public static class StatisticUsedSeconds
{
    sealed class Records : Dictionary<string, DateTime>;

    static Records _records => Host.Get<Records>();

    public static void BeginTick(string key)
    {
        // A repeated key logs an error and keeps the first start time.
        if (!_records.TryAdd(key, SystemClock.UtcNow))
            Log.Error($"StatisticUsedSeconds get repeat key: {key}");
    }

    public static void EndTick(string key)
    {
        if (_records.Remove(key, out var start))
            Log.Info($"StatisticUsedSeconds: {key} used {(SystemClock.UtcNow - start).TotalSeconds} seconds");
        else
            Log.Error($"StatisticUsedSeconds no recording key: {key}");
    }
}
