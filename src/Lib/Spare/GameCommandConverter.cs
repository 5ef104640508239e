/*
 * Translates a GameCommand, which carries a type and numbered parameters, into a GamerCommand with
 * a matching type and the numbers in the places that type needs. A single switch on the type
 * decides the result. Its arms pass parameters on, put a constant in their place, or give null for
 * types that have no counterpart. Types without an arm of their own are matched by name. The
 * result is a new object, whose ids CommandRefs can then check against the tables.
 */
namespace Morvex.Lib;

/// <summary>
/// The arms differ in which numbers they pass on, so take care when copying a neighbour:
/// UpgradeStoreOrderTrade and AddExcitedTime use only the second one, AddHeroExp swaps the two, and
/// AddDecoration adds a fixed count of 1. For example, AddHeroExp with 12 and 300 becomes
/// Add_Hero_Exp with 300 and 12.
/// </summary>
public static class GameCommandConverter
{
    /// <summary>Converts the reward to a <see cref="GamerCommand"/>. Returns null if that has no such type.</summary>
    public static GamerCommand? ConvertToGamerCommands(this GameCommand command)
    {
        // Both are read before the type is looked at, even for types that use one or none of them.
        // The third parameter is read only for AddEquipment, once the second has passed its range
        // check.
        int first = command[0],
            second = command[1];
        // AddEquipment has a target type for each quality: the second parameter is added to
        // Add_CommonEquipment_Count, so those types must stay consecutive and in the order of
        // Quality. With 40, 2 and 5, the result is the type two after Add_CommonEquipment_Count,
        // with 40 and 5. A quality below 0 or from Quality.Count on gives null, as the sum would
        // leave the equipment types. In the last arm, Enum.Parse throws an ArgumentException for a
        // named type that GamerCommandType lacks, so a new type needs the same name there or an
        // arm here.
        return command.Type switch
        {
            GameCommandType.UnlockResource => new(GamerCommandType.Unlock_Resource, first),
            GameCommandType.UpgradeResourceProduction => new(GamerCommandType.Set_Resource_ProductSpeed, first, second),
            GameCommandType.AddResource => new(GamerCommandType.Add_Resource_Count, first, second),
            GameCommandType.UnlockWorker => new(GamerCommandType.Unlock_Worker, first),
            GameCommandType.SetWorkerLevelLimit => new(GamerCommandType.Set_Worker_LevelLimit, first, second),
            GameCommandType.UnlockHero => new(GamerCommandType.Unlock_Hero, first),
            GameCommandType.SetHeroLevelLimit => new(GamerCommandType.Set_Hero_LevelLimit, first, second),
            GameCommandType.UnlockBuilding => new(GamerCommandType.Unlock_Building, first),
            GameCommandType.UnlockStoreOrder => new(GamerCommandType.Unlock_Feature, (int)Feature.StoreOrder),
            GameCommandType.UpgradeStoreOrderTrade => new(GamerCommandType.Set_StoreOrderGainBonus, second),
            GameCommandType.UnlockAuctioneer => new(GamerCommandType.Unlock_Feature, (int)Feature.Auctioneer),
            GameCommandType.LegionBadge => new(GamerCommandType.Add_Legion_Badge, first, second),
            GameCommandType.UnlockLegionOrder => new(GamerCommandType.Unlock_Feature, (int)Feature.UnlockLegionOrder),
            GameCommandType.UnlockEvilWar => new(GamerCommandType.Unlock_Feature, (int)Feature.UnlockEvilWar),
            GameCommandType.AddExcitedTime => new(GamerCommandType.Set_ExcitedExtendTime, second),
            GameCommandType.ResourceBuildingLevelLimit => new(GamerCommandType.Set_ResourceBuildingLevelLimit, first),
            GameCommandType.AddFurnitureCoin => new(GamerCommandType.Add_FurnitureCoin, first),
            GameCommandType.AddSpecResource => new(GamerCommandType.Add_SpecResource_Count, first, second),
            GameCommandType.AddHeroExp => new(GamerCommandType.Add_Hero_Exp, second, first),
            GameCommandType.AddCoin => new(GamerCommandType.Add_Coin, first),
            GameCommandType.AddCurrency => new(GamerCommandType.Add_Currency, first),
            GameCommandType.AddExcitedTicket => new(GamerCommandType.Add_ExcitedTicket, first),
            GameCommandType.AddKey => new(GamerCommandType.Add_Key, first),
            GameCommandType.AddExp => new(GamerCommandType.Add_Exp, first),
            GameCommandType.AddSpecUpgradeItem => new(GamerCommandType.Add_SpecUpgradeItem_Count, first, second),
            GameCommandType.AddEquipment => second is >= 0 and < (int)Quality.Count
                ? new(GamerCommandType.Add_CommonEquipment_Count + second, first, command[2])
                : null,
            GameCommandType.LegionForce => new(GamerCommandType.Add_Legion_Force, first, second),
            GameCommandType.AddDecoration => new(GamerCommandType.Add_Decoration_Count, first, 1),
            GameCommandType.UnlockBlueprints => new(GamerCommandType.Unlock_Blueprints, first),
            GameCommandType.ChangeHeroState => new(GamerCommandType.Set_Hero_State, first, second),
            GameCommandType.UnlockFirmMissionReinforceLimit => new(GamerCommandType.Add_FirmMissionReinforceLimit, 1),
            GameCommandType.UnlockFeature => new(GamerCommandType.Unlock_Feature, first),
            GameCommandType.AddFirmCredit => new(GamerCommandType.Add_FirmCredit, first),
            GameCommandType.AddAvatar => new(GamerCommandType.Add_Avatar, first),
            GameCommandType.AddAvatarIcon => new(GamerCommandType.Add_AvatarIcon, first),
            GameCommandType.ResetStoreOrderCD => new(GamerCommandType.ResetCD_StoreOrder, first),
            GameCommandType.AddShopAvatar => new(GamerCommandType.Add_ShopAvatar, first),
            GameCommandType.AddHeroAvatar => new(GamerCommandType.Add_Hero_Avatar, first, second),
            GameCommandType.AddHeroPower => new(GamerCommandType.Add_Hero_Power, first, second),
            GameCommandType.FestivalToken => new(GamerCommandType.Add_FestivalToken_Count, first, second),
            GameCommandType.PeriodUpgradeCraft
            or GameCommandType.PeriodUpgradeHeroPower
            or GameCommandType.AutoHealHero
            or GameCommandType.PeriodUpgradeHeroOrderAndTrade
            or GameCommandType.AddContributionInEvilWar
            or GameCommandType.EvilEnemyReduce => null,
            // The newest types have the same names in both forms. Numbers without a name are the same, too.
            _ => new(Enum.Parse<GamerCommandType>(command.Type.ToString()), first, second),
        };
    }
}
