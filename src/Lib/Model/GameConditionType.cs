/*
 * Numbers the kinds of GameCondition; the number goes into its protobuf messages, so existing ones
 * must not change.
 */
namespace Morvex.Lib;

/// <summary>Kinds of conditions for unlocking something.</summary>
public enum GameConditionType
{
    None = 0,
    ShopKeeper_Level = 1,
    HiredHero_ID = 2,
    HiredWorker_ID = 3,
    ThroughQuestBoss_QuestID_StageID = 4,
    BussinessIncome_Count = 5,
    Blueprint_Count = 6,
    HireHero_Count = 7,
    QuestSucceed_Count = 8,
    ExcitedSold_Count = 9,
}
