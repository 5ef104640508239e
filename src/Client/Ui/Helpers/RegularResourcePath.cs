/*
 * Turns a reward command into what a cell displays: an icon path and a short text. RewardIcon
 * decides whether the command is a reward and whether it shows a count. Counts are shortened by
 * Digits, and the other rewards get a localised name from Name.
 */
namespace Morvex;

/// <summary>The icon and the text for a reward.</summary>
public static class RegularResourcePath
{
    public static float GetIconScale(GamerCommand command) => RewardIcon.GetIconScale(command);

    /// <summary>Returns the path of a reward's icon, and its count or name. Returns false for a command that isn't shown as a reward.</summary>
    public static bool GetCMDRewardIconAndCount(GamerCommand command, out string icon, out string info)
    {
        (icon, info) = (RewardIcon.Path(command, GlobalVar.LanguageIndex) ?? "", "");
        // Without an icon path the command isn't a reward. Both out values are already empty
        // strings here, so callers never receive null.
        if (RewardIcon.Path(command, GlobalVar.LanguageIndex) == null)
            return false;
        // A count of 65857 becomes "×65,857"; zero or a negative count gives an empty text, though
        // the method still returns true.
        info = RewardIcon.ShowsCount(command.Type)
            ? command.Value > 0
                ? $"×{Digits.Short(command.Value)}"
                : ""
            : Name(command);
        return true;
    }

    /// <summary>
    /// The ID's place depends on the type: furniture and equipment use Target, avatars, frames and
    /// shop skins use Value, and a hero avatar needs both.
    /// </summary>
    static string Name(GamerCommand command)
    {
        switch (command.Type)
        {
            case GamerCommandType.Unlock_Building:
                return RewardIcon.UnlockedResource(command) is { } resource ? MultiStringHelper.ResourceName(resource) : "";
            case GamerCommandType.Add_Decoration_Count:
                return MultiStringHelper.FurnitureName(command.Target, FurnitureType.Decoration);
            case GamerCommandType.Add_Storage_Count:
                return MultiStringHelper.FurnitureName(command.Target, FurnitureType.Storage);
            case GamerCommandType.Add_Rack_Count:
                return MultiStringHelper.FurnitureName(command.Target, FurnitureType.Rack);
            case GamerCommandType.Unlock_Blueprints:
                return Words("Product_Detail_NewBlueprint");
            case GamerCommandType.Add_Avatar:
                return MultiStringHelper.AvatarName(command.Value);
            case GamerCommandType.Add_AvatarIcon:
                string frame = MultiStringHelper.AvatarFrameName(command.Value);
                // Only a border shows its bare name. Another type, or an ID without a row, gets
                // the name in brackets followed by a label.
                return ConfigCache.AvatarIconSourceArray.GetBySourceID(command.Value)?.Type == AvatarIconType.Border
                    ? frame
                    : $"【{frame}】{Words("KeeperPage_Tab3")}";
            case GamerCommandType.Add_Hero_Avatar:
                return MultiStringHelper.HeroNickName(command.Target, command.Value);
            case GamerCommandType.Add_ShopAvatar:
                // A skin with the icon name "abc" is looked up as "abc_name"; an unknown ID gives
                // an empty text.
                return ConfigCache.ShopAvatarSourceArray.GetBySourceID(command.Value) is { } skin
                    ? MultiStringHelper.FurnitureNameFinder($"{skin.IconName}_name")
                    : "";
            default:
                // Types that aren't listed and don't add equipment end with an empty name.
                return GamerCommandHelper.IsAddEquipment(command.Type) ? MultiStringHelper.EquipName(command.Target) : "";
        }
    }
}
