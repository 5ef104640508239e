/*
 * Plays the staff and bench tasks of a tour by pressing the game's own buttons and waiting until
 * the player's data shows the result. Invest picks a step by the type of the current task. Each
 * step first looks in the data for something affordable and returns false before pressing anything
 * if there is nothing. BeginImproving and EndImproving need the bench's workspace window to be
 * open, which EnterRoomOf takes care of here.
 */
namespace Morvex;

/// <summary>How the tour's player hires workers, and builds and improves their benches.</summary>
static class StaffStops
{
    /// <summary>Does what the current task asks for. Returns false if it isn't about staff or benches, or can't be done yet.</summary>
    public static bool Invest(Tour tour) =>
        TaskStops.Goal?.Type switch
        {
            TaskType.HireWorker => HireNext(tour),
            TaskType.ProductEquipment => BuildMissingBench(tour),
            TaskType.LevelUpWorkbench => ImproveAnyBench(tour),
            _ => false,
        };

    static bool HasPlace => Me.DetailData.WorkerInfos.Count(worker => worker.Hired) < Me.DetailData.CurrentWorkerHireCapacity;

    static bool HireNext(Tour tour)
    {
        // What is left for the worker after buying the next slot, if one is needed: with 1000
        // coins and a slot at 300, only workers costing up to 700 qualify.
        long spare =
            Me.Coin
            - (HasPlace ? 0 : ConfigCache.WorkerHireLimitSourceArray.GetBySourceID(Me.DetailData.CurrentWorkerHireCapacity + 1)!.Coin);
        if (Me.DetailData.WorkerInfos.Find(worker => !worker.Hired && GameCalculator.GetHireWorkerCost(worker) <= spare) is not { } next)
            return false;
        Hire(tour, next.DataID);
        return true;
    }

    /// <summary>Hires a worker, and buys a slot first if none is free. The list of workers stays open.</summary>
    public static void Hire(Tour tour, int worker)
    {
        tour.Press("WindowShopMain/Workers");
        if (!HasPlace)
        {
            tour.Press("AddSlot");
            tour.Press("CoinBtn");
            tour.BackTo<NewWindowWorkerList>();
        }
        // Assigned inside the condition, so that the card found by the last check is the one
        // pressed. The search is repeated because list cells may not be there yet.
        NewWorkerCell? cell = null;
        tour.Until("the worker's card", () =>
            (cell = tour.World.FindAll<NewWorkerCell>().Find(one => one.Running && one.WorkerID == worker)) != null
        );
        tour.Press(cell!.Object);
        tour.Press("HireBtn");
        tour.Until("the new worker", () => Me.HasHiredWorker(worker));
    }

    static bool BuildMissingBench(Tour tour)
    {
        // Takes the first bench that isn't built, whose required worker is hired and whose first
        // level is affordable.
        var bench = Array.Find(ConfigCache.WorkbenchSourceArray, row =>
            Me.GetWorkbenchInfo(row.SourceID) == null && Me.HasHiredWorker(row.HireWorkerToUnlock) && row.LevelDatas[0].CostCoins <= Me.Coin
        );
        if (bench == null)
            return false;
        Build(tour, bench.SourceID);
        return true;
    }

    public static void Build(Tour tour, int bench)
    {
        EnterRoomOf(tour, bench);
        PressOnCard(tour, bench, "BuildMe");
        tour.Until("the new bench", () => Me.GetWorkbenchInfo(bench) != null);
        tour.Rest(2);
        tour.Picture("bench-built");
    }

    /// <summary>Starts upgrading a bench, or completes an upgrade whose time is up.</summary>
    static bool ImproveAnyBench(Tour tour)
    {
        var benches = Me.DetailData.WorkBenchInfos;
        if (benches.Find(bench => bench.Upgrading) is { } busy)
        {
            // While the upgrade found here is still running, no other bench is started.
            if (busy.UpgradeDoneTime > SystemClock.UtcNow)
                return false;
            EnterRoomOf(tour, busy.DataID);
            EndImproving(tour, busy.DataID);
            return true;
        }
        // A bench without a next level gives null, and null <= Coin is false, so it is passed
        // over.
        if (benches.Find(bench => bench.GetNxtLevelInfo()?.CostCoins <= Me.Coin) is not { DataID: var id })
            return false;
        EnterRoomOf(tour, id);
        BeginImproving(tour, id);
        return true;
    }

    // ---- in a workspace

    static void EnterRoomOf(Tour tour, int bench)
    {
        var room = ConfigCache.WorkspaceSourceArray.First(row => row.WorkbenchList.Contains(bench));
        tour.Press(ShopController.Instance!.getWorkspaceByID(room.SourceID)!.Object);
        tour.See<WindowWorkspace>();
    }

    public static void BeginImproving(Tour tour, int bench)
    {
        PressOnCard(tour, bench, "Improve");
        tour.Press("CoinUpgradeButton");
        tour.Until("the work on the bench", () => Me.GetWorkbenchInfo(bench)!.Upgrading);
    }

    public static void EndImproving(Tour tour, int bench)
    {
        // Read before the press, as the wait below compares with it: from level 2 it ends once the
        // bench is at 3.
        int level = Me.GetWorkbenchInfo(bench)!.Level;
        tour.Press("BtnOperation_UpgradeDone");
        tour.Until("the better bench", () => Me.GetWorkbenchInfo(bench)!.Level > level);
    }

    /// <summary>
    /// Searches the card by bench first, because the cards share their button names and a name
    /// alone wouldn't tell which bench is meant. The window, the card and the button must all
    /// exist, or this throws.
    /// </summary>
    static void PressOnCard(Tour tour, int bench, string button) =>
        tour.Press(
            WindowWorkspace
                .GetInstance()!
                .Object.GetAllBelow<CellWorkbench>()
                .Find(card => card.BenchID == bench)!
                .Object.GetAllBelow<Button>()
                .Find(one => one.Object.Name == button)!
                .Object
        );
}
