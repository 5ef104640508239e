namespace Morvex;

public static partial class RouteTable
{
    static void RouteCrafting(IMessageRoutes on)
    {
        RouteBlueprints(on);
        RouteProduction(on);
        RouteMachine(on);
        RouteWorkshops(on);
    }

    static void RouteBlueprints(IMessageRoutes on)
    {
        on.On(CraftingMessages.InitBlueprints, blueprints => Me.InitBlueprints(blueprints));
        on.On(CraftingMessages.UpdateBlueprint, blueprint =>
        {
            if (blueprint != null)
                Me.RenewBlueprint(blueprint);
        });
        on.On(CraftingMessages.UnlockBlueprint, UnlockBlueprint);
        on.On(CraftingMessages.UpgradeBlueprintsInfo, UpgradeBlueprint);
        on.On(CraftingMessages.BluePrintsToCurrency, done =>
        {
            if (done)
                Tell(GameLogType.BluePrintsToCurrency);
        });
    }

    static void RouteProduction(IMessageRoutes on)
    {
        on.On(CraftingMessages.InitProductSlots, slots => Me.InitProductSlots(slots));
        on.On(CraftingMessages.ProductSlotError, slots =>
        {
            StopAskingToBuild();
            CloseProduction();
            Me.InitProductSlots(slots);
            RefreshProductSlots();
        });
        on.On(CraftingMessages.SyncProductInfo, info =>
        {
            if (Me.GetProductSlot(info.SlotIndex) is not { } slot)
                return;
            slot.EquipmentDataID = info.EquipmentDataID;
            slot.EquipmentQuality = info.EquipmentQuality;
            slot.BeginTime = info.BeginTime;
            slot.CompletionTime = info.CompletionTime;
            Tell(GameLogType.SyncProducingEquipment, new(slot.SlotIndex, slot));
        });
        on.On(CraftingMessages.JudgedProductInfo, (machine, index, judged, forGems) =>
        {
            if (FindSlot(machine, index) is not { } slot)
                return;
            (slot.EquipmentQuality, slot.JudgeQuality, slot.CostCurrencyQuality) = (judged, judged, forGems);
            Tell(GameLogType.JudgeProducingEquipment, new(slot, machine));
        });
        on.On(CraftingMessages.ProductEquipmentDone, ProductEquipmentDone);
        on.On(CraftingMessages.BuyLacResForProductDone, () =>
            ClientNotifier.Instance.Notify<NewLackBuildPanel>(GameLogType.BuyLackResForProductDone, new())
        );
        on.On(CraftingMessages.ProductingItemNotFind, RefreshProductSlots);
        on.On(CraftingMessages.NoMoreStorage, () =>
        {
            RefreshProductSlots();
            ClientUi.Instance.Toast(ClientUi.Text("NoSpaceToGetNewItem"));
        });
        on.On(CraftingMessages.ProduceEquipmentCanStart, BeginProduction);
        on.On(CraftingMessages.ProduceEquipmentCannotStart, reason =>
        {
            StopAskingToBuild();
            ClientUi.Instance.Toast(ClientUi.Text(reason is >= 0 and <= 4 ? $"CntProduct_{reason}" : "CntProduct_N"));
        });
        on.On(CraftingMessages.UpgradeProductSlotResult, (done, index) =>
        {
            if (!done || Me.GetProductSlot(index) is not { } slot)
                return;
            slot.SlotLevel = 1;
            AudioManager.TryPlaySFX(AudioManager.sound_complete);
            Tell(GameLogType.SyncProducingEquipment, new(index, slot));
        });
    }

    static void RouteMachine(IMessageRoutes on)
    {
        on.On(CraftingMessages.MachineSlotError, slots =>
        {
            StopAskingToBuild();
            CloseProduction();
            Me.UpdateMachineWorkerSlots(slots);
        });
        on.On(CraftingMessages.SyncQueueProductSlots, slots => Me.UpdateMachineWorkerSlots(slots));
        on.On(CraftingMessages.BuyQueueProductSlotResult, (done, slot) =>
        {
            if (done && slot != null)
                Me.BuyMachineWorkerSlots(slot);
            ClientUi.Instance.Toast(ClientUi.Text(done ? "BuyVip_Succeed" : "ErrorInfo_BuyFail"));
            if (done)
                ClientNotifier.Instance.Notify<PanelMachine>(GameLogType.NewMachineSlotAdded, new());
        });
        on.On(CraftingMessages.UpdateMachineWorkerInfo, machine =>
        {
            Me.UpdateQueueMachineInfo(machine);
            Tell(GameLogType.MachineInfoUpdated);
        });
    }

    static void RouteWorkshops(IMessageRoutes on)
    {
        on.On(CraftingMessages.RenewWorkerInfo, worker => Me.UpdateWorkerInfo(worker));
        on.On(CraftingMessages.BuyWorkspace_Done, room =>
        {
            Tell(GameLogType.BuyWorkspace_Done);
            Me.UpdateWorkspaceInfo(room);
            ShopController.Instance?.UpdateWorkspace(room.DataID);
        });
        on.On(CraftingMessages.BuyWorkspace_Fail, () => Tell(GameLogType.BuyWorkspace_Fail));
    }

    static ProductSlotInfo? FindSlot(bool machine, int index) => machine ? Me.GetMachineQueueSlot(index) : Me.GetProductSlot(index);

    static void UnlockBlueprint(GainSource reason, BlueprintsInfo blueprint)
    {
        StatisticsMgr.OnGetBlueprint(blueprint.EquipmentDataID, GainSourceHelper.Parse((int)reason));
        GetNewBluePrint.Open(blueprint.EquipmentDataID, levelup: false);
        if (blueprint.HasUnlock)
            ProduceFavoriteAndHistory.AddNewBluePrint(blueprint.EquipmentDataID);
        Me.RenewBlueprint(blueprint);
        if (blueprint.HasUnlock && blueprint.GetEquipmentType() is { } type)
            Me.CheckEquipType(type);
        Tell(GameLogType.GotNewBlueprints);
        Tell(GameLogType.NewBluePrintAddToProductList);
    }

    /// <summary>Updates a recipe that has reached a new stage, and announces the stage unless it taught another recipe.</summary>
    static void UpgradeBlueprint(BlueprintsInfo blueprint)
    {
        if (Me.GetUnlockedBlueprintInfo(blueprint.EquipmentDataID) is not { } held)
            return;
        (held.ProduceCount, held.LastProduceTime) = (blueprint.ProduceCount, blueprint.LastProduceTime);
        (held.SellCount, held.LastSellTime, held.SellPriceCount) = (blueprint.SellCount, blueprint.LastSellTime, blueprint.SellPriceCount);
        if (held.TheCurstage is { } stage && stage.BoundsType != ProductStageBoundsType.GainBlueprint)
            GetNewBluePrint.Open(held.EquipmentDataID, levelup: true);
        Tell(GameLogType.NewBluePrintAddToProductList);
    }

    static void ProductEquipmentDone(bool machine, int index)
    {
        if (FindSlot(machine, index) is not { } slot)
            return;
        int equipment = slot.EquipmentDataID;
        if (Me.GetUnlockedBlueprintInfo(equipment) is { } blueprint)
        {
            blueprint.ProduceCount++;
            blueprint.LastProduceTime = slot.BeginTime;
        }
        slot.EquipmentDataID = 0;
        Tell(GameLogType.GatherProduceDoneEquipment, new(index, machine, equipment));
    }
}
