namespace Morvex;

/// The main screen and the trade window over the furnished shop.
static class TradeSamples
{
    /// Something is being made, something is done, and one slot is free.
    [Sample] static void MainScreen()
    {
        ShopSamples.Enter(() =>
        {
            var player = ShopSamples.Furnished(4);
            var now = SystemClock.UtcNow;
            player.ProductSlots.Clear();
            player.ProductSlots.AddRange([
                new() { SlotIndex = 0, EquipmentDataID = 11, BeginTime = now.AddMinutes(-8), CompletionTime = now.AddMinutes(12) },
                new() { SlotIndex = 1, EquipmentDataID = 21, EquipmentQuality = Quality.Great, BeginTime = now.AddMinutes(-8), CompletionTime = now.AddMinutes(-1) }, new() { SlotIndex = 2 }]);
            return player;
        });
        var gamer = Gamer.Instance;
        gamer.DetailData.Energy = gamer.EnergyLimit * 2 / 3;
        ClientNotifier.Instance.NotifyAll(GameLogType.EnergyUpdate);
        gamer.SetExp(1840);
        UIManager.TryCloseWindow<PlayerLevelUP>();
        WindowShopMain.GetInstance()?.UpdateShow();
    }

    // a price is changed once; a cover then lies over both buttons
    [Sample(Idle = ["Raise"])] static void TradeBuyer() => Trade(ShoppingType.NPC_Buy_Inventory);
    [Sample(Idle = ["Raise"])] static void TradeHero() => Trade(ShoppingType.Hero_Buy_Inventory);
    [Sample] static void TradeSeller() => Trade(ShoppingType.NPC_Sale_Equipment);

    /// Just after the price was raised.
    [Sample(Idle = ["Lower", "Raise"])] static void TradeRaised()
    {
        TradeBuyer();
        SampleWorld.Settle(World.Instance, 0.5f);
        WindowSale.GetInstance()!.OnClickLoseThumbAction();
    }

    /// Nothing is in stock: he says what he likes.
    [Sample(Idle = ["Raise", "Accept"])] static void TradeLikings() => Trade(ShoppingType.NPC_Buy_OutOfInventory, _ => Gamer.Instance.SyncEquipments([]));

    /// What he wants is kept from sale.
    [Sample(Idle = ["Raise", "Accept"])] static void TradeLocked() => Trade(ShoppingType.NPC_Buy_Inventory, customer => Gamer.Instance.DetailData.LockedNotForSale.Add(customer.TradedItem));

    /// The price was raised, and nothing is in stock.
    [Sample(Idle = ["Lower", "Raise", "Accept"])] static void TradeSoldOut() => Trade(ShoppingType.NPC_Buy_OutOfInventory, customer =>
    {
        customer.incrPrice = true;
        Gamer.Instance.SyncEquipments([]);
    });

    [Sample] static void LevelUp()
    {
        ShopSamples.Enter(PlayerRecords.New);
        Gamer.Instance.Exp = ConfigCache.ShopKeeperSourceArray[5].Exp;
        Gamer.Instance.Init();
        Gamer.Instance.SetExp(ConfigCache.ShopKeeperSourceArray[6].Exp);
        SampleWorld.Settle(World.Instance, 2.5f);
    }

    [Sample] static void NewHero() => UnlockNewNPC.Open(true, ConfigCache.HeroSourceArray[1].SourceID);
    [Sample] static void NewWorker() => UnlockNewNPC.Open(false, ConfigCache.WorkerSourceArray[0].SourceID);
    [Sample] static void NewRobot() => UnlockRobot.Open();
    [Sample] static void SeniorSlots() => UnlockAdvSlot.OpenAdvProduct(true);

    [Sample] static void NotForSale()
    {
        var piece = Gamer.Instance.OwnEquipments[0];
        foreach (var quality in (Quality[])[Quality.Common, Quality.Great, Quality.Epic])
        {
            Gamer.Instance.AddEquipment(new() { DataID = piece.DataID, eQuality = quality }, GainSource.UnCategory);
            Gamer.Instance.DetailData.LockedNotForSale.Add(new(piece.DataID, quality));
        }
        PanelSetNotForSale.Open(piece.DataID);
    }

    static void Trade(ShoppingType kind, Action<CustomerInfo>? prepare = null)
    {
        ShopSamples.Enter(() => ShopSamples.Furnished(9));
        var gamer = Gamer.Instance;
        var stock = gamer.OwnEquipments.First(piece => piece is { eQuality: Quality.Great, Source.CantSale: false });
        bool hero = kind < ShoppingType.NPC_Buy_Inventory;
        var customer = CustomerInfo.NewInfoOfEquip(hero ? HumanType.Hero : HumanType.Civilian, hero ? ConfigCache.HeroSourceArray[1].SourceID : ConfigCache.CivilianSourceArray[0].SourceID, kind, stock.DataID, stock.eQuality);
        customer.CreateTime = default;
        customer.NpcBaseSellPrice = GameFormula.getEquipmentBasePrice(stock.DataID, stock.eQuality);
        gamer.DetailData.CurrentTask = null;            // who has done all tasks may recommend
        gamer.DetailData.Energy = gamer.EnergyLimit * 2 / 3;
        prepare?.Invoke(customer);
        gamer.AddCustomers([customer]);
        WindowSale.Open(customer);
    }
}
