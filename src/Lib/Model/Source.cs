namespace Morvex.Lib;

/// <summary>Where a design comes from. The shop itself only offers common ones.</summary>
public enum Source
{
    Common = 0,
    Activity = 1,
    MoneyShop = 2,
    Legion = 3,
    Firm = 4,
    Secret = 5,
}

public enum SourceUnlockType
{
    None = 0,
    ByBuilding = 1,
    ByKeeperLevel = 2,
    ByEquipType = 3,
}
