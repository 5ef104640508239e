namespace Morvex.Lib;

/// Slots of the shopkeeper's looks; the last two belong to the cat.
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

/// The picture of a portrait, or the frame around it.
public enum AvatarIconType
{
    Center = 0,
    Border = 1,
}
