namespace Morvex;

/// <summary>Blueprints, production slots and the machine. ProductChecker checks whether an item can be made.</summary>
public sealed partial class Gamer
{
    List<BlueprintsInfo> _blueprintsInfo = [];
    List<ProductSlotInfo> _productSlots = [];

    public IReadOnlyList<BlueprintsInfo> OwnBlueprints => _blueprintsInfo;

    // ---- blueprints

    public void InitBlueprints(List<BlueprintsInfo> blueprints) => _blueprintsInfo = blueprints;

    /// <summary>Copies the server's counts, but keeps the favourite mark, which the player sets here.</summary>
    public void RenewBlueprint(BlueprintsInfo info)
    {
        if (GetBlueprint(info.EquipmentDataID) is not { } held)
        {
            _blueprintsInfo.Add(info);
            return;
        }
        (held.ProduceCount, held.LastProduceTime) = (info.ProduceCount, info.LastProduceTime);
        (held.SellCount, held.LastSellTime, held.SellPriceCount) = (info.SellCount, info.LastSellTime, info.SellPriceCount);
        (held.UnlockTime, held.BuildQuality, held.QualityGotCount) = (info.UnlockTime, info.BuildQuality, info.QualityGotCount);
    }

    /// <summary>Finds a blueprint, whether it is unlocked or not.</summary>
    public BlueprintsInfo? GetBlueprint(int equipmentID) => _blueprintsInfo.Find(blueprint => blueprint.EquipmentDataID == equipmentID);

    public bool OwnBlueprint(int equipmentID) => this.GetUnlockedBlueprintInfo(equipmentID) != null;

    public bool OwnBlueprint(EquipmentType type) => GetOwnBlueprints(type).Count > 0;

    public List<BlueprintsInfo> UnlockedOwnBlueprints => _blueprintsInfo.FindAll(blueprint => blueprint.HasUnlock);

    public int OwnBlueprintsCount => _blueprintsInfo.Count(blueprint => blueprint.HasUnlock);

    public List<BlueprintsInfo> GetOwnBlueprints(EquipmentType type) => GetOwnBlueprints(type, type);

    public List<BlueprintsInfo> GetOwnBlueprints(EquipmentType minType, EquipmentType maxType) =>
        _blueprintsInfo.FindAll(blueprint =>
            blueprint.HasUnlock && blueprint.GetEquipmentType() is { } type && type >= minType && type <= maxType
        );

    public bool HasNewOwnBlueprints(EquipmentType minType, EquipmentType maxType)
    {
        var fresh = LocalPlayer.UnlockedNewBluePrint;
        return fresh.Count > 0 && GetOwnBlueprints(minType, maxType).Exists(blueprint => fresh.Contains(blueprint.EquipmentDataID));
    }

    public List<BlueprintsInfo> GetFavorOwnBlueprints() => _blueprintsInfo.FindAll(blueprint => blueprint.IsFavor);

    public long ProduceCount => _blueprintsInfo.Sum(blueprint => blueprint.ProduceCount);
    public long SellCount => _blueprintsInfo.Sum(blueprint => blueprint.SellCount);

    public bool CanProduce(int equipmentID, Quality quality, out BlueprintsInfo? blueprintInfo)
    {
        blueprintInfo = this.GetUnlockedBlueprintInfo(equipmentID);
        if (blueprintInfo?.CanBuildQuality < quality)
            blueprintInfo = null;
        return blueprintInfo != null;
    }

    public void AddFavorite(int equipmentID) => SetFavorite(equipmentID, true);

    public void RemoveFavorite(int equipmentID) => SetFavorite(equipmentID, false);

    void SetFavorite(int equipmentID, bool favor)
    {
        if (GetBlueprint(equipmentID) is not { } blueprint)
            return;
        blueprint.IsFavor = favor;
        Netware.Instance.SendUpdateBlueprintFavorite(equipmentID, favor);
    }

    public bool HasInFavorList(int equipmentID) => GetBlueprint(equipmentID) is { IsFavor: true };

    // ---- production slots; a slot's number is its index in the list

    public IReadOnlyList<ProductSlotInfo> GetAllProductSlots => _productSlots;

    public bool IsMaking => _productSlots.Exists(static slot => slot.EquipmentDataID > 0);
    public int ProductQueueCapacity => _productSlots.Count;

    /// <summary>True if the player has enough slots to be offered a product list that stays open.</summary>
    public bool MayContinueProduct => ProductQueueCapacity > 2;

    public void InitProductSlots(List<ProductSlotInfo> productSlots) => _productSlots = productSlots;

    public ProductSlotInfo? GetProductSlot(int slotIndex) => _productSlots.Find(slot => slot.SlotIndex == slotIndex);

    public List<ProductSlotInfo> GetProductingSlots() => _productSlots.FindAll(slot => slot.EquipmentDataID > 0);

    /// <summary>Adds a slot that the player has bought.</summary>
    public void AddProductSlot()
    {
        AudioManager.TryPlaySFX(AudioManager.sound_complete);
        _productSlots.Add(new() { SlotIndex = _productSlots.Count });
        StatisticsMgr.OnGetProductSlot(_productSlots.Count);
    }

    /// <summary>Returns the index of a free slot, or -1 if all are busy. Prefers a senior slot if `needAdvanceMode` is true, otherwise a normal one.</summary>
    public int New_GetIdleProductSlotIndex(bool needAdvanceMode)
    {
        int fitting = _productSlots.FindIndex(slot => slot.EquipmentDataID < 1 && slot.SlotLevel > 0 == needAdvanceMode);
        return fitting >= 0 ? fitting : _productSlots.FindIndex(slot => slot.EquipmentDataID < 1);
    }

    /// <summary>Applies a crafting job that the server has accepted. Changes in resources arrive in separate messages.</summary>
    public bool ProduceEquipment(ProductSlotInfo pinfo, bool is_machineworker)
    {
        (is_machineworker ? GetMachineQueueSlot(pinfo.SlotIndex) : GetProductSlot(pinfo.SlotIndex))?.CopyInfo(pinfo);
        List<ResourceValueSourceEntity> resources = [];
        List<IDValueSourceEntity> specials = [];
        List<RequireEquipmentSourceEntity> equipments = [];
        pinfo.ReadStuffList(ref resources, ref specials, ref equipments);
        foreach (var used in equipments)
            DelegateOnOwnEquipmentChanged.Raise(call => call(used.ID, -used.Count, GainSource.ProductEquipmentAsMaterial));
        if (!is_machineworker)
            ShopController.Instance?.ShowWork(pinfo);
        return true;
    }

    // ---- the machine

    List<ProductSlotInfo> MachineQueueSlotInfos = [];

    public QueueMachineInfo? MyMachine { get; private set; }

    public bool Machine_UnlockedAdvMode => MyMachine is { advModeUnlocked: true };
    public bool Machine_inAdvMode => MyMachine is { InAdvancedMode: true };

    public void UpdateQueueMachineInfo(QueueMachineInfo info)
    {
        var old = MyMachine;
        if (old is { advModeUnlocked: false } && info.advModeUnlocked)
            AudioManager.TryPlaySFX(AudioManager.sound_complete);
        MyMachine = info;
        info.InitAfterCopy();
        // The machine is new, or has been repaired.
        if ((old == null || old.Exp < 0) && info.Exp == 0 && this == Maybe)
            ShopController.Instance?.CreateRobot(fixedAnimation: true);
        if (old != null && info.MyLevel > old.MyLevel)
            NPCController.DoMachineLevelUpAnim();
    }

    public IReadOnlyList<ProductSlotInfo> GetAllMachineWorkerSlots => MachineQueueSlotInfos;
    public int MachineQueueCapacity => MachineQueueSlotInfos.Count;

    public ProductSlotInfo? GetMachineQueueSlot(int slotIndex) => MachineQueueSlotInfos.Find(slot => slot.SlotIndex == slotIndex);

    public bool IsMachineQueueSlotUsing(int slotIndex) => GetMachineQueueSlot(slotIndex) is { EquipmentDataID: > 0 };

    public int New_GetIdleMachineSlotIndex() => MachineQueueSlotInfos.FindIndex(slot => slot.EquipmentDataID < 1);

    public void UpdateMachineWorkerSlots(List<ProductSlotInfo> productSlots)
    {
        MachineQueueSlotInfos = productSlots;
        ClientNotifier.Instance.NotifyAll(GameLogType.MachineWorkerSlotsInfoUpdated);
    }

    public void BuyMachineWorkerSlots(ProductSlotInfo newslot)
    {
        AudioManager.TryPlaySFX(AudioManager.sound_complete);
        MachineQueueSlotInfos.Add(newslot);
    }
}
