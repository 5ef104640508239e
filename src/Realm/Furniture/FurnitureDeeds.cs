/*
 * Connects furniture to tasks and achievements. Counts adds up deeds that FurnitureArea raises,
 * while Measures works out a value from what the player owns now. In the goals that use OfKind, P1
 * is the furniture type and P2, where used, the design.
 */
namespace Morvex.Realm;

/// <summary>The player has emptied a resource bin.</summary>
public sealed record Gathered(ResourceType Type, int Count) : Deed;

/// <summary>
/// Raised by Raise for each level gained, whether waited for or paid with gems, but not when an
/// upgrade begins.
/// </summary>
public sealed record FurnitureImproved : Deed;

sealed class FurnitureGoals : Area
{
    public FurnitureGoals(GameServer server)
        : base(server)
    {
        // Adds the amount taken, not the number of times: emptying 50 of the wanted resource adds
        // 50, any other resource 0.
        Counts<Gathered>(TaskType.ReapResourceByType, (gathered, goal) => gathered.Type == (ResourceType)goal.P1 ? gathered.Count : 0);
        Counts<FurnitureImproved>(TaskType.UpgradeFurnitureNTimes);
        Counts<FurnitureImproved>(AchieveIDs.FurnitureUpgradeCount);
        Measures(TaskType.OwnFurnitureByType, (player, goal) => OfKind(player, goal).Count());
        Measures(TaskType.OwnFurnitureByID, (player, goal) => OfKind(player, goal).Count(piece => piece.DataID == goal.P2));
        Measures(TaskType.PlacedFurnitureByType, (player, goal) => OfKind(player, goal).Count(piece => piece.Placed));
        Measures(TaskType.PlacedFurnitureByID, (player, goal) =>
            OfKind(player, goal).Count(piece => piece.Placed && piece.DataID == goal.P2)
        );
        // The highest level among all pieces, or 0 if there are none, where Max alone would throw.
        Measures(TaskType.UpgradeFurniture, (player, _) => FurnitureArea.All(player).Select(piece => piece.Level).DefaultIfEmpty().Max());
        Measures(TaskType.BuyDecoration, (player, _) => player.Decorations.Count(piece => piece.ownsrc == OwnSource.GameBuy));
        Measures(TaskType.OwnDecorationBySuiteID, (player, goal) =>
            ConfigCache.DecorationGroupSourceArray.GetBySourceID(goal.P1)?.DecorationIDs.Count(Designs(player).Has) ?? 0
        );
        Measures(AchieveIDs.InShopDecorationPoint, player => player.GetDecorationPoints());
        // Three copies of one design count once, and the desk doesn't count.
        Measures(AchieveIDs.CollectDecorationTypes, player =>
            player
                .Decorations.Where(piece => piece.Source is { subtype: not SubFurnitureType.Jiedaitai })
                .Select(piece => piece.DataID)
                .Distinct()
                .Count()
        );
        Measures(AchieveIDs.FullCollectDecorationTypes, player =>
        {
            var owned = Designs(player);
            return ConfigCache.DecorationGroupSourceArray.Count(owned.HasAll);
        });
    }

    /// <summary>
    /// A piece without a design has no type, so it matches no goal.
    /// </summary>
    static IEnumerable<ISceneFurniture> OfKind(Player player, Goal goal) =>
        FurnitureArea.All(player).Where(piece => piece.Source?.Type == (FurnitureType)goal.P1);

    static OwnedDesigns Designs(Player player) => new(player.Decorations);
}
