/*
 * Numbered constants for what a hero is doing, which profession group it belongs to, and the kinds
 * and effects of skills. HeroInfo serializes its HeroState by number, so a renumbered state would
 * change the meaning of data already written. A HeroInfo whose state was never set reads as
 * UnHired, the zero value.
 */
namespace Morvex.Lib;

/// <summary>What a hero is doing. In every state but UnHired, the hero belongs to the shop.</summary>
public enum HeroState
{
    UnHired = 0,
    Normal = 1,
    Questing = 2,
    /// <summary>
    /// Rest and HurtRest end lazily: HeroInfo.isNormal sets them to Normal when it is read after
    /// StateEndTime.
    /// </summary>
    Rest = 3,
    HurtRest = 4,
    EvilBattling = 5,
    TownTask = 6,
    FirmMission = 7,
    SecretEnvironment = 8,
}

public enum ProfessionGroup
{
    Group_Warrior = 0,
    Group_Knight = 1,
    Group_Mage_Black = 2,
    Group_Mage_White = 3,
    Group_Assassin = 4,
    Group_Ranger = 5,
}

public enum SkillType
{
    Common = 0,
    Unique = 1,
    Leader = 2,
    Profession = 3,
}

public enum SkillEffect
{
    Increase_Power_Self = 0,
    Increase_Power_Group = 1,
    Increase_Power_Female = 2,
    Increase_Power_Male = 3,
    Increase_Power_Class_Warrior = 4,
    Increase_Power_Class_Wanderer = 5,
    Increase_Power_Class_Mage = 6,
    Increase_Power_SelfEquipment = 7,
    Decrease_QuestCostTime = 8,
    Decrease_QuestRestTime_Self = 9,
    Decrease_QuestRestTime_Group = 10,
    Decrease_QuestRestTime_RandomOne = 11,
    Decrease_QuestHurtRate_Self = 12,
    Decrease_QuestHurtRate_Group = 13,
    Decrease_EquipmentBrokenRate_Self = 14,
    Decrease_EquipmentBrokenRate_Group = 15,
    GetExp_In_Proportion_From_FailureOrHurt = 16,
    GetExtraExp_Self = 17,
    GetExtraExp_Group = 18,
    GetExtraCoin = 19,
    GetExtraResource = 20,
    GetExtraBonus = 21,
    Increase_Power_GroupEquipment = 22,
}
