namespace Morvex.Realm;

/// <summary>Crafting from the materials to the finished piece in the storage, in the workers' slots or, if `machine` is true, in the machine's.</summary>
sealed class ProductionLine(Player player, bool machine)
{
    static DateTime Now => SystemClock.UtcNow;

    public ProductSlotInfo? Find(int index) => (machine ? player.MachineSlots : player.ProductSlots).Find(slot => slot.SlotIndex == index);

    /// <summary>Returns the slot with the crafting job that a request refers to. If there is none, refuses and sends the client the true state.</summary>
    public ProductSlotInfo Production(int index, int? equipment = null) =>
        Find(index) is { EquipmentDataID: > 0 } found && found.EquipmentDataID == (equipment ?? found.EquipmentDataID)
            ? found
            : throw new Refusal(ErrorType.ProductSlotError, () =>
            {
                TellTruth(index);
                player.Send(CraftingMessages.ProductingItemNotFind);
            });

    void TellTruth(int index)
    {
        if (machine)
            player.Send(CraftingMessages.MachineSlotError, player.MachineSlots);
        else if (Find(index) is { } slot)
            player.Send(CraftingMessages.SyncProductInfo, slot);
    }

    // ---- starting

    public Refusal CannotStart(CannotStartReason why) =>
        new(ErrorType.NotSatisfied, () => player.Send(CraftingMessages.ProduceEquipmentCannotStart, (int)why));

    /// <summary>Starts a crafting job in a free slot. An advanced job also makes the parts that it needs.</summary>
    public void Begin(ProductSlotInfo slot, int equipment, bool advanced, DateTime begin)
    {
        if (player.GetUnlockedBlueprintInfo(equipment) is not { Source: not null, CanBuildQuality: var quality } blueprint)
            throw CannotStart(CannotStartReason.NoBlueprint);
        var check = new ProductChecker(player).TestProductCondition(new(equipment, quality), machine, advanced);
        if (!check.CanBuild)
            throw CannotStart(
                check.BlueprintsError ? CannotStartReason.NoBlueprint
                : check.LackWorkbench.Count > 0 ? CannotStartReason.LackWorkbench
                : CannotStartReason.LackCraft
            );
        if (check.LackStuff)
            throw CannotStart(CannotStartReason.LackStuff);

        foreach (var (type, count) in check.NeedCostResource)
            if (count > 0)
                player.Change(type, -count, GainSource.NormalProduct);
        foreach (var (id, count) in check.NeedCostSpecialResource)
            if (count > 0)
                player.ChangeSpecial(id, -count, GainSource.NormalProduct);
        slot.UpdateStuffList(check.NeedCostResource, check.NeedCostSpecialResource, UseParts(check));
        (slot.EquipmentDataID, slot.EquipmentQuality, slot.JudgeQuality, slot.CostCurrencyQuality) = (
            equipment,
            quality,
            quality,
            Quality.Common
        );
        (slot.BeginTime, slot.CompletionTime) = (begin, begin.AddSeconds(check.ProductCostSec));
        player.Send(CraftingMessages.ProduceEquipmentCanStart, advanced, machine, slot);
        // The client lists the most recently used recipe first.
        blueprint.LastProduceTime = begin;
        player.Send(CraftingMessages.UpdateBlueprint, blueprint);
    }

    /// <summary>Removes the parts that the piece needs, lowest quality first. Returns the ones used, so that `Cancel` can give back exactly those.</summary>
    Dictionary<EquipmentKey, int> UseParts(ProductChecker check)
    {
        var used = new Dictionary<EquipmentKey, int>();
        foreach (var (key, count) in check.NeedCostEquip)
        {
            var parts = player.SpareOrBetter(key.DataID, key.eQuality).OrderBy(piece => piece.eQuality).Take(count).ToList();
            if (parts.Count < count)
                throw CannotStart(CannotStartReason.LackStuff);
            foreach (var part in parts)
            {
                player.RemoveEquipment(part, GainSource.ProductEquipmentAsMaterial);
                used[part.Key] = used.GetValueOrDefault(part.Key) + 1;
            }
        }
        return used;
    }

    /// <summary>Gives the material back and frees the slot.</summary>
    public void Cancel(ProductSlotInfo slot)
    {
        List<ResourceValueSourceEntity> resources = [];
        List<IDValueSourceEntity> specials = [];
        List<RequireEquipmentSourceEntity> parts = [];
        slot.ReadStuffList(ref resources, ref specials, ref parts);
        foreach (var used in resources)
            player.Change(used.Type, used.Value, GainSource.CancelMachineQueueBuild);
        foreach (var used in specials)
            player.ChangeSpecial(used.ID, used.Value, GainSource.CancelMachineQueueBuild);
        foreach (var used in parts)
            for (int i = 0; i < used.Count; i++)
                player.AddEquipment(used.ID, used.eQuality, GainSource.UnCategory);
        Free(slot);
    }

    static void Free(ProductSlotInfo slot) => slot.CopyInfo(new() { SlotLevel = slot.SlotLevel }, force: true);

    // ---- finishing

    /// <summary>Charges gems for the remaining time. False if the job is already finished: the client then gets back the gems it deducted in advance.</summary>
    public bool PayForTheRest(ProductSlotInfo slot)
    {
        bool running = slot.CompletionTime > Now;
        player.IfRefusedCorrect(() => TellTruth(slot.SlotIndex));
        int seconds = Math.Max(1, (int)(slot.CompletionTime - Now).TotalSeconds);
        player.Pay(GainSource.QuickDoneEquipmentProduct, gems: running ? GameCalculator.ProduceTimePriceByCurrency(seconds) : 0);
        return running;
    }

    /// <summary>Decides the quality of a finished piece and reserves storage for it. Later calls keep the quality.</summary>
    public void Judge(ProductSlotInfo slot)
    {
        if (!Area.Due(slot.CompletionTime))
        {
            TellTruth(slot.SlotIndex);
            return;
        }
        if (!slot.IsJudged)
        {
            int waiting = player.ProductSlots.Concat(player.MachineSlots).Count(other => other.IsJudged && TakesRoom(other));
            if (
                TakesRoom(slot)
                && GameCalculator.getCurrentShopInventory(player.Equipments) + waiting
                    >= GameCalculator.getCurrentShopMaxInventory(player.DetailData)
            )
            {
                player.Send(CraftingMessages.NoMoreStorage);
                return;
            }
            slot.JudgeQuality = ConfigCache.EquipmentConfig.Judge(
                slot.EquipmentQuality,
                player.GetDecorationPoints(),
                player.Server.Dice.NextDouble()
            );
            slot.CostCurrencyQuality = slot.JudgeQuality < Quality.Mythical ? slot.JudgeQuality + 1 : Quality.Mythical;
        }
        TellJudgement(slot);
    }

    void TellJudgement(ProductSlotInfo slot) =>
        player.Send(CraftingMessages.JudgedProductInfo, machine, slot.SlotIndex, slot.JudgeQuality, slot.CostCurrencyQuality);

    static EquipmentSource? Row(ProductSlotInfo slot) => ConfigCache.EquipmentConfig.Equipments.GetBySourceID(slot.EquipmentDataID);

    static bool TakesRoom(ProductSlotInfo slot) => Row(slot) is not { NotOccupiedSpace: true };

    /// <summary>Moves a finished piece to the storage: as it is, or in the next quality for gems if `better` is true.</summary>
    public void Take(int index, bool better)
    {
        var slot = Production(index);
        if (!slot.IsJudged)
            throw new Refusal(ErrorType.ProductSlotError, () => TellTruth(index));
        var (row, equipment, quality, begun) = (Row(slot), slot.EquipmentDataID, slot.JudgeQuality, slot.BeginTime);
        bool lucky = quality > slot.EquipmentQuality;
        if (better && quality < slot.CostCurrencyQuality)
        {
            // If there aren't enough gems, the client asks the player again.
            player.IfRefusedCorrect(() => TellJudgement(Find(index)!));
            player.Pay(GainSource.UpgradeEquipmentAfterProduct, gems: GameCalculator.GetQualityUpgradeCost(slot));
            quality = slot.CostCurrencyQuality;
        }
        player.AddEquipment(equipment, quality, lucky ? GainSource.LuckyProduct : GainSource.NormalProduct);
        player.Send(CraftingMessages.ProductEquipmentDone, machine, index);
        Free(slot);
        player.CountProduction(equipment, quality, begun);
        player.Did(new Made(equipment, quality, machine));
        if (row == null)
            return;
        if (!machine)
            player.AddWorkerExp(row);
        else if (player.Machine.AddExp(row.ExpAdd))
            player.Send(CraftingMessages.UpdateMachineWorkerInfo, player.Machine);
    }
}
