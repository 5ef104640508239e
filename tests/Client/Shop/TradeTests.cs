namespace Morvex.Tests.Client;

/// <summary>A player trades at the real windows, with the real realm behind them.</summary>
public sealed class TradeTests : StagedGameTests
{
    const int Sword = 11,
        Axe = 21,
        Sefa = 1;

    public TradeTests(SampleStage stage)
        : base(stage)
    {
        Host.Set(new ClientUi()); // the trade needs no shop around it
    }

    /// <summary>Enters the game with one customer at the desk, some energy and everything that bargaining needs.</summary>
    CustomerInfo Enter(ShoppingType kind, int item = Sword, Quality quality = Quality.Common, Action<Morvex.Realm.Player>? prepare = null)
    {
        house.Change(player, player =>
        {
            player.BriefData.FeatureUnlocked.Add(Feature.UnlockChangePriceInSale);
            (player.DetailData.CurrentTask, player.DetailData.Energy) = (null, player.EnergyLimit() / 2);
            // neither the naming nor a guide may interrupt
            player.Role.Name = "Ann";
            player.Guides.Clear();
            player.Guides.AddRange(TeachGuideInfo.AllDone());
            var customer = CustomerInfo.NewInfoOfEquip(HumanType.Civilian, Sefa, kind, item, quality);
            (customer.CreateTime, customer.NpcBaseSellPrice) = (default, 100);
            player.DetailData.CustomerInfos = [customer];
            prepare?.Invoke(player);
        });
        line.LogIn(player, token);
        stage.Settle(0.2f);
        return Me.GetCustomer(Sefa, HumanType.Civilian)!;
    }

    /// <summary>Clicks a button. If it's covered, calls its handler directly, which must change nothing.</summary>
    void Press(string button)
    {
        var target = stage.Hand.Find("WindowSale/" + button)!;
        if (stage.Hand.Reach(target) != null)
            stage.Hand.Click(target);
        else
            target.Get<Button>()!.Click.Raise();
        stage.Settle(0.8f);
    }

    sealed record State(long Coins, int Gems, int Energy, int Exp, string Stock, string Customers);

    static State Of(IPlayerState player) =>
        new(
            player.DetailData.LongCoin,
            player.DetailData.Currency,
            player.DetailData.Energy,
            player.Exp,
            string.Join(' ', player.OwnEquipments.Select(piece => $"{piece.DataID}:{piece.eQuality}").Order()),
            string.Join(
                ' ',
                player
                    .DetailData.CustomerInfos.Select(customer =>
                        $"{customer.PeopleDataID}:{customer.TradedItem}:{customer.incrPrice}:{customer.decrPrice}"
                    )
                    .Order()
            )
        );

    /// <summary>Waits until the client has the same state as the realm, and returns it.</summary>
    State Agreed()
    {
        State? realm = null;
        Until(
            () =>
            {
                house.Change(player, player => realm = Of(player));
                return realm == Of(Me);
            },
            $"Both agree.\nRealm:  {realm}\nClient: {Of(Me)}"
        );
        return realm!;
    }

    /// <summary>Every way in which a price can change, with the coins earned. The sword is worth 19, and the seller asks for 100.</summary>
    [Theory]
    [InlineData(ShoppingType.NPC_Buy_Inventory, "Accept", 19)]
    [InlineData(ShoppingType.NPC_Buy_Inventory, "Raise Accept", 23)]
    [InlineData(ShoppingType.NPC_Buy_Inventory, "Raise Raise Lower Accept", 23)]
    [InlineData(ShoppingType.NPC_Buy_Inventory, "Lower Accept", 14)]
    [InlineData(ShoppingType.NPC_Buy_Inventory, "Raise Refuse", 0)]
    [InlineData(ShoppingType.NPC_Buy_Inventory, "Lower Refuse", 0)]
    [InlineData(ShoppingType.NPC_Sale_Equipment, "Accept", -100)]
    [InlineData(ShoppingType.NPC_Sale_Equipment, "Raise Raise Raise Raise Raise Raise Accept", -57)]
    [InlineData(ShoppingType.NPC_Sale_Equipment, "Raise Raise Refuse", 0)]
    public void EveryBargainEndsAlikeOnBothSides(ShoppingType kind, string presses, int earned)
    {
        var customer = Enter(kind);
        var before = Agreed();
        WindowSale.Open(customer);
        stage.Settle(0.5f);
        foreach (string press in presses.Split(' '))
            Press(press);
        Assert.Null(WindowSale.GetInstance());
        Until(() => Me.DetailData.CustomerInfos.Count > 1, "the next customers");
        var after = Agreed();
        Assert.Equal(earned, after.Coins - before.Coins);
        bool buys = customer.isBuyOrSale,
            refused = presses.EndsWith("Refuse");
        Assert.Equal(
            before.Stock.Split(' ').Length
                + (
                    refused ? 0
                    : buys ? -1
                    : 1
                ),
            after.Stock.Split(' ').Length
        );
        Assert.Equal(buys && !refused ? 4 : 0, after.Exp - before.Exp);
        if (refused)
            Assert.Equal(before.Energy, after.Energy);
    }

    [Fact]
    public void ARecommendedPieceTakesTheOthersPlace()
    {
        var customer = Enter(ShoppingType.NPC_Buy_Inventory, prepare: player => player.AddEquipment(Axe, Quality.Epic, GainSource.GMGrant));
        var before = Agreed();
        WindowSale.Open(customer);
        stage.Settle(0.5f);
        var cells = WindowSale.GetInstance()!._panelTradeRecommend._cellRecommendEquipments;
        var epic = cells.Find(cell => cell is { EquipmentSourceID: Axe, EquipmentQuality: Quality.Epic })!;
        int cost = epic.EnergyCost;
        epic.BtnOnClick();
        epic.BtnOnClick(); // on its way already
        Assert.Equal(new EquipmentKey(Axe, Quality.Epic), customer.TradedItem);
        Assert.Equal(before.Energy - cost, Me.DetailData.Energy);
        stage.Settle(0.2f); // and has not landed yet
        Assert.True(WindowSale.GetInstance()!.DuringEquipmentChange);
        Press("Accept");
        Assert.Equal(42, Agreed().Coins - before.Coins);
        Assert.Equal(0, Me.HasEquipmentToSell(Axe, Quality.Epic, true));
    }

    [Fact]
    public void WhatHeCameForIsNoRecommendation()
    {
        const int otherAxe = 22,
            recommendTwice = 13;
        var customer = Enter(ShoppingType.NPC_Buy_Inventory, Axe, prepare: player =>
        {
            player.AddEquipment(otherAxe, Quality.Common, GainSource.GMGrant);
            player.DetailData.CurrentTask = new() { DataID = recommendTwice, GroupType = TaskGroup.MainTask };
        });
        Netware.Instance.RequestRecommendTradeWithHero(customer, otherAxe, Quality.Common);
        Netware.Instance.RequestRecommendTradeWithHero(customer, Axe, Quality.Common);
        stage.Settle(0.5f);
        house.Change(player, player =>
        {
            Assert.Equal(Axe, player.DetailData.CustomerInfos.Find(one => one.PeopleDataID == Sefa)!.recommendEquipmentDataID);
            Assert.Equal(1, player.DetailData.CurrentTask!.Progress);
        });
    }

    /// <summary>No window lets the player recommend such an item, but the realm can't rely on that.</summary>
    [Fact]
    public void NobodyIsTalkedIntoWhatHeNeverTakes()
    {
        var customer = Enter(ShoppingType.NPC_Buy_Inventory);
        var likings = customer.GetCivilianSource()!.EquipmentsHobby;
        var strange = ConfigCache.EquipmentConfig.Equipments.First(row =>
            !row.CantSale && !Array.Exists(likings, one => one.Equipment == row.Type)
        );
        house.Change(player, player => player.AddEquipment(strange.SourceID, Quality.Common, GainSource.GMGrant));
        var before = Agreed();
        Netware.Instance.RequestRecommendTradeWithHero(customer, strange.SourceID, Quality.Common);
        stage.Settle(0.5f);
        Assert.Equal(before, Agreed());
    }

    [Fact]
    public void EnergyThatLacksCanBeBoughtForGems()
    {
        WindowSale.Open(
            Enter(ShoppingType.NPC_Buy_Inventory, prepare: player => (player.DetailData.Energy, player.DetailData.Currency) = (0, 100))
        );
        var before = Agreed();
        stage.Settle(0.5f);
        WindowSale.GetInstance()!._panelTradeRecommend._cellRecommendEquipments[0].BtnOnClick();
        stage.Settle(0.5f);
        Assert.Equal(before, Of(Me));
        stage.Hand.Click(UIManager.TryGetWindow<ExchangeProduceItem>()!.KBtn.Object);
        Assert.Equal(before with { Energy = Me.EnergyLimit, Gems = before.Gems - Me.EnergyLimit }, Agreed());
    }

    /// <summary>In an empty shop, even full energy wouldn't be enough.</summary>
    [Fact]
    public void EnergyThatTheShopCannotHoldIsNotSold()
    {
        const int dearAxe = 28;
        WindowSale.Open(Enter(ShoppingType.NPC_Buy_Inventory, prepare: player =>
            {
                player.AddEquipment(dearAxe, Quality.Common, GainSource.GMGrant);
                player.Decorations.ForEach(piece => piece.Placed = piece.ID == 1);
                (player.DetailData.Energy, player.DetailData.Currency) = (0, 100);
            }));
        stage.Settle(0.5f);
        var sale = WindowSale.GetInstance()!;
        sale._panelTradeRecommend._cellRecommendEquipments.Find(cell => cell.EquipmentSourceID == dearAxe)!.BtnOnClick();
        stage.Settle(0.5f);
        Assert.Null(UIManager.TryGetWindow<ExchangeProduceItem>());
        var toasts = WindowFloatup.Instance!.Object.Children.Where(toast => toast.Active);
        Assert.Equal([ClientUi.Text("Sale_LimitTooLow")], toasts.Select(toast => toast.GetBelow<Text>()!.Value));
    }

    /// <summary>The realm's stock, prices and energy count, whatever the client believes.</summary>
    [Fact]
    public void WhatTheRealmRefusesIsTakenBack()
    {
        var customer = Enter(ShoppingType.NPC_Buy_Inventory);
        house.Change(player, player =>
        {
            player.Equipments.Clear();
            player.DetailData.Energy = 0;
        });
        WindowSale.Open(customer);
        stage.Settle(0.5f);
        Press("Raise");
        Until(() => WindowSale.GetInstance() == null, "an outdated window closes");
        Assert.Equal(0, Agreed().Energy);
        Me.SyncEquipments([new() { DataID = Sword }]);
        WindowSale.Open(customer);
        stage.Settle(0.5f);
        Press("Accept");
        var after = Agreed();
        Assert.Equal((0, ""), (after.Exp, after.Stock));
        Assert.NotNull(Me.GetCustomer(Sefa, HumanType.Civilian));
    }

    /// <summary>The connection is lost before the request, or between the request and its answer.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ASaleOnALostLineIsPaidOnce(bool arrives)
    {
        var customer = Enter(ShoppingType.NPC_Buy_Inventory);
        var before = Agreed();
        WindowSale.Open(customer);
        stage.Settle(0.5f);
        Press("Raise");
        Agreed();
        if (!arrives)
            Netware.Instance.Close(false);
        WindowSale.GetInstance()!.OnClickAcceptTrade();
        Assert.Equal(before.Coins + 23, Me.Coin);
        if (arrives)
        {
            line.LoseAnswers();
            Netware.Instance.Close(false);
        }
        var old = Me;
        line.Connect();
        Netware.Instance.RequestReconnect();
        Until(() => Me != old && Me.UserID == player, "back");
        stage.Settle(0.7f); // the shop is set up again behind the loading screen
        Assert.Equal(before.Coins + (arrives ? 23 : 0), Agreed().Coins);

        WindowSale.Open(customer); // who may still be there, with the same wish at the raised price
        stage.Settle(0.5f);
        Assert.Equal(arrives, WindowSale.GetInstance() == null);
        if (!arrives)
            Press("Accept");
        var after = Agreed();
        Assert.Equal((before.Coins + 23, before.Stock.Split(' ').Length - 1), (after.Coins, after.Stock.Split(' ').Length));
    }

    [Theory]
    [InlineData(ShoppingType.NPC_Buy_Inventory, "Accept Accept Refuse Raise", 19)]
    [InlineData(ShoppingType.NPC_Buy_Inventory, "Lower Lower Refuse Refuse Accept", 0)]
    [InlineData(ShoppingType.NPC_Sale_Equipment, "Accept Accept Raise", -100)]
    public void PressesInOneFrameCountOnce(ShoppingType kind, string presses, int earned)
    {
        var customer = Enter(kind);
        var before = Agreed();
        WindowSale.Open(customer);
        WindowSale.Open(customer);
        stage.Settle(1);
        foreach (var button in presses.Split(' ').Select(name => stage.Hand.Find("WindowSale/" + name)!.Get<Button>()!).ToList())
            button.Click.Raise();
        stage.Settle(0.5f);
        Assert.Null(WindowSale.GetInstance());
        var after = Agreed();
        Assert.Equal((earned, earned == 0 ? 0 : 1), (after.Coins - before.Coins, after.Energy - before.Energy));
    }

    [Fact]
    public void TheWindowClosesWhenItsCustomerGoes()
    {
        var customer = Enter(ShoppingType.NPC_Buy_Inventory);
        var before = Agreed();
        WindowSale.Open(customer);
        stage.Settle(0.5f);
        Press("Raise");
        var window = WindowSale.GetInstance()!;
        // what happens when a customer has to leave without being served
        Me.RemoveCustomer(customer);
        Netware.Instance.RequestRefuseTradeWithHero(customer);
        Assert.Null(WindowSale.GetInstance());
        window.OnClickAcceptTrade(); // the late answer to a question about coins
        Assert.Equal(before with { Customers = "" }, Agreed() with { Customers = "" });
    }

    [Fact]
    public void GoodsThatGoMeanwhileCanBeNeitherSoldNorOffered()
    {
        var customer = Enter(ShoppingType.NPC_Buy_Inventory);
        WindowSale.Open(customer);
        stage.Settle(0.5f);
        var window = WindowSale.GetInstance()!;
        Assert.True(window._panelTradeRecommend._objRecommendGroup.Active);
        house.Change(player, player =>
        {
            foreach (var piece in player.Equipments.ToList())
                player.RemoveEquipment(piece, GainSource.ProductEquipmentAsMaterial);
        });
        var before = Agreed();
        Assert.True(window._panelTradeOperation._SellBtn_Disable.Active);
        Assert.False(window._panelTradeRecommend._objRecommendGroup.Active);
        Press("Accept");
        Assert.Equal(before, Of(Me));

        house.Change(player, player => player.AddEquipment(Sword, Quality.Common, GainSource.NormalProduct));
        Agreed();
        Press("Accept");
        Assert.Equal(before.Coins + 19, Agreed().Coins);
    }

    [Fact]
    public void ALockedPieceIsSoldOnlyWhenItIsGivenFree()
    {
        var customer = Enter(ShoppingType.NPC_Buy_Inventory, prepare: player =>
            player.DetailData.LockedNotForSale.Add(new(Sword, Quality.Common))
        );
        var before = Agreed();
        WindowSale.Open(customer);
        stage.Settle(0.5f);
        Press("Accept");
        Assert.Equal(before, Of(Me));
        Press("flagobj");
        stage.Hand.Click(Assert.Single(UIManager.TryGetWindow<PanelSetNotForSale>()!.CellList).LockFlag);
        PanelSetNotForSale.Close();
        stage.Settle(0.5f);
        Assert.False(WindowSale.GetInstance()!._panelTradeEquipment.Lock.flagobj.Active);
        Press("Accept");
        Assert.Equal(before.Coins + 19, Agreed().Coins);
    }

    [Fact]
    public void PeopleWhoHaveJustComeInAreLeftAlone()
    {
        var customer = Enter(ShoppingType.NPC_Buy_Inventory);
        foreach (var (seconds, fever, opens) in new[] { (9, false, false), (6, true, true), (4, true, false), (11, false, true) })
        {
            (Me.DetailData.InExcitMode, Me.DetailData.ExcitedEndTime) = (fever ? 1 : 0, SystemClock.UtcNow.AddMinutes(1));
            customer.CreateTime = SystemClock.UtcNow.AddSeconds(-seconds);
            WindowSale.Open(customer);
            stage.Settle(0.2f);
            Assert.Equal(opens, WindowSale.GetInstance() != null);
            WindowSale.Close();
        }
    }

    [Fact]
    public void EnergyStaysWithinItsLimits()
    {
        int limit = Me.EnergyLimit;
        foreach (
            var (before, change, done, after) in new[]
            {
                (3, -4, false, 3),
                (3, -3, true, 0),
                (limit - 1, 5, true, limit),
                (limit, 5, true, limit),
            }
        )
        {
            Me.DetailData.Energy = before;
            Assert.Equal((done, after), (Me.TryChangeEnergy(change), Me.DetailData.Energy));
        }
        Me.EnergyChange(-limit - 20);
        Assert.Equal(0, Me.DetailData.Energy);
    }
}
