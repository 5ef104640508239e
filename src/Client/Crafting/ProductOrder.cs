namespace Morvex;

/// <summary>Sorts the list of products. New recipes come first in every order.</summary>
public static class ProductOrder
{
    /// <summary>
    /// Sorts by `order`: 0 for the most recently made, 1 for the highest level, 2 for the nearest to the next stage. Any other number changes nothing.
    /// </summary>
    public static List<BlueprintsInfo> Sort(List<BlueprintsInfo> blueprints, int order, ICollection<int> marked)
    {
        if (order is < 0 or > 2)
            return blueprints;
        var sorted = blueprints.OrderByDescending(blueprint => marked.Contains(blueprint.EquipmentDataID));
        sorted = order switch
        {
            0 => sorted.ThenByDescending(Time).ThenByDescending(Level).ThenByDescending(Stage).ThenBy(Progress),
            1 => sorted.ThenByDescending(Level).ThenByDescending(Time).ThenByDescending(Stage).ThenBy(Progress),
            _ => sorted.ThenBy(Progress).ThenByDescending(Stage).ThenByDescending(Level).ThenByDescending(Time),
        };
        return [.. sorted.ThenBy(blueprint => blueprint.EquipmentDataID)];
    }

    static DateTime Time(BlueprintsInfo blueprint) => blueprint.LastProduceTime;

    static int Level(BlueprintsInfo blueprint) => blueprint.ProductEquipmentSource?.Level ?? 0;

    static int Stage(BlueprintsInfo blueprint) => blueprint.CurrentLevel;

    /// <summary>Number of items left to the next stage. Recipes that have finished all stages come last, the most often made first.</summary>
    static (bool, long) Progress(BlueprintsInfo blueprint)
    {
        if (blueprint.Source?.Stages is not { Length: > 0 } stages)
            return (true, 0);
        long over = blueprint.ProduceCount - stages[Math.Min(blueprint.CurrentLevel, stages.Length - 1)].LevelupProductCount;
        return (over >= 0, -over);
    }
}
