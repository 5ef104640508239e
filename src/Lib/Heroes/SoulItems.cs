namespace Morvex.Lib;

/// <summary>Ids of the items that are used on soul equipment.</summary>
public static class SoulItems
{
    /// <summary>Unlocks the next skill slot.</summary>
    public const int Slot = 301;

    public const int Reroll = 302;

    /// <summary>Add a skill's id to get the item that teaches it.</summary>
    public const int FirstSkill = 400;
}
