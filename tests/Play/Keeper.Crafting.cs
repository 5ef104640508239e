namespace Morvex.Tests.Play;

/// <summary>Production slots and resource bins.</summary>
public sealed partial class Keeper
{
    /// <summary>Seconds of attention that each item takes from recipe to sale. Producing it any faster gains nothing.</summary>
    const double Handling = 20;

    /// <summary>How many of the most expensive recipes to keep parts for, and how many of each part.</summary>
    const int Masterpieces = 3,
        PartsForEach = 3;

    /// <summary>A recipe that the workers and benches can make, with the time it takes including its parts.</summary>
    sealed record Known(BlueprintsInfo Recipe, EquipmentSource Goods, int Seconds);

    /// <summary>Sorted by price, most expensive first.</summary>
    List<Known> repertoire = [];

    /// <summary>Goods that aren't sold, because better recipes need them as parts.</summary>
    List<EquipmentKey> parts = [];

    static ProductChecker Check(Player me, BlueprintsInfo recipe, bool machine = false, bool senior = false) =>
        new ProductChecker(me).TestProductCondition(new(recipe.EquipmentDataID, recipe.CanBuildQuality), machine, senior);

    static int WithParts(Player me, BlueprintsInfo recipe) =>
        recipe.Source!.RequireEquipments.Length > 0 ? Check(me, recipe, senior: true).ProductCostSec : 0;

    static bool IsReady(ProductChecker check) => check is { CanBuild: true, LackStuff: false };

    static int Coming(Player me, int item) => me.ProductSlots.Concat(me.MachineSlots).Count(slot => slot.EquipmentDataID == item);

    void LookThroughRecipes(Player me)
    {
        repertoire =
        [
            .. from recipe in me.Blueprints
            where recipe.HasUnlock
            let check = Check(me, recipe)
            where check.CanBuild
            orderby recipe.ProductEquipmentSource!.Price descending
            select new Known(recipe, recipe.ProductEquipmentSource!, Math.Max(check.ProductCostSec, WithParts(me, recipe))),
        ];
        parts =
        [
            .. repertoire
                .Where(known => me.CanMake(known.Recipe))
                .Take(Masterpieces)
                .Concat(repertoire.Where(known => Wanted.ContainsKey(known.Goods.SourceID)))
                .SelectMany(known => known.Recipe.RequireEquipments)
                .Select(part => new EquipmentKey(part.ID, part.eQuality)),
        ];
    }

    bool IsPart(EquipmentKey piece) =>
        parts.Exists(part => part.DataID == piece.DataID && part.eQuality <= piece.eQuality && piece.eQuality <= Quality.Great);

    bool LacksPart(Player me, int item) =>
        parts.Exists(part => part.DataID == item && Held(me, item, part.eQuality) + Coming(me, item) < PartsForEach);

    Act? Make(Player me) => Begin(me) ?? Collect(me);

    Act? Collect(Player me)
    {
        if (
            me.ProductSlots.FindAll(slot => slot is { EquipmentDataID: > 0, EquipmentHasDone: true }).MaxBy(slot => slot.IsJudged)
                is not { EquipmentDataID: var item } slot
            || me.IsInventoryFull()
        )
            return null;
        if (!slot.IsJudged)
            return new("looks at a piece", Press, CraftingMessages.EquipmentIsDone.Pack(item, Quality.Common, slot.SlotIndex));
        return IsWorthRefining(me, slot)
            ? new("collects and refines", Look + Press, CraftingMessages.DoEquipmentJudgement.Pack(slot.SlotIndex, true))
            : new("collects", Look, CraftingMessages.DoEquipmentJudgement.Pack(slot.SlotIndex, false));
    }

    /// <summary>True if gems would give the item the quality that the main task or a better recipe needs, and there are enough to spare.</summary>
    bool IsWorthRefining(Player me, ProductSlotInfo slot)
    {
        var (item, better) = (slot.EquipmentDataID, slot.JudgeQuality + 1);
        bool awaited =
            MainTask(me) is { Type: TaskType.GetQualityEquipCount, TargetCount: 1 } goal && (Quality)goal.Param1 == better
            || parts.Contains(new(item, better)) && Held(me, item, better) == 0;
        return awaited && Treats(me, 2 * GameCalculator.GetQualityUpgradeCost(slot));
    }

    /// <summary>Starts what the main task asks for, then what was promised, then what earns most for its time.</summary>
    Act? Begin(Player me)
    {
        var free = me.ProductSlots.FindAll(slot => slot.EquipmentDataID < 1);
        if (free.Count == 0)
            return null;
        var (plain, senior) = (free.MinBy(slot => slot.SlotLevel)!, free.Find(slot => slot.SlotLevel > 0));
        foreach (var (recipe, goods, _) in ByUrgency(me))
        {
            var check = Check(me, recipe);
            if (IsReady(check))
                return new("makes", Press + Look + Press, CraftingMessages.ProduceEquipment.Pack(goods.SourceID, plain.SlotIndex, Now));
            if (senior != null && !check.NoLackEquip && IsReady(Check(me, recipe, senior: true)))
                return new(
                    "makes with its parts",
                    Press + Look + Press,
                    CraftingMessages.ProduceEquipment_Senior.Pack(goods.SourceID, senior.SlotIndex, Now)
                );
        }
        return null;
    }

    IEnumerable<Known> ByUrgency(Player me)
    {
        var stock = me.Equipments.Where(piece => !piece.HaveEquipped).Select(piece => piece.DataID);
        var have = stock
            .Concat(me.ProductSlots.Concat(me.MachineSlots).Select(slot => slot.EquipmentDataID))
            .CountBy(item => item)
            .ToDictionary();
        var wishes = Waiting(me).Where(customer => customer.isBuyOrSale).CountBy(customer => customer.TradedItem.DataID).ToDictionary();
        var task = MainTask(me);
        bool full = Stock(me) > 0.8 * GameCalculator.getCurrentShopMaxInventory(me.DetailData) && !Leaving;
        return from known in repertoire
            let item = known.Goods.SourceID
            let held = have.GetValueOrDefault(item)
            let needed = IsAsked(me, task, known.Recipe)
            let promised = Wanted.GetValueOrDefault(item) > held && (Leaving || known.Seconds < SecondsLeft)
            let wished = known.Seconds < Patience && wishes.GetValueOrDefault(item) > held
            where needed || promised || wished || !full
            orderby needed descending, promised && !Leaving descending, Yield(me, known)
                * (wished || promised ? 4 : 1)
                / (1 + held / 3.0) descending
            select known;
    }

    /// <summary>True if the task asks for this item, or for a recipe that making it unlocks.</summary>
    static bool IsAsked(Player me, TaskSource? task, BlueprintsInfo recipe)
    {
        int item = recipe.EquipmentDataID;
        return task switch
        {
            { Type: TaskType.ProductEquipment } when task.Param1 == item => me.DetailData.CurrentTask!.Progress + Coming(me, item)
                < task.TargetCount,
            { Type: TaskType.ProductEquipment } => NextLesson(recipe) is { } lesson
                && recipe.Source!.Stages.Any(stage => stage.BoundsType == lesson.BoundsType && stage.BoundsIntParam1 == task.Param1)
                && me.GetUnlockedBlueprintInfo(task.Param1) == null,
            { Type: TaskType.OwnBluePrints } => NextLesson(recipe) is { } lesson
                && recipe.ProduceCount + Coming(me, item) < lesson.LevelupProductCount,
            _ => false,
        };
    }

    static ProductStageSourceEntity? NextLesson(BlueprintsInfo recipe) =>
        Array.Find(recipe.Source!.Stages, stage =>
            stage.BoundsType == ProductStageBoundsType.GainBlueprint && stage.LevelupProductCount > recipe.ProduceCount
        );

    /// <summary>The item's price, plus a share of the price of the recipe that making it will unlock.</summary>
    double Worth(Player me, BlueprintsInfo recipe)
    {
        const double lessonWorth = 6;
        double worth = recipe.ProductEquipmentSource!.Price * (LacksPart(me, recipe.EquipmentDataID) ? 3 : 1);
        return NextLesson(recipe) is { } lesson
            ? worth + lessonWorth * Goods(lesson.BoundsIntParam1).Price / (2 + lesson.LevelupProductCount - recipe.ProduceCount)
            : worth;
    }

    static EquipmentSource Goods(int item) => ConfigCache.EquipmentConfig.Equipments.GetBySourceID(item)!;

    /// <summary>Worth for each second in a slot. Overnight, time doesn't matter; before that, items that won't finish in time count for less.</summary>
    double Yield(Player me, Known known) =>
        Leaving
            ? Worth(me, known.Recipe)
            : Worth(me, known.Recipe) / Math.Max(known.Seconds, Handling * me.ProductSlots.Count) / (known.Seconds > SecondsLeft ? 10 : 1);

    /// <summary>Makes slots senior once enough recipes need parts.</summary>
    [Habit(Rank.Growth, every: 60)]
    Act? MakeSlotSenior(Player me)
    {
        int seniors = me.ProductSlots.Count(slot => slot.SlotLevel > 0);
        if (
            !Has(me, Feature.UnlockSeniorProduct)
            || seniors > repertoire.Count(known => known.Goods.Blueprints.RequireEquipments.Length > 0) / 2
            || me.ProductSlots.Find(slot => slot.SlotLevel < 1 && (slot.EquipmentDataID < 1 || slot.EquipmentHasDone)) is not { } slot
            || !Treats(me, ConfigCache.ProductQueueUnlockSourceArray[seniors].UpgradeCostGem)
        )
            return null;
        return slot.EquipmentDataID < 1
            ? new("makes a slot senior", Look + 2 * Press, CraftingMessages.UpgradeProductSlot.Pack(slot.SlotIndex))
            {
                Note = $"{seniors + 1}",
            }
            : Collect(me);
    }

    /// <summary>Empties a bin that is at least half full.</summary>
    [Habit(Rank.Chore, every: 10)]
    Act? Reap(Player me) =>
        me.DetailData.ResourceBinInfos.Find(bin =>
            bin.Placed
            && GameCalculator.GetResourcebinResCountByUTCTime(bin, Now) >= bin.GetCurLevelInfo()!.RefillCapacity / 2
            && me.getResourceCount(bin.Source!.ResourceType) + bin.GetCurLevelInfo()!.RefillCapacity / 2
                <= GameCalculator.GetCurCommonResourceCapacity(bin.Source.ResourceType, me.DetailData)
        )
            is { } bin
            ? new("reaps", Press, FurnitureMessages.GatherResourcebin.Pack(bin.ID, Now))
            : null;

    [Habit(Rank.Claim, every: 600)]
    Act? OpenBag(Player me) =>
        me.Items.Find(item => item is { Count: > 0, Source.IsBag: true }) is { } bags
            ? new("opens bags", Look + 2 * Press, NetMessages.UseItem.Pack(bags.SourceID, 0, bags.Count))
            : null;
}
