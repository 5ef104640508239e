/*
 * Numbers the changes that a GamerCommand can make to a player; the command carries one value as
 * its Type, and ItemSource.IsBag, for example, tests it to tell bags of resources from other
 * items. The values are written out, so the order of the lines has no effect and a new member can
 * go in without renumbering the rest. Changing a number would change the meaning of data that
 * holds it. Dividing by 16 yields the block and the variant: 354 is 22 * 16 + 2, the third member
 * of the block at 352.
 */
namespace Morvex.Lib;

/// What a reward, a cost or an effect does. Kinds stand on multiples of 16, their variants right behind them.
public enum GamerCommandType
{
    None = 0, Unlock_Resource = 16, Set_Resource_ProductSpeed = 32, Add_Resource_Count = 48, Unlock_Worker = 64,
    Set_Worker_LevelLimit = 65, Set_Worker_Level = 66, Add_Worker_Exp = 67, Reset_PlayerSecretGame = 80,
    Set_PlayerSecretGame_Pos = 81, Unlock_Hero = 96, Set_Hero_LevelLimit = 97, Set_Hero_Level = 98,
    Unlock_Building = 112, Set_StoreOrderGainBonus = 128, Unlock_Feature = 144, Add_Legion_Badge = 160,
    Set_ExcitedExtendTime = 176, Set_ResourceBuildingLevelLimit = 192, Add_FurnitureCoin = 208,
    Add_SpecResource_Count = 224, Add_Hero_Exp = 240, Add_Coin = 256, Add_Currency = 272, Add_ExcitedTicket = 288,
    Add_Key = 304, Add_SpecUpgradeItem_Count = 320, Add_Exp = 336, Add_CommonEquipment_Count = 352,
    Add_GoodEquipment_Count = 353, Add_GreatEquipment_Count = 354, Add_EpicEquipment_Count = 355,
    Add_LegendaryEquipment_Count = 356, Add_MythicalEquipment_Count = 357, Add_Legion_Force = 368,
    Add_Decoration_Count = 384, Add_Storage_Count = 385, Add_Rack_Count = 386, Unlock_Blueprints = 400,
    Set_Hero_State = 416, Add_EvilWarBattleContribution = 432, Reduce_EvilEnemy = 448,
    Add_FirmMissionReinforceLimit = 464, Add_FirmCredit = 480, Add_Avatar = 496, Add_AvatarIcon = 512,
    ResetCD_StoreOrder = 528, Add_Hero_Avatar = 544, Add_Hero_Power = 560, Add_ShopAvatar = 576,
    Add_FestivalToken_Count = 592, Add_Item_Count = 608, Add_VipGuard_Days = 624, Add_Object_Buffer = 640,
    Add_MuteHours = 656, Add_BusinessBadge = 672, Add_OfflineAchieve_delta = 673, Discard_DLC_Vip = 674,
    Discard_DLC_Business = 675, Add_SecretMPValue = 688, Add_SecretMPLimit = 689, Add_BlockImg_Part = 704,
    /// <summary>
    /// This block runs from 768 to 781, so only 782 and 783 are left before 784, where the next
    /// kind may start.
    /// </summary>
    Add_SecretHP = 768, SecretWarrior_AtkRate_Round = 769, SecretKnight_AtkRate_Round = 770,
    SecretRanger_AtkRate_Round = 771, SecretMageBlack_AtkRate_Round = 772, SecretMageWhite_AtkRate_Round = 773,
    SecretAssassin_AtkRate_Round = 774, SecretMap_Move = 775, Add_SecretCoin = 776, SecretEscapeBattle = 777,
    SecretDoubleMove = 778, Add_SecretBoxKey = 779, Add_TeamAtkScale_Step = 780, Add_BlockImg = 781,
    AccountLTV_Date_CountDay = 1024,
}
