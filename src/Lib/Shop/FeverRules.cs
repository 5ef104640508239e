namespace Morvex.Lib;

/// The sums of the sale fever.
public static class FeverRules
{
    /// Lottery coins: one for so many pieces sold in a fever, up to a limit.
    const int PiecesForCoin = 2,
        MostCoins = 5;

    public static int FeverSeconds(this GamerDetailData detail) => ConfigCache.ExcitedSellConfig.ExcitedSeconds + detail.ExcitedAddSec;

    /// How far the takings are towards the next fever, from 0 to 1.
    public static float FeverShare(this GamerDetailData detail) =>
        Math.Min(1, detail.ExcitedProgress / Math.Max(1f, detail.ExcitedProgressNow));

    /// The takings that it needs after so many fevers.
    public static int TakingsAfter(this ExcitedSellConfig config, int fevers) =>
        Array.FindLast(config.FeverInComeListDatas, step => step.FeverTimes <= fevers)?.NeedInCome ?? config.ExcitedTarget;

    public static int LastPieces(this HighSaleInfo record) => record.LastRec.Values.Sum(sales => sales.TheCount);

    public static int LastTakings(this HighSaleInfo record) => record.LastRec.Values.Sum(sales => sales.TheGain);

    /// What the last fever has won.
    public static int LotteryCoins(this HighSaleInfo record) =>
        Math.Min(MostCoins, (record.LastPieces() + PiecesForCoin - 1) / PiecesForCoin);

    /// The hours of a day's tickets, on a clock that shows this hour at the first of them. Midnight is 24.
    public static IEnumerable<int> TicketHours(this ExcitedSellConfig config, int first)
    {
        int further =
            config.ExcitedTicketCD < 1 ? 0 : (config.ExcitedTicketTimeEnd - config.ExcitedTicketTimeBegin) / config.ExcitedTicketCD;
        return Enumerable
            .Range(0, Math.Max(0, further) + 1)
            .Select(k => first + k * config.ExcitedTicketCD)
            .Select(hour => hour > 24 ? hour - 24 : hour);
    }

    public static DateTime NextTicketAfter(this ExcitedSellConfig config, DateTime utc)
    {
        var today = Period.Day(utc);
        return new[] { today.Start, today.End }
            .SelectMany(day => config.TicketHours(config.ExcitedTicketTimeBegin).Select(hour => day.AddHours(hour)))
            .First(time => time > utc);
    }
}
