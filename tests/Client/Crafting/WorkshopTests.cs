/*
 * Makes, collects and pays for pieces through the client's windows and checks the outcome against
 * the realm. There are two copies of the player: `house` changes and asks the realm's, `Me` is the
 * client's. The constructor prepares the realm's player and logs in through Enter; the tests then
 * press buttons, send requests through Netware or move the clock. Answers come later, so an Agree
 * or Until belongs between an action and the assertion about it. Tests that set
 * LocalPlayer.ContinueProductON, which keeps the recipe list open, switch it off again at their
 * end.
 */
namespace Morvex.Tests.Client;

/// <summary>A player makes things at the real windows, with the real realm behind them.</summary>
public sealed partial class WorkshopTests : StagedGameTests
{
    /// <summary>
    /// The same number names the recipe and the piece made from it.
    /// </summary>
    const int Sword = 11,
        Axe = 21;

    /// <summary>
    /// xUnit builds a new instance for each test case, so all of them begin with this player. The
    /// guides are marked as done before the login, which carries that to the client.
    /// </summary>
    public WorkshopTests(SampleStage stage)
        : base(stage)
    {
        house.Change(player, player =>
        {
            (player.Role.Name, player.DetailData.CurrentTask) = ("Ann", null);
            player.Guides.AddRange(TeachGuideInfo.AllDone());
        });
        Enter();
    }

    /// <summary>Logs in as after a start or a lost connection: no window is left, and all lists are sent again.</summary>
    void Enter()
    {
        line.LogIn(player, token);
        // Enter also runs while the main window is still open, not only after stage.Clear, and
        // must not open a second one.
        if (WindowShopMain.GetInstance() == null)
            WindowShopMain.Open();
        stage.Settle(0.5f);
    }

    /// <summary>
    /// The path serves twice, for the search and as the name in the failure message. The search is
    /// repeated on each try, so the object need not exist yet.
    /// </summary>
    void Press(string path) => Press(() => stage.Hand.Find(path), path);

    /// <summary>
    /// Waits until the object exists and the hand can reach it, then clicks. Reach reports what
    /// covers it, and the message is built only on failure, so it names the last obstacle. Unlike
    /// DoubleClick, this does not end with Agree: an assertion about the realm's answer needs its
    /// own wait.
    /// </summary>
    void Press(Func<SceneObject?> find, string what)
    {
        SceneObject? obstacle = null;
        line.Until(
            () => find() is { } thing && stage.Hand.Reach(thing, out obstacle) != null,
            () => $"{what} cannot be pressed: {obstacle} is in the way"
        );
        stage.Hand.Click(find()!);
        stage.Settle(0.8f);
    }

    /// <summary>
    /// The map is keyed by slot index, and the main window must be open. Look the widget up anew
    /// instead of keeping it over a login.
    /// </summary>
    static script_Template_CraftSlot Widget(int index) => WindowShopMain.GetInstance()!.ProductSlotMap[index];

    void PressSlot(int index = 0) => Press(() => Widget(index).Object.Find("Press"), "the slot");

    /// <summary>Clicks twice in quick succession. The second click hits whatever is there by then.</summary>
    void DoubleClick(string path)
    {
        Until(() => stage.Hand.FindReachable(path) != null, $"{path} cannot be pressed");
        DoubleClick(stage.Hand.FindReachable(path)!);
    }

    /// <summary>
    /// Ends with Agree, so the caller can assert at once, and each double click also checks that
    /// the second click has not driven the two sides apart.
    /// </summary>
    void DoubleClick(SceneObject button)
    {
        stage.Hand.DoubleClick(button);
        Agree();
    }

    /// <summary>
    /// Reads the realm's copy, for comparison with what `Me` holds.
    /// </summary>
    T Ask<T>(Func<Morvex.Realm.Player, T> question) => house.Ask(player, question);

    /// <summary>Waits until the realm has answered everything, and checks that both sides have the same records.</summary>
    void Agree()
    {
        // The exchange has to come first, or a request still under way would look like a
        // difference.
        line.Exchange();
        Assert.Equal(Ask(player => Books(player, player.ProductSlots)), Books(Me, Me.GetAllProductSlots));

        // Writes the records as one text, such as `slots 11 0` for a sword in the first of two
        // slots, so that a failure shows both sides readably. Pieces are sorted because their
        // order may differ; slots are compared in order. Of the materials, only wood is included.
        static string Books(IPlayerState who, IEnumerable<ProductSlotInfo> slots) =>
            $"{who.DetailData.LongCoin} coins, {who.DetailData.Currency} gems, {who.getResourceCount(ResourceType.MuLiao)} wood, slots {string.Join(' ', slots.Select(slot => slot.EquipmentDataID))}, "
            + $"pieces {string.Join(' ', who.OwnEquipments.Select(piece => $"{piece.DataID}{piece.eQuality}").Order())}, made {who.OwnBlueprints.Sum(recipe => recipe.ProduceCount)}";
    }

    /// <summary>Makes one item in each slot, beginning with the first.</summary>
    void Finish(params int[] items)
    {
        // Item i goes into slot i: Finish(Sword, Axe) puts the axe into slot 1. The slots must
        // exist and be free.
        for (int i = 0; i < items.Length; i++)
            Netware.Instance.RequestProduceEquipment(items[i], i);
        Agree();
        house.MoveClock(TimeSpan.FromMinutes(10));
        // TrueForAll is also true for an empty list. Without the Agree above, the wait could end
        // before the client knows of any work.
        Until(() => Me.GetProductingSlots().TrueForAll(slot => slot.EquipmentHasDone), "it is done");
        stage.Settle(1.5f);
    }

    /// <summary>Practice has raised its price, and customers pay that.</summary>
    [Fact]
    public void AFinishedPieceIsWorthWhatTheWorkshopSays()
    {
        using var entered = stage.Enter();
        stage.Open(Sample.Find("ShopStocked")!);
        var recipe = Me.GetUnlockedBlueprintInfo(14)!;
        var stages = recipe.Source!.Stages;
        // The count of the last stage brings the recipe past all its stages, which raises the
        // price.
        recipe.ProduceCount = stages[^1].LevelupProductCount;
        // Written straight into the client's record, without the realm. A completion time one
        // minute ago makes the piece count as finished.
        var slot = Me.GetAllProductSlots.First();
        (slot.EquipmentDataID, slot.CompletionTime) = (14, SystemClock.UtcNow.AddMinutes(-1));
        Panel_EquipmentJudgeView.Open(slot, closeonly: false, null, machineworker: false);
        stage.Settle(0.5f);
        int worth = GameFormula.getEquipmentPriceInDeatailShow(14, slot.EquipmentQuality, recipe);
        // Makes sure that the two prices differ. Otherwise a window showing the base price would
        // pass as well.
        Assert.True(worth > GameFormula.getEquipmentBasePrice(14, slot.EquipmentQuality));
        Assert.Contains(
            $"{worth:n0}",
            UIManager.TryGetWindow<Panel_EquipmentJudgeView>()!.Object.GetAllBelow<Text>().Select(text => text.Value)
        );
    }

    static bool Judging => UIManager.TryGetWindow<Panel_EquipmentJudgeView>() != null;
    static int Wood => Me.getResourceCount(ResourceType.MuLiao);

    /// <summary>
    /// Fetched anew on each use, so it follows the records when the realm's answer replaces them.
    /// </summary>
    ProductSlotInfo Slot => Me.GetProductSlot(0)!;
    int Owned => Me.getEquipmentCount(Sword);

    [Fact]
    public void AThingIsChosenMadeJudgedAndStored()
    {
        // Both are kept as starting values, because the assertions look at the change and not at
        // fixed amounts.
        int before = Owned,
            wood = Me.getResourceCount(ResourceType.MuLiao);
        SystemUIHelper.OpenProduce(0, (int)EquipmentType.Swords, true);
        stage.Settle(0.8f);
        Press("NewWindowProductList/BuildBtn");
        Until(() => Slot.EquipmentDataID == Sword, "the work has begun");
        stage.Settle(0.8f);
        // The list has closed by itself, as it is not kept open in this test.
        Assert.Null(NewWindowProductList.GetInstance());
        // The wood is paid when the work begins, not when the piece is collected.
        Assert.True(Me.getResourceCount(ResourceType.MuLiao) < wood);

        house.MoveClock(TimeSpan.FromMinutes(10));
        Until(() => Slot.EquipmentHasDone, "it is done");
        stage.Settle(1.5f);
        PressSlot();
        Press("Panel_EquipmentJudgeView/Take");
        Until(() => Owned == before + 1, "it lies in the storage");
        stage.Settle(1.5f);
        Assert.Equal(0, Slot.EquipmentDataID);
        Assert.Null(UIManager.TryGetWindow<Panel_EquipmentJudgeView>());
        Assert.Equal(1, Me.GetBlueprint(Sword)!.ProduceCount);
    }

    [Fact]
    public void GemsShortenTheWorkOnce()
    {
        Netware.Instance.RequestProduceEquipment(Sword, 0);
        Until(() => Slot.EquipmentDataID == Sword, "the work has begun");
        stage.Settle(1.5f);
        int gems = Me.Currency;
        // A press on a slot still at work asks about gems. The same press on a finished one,
        // below, opens the judgement.
        PressSlot();
        Press("UseGemConfirm/KBtn");
        Until(() => Slot.EquipmentHasDone, "it is done");
        PressSlot();
        Press("Panel_EquipmentJudgeView/Take");
        Until(() => Slot.EquipmentDataID == 0, "it lies in the storage");
        int held = 0;
        house.Change(player, player => held = player.DetailData.Currency);
        // One gem is gone on both sides: finishing cost it, and taking the piece cost nothing
        // more.
        Assert.Equal((gems - 1, gems - 1), (held, Me.Currency));
    }

    [Fact]
    public void OneMissingMaterialIsBoughtForItsPrice()
    {
        var (gems, price) = OpenSwordWithoutWood(inBin: false);
        Press("NewLackBuildPanel/Buy");
        DoubleClick("ExchangeProduceItem/KBtn");
        // Wood was at zero, so holding exactly the needed amount shows that the double click
        // bought once. Buying a single material does not begin the work.
        Assert.Equal((gems - price, Me.GetBlueprint(Sword)!.RequireResources[0].Value, 0), (Me.Currency, Wood, Slot.EquipmentDataID));
    }

    [Fact]
    public void ARefusedPurchaseOfAllThatIsMissingCanBeTriedAgain()
    {
        var (gems, price) = OpenSwordWithoutWood(inBin: false);
        // The gems vanish after the panel has opened, so the purchase fails although the panel was
        // opened with gems in hand.
        house.Change(player, player => player.DetailData.Currency = 0);
        Press("NewLackBuildPanel/BuyAll");
        DoubleClick("UseGemConfirm/KBtn");
        Assert.Equal((0, 0), (Me.Currency, Slot.EquipmentDataID));

        // Earn adds to the zero set above, which restores the old amount. The second try is then
        // measured against the same `gems`.
        house.Change(player, player => player.Earn(GainSource.GMGrant, gems: gems));
        Agree();
        UIManager.TryCloseWindow<WindowWarning>();
        stage.Settle(5);
        Press("NewLackBuildPanel/BuyAll");
        DoubleClick("UseGemConfirm/KBtn");
        // Unlike the purchase of one material, buying all also begins the sword.
        Assert.Equal((gems - price, Sword), (Me.Currency, Slot.EquipmentDataID));
    }

    [Fact]
    public void TwoFinishedAtOnceAreJudgedOneAfterTheOther()
    {
        Finish(Sword, Axe);
        int pieces = Me.OwnEquipments.Count;
        // BtnClick skips the hand and its waiting, so slot 0 is asked for twice and slot 1 once
        // before any answer can arrive.
        foreach (int slot in (int[])[0, 0, 1])
            Widget(slot).BtnClick();
        Netware.Instance.RequestEquipmentDone(Slot); // as after a refresh of the strip
        Agree();
        DoubleClick("Panel_EquipmentJudgeView/Take");
        // The double click has stored only the first piece. Its second click must not take the
        // other one, whose judgement is now showing.
        Assert.Equal((pieces + 1, true), (Me.OwnEquipments.Count, Judging));
        DoubleClick("Panel_EquipmentJudgeView/Take");
        Assert.Equal((pieces + 2, false, 0), (Me.OwnEquipments.Count, Judging, Me.GetProductingSlots().Count));
        // Complaints with these two beginnings are tolerated; any other fails the test.
        SampleStage.None(stage.Complaints.Where(text => !text.StartsWith("Wanna open") && !text.StartsWith("move into")));
    }

    /// <summary>The connection is lost either before the player's decision about the quality is sent, or before its answer arrives.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void ALineLostInTheMiddleOfACollectionCostsNothing(bool sent)
    {
        Finish(Sword);
        var (before, gems) = (Owned, Me.Currency);
        PressSlot();
        Until(() => Judging, "the judgement");
        // Read while the slot still holds the piece. Once it is collected, neither the offered
        // quality nor its price could be taken from there.
        var (offered, price) = (Slot.CostCurrencyQuality, GameCalculator.GetQualityUpgradeCost(Slot));
        Press("Panel_EquipmentJudgeView/Upgrade");
        if (!sent)
            Netware.Instance.Close(false);
        // Raised directly and not through Press, so that nothing is waited for between the
        // decision and the loss of the line.
        UIManager.TryGetWindow<UseGemConfirm>()!.KBtn.Click.Raise();
        if (sent)
            Netware.Instance.Disconnect();
        // If the decision was sent, this waits until the slot is no longer judged, because the
        // realm has handed the piece over. If not, it waits until the slot is judged, which the
        // opening of the judgement has caused.
        Until(() => Ask(player => player.ProductSlots[0].IsJudged) != sent, "the realm has heard what was sent");
        stage.Clear();
        Enter();
        // Nothing may have been taken or paid yet, and the same offer can still be accepted.
        if (!sent)
        {
            Assert.Equal((before, gems), (Owned, Me.Currency));
            PressSlot();
            Press("Panel_EquipmentJudgeView/Upgrade");
            DoubleClick("UseGemConfirm/KBtn");
        }
        Agree();
        // Both cases end alike: one more sword in the offered quality, paid once, and an empty
        // slot.
        Assert.Equal((before + 1, gems - price, offered, 0), (Owned, Me.Currency, Me.OwnEquipments[^1].eQuality, Slot.EquipmentDataID));
    }

    [Fact]
    public void CoinsThatAreMissingAreBoughtWithGems()
    {
        house.Change(player, player => (player.DetailData.LongCoin, player.DetailData.Currency) = (100, 50));
        Enter();
        // Names the whole sum needed. With 100 coins in hand, 500 are missing, and only those are
        // bought.
        SystemUIHelper.CreateWarning_ExchangeMoney(600, null);
        Press("KBtn");
        // Neither a negative nor an enormous amount may change the purse: it must hold 100 + 500 =
        // 600 coins, with the gems for 500 paid once.
        Netware.Instance.RequestExchangeCoin(-500);
        Netware.Instance.RequestExchangeCoin(int.MaxValue);
        var purse = (600L, 50 - GameCalculator.CoinPriceByCurrency(500));
        Agree();
        Assert.Equal(purse, Ask(player => (player.DetailData.LongCoin, player.DetailData.Currency)));
        Assert.Equal(purse, (Me.Coin, Me.Currency));
    }

    [Fact]
    public void ABagIsOpenedOnceAndNothingElseIs()
    {
        // This `Wood` is an item's id and hides the property of that name, so the amount of wood
        // is read with getResourceCount below.
        const int Purse = 4,
            Wood = 102;
        house.Change(player, player =>
            player.Items.AddRange([new() { SourceID = Wood, Count = 1 }, new() { SourceID = Purse, Count = 1 }])
        );
        Enter();
        int wood = Me.getResourceCount(ResourceType.MuLiao) + 50;
        // Of the five requests only the fourth counts. A count of -1 is refused, 2 is more than
        // the player has, the purse does not open this way, and the last comes when the bag is
        // used up. The gain is 50 wood, although the requests name another material.
        foreach (var (item, count) in ((int, int)[])[(Wood, -1), (Wood, 2), (Purse, 1), (Wood, 1), (Wood, 1)])
            Netware.Instance.UseItem(item, (int)ResourceType.Tong, count);
        Agree();
        Assert.Equal(wood, Ask(player => player.getResourceCount(ResourceType.MuLiao)));
        Assert.Equal((wood, 0, 1), (Me.getResourceCount(ResourceType.MuLiao), Me.GetMyItem(Wood)!.Count, Me.GetMyItem(Purse)!.Count));
    }

    [Fact]
    public void AFullStorageKeepsThePieceInItsSlot()
    {
        Finish(Sword, Sword);
        house.Change(player, player =>
        {
            // Leaves exactly one free space: a storage for 20 is filled up to 19. The loop does
            // nothing if that many pieces are there already.
            while (player.Equipments.Count < GameCalculator.getCurrentShopMaxInventory(player.DetailData) - 1)
                player.AddEquipment(Axe, Quality.Good, GainSource.GMGrant);
        });
        Agree();
        int before = Owned;
        foreach (int slot in (int[])[0, 1])
            Widget(slot).BtnClick(); // both assume that the last free space is theirs
        Press("Panel_EquipmentJudgeView/Take");
        PressSlot(1);
        Agree();
        // The first sword took the last space. The second opens no judgement and stays finished in
        // slot 1, so it is not lost.
        Assert.Equal((before + 1, false, true), (Owned, Judging, Widget(1).isCraftDone));

        NewWindowStorageList.OpenStorage(false);
        stage.Settle(0.5f);
        Press("NewWindowStorageList/Delete");
        Press("DPanel/Confirm");
        int pieces = Me.OwnEquipments.Count;
        DoubleClick("WindowWarning/Tp2_Button2");
        // The double click on the confirmation removes one piece, not two.
        Assert.Equal(pieces - 1, Me.OwnEquipments.Count);
        NewWindowStorageList.Close();
        PressSlot(1);
        Press("Panel_EquipmentJudgeView/Take");
        Agree();
        // One piece was deleted and one collected, so the count is back at `pieces` and both slots
        // are empty.
        Assert.Equal((pieces, 0), (Me.OwnEquipments.Count, Me.GetProductingSlots().Count));
    }

    /// <summary>Opens the sword's recipe without any wood in stock. Returns the gems held and the price of the missing wood.</summary>
    (int Gems, int Price) OpenSwordWithoutWood(bool inBin)
    {
        house.Change(player, player =>
        {
            // Change adds, so the negative of the stock brings it to zero.
            player.Change(ResourceType.MuLiao, -player.getResourceCount(ResourceType.MuLiao), GainSource.GMGrant);
            // Bins that are not placed offer nothing to collect, which leaves gems as the only way
            // to the wood.
            if (!inBin)
                foreach (var bin in player.DetailData.ResourceBinInfos)
                    bin.Placed = false;
        });
        stage.Clear();
        Enter();
        // The price covers the recipe's full amount, because no wood is left to count against it.
        int gems = Me.Currency,
            price = GameCalculator.ResourcePriceByCurrency(ResourceType.MuLiao, Me.GetBlueprint(Sword)!.RequireResources[0].Value);
        SystemUIHelper.OpenProduce(0, (int)EquipmentType.Swords, true);
        stage.Settle(0.5f);
        // Nothing begins without wood. The press leads to the panel that lists what is missing.
        Press("NewWindowProductList/BuildBtn");
        return (gems, price);
    }

    /// <summary>
    /// The second click finds the bins already emptied. The one message to be seen must still be
    /// that of the successful collection.
    /// </summary>
    [Fact]
    public void ADoubleClickOnTheBinsDoesNotEndInNothing()
    {
        OpenSwordWithoutWood(inBin: true);
        DoubleClick("NewLackBuildPanel/Reap");
        stage.Settle(1);
        var toasts = WindowFloatup.Instance!.Object.Children.Where(static toast => toast.Active);
        Assert.Equal([Words("Produce_ResourceCollected")], toasts.Select(static toast => toast.GetBelow<Text>()!.Value));
    }

    /// <summary>Behind the window, no icons fly to the shop's list, so it must not wait for them.</summary>
    [Fact]
    public void WhatAllBinsHeldStandsInTheShopsListAtOnce()
    {
        OpenSwordWithoutWood(inBin: true);
        Press("NewLackBuildPanel/Reap");
        stage.Settle(1);
        // The index is attached before hidden cells are dropped, so it remains the cell's place in
        // the list, which is also the number of its material.
        var list = WindowShopMain.GetInstance()!.NormalResourceList.Index().Where(cell => cell.Item.Object.Active).ToList();
        // Assert.All passes on an empty list, so the number of visible cells is checked first.
        Assert.True(list.Count > 1);
        Assert.All(list, cell => Assert.Equal($"{Me.getResourceCount((ResourceType)cell.Index)}", cell.Item.Text.Value));
    }

    [Theory, InlineData(true), InlineData(false)]
    public void MissingWoodComesFromTheBinOrForGems(bool inBin)
    {
        var (gems, price) = OpenSwordWithoutWood(inBin);
        Press(inBin ? "NewLackBuildPanel/Reap" : "NewLackBuildPanel/BuyAll");
        Agree();
        // After the bins are emptied, the player still has to start the work. The purchase starts
        // it by itself and only wants a confirmation.
        DoubleClick(inBin ? "NewLackBuildPanel/BuildBtn" : "UseGemConfirm/KBtn");
        Assert.Equal((Sword, 1, inBin ? gems : gems - price), (Slot.EquipmentDataID, Me.GetProductingSlots().Count, Me.Currency));
        Assert.True(NewLackBuildPanel.GetInstance() == null && NewWindowProductList.GetInstance() == null);
    }

    /// <summary>Bins work in whole seconds, so a fast one is quicker than its number per hour says.</summary>
    [Fact]
    public void WhoWaitsForWoodIsToldHowLongItTakes()
    {
        OpenSwordWithoutWood(inBin: true);
        // 1920 an hour is one in 1.875 seconds, which whole seconds turn into one each second: 8
        // wood would take 8 seconds, not 15. The bins start empty as of now, so nothing already
        // gathered shortens the wait.
        foreach (var bin in Me.PlacedBins(ResourceType.MuLiao))
            (bin.CurrentResource, bin.LastCalcResourceTime, bin.PerHourGetNumber) = (0, SystemClock.UtcNow, 1920);
        int seconds = Me.GetBlueprint(Sword)!.RequireResources[0].Value; // one in each
        NewLackBuildPanel.GetInstance()!.UpdateResource(new());
        Assert.Contains(
            MultiStringHelper.Format("Lack_Wait", TimeHelper.GetRemainTimeStrAuto(seconds)),
            NewLackBuildPanel.GetInstance()!.Object.GetAllBelow<LackBuildResCell>().Select(cell => cell.Advice.Value)
        );
    }

    /// <summary>The other clicks come before the realm has answered the first.</summary>
    [Theory, InlineData(true, 2), InlineData(false, 1)]
    public void EachPressMakesOneWhileTheListStays(bool stays, int made)
    {
        LocalPlayer.ContinueProductON = stays;
        SystemUIHelper.OpenProduce(0, (int)EquipmentType.Swords, true);
        stage.Settle(0.8f);
        // The button is looked up once and clicked twice with no pause, so the second click
        // reaches it even if the first has closed the list.
        var button = stage.Hand.FindReachable("NewWindowProductList/BuildBtn")!;
        Pointer.Click(button);
        Pointer.Click(button);
        stage.Settle(0.5f);
        Agree();
        // Switched off before the assertion, so that a wrong count does not leave the list kept
        // open for later tests.
        LocalPlayer.ContinueProductON = false;
        Assert.Equal(made, Me.GetProductingSlots().Count);
    }

    [Fact]
    public void AListThatIsKeptOpenFillsSlotAfterSlotAndCollects()
    {
        // Adds a third slot behind 0 and 1. The login that follows brings it to the client.
        house.Change(player, player => player.ProductSlots.Add(new() { SlotIndex = 2 }));
        stage.Clear();
        Enter();
        LocalPlayer.ContinueProductON = true;
        SystemUIHelper.OpenProduce(0, (int)EquipmentType.Swords, true);
        stage.Settle(0.5f);
        var strip = PanelContinueProduct.GetInstance()!;
        // The width follows the number of slots: for three it is 216 + 10 + 30 = 256.
        Assert.Equal((false, 3 * 72 + 2 * 5 + 30), (strip.opened, strip.FrameTF.Size.X));
        // One press more than there are slots. The fourth must make nothing, and the strip shows
        // the full slots.
        for (int i = 0; i < 4; i++)
        {
            Press("NewWindowProductList/BuildBtn");
            Agree();
        }
        Assert.Equal((3, true), (Me.GetProductingSlots().Count, strip.opened));
        // With nothing finished and nothing pressed, the strip closes by itself within this time.
        stage.Settle(6);
        Assert.False(strip.opened);
        house.MoveClock(TimeSpan.FromMinutes(10));
        Until(() => Slot.EquipmentHasDone, "it is done");
        stage.Settle(8);
        Assert.True(strip.opened); // as long as finished pieces wait
        Press("PanelContinueProduct/CloseBtn");
        stage.Settle(2);
        Assert.False(strip.opened);
        Press("PanelContinueProduct/OpenBtn");
        Press("PanelContinueProduct/Press");
        Press("Panel_EquipmentJudgeView/Take");
        Agree();
        stage.Settle(1.5f);
        // Two slots still show their piece, and the one just emptied stands last.
        Assert.Equal([true, true, false], strip.Object.GetAllBelow<script_Template_CraftSlot>().Select(slot => slot.Obj_Product.Active));
        stage.Settle(6);
        Assert.True(strip.opened); // the player has opened it
        LocalPlayer.ContinueProductON = false;
        NewWindowProductList.Close();
        Assert.Null(PanelContinueProduct.GetInstance());
    }

    [Fact]
    public void ACollectedPieceMovesNoRowUnderTheHandAndAFullWorkshopShowsItsSlots()
    {
        LocalPlayer.ContinueProductON = true;
        Finish(Sword, Axe);
        SystemUIHelper.OpenProduce(0, (int)EquipmentType.Swords, true);
        stage.Settle(0.5f);
        NewWindowProductList.GetInstance()!.SubTabGroup[0].DoSelect(0);
        stage.Settle(0.5f);
        int[] before = Rows();
        // Takes the lowest of the two finished recipes, the one with the most rows above it to
        // jump over if the list were sorted again.
        int last = Array.FindLastIndex(before, id => id is Sword or Axe);
        Press("NewWindowProductList/BuildBtn");
        stage.Settle(1);
        Assert.True(PanelContinueProduct.GetInstance()!.opened);

        Netware.Instance.RequestEquipmentDone(Me.GetAllProductSlots.First(slot => slot.EquipmentDataID == before[last]));
        Agree();
        Press("Panel_EquipmentJudgeView/Take");
        Agree();
        stage.Settle(1);
        // The rows are joined into text because arrays inside a tuple are compared by reference,
        // not by content.
        Assert.Equal((1, string.Join(' ', before)), (Me.GetBlueprint(before[last])!.ProduceCount, string.Join(' ', Rows())));
        NewWindowProductList.Close();
        // Opened with -1 instead of a type, the list must come back with the same rows, and so it
        // must after a change of tab and back.
        SystemUIHelper.OpenProduce(0, -1, true);
        stage.Settle(0.5f);
        Assert.Equal(string.Join(' ', before), string.Join(' ', Rows()));
        foreach (int tab in (int[])[1, 0])
            NewWindowProductList.GetInstance()!.Maintab.DoSelect(tab);
        stage.Settle(0.5f);
        Assert.Equal(string.Join(' ', before), string.Join(' ', Rows()));
        LocalPlayer.ContinueProductON = false;

        // The cells are ordered by where they stand, top to bottom and then left to right, because
        // the order of the collection need not be the visible one.
        static int[] Rows() =>
            [
                .. NewWindowProductList
                    .GetInstance()!
                    .MainLSR.Cells.OrderByDescending(cell => cell.Transform.LocalPosition.Y)
                    .ThenBy(cell => cell.Transform.LocalPosition.X)
                    .Select(cell => cell.Get<NewEquipmentViewCell>()!.EquipmentID),
            ];
    }

    [Fact]
    public void WhoMakesSeveralOfWhatLiesFarDownScrollsThereOnce()
    {
        house.Change(player, player =>
        {
            // Twelve swords make the list long enough to be scrolled down by 200.
            foreach (var row in ConfigCache.EquipmentConfig.Equipments.Where(static row => row.Type == EquipmentType.Swords).Take(12))
                player.LearnBlueprint(row.SourceID, GainSource.GMGrant);
            player.Blueprints.ForEach(static recipe => recipe.ProduceCount = 1);
        });
        stage.Clear();
        Enter();
        NewWindowProductList.Open(0, (int)EquipmentType.Swords);
        stage.Settle(0.5f);
        // A list closed for a second opens where it was left. After a minute and a half, or when a
        // recipe was learned meanwhile, it begins at the top.
        Assert.Equal(200, After(1));
        Assert.Equal(0, After(90));
        Assert.Equal(0, After(1, Learn)); // shows the new recipe instead

        // Returns where the list begins if it was scrolled down and then closed for this long.
        float After(float seconds, Action? meanwhile = null)
        {
            View().Offset = new(0, 200);
            stage.Settle(0.5f);
            NewWindowProductList.Close();
            // Runs while the list is closed, so that what it changes is news when the list opens
            // again.
            meanwhile?.Invoke();
            stage.Settle(seconds);
            NewWindowProductList.Open(0, -1);
            stage.Settle(0.5f);
            return View().Offset.Y;
        }

        void Learn()
        {
            house.Change(player, static player => player.LearnBlueprint(Axe + 1, GainSource.GMGrant));
            // The client must have heard of the recipe before the list opens, or there would be
            // nothing new to show.
            line.Exchange();
            stage.Clear();
        }

        static ScrollView View() => NewWindowProductList.GetInstance()!.MainLSR.Object.Get<ScrollView>()!;
    }

    /// <summary>Double-clicks random buttons of the workshop. After each, client and realm must have the same records.</summary>
    [Fact, Trait("Category", "slow")]
    public void DoubleClicksAnywhereLeaveBothSidesAgreed()
    {
        house.Change(player, player =>
        {
            player.Earn(GainSource.GMGrant, coins: 5000, gems: 500);
            player.AddExp(ConfigCache.ShopKeeperSourceArray[3].Exp);
            // Brings the wood to exactly 10, whatever was there: from 37 it adds -27.
            player.Change(ResourceType.MuLiao, 10 - player.getResourceCount(ResourceType.MuLiao), GainSource.GMGrant);
        });
        stage.Clear();
        Enter();
        // The fixed seed repeats the same choices, so a failure can be run again.
        var (random, minutes, screen) = (new Random(1), 0, WindowShopMain.GetInstance()!);
        for (int step = 0; step < 400; step++)
        {
            // The topmost window that claims all input is the one to press in. Without one, it is
            // the main screen.
            var top = UIManager.Instance!.OpenedWindows.LastOrDefault(window => window.InputType == UIWindowInputType.Sole)?.WindowInst
                ?? screen.Object;
            // Each chance is drawn only if those before it failed. On the main screen 1/8 of the
            // steps open the storage, 7/64 the recipes and 49/256 move the clock, by one minute
            // more each time; the rest press buttons. With a window open, all steps press buttons.
            if (top == screen.Object && random.Next(8) == 0)
                NewWindowStorageList.OpenStorage(false);
            else if (top == screen.Object && random.Next(8) == 0)
                SystemUIHelper.OpenProduce(0, (int)EquipmentType.Axes, true);
            else if (top == screen.Object && random.Next(4) == 0)
                house.MoveClock(TimeSpan.FromMinutes(++minutes));
            else
            {
                var among = top == screen.Object ? screen.obj_crafting : top;
                // Only what the hand can reach counts. Tabs are let through one time in ten, since
                // they would otherwise take many of the clicks.
                var buttons = among
                    .GetAllBelow<Button>()
                    .Select(button => button.Object)
                    .Concat(among.GetAllBelow<LongPress>().Select(slot => slot.Object))
                    .Where(button => stage.Hand.Reach(button) != null && (button.GetAbove<NewTabCell>() == null || random.Next(10) == 0))
                    .ToList();
                // Half the time, press the main button or close the window, or nothing would ever be made.
                if (random.Next(2) == 0 && (Styled("button.primary") ?? Styled("close")) is { } wanted)
                    buttons = [wanted];
                // With nothing in reach, the step passes without a click.
                if (buttons.Count > 0)
                    DoubleClick(buttons[random.Next(buttons.Count)]);

                SceneObject? Styled(string style) => buttons.Find(button => button.Get<Button>()?.Style == style);
            }
            stage.Settle(0.4f);
        }
        // Shows that the random clicks have really made something, so the agreement was not
        // reached by doing nothing.
        Assert.True(Me.ProduceCount > 0);
        SampleStage.None(stage.Complaints.Where(text => !text.StartsWith("Wanna open") && !text.StartsWith("move into")));
    }

    [Fact]
    public void ARefusedSlotLeavesTheStripAgain()
    {
        house.Change(player, player => player.AddExp(ConfigCache.ShopKeeperSourceArray[2].Exp));
        stage.Clear();
        Enter();
        int slots = Me.ProductQueueCapacity;
        house.Change(player, player => player.DetailData.LongCoin = 0);
        // The client believes it can pay while the realm knows of no coins, so the purchase is
        // sent and refused there. The Agree inside DoubleClick also demands that this false amount
        // has been put right.
        Me.Coin = 100_000;
        WindowShopMain.GetInstance()!.CraftSlotAdd_BtnOnclick();
        DoubleClick("WindowSlotWarning/CoinPay");
        // Neither the capacity nor the number of visible slots may keep the one that was refused.
        Assert.Equal(
            (slots, slots),
            (Me.ProductQueueCapacity, WindowShopMain.GetInstance()!.ProductSlotMap.Values.Count(slot => slot.Object.Active))
        );
    }

    [Fact]
    public void APieceOfFurnitureThatTheRealmRefusesIsBackWhereItStood()
    {
        var bin = Me.DetailData.ResourceBinInfos[0];
        // The old place is noted before the bin is moved, in the client's record only, onto the
        // desk. That place is taken, which is why the realm refuses it.
        var (desk, before) = (Me.OwnDecorations[0], (bin.Row, bin.Column));
        (bin.Row, bin.Column) = (desk.Row, desk.Column);
        Netware.Instance.RequestUpdateLocation(bin);
        // The bin is fetched from the list again on each try, because the answer may replace the
        // object held in `bin`.
        Until(() => Me.DetailData.ResourceBinInfos[0] is var now && (now.Row, now.Column) == before, "it is back");
        Agree();
    }
}
