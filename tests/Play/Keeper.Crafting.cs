using Brevatis.Framework;
using Morvex.Lib;
using Player = Morvex.Realm.Player;

namespace Morvex.Tests.Play;

/// At the production slots and the bins.
public sealed partial class Keeper
{
    List<EquipmentKey> parts = [];

    bool IsPart(EquipmentKey piece) => parts.Exists(part => part.DataID == piece.DataID && part.eQuality <= piece.eQuality);

    Act? Make(Player me) => Begin(me) ?? Collect(me);

    Act? Collect(Player me)
    {
        if (
            me.IsInventoryFull()
            || me.ProductSlots.Find(slot => slot is { EquipmentDataID: > 0, EquipmentHasDone: true })
                is not { EquipmentDataID: var item, SlotIndex: var slot }
        )
            return null;
        return new(
            "collects",
            Press + Look,
            CraftingMessages.EquipmentIsDone.Pack(item, Quality.Common, slot),
            CraftingMessages.DoEquipmentJudgement.Pack(slot, false)
        );
    }

    static bool CanMake(Player me, BlueprintsInfo recipe) =>
        recipe.HasUnlock
        && new ProductChecker(me).TestProductCondition(new(recipe.EquipmentDataID, recipe.CanBuildQuality), false, false)
            is { CanBuild: true, LackStuff: false };

    /// What the task asks for, what somebody waits for, else what is dear and scarce, the more so when it teaches a recipe.
    Act? Begin(Player me)
    {
        if (me.ProductSlots.Find(slot => slot.EquipmentDataID < 1) is not { } free)
            return null;
        int Coming(int item) => me.ProductSlots.Count(slot => slot.EquipmentDataID == item);
        int Have(int item) => Coming(item) + me.Equipments.Count(piece => piece.DataID == item && !piece.HaveEquipped);
        int asked =
            MainTask(me) is { Type: TaskType.ProductEquipment } goal
            && me.DetailData.CurrentTask!.Progress + Coming(goal.Param1) < goal.TargetCount
                ? goal.Param1
                : 0;
        var wishes = Waiting(me).FindAll(customer => customer.isBuyOrSale).ConvertAll(customer => customer.TradedItem.DataID);
        wishes.AddRange(Wanted.SelectMany(goods => Enumerable.Repeat(goods.Key, goods.Value)));
        bool Needed(BlueprintsInfo recipe) =>
            me.GetUnlockedBlueprintInfo(asked) != null || asked == 0
                ? recipe.EquipmentDataID == asked
                : recipe.Source!.Stages.Any(stage =>
                    stage.BoundsType == ProductStageBoundsType.GainBlueprint
                    && stage.BoundsIntParam1 == asked
                    && recipe.ProduceCount + Coming(recipe.EquipmentDataID) < stage.LevelupProductCount
                );
        bool Wished(BlueprintsInfo recipe) => wishes.Count(wish => wish == recipe.EquipmentDataID) > Have(recipe.EquipmentDataID);
        bool full = Stock(me) > 0.8 * GameCalculator.getCurrentShopMaxInventory(me.DetailData);
        var best = me
            .Blueprints.Where(recipe => (!full || Needed(recipe) || Wished(recipe)) && CanMake(me, recipe))
            .MaxBy(recipe =>
                (
                    Needed(recipe),
                    Wished(recipe),
                    recipe.ProductEquipmentSource!.Price
                        * (Teaches(me, recipe) || parts.Exists(part => part.DataID == recipe.EquipmentDataID) ? 4.0 : 1)
                        / (1 + Have(recipe.EquipmentDataID))
                )
            );
        return best == null
            ? null
            : new("makes", Press + Look + Press, CraftingMessages.ProduceEquipment.Pack(best.EquipmentDataID, free.SlotIndex, Now));
    }

    /// The finest recipes take a good piece of a plainer one: he makes those until luck brings it, and keeps it.
    [Habit(Rank.Chore, every: 60)]
    Act? GatherParts(Player me)
    {
        var dearest = me.Blueprints.Where(me.CanMake).OrderByDescending(recipe => recipe.ProductEquipmentSource!.Price).Take(6);
        parts =
        [
            .. dearest.SelectMany(recipe => recipe.Source!.RequireEquipments).Select(part => new EquipmentKey(part.ID, part.eQuality)),
        ];
        return null;
    }

    static bool Teaches(Player me, BlueprintsInfo recipe) =>
        recipe.Source!.Stages.Any(stage =>
            stage.BoundsType == ProductStageBoundsType.GainBlueprint && me.GetUnlockedBlueprintInfo(stage.BoundsIntParam1) == null
        );

    /// Takes a bin that holds something worth the way.
    [Habit(Rank.Chore)]
    Act? Reap(Player me) =>
        me.DetailData.ResourceBinInfos.Find(bin =>
            bin.Placed
            && GameCalculator.GetResourcebinResCountByUTCTime(bin, Now) >= bin.GetCurLevelInfo()!.RefillCapacity / 2
            && me.getResourceCount(bin.Source!.ResourceType) + 20
                <= GameCalculator.GetCurCommonResourceCapacity(bin.Source.ResourceType, me.DetailData)
        )
            is { } bin
            ? new("reaps", Press, FurnitureMessages.GatherResourcebin.Pack(bin.ID, Now))
            : null;
}
