namespace Morvex.Lib;

/// What a store order means for one player.
public static class StoreOrderRules
{
    /// What could be handed in for a line, in the order in which it goes: the plainest first.
    public static List<EquipmentInfo> PiecesFor(this IPlayerState player, StoreOrderRequireItem line) =>
        [.. player.SpareOrBetter(line.DataID, line.eQuality).OrderBy(piece => piece.eQuality)];

    /// For the lines that were handed in, or for all of them.
    public static int StoreOrderCoins(this IPlayerState player, StoreOrderInfo order, bool onlyshow) =>
        GameFormula.GetStoreOrderGainCoin(order, player.DetailData, [.. player.OwnBlueprints], onlyshow);

    public static IEnumerable<BlueprintsInfo> KnownRecipes(this IPlayerState player, EquipmentType type) =>
        player.OwnBlueprints.Where(recipe => recipe.HasUnlock && recipe.ProductEquipmentSource?.Type == type);

    /// A store orders from whoever knows enough recipes of each of its kinds.
    public static bool Impresses(this IPlayerState player, StoreOrderSource store) =>
        store.RequireEquipmentTypes.All(wanted => player.KnownRecipes(wanted.Type).Count() >= wanted.Count);
}
