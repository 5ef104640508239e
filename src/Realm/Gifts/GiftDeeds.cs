namespace Morvex.Realm;

/// <summary>The player has come for the first time on this day of the server.</summary>
public sealed record Visited : Deed;

public sealed record WonFurniture(int Count) : Deed;

sealed class GiftDeeds : Area
{
    public GiftDeeds(GameServer server)
        : base(server)
    {
        Counts<Visited>(TaskType.AccumulateLogin);
        Counts<Visited>(AchieveIDs.AccumulateLogin);
        Begins(TaskType.AccumulateLogin, player =>
            player.Visits.Latest == Period.Day(Now).Start && !Server.Deeds.Awaits<Visited>(player) ? 1 : 0
        );
        Measures(TaskType.ContinueLogin, (player, _) => player.Visits.InARow);
        Counts<WonFurniture>(TaskType.GetFurnitureFromLottery, (won, _) => won.Count);
        Counts<WonFurniture>(AchieveIDs.GetItemByFurnitureLottery, won => won.Count);
    }
}
