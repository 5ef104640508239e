namespace Morvex;

/// The furniture lottery.
public sealed partial class Gamer
{
    public List<FurnitureLotterySource> LotteryPools { get; set; } = [];

    /// A draw is out. Nothing else is drawn until its answer is here.
    public bool InLottery { get; set; }

    public void OnLotteryResult(List<int> decorations, DateTime nextFree, int coins)
    {
        InLottery = false;
        (DetailData.NextFreeFurnitureLotteryDate, DetailData.FurnitureCoin) = (nextFree, coins);
        GetNewDecorationItems(decorations);
        foreach (int id in decorations)
        {
            if (ConfigCache.DecorationSource.GetBySourceID(id) is { } row)
                AddDecoration(row, GainSource.LotteryGain);
            else
                Log.Error($"The lottery gave decoration {id}, which is in no table");
        }
        FurnitureLotteryDone.Open(decorations);
        ClientNotifier.Instance.NotifyAll(GameLogType.LotteryFurnitureSuccess);
    }
}
