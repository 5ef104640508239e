namespace Morvex.Lib;

/// <summary>Quality of equipment. Count is the number of qualities, not one of them.</summary>
public enum Quality
{
    Common = 0,
    Good = 1,
    Great = 2,
    Epic = 3,
    Legendary = 4,
    Mythical = 5,
    Count = 6,
}

public enum EquipmentType
{
    Daggers = 0,
    Swords = 1,
    Axes = 2,
    Spears = 3,
    Maces = 4,
    Staves = 5,
    Bows = 6,
    Guns = 7,
    Armors = 8,
    Vests = 9,
    Clothes = 10,
    Shields = 11,
    Helmets = 12,
    Hats = 13,
    Gauntlets = 14,
    Gloves = 15,
    Boots = 16,
    Footwear = 17,
    Books = 18,
    Potions = 19,
    Spells = 20,
    Projectiles = 21,
    Rings = 22,
    Pendants = 23,
    Music = 24,
}

/// <summary>Filters of the equipment lists: weapons are types 0 to 7, armour 8 to 17, the rest additional.</summary>
public enum EquipGroupType
{
    TypeAll = 0,
    TypeWeapon = 1,
    TypeArmor = 2,
    TypeAdditional = 3,
    TypeFavorite = 4,
}

public enum EquipmentHobbyType
{
    Like = 0,
    Common = 1,
    Unlike = 2,
    None = 3,
}
