using Brevatis.Framework;
using Morvex.Lib;

namespace Morvex.Realm;

/// Productions from the material to the piece in the storage. The client waits for each answer, except where it pays:
/// that it has booked already.
sealed class ProductionArea : Area
{
    /// A production counts as over so much early: clocks differ a little.
    static readonly TimeSpan slack = TimeSpan.FromSeconds(2);

    public ProductionArea(GameServer server) : base(server)
    {
        On(CraftingMessages.ProduceEquipment, (player, equipment, slot, _) => Begin(player, equipment, slot, senior: false));
        On(CraftingMessages.ProduceEquipment_Senior, (player, equipment, slot, _) => Begin(player, equipment, slot, senior: true));
        On(CraftingMessages.EquipmentIsDone, (player, equipment, _, slot) => Collect(player, equipment, slot));
        On(CraftingMessages.DoEquipmentJudgement, Take);
        On(CraftingMessages.EquipmentQuickDone, (player, equipment, _, slot) => Hurry(player, equipment, slot));
        On(CraftingMessages.BuyProductSlot, BuySlot);
        On(CraftingMessages.UpgradeProductSlot, RaiseSlot);
        On(CraftingMessages.BlueprintFavor, (player, equipment, favor) => player.Blueprints.Find(known => known.EquipmentDataID == equipment)?.IsFavor = favor);
    }

    static ProductSlotInfo? Find(Player player, int slot) => player.ProductSlots.Find(known => known.SlotIndex == slot);

    /// The production that the request means. If it is not there, the client is told what is.
    static ProductSlotInfo Production(Player player, int slot, int? equipment = null)
    {
        if (Find(player, slot) is { EquipmentDataID: > 0 } found && found.EquipmentDataID == (equipment ?? found.EquipmentDataID)) return found;
        throw new Refusal(ErrorType.ProductSlotError, () =>
        {
            if (Find(player, slot) is { } truth) player.Send(CraftingMessages.SyncProductInfo, truth);
            player.Send(CraftingMessages.ProductingItemNotFind);
        });
    }

    // ---- the beginning

    static void Begin(Player player, int equipment, int index, bool senior)
    {
        static void Refuse(Player player, CannotStartReason why) =>
            throw new Refusal(ErrorType.NotSatisfied, () => player.Send(CraftingMessages.ProduceEquipmentCannotStart, (int)why));

        if (Find(player, index) is not { EquipmentDataID: < 1 } slot)
            throw new Refusal(ErrorType.ProductSlotError, () => player.Send(CraftingMessages.ProductSlotError, player.ProductSlots));
        if (senior && slot.SlotLevel < 1) Refuse(player, CannotStartReason.NoSeniorSlot);
        if (player.GetUnlockedBlueprintInfo(equipment) is not { Source: not null } blueprint)
        {
            Refuse(player, CannotStartReason.NoBlueprint);
            return;
        }
        var check = ProductChecker.Check(player, new(equipment, blueprint.CanBuildQuality), isMachineWorker: false, isAdvanceMode: senior);
        if (!check.CanBuild) Refuse(player, check.BlueprintsError ? CannotStartReason.NoBlueprint : check.LackWorkbench.Count > 0 ? CannotStartReason.LackWorkbench : CannotStartReason.LackCraft);
        if (check.LackStuff || !player.Use(check)) Refuse(player, CannotStartReason.LackStuff);

        (slot.EquipmentDataID, slot.EquipmentQuality, slot.JudgeQuality) = (equipment, blueprint.CanBuildQuality, blueprint.CanBuildQuality);
        (slot.BeginTime, slot.CompletionTime) = (Now, Now.AddSeconds(check.ProductCostSec));
        // Nothing is offered before the judgement: that is how one tells whether it has been.
        slot.CostCurrencyQuality = Quality.Common;
        slot.UpdateStuffList(check.NeedCostResource, check.NeedCostSpecialResource, check.NeedCostEquip);
        player.Send(CraftingMessages.ProduceEquipmentCanStart, senior, false, slot);
    }

    // ---- the end

    static bool IsJudged(ProductSlotInfo slot) => slot.EquipmentDataID > 0 && slot.CostCurrencyQuality != Quality.Common;

    /// Judges a finished piece, once: asking again brings the same answer. A judged piece has its place in the storage.
    void Collect(Player player, int equipment, int index)
    {
        var slot = Production(player, index, equipment);
        if (slot.CompletionTime - slack > Now)
        {
            player.Send(CraftingMessages.SyncProductInfo, slot);
            return;
        }
        if (!IsJudged(slot))
        {
            int waiting = player.ProductSlots.Count(other => IsJudged(other) && TakesRoom(other));
            if (TakesRoom(slot) && GameCalculator.getCurrentShopInventory(player.Equipments) + waiting >= GameCalculator.getCurrentShopMaxInventory(player.DetailData))
            {
                player.Send(CraftingMessages.NoMoreStorage);
                return;
            }
            slot.JudgeQuality = ConfigCache.EquipmentConfig.Judge(slot.EquipmentQuality, player.GetDecorationPoints(), MathHelper.GetGlobalRandom().NextDouble());
            slot.CostCurrencyQuality = slot.JudgeQuality < Quality.Mythical ? slot.JudgeQuality + 1 : Quality.Mythical;
        }
        Tell(player, slot);
    }

    static void Tell(Player player, ProductSlotInfo slot) =>
        player.Send(CraftingMessages.JudgedProductInfo, false, slot.SlotIndex, slot.JudgeQuality, slot.CostCurrencyQuality);

    static bool TakesRoom(ProductSlotInfo slot) => ConfigCache.EquipmentConfig.Equipments.GetBySourceID(slot.EquipmentDataID) is not { NotOccupiedSpace: true };

    /// The player takes the piece as it is, or pays for the next quality.
    void Take(Player player, int index, bool better)
    {
        var slot = Production(player, index);
        if (!IsJudged(slot))
        {
            player.Send(CraftingMessages.SyncProductInfo, slot);
            return;
        }
        int equipment = slot.EquipmentDataID;
        var quality = slot.JudgeQuality;
        bool lucky = quality > slot.EquipmentQuality;
        if (better && quality < slot.CostCurrencyQuality)
        {
            // Without the gems the question stands again.
            player.Pay(gems: GameCalculator.GetQualityUpgradeCost(slot), answer: why =>
            {
                player.Send(NetMessages.Error, why);
                Tell(player, Find(player, index)!);
            });
            quality = slot.CostCurrencyQuality;
        }
        player.AddEquipment(equipment, quality, lucky ? GainSource.LuckyProduct : GainSource.NormalProduct);
        player.Send(CraftingMessages.ProductEquipmentDone, false, index);
        var begun = slot.BeginTime;
        (slot.EquipmentDataID, slot.CostCurrencyQuality, slot.StuffList) = (0, Quality.Common, "");
        player.CountProduction(equipment, quality, begun);
    }

    static void Hurry(Player player, int equipment, int index)
    {
        var slot = Production(player, index, equipment);
        int seconds = (int)Math.Floor((slot.CompletionTime - Now).TotalSeconds);
        if (slot.CompletionTime <= Now) return;
        player.Pay(gems: GameCalculator.ProduceTimePriceByCurrency(Math.Max(1, seconds)), answer: why =>
        {
            player.Send(NetMessages.Error, why);
            player.Send(CraftingMessages.SyncProductInfo, Find(player, index)!);
        });
        slot.CompletionTime = slot.BeginTime;
    }

    // ---- slots

    static void BuySlot(Player player, bool withCoins)
    {
        // The client has added it already.
        void Answer(ErrorType why)
        {
            player.Send(NetMessages.Error, why);
            player.Send(CraftingMessages.ProductSlotError, player.ProductSlots);
        }
        if (!GameCalculator.GetBuyProductSlotCost(player.ProductSlots.Count, out int coins, out int gems, out int level)) throw new Refusal(ErrorType.CountLimit, () => Answer(ErrorType.CountLimit));
        if (withCoins && player.KeeperLevel() < level) throw new Refusal(ErrorType.NoEnoughLevel, () => Answer(ErrorType.NoEnoughLevel));
        player.Pay(withCoins ? coins : 0, withCoins ? 0 : gems, Answer);
        player.ProductSlots.Add(new() { SlotIndex = player.ProductSlots.Count });
    }

    static void RaiseSlot(Player player, int index)
    {
        void Answer(ErrorType why) => player.Send(CraftingMessages.UpgradeProductSlotResult, false, index);
        int senior = player.ProductSlots.Count(slot => slot.SlotLevel > 0);
        if (!player.BriefData.HasUnlockFeature(Feature.UnlockSeniorProduct) || Find(player, index) is not { EquipmentDataID: < 1, SlotLevel: < 1 } slot
            || ConfigCache.ProductQueueUnlockSourceArray.GetBySourceID(senior + 1) is not { } row) throw new Refusal(ErrorType.NotSatisfied, () => Answer(ErrorType.NotSatisfied));
        player.Pay(gems: row.UpgradeCostGem, answer: Answer);
        slot.SlotLevel = 1;
        player.Send(CraftingMessages.UpgradeProductSlotResult, true, index);
    }
}

public sealed partial class Player
{
    /// Takes what a production needs out of the stores. False when parts are short; what was taken by then is for the caller's refusal to give back.
    internal bool Use(ProductChecker needs)
    {
        foreach (var (type, count) in needs.NeedCostResource) if (count > 0) Change(type, -count);
        foreach (var (id, count) in needs.NeedCostSpecialResource) if (count > 0) ChangeSpecial(id, -count);
        foreach (var (key, count) in needs.NeedCostEquip)
        {
            // The plainest go first.
            var parts = this.GetEquipments(key.DataID, key.eQuality, true, false, false, false).OrderBy(piece => piece.eQuality).Take(count).ToList();
            if (parts.Count < count) return false;
            foreach (var part in parts) RemoveEquipment(part, GainSource.ProductEquipmentAsMaterial);
        }
        return true;
    }

    /// Counts a finished piece for its recipe, which may reach a stage by it, and for those who made it.
    public void CountProduction(int equipment, Quality quality, DateTime begun)
    {
        if (this.GetUnlockedBlueprintInfo(equipment) is not { Source: { } recipe } blueprint) return;
        int level = blueprint.CurrentLevel;
        blueprint.ProduceCount++;
        blueprint.LastProduceTime = begun;
        while (blueprint.QualityGotCount.Count <= (int)quality) blueprint.QualityGotCount.Add(0);
        blueprint.QualityGotCount[(int)quality]++;
        Send(CraftingMessages.UpdateBlueprint, blueprint);
        CountTask(TaskType.ProductEquipment, equipment);
        if (blueprint.CurrentLevel > level)
        {
            Send(CraftingMessages.UpgradeBlueprintsInfo, blueprint);
            if (blueprint.TheCurstage is { BoundsType: ProductStageBoundsType.GainBlueprint, BoundsIntParam1: var gained }) LearnBlueprint(gained, GainSource.BlueprintUpgrade);
        }
        if (!BriefData.HasUnlockFeature(Feature.UnlockWorkerExp)) return;
        int exp = blueprint.ProductEquipmentSource!.ExpAdd;
        foreach (var worker in DetailData.WorkerInfos)
        {
            if (!worker.Hired || !Array.Exists(recipe.RequireCraft, craft => worker.GetFinalCraftPoints(craft.Type) > 0)) continue;
            Teach(worker, exp);
            Send(CraftingMessages.RenewWorkerInfo, worker);
        }
    }

    /// Opens a recipe; one that the player knows stays as it is.
    public void LearnBlueprint(int equipment, GainSource reason)
    {
        var blueprint = Blueprints.Find(known => known.EquipmentDataID == equipment);
        if (blueprint is { HasUnlock: true }) return;
        if (blueprint == null) Blueprints.Add(blueprint = new() { EquipmentDataID = equipment });
        blueprint.UnlockTime = SystemClock.UtcNow;
        Send(CraftingMessages.UnlockBlueprint, reason, blueprint);
    }
}
