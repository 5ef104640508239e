namespace Morvex.Lib;

/// Likings, bargaining energy and the room of the shop.
public static partial class GameCalculator
{
    /// The likings of all of a hero's slots, in slot order. Sort a copy: lookups take the first match.
    public static IReadOnlyList<EquipmentHobbySourceEntity> GetHeroEquipmentHobbyList(int heroID) =>
        ConfigCache.HeroSourceArray.GetBySourceID(heroID)?.Hobbies ?? [];

    public static IReadOnlyList<EquipmentHobbySourceEntity> GetCivilianEquipmentHobbyList(int civilianID) =>
        ConfigCache.CivilianSourceArray.GetBySourceID(civilianID)?.EquipmentsHobby ?? [];

    public static EquipmentHobbyType GetEquipmentHobby_Hero(int heroID, int equipmentID) =>
        FirstHobby(GetHeroEquipmentHobbyList(heroID), equipmentID);

    public static EquipmentHobbyType GetEquipmentHobby_Civilian(int civilianID, int equipmentID) =>
        FirstHobby(GetCivilianEquipmentHobbyList(civilianID), equipmentID);

    static EquipmentHobbyType FirstHobby(IReadOnlyList<EquipmentHobbySourceEntity> hobbies, int equipmentID)
    {
        if (Equipment(equipmentID) is { } row)
            foreach (var entry in hobbies)
                if (entry.Equipment == row.Type)
                    return entry.Hobby;
        return EquipmentHobbyType.Unlike;
    }

    public static EquipmentHobbyType GetEquipmentHobby(CustomerInfo customer, int equipmentID) =>
        customer.mHumanType == HumanType.Hero
            ? GetEquipmentHobby_Hero(customer.PeopleDataID, equipmentID)
            : GetEquipmentHobby_Civilian(customer.PeopleDataID, equipmentID);

    /// The energy that a discount brings.
    public static int Calculate_Discount_EnergyChange(CustomerInfo customer, int equipmentID, int itemLevel) =>
        Energy(itemLevel, GetEquipmentHobby(customer, equipmentID), 1, 0.75f, 0.5f);

    /// The energy that a surcharge takes.
    public static int Calculate_Surcharge_EnergyChange(CustomerInfo customer, int equipmentID, int itemLevel) =>
        Energy(itemLevel, GetEquipmentHobby(customer, equipmentID), 1, 1.5f, 2);

    public static int Calculate_Recommend_EnergyChange(int itemLevel, EquipmentHobbyType hobby) => Energy(itemLevel, hobby, 0.5f, 1, 2);

    public static int Calculate_Recommend_EnergyChange(int equipmentID, int itemLevel, CustomerInfo customer) =>
        Calculate_Recommend_EnergyChange(itemLevel, GetEquipmentHobby(customer, equipmentID));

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

    public static int Calculate_Refuse_EnergyChange() => GlobalVar.Base_Refuse_EnergyChange;

    /// The energy that a sale brings. It changes nothing: `Book_Sell_Energy` does, once, when the sale is made.
    public static int Calculate_Sell_EnergyChange(bool sold, int equipmentID, GamerDetailData detail) =>
        GlobalVar.Base_Sell_EnergyChange + (sold ? detail.RackInfos.Sum(rack => SalesValue(rack, equipmentID)) : 0);

    /// Adds what the racks brought to a sale to their tallies.
    public static void Book_Sell_Energy(int equipmentID, GamerDetailData detail)
    {
        foreach (var rack in detail.RackInfos)
            rack.AdditionalEnergyCount += SalesValue(rack, equipmentID);
    }

    static int SalesValue(RackInfo rack, int equipmentID) =>
        rack.Placed && Equipment(equipmentID) is { } row && rack.Source?.Contains(row.Type) == true
            ? rack.GetCurLevelInfo()?.EnergySalesValue ?? 0
            : 0;

    public static int getShopLevelUpgradeExpRequirement(int currentShopLevel) => 100;

    public static int getCurrentShopEnergy(GamerDetailData detail) => detail.Energy;

    public static int getCurrentShopMaxEnergy(IEnumerable<DecorationInfo> decorations) =>
        GlobalVar.BaseEnergy + decorations.Sum(decoration => decoration.Placed ? decoration.GetSpiritAdditional() : 0);

    /// Pieces that take room in the storages.
    public static int getCurrentShopInventory(IEnumerable<EquipmentInfo> equipments) =>
        equipments.Count(piece => !piece.HaveEquipped && piece.Source is not { NotOccupiedSpace: true });

    public static int getCurrentShopMaxInventory(GamerDetailData detail) =>
        ConfigCache.PlayerConfig.DefaultStorage
        + detail.StorageInfos.Sum(storage => storage.Placed ? storage.GetCurLevelInfo()?.CapacityAdditional ?? 0 : 0);

    /// What a resource bin holds at a moment.
    public static int GetResourcebinResCountByUTCTime(ResourceBinInfo bin, DateTime time)
    {
        if (!bin.Placed || bin.GetCurLevelInfo() is not { } level)
            return 0;
        long seconds = Math.Abs((time - bin.LastCalcResourceTime).Ticks) / TimeSpan.TicksPerSecond;
        return (int)Math.Min(level.RefillCapacity, bin.CurrentResource + seconds / bin.SecondsPerUnit);
    }

    /// What the shop can keep of a resource.
    public static int GetCurCommonResourceCapacity(ResourceType type, GamerDetailData detail)
    {
        int capacity = 0;
        foreach (var bin in detail.ResourceBinInfos) // without a closure: every bin asks every second
            if (bin.Placed && bin.Source?.ResourceType == type)
                capacity += bin.GetCurLevelInfo()?.StorageCapacity ?? 0;
        return capacity;
    }

    /// When the upgrade of a piece ends; the smallest date when none of that kind can run or the piece is gone.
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

    public static EquipGroupType GetEquipGroupType(EquipmentType type) =>
        type switch
        {
            >= EquipmentType.Daggers and <= EquipmentType.Guns => EquipGroupType.TypeWeapon,
            >= EquipmentType.Armors and <= EquipmentType.Footwear => EquipGroupType.TypeArmor,
            >= EquipmentType.Books and <= EquipmentType.Music => EquipGroupType.TypeAdditional,
            _ => EquipGroupType.TypeAll,
        };
}
