/*
 * Registers the client's crafting requests and adds the checks that apply only to the workers'
 * slots. The crafting itself is left to a ProductionLine, made anew for each use because its state
 * lives in the player's slots. A job goes through Begin, then the judgement once it is due, then
 * Take, which frees the slot; Hurry shortens the wait before the judgement. BuySlot and RaiseSlot
 * change the slots themselves and refuse before taking payment.
 */
namespace Morvex.Realm;

/// <summary>Handles crafting in the workers' slots, which run in parallel. The client waits for each answer, but deducts prices in advance.</summary>
sealed class ProductionArea : Area
{
    public ProductionArea(GameServer server)
        : base(server)
    {
        On(CraftingMessages.ProduceEquipment, (player, equipment, slot, _) => Begin(player, equipment, slot, senior: false));
        On(CraftingMessages.ProduceEquipment_Senior, (player, equipment, slot, _) => Begin(player, equipment, slot, senior: true));
        // Production refuses unless the slot holds this very equipment, so a request about an
        // earlier job can't judge the present one.
        On(CraftingMessages.EquipmentIsDone, (player, equipment, _, slot) => Line(player).Judge(Line(player).Production(slot, equipment)));
        On(CraftingMessages.DoEquipmentJudgement, (player, slot, better) => Line(player).Take(slot, better));
        On(CraftingMessages.EquipmentQuickDone, (player, equipment, _, slot) => Hurry(player, equipment, slot));
        On(CraftingMessages.BuyProductSlot, BuySlot);
        On(CraftingMessages.UpgradeProductSlot, RaiseSlot);
        On(CraftingMessages.BlueprintFavor, (player, equipment, favor) =>
            player.Blueprints.Find(known => known.EquipmentDataID == equipment)?.IsFavor = favor
        );
    }

    static ProductionLine Line(Player player) => new(player, machine: false);

    static void Begin(Player player, int equipment, int index, bool senior)
    {
        var line = Line(player);
        // An ID below 1 marks a free slot. A missing slot and a busy one are refused alike, and
        // the client gets the whole list to correct itself.
        if (line.Find(index) is not { EquipmentDataID: < 1 } slot)
            throw new Refusal(ErrorType.ProductSlotError, () => player.Send(CraftingMessages.ProductSlotError, player.ProductSlots));
        if (senior && slot.SlotLevel < 1)
            throw line.CannotStart(CannotStartReason.NoSeniorSlot);
        line.Begin(slot, equipment, senior, Now);
    }

    static void Hurry(Player player, int equipment, int index)
    {
        // Only ends the wait. The piece stays in the slot until it has been judged and taken.
        var slot = Line(player).Production(index, equipment);
        // A job that had already finished keeps its times. Otherwise the earlier of start and
        // present becomes the completion time: begun at 12:00 and hurried at 12:05, it counts as
        // complete since 12:00.
        if (Line(player).PayForTheRest(slot))
            slot.CompletionTime = slot.BeginTime < Now ? slot.BeginTime : Now; // the clock may have gone back
    }

    // ---- slots

    static void BuySlot(Player player, bool withCoins)
    {
        // The client has already added the slot.
        player.IfRefusedCorrect(() => player.Send(CraftingMessages.ProductSlotError, player.ProductSlots));
        // The number of slots owned selects the prices and the level; a false result means that no
        // further slot is for sale. The level matters only when paying with coins.
        if (!GameCalculator.GetBuyProductSlotCost(player.ProductSlots.Count, out int coins, out int gems, out int level))
            throw new Refusal(ErrorType.CountLimit);
        if (withCoins && player.KeeperLevel() < level)
            throw new Refusal(ErrorType.NoEnoughLevel);
        player.Pay(GainSource.AddProductCapacity, withCoins ? coins : 0, withCoins ? 0 : gems);
        // The count before adding becomes the index: with three slots, 0 to 2, the new one gets 3.
        // Find relies on these numbers being unique.
        player.ProductSlots.Add(new() { SlotIndex = player.ProductSlots.Count });
    }

    static void RaiseSlot(Player player, int index)
    {
        player.IfRefused(_ => player.Send(CraftingMessages.UpgradeProductSlotResult, false, index));
        // Slots already raised decide the price, whichever slot is chosen: with two raised, row 3
        // applies, and without such a row the request is refused.
        int senior = player.ProductSlots.Count(slot => slot.SlotLevel > 0);
        if (
            !player.BriefData.HasUnlockFeature(Feature.UnlockSeniorProduct)
            || Line(player).Find(index) is not { EquipmentDataID: < 1, SlotLevel: < 1 } slot
            || ConfigCache.ProductQueueUnlockSourceArray.GetBySourceID(senior + 1) is not { } row
        )
            throw new Refusal(ErrorType.NotSatisfied);
        player.Pay(GainSource.UpgradeProductSlot, gems: row.UpgradeCostGem);
        slot.SlotLevel = 1;
        player.Send(CraftingMessages.UpgradeProductSlotResult, true, index);
    }
}
