/*
 * Declares the crafting messages between client and server, each tying a message id to the types
 * of its arguments. Requests carry what the player wants to do, and pushes carry results and new
 * state back. Arguments are told apart by position alone, so two of the same type can be swapped
 * without a compile error. The order in the trailing notes is therefore part of the contract for
 * senders and handlers.
 */
namespace Morvex.Lib;

/// <summary>Production slots, the machine, blueprints, workspaces and workers. Comments name the arguments that the types don't explain.</summary>
public static class CraftingMessages
{
    // From the client
    public static readonly Request<int> BuyWorkspace = new(CSMsgID.BuyWorkspace);  // workspace
    public static readonly Request<int> BuyWorkbench = new(CSMsgID.BuyWorkbench);  // workbench
    public static readonly Request<int, DateTime> WorkbenchUpgradeBegin = new(CSMsgID.WorkbenchUpgradeBegin);  // workbench, begin
    public static readonly Request<int, DateTime> WorkbenchUpgradeDone = new(CSMsgID.WorkbenchUpgradeDone);  // workbench, now
    public static readonly Request<int, DateTime> WorkbenchQuickDone = new(CSMsgID.WorkbenchQuickDone);  // workbench, now
    public static readonly Request<int> WorkbenchImmDone = new(CSMsgID.WorkbenchImmDone);  // workbench
    /// <summary>
    /// True pays with coins and false with gems, as in `AddWorkerSlot`. `LevelupMachine` has it the
    /// other way round: there, true means gems.
    /// </summary>
    public static readonly Request<bool> BuyProductSlot = new(CSMsgID.BuyProductSlot);  // with coins (else gems)
    public static readonly Request<int, JoinedInts, bool> UpdateWorkerCraftAssign = new(CSMsgID.UpdateWorkerCraftAssign);  // worker, points per craft type, reset
    public static readonly Request<int> HireWorker = new(CSMsgID.HireWorker);  // worker
    public static readonly Request<int> FireWorker = new(CSMsgID.FireWorker);  // worker
    public static readonly Request<bool> AddWorkerSlot = new(CSMsgID.AddWorkerSlot);  // with coins (else gems)
    /// <summary>
    /// The senior variant takes the same arguments and differs only in its message id, so the
    /// choice of field decides which kind of production is asked for.
    /// </summary>
    public static readonly Request<int, int, DateTime> ProduceEquipment = new(CSMsgID.ProduceEquipment);  // equipment, slot, now
    public static readonly Request<int, int, DateTime> ProduceEquipment_Senior = new(CSMsgID.ProduceEquipment_Senior);  // equipment, slot, now
    /// <summary>
    /// The quality stands between the two numbers, and the note leaves it out because its type
    /// explains it. The last number is a slot here and in `EquipmentQuickDone`, but a count in
    /// `DeleteEquipment`.
    /// </summary>
    public static readonly Request<int, Quality, int> EquipmentIsDone = new(CSMsgID.EquipmentIsDone);  // equipment, slot
    public static readonly Request<int, bool> DoEquipmentJudgement = new(CSMsgID.DoEquipmentJudgement);  // slot, take the better quality
    public static readonly Request<int, Quality, int> EquipmentQuickDone = new(CSMsgID.EquipmentQuickDone);  // equipment, slot
    public static readonly Request<int, Quality, int> DeleteEquipment = new(CSMsgID.DeleteEquipment);  // equipment, count
    /// <summary>
    /// There are only two arguments, the type and the count. "Bought with gems" describes the
    /// purchase and isn't a flag to pass; the same goes for `AddSpecialResource`.
    /// </summary>
    public static readonly Request<ResourceType, int> AddNormalResource = new(CSMsgID.AddNormalResource);  // count, bought with gems
    public static readonly Request<int, int> AddSpecialResource = new(CSMsgID.AddSpecialResource);  // special resource, count, bought with gems
    public static readonly Request<List<long>> DestroyBrokenEquip = new(CSMsgID.DestroyBrokenEquip);  // pieces
    public static readonly Request<int, bool> BlueprintFavor = new(CSMsgID.BlueprintFavor);  // equipment, favourite
    /// <summary>
    /// The lists use the entry types of the recipes, so the dictionaries of `ProductChecker` have
    /// to be converted first. There is no list for missing parts, so this request can't cover
    /// those.
    /// </summary>
    public static readonly Request<int, List<ResourceValueSourceEntity>, List<IDValueSourceEntity>> BuyLackResForProduct = new(CSMsgID.BuyLackResForProduct);  // gems, missing resources, missing special resources
    public static readonly Request<bool, EquipmentKey> LockUnSale = new(CSMsgID.LockUnSale);  // lock
    public static readonly Request<int> UpgradeProductSlot = new(CSMsgID.UpgradeProductSlot);  // slot
    public static readonly Request BuyMachineQueueSlot = new(CSMsgID.BuyMachineQueueSlot);
    /// <summary>
    /// Without an argument, the message doesn't say which mode is wanted. `AddMachineProduct`
    /// states the mode for its own item.
    /// </summary>
    public static readonly Request SwitchMachineAdvMode = new(CSMsgID.SwitchMachineAdvMode);
    public static readonly Request<int, bool> AddMachineProduct = new(CSMsgID.AddMachineProduct);  // equipment, advanced
    /// <summary>
    /// Slots of the machine and of the ordinary queue are both plain numbers, so the request chosen
    /// decides which queue is meant.
    /// </summary>
    public static readonly Request<int> CancelMachineProduct = new(CSMsgID.CancelMachineProduct);  // machine slot
    public static readonly Request<int> QuickDoneMachineProduct = new(CSMsgID.QuickDoneMachineProduct);  // machine slot
    public static readonly Request<int> TryGetMachineProduct = new(CSMsgID.TryGetMachineProduct);  // machine slot
    public static readonly Request<int, bool> MachineProductJudgement = new(CSMsgID.MachineProductJudgement);  // machine slot, take the better quality
    public static readonly Request ResetMachinePtAssign = new(CSMsgID.ResetMachinePtAssign);
    public static readonly Request<Dictionary<CraftType, int>> SaveMachinePtAssign = new(CSMsgID.SaveMachinePtAssign);
    public static readonly Request<bool> LevelupMachine = new(CSMsgID.LevelupMachine);  // with gems

    // From the server
    public static readonly Push<List<ProductSlotInfo>> ProductSlotError = new(SCMsgID.ProductSlotError);
    public static readonly Push<ProductSlotInfo> SyncProductInfo = new(SCMsgID.SyncProductInfo);
    /// <summary>
    /// The first flag tells which queue the slot belongs to. Both qualities have the same type, so
    /// keep their order: judged first, then the one for gems.
    /// </summary>
    public static readonly Push<bool, int, Quality, Quality> JudgedProductInfo = new(SCMsgID.JudgedProductInfo);  // machine, slot, judged quality, quality to be had for gems
    public static readonly Push<bool, int> ProductEquipmentDone = new(SCMsgID.ProductEquipmentDone);  // machine, slot
    public static readonly Push BuyLacResForProductDone = new(SCMsgID.BuyLacResForProductDone);
    public static readonly Push<List<BlueprintsInfo>> InitBlueprints = new(SCMsgID.InitBlueprints);
    /// <summary>
    /// The blueprint can be null, so a handler has to test it before reading it.
    /// </summary>
    public static readonly Push<BlueprintsInfo?> UpdateBlueprint = new(SCMsgID.UpdateBlueprint);
    public static readonly Push<GainSource, BlueprintsInfo> UnlockBlueprint = new(SCMsgID.UnlockBlueprint);
    public static readonly Push<BlueprintsInfo> UpgradeBlueprintsInfo = new(SCMsgID.UpgradeBlueprintsInfo);
    public static readonly Push<WorkerInfo> RenewWorkerInfo = new(SCMsgID.RenewWorkerInfo);
    public static readonly Push<bool> BluePrintsToCurrency = new(SCMsgID.BluePrintsToCurrency);
    public static readonly Push<WorkspaceInfo> BuyWorkspace_Done = new(SCMsgID.BuyWorkspace_Done);
    public static readonly Push BuyWorkspace_Fail = new(SCMsgID.BuyWorkspace_Fail);
    public static readonly Push ProductingItemNotFind = new(SCMsgID.ProductingItemNotFind);
    public static readonly Push NoMoreStorage = new(SCMsgID.NoMoreStorage);
    public static readonly Push<bool, bool, ProductSlotInfo> ProduceEquipmentCanStart = new(SCMsgID.ProduceEquipmentCanStart);  // senior, machine
    /// <summary>
    /// The number is a `CannotStartReason`, not a `CannotProductReason`. The two enums number their
    /// members differently: 1 is `LackCraft` in the first and `NoProductSlot` in the second.
    /// </summary>
    public static readonly Push<int> ProduceEquipmentCannotStart = new(SCMsgID.ProduceEquipmentCannotStart);  // reason
    public static readonly Push<List<ProductSlotInfo>> InitProductSlots = new(SCMsgID.InitProductSlots);
    public static readonly Push<bool, int> UpgradeProductSlotResult = new(SCMsgID.UpgradeProductSlotResult);  // success, slot
    public static readonly Push<List<ProductSlotInfo>> MachineSlotError = new(SCMsgID.MachineSlotError);
    public static readonly Push<List<ProductSlotInfo>> SyncQueueProductSlots = new(SCMsgID.SyncQueueProductSlots);
    /// <summary>
    /// The slot can be null, so a handler has to test it as well as the flag.
    /// </summary>
    public static readonly Push<bool, ProductSlotInfo?> BuyQueueProductSlotResult = new(SCMsgID.BuyQueueProductSlotResult);
    public static readonly Push<QueueMachineInfo> UpdateMachineWorkerInfo = new(SCMsgID.UpdateMachineWorkerInfo);
}
