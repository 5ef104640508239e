using System.Text.Json.Serialization;

namespace Morvex.Lib;

[ProtoContract]
[Texts<TaskDescInfoSource>("townevent_{0}")]
public sealed class TownEventSource : ISource
{
    [ProtoMember(1)]
    public int SourceID { get; set; }

    [ProtoMember(2)]
    public string SourceName { get; set; } = "";

    [ProtoMember(3)]
    public string Description { get; set; } = "";

    [ProtoMember(4)]
    public TownEventType Type { get; set; }

    /// <summary>Condition for offering the event, for example "Check_KeeperLevel(3) &amp;&amp; HaveCompleted_Task(12)".</summary>
    public string TriggerCondition { get; set; } = "";

    [ProtoMember(6), Ref<BuildingSource>]
    public int BuildingID { get; set; }
    public GamerCommand[] Rewards { get; set; } = [];

    [ProtoMember(8)]
    public TownEventObjective[] Objectives { get; set; } = [];

    [ProtoMember(9), Ref<TalkSource>]
    public int TalkID { get; set; }

    [ProtoMember(10), Ref<TalkSource>]
    public int OverTalkID { get; set; }

    [ProtoMember(11)]
    public DateTime starttime { get; set; }

    /// <summary>DateTime.MinValue if the event has no end.</summary>
    [ProtoMember(12)]
    public DateTime endtime { get; set; }

    /// <summary>If set, a character with this model offers the event in the town, instead of the building.</summary>
    [ProtoMember(13), Asset]
    public string DynamicTriggerPrefab { get; set; } = "";

    [ProtoMember(14)]
    public float DynamicTriggerPosX { get; set; }

    [ProtoMember(15)]
    public float DynamicTriggerPosY { get; set; }

    [ProtoMember(16)]
    public float DynamicTriggerPosZ { get; set; }

    [ProtoMember(17)]
    public float DynamicTriggerScale { get; set; }
    public int SourceVersion { get; set; }

    [JsonIgnore]
    public TalkSource? TalkData
    {
        get => Talk(TalkID);
        set => TalkID = value?.SourceID ?? 0;
    }

    [JsonIgnore]
    public TalkSource? OverTalkData
    {
        get => Talk(OverTalkID);
        set => OverTalkID = value?.SourceID ?? 0;
    }

    /// <summary>Experience that each hero gains from the event's quest.</summary>
    [JsonIgnore]
    public int HeroExp => Rewards.FindByType(GamerCommandType.Add_Hero_Exp)?.Value ?? 0;

    static TalkSource? Talk(int id) => ConfigCache.TalkConfig.Talks.GetBySourceID(id) ?? ConfigCache.TalkConfig.Talks.FirstOrDefault();
}

/// <summary>What an event asks for. The named members say what the parameters mean for each type.</summary>
[ProtoContract]
public sealed class TownEventObjective
{
    [ProtoMember(1)]
    public TownEventObjectiveType Type { get; set; }
    public int Param1 { get; set; }
    public int Param2 { get; set; }
    public int Param3 { get; set; }

    [JsonIgnore]
    public int Coin
    {
        get => Param1;
        set => Param1 = value;
    }

    [JsonIgnore]
    public ResourceType ResourceType
    {
        get => (ResourceType)Param1;
        set => Param1 = (int)value;
    }

    [JsonIgnore]
    public int ResourceCount
    {
        get => Param2;
        set => Param2 = value;
    }

    [JsonIgnore]
    public int SpecResourceID
    {
        get => Param1;
        set => Param1 = value;
    }

    [JsonIgnore]
    public int SpecResourceCount
    {
        get => Param2;
        set => Param2 = value;
    }

    [JsonIgnore]
    public SpecialResourceSource? SpecResource
    {
        get => ConfigCache.SpecialResourceSourceArray.GetBySourceID(Param1);
        set => Param1 = value?.SourceID ?? 0;
    }

    [JsonIgnore]
    public EquipmentSource? EquipmentSource
    {
        get => ConfigCache.EquipmentConfig.Equipments.GetBySourceID(Param1);
        set => Param1 = value?.SourceID ?? 0;
    }

    [JsonIgnore]
    public Quality EquipmentQuality
    {
        get => (Quality)Param2;
        set => Param2 = (int)value;
    }

    [JsonIgnore]
    public int EquipmentCount
    {
        get => Param3;
        set => Param3 = value;
    }

    [JsonIgnore]
    public int HeroCountLimit
    {
        get => Param1;
        set => Param1 = value;
    }

    [JsonIgnore]
    public int ForceRequirement
    {
        get => Param2;
        set => Param2 = value;
    }

    /// <summary>Seconds.</summary>
    [JsonIgnore]
    public int Duration
    {
        get => Param3;
        set => Param3 = value;
    }

    /// <summary>Number of coins, materials or items required; 0 for a quest.</summary>
    [JsonIgnore]
    public int Amount =>
        Type switch
        {
            TownEventObjectiveType.Coin_Count => Coin,
            TownEventObjectiveType.Resource_Type_Count => ResourceCount,
            TownEventObjectiveType.SpecResource_Type_Count => SpecResourceCount,
            TownEventObjectiveType.Equipment_ID_Quality_Count => EquipmentCount,
            _ => 0,
        };

    /// <summary>How many of the required coins, materials or items the player has available to deliver.</summary>
    public long Held(IPlayerState player) =>
        Type switch
        {
            TownEventObjectiveType.Coin_Count => player.DetailData.LongCoin,
            TownEventObjectiveType.Resource_Type_Count => player.getResourceCount(ResourceType),
            TownEventObjectiveType.SpecResource_Type_Count => player.getSpecResourceCount(SpecResourceID),
            TownEventObjectiveType.Equipment_ID_Quality_Count => Deliverable(player).Count,
            _ => 0,
        };

    /// <summary>Items that the player can deliver: of the required quality or better, and not worn, locked, broken or unsellable.</summary>
    public List<EquipmentInfo> Deliverable(IPlayerState player) => player.SpareOrBetter(Param1, EquipmentQuality);
}
