namespace Morvex.Lib;

/// <summary>Slots of the shopkeeper's looks; the last two belong to the cat.</summary>
public enum AvatarPart
{
    Face = 0,
    Hair = 1,
    Body = 2,
    Wings = 3,
    CatMod = 4,
    CatItem = 5,
    Count = 6,
}

/// <summary>The picture of a portrait, or the frame around it.</summary>
public enum AvatarIconType
{
    Center = 0,
    Border = 1,
}
