/*
 * Plays the furniture part of a tour through the same buttons and clicks that a player uses.
 * Invest looks at the current task's goal and passes it to a purchase, a bin upgrade or a shop
 * enlargement; purchases pick a design from Affordable and go through Buy. Each step presses
 * something and then waits until the player's data shows the result, so values to compare with are
 * read before the press. The piece being edited is shared through ShopController, which InHand
 * reads anew each time.
 */
namespace Morvex;

/// <summary>The tour's player spends coins on the shop, and arranges it.</summary>
static class FurnitureStops
{
    static Furniture? InHand => ShopController.Instance!.EditingFurniture;

    /// <summary>
    /// The order decides ties: MinBy and MaxBy keep the first of several equal prices, so a
    /// decoration wins over a rack at the same cost.
    /// </summary>
    static IEnumerable<IFurnitureSource> Designs =>
        ConfigCache
            .DecorationSource.Concat<IFurnitureSource>(ConfigCache.RackSource)
            .Concat(ConfigCache.StorageSource)
            .Concat(ConfigCache.ResourceBinSource);

    /// <summary>Buys what the task asks for. Returns false if it doesn't ask for furniture, or if there aren't enough coins yet.</summary>
    public static bool Invest(Tour tour) =>
        TaskStops.Goal switch
        {
            { Type: TaskType.OwnFurnitureByType } goal => BuyForTask(tour, Cheapest(row => row.Type == (FurnitureType)goal.Param1)),
            { Type: TaskType.PlacedFurnitureByID } goal => BuyForTask(
                tour,
                Cheapest(row => row.Type == (FurnitureType)goal.Param1 && row.SourceID == goal.Param2)
            ),
            { Type: TaskType.BuyDecoration } => BuyForTask(tour, Cheapest(Ornament)),
            { Type: TaskType.UpgradeFurniture } => Improve(tour),
            { Type: TaskType.UpgradeShop } => Enlarge(tour),
            _ => false,
        };

    /// <summary>
    /// Desks lie in the same layer as ornaments, so they have to be excluded by name.
    /// </summary>
    static bool Ornament(IFurnitureSource row) => row is DecorationSource { PlaceLayer: PlaceLayer.Furniture } && !Furniture.IsDesk(row);

    /// <summary>
    /// The price of the first level, which is what a new piece costs. The design must have at least
    /// one level.
    /// </summary>
    static int Price(IFurnitureSource row) => row.FurinitureLevelDatas[0].CostCoins;

    /// <summary>
    /// Evaluated anew at each enumeration, so it follows the current coins, locks and owned pieces.
    /// Free designs are left out, and so are designs whose bought copies have reached the limit for
    /// the player's level.
    /// </summary>
    static IEnumerable<IFurnitureSource> Affordable =>
        Designs.Where(row =>
            row.Source == Source.Common
            && !Me.CheckLocked(row)
            && Price(row) > 0
            && Price(row) <= Me.Coin
            && PlayerFurniture.BoughtCount(Owned.Where(piece => piece.Source!.Type == row.Type), row.SourceID)
                < row.OwnCountLimit(Me.Level, out _)
        );

    public static IEnumerable<ISceneFurniture> Owned =>
        Me
            .OwnDecorations.Concat<ISceneFurniture>(Me.DetailData.RackInfos)
            .Concat(Me.DetailData.StorageInfos)
            .Concat(Me.DetailData.ResourceBinInfos);

    /// <summary>
    /// Null if nothing affordable matches, which BuyForTask turns into false.
    /// </summary>
    static IFurnitureSource? Cheapest(Func<IFurnitureSource, bool> wanted) => Affordable.Where(wanted).MinBy(Price);

    static bool BuyForTask(Tour tour, IFurnitureSource? design)
    {
        if (design == null)
            return false;
        // Read before buying, because the purchase itself raises the progress that the wait below
        // compares with.
        int progress = Me.DetailData.CurrentTask!.Progress;
        Buy(tour, design);
        tour.Until("the piece to count for the task", () => Me.DetailData.CurrentTask!.Progress > progress);
        return true;
    }

    /// <summary>Buys a piece from the catalogue, and places it where the shop suggests.</summary>
    static void Buy(Tour tour, IFurnitureSource design)
    {
        // The balance expected afterwards, fixed before any coins are spent: 500 coins and a price
        // of 120 make the last wait look for exactly 380.
        long left = Me.Coin - Price(design);
        tour.Press("WindowShopMain/Furniture");
        tour.Press("categories/" + (design.Type == FurnitureType.ResourceBin ? "Resourcebin" : $"{design.Type}"));
        tour.Rest(0.3f);
        var list = WindowFurniture.Instance!._panelFurniture.FurnitureScrollRect;
        if (design.Type == FurnitureType.Decoration)
            tour.Picture("catalogue");
        tour.Press(tour.ScrollTo<NewFurnitureCell>(list, cell => cell.MyKey.id == design.SourceID, static cell => cell.BuyBtn));
        tour.Until("the piece in the hand", () => InHand?.HaveAppearance() == true);
        tour.Press("OBJ_Confirm");
        // Confirming either empties the hand at once or brings up UseGemConfirm. A piece still in
        // the hand after this wait therefore means that the dialog has to be answered.
        tour.Until("the price", () => InHand == null || tour.Sees<UseGemConfirm>());
        if (InHand != null)
            tour.Press("KBtn");
        tour.Until("the piece in the shop", () => InHand == null && Me.Coin == left);
        tour.Did("furniture bought");
    }

    /// <summary>
    /// The first matching piece that the hand can reach at the moment, or null. A piece may exist
    /// and still not be found here.
    /// </summary>
    static Furniture? InReach(Tour tour, Predicate<Furniture> wanted) =>
        tour.World.FindAll<Furniture>().Find(piece => wanted(piece) && tour.Hand.Reach(piece.Object) != null);

    /// <summary>Clicks a piece to edit it. Returns false if the click has hit somebody who walked past.</summary>
    public static bool Take(Tour tour, Furniture piece)
    {
        tour.Hand.Click(piece.Object);
        tour.Rest(0.8f);
        return InHand == piece;
    }

    public static bool Reap(Tour tour)
    {
        if (InReach(tour, IsWorthEmptying) is not { } full)
            return false;
        // The click may also have picked the bin up for editing, and cancelling puts it back where
        // it stood.
        if (Take(tour, full))
            tour.Press("OBJ_Cancel");
        tour.Did("bins emptied");
        return true;
    }

    /// <summary>
    /// Asks for at least 20 units in the bin and room for 20 more in the stores. With a capacity of
    /// 100, holding 80 passes and holding 81 does not.
    /// </summary>
    static bool IsWorthEmptying(Furniture piece)
    {
        const int worthTheWay = 20;
        return piece.LocationInfo is ResourceBinInfo { Upgrading: false, Source.ResourceType: var type } bin
            && GameCalculator.GetResourcebinResCountByUTCTime(bin, SystemClock.UtcNow) >= worthTheWay
            && Me.getResourceCount(type) + worthTheWay <= Me.GetCurCommonResourceCapacity(type);
    }

    static bool IsAffordableBin(Furniture piece) =>
        piece.LocationInfo is ResourceBinInfo { Source.LevelDatas: var levels } && levels[1].CostCoins <= Me.Coin;

    /// <summary>Starts upgrading a resource bin, or completes an upgrade whose time is up.</summary>
    static bool Improve(Tour tour)
    {
        // While any piece is being upgraded no other upgrade is started. The only thing to do is
        // click the mark of a finished one, and false means that none is within reach yet.
        if (tour.World.FindAll<Furniture>().Exists(piece => piece.LocationInfo.Upgrading))
        {
            if (tour.Hand.FindReachable("DoneImg") is not { } mark)
                return false;
            tour.Hand.Click(mark);
            tour.Rest(1);
            return true;
        }
        if (InReach(tour, IsAffordableBin) is not { } bin)
            return false;
        // A missed click still counts as a step taken, so the result is true although no upgrade
        // has begun.
        if (!Take(tour, bin))
            return true;
        tour.Press("OBJ_CFG_UPGRADE");
        tour.Press("coinupgradeimg");
        tour.Until("the work on the bin", () => bin.LocationInfo.Upgrading);
        return true;
    }

    public static bool Enlarge(Tour tour)
    {
        if (Me.Coin < Me.GetCurrentShopSource().LevelupCoin)
            return false;
        int size = Me.BriefData.ShopLevel;
        tour.Press("WindowShopMain/Furniture");
        tour.Press("WindowFurniture/_btnShopUpgrade");
        tour.See<Panel_ShopUpgrade>();
        tour.Rest(0.5f);
        // Takes the waiting news one by one until none is left, before the picture and the next
        // press.
        while (tour.TakeNews()) { }
        tour.Picture("enlarging");
        tour.Press("Btn_WithCoin");
        // Waits for the goal to move on as well as for the level, or Invest could meet the old
        // goal again and try to enlarge twice.
        tour.Until("the larger shop", () => Me.BriefData.ShopLevel > size && TaskStops.Goal?.Type != TaskType.UpgradeShop);
        return true;
    }

    /// <summary>Buys two ornaments. One is moved and turned, the other is put away.</summary>
    [Tour.Stop(250)]
    static void Arrange(Tour tour)
    {
        var moved = BuyAndTake(tour);
        var record = moved.LocationInfo;
        // Copied out of the record, because the same record is updated when the piece is moved.
        // Comparing it with itself later would show no change.
        var (place, turn) = ((record.Row, record.Column), record.Rotation);
        tour.Press("OBJ_CFG_ROTATE");
        Vector2[] ways = [new(40, -260), new(-110, -60), new(110, -60), new(-110, 60)];
        var from = moved.Transform.Position;
        // Tries up to 12 drags, until the piece may stand where it is and is at least 0.5 from its
        // start. The four directions take turns and each drag is an eighth longer: at i = 5 the
        // second one is scaled by 1.625, to (-178.75, -97.5).
        for (int i = 0; i < 12 && (!moved.CanPlace() || Vector3.Distance(moved.Transform.Position, from) < 0.5f); i++)
        {
            tour.Hand.Drag(moved.Object, ways[i % 4] * (1 + i / 8f));
            tour.Rest(0.5f);
        }
        tour.Picture("arranging");
        tour.Press("OBJ_Confirm");
        tour.Until("the piece turned and in its new place", () =>
            InHand == null && (record.Row, record.Column) != place && record.Rotation != turn
        );

        var stored = BuyAndTake(tour).LocationInfo;
        tour.Press("OBJ_CFG_STORE");
        tour.Until("the stored piece", () => !stored.Placed);
        tour.BackToShop();
    }

    static Furniture BuyAndTake(Tour tour)
    {
        TaskStops.KeepShop(tour, "the coins for an ornament", () => Cheapest(Ornament) != null);
        // Takes the dearest ornament. The wait above has made sure that there is one, so the
        // result isn't null.
        Buy(tour, Affordable.Where(Ornament).MaxBy(Price)!);
        // Keep appends new decorations, so the last one is the piece just bought. It is then
        // looked up by ID, as other copies of the design may stand nearby.
        var record = Me.OwnDecorations[^1];
        // Repeats the whole attempt, from going back to the shop to the click, since the piece may
        // be out of reach or somebody may be in the way.
        tour.Until(
            "the new piece in the hand",
            () =>
            {
                tour.BackToShop();
                return InReach(tour, piece => piece.LocationInfo.ID == record.ID) is { } piece && Take(tour, piece);
            },
            seconds: 120
        );
        return InHand!;
    }
}
