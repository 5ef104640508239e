/*
 * Plays through the town by pressing its buttons, waiting for the game's state to change, taking
 * pictures and checking results with Tour.Expect. The stops of the trip build on one another in
 * the order of their numbers: RaiseTheHall brings the market that GetABonus invests in, and
 * Deposit leaves the money that CollectInterest draws. Stops therefore end on a screen from which
 * the next can start, usually the town's own. Helpers such as ToTown, PayAll, Hear and BeThanked
 * hold the steps that several stops share.
 */
namespace Morvex;

/// <summary>Tour stops for the town: upgrades, requests, the bank and the task board.</summary>
static class TownStops
{
    const string Trip = "town";
    const int Hall = 1,
        Market = 19;
    /// <summary>
    /// Ids of town events, named after what each one asks for.
    /// </summary>
    const int WantsCoins = 1,
        WantsHeroes = 5,
        WantsSupplies = 13;

    static void ToTown(Tour tour)
    {
        tour.Press("WindowShopMain/Town");
        Arrive<TownMenuPanel>(tour);
    }

    static void ToShop(Tour tour)
    {
        tour.Press("Shop");
        Arrive<WindowShopMain>(tour);
    }

    static void Arrive<T>(Tour tour)
        where T : Component
    {
        // All three conditions must hold at once. The screen can exist while the loading panel
        // still covers it, and after LoseTheLine the connection has to be back as well.
        tour.Until($"the scene of {typeof(T).Name}", () => tour.Sees<T>() && !tour.Sees<PanelLoading>() && Netware.Instance.isConnected);
        tour.BackTo<T>();
    }

    static void Enter(Tour tour, int building)
    {
        tour.Press(TownController.Instance!.GetBuilding(building)!.Object);
        tour.See<OtherBuilding>();
    }

    /// <summary>Moves the investment slider to its end, and pays.</summary>
    static void PayAll(Tour tour, string button)
    {
        // This condition also acts: each check calls TakeNews, and the wait goes on while that
        // returns true, so pending news is dealt with before the slider is touched.
        tour.Until("the slider", () => !tour.TakeNews() && tour.Reaches("CostSlider/Knob"));
        tour.Rest(0.5f);
        tour.Hand.Drag("CostSlider/Knob", new(400, 0));
        tour.Press(button);
    }

    /// <summary>
    /// The row is that of the level to be reached, so NeededFor(Hall, 1) gives the keeper level
    /// needed to raise the hall from 0 to 1.
    /// </summary>
    static int NeededFor(int building, int level) =>
        ConfigCache.BuildingSourceArray.GetBySourceID(building)!.LevelDatas[level].NeedKeeperLevel;

    /// <summary>Pays for the hall's next level. Call with the hall's window open.</summary>
    static void PayNextLevel(Tour tour)
    {
        // Noted before paying, because the wait below recognises success by a level higher than
        // this one.
        int level = Me.GetBuildingHallLevel();
        PayAll(tour, "WithCoins");
        tour.Until("the hall's next level", () => Me.GetBuildingHallLevel() > level);
    }

    /// <summary>The first task that leads to the town and back: upgrade the hall with coins, then claim the reward in the shop.</summary>
    [Tour.Stop(500)]
    static void FirstVisit(Tour tour)
    {
        // The price of a step stands in the row of the level it starts from, hence row 0 here,
        // while the keeper level is read from row 1. The full price is one investment times their
        // number: 5 investments of 100 coins make 500.
        var price = ConfigCache.BuildingSourceArray.GetBySourceID(Hall)!.LevelDatas[0];
        TaskStops.KeepShop(tour, "the coins and the name for the hall", () =>
            Me.Coin >= price.SingleInvestCoin * price.LevelupInvestCount && Me.Level >= NeededFor(Hall, 1)
        );
        ToTown(tour);
        tour.Picture("town");
        Enter(tour, Hall);
        PayNextLevel(tour);
        tour.BackTo<TownMenuPanel>();
        ToShop(tour);
        Tour.Expect(TaskStops.Claim(tour), "The hall does not count for its task.");
        tour.BackToShop();
    }

    [Tour.Stop(10, Trip = Trip)]
    static void RaiseTheHall(Tour tour)
    {
        ToTown(tour);
        tour.Picture("young");
        Enter(tour, Hall);
        // Stops at whichever level unlocks the market, so no level number is fixed here.
        // PayNextLevel returns only after the hall has risen, which keeps a pass from paying for
        // the same level twice.
        while (Me.GetBuildingInfo(Market) == null)
            PayNextLevel(tour);
        tour.Picture("hall");
        tour.BackTo<TownMenuPanel>();
        tour.Picture("grown");
    }

    [Tour.Stop(20, Trip = Trip)]
    static void GetABonus(Tour tour)
    {
        var (buyer, goods) = (
            new CustomerInfo { mShoppingType = ShoppingType.Hero_Buy_Inventory },
            ConfigCache.EquipmentConfig.Equipments[^1]
        );
        // Calculated anew on each call for the same buyer and item, so a difference between two
        // calls shows the effect of the bonus.
        int Price() => Me.CalcSellPrice(buyer, new(goods.SourceID, Quality.Common));
        int before = Price();
        Enter(tour, Market);
        tour.Press("WithCoins");
        tour.Until("a better price", () => Price() > before);
        tour.Picture("market");
        // Moves time to the end of the bonus instead of waiting for it. The price must then be
        // exactly the earlier one, and the countdown must be gone.
        tour.PassUntil(Me.GetBuildingTriggerBuffer(Market)!.EndTime);
        Tour.Expect(Price() == before && !tour.Reaches("_EffectTimeCount"), "The bonus has outlived its time.");
        PayAll(tour, "WithCoins");
        tour.Until("better paid store orders", () => Me.DetailData.StoreOrderTradeUpgrade > 0);
        tour.BackTo<TownMenuPanel>();
    }

    /// <summary>Invests in a group of resource buildings. Its name plate opens it, and can also be dragged like the ground.</summary>
    [Tour.Stop(25, Trip = Trip)]
    static void DigFaster(Tour tour)
    {
        // Finds the plate by its caption, which is looked up with Words instead of being written
        // out. The label's parent is what gets dragged and pressed.
        var plate = tour
            .World.FindAll<FloatingResBuildingInfo>()
            .Find(static board => board.label.Value == Words("ResGroup_Hills"))!
            .label.Object.Parent!;
        var from = TownCamera.Instance!.Transform.Position;
        tour.Hand.Drag(plate, new(-100, 0));
        // Gives a window that the drag opened by mistake time to appear before the next line
        // checks that there is none.
        tour.Rest(1);
        Tour.Expect(TownCamera.Instance.Transform.Position != from && !tour.Sees<ResourceBuilding>(), "A plate does not drag the town.");
        tour.Press(plate);
        tour.Until("the guide's word on materials", () => tour.Reaches("DialogpassLayer"));
        tour.Picture("hills");
        // Adds up the speeds of all resources, so the check need not know which of them the hills
        // produce.
        int Speed() => Me.DetailData.ResourcesProductionSpeed.Values.Sum();
        int before = Speed();
        PayAll(tour, "WithCoins");
        tour.Until("faster bins", () => Speed() > before);
        tour.BackTo<TownMenuPanel>();
    }

    // ---- requests

    static void Hear<T>(Tour tour, int id)
        where T : Component
    {
        // Looks the figure up on each call, as it may not exist yet. Null means that the event is
        // not held or has no trigger.
        TownDynamicEventTrigger? Figure() =>
            Me.GetTownEventInfo(id) is { } held ? TownController.Instance!.GetDynamicEventTrigger(held) : null;
        tour.Until("somebody with a request", () => Figure()?.Object.Get<BoxCollider>() != null);
        var camera = TownCamera.Instance!;
        // MoveCamera takes an offset, not a target: from x = 5 to a view point at x = 12 it gets
        // 7. The boards are then updated for the new view before the figure is pressed.
        camera.MoveCamera(Figure()!.ViewPoint - camera.Transform.Position);
        WindowFloatBoard.UpdateAllBoard();
        tour.Press(Figure()!.Object);
        tour.Until("the request", () => !tour.TakeNews() && tour.Sees<T>());
    }

    static void BeThanked(Tour tour, int id)
    {
        tour.Press("GetRewardBtn");
        // The event must be recorded as done and its panel closed, since the next steps need the
        // town's screen free.
        tour.Until("the thanks", () => !tour.TakeNews() && Me.HasDone(id) && !TownEventPanel.AnyOpen);
        tour.BackTo<TownMenuPanel>();
    }

    [Tour.Stop(30, Trip = Trip)]
    static void Help(Tour tour)
    {
        int buildings = Me.DetailData.BuildingInfos.Count;
        Hear<TownEventCoinPanel>(tour, WantsCoins);
        tour.Picture("coins");
        PayAll(tour, "CostBtn");
        BeThanked(tour, WantsCoins);

        Hear<TownEventSuppliesPanel>(tour, WantsSupplies);
        int Missing() => Me.GetTownEventInfo(WantsSupplies)!.Progresses.Count(static one => !one.IsSatisfied);
        // Keeps the count from the start of the pass and waits until it drops. With 3 missing, a
        // pass ends at 2 or fewer, and the loop ends at 0.
        while (Missing() is > 0 and var missing)
        {
            tour.Press("SubmitBtn");
            tour.Until("the delivery", () => Missing() < missing);
            tour.Picture("supplies");
        }
        BeThanked(tour, WantsSupplies);

        Hear<TownEventHeroQuestPanel>(tour, WantsHeroes);
        for (int place = 0; place < 2; place++)
        {
            // The index picks both the place and the hero's cell, so the second pass does not
            // press the same cell as the first. The cells are searched for again each time because
            // the list is opened anew.
            tour.Press(tour.World.FindAll<PrepareMemberCell>()[place].Object.Find("Place")!);
            tour.See<NewWindowHeroList>();
            tour.Rest(1);
            tour.Press(tour.World.FindAll<NewHeroCell>()[place].Object);
            tour.Press("BtnJoin");
            tour.Until("the team", () => !tour.Sees<NewWindowHeroList>());
        }
        tour.Picture("team");
        tour.Press("TeamOut");
        tour.Until("the departure", () => tour.Reaches("Hurry"));
        // Skips the journey by moving time to its end. This must come after the departure, which
        // the wait above confirms.
        tour.PassUntil(Me.GetTownEventInfo(WantsHeroes)!.Progresses[0].HeroQuestEndDateTime);
        tour.Picture("back");
        BeThanked(tour, WantsHeroes);
        Tour.Expect(Me.DetailData.BuildingInfos.Count == buildings + 2, "The pasture or the mine has not come.");
    }

    // ---- the bank and the task board

    static void VisitBank(Tour tour)
    {
        // The bank is reached by way of the map, so the town's screen must be in front when this
        // is called.
        tour.Press("Map");
        tour.Picture("map");
        tour.Press("Bank/Door");
        tour.See<WindowBank>();
    }

    [Tour.Stop(40, Trip = Trip)]
    static void Deposit(Tour tour)
    {
        VisitBank(tour);
        tour.Press("_btnInput");
        tour.Until("the deposit", () => !tour.TakeNews() && tour.Reaches("_btnAdvanceDrawDeposited"));
        tour.Picture("deposit");
        // Lets the whole term pass but leaves the money in the bank, because CollectInterest needs
        // a deposit that is due.
        tour.PassUntil(Me.BankDeposit!.EndTime!.Value);
        tour.Until("the coins to wake", () => tour.Reaches("_btnMaturityDrawDeposited") && !tour.Reaches("_txtLeftTime"));
        tour.BackTo<TownMenuPanel>();
    }

    /// <summary>
    /// Claims the first task's reward and then that of the set. Both must be ready to claim, as
    /// nothing here completes a task.
    /// </summary>
    static void ClaimSet(Tour tour, TaskGroup group)
    {
        var set = Me.DetailData.SetOf(group)!;
        tour.Press("TaskBoard/Tasks");
        tour.See<PanelTaskBoard>();
        tour.Picture("tasks");
        var cell = tour.World.FindAll<TaskBoardCell>().Find(cell => cell._taskgroup == group)!;
        tour.Press(cell.SubTaskGroup.GetAllBelow<TaskBoardSubCell>()[0].TaskDone);
        tour.Until("a task's reward", () => set.Tasks(Me.DetailData)[0].HaveGetRewards);
        tour.BackTo<PanelTaskBoard>();
        tour.Press(cell.GetRewardGroup);
        // The weekly reward can be exchanged before it is taken, so it needs extra steps in a
        // window of its own.
        if (group == TaskGroup.WeekTask)
            ChangeAndTake(tour, cell);
        tour.Until("the set's reward", () => Me.DetailData.SetsToClaim().All(other => other.TaskGroupType != group));
        tour.Picture("set-paid");
        tour.BackTo<TownMenuPanel>();
    }

    static void ChangeAndTake(Tour tour, TaskBoardCell week)
    {
        // The first visit to the exchange window is left without a choice. Only then are the gems
        // and the offered reward noted, so that the second visit can be checked for a new reward
        // at no cost.
        tour.Press("GetWeekReward/Change");
        tour.See<ChangeWeekReward>();
        tour.BackTo<GetWeekReward>();
        var (gems, offered) = (Me.Currency, week.getGroupTaskInfo!.Reward!.Target);
        tour.Press("GetWeekReward/Change");
        tour.Press("Freebtn");
        tour.Until("another reward", () => UIManager.TryGetWindow<GetWeekReward>()!.Icon.MyCurrentCmd!.Target != offered);
        Tour.Expect(Me.Currency == gems, "The first change was not free.");
        tour.Press("Take");
    }

    /// <summary>Checks that the next set of tasks arrives while the board is open.</summary>
    static void AwaitNextSet(Tour tour, TaskGroup group)
    {
        var end = Me.DetailData.SetOf(group)!.TaskEndDate;
        tour.Press("TaskBoard/Tasks");
        tour.See<PanelTaskBoard>();
        tour.PassUntil(end);
        // The later end date tells the new set from the old one, and the pattern also rejects a
        // missing set or one that is already paid.
        tour.Until("the next set", () => Me.DetailData.SetOf(group) is { HaveGetRewards: false } set && set.TaskEndDate > end);
        tour.BackTo<PanelTaskBoard>();
        tour.Picture($"next-{group}");
        tour.BackTo<TownMenuPanel>();
    }

    [Tour.Stop(50, Trip = Trip)]
    static void ClaimTasks(Tour tour)
    {
        // Each group is claimed before AwaitNextSet moves time past its end, because the next set
        // then takes its place.
        ClaimSet(tour, TaskGroup.DailyTask);
        ClaimSet(tour, TaskGroup.TownTask);
        AwaitNextSet(tour, TaskGroup.DailyTask);
        ClaimSet(tour, TaskGroup.WeekTask);
        AwaitNextSet(tour, TaskGroup.WeekTask);
    }

    // ---- the next game session

    [Tour.Stop(1010, Trip = Trip)]
    static void CollectInterest(Tour tour)
    {
        ToTown(tour);
        // Worked out before the draw, because the deposit is gone afterwards. With 1,000 coins, a
        // principal of 24,000 and a profit of 600, the player must end with exactly 25,600.
        long coins = Me.Coin + Me.BankDeposit!.Pricipal + Me.BankDeposit.ExpectProfit;
        VisitBank(tour);
        tour.Press("_btnMaturityDrawDeposited");
        tour.Until("the interest", () => Me.Coin == coins && Me.BankDeposit == null);
        tour.Picture("interest");
        tour.BackTo<TownMenuPanel>();
    }

    /// <summary>Drops the connection. The game then continues in the shop.</summary>
    static void LoseTheLine(Tour tour)
    {
        Netware.Instance.Close(true);
        tour.Press("Tp1_Button");
        Arrive<WindowShopMain>(tour);
        ToTown(tour);
    }

    static void LeaveAtOnce(Tour tour)
    {
        // Calls the controller directly instead of pressing the shop's button, so it also works
        // while a window or the curtain covers the screen.
        GameController.Instance.ChangeToShopScene();
        Arrive<WindowShopMain>(tour);
        ToTown(tour);
    }

    /// <summary>Checks that the town's screen is intact after a lost connection, and after the player leaves while a window loads.</summary>
    [Tour.Stop(1020, Trip = Trip)]
    static void GoRound(Tour tour)
    {
        Enter(tour, Hall);
        LoseTheLine(tour);
        tour.Press("Inn");
        tour.See<WindowInn>();
        LoseTheLine(tour);
        // No wait follows, so the player leaves while the visit is still under way. The next case
        // waits for the curtain first, to leave at a later moment of the opening.
        Building.Visit(Market);
        LeaveAtOnce(tour);
        TownController.Instance!.GetGroup(0)!.EnterBuilding();
        tour.Until("the curtain", tour.Sees<ShortCurtain>);
        LeaveAtOnce(tour);
        tour.Press("Inn");
        tour.Press("Leave");
        tour.BackTo<TownMenuPanel>();
        var from = TownCamera.Instance!.Transform.Position;
        tour.Hand.Drag(TownController.Instance!.GetBuilding(Hall)!.Object, new(900, 600));
        Tour.Expect(
            TownCamera.Instance.Transform.Position != from && TownCamera.Instance.Fullof(),
            "The camera does not pan within the land."
        );
        tour.Picture("edge");
        ToShop(tour);
    }
}
