/*
 * Holds the configuration of factions: their prestige stages, the rules of orders, the chests and
 * the random events. LegionConfig is the root, which the records and FactionRules reach through
 * ConfigCache.LegionConfig. Each LegionEventSource owns a LegionEventEffectSource, whose three
 * plain numbers get their meaning from its Type. That effect is also stored in LegionEventLog
 * entries, so it has a JSON form and a protobuf form, and a change to its members affects both.
 */
using System.Text.Json.Serialization;

namespace Morvex.Lib;

public sealed class LegionConfig
{
    public LegionSource[] Legions { get; set; } = [];
    public int Contribution2PrestigeParam { get; set; }

    /// <summary>Prestige for a completed order.</summary>
    public int OrderCompletedPrestige { get; set; }
    /// <summary>
    /// Starts as an object, so reading the rules doesn't fail if the configuration leaves them out.
    /// CDTime_Mins is then 0, and offers expire as soon as they are created.
    /// </summary>
    public LegionOrderDesignData OrderData { get; set; } = new();

    /// <summary>The three chests that players can open, from low to high.</summary>
    public AceChestData[] AceChests { get; set; } = [];
}

[Texts<LegionDescInfoSource>("LegionName_{0}")]
[Texts<LegionDescInfoSource>("CapitalName_{0}")]
[Texts<LegionDescInfoSource>("LegionDesc_{0}")]
[Picture("Assets/Sprites/UI/Legion/icon_flag_0{0}.png")]
[Picture("Assets/Sprites/UI/Legion/bg_shiliqizi_{0}.png")]
[Picture("Assets/Sprites/UI/Legion/land_{0}.png")]
public sealed class LegionSource : ISource
{
    public int SourceID { get; set; }
    public string SourceName { get; set; } = "";
    public string Icon { get; set; } = "";

    [Ref<EquipmentSource>]
    public int[] PeculiarBlueprintIDs { get; set; } = [];

    [Ref<DecorationSource>]
    public int[] PeculiarDecorations { get; set; } = [];
    public string CapitalName { get; set; } = "";

    /// <summary>The types of equipment that the faction asks for.</summary>
    public int[] EquipmentTypeLists { get; set; } = [];

    /// <summary>The stages of prestige, lowest first.</summary>
    public LegionPrestigeInfo[] PrestigeStagesInfo { get; set; } = [];
    public int SourceVersion { get; set; }
}

/// <summary>
/// A stage's position in PrestigeStagesInfo is also its bit in GotPrestigeRewardBits. Inserting a
/// stage in the middle would therefore shift which rewards count as taken.
/// </summary>
public sealed class LegionPrestigeInfo
{
    /// <summary>
    /// Total prestige at which the stage is reached; an equal value is enough. It must not fall
    /// from one stage to the next, since PrestigeStage stops counting at the first one out of
    /// reach.
    /// </summary>
    public int AchievePrestige { get; set; }
    public GamerCommand? Reward { get; set; }
}

/// <summary>The rules of faction orders.</summary>
public sealed class LegionOrderDesignData
{
    public int Favor_Accept { get; set; }
    public int Favor_Done { get; set; }
    public int Favor_Cancel { get; set; }
    public int Favor_OverTime { get; set; }

    /// <summary>How long an offer lasts, and also the pause after an order, in minutes.</summary>
    public int CDTime_Mins { get; set; }
    public int Reward_1_ForceValue { get; set; }
    public int Reward_2_EquipLevelL { get; set; }
    public int Reward_2_EquipLevelH { get; set; }
    public int Reward_2_commonRate { get; set; }
    public int Reward_2_goodRate { get; set; }
    public int Reward_2_greatRate { get; set; }
    public int Reward_2_epicRate { get; set; }
    public int Reward_2_legendaryRate { get; set; }
    public int Reward_2_mythicalRate { get; set; }
    public float Reward_3_KeyRate { get; set; }
    public float Reward_4_BadgeRate { get; set; }
    public float Reward_totalcoin_steprate { get; set; }
    public float Reward_totalcoin_stepbase { get; set; }
    public int RefreshNewOrderCost { get; set; }
}

public sealed class AceChestData
{
    public int ChestLevel { get; set; }
    public int RateEquipment_Great { get; set; }
    public int RateEquipment_Epic { get; set; }
    public int RateEquipment_Legendary { get; set; }
    public int RateBluePrint { get; set; }
    public int RateDecoration { get; set; }

    /// <summary>`EquipLevel_D` and `EquipLevel_U` are the lowest and highest level of the equipment inside, counted from 0.</summary>
    public int EquipLevel_D { get; set; }
    public int EquipLevel_U { get; set; }
    public int BadgeCost { get; set; }
    public int KeyCost { get; set; }
}

/// <summary>
/// Adds nothing to TextSource, but as a type of its own it lets the Texts attributes on
/// LegionSource name it.
/// </summary>
public sealed class LegionDescInfoSource : TextSource;

/// <summary>A random event that affects factions.</summary>
[Texts<LegionEventFormatSource>("EventType_{0}")]
public sealed class LegionEventSource : ISource
{
    public int SourceID { get; set; }
    public string SourceName { get; set; } = "";

    [JsonConverter(typeof(EnumArrayConverter<LegionState>))]
    public LegionState[] TriggerStates { get; set; } = [];
    public string Description { get; set; } = "";
    public int TriggerWeight { get; set; }
    public string TriggerCondition { get; set; } = "";
    /// <summary>
    /// Starts as an effect of type None, so an event without a configured effect still has an
    /// object to read.
    /// </summary>
    public LegionEventEffectSource Effect { get; set; } = new();
    public int SourceVersion { get; set; }

    /// <summary>
    /// An event with an empty TriggerStates matches no state at all.
    /// </summary>
    public bool HasState(LegionState state) => TriggerStates.Contains(state);
}

public sealed class LegionEventFormatSource : TextSource;

/// <summary>The effect of an event. The named members say what the parameters mean for each type.</summary>
[ProtoContract]
public sealed class LegionEventEffectSource
{
    /// <summary>
    /// Decides which of the named properties below apply. Read it first, since they return a number
    /// whatever the type is.
    /// </summary>
    [ProtoMember(1)]
    public LegionEventEffectType Type { get; set; }

    /// <summary>
    /// Field numbers run 3, 4, 5 for Param1 to Param3 and skip 2. Protobuf identifies members by
    /// these numbers, so don't renumber them to match the names.
    /// </summary>
    [ProtoMember(3)]
    public int Param1 { get; set; }

    [ProtoMember(4)]
    public int Param2 { get; set; }

    [ProtoMember(5)]
    public int Param3 { get; set; }

    /// <summary>
    /// The named properties store nothing themselves. JsonIgnore keeps them out of the JSON, where
    /// the value already stands under its Param name, and without ProtoMember they stay out of
    /// protobuf too.
    /// </summary>
    [JsonIgnore]
    public int FavorWithOtherLegionMinFavor
    {
        get => Param1;
        set => Param1 = value;
    }

    [JsonIgnore]
    public int FavorWithOtherLegionMaxFavor
    {
        get => Param2;
        set => Param2 = value;
    }

    /// <summary>
    /// The only named view of Param3. With the minimum and maximum above, this effect takes up all
    /// three parameters.
    /// </summary>
    [JsonIgnore]
    public int FavorWithOtherLegionVal
    {
        get => Param3;
        set => Param3 = value;
    }

    /// <summary>
    /// Shares Param1 with several other properties: setting this to 40 makes EnemiesFavorLTVal and
    /// ChangeStrengthVal read 40 as well. Set only the ones that belong to the effect's Type.
    /// </summary>
    [JsonIgnore]
    public int AllianceNeedFavorGT
    {
        get => Param1;
        set => Param1 = value;
    }

    [JsonIgnore]
    public int EnemiesFavorLTVal
    {
        get => Param1;
        set => Param1 = value;
    }

    [JsonIgnore]
    public int ChangeStrengthVal
    {
        get => Param1;
        set => Param1 = value;
    }

    /// <summary>
    /// Forms a pair with ChangeNextStateProbabilityVal, which sits in Param2, so one effect can
    /// hold both.
    /// </summary>
    [JsonIgnore]
    public int ChangeNextStateVal
    {
        get => Param1;
        set => Param1 = value;
    }

    [JsonIgnore]
    public int ChangeNextStateProbabilityVal
    {
        get => Param2;
        set => Param2 = value;
    }

    /// <summary>
    /// Stored in Param1, unlike ChangeNextStateProbabilityVal in Param2, so configuration rows of
    /// the two types keep their probability in different places.
    /// </summary>
    [JsonIgnore]
    public int ChangeNextEvilWarProbabilityVal
    {
        get => Param1;
        set => Param1 = value;
    }
}
