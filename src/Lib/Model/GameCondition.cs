/*
 * Stores a condition as a type and two plain integers, and offers named properties over the same
 * two integers. Setting one name therefore overwrites what another name put in the same parameter;
 * ThroughQuestStageIndex is the one that uses Param2. The Source properties treat Param1 as an ID
 * and look up the configured object. JsonIgnore keeps the names out of JSON, where the values
 * appear just as Param1 and Param2.
 */
using System.Text.Json.Serialization;

namespace Morvex.Lib;

/// <summary>What a player must have achieved before something unlocks. The type decides what the two parameters mean.</summary>
[ProtoContract]
public class GameCondition
{
    [ProtoMember(1)]
    public GameConditionType Type { get; set; }

    [ProtoMember(3)]
    public string Description { get; set; } = "";
    /// <summary>
    /// Without ProtoMember, the two parameters are not part of the protobuf message.
    /// </summary>
    public int Param1 { get; set; }
    public int Param2 { get; set; }

    // Names for Param1 and Param2. Type decides which of them apply.
    [JsonIgnore]
    public int ShopKeeperLevel
    {
        get => Param1;
        set => Param1 = value;
    }

    [JsonIgnore]
    public int HiredHeroSourceID
    {
        get => Param1;
        set => Param1 = value;
    }

    [JsonIgnore]
    public int HiredWorkerSourceID
    {
        get => Param1;
        set => Param1 = value;
    }

    [JsonIgnore]
    public int ThroughQuestID
    {
        get => Param1;
        set => Param1 = value;
    }

    [JsonIgnore]
    public int ThroughQuestStageIndex
    {
        get => Param2;
        set => Param2 = value;
    }

    [JsonIgnore]
    public int IncomeCount
    {
        get => Param1;
        set => Param1 = value;
    }

    [JsonIgnore]
    public int BlueprintCount
    {
        get => Param1;
        set => Param1 = value;
    }

    [JsonIgnore]
    public int HireHeroCount
    {
        get => Param1;
        set => Param1 = value;
    }

    [JsonIgnore]
    public int QuestSucceedCount
    {
        get => Param1;
        set => Param1 = value;
    }

    [JsonIgnore]
    public int ExcitedSoldCount
    {
        get => Param1;
        set => Param1 = value;
    }

    [JsonIgnore]
    public HeroSource? HiredHeroSource
    {
        // Looked up at each read, so the result follows any change of Param1.
        get => ConfigCache.HeroSourceArray.GetBySourceID(Param1);
        // Only the ID is kept; null is stored as 0.
        set => Param1 = value?.SourceID ?? 0;
    }

    [JsonIgnore]
    public WorkerSource? HiredWorkerSource
    {
        get => ConfigCache.WorkerSourceArray.GetBySourceID(Param1);
        set => Param1 = value?.SourceID ?? 0;
    }

    [JsonIgnore]
    public QuestSource? ThroughQuestSource
    {
        // Finds the quest alone; its stage is in ThroughQuestStageIndex.
        get => ConfigCache.QuestConfig.Quests.GetBySourceID(Param1);
        set => Param1 = value?.SourceID ?? 0;
    }
}
