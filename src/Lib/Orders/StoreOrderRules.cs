namespace Morvex.Lib;

/// <summary>Rules of store orders that depend on the player.</summary>
public static class StoreOrderRules
{
    /// <summary>Items that can be delivered for a line, lowest quality first. They are used in this order.</summary>
    public static List<EquipmentInfo> PiecesFor(this IPlayerState player, StoreOrderRequireItem line) =>
        [.. player.SpareOrBetter(line.DataID, line.eQuality).OrderBy(piece => piece.eQuality)];

    /// <summary>Coins for the lines delivered so far, or for all of them if `onlyshow` is set.</summary>
    public static int StoreOrderCoins(this IPlayerState player, StoreOrderInfo order, bool onlyshow) =>
        GameFormula.GetStoreOrderGainCoin(order, player.DetailData, [.. player.OwnBlueprints], onlyshow);

    public static IEnumerable<BlueprintsInfo> KnownRecipes(this IPlayerState player, EquipmentType type) =>
        player.OwnBlueprints.Where(recipe => recipe.HasUnlock && recipe.ProductEquipmentSource?.Type == type);

    /// <summary>Whether the player knows enough recipes of each type that the store requires, so that it places orders.</summary>
    public static bool Impresses(this IPlayerState player, StoreOrderSource store) =>
        store.RequireEquipmentTypes.All(wanted => player.KnownRecipes(wanted.Type).Count() >= wanted.Count);
}
