/*
 * Builds display names by combining language texts with ids and amounts taken from game data. A
 * GamerCommand carries two numbers, Target and Value, and its Type decides which of them is the id
 * to look up and which is an amount. The reward method reuses ItemShowName for items, so both give
 * the same plain name.
 */
namespace Morvex;

// Composed names: quest steps, items, rewards.
public static partial class MultiStringHelper
{
    static readonly string[] steps = "I II III IV V VI VII VIII IX X XI XII XIII XIV XV XVI XVII XVIII XIX XX".Split(' ');

    /// <summary>
    /// The step counts from zero: 0 adds " I", 3 adds " IV" and 19 adds " XX". A negative step, or
    /// 20 and above, leaves the map name alone.
    /// </summary>
    public static string QuestStepName(int mapid, int step) =>
        QuestMapName(mapid) + (step >= 0 && step < steps.Length ? " " + steps[step] : "");

    /// <summary>
    /// Returns null only for a missing source. With fullinfo, the two package items also name their
    /// contents, and Target is read as a ResourceType for one and as a special resource id for the
    /// other.
    /// </summary>
    public static string? ItemShowName(ItemSource? rsl, bool fullinfo)
    {
        if (rsl == null)
            return null;
        string name = GetTheName(rsl.ShowName);
        if (!fullinfo)
            return name;
        return rsl.ShowName switch
        {
            "Item_ResourcePackage" => Format("ItemWithContents", name, ResourceName((ResourceType)rsl.Command.Target)),
            "Item_SpecResPackage" => Format("ItemWithContents", name, GetSpecResourceName(rsl.Command.Target)),
            _ => name,
        };
    }

    /// <summary>
    /// The resource case uses the enum member's own name as the language key, so renaming a member
    /// of ResourceType breaks its text. The three furniture types share one general text, and
    /// unlisted types give Unknown.
    /// </summary>
    public static string GetFirmStoreSlotName(GamerCommand reward) =>
        reward.Type switch
        {
            GamerCommandType.Add_Resource_Count => Format("FirmResGroup", GetLanguageString(((ResourceType)reward.Target).ToString())),
            GamerCommandType.Add_Decoration_Count or GamerCommandType.Add_Storage_Count or GamerCommandType.Add_Rack_Count =>
                GetLanguageString("AddFirmDecoration"),
            GamerCommandType.Unlock_Blueprints => GetLanguageString("UnlockFirmBlueprints"),
            _ => Unknown,
        };

    /// <summary>The reward's title, or its subtitle, usually the amount.</summary>
    public static string GetGameCommandRewardName(GamerCommand command, bool subtitle)
    {
        var (target, value) = (command.Target, command.Value);
        // The flag tells whether the subtitle shows Value as an amount. Where Value is itself the
        // id, as in the unlocks, it must stay false, or the id would appear as a quantity. The
        // equipment case is a range over the enum's numbers, so a member numbered between its ends
        // is treated as equipment too. Unlisted types give an empty title and subtitle.
        var (title, below) = command.Type switch
        {
            GamerCommandType.Unlock_Resource => (Unlock(ResourceName((ResourceType)value)), false),
            GamerCommandType.Add_Resource_Count => (ResourceName((ResourceType)target), true),
            GamerCommandType.Unlock_Worker => (Unlock(WorkerName(value)), false),
            GamerCommandType.Unlock_Hero => (Unlock(HeroName(value)), false),
            GamerCommandType.Unlock_Building => (Unlock(BuildingName(value)), false),
            GamerCommandType.Add_Legion_Badge => (GetLanguageString("FirmShop_ResourceType3"), true),
            GamerCommandType.Add_FurnitureCoin => (GetLanguageString("FirmShop_ResourceType4"), true),
            GamerCommandType.Add_SpecResource_Count => (GetSpecResourceName(target), true),
            GamerCommandType.Add_Coin => (GetLanguageString("NameCoin"), true),
            GamerCommandType.Add_Currency => (GetLanguageString("ItemName_Currency"), true),
            GamerCommandType.Add_ExcitedTicket => (GetTheName("SaleFeverTicket"), true),
            GamerCommandType.Add_Key => (GetTheName("LegionBoxKey"), true),
            GamerCommandType.Add_SpecUpgradeItem_Count => (SpecUpGradeItemName(target) ?? "", true),
            >= GamerCommandType.Add_CommonEquipment_Count and <= GamerCommandType.Add_MythicalEquipment_Count => (EquipName(target), false),
            GamerCommandType.Add_Decoration_Count => (FurnitureName(target, FurnitureType.Decoration), false),
            GamerCommandType.Add_Storage_Count => (FurnitureName(target, FurnitureType.Storage), false),
            GamerCommandType.Add_Rack_Count => (FurnitureName(target, FurnitureType.Rack), false),
            GamerCommandType.Unlock_Blueprints => (EquipName(value), false),
            GamerCommandType.Add_Avatar => (AvatarName(value), false),
            GamerCommandType.Add_AvatarIcon => (Portrait(value), false),
            GamerCommandType.Add_Hero_Avatar => (GetLanguageString("HeroAvatarInfoDesc_title1"), false),
            GamerCommandType.Add_FestivalToken_Count => (GetTheName("FestivalCoinToken"), true),
            GamerCommandType.Add_Item_Count => (ItemShowName(ConfigCache.ItemSourceArray.GetBySourceID(target), false) ?? "", true),
            GamerCommandType.Add_BusinessBadge => (GetLanguageString("business_badge"), true),
            _ => ("", false),
        };
        if (!subtitle)
            return title;
        // A hero avatar has a general title, so its subtitle names the one meant, using both
        // numbers. Otherwise a Value of 1500 becomes "×1,500", with the separator of the current
        // culture.
        return command.Type == GamerCommandType.Add_Hero_Avatar ? HeroNickName(target, value)
            : below ? $"×{value:N0}"
            : "";

        static string Unlock(string name) => Format("UnlockRack", name);

        // Only the Center type gets brackets and the extra word; an id without a source falls
        // through to the plain frame name.
        static string Portrait(int id) =>
            ConfigCache.AvatarIconSourceArray.GetBySourceID(id)?.Type == AvatarIconType.Center
                ? $"【{AvatarFrameName(id)}】{GetLanguageString("KeeperPage_Tab3")}"
                : AvatarFrameName(id);
    }
}
