namespace Morvex.Realm;

/// <summary>The player has invested in a building. Coins is the price in coins, even if the player paid with gems.</summary>
public sealed record Invested(int BuildingId, long Coins, int Steps) : Deed;

public sealed record BuildingOpened(int BuildingId) : Deed;

public sealed record BuildingRaised(int BuildingId, int Level) : Deed;

public sealed record InterestEarned(int Coins) : Deed;

/// <summary>Registers how buildings, town events and the bank count towards tasks and achievements.</summary>
sealed class TownGoals : Area
{
    public TownGoals(GameServer server)
        : base(server)
    {
        Counts<Invested>(TaskType.TownInvestNCoin, (invested, _) => invested.Coins);
        Counts<Invested>(AchieveIDs.TownBuildingInvestTimes, invested => invested.Steps);
        Measures(TaskType.LevelUpBuilding, (player, goal) => Named(player, goal).Select(building => building.Level).DefaultIfEmpty().Max());
        Measures(TaskType.UnlockBuilding, (player, goal) => Named(player, goal).Count());
        Measures(TaskType.DoneTownEventCount, (player, goal) =>
            player.TownEvents.Count(held => held.IsCompleted && goal.Means(held.TownEventSourceID))
        );
        // Players with a running deposit must not have to withdraw it just to make another for the task.
        Measures(TaskType.DepositUseBankOnce, (player, _) => player.Bank.Deposits);
        Counts<InterestEarned>(TaskType.GetNCoinFromBank, (interest, _) => interest.Coins);
        Counts<InterestEarned>(AchieveIDs.InterestByBankCount, interest => interest.Coins);
    }

    static IEnumerable<BuildingInfo> Named(Player player, Goal goal) =>
        player.DetailData.BuildingInfos.Where(building => goal.Means(building.DataID));
}
