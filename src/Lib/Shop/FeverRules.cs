namespace Morvex.Lib;

/// <summary>Calculations for the sale fever.</summary>
public static class FeverRules
{
    /// <summary>A fever earns one lottery coin for every `PiecesForCoin` items sold, up to `MostCoins`.</summary>
    const int PiecesForCoin = 2,
        MostCoins = 5;

    public static int FeverSeconds(this GamerDetailData detail) => ConfigCache.ExcitedSellConfig.ExcitedSeconds + detail.ExcitedAddSec;

    /// <summary>Progress of the income towards the next fever, from 0 to 1.</summary>
    public static float FeverShare(this GamerDetailData detail) =>
        Math.Min(1, detail.ExcitedProgress / Math.Max(1f, detail.ExcitedProgressNow));

    /// <summary>The income needed for the next fever, after this many fevers.</summary>
    public static int TakingsAfter(this ExcitedSellConfig config, int fevers) =>
        Array.FindLast(config.FeverInComeListDatas, step => step.FeverTimes <= fevers)?.NeedInCome ?? config.ExcitedTarget;

    public static int LastPieces(this HighSaleInfo record) => record.LastRec.Values.Sum(sales => sales.TheCount);

    public static int LastTakings(this HighSaleInfo record) => record.LastRec.Values.Sum(sales => sales.TheGain);

    /// <summary>Lottery coins won in the last fever.</summary>
    public static int LotteryCoins(this HighSaleInfo record) =>
        Math.Min(MostCoins, (record.LastPieces() + PiecesForCoin - 1) / PiecesForCoin);

    /// <summary>The hours at which a day's tickets come, if the first one comes at hour `first`. Midnight is 24.</summary>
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
