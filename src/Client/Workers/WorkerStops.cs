/*
 * Plays through the workers' part of the game as a guided tour, pressing the same buttons as a
 * player and waiting for the results. The stops build on each other in the order of their numbers:
 * the room is opened, the tanner hired, the bench built, leather goods made and the machine
 * filled. Stop 50 ends by letting a day pass, and stop 1010 relies on this when it collects the
 * machine's work. State is carried between stops by the game itself, which the properties at the
 * top read afresh at each use.
 */
namespace Morvex;

/// <summary>Hires a tanner and puts them to work, repairs the machine and lets it run overnight, and opens every book.</summary>
static class WorkerStops
{
    const string Trip = "workers";
    /// <summary>
    /// The tanner's number also identifies the bench, as the lookup with GetWorkbenchInfo in
    /// EmptyTheMachine shows.
    /// </summary>
    const int Tanner = 5,
        SoftRoom = 2,
        Plank = 11;

    static ShopController Shop => ShopController.Instance!;

    /// <summary>
    /// Picks the lowest-level recipe that needs leather and a single craft at bench level 0. The
    /// level matters because the bench is still being upgraded when the recipe is used. At least
    /// one owned recipe must match, otherwise MinBy returns null and the callers fail.
    /// </summary>
    static BlueprintsInfo LeatherGoods =>
        Me
            .OwnBlueprints.Where(recipe =>
                recipe.RequireResources.Exists(need => need.Type == ResourceType.PiLiao)
                && recipe.Source!.RequireCraft is [{ Type: CraftType.Leatherworking, BenchLevel: 0 }]
            )
            .MinBy(recipe => recipe.ProductEquipmentSource!.Level)!;

    static Workbench HisBench => Shop.getWorkspaceByID(SoftRoom)!.GetWorkbench(CraftType.Leatherworking)!;

    static CraftWorker Figure => NPCController.GetInstance()!.Get(Me.GetWorker(Tanner)!)!;

    static float StepsToBench => Vector3.Distance(Figure.Agent!.Transform.Position, HisBench.GetWorkerPoint());

    /// <summary>
    /// Also true for a finished piece that hasn't been taken, because its slot still names the
    /// equipment.
    /// </summary>
    static bool IsAtWork => Me.GetAllProductSlots.Any(slot => slot.EquipmentDataID > 0);

    [Tour.Stop(10, Trip = Trip)]
    static void OpenARoom(Tour tour)
    {
        Enter(tour);
        tour.Picture("workspace-locked");
        tour.Press("FixWorkspaceButton");
        tour.See<WorkspaceBuildDone>();
        tour.BackToShop();
    }

    static void Enter(Tour tour)
    {
        tour.Press(Shop.getWorkspaceByID(SoftRoom)!.Object);
        tour.See<WindowWorkspace>();
    }

    [Tour.Stop(20, Trip = Trip)]
    static void Hire(Tour tour)
    {
        StaffStops.Hire(tour, Tanner);
        tour.Press("BtnToDetail");
        tour.Press("Ubtn");
        tour.Press("Ubtn");
        tour.Picture("points");
        tour.Press("SaveBtn");
        // Two presses assign two points. The wait also covers the time before the hired worker is
        // found, since null doesn't equal 2.
        tour.Until("the tanner's points", () => Me.GetWorker(Tanner, hired: true)?.GetTotalAssignedPoints() == 2);
        tour.BackToShop();
    }

    [Tour.Stop(30, Trip = Trip)]
    static void BuildHisBench(Tour tour)
    {
        StaffStops.Build(tour, Tanner);
        StaffStops.BeginImproving(tour, Tanner);
        tour.BackToShop();
    }

    /// <summary>Makes leather goods while the tanner's bench is still being upgraded.</summary>
    [Tour.Stop(40, Trip = Trip)]
    static void SetHimToWork(Tour tour)
    {
        // Switched on for the strip that is awaited and pictured below, and off again once the
        // picture is taken.
        LocalPlayer.ContinueProductON = true;
        tour.Until("a free slot", () => tour.Reaches("Press"));
        SystemUIHelper.OpenProduce(0, (int)LeatherGoods.ProductEquipmentSource!.Type, true);
        // The first piece is made and collected so that the strip appears. The second one, ordered
        // below, keeps the tanner busy for the pictures.
        MakeWithBoughtLeather(tour);
        tour.Pass(TimeSpan.FromMinutes(30));
        tour.Until("the strip with the finished piece", () => PanelContinueProduct.GetInstance()?.opened == true);
        tour.Press(
            tour.Hand.Find("FrameTF")!.GetAllBelow<script_Template_CraftSlot>().Find(slot => slot.isCraftDone)!.Object.Find("Press")!
        );
        // Pressing the finished slot either empties it directly or leads to a page with a Take
        // button, so both outcomes end the wait.
        tour.Until("the piece", () => !IsAtWork || tour.Reaches("Take"));
        if (IsAtWork)
            tour.Press("Take");
        tour.BackTo<NewWindowProductList>();
        // Within 3 units counts as being in the room. The later wait asks for less than 0.5, which
        // means standing at the bench.
        tour.Until("the tanner in his room", () => StepsToBench < 3, seconds: 600);
        MakeWithBoughtLeather(tour);
        tour.Rest(1.2f);
        tour.Picture("strip", atOnce: true);
        LocalPlayer.ContinueProductON = false;
        tour.BackToShop();
        Enter(tour);
        tour.Until("the tanner at his bench", () => HisBench.IsWorking && Figure.Working && StepsToBench < 0.5f);
        tour.Rest(1);
        tour.Picture("at-work", atOnce: true);
        // Comes after the picture, so that the tanner is seen working while the upgrade is still
        // running.
        StaffStops.EndImproving(tour, Tanner);
        tour.BackToShop();
    }

    /// <summary>
    /// Scrolls the product list to the equipment's cell and presses its build button. Windows above
    /// the list are closed first.
    /// </summary>
    static void Order(Tour tour, int equipment)
    {
        tour.See<NewWindowProductList>();
        tour.BackTo<NewWindowProductList>();
        tour.Press(
            tour.ScrollTo<NewEquipmentViewCell>(
                NewWindowProductList.GetInstance()!.MainLSR,
                cell => cell.EquipmentID == equipment,
                cell => cell.BuildBtn
            )
        );
    }

    /// <summary>
    /// Requires that leather is short and no slot is in use. With enough leather the panel for
    /// missing materials would not come up, and with a used slot the last wait would pass before
    /// the new work begins.
    /// </summary>
    static void MakeWithBoughtLeather(Tour tour)
    {
        Order(tour, LeatherGoods.EquipmentDataID);
        tour.See<NewLackBuildPanel>();
        tour.Picture("missing-leather");
        tour.Press("Buy");
        tour.Press("KBtn");
        tour.Until("the leather", () => Me.getResourceCount(ResourceType.PiLiao) > 0);
        tour.Press("BuildBtn");
        tour.Until("the work", () => IsAtWork);
    }

    /// <summary>
    /// The robot may not be standing in the shop yet, so its figure is awaited before it is
    /// pressed.
    /// </summary>
    static void VisitMachine(Tour tour)
    {
        tour.Until("the robot", () => RobotTrigger.Standing != null);
        tour.Press(RobotTrigger.Standing!.Object);
        tour.See<PanelMachine>();
    }

    [Tour.Stop(50, Trip = Trip)]
    static void MendAndFillTheMachine(Tour tour)
    {
        VisitMachine(tour);
        tour.Press("NormalBtn");
        tour.Until("the repair", () => !Me.MyMachine!.IsBroken);
        tour.BackToShop();
        VisitMachine(tour);
        tour.Press("AddSlotBtn");
        tour.Press("KBtn");
        // The second place must exist before the orders below, which fill slots 0 and 1.
        tour.Until("a second place", () => Me.MachineQueueCapacity == 2);
        tour.Press("machineslot_tmp/Press");
        tour.See<NewWindowProductList>();
        NewWindowProductList.GetInstance()!.ShowType((int)EquipmentType.Swords);
        for (int piece = 0; piece < 2; piece++)
        {
            Order(tour, Plank);
            // Waits for this piece's own slot, so the second order isn't placed before the first
            // has been accepted.
            tour.Until("the machine's piece", () => Me.IsMachineQueueSlotUsing(piece));
        }
        tour.BackTo<PanelMachine>();
        tour.Picture("machine");
        tour.BackToShop();
        tour.Pass(TimeSpan.FromDays(1));
    }

    [Tour.Stop(1010, Trip = Trip)]
    static void EmptyTheMachine(Tour tour)
    {
        Tour.Expect(Me.HasHiredWorker(Tanner) && Me.GetWorkbenchInfo(Tanner)?.Level == 1, "The tanner or his bench is gone.");
        tour.Picture("next-day");
        VisitMachine(tour);
        // Kept for the final check. If the count is 10 here, it must be 12 after both slots are
        // emptied.
        long made = Me.GetBlueprint(Plank)!.ProduceCount;
        foreach (var slot in PanelMachine.GetInstance()!.Object.GetAllBelow<TmpMachineSlot>())
        {
            // Read anew for each slot, because the rise from the first piece would otherwise end
            // the wait for the second.
            long before = Me.GetBlueprint(Plank)!.ProduceCount;
            tour.Press(slot.Object.Find("Press")!);
            tour.Until("the machine's work", () => Me.GetBlueprint(Plank)!.ProduceCount > before || tour.Reaches("Take"));
            if (tour.Reaches("Take"))
                tour.Press("Take");
            // The next slot can be pressed only when the machine's panel is on top again.
            tour.BackTo<PanelMachine>();
        }
        Tour.Expect(
            Me.GetBlueprint(Plank)!.ProduceCount == made + 2 && Me.MyMachine!.Exp > 0,
            "The machine has not made its two pieces, or learnt nothing by it."
        );
        tour.BackToShop();
    }

    [Tour.Stop(1020, Trip = Trip)]
    static void ReadTheBooks(Tour tour)
    {
        tour.Press("Collections");
        foreach (string book in (string[])["Weapons", "Armour", "Extras", "Heroes", "Benches", "Decorations", "Furniture"])
        {
            tour.Press($"CollectbookEntrance/{book}");
            // The books open windows of different types, so the wait ends when anything other than
            // the entrance is on top.
            tour.Until($"the book of {book}", () => UIManager.Instance!.TopWindow?.Type != typeof(CollectbookEntrance));
            tour.Picture($"book-{book.ToLowerInvariant()}");
            tour.BackTo<CollectbookEntrance>();
        }
        tour.BackToShop();
    }
}
