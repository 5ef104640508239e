/*
 * Checks how furniture rules read their level tables: the stock of a resource bin over time, the
 * number of pieces a keeper may own, and the rows around a piece's level. The edge cases are
 * levels outside the table and times far off or in the future.
 */
namespace Morvex.Tests.Lib;

public sealed class FurnitureRulesTests : IDisposable
{
    readonly Game game = new();

    public void Dispose() => game.Dispose();

    /// <summary>
    /// The time per item is 3600 / perHour in whole seconds, at least 1: 1920 an hour gives 1.875,
    /// cut to 1, so 10.9 seconds add 10 to the 5 in stock. A last calculation in the future counts
    /// by its distance, and the stock stops at the capacity of 100.
    /// </summary>
    [Theory]
    [InlineData(3600, 10.9, 15)]
    [InlineData(7200, 10.9, 15)]
    [InlineData(1920, 10.9, 15)]
    [InlineData(1, 3599, 5)]
    [InlineData(1, 3600, 6)]
    [InlineData(3600, -10.9, 15)]
    [InlineData(3600, 1e9, 100)]
    public void BinsFill(int perHour, double secondsAgo, int stock)
    {
        ConfigCache.ResourceBinSource = [new() { SourceID = 1, LevelDatas = [new() { RefillCapacity = 100 }] }];
        var bin = new ResourceBinInfo
        {
            DataID = 1,
            Placed = true,
            PerHourGetNumber = perHour,
            CurrentResource = 5,
            LastCalcResourceTime = Game.Now.AddSeconds(-secondsAgo),
        };
        Assert.Equal(stock, GameCalculator.GetResourcebinResCountByUTCTime(bin, Game.Now));
    }

    /// <summary>
    /// The last number is the keeper level at which the limit changes next, or -1 when no row
    /// follows. Below the first row the limit is 0.
    /// </summary>
    [Theory]
    [InlineData(-1, 0, 0)]
    [InlineData(7, 3, 10)]
    [InlineData(12, 5, -1)]
    public void KeeperLevelsLimitFurniture(int level, int limit, int next)
    {
        var row = new RackSource
        {
            OwnLimitDatas =
            [
                new() { keeperlevel = 0, ownlimitcount = 1 },
                new() { keeperlevel = 5, ownlimitcount = 3 },
                new() { keeperlevel = 10, ownlimitcount = 5 },
            ],
        };
        Assert.Equal((limit, next), (row.OwnCountLimit(level, out int change), change));
    }

    /// <summary>
    /// Level is an index from 0. Beyond the table the last row is current, but then there is no
    /// previous one, unlike at level 2 itself.
    /// </summary>
    [Theory]
    [InlineData(2, 2, false, 1)]
    [InlineData(5, 2, false, -1)]
    [InlineData(0, 0, true, -1)]
    public void PiecesKnowTheirLevels(int level, int current, bool hasNext, int previous)
    {
        ConfigCache.StorageSource =
        [
            new() { SourceID = 1, LevelDatas = [new() { CostCoins = 10 }, new() { CostCoins = 20 }, new() { CostCoins = 40 }] },
        ];
        var info = new StorageInfo { DataID = 1, Level = level };
        var levels = info.Source!.LevelDatas;
        Assert.Same(levels[current], info.GetCurLevelInfo());
        Assert.Equal(hasNext, info.GetNxtLevelInfo() != null);
        Assert.Same(previous < 0 ? null : levels[previous], info.GetPreLevelInfo());
        // A level below the table is priced by its first row.
        Assert.Equal(10, info.PriceValue(-1));
    }
}
