namespace Morvex;

/// <summary>Time left, progress and gem price of an upgrade.</summary>
static class UpgradeClock
{
    public static double SecondsLeft(IUpgrading record) => Math.Max(0, (record.UpgradeDoneTime - SystemClock.UtcNow).TotalSeconds);

    /// <summary>Gem cost to finish the upgrade now.</summary>
    public static int Price(IUpgrading record) => GameCalculator.UpgradePriceByCurrency((int)SecondsLeft(record));

    /// <summary>Shows the time left and the progress. Returns false when the time is over.</summary>
    public static bool Show(IUpgrading record, Text time, ProgressBar bar)
    {
        double left = SecondsLeft(record),
            all = (record.UpgradeDoneTime - record.UpgradeBeginTime).TotalSeconds;
        time.Value = TimeHelper.GetRemainTimeStr3((int)Math.Ceiling(left));
        bar.Value = (float)Math.Clamp(1 - left / Math.Max(1, all), 0, 1);
        return left > 0;
    }
}
