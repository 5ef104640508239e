using System.Numerics;

namespace Morvex.Tests.Client;

/// <summary>What one person does in the shop.</summary>
public sealed class CustomerTests(SampleStage stage) : IClassFixture<SampleStage>
{
    static void Open(params CustomerInfo[] customers) => SampleCrowd.Open(4, customers);

    static CustomerInfo Buyer(int hero, int wish = 11, Quality quality = Quality.Common) =>
        CustomerInfo.NewInfoOfEquip(HumanType.Hero, hero, ShoppingType.Hero_Buy_Inventory, wish, quality);

    ShopingHero Find(CustomerInfo customer) => NPCController.GetInstance()!.getShoppingHero(customer)!;

    ShopingHero Arrive(CustomerInfo customer)
    {
        var hero = Find(customer);
        Assert.True(
            stage.World.RunUntil(() => hero.State != ShopingHero.Status.Entering, 120, 0.05f),
            $"{hero.Object.Name} never arrived."
        );
        stage.Settle(0.5f);
        return hero;
    }

    [Fact]
    public void WhoWantsNothingSaysSoAndGoes()
    {
        using var entered = stage.Enter();
        var customer = Buyer(1, wish: 0);
        Open(customer);
        var hero = Arrive(customer);
        Assert.True(hero.FloatShoppingIcon is { DialogFrame.Active: true, DialogText.Value.Length: > 2 });
        Assert.DoesNotContain(customer, Me.DetailData.CustomerInfos);
        Assert.Contains(stage.Complaints, text => text.Contains("RefuseTradeWithHero"));
        Assert.True(stage.World.RunUntil(() => hero.Gone, 120, 0.05f));
    }

    [Fact]
    public void WhoWaitedInTheShopStandsThereWhenThePlayerComesBack()
    {
        using var entered = stage.Enter();
        var customer = Buyer(1);
        Open(customer);
        var before = Arrive(customer).Transform.Position;
        NPCController.GetInstance()!.RemoveAllCustomer();
        stage.Settle(0.1f);
        NPCController.GetInstance()!.UpdateGenerateVisitor();
        stage.Settle(1);
        Assert.Equal((before, ShopingHero.Status.Shopping), (Find(customer).Transform.Position, Find(customer).State));
        Assert.True(Find(customer).FloatShoppingIcon!.MainFrame.Active);
    }

    [Fact]
    public void AfterAFeverNobodyWhoStandsInTheShopIsSentOut()
    {
        using var entered = stage.Enter();
        CustomerInfo[] crowd = [.. Enumerable.Range(1, 8).Select(hero => Buyer(hero))];
        Open(crowd);
        var people = NPCController.GetInstance()!;
        int limit = Me.GetVisitorLimit();
        Assert.InRange(limit, 1, crowd.Length - 1);
        foreach (var customer in crowd.Skip(limit))
            new SceneObject("guest", people.Object).Add<ShopingHero>().Init(customer, ShopController.Instance!.Shop);
        var guests = stage.World.FindAll<ShopingHero>();
        Assert.True(stage.World.RunUntil(() => guests.TrueForAll(guest => guest.State == ShopingHero.Status.Shopping), 200, 0.05f));
        guests.ForEach(guest => guest.Object.Destroy());
        people.RemoveAllCustomer();
        stage.Settle(0.1f);
        people.UpdateGenerateVisitor();
        Assert.Equal(crowd.Length, people.ShopingHeros.Count);
    }

    [Fact]
    public void ANewSkinChangesTheFigureAndNotTheWay()
    {
        using var entered = stage.Enter();
        var customer = Buyer(2);
        Open(customer);
        var hero = Find(customer);
        Assert.True(stage.World.RunUntil(() => hero.Agent.HasPath, 20, 0.05f));
        stage.World.Run(0.3f, 0.05f);
        var (at, aim, figure) = (hero.Transform.Position, hero.Agent.Destination, hero.Object.GetBelow<ModelView>());
        var record = Me.GetHero(2)!;
        record.AvatarID = record.AvatarID == 0 ? 1 : 0;
        Gamer.DelegateOnHeroInfoChanged.Raise(call => call(record));
        SampleWorld.Settle(stage.World, 0);
        Assert.True(figure!.Gone);
        Assert.Equal(aim, hero.Agent.Destination);
        Assert.True(Vector3.Distance(at, hero.Transform.Position) < 1);
        Assert.Equal(ShopingHero.Status.Shopping, Arrive(customer).State);
    }

    [Fact]
    public void WhoWaitsLooksAroundEveryFifteenSeconds()
    {
        using var entered = stage.Enter();
        var customer = Buyer(1);
        Open(customer);
        var hero = Arrive(customer);
        var animator = hero.Object.GetBelow<Animator>()!;
        bool LooksAround() => animator.Current == "idle02";
        for (int time = 0; time < 2; time++)
        {
            Assert.False(stage.World.RunUntil(LooksAround, 10, 0.05f));
            Assert.True(stage.World.RunUntil(LooksAround, 6, 0.05f));
            stage.World.RunUntil(() => animator.Current == "idle", 5, 0.05f);
        }
    }

    [Fact]
    public void TheBubbleKnowsTheStock()
    {
        using var entered = stage.Enter();
        var piece = Me.OwnEquipments.First(one =>
            Me.HasEquipmentToSell(one.DataID, one.eQuality, true) > 0
            && Me.GetUnlockedBlueprintInfo(one.DataID)?.CanBuildQuality >= one.eQuality
        );
        var customer = Buyer(3, piece.DataID, piece.eQuality);
        Open(customer);
        var icon = Arrive(customer).FloatShoppingIcon!;
        Assert.True(icon is { haveEquipment: true, MainFrame.Active: true, EquipmentIcon.Color.A: 1 });

        // Sold-out goods are shown faintly, and are wanted in the best quality that the shop can make.
        Me.SyncEquipments([]);
        stage.World.Frame(0);
        Assert.True(icon is { haveEquipment: false, EquipmentIcon.Color.A: < 1 });
        Assert.Equal(Me.GetUnlockedBlueprintInfo(piece.DataID)!.CanBuildQuality, customer.wannaEquipmentQuality);

        icon.entererror();
        string complaint = icon.DialogText.Value;
        icon.outerror();
        Assert.Equal(complaint, icon.DialogText.Value); // one at a time
        icon.CloseDialog(true);
        Assert.True(icon is { MainFrame.Active: true, DialogFrame.Active: false });
    }

    [Fact]
    public void WithoutAFreeCellTheyWaitOutsideUntilThereIsOne()
    {
        using var entered = stage.Enter();
        Open(Buyer(1), Buyer(2), Buyer(3), Buyer(4));
        var shop = ShopController.Instance!.Shop;
        var holders = new SceneObject("holders", shop.Object);
        var people = NPCController.GetInstance()!;
        people.ShopKeeper!.Object.Destroy();
        people.Cat!.Object.Destroy();
        stage.World.Frame(0);
        for (int row = 0; row < shop.Row; row++)
        for (int column = 0; column < shop.Column; column++)
            shop.SetGridCharacter(shop.GetGridCenterWorldPos(row, column), new SceneObject("holder", holders).Add<Walker>());

        // Each says why, and says it for long enough to be read.
        var said = people.ShopingHeros.ToDictionary(hero => hero, _ => new List<string>());
        for (int second = 0; second < 60; second++)
        {
            stage.Settle(1);
            foreach (var (hero, lines) in said)
                if (hero.FloatShoppingIcon is { DialogFrame.Active: true } icon)
                    lines.Add(icon.DialogText.Value);
        }
        Assert.All(said, one =>
            Assert.True(one is { Key.State: ShopingHero.Status.Entering, Value: [var first, _, var third, ..] } && first == third)
        );
        Assert.All(said.Keys, hero => Assert.False(shop.IsInShop(hero.Transform.Position)));

        holders.Destroy();
        Assert.All(said.Keys, hero => Assert.True(Arrive(hero.TheShoppingHeroInfo).FloatShoppingIcon!.MainFrame.Active));
    }

    [Fact]
    public void BesideTheShopWhoWantsNothingGoesByHimself()
    {
        using var entered = stage.Enter();
        var nobody = Buyer(1);
        nobody.wannaEquipmentDataID = 0;
        Open(nobody, Buyer(2));
        LocalPlayer.CustomerON = false;
        NPCController.GetInstance()!.RemoveAllCustomer();
        WindowShopMain.GetInstance()!.CheckSimpleListAdded_Customer();
        stage.Settle(1);
        LocalPlayer.CustomerON = true;
        Assert.Equal([2], Me.DetailData.CustomerInfos.Select(customer => customer.PeopleDataID));
    }

    [Fact]
    public void WhoHasNoFigureCanBeServedAllTheSame()
    {
        using var entered = stage.Enter();
        var skin = ConfigCache.CivilianSourceArray[0].Avatars[0];
        string prefab = skin.Prefab;
        skin.Prefab = "Assets/Prefabs/NPC/nobody.prefab";
        try
        {
            var faceless = CustomerInfo.NewInfoOfEquip(
                HumanType.Civilian,
                ConfigCache.CivilianSourceArray[0].SourceID,
                ShoppingType.NPC_Buy_Inventory,
                11,
                Quality.Common
            );
            Open(faceless);
            var hero = Arrive(faceless);
            Assert.True(hero is { Gone: false, State: ShopingHero.Status.Shopping, FloatShoppingIcon.MainFrame.Active: true });
            Assert.Same(StandIn.Instance.Model, hero.Object.GetBelow<ModelView>()!.Model);
            Assert.Contains(faceless, Me.DetailData.CustomerInfos);
        }
        finally
        {
            skin.Prefab = prefab;
        }
    }

    [Fact]
    public void EveryStreetLeadsFromTheShopToAllItsPoints()
    {
        using var entered = stage.Enter();
        var (way, lost) = (new WalkPath(), new List<string>());
        foreach (var row in ConfigCache.ShopSourceArray.DistinctBy(row => row.SceneFile))
        {
            stage.Clear();
            SampleCrowd.Open(Array.IndexOf(ConfigCache.ShopSourceArray, row));
            var (street, from) = (ShopController.Instance!.Context!, NPCController.GetInstance()!.ShopKeeper!.Transform.Position);
            foreach (
                var point in (Transform[])[.. street.EntryPoints, .. street.EntryPointsFix, .. street.WaitEnterPoints, street.InnEnter]
            )
                if (!stage.World.Walking.FindPath(from, point.Position, way) || way.Status != PathStatus.Complete)
                    lost.Add($"{row.SceneFile}: {point.LocalPosition}");
        }
        SampleStage.None(lost);
    }

    [Fact]
    public void AfterAChangeOfStreetTheSamePeopleComeAgain()
    {
        using var entered = stage.Enter();
        var (first, second) = (Buyer(1), Buyer(2));
        Open(first);
        Arrive(first);
        Me.DetailData.CustomerInfos.Add(second);
        NPCController.GetInstance()!.UpdateGenerateVisitor();
        stage.Settle(3);
        Assert.True(Find(second).Agent.HasPath);
        ShopController.Instance!.ChangeShopSceneLevel(ConfigCache.ShopSourceArray[5].SceneFile);
        stage.Settle(1);
        Assert.Equal(ShopingHero.Status.Shopping, Find(first).State); // he had come in already
        Assert.Same(Find(first).FloatShoppingIcon, Assert.Single(stage.World.FindAll<FloatingShoppingIcons>()));
        Assert.All((CustomerInfo[])[first, second], customer => Assert.True(Arrive(customer).FloatShoppingIcon!.MainFrame.Active));
        Assert.Single(stage.World.FindAll<Shopkeeper>());
        Assert.Single(stage.World.FindAll<CatBehavior>());
        SampleStage.None(stage.Complaints);
    }

    [Theory, InlineData(true), InlineData(false)]
    public void WhoBringsAnOrderLeavesByItsAnswer(bool accepted)
    {
        using var entered = stage.Enter();
        Open();
        var order = SampleCrowd.Order(2);
        Me.DetailData.StoreOrderInfos = [order];
        var people = NPCController.GetInstance()!;
        Assert.True(people.UpdateStoreOrderNpc());
        Assert.False(people.UpdateStoreOrderNpc());
        stage.Settle(0.5f);
        var customer = people.GetOrderNpcModel(2)!.Object.GetAbove<StoreOrderNPC>()!;
        Assert.True(stage.World.RunUntil(() => customer.State == StoreOrderNPC.Status.WaitingAccept, 120, 0.05f));
        stage.Settle(0.5f);
        Assert.Matches("^0[12]:", customer.FloatShoppingIcon!._leftTimes.Value);
        if (accepted)
            Me.AcceptStoreOrder(order);
        else
            Me.RefuseStoreOrder(order);
        Assert.Equal(accepted, WindowShopMain.GetInstance()!.StoreOrderFlag.Active);
        var last = Vector3.Zero;
        Assert.True(
            stage.World.RunUntil(
                () =>
                {
                    if (!customer.Gone)
                        last = customer.Transform.Position;
                    return customer.Gone;
                },
                120,
                0.05f
            )
        );
        var scene = ShopController.Instance!;
        Assert.True(
            accepted
                ? Vector3.Distance(last, scene.InnEnter!.Position) < 1
                : scene.Context!.EntryPoints.Any(point => Vector3.Distance(last, point.Position) < 1)
        );
    }

    [Fact]
    public void BesideTheShopEverybodyIsServedOnceAndFollowed()
    {
        using var entered = stage.Enter();
        var better = Veteran.WithShop(4).Equipments.First(piece => piece.eQuality > Quality.Common); // the shop has one of each, so none of common quality
        var (first, second) = (Buyer(1, better.DataID), Buyer(2));
        Open(first);
        StoreOrderInfo[] orders = [SampleCrowd.Order(1), SampleCrowd.Order(2)];
        Me.DetailData.StoreOrderInfos = [.. orders];
        LocalPlayer.CustomerON = false;
        SettingsChanged();
        stage.World.Frame(0);
        var list = SimpleCustomerList.Instance!;
        Assert.All(orders, order => Assert.True(SimpleCustomerList.isContainStoreOrder(order)));
        foreach (var order in orders)
            Me.RefuseStoreOrder(order);
        Pass(4);
        Assert.Empty(NPCController.GetInstance()!.ShopingHeros);
        Assert.Equal(1, SimpleCustomerList.CustomerCount);
        Assert.True(first.wannaEquipmentQuality > Quality.Common); // wants the quality that the shop has
        NPCController.GetInstance()!.RecoverAllCustomer();
        Assert.Equal(1, SimpleCustomerList.CustomerCount);

        Me.RemoveCustomer(first);
        Me.DetailData.CustomerInfos.Add(second);
        Gamer.DelegateOnRemoveCustomerInfo.Raise(call => call(first, ShoppingResultType.Satisfy));
        stage.World.Run(1, 0.05f);
        var cell = list.Object.GetAllBelow<SimpleCustomerCell>().Find(one => one.isActived)!;
        cell.Clicked();
        Assert.Null(WindowSale.GetInstance()); // still on the way
        Pass(4);
        Assert.Equal(0, SimpleCustomerList.CustomerCount);
        Pass(15);
        Assert.True(SimpleCustomerList.ExistCustomer(second));
        DeviceClock.Instance.Offset = default;

        LocalPlayer.CustomerON = true;
        SettingsChanged();
        Assert.Null(SimpleCustomerList.Instance);
        Assert.NotNull(Find(second));

        static void SettingsChanged()
        {
            if (LocalPlayer.CustomerON)
                NPCController.GetInstance()!.RecoverAllCustomer();
            else
                NPCController.GetInstance()!.RemoveAllCustomer();
            WindowShopMain.GetInstance()!.CheckSimpleListAdded_Customer();
        }
    }

    /// <summary>Moves the server's clock forward by this many seconds.</summary>
    void Pass(double seconds)
    {
        DeviceClock.Instance.Offset += TimeSpan.FromSeconds(seconds);
        stage.World.Run(0.5f, 0.1f);
    }

    [Fact]
    public void EverybodyGetsTheKeeperThatHeAskedFor()
    {
        using var entered = stage.Enter();
        var builder = ShopkeeperView.GetInstance();
        var got = new List<(string Who, int Corners)>();
        void Ask(string who, int body)
        {
            builder.OnBuildNpcDone = (figure, _) => got.Add((who, figure.Get<ModelView>()!.Model!.Positions.Length));
            builder.LoadHero(body, 0, -1, 0, -1, 0, false, is_woman: true);
        }
        Ask("usual", -1);
        Ask("robe", 13);
        Ask("no such part", 4711);
        for (int i = 0; i < 100 && got.Count < 3; i++)
            stage.Settle(0.1f);
        Assert.Equal(["usual", "robe", "no such part"], got.Select(one => one.Who));
        Assert.Equal(got[0].Corners, got[2].Corners);
        Assert.NotEqual(got[0].Corners, got[1].Corners);
    }

    [Fact]
    public void TheKeeperGreetsOnceInAWhile()
    {
        using var entered = stage.Enter();
        Open();
        stage.Settle(0.5f);
        var keeper = NPCController.GetInstance()!.ShopKeeper!;
        var clips = new List<string?>();
        void Greet()
        {
            keeper.SayHi(keeper.Transform.Position + new Vector3(3, 0, 1));
            stage.World.RunUntil(() => keeper.Object.GetBelow<Animator>()!.Current is "hi01" or "hi02", 3, 0.05f);
            clips.Add(keeper.Object.GetBelow<Animator>()!.Current);
            stage.World.Run(4, 0.05f);
        }
        Greet();
        Greet();
        Assert.True(clips[0] is "hi01" or "hi02");
        Assert.False(clips[1] is "hi01" or "hi02");
    }
}
