namespace Morvex;

/// <summary>How the tour's player keeps the benches busy.</summary>
static class CraftStops
{
    /// <summary>Collects an item, starts one or empties a bin. Returns false if there is nothing to do.</summary>
    public static bool Work(Tour tour) => Collect(tour) || Begin(tour, Choose()) || FurnitureStops.Reap(tour);

    static void PressSlot(Tour tour, int index) => tour.Press(WindowShopMain.GetInstance()!.ProductSlotMap[index].Object.Find("Press")!);

    static bool Collect(Tour tour)
    {
        if (
            Me.IsInventoryFull()
            || Me.GetAllProductSlots.FirstOrDefault(slot => slot is { EquipmentDataID: > 0, EquipmentHasDone: true }) is not { } done
        )
            return false;
        PressSlot(tour, done.SlotIndex);
        TakePiece(tour, done.SlotIndex);
        return true;
    }

    /// <summary>Waits for the finished piece, and accepts its quality if asked. Call after pressing the slot.</summary>
    public static void TakePiece(Tour tour, int slot)
    {
        int stock = Me.OwnEquipments.Count;
        tour.Until("the piece", () => Free() || tour.Sees<Panel_EquipmentJudgeView>());
        if (!Free())
        {
            tour.Picture("finished");
            tour.Press("Panel_EquipmentJudgeView/Take");
            tour.Until("the piece in the storage", () => Free() && Me.OwnEquipments.Count > stock);
        }
        tour.Did("made");

        bool Free() => Me.GetProductSlot(slot) is { EquipmentDataID: < 1 };
    }

    public static IEnumerable<BlueprintsInfo> Makeable =>
        Me.OwnBlueprints.Where(recipe =>
            recipe.HasUnlock
            && new ProductChecker(Me).TestProductCondition(
                new(recipe.EquipmentDataID, recipe.CanBuildQuality),
                isMachineWorker: false,
                isAdvanceMode: false
            )
                is { CanBuild: true, LackStuff: false }
        );

    static bool HasRoom => Me.OwnEquipments.Count < GameCalculator.getCurrentShopMaxInventory(Me.DetailData) / 2;

    /// <summary>Chooses a recipe: what the task asks for, else what a customer waits for, else what the shop has least of while there is room.</summary>
    static BlueprintsInfo? Choose()
    {
        return Makeable
            .Where(recipe => HasRoom || Asked(recipe) || Wished(recipe))
            .MaxBy(recipe => (Asked(recipe), Wished(recipe), -Have(recipe)));

        static int Coming(BlueprintsInfo recipe) => Me.GetAllProductSlots.Count(slot => slot.EquipmentDataID == recipe.EquipmentDataID);
        static int Have(BlueprintsInfo recipe) => Coming(recipe) + Me.getEquipmentCount(recipe.EquipmentDataID);
        static bool Wished(BlueprintsInfo recipe) =>
            TradeStops.Waiting.Count(person => person.TheShoppingHeroInfo.TradedItem.DataID == recipe.EquipmentDataID) > Have(recipe);
        static bool Asked(BlueprintsInfo recipe) =>
            TaskStops.Goal is { Type: TaskType.ProductEquipment } goal
            && goal.Param1 == recipe.EquipmentDataID
            && Me.DetailData.CurrentTask!.Progress + Coming(recipe) < goal.TargetCount;
    }

    public static bool Begin(Tour tour, BlueprintsInfo? recipe)
    {
        if (recipe == null || Me.GetAllProductSlots.FirstOrDefault(slot => slot.EquipmentDataID < 1) is not { SlotIndex: var free })
            return false;
        PressSlot(tour, free);
        tour.Until("the workshop", () => !tour.TakeNews() && tour.Sees<NewWindowProductList>());
        var window = NewWindowProductList.GetInstance()!;
        tour.Press(
            window
                .Maintab.Object.GetAllBelow<NewTabCell>()[
                    Array.FindIndex(EquipmentTabs.Groups, group => group.Has(recipe.ProductEquipmentSource!.Type))
                ]
                .Object
        );
        tour.Rest(0.3f);
        if (window.MainLSR.Object.GetAllBelow<NewEquipmentViewCell>().Count(cell => cell.bpInfo != null) >= 4)
            tour.Picture("workshop");
        tour.Press(
            tour.ScrollTo<NewEquipmentViewCell>(
                window.MainLSR,
                cell => cell.EquipmentID == recipe.EquipmentDataID,
                static cell => cell.BuildBtn
            )
        );
        tour.Until("the work", () => Me.GetProductSlot(free)!.EquipmentDataID == recipe.EquipmentDataID);
        return true;
    }

    /// <summary>Lets the customers wait, and makes things until the storage is half full.</summary>
    [Tour.Stop(400)]
    static void StockUp(Tour tour)
    {
        tour.Until(
            "a stock",
            () =>
            {
                tour.BackToShop();
                return !Work(tour) && !HasRoom;
            },
            seconds: 1800
        );
        TradeStops.AwaitCustomers(tour);
        tour.Picture("customers");
        tour.Press("WindowShopMain/Storage");
        tour.See<NewWindowStorageList>();
        tour.Picture("storage");
        tour.BackToShop();
    }

    /// <summary>Fills the benches with what takes longest.</summary>
    public static void LeaveWork(Tour tour)
    {
        tour.Until(
            "free benches",
            () => Me.GetAllProductSlots.All(slot => slot.EquipmentDataID < 1 || slot.EquipmentHasDone),
            seconds: 600
        );
        while (Collect(tour) || FurnitureStops.Reap(tour) || Begin(tour, Makeable.MaxBy(recipe => recipe.ProductEquipmentSource!.Level)))
            tour.BackToShop();
        Tour.Expect(Me.GetAllProductSlots.Any(slot => slot is { EquipmentDataID: > 0, EquipmentHasDone: false }), "Nothing is being made.");
    }

    /// <summary>Finishes what was begun before the restart.</summary>
    [Tour.Stop(1100)]
    static void FinishWork(Tour tour)
    {
        int stock = Me.OwnEquipments.Count,
            begun = Me.GetAllProductSlots.Count(slot => slot.EquipmentDataID > 0);
        tour.Until(
            "the end of the work",
            () => Me.GetAllProductSlots.All(slot => slot.EquipmentDataID < 1 || slot.EquipmentHasDone),
            seconds: 600
        );
        while (Collect(tour))
            tour.BackToShop();
        Tour.Expect(Me.OwnEquipments.Count >= stock + begun, "A piece that was begun before the restart is lost.");
    }
}
