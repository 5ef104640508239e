namespace Morvex;

/// <summary>The main screen and the trade window over the furnished shop.</summary>
static class TradeSamples
{
    [Sample]
    static void MainScreen() => ShopSamples.Enter(() => Veteran.WithShop(4));

    // the price can be changed only once: a cover then lies over both buttons
    [Sample(Idle = ["Raise"])]
    static void TradeBuyer() => Trade(ShoppingType.NPC_Buy_Inventory);

    [Sample(Idle = ["Raise"])]
    static void TradeHero() => Trade(ShoppingType.Hero_Buy_Inventory);

    [Sample(Idle = ["Raise"])]
    static void TradeInFever() =>
        Trade(ShoppingType.NPC_Buy_Inventory, static _ =>
            (Me.DetailData.InExcitMode, Me.DetailData.ExcitedEndTime) = (1, SystemClock.UtcNow.AddSeconds(43))
        );

    [Sample]
    static void TradeSeller() => Trade(ShoppingType.NPC_Sale_Equipment);

    /// <summary>Just after the price was raised.</summary>
    [Sample(Idle = ["Lower", "Raise"])]
    static void TradeRaised()
    {
        TradeBuyer();
        SampleWorld.Settle(World.Instance, 0.5f);
        WindowSale.GetInstance()!.OnClickLoseThumbAction();
    }

    /// <summary>Nothing is in stock, so the window shows what the customer likes.</summary>
    [Sample(Idle = ["Raise", "Accept"])]
    static void TradeLikings() => Trade(ShoppingType.NPC_Buy_OutOfInventory, _ => Me.SyncEquipments([]));

    /// <summary>The wanted item isn't for sale.</summary>
    [Sample(Idle = ["Raise", "Accept"])]
    static void TradeLocked() => Trade(ShoppingType.NPC_Buy_Inventory, customer => Me.DetailData.LockedNotForSale.Add(customer.TradedItem));

    /// <summary>The price was raised, and nothing is in stock.</summary>
    [Sample(Idle = ["Lower", "Raise", "Accept"])]
    static void TradeSoldOut() => Trade(ShoppingType.NPC_Buy_OutOfInventory, customer =>
        {
            customer.incrPrice = true;
            Me.SyncEquipments([]);
        });

    /// <summary>The wanted item is finished, but still in its slot.</summary>
    [Sample(Idle = ["Raise", "Accept"])]
    static void TradeStillInSlot() => Trade(ShoppingType.NPC_Buy_OutOfInventory, customer =>
        {
            Me.SyncEquipments([]);
            var slot = Me.GetAllProductSlots[0];
            (slot.EquipmentDataID, slot.CompletionTime) = (customer.TradedItem.DataID, SystemClock.UtcNow);
        });

    /// <summary>A guide to other items that could be offered. Its speech doesn't cover them.</summary>
    [Sample(Idle = ["Lower", "Raise", "Accept"])]
    static void GuideToSoldOut() => Trade(ShoppingType.NPC_Buy_OutOfInventory, customer =>
        {
            customer.wannaEquipmentQuality = Quality.Common; // the shop can make that
            Me.SyncEquipments([.. Me.OwnEquipments.Where(piece => piece.DataID != customer.TradedItem.DataID)]);
            Me.ResetGuide(14);
        });

    /// <summary>The same guide for a new player, who has few other items.</summary>
    [Sample(Idle = ["Lower", "Raise", "Accept"])]
    static void GuideToSoldOutEarly() => Trade(ShoppingType.NPC_Buy_OutOfInventory, customer =>
        {
            customer.wannaEquipmentQuality = Quality.Common;
            Me.SyncEquipments([
                .. Me.GoodsFor(customer)
                    .Where(piece => piece.DataID != customer.TradedItem.DataID)
                    .DistinctBy(piece => piece.DataID)
                    .Take(2),
            ]);
            Me.ResetGuide(14);
        });

    [Sample]
    static void LevelUp()
    {
        ShopSamples.Enter(() =>
        {
            var player = PlayerRecords.New();
            player.Detail.CurrentTask!.DataID = 48;
            player.Exp = ConfigCache.ShopKeeperSourceArray[5].Exp;
            return player;
        });
        Me.Init();
        Me.SetExp(ConfigCache.ShopKeeperSourceArray[6].Exp);
        SampleWorld.Settle(World.Instance, 2.5f);
    }

    [Sample]
    static void NewHero() => UnlockNewNPC.Open(true, ConfigCache.HeroSourceArray[1].SourceID);

    [Sample]
    static void NewWorker() => UnlockNewNPC.Open(false, ConfigCache.WorkerSourceArray[0].SourceID);

    [Sample]
    static void NewRobot() => UnlockRobot.Open();

    [Sample]
    static void SeniorSlots() => UnlockAdvSlot.OpenAdvProduct(true);

    [Sample]
    static void NotForSale()
    {
        var piece = Me.OwnEquipments[0];
        foreach (var quality in (Quality[])[Quality.Common, Quality.Great, Quality.Epic])
        {
            Me.AddEquipment(new() { DataID = piece.DataID, eQuality = quality }, GainSource.UnCategory);
            Me.DetailData.LockedNotForSale.Add(new(piece.DataID, quality));
        }
        PanelSetNotForSale.Open(piece.DataID);
    }

    static void Trade(ShoppingType kind, Action<CustomerInfo>? prepare = null)
    {
        ShopSamples.Enter(() => Veteran.WithShop(9));
        var gamer = Me;
        var stock = gamer.OwnEquipments.First(piece => piece is { eQuality: Quality.Great, Source.CantSale: false });
        bool hero = kind < ShoppingType.NPC_Buy_Inventory;
        var customer = CustomerInfo.NewInfoOfEquip(
            hero ? HumanType.Hero : HumanType.Civilian,
            hero ? ConfigCache.HeroSourceArray[1].SourceID : ConfigCache.CivilianSourceArray[0].SourceID,
            kind,
            stock.DataID,
            stock.eQuality
        );
        customer.CreateTime = default;
        customer.NpcBaseSellPrice = GameFormula.getEquipmentBasePrice(stock.DataID, stock.eQuality);
        prepare?.Invoke(customer);
        gamer.AddCustomers([customer]);
        WindowSale.Open(customer);
    }
}
