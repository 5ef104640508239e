/*
 * Extension methods that query the items in player.OwnEquipments. The searches by kind, type or
 * hero preference build a condition and pass it to Find, which adds the shared rules for worn,
 * unsellable and locked items. Lookups of worn items, by UID and of stored counts read the list
 * directly, so those switches don't apply to them. Nothing here changes the player; each search
 * scans the list again, so results reflect the moment of the call.
 */
namespace Morvex.Lib;

/// <summary>
/// Searches a player's equipment. Worn, unsellable and locked items are left out unless a parameter includes them.
/// Broken items count as unsellable.
/// </summary>
public static class PlayerEquipment
{
    /// <summary>
    /// An item must meet the condition and pass each of the three exclusions that its flag doesn't
    /// lift. An item whose Source is null isn't held to be unsellable, so only Broken can exclude
    /// it there. The result is a new list in the order of OwnEquipments, so a caller can remove
    /// items from the player while walking it.
    /// </summary>
    static List<EquipmentInfo> Find(
        IPlayerState player,
        Func<EquipmentInfo, bool> wanted,
        bool includeEquiping,
        bool includeCanntSale,
        bool includeLocked
    ) =>
        [
            .. player.OwnEquipments.Where(piece =>
                wanted(piece)
                && (includeEquiping || !piece.HaveEquipped)
                && (includeCanntSale || piece is { Broken: false, Source: not { CantSale: true } })
                && (includeLocked || !player.isLockedNotForSale(piece.DataID, piece.eQuality))
            ),
        ];

    /// <summary>
    /// A lock covers a kind at one quality, not a single item: locking it holds back every item
    /// with that id and quality, while other qualities of the same id stay available.
    /// </summary>
    public static bool isLockedNotForSale(this IPlayerState player, int id, Quality quality) =>
        player.DetailData.LockedNotForSale.Contains(new(id, quality));

    /// <summary>
    /// With includeBetterQuality, the given quality is the lowest accepted; otherwise it must match
    /// exactly. The lock is checked against each item's own quality, not the requested one.
    /// </summary>
    public static List<EquipmentInfo> GetEquipments(
        this IPlayerState player,
        int id,
        Quality quality,
        bool includeBetterQuality,
        bool includeEquiping,
        bool includeCanntSale,
        bool includeLocked
    ) =>
        Find(
            player,
            piece => piece.DataID == id && (includeBetterQuality ? piece.eQuality >= quality : piece.eQuality == quality),
            includeEquiping,
            includeCanntSale,
            includeLocked
        );

    /// <summary>
    /// Counts exactly what GetEquipments would return for the same arguments, so the two agree on
    /// which items qualify.
    /// </summary>
    public static int GetEquipmentsCount(
        this IPlayerState player,
        int id,
        Quality quality,
        bool includeBetterQuality,
        bool includeEquiping,
        bool includeCanntSale,
        bool includeLocked
    ) => player.GetEquipments(id, quality, includeBetterQuality, includeEquiping, includeCanntSale, includeLocked).Count;

    /// <summary>Items of exactly this quality that the shop can give away: not worn, locked, broken or unsellable.</summary>
    public static List<EquipmentInfo> Spare(this IPlayerState player, int id, Quality quality) =>
        player.Spare(id, quality, orBetter: false);

    /// <summary>
    /// Number of items of this kind in storage. Client and realm compare it after a removal, so it ignores locks, which may differ at that moment.
    /// </summary>
    public static int StoredCount(this IPlayerState player, EquipmentKey kind) =>
        player.OwnEquipments.Count(piece => piece is { HaveEquipped: false, Broken: false } && piece.Key == kind);

    /// <summary>
    /// If the requested quality is locked but a better one isn't, only the better items come back.
    /// </summary>
    public static List<EquipmentInfo> SpareOrBetter(this IPlayerState player, int id, Quality quality) =>
        player.Spare(id, quality, orBetter: true);

    /// <summary>
    /// The shared strict form: all three flags are off, so worn, unsellable, broken and locked
    /// items are left out. HasEquipmentToSell counts its result too.
    /// </summary>
    static List<EquipmentInfo> Spare(this IPlayerState player, int id, Quality quality, bool orBetter) =>
        player.GetEquipments(id, quality, orBetter, includeEquiping: false, includeCanntSale: false, includeLocked: false);

    /// <summary>Number of items that customers could buy: of exactly this quality if `forceequle` is set, else also better ones.</summary>
    public static int HasEquipmentToSell(this IPlayerState player, int id, Quality quality, bool forceequle) =>
        player.Spare(id, quality, orBetter: !forceequle).Count;

    /// <summary>
    /// Items without a Source have no type to compare and are left out. An empty set finds nothing.
    /// </summary>
    public static List<EquipmentInfo> GetEquipmentsByTypes(
        this IPlayerState player,
        IReadOnlySet<EquipmentType> types,
        bool includeEquiping,
        bool includeCanntSale,
        bool includeLocked
    ) => Find(player, piece => piece.Source is { } row && types.Contains(row.Type), includeEquiping, includeCanntSale, includeLocked);

    /// <summary>
    /// Both ends belong to the range, which follows the numeric order of EquipmentType. If from is
    /// greater than to, nothing matches.
    /// </summary>
    public static List<EquipmentInfo> GetEquipmentsByTypeRange(
        this IPlayerState player,
        EquipmentType from,
        EquipmentType to,
        bool includeEquiping,
        bool includeCanntSale,
        bool includeLocked
    ) =>
        Find(
            player,
            piece => piece.Source is { } row && row.Type >= from && row.Type <= to,
            includeEquiping,
            includeCanntSale,
            includeLocked
        );

    /// <summary>Items that the hero can wear, whether liked or not.</summary>
    public static List<EquipmentInfo> GetHeroHobbyEquipmentInventory(
        this IPlayerState player,
        HeroSource hero,
        bool includeEquiping,
        bool includeCanntSale,
        bool includeLocked
    ) =>
        Find(
            player,
            piece => piece.Source is { } row && hero.GetEquipPositionList(row.Type) != null,
            includeEquiping,
            includeCanntSale,
            includeLocked
        );

    /// <summary>
    /// The preference list is turned into a set first, so a type listed twice doesn't matter and
    /// each item needs only one lookup.
    /// </summary>
    public static List<EquipmentInfo> GetCivilianHobbyEquipmentInventory(
        this IPlayerState player,
        CivilianSource civilian,
        bool includeEquiping,
        bool includeCanntSale,
        bool includeLocked
    ) =>
        player.GetEquipmentsByTypes(
            civilian.EquipmentsHobby.Select(entry => entry.Equipment).ToHashSet(),
            includeEquiping,
            includeCanntSale,
            includeLocked
        );

    /// <summary>Keeps only the first item of each kind and quality.</summary>
    public static List<EquipmentInfo> FilterSameIDAndQualityItems(this IEnumerable<EquipmentInfo> pieces) =>
        [.. pieces.DistinctBy(piece => piece.Key)];

    /// <summary>
    /// Applies no exclusions of its own: worn, locked or broken items count if the caller's
    /// sequence contains them.
    /// </summary>
    public static int GetCountByQualityGE(this IEnumerable<EquipmentInfo> pieces, Quality quality) =>
        pieces.Count(piece => piece.eQuality >= quality);

    /// <summary>
    /// Null means that the hero wears nothing in that slot.
    /// </summary>
    public static EquipmentInfo? GetEquippingEquipment(this IPlayerState player, int heroID, int slot) =>
        player.OwnEquipments.FirstOrDefault(piece => piece.EquippedHeroID == heroID && piece.EquippedSlotIndex == slot);

    /// <summary>
    /// Includes broken and locked items, since being worn is the only condition.
    /// </summary>
    public static List<EquipmentInfo> GetEquippingEquipments(this IPlayerState player, int heroID) =>
        [.. player.OwnEquipments.Where(piece => piece.EquippedHeroID == heroID)];

    public static List<EquipmentInfo> GetHeroEquipped(this IPlayerState player, HeroInfo hero) =>
        player.GetEquippingEquipments(hero.DataID);

    /// <summary>
    /// Finds one particular item, worn or not, where DataID would only name its kind. Null means
    /// that the player doesn't own it.
    /// </summary>
    public static EquipmentInfo? GetEquipByUID(this IPlayerState player, long uid) =>
        player.OwnEquipments.FirstOrDefault(piece => piece.UID == uid);

    /// <summary>Whether the storages are full.</summary>
    public static bool IsInventoryFull(this IPlayerState player) =>
        GameCalculator.getCurrentShopInventory(player.OwnEquipments) >= GameCalculator.getCurrentShopMaxInventory(player.DetailData);
}
