/*
 * Works out how much a customer likes an item, how much energy trading gains or costs, and what
 * the placed furniture adds to the shop's limits. A customer and an item give a preference, the
 * preference picks a factor, and Energy multiplies that factor by the item's level. Trade calls
 * these methods for its previews and charges, and Visitors uses the resource capacity to decide
 * what can be ordered. Results are computed from config rows and player data on each call;
 * Book_Sell_Energy is the method here that changes player data.
 */
namespace Morvex.Lib;

/// <summary>Hero and customer preferences, bargaining energy and shop space.</summary>
public static partial class GameCalculator
{
    /// <summary>A hero's preferences for all slots, in slot order. Only sort a copy, because lookups take the first match.</summary>
    public static IReadOnlyList<EquipmentHobbySourceEntity> GetHeroEquipmentHobbyList(int heroID) =>
        ConfigCache.HeroSourceArray.GetBySourceID(heroID)?.Hobbies ?? [];

    /// <summary>
    /// An unknown ID gives an empty list, so FirstHobby then rates every item as Unlike.
    /// </summary>
    public static IReadOnlyList<EquipmentHobbySourceEntity> GetCivilianEquipmentHobbyList(int civilianID) =>
        ConfigCache.CivilianSourceArray.GetBySourceID(civilianID)?.EquipmentsHobby ?? [];

    public static EquipmentHobbyType GetEquipmentHobby_Hero(int heroID, int equipmentID) =>
        FirstHobby(GetHeroEquipmentHobbyList(heroID), equipmentID);

    public static EquipmentHobbyType GetEquipmentHobby_Civilian(int civilianID, int equipmentID) =>
        FirstHobby(GetCivilianEquipmentHobbyList(civilianID), equipmentID);

    /// <summary>
    /// Preferences are stored per equipment type, so two items of the same type get the same
    /// answer. The first entry of that type wins, even if a later one differs.
    /// </summary>
    static EquipmentHobbyType FirstHobby(IReadOnlyList<EquipmentHobbySourceEntity> hobbies, int equipmentID)
    {
        if (Equipment(equipmentID) is { } row)
            foreach (var entry in hobbies)
                if (entry.Equipment == row.Type)
                    return entry.Hobby;
        // Reached when the item is unknown or the list has no entry for its type. Unlike is not
        // neutral: it has the dearest surcharge factor (2) and the smallest discount gain (0.5).
        return EquipmentHobbyType.Unlike;
    }

    /// <summary>
    /// Everyone who is not a Hero, StoreBoss included, is looked up among the civilians.
    /// </summary>
    public static EquipmentHobbyType GetEquipmentHobby(CustomerInfo customer, int equipmentID) =>
        customer.mHumanType == HumanType.Hero
            ? GetEquipmentHobby_Hero(customer.PeopleDataID, equipmentID)
            : GetEquipmentHobby_Civilian(customer.PeopleDataID, equipmentID);

    /// <summary>Energy gained by giving a discount.</summary>
    public static int Calculate_Discount_EnergyChange(CustomerInfo customer, int equipmentID, int itemLevel) =>
        Energy(itemLevel, GetEquipmentHobby(customer, equipmentID), 1, 0.75f, 0.5f);

    /// <summary>Energy spent on a surcharge.</summary>
    public static int Calculate_Surcharge_EnergyChange(CustomerInfo customer, int equipmentID, int itemLevel) =>
        Energy(itemLevel, GetEquipmentHobby(customer, equipmentID), 1, 1.5f, 2);

    /// <summary>
    /// The three factors are given in the order like, common, unlike. For level 4, a liked item
    /// costs 5 * 0.5 = 2.5, rounded up to 3, and an unliked one costs 10.
    /// </summary>
    public static int Calculate_Recommend_EnergyChange(int itemLevel, EquipmentHobbyType hobby) => Energy(itemLevel, hobby, 0.5f, 1, 2);

    public static int Calculate_Recommend_EnergyChange(int equipmentID, int itemLevel, CustomerInfo customer) =>
        Calculate_Recommend_EnergyChange(itemLevel, GetEquipmentHobby(customer, equipmentID));

    /// <summary>
    /// Adding 1 to the level makes level 0 items count too. The result is rounded up: at level 4
    /// and Common, a surcharge is 5 * 1.5 = 7.5, so 8, and a discount is 5 * 0.75 = 3.75, so 4. The
    /// amount carries no direction; callers such as Trade.RefuseEnergy add or subtract it.
    /// </summary>
    static int Energy(int itemLevel, EquipmentHobbyType hobby, float like, float common, float unlike) =>
        (int)
            MathF.Ceiling(
                (itemLevel + 1)
                    * hobby switch
                    {
                        EquipmentHobbyType.Like => like,
                        EquipmentHobbyType.Common => common,
                        EquipmentHobbyType.Unlike => unlike,
                        _ => 0,
                    }
            );

    /// <summary>
    /// This is the base amount alone. Trade.RefuseEnergy adds the reversal of earlier bargaining
    /// and negates the sum for sellers.
    /// </summary>
    public static int Calculate_Refuse_EnergyChange() => GlobalVar.Base_Refuse_EnergyChange;

    /// <summary>Energy gained by a sale. Call <see cref="Book_Sell_Energy"/> once when the sale is made.</summary>
    public static int Calculate_Sell_EnergyChange(bool sold, int equipmentID, GamerDetailData detail) =>
        GlobalVar.Base_Sell_EnergyChange + (sold ? detail.RackInfos.Sum(rack => SalesValue(rack, equipmentID)) : 0);

    /// <summary>Adds the energy that each rack contributes to a sale to the rack's total.</summary>
    public static void Book_Sell_Energy(int equipmentID, GamerDetailData detail)
    {
        // Uses the same SalesValue as Calculate_Sell_EnergyChange, so the racks are credited with
        // what they add to a sale. The base amount is credited to no rack.
        foreach (var rack in detail.RackInfos)
            rack.AdditionalEnergyCount += SalesValue(rack, equipmentID);
    }

    /// <summary>
    /// A rack contributes if it is placed and its source lists the item's type. An unknown item, a
    /// missing source or missing level data gives 0 instead of failing.
    /// </summary>
    static int SalesValue(RackInfo rack, int equipmentID) =>
        rack.Placed && Equipment(equipmentID) is { } row && rack.Source?.Contains(row.Type) == true
            ? rack.GetCurLevelInfo()?.EnergySalesValue ?? 0
            : 0;

    public static int getShopLevelUpgradeExpRequirement(int currentShopLevel) => 100;

    public static int getCurrentShopEnergy(GamerDetailData detail) => detail.Energy;

    /// <summary>
    /// Decorations that are not placed add nothing. Trade.EnergyAfter caps the player's energy at
    /// this value, so removing a decoration lowers that cap.
    /// </summary>
    public static int getCurrentShopMaxEnergy(IEnumerable<DecorationInfo> decorations) =>
        GlobalVar.BaseEnergy + decorations.Sum(decoration => decoration.Placed ? decoration.GetSpiritAdditional() : 0);

    /// <summary>Number of items that take up storage space.</summary>
    public static int getCurrentShopInventory(IEnumerable<EquipmentInfo> equipments) =>
        equipments.Count(piece => !piece.HaveEquipped && piece.Source is not { NotOccupiedSpace: true });

    /// <summary>
    /// Storage furniture counts while it is placed; one without level data adds 0 to the default
    /// space.
    /// </summary>
    public static int getCurrentShopMaxInventory(GamerDetailData detail) =>
        ConfigCache.PlayerConfig.DefaultStorage
        + detail.StorageInfos.Sum(storage => storage.Placed ? storage.GetCurLevelInfo()?.CapacityAdditional ?? 0 : 0);

    /// <summary>How much a resource bin contains at this time.</summary>
    public static int GetResourcebinResCountByUTCTime(ResourceBinInfo bin, DateTime time)
    {
        if (!bin.Placed || bin.GetCurLevelInfo() is not { } level)
            return 0;
        // Whole-number division drops fractions of a second.
        long seconds = Math.Abs((time - bin.LastCalcResourceTime).Ticks) / TimeSpan.TicksPerSecond;
        // The cap is applied before the cast to int, so a long absence cannot overflow the result.
        // With 10 units in the bin, 600 seconds at 10 seconds per unit and a capacity of 50, 10 +
        // 60 = 70 becomes 50.
        return (int)Math.Min(level.RefillCapacity, bin.CurrentResource + seconds / bin.SecondsPerUnit);
    }

    /// <summary>How much of a resource the shop can store.</summary>
    public static int GetCurCommonResourceCapacity(ResourceType type, GamerDetailData detail)
    {
        // Adds up StorageCapacity, which is separate from the RefillCapacity that limits the
        // contents of a single bin above.
        int capacity = 0;
        foreach (var bin in detail.ResourceBinInfos) // no closure, because every bin calls this every second
            if (bin.Placed && bin.Source?.ResourceType == type)
                capacity += bin.GetCurLevelInfo()?.StorageCapacity ?? 0;
        // Zero means that no placed bin can hold this type, and Visitors.CanMake then rejects
        // recipes that lack it.
        return capacity;
    }

    /// <summary>When a piece of furniture finishes upgrading. DateTime.MinValue if it is gone or its type has no upgrades.</summary>
    public static DateTime FurniturnUpgradeTime(int id, FurnitureType type, GamerDetailData detail) =>
        (
            type switch
            {
                FurnitureType.ResourceBin => detail.ResourceBinInfos.Find(info => info.ID == id),
                FurnitureType.Storage => detail.StorageInfos.Find(info => info.ID == id),
                FurnitureType.Rack => detail.RackInfos.Find(info => info.ID == id),
                _ => (IUpgrading?)null,
            }
        )?.UpgradeDoneTime
        ?? DateTime.MinValue;

    /// <summary>
    /// The ranges depend on the numeric order of EquipmentType: a member inserted between two
    /// bounds joins that group, and a value outside all three ranges becomes TypeAll.
    /// </summary>
    public static EquipGroupType GetEquipGroupType(EquipmentType type) =>
        type switch
        {
            >= EquipmentType.Daggers and <= EquipmentType.Guns => EquipGroupType.TypeWeapon,
            >= EquipmentType.Armors and <= EquipmentType.Footwear => EquipGroupType.TypeArmor,
            >= EquipmentType.Books and <= EquipmentType.Music => EquipGroupType.TypeAdditional,
            _ => EquipGroupType.TypeAll,
        };
}
