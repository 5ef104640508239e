/*
 * Defines two deeds and links them to the tasks and achievements that they advance. SignInArea
 * raises Visited and LotteryArea raises FurnitureWon, so neither needs to know the goals.
 */
namespace Morvex.Realm;

/// <summary>Raised once for each day of the server on which the player is online.</summary>
public sealed record Visited : Deed;

public sealed record FurnitureWon(int Count) : Deed;

sealed class GiftGoals : Area
{
    public GiftGoals(GameServer server)
        : base(server)
    {
        Counts<Visited>(TaskType.AccumulateLogin);
        Counts<Visited>(AchieveIDs.AccumulateLogin);
        // A task that begins after today's visit was counted starts at 1. While the Visited deed
        // is still waiting it starts at 0, or the day would count twice.
        Begins(TaskType.AccumulateLogin, player =>
            player.Visits.Latest == Period.Day(Now).Start && !Server.Deeds.Awaits<Visited>(player) ? 1 : 0
        );
        Measures(TaskType.ContinueLogin, (player, _) => player.Visits.InARow);
        Counts<FurnitureWon>(TaskType.GetFurnitureFromLottery, (won, _) => won.Count);
        Counts<FurnitureWon>(AchieveIDs.GetItemByFurnitureLottery, won => won.Count);
    }
}
