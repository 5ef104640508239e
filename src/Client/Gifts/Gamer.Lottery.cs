/*
 * Holds the player's lottery pools and takes in the server's answer to a draw: it updates the
 * balance, adds the prizes, opens the result window and then tells all listeners.
 */
namespace Morvex;

/// <summary>The furniture lottery.</summary>
public sealed partial class Gamer
{
    public List<FurnitureLotterySource> LotteryPools { get; set; } = [];

    /// <summary>True while a draw waits for the server's answer. No other draw can start meanwhile.</summary>
    public bool InLottery { get; set; }

    /// <summary>
    /// `coins` is the new total, not a difference. The state is updated before the window opens,
    /// because the window reads the balance.
    /// </summary>
    public void OnLotteryResult(List<int> decorations, DateTime nextFree, int coins)
    {
        InLottery = false;
        (DetailData.NextFreeFurnitureLotteryDate, DetailData.FurnitureCoin) = (nextFree, coins);
        GetNewDecorationItems(decorations);
        foreach (int id in decorations)
        {
            // An unknown decoration is logged and skipped, so the others still arrive.
            if (ConfigCache.DecorationSource.GetBySourceID(id) is { } row)
                AddDecoration(row, GainSource.LotteryGain);
            else
                Log.Error($"The lottery gave decoration {id}, which is in no table");
        }
        FurnitureLotteryDone.Open(decorations);
        ClientNotifier.Instance.NotifyAll(GameLogType.LotteryFurnitureSuccess);
    }
}
