/*
 * Keeps the player's progress from crafting: recipe counts, workers' experience and newly learnt
 * recipes. CountProduction updates the recipe's record and, if that raises its level, may call
 * LearnBlueprint for a recipe that the new stage grants. AddWorkerExp is separate and depends on
 * the hired workers' crafts. Changed records are sent to the client as they change.
 */
namespace Morvex.Realm;

public sealed partial class Player
{
    /// <summary>Counts a finished piece towards its recipe's next stage.</summary>
    public void CountProduction(int equipment, Quality quality, DateTime begun)
    {
        if (this.GetUnlockedBlueprintInfo(equipment) is not { Source: not null } blueprint)
            return;
        // Read before the counting below, because a stage is recognised only by comparing the
        // level before and after.
        int level = blueprint.CurrentLevel;
        blueprint.ProduceCount++;
        blueprint.LastProduceTime = begun;
        // The list is indexed by the quality's number and may be too short. With one entry and a
        // quality numbered 3, three zeros are added, so index 3 exists.
        while (blueprint.QualityGotCount.Count <= (int)quality)
            blueprint.QualityGotCount.Add(0);
        blueprint.QualityGotCount[(int)quality]++;
        Send(CraftingMessages.UpdateBlueprint, blueprint);

        if (blueprint.CurrentLevel > level)
        {
            Send(CraftingMessages.UpgradeBlueprintsInfo, blueprint);
            Did(new Practised(equipment));
            if (blueprint.TheCurstage is { BoundsType: ProductStageBoundsType.GainBlueprint, BoundsIntParam1: var gained })
                LearnBlueprint(gained, GainSource.BlueprintUpgrade);
        }
    }

    /// <summary>Gives experience to every hired worker who knows one of the crafts needed for the piece.</summary>
    public void AddWorkerExp(EquipmentSource made)
    {
        if (!BriefData.HasUnlockFeature(Feature.UnlockWorkerExp))
            return;
        var (recipe, exp) = (made.Blueprints, made.ExpAdd);
        foreach (var worker in DetailData.WorkerInfos)
        {
            // One matching craft with more than zero points is enough; a worker with several of
            // them still gets the experience once.
            if (!worker.Hired || !Array.Exists(recipe.RequireCraft, craft => worker.GetFinalCraftPoints(craft.Type) > 0))
                continue;
            worker.Learn(exp);
            Send(CraftingMessages.RenewWorkerInfo, worker);
        }
    }

    /// <summary>Unlocks a recipe, unless the player already knows it.</summary>
    public void LearnBlueprint(int equipment, GainSource reason)
    {
        var blueprint = Blueprints.Find(known => known.EquipmentDataID == equipment);
        if (blueprint is { HasUnlock: true })
            return;
        // A recipe may be in the list without being unlocked. That entry is reused, so its counts
        // survive and no duplicate appears.
        if (blueprint == null)
            Blueprints.Add(blueprint = new() { EquipmentDataID = equipment });
        blueprint.UnlockTime = SystemClock.UtcNow;
        Send(CraftingMessages.UnlockBlueprint, reason, blueprint);
    }
}
