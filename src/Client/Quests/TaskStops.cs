namespace Morvex;

/// <summary>Tour stops that run the shop as the main tasks ask, with nothing but what a new account has and earns.</summary>
static class TaskStops
{
    /// <summary>The longest that a goal may take, in seconds of play.</summary>
    const float Hour = 3600;

    /// <summary>The current main task, or null if it is done or locked.</summary>
    public static TaskSource? Goal =>
        Me.DetailData.CurrentTask is { HaveGetRewards: false, HaveAchievement: false } task && !task.isLocked(Me.Level, out _)
            ? task.Source
            : null;

    /// <summary>Follows the tasks until the town opens, with a third worker, a better bench and a larger shop on the way.</summary>
    [Tour.Stop(200)]
    static void Grow(Tour tour)
    {
        KeepShop(tour, "the way to town", () => Goal?.Type == TaskType.TownInvestNCoin);
        Tour.Expect(Me.BriefData.ShopLevel > 0, "The shop has not grown.");
        Tour.Expect(Me.DetailData.WorkBenchInfos.Exists(bench => bench.Level > 0), "No bench is better than it was.");
    }

    /// <summary>Does chores in the shop, always the most pressing one next, until `reached` returns true.</summary>
    public static void KeepShop(Tour tour, string until, Func<bool> reached)
    {
        for (double end = tour.World.Time + Hour; ; )
        {
            tour.BackToShop();
            if (reached())
                return;
            Tour.Expect(
                tour.World.Time < end,
                $"An hour of play did not bring {until}. The task is '{Me.DetailData.CurrentTask?.Source?.SourceName}', with {Me.Coin} coins in the purse."
            );
            if (!(Claim(tour) || FurnitureStops.Invest(tour) || StaffStops.Invest(tour) || CraftStops.Work(tour) || TradeStops.Serve(tour)))
                tour.Rest(1);
        }
    }

    /// <summary>Claims the main task's reward. Returns false if there is none.</summary>
    public static bool Claim(Tour tour)
    {
        if (Me.DetailData.CurrentTask is not { Claimable: true, DataID: var id })
            return false;
        tour.Press("TaskBoard/Tasks");
        tour.See<PanelTaskBoard>();
        if (tour.Done("tasks") == 3)
            tour.Picture("task");
        tour.Press("GetRewardGroup");
        tour.Until("the reward", () => Me.DetailData.CurrentTask is not { HaveGetRewards: false } task || task.DataID != id);
        tour.Did("tasks");
        return true;
    }
}
