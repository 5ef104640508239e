/*
 * Decides from a reward command's type which picture it gets, how large it is drawn, and whether
 * it shows an amount or flies to a counter. Each question has its own list of types, so a new type
 * has to be considered in each: unlisted ones get scale 1, no amount and a null path. ShowsCount
 * and IsSmall build on IsCounted. Among counted rewards, IsSmall singles out only Add_Currency: 49
 * is small if it doesn't stand for a look, 50 is not, while coins are small in any amount.
 */
namespace Morvex.Lib;

/// <summary>How a reward's icon is drawn. The client adds the text.</summary>
public static class RewardIcon
{
    /// <summary>
    /// Folder of the hero reward pictures, used by Path for Unlock_Hero. The file name is appended
    /// directly, so the slash at the end is needed: Value 7 gives UnlockHero/Hero7.png below the
    /// town folder. The path is put together from the id alone, without a look at the hero table or
    /// the disk, so a new hero needs a picture with a matching name. The id comes from Value here,
    /// whereas resources, badges and tools in the same switch are identified by Target; mixing up
    /// the two would select a wrong picture.
    /// </summary>
    const string Heroes = "Assets/Sprites/UI/Town/Event/Reward/UnlockHero/";

    /// <summary>Scale of the icon relative to its box.</summary>
    public static float GetIconScale(GamerCommand command) =>
        command.Type switch
        {
            GamerCommandType.Add_Resource_Count
            or GamerCommandType.Unlock_Building
            or GamerCommandType.Unlock_Feature
            or GamerCommandType.Add_FurnitureCoin
            or GamerCommandType.Add_SpecResource_Count
            or GamerCommandType.Add_Coin
            or GamerCommandType.Add_Currency
            or GamerCommandType.Add_SpecUpgradeItem_Count
            or GamerCommandType.Add_FestivalToken_Count => 0.8f,
            GamerCommandType.Add_Worker_Exp or GamerCommandType.Add_Hero_Exp => 1.5f,
            GamerCommandType.Add_Decoration_Count or GamerCommandType.Add_Storage_Count or GamerCommandType.Add_Rack_Count => 1.25f,
            _ => 1,
        };

    /// <summary>Whether players own it as an amount, such as coins. Its icon can then fly to a counter and appear in a popup.</summary>
    public static bool IsCounted(GamerCommandType type) =>
        type
            is GamerCommandType.Add_Resource_Count
                or GamerCommandType.Add_Legion_Badge
                or GamerCommandType.Add_FurnitureCoin
                or GamerCommandType.Add_SpecResource_Count
                or GamerCommandType.Add_Coin
                or GamerCommandType.Add_Currency
                or GamerCommandType.Add_ExcitedTicket
                or GamerCommandType.Add_Key
                or GamerCommandType.Add_SpecUpgradeItem_Count
                or GamerCommandType.Add_FirmCredit
                or GamerCommandType.Add_FestivalToken_Count
                or GamerCommandType.Add_Item_Count
                or GamerCommandType.Add_BusinessBadge
                or GamerCommandType.Add_SecretCoin;

    /// <summary>Whether "×" and the amount are shown beside the icon.</summary>
    public static bool ShowsCount(GamerCommandType type) =>
        IsCounted(type) || type is GamerCommandType.Add_Worker_Exp or GamerCommandType.Add_Hero_Exp;

    /// <summary>Whether the reward is too small for a full-screen window. Its icon then just flies to its counter.</summary>
    public static bool IsSmall(this GamerCommand reward) =>
        IsCounted(reward.Type) && (reward.Type != GamerCommandType.Add_Currency || reward.Value < 50 && !reward.StandsForALook());

    /// <summary>Path of the reward's picture: "" if it has none, null if the command isn't shown as a reward.</summary>
    public static string? Path(GamerCommand command, int languageIndex) =>
        command.Type switch
        {
            GamerCommandType.Add_Resource_Count => IconPath.Resource((ResourceType)command.Target, big: true),
            GamerCommandType.Unlock_Worker => IconPath.GetWorkerListIcon(command.Value),
            GamerCommandType.Add_Worker_Exp => IconPath.WorkerExpItemIcon,
            GamerCommandType.Unlock_Hero => $"{Heroes}Hero{command.Value}.png",
            GamerCommandType.Unlock_Building => UnlockedResource(command) is { } resource ? IconPath.Resource(resource, big: true) : "",
            GamerCommandType.Unlock_Feature => command.Value == (int)Feature.UnlockMachineWorker ? IconPath.Robot : "",
            GamerCommandType.Add_Legion_Badge => IconPath.LegionBadgePath(command.Target),
            GamerCommandType.Add_FurnitureCoin => IconPath.GoldenEgg,
            GamerCommandType.Add_SpecResource_Count => IconPath.SpecResource(command.Target),
            GamerCommandType.Add_Hero_Exp => IconPath.HeroExpItemIcon,
            GamerCommandType.Add_Coin => IconPath.CoinFile,
            GamerCommandType.Add_Currency => IconPath.CurrencyFile,
            GamerCommandType.Add_ExcitedTicket => IconPath.ExcitedTicket(languageIndex),
            GamerCommandType.Add_Key => IconPath.Key,
            GamerCommandType.Add_SpecUpgradeItem_Count => IconPath.UpgradeToolIcon((UpgradeToolType)command.Target),
            >= GamerCommandType.Add_CommonEquipment_Count and <= GamerCommandType.Add_MythicalEquipment_Count =>
                IconPath.getEquipmentIconPath(command.Target, true),
            GamerCommandType.Add_Decoration_Count => Furniture(GamerCommandHelper.GetAddDecorationSource(command)),
            GamerCommandType.Add_Storage_Count => Furniture(GamerCommandHelper.GetAddStorageSource(command)),
            GamerCommandType.Add_Rack_Count => Furniture(GamerCommandHelper.GetAddRackSource(command)),
            GamerCommandType.Unlock_Blueprints => IconPath.getEquipmentIconPath(command.Value, true),
            GamerCommandType.Add_FirmCredit => IconPath.FirmCreditIcon,
            GamerCommandType.Add_Avatar => GamerCommandHelper.GetAddAvatarImg(command),
            GamerCommandType.Add_AvatarIcon => GamerCommandHelper.GetAddAvatarIconImg(command),
            GamerCommandType.Add_Hero_Avatar => GamerCommandHelper.GetAddHeroAvatarImg(command),
            GamerCommandType.Add_ShopAvatar => ConfigCache.ShopAvatarSourceArray.GetBySourceID(command.Value) is { } skin
                ? IconPath.WallFloorIconImagePath(skin, true)
                : "",
            GamerCommandType.Add_FestivalToken_Count => IconPath.FestivalTokenIcon(command.Target),
            GamerCommandType.Add_Item_Count => GamerCommandHelper.GetAddItemIcon(command),
            GamerCommandType.Add_BusinessBadge => IconPath.BusinessBadge,
            GamerCommandType.Add_SecretCoin => IconPath.SecretCoin,
            _ => null,
        };

    /// <summary>The resource that the granted building unlocks, or null.</summary>
    public static ResourceType? UnlockedResource(GamerCommand command) =>
        GamerCommandHelper
            .GetUnlockBuildingSource(command)
            ?.LevelDatas.FirstOrDefault()
            ?.LevelEffect.FindByType(GamerCommandType.Unlock_Resource)
            is { } unlock
            ? (ResourceType)unlock.Value
            : null;

    /// <summary>
    /// Picture of a decoration, storage or rack, which share this step because their designs have
    /// IFurnitureSource in common. The caller looks up the design for the command and may pass null
    /// if there is none. The result is then "" and not null, since the two differ for users of
    /// Path: "" is a reward without a picture, which still counts as a reward, while null says that
    /// the command isn't shown as one at all. Unlock_Building and Add_ShopAvatar keep to the same
    /// rule when their lookup finds nothing.
    /// </summary>
    static string Furniture(IFurnitureSource? row) => row == null ? "" : IconPath.FurnitureIconImagePath(row, 0, true);
}
