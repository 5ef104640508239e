namespace Morvex.Lib;

/// The items that soul equipment takes.
public static class SoulItems
{
    /// Opens the next skill slot.
    public const int Slot = 301;

    public const int Reroll = 302;

    /// This and a skill's id make the item that teaches it.
    public const int FirstSkill = 400;
}
