namespace Morvex.Realm;

public sealed record Paid(GainSource Reason, long Coins, int Gems) : Deed;

public sealed record Earned(GainSource Reason, long Coins, int Gems) : Deed;

/// <summary>The player's stock of a material has changed. `Count` is negative if some was used.</summary>
public sealed record MaterialChanged(ResourceType Type, int Count, GainSource Reason) : Deed;

public sealed record FindChanged(int Id, int Count, GainSource Reason) : Deed;

/// <summary>The keeper has reached a new level. Levels are counted from 0.</summary>
public sealed record LevelReached(int From, int To) : Deed;

sealed class PurseGoals : Area
{
    public PurseGoals(GameServer server)
        : base(server)
    {
        Counts<Paid>(TaskType.CostNCurrency, (paid, _) => paid.Gems);
        Counts<Paid>(AchieveIDs.CurrencyCostCount, paid => paid.Gems);
        Counts<Earned>(TaskType.GetCoinTask, (earned, _) => earned.Reason == GainSource.MoneyExchange ? 0 : earned.Coins);
        // Materials that a cancelled crafting job gives back don't count as used.
        Counts<MaterialChanged>(TaskType.CostNormalNXResource, (change, _) =>
            change.Count < 0 || change.Reason == GainSource.CancelMachineQueueBuild ? -change.Count : 0
        );
        Counts<FindChanged>(TaskType.GetSpecialResource, (change, goal) => goal.Means(change.Id) ? Gained(change) : 0);
        Counts<FindChanged>(TaskType.GetSpecialResource_GainSource_NoType, (change, goal) =>
            goal.Means((int)change.Reason) ? Gained(change) : 0
        );
    }

    static int Gained(FindChanged change) => change.Reason == GainSource.CancelMachineQueueBuild ? 0 : Math.Max(0, change.Count);
}
