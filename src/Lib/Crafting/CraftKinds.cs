namespace Morvex.Lib;

public enum CraftType
{
    MetalWorking = 0,
    WoodWorkding = 1,
    WeaponCrafting = 2,
    ArmorCrafting = 3,
    Leatherworking = 4,
    TextileWorking = 5,
    ArtsAndCrafts = 6,
    Alchemy = 7,
    Magic = 8,
    RuneWriting = 9,
    Jewelry = 10,
}

public enum Rarity
{
    Common = 0,
    Uncommon = 1,
    Rare = 2,
}

/// What a blueprint gains when enough pieces were made from it.
public enum ProductStageBoundsType
{
    ReduceResourceRequirement = 0,
    ReduceSpecialResourceRequirement = 1,
    ReduceEquipmentRequirement = 2,
    GainBlueprint = 3,
    IncresePrice = 4,
    IncreseQuality = 5,
}

public enum CannotProductReason
{
    None = 0,
    NoProductSlot = 1,
    NoBlueprint = 2,
    LowQuality = 3,
    LackCraft = 4,
    LackWorkbench = 5,
}

/// Why the realm does not start a production. The numbers travel, and end the keys of the texts.
public enum CannotStartReason
{
    NoBlueprint = 0,
    LackCraft = 1,
    LackWorkbench = 2,
    LackStuff = 3,
    NoSeniorSlot = 4,
    Other = 5,
}
