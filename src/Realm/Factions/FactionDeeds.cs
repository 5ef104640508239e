namespace Morvex.Realm;

/// <summary>A faction's order has been settled. `Stage` is how many of its four stages the player has reached.</summary>
public sealed record FactionOrderSettled(int Stage) : Deed;

/// <summary>The player has given pieces to an appeal in the guild.</summary>
public sealed record Donated(int Pieces) : Deed;

sealed class FactionGoals : Area
{
    public FactionGoals(GameServer server)
        : base(server)
    {
        Counts<FactionOrderSettled>(TaskType.DoneLegionOrder, (order, _) => order.Stage > 0);
        Counts<FactionOrderSettled>(TaskType.FullDoneLegionOrderNTimes, (order, _) => order.Stage >= FactionRules.Stages);
        Counts<FactionOrderSettled>(AchieveIDs.DoneLegionOrderCount, order => order.Stage > 0);
        Counts<Donated>(AchieveIDs.FirmDonateEquipCount, gift => gift.Pieces);
    }
}
