namespace Morvex.Realm;

/// What the steps cost in coins, also when they were paid with gems: the town has grown by as much.
public sealed record Invested(int BuildingId, long Coins, int Steps) : Deed;

public sealed record BuildingOpened(int BuildingId) : Deed;

public sealed record BuildingRaised(int BuildingId, int Level) : Deed;

public sealed record EarnedInterest(int Coins) : Deed;

/// What buildings, town events and the bank count for.
sealed class TownDeeds : Area
{
    public TownDeeds(GameServer server)
        : base(server)
    {
        Counts<Invested>(TaskType.TownInvestNCoin, (invested, _) => invested.Coins);
        Counts<Invested>(AchieveIDs.TownBuildingInvestTimes, invested => invested.Steps);
        Measures(TaskType.LevelUpBuilding, (player, goal) => Named(player, goal).Select(building => building.Level).DefaultIfEmpty().Max());
        Measures(TaskType.UnlockBuilding, (player, goal) => Named(player, goal).Count());
        Measures(TaskType.DoneTownEventCount, (player, goal) =>
            player.TownEvents.Count(held => held.IsCompleted && goal.Means(held.TownEventSourceID))
        );
        // Who has put money away for three days shall not have to fetch it back to do it once more.
        Measures(TaskType.DepositUseBankOnce, (player, _) => player.Bank.Deposits);
        Counts<EarnedInterest>(TaskType.GetNCoinFromBank, (interest, _) => interest.Coins);
        Counts<EarnedInterest>(AchieveIDs.InterestByBankCount, interest => interest.Coins);
    }

    static IEnumerable<BuildingInfo> Named(Player player, Goal goal) =>
        player.DetailData.BuildingInfos.Where(building => goal.Means(building.DataID));
}
