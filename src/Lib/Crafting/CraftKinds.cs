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

/// <summary>What a blueprint gains after enough items were produced from it.</summary>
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

/// <summary>Why the realm refuses to start a production. The numbers are part of the protocol and of the keys of the texts.</summary>
public enum CannotStartReason
{
    NoBlueprint = 0,
    LackCraft = 1,
    LackWorkbench = 2,
    LackStuff = 3,
    NoSeniorSlot = 4,
    Other = 5,
}
