/*
 * Turns each crafting action of the client into one message, made of an ID from `CraftingMessages`
 * and the values that go with it. The methods neither check nor change the game state, so callers
 * do that themselves, as `PayGems` is called before a material is requested. Values are read from
 * the passed objects at the moment of the call, so a slot, worker or workbench must still hold the
 * right data then. The order of the values belongs to the message and doesn't always match the
 * order of the parameters.
 */
namespace Morvex;

/// <summary>Requests about production, the machine, workers and workbenches.</summary>
public sealed partial class Netware
{
    public void RequestBuyWorkspace(int sourceID) => this.Send(CraftingMessages.BuyWorkspace, sourceID);

    public void RequestBuyWorkbench(int sourceid) => this.Send(CraftingMessages.BuyWorkbench, sourceid);

    /// <summary>
    /// Sends the begin time stored in the workbench, so that must be set before the call.
    /// </summary>
    public void RequestWorkbenchUpgradeBegin(WorkBenchInfo bench) =>
        this.Send(CraftingMessages.WorkbenchUpgradeBegin, bench.DataID, bench.UpgradeBeginTime);

    /// <summary>
    /// Takes the time itself, while the quick variant below sends the time its caller worked with.
    /// </summary>
    public void RequestWorkbenchUpgradeDone(int sourceid) => this.Send(CraftingMessages.WorkbenchUpgradeDone, sourceid, SystemClock.UtcNow);

    public void RequestWorkbenchUpgradeQuickDone(int sourceid, DateTime calltime) =>
        this.Send(CraftingMessages.WorkbenchQuickDone, sourceid, calltime);

    public void RequestWorkbenchUpgradeDoneImm(int sourceid) => this.Send(CraftingMessages.WorkbenchImmDone, sourceid);

    public void RequestBuyProductSlot(bool usecoin) => this.Send(CraftingMessages.BuyProductSlot, usecoin);

    /// <summary>
    /// Sends the worker's whole assignment of points as it stands, not just a change, so update the
    /// worker first.
    /// </summary>
    public void RequestUpdateWorkerCraftAssign(WorkerInfo worker, bool reset) =>
        this.Send(CraftingMessages.UpdateWorkerCraftAssign, worker.DataID, worker.CraftPointsAssign, reset);

    public void RequestHireWorker(WorkerInfo worker) => this.Send(CraftingMessages.HireWorker, worker.DataID);

    public void RequestFireWorker(WorkerInfo worker) => this.Send(CraftingMessages.FireWorker, worker.DataID);

    public void RequestAddWorkerSlot(bool coin) => this.Send(CraftingMessages.AddWorkerSlot, coin);

    /// <summary>
    /// The slot index must be a real one, so look for an idle slot before calling. The start time
    /// is the moment of the call.
    /// </summary>
    public void RequestProduceEquipment(int keyID, int slotIndex) =>
        this.Send(CraftingMessages.ProduceEquipment, keyID, slotIndex, SystemClock.UtcNow);

    public void RequestProduceEquipment_Senior(int keyID, int slotIndex) =>
        this.Send(CraftingMessages.ProduceEquipment_Senior, keyID, slotIndex, SystemClock.UtcNow);

    /// <summary>
    /// Reads the equipment and its quality from the slot, so call this before the slot is emptied
    /// or filled again.
    /// </summary>
    public void RequestEquipmentDone(ProductSlotInfo slot) =>
        this.Send(CraftingMessages.EquipmentIsDone, slot.EquipmentDataID, slot.EquipmentQuality, slot.SlotIndex);

    public void RequestEquipmentJudgeDone(int slotindex, bool upgrade) =>
        this.Send(CraftingMessages.DoEquipmentJudgement, slotindex, upgrade);

    /// <summary>
    /// Like the normal completion, this needs the slot's contents to be still in place.
    /// </summary>
    public void RequestEquipmentQuickDone(ProductSlotInfo slot) =>
        this.Send(CraftingMessages.EquipmentQuickDone, slot.EquipmentDataID, slot.EquipmentQuality, slot.SlotIndex);

    public void RequestDeleteEquipment(int equipmentID, Quality equipmentQuality, int count) =>
        this.Send(CraftingMessages.DeleteEquipment, equipmentID, equipmentQuality, count);

    public void RequestAddNormalResource(ResourceType type, int count) => this.Send(CraftingMessages.AddNormalResource, type, count);

    public void RequestAddSpecialResource(int type, int count) => this.Send(CraftingMessages.AddSpecialResource, type, count);

    /// <summary>
    /// Only the unique IDs of the pieces are sent, in the order of the list.
    /// </summary>
    public void RequestDestroyBrokenEquipt(List<EquipmentInfo> pieces) =>
        this.Send(CraftingMessages.DestroyBrokenEquip, pieces.ConvertAll(piece => piece.UID));

    public void SendUpdateBlueprintFavorite(int equipmentID, bool isFavor) =>
        this.Send(CraftingMessages.BlueprintFavor, equipmentID, isFavor);

    /// <summary>
    /// The price goes first in the message, although it is the last parameter.
    /// </summary>
    public void BuyLackResourceTotal(List<ResourceValueSourceEntity> resources, List<IDValueSourceEntity> specials, int cost) =>
        this.Send(CraftingMessages.BuyLackResForProduct, cost, resources, specials);

    /// <summary>
    /// The flag goes first in the message, and ID and quality travel together as one value.
    /// </summary>
    public void RequestLockEquipNotForSale(int id, Quality quality, bool lockit) =>
        this.Send(CraftingMessages.LockUnSale, lockit, new(id, quality));

    public void RequestUpgradeProductSlot(int index) => this.Send(CraftingMessages.UpgradeProductSlot, index);

    public void RequestBuyMachineQueueSlot() => this.Send(CraftingMessages.BuyMachineQueueSlot);

    public void RequestSwitchMachineAdvMode() => this.Send(CraftingMessages.SwitchMachineAdvMode);

    public void RequestAddMachineProduct(int id, bool advbuild) => this.Send(CraftingMessages.AddMachineProduct, id, advbuild);

    /// <summary>
    /// For the machine's slots the index alone is sent, unlike the normal slots above, which also
    /// name the equipment and its quality.
    /// </summary>
    public void RequestMachineSlotCancel(ProductSlotInfo slot) => this.Send(CraftingMessages.CancelMachineProduct, slot.SlotIndex);

    public void RequestMachineSlotQuickDone(ProductSlotInfo slot) => this.Send(CraftingMessages.QuickDoneMachineProduct, slot.SlotIndex);

    public void RequestMachineSlotDone(ProductSlotInfo slot) => this.Send(CraftingMessages.TryGetMachineProduct, slot.SlotIndex);

    public void RequestEquipmentJudgeDone_MachineWork(int slotindex, bool upgrade) =>
        this.Send(CraftingMessages.MachineProductJudgement, slotindex, upgrade);

    public void RequestResetMachineCraftPTAssign() => this.Send(CraftingMessages.ResetMachinePtAssign);

    /// <summary>
    /// Sends the points for all craft types in the dictionary at once, so pass the complete
    /// assignment and not only the types that changed.
    /// </summary>
    public void RequestSaveMachineCraftPTAssign(Dictionary<CraftType, int> data) => this.Send(CraftingMessages.SaveMachinePtAssign, data);

    public void RequestLevelupMachine(bool costmode) => this.Send(CraftingMessages.LevelupMachine, costmode);
}
