/*
 * Keeps the state of factions, their event logs and the player's standing with each of them, as
 * protobuf records. A LegionInfo and a LegionRelationInfo each hold a list of LegionEventLog
 * entries, and an entry made from a LegionInfo copies the faction's partners at that moment.
 * UpdateInfo takes over the other record's lists by reference, so both records share them
 * afterwards. Names, thresholds and rewards aren't stored here but looked up by id in
 * ConfigCache.LegionConfig, which has to be loaded before Source or PrestigeStage is read.
 */
namespace Morvex.Lib;

/// <summary>
/// Serialized as numbers in LegionInfo and LegionEventLog, so inserting or reordering states
/// changes what existing data means.
/// </summary>
public enum LegionState
{
    Development,
    Stable,
    Stagnancy,
    War,
    /// <summary>
    /// Not a state: as the last member it equals the number of states before it, 4. A new state has
    /// to go in front of it.
    /// </summary>
    Count,
}

public enum LegionPrestigeStage
{
    /// <summary>
    /// Starts at -1 so that Friendly is 0 and the values line up with
    /// LegionRelationInfo.PrestigeStage, which gives -1 when no stage is reached.
    /// </summary>
    Neutral = -1,
    Friendly,
    Respect,
    Intimacy,
    Count,
}

/// <summary>
/// Serialized through LegionEventLog._type, so add new kinds at the end to keep the numbers of the
/// existing ones.
/// </summary>
public enum LegionEventLogType
{
    TriggerEventEffect,
    StateChanged,
    EvilWarPrepareSucceed,
    EvilWarPrepareFailed,
    EvilWarBattleSucceed,
    EvilWarBattleFailed,
    EvilWarPrepareTopContribution,
    EvilWarBattleTopContribution,
    PlayerPresitgeStageChange,
    PlayerEvilWarPrepareHighContribution,
    PlayerEvilWarBattleHighContribution,
}

public enum LegionEventEffectType
{
    /// <summary>
    /// Being 0, this is the type of an effect for which none was set.
    /// </summary>
    None,
    FavorRandomLegion_Min_Max_Changed,
    Alliance_FavorGreatThan,
    UnAlliance,
    Enemies_FavorLessThan,
    UnEnemies,
    ChangeStrength_Val,
    ChangeTo_State_Probability,
    ChangeNextEvilWar_Probability,
}

/// <summary>The public state of a faction.</summary>
[ProtoContract]
public sealed class LegionInfo
{
    /// <summary>
    /// Cache for Source. It has no ProtoMember, so it isn't serialized and each loaded object looks
    /// its row up again.
    /// </summary>
    LegionSource? source;

    [ProtoMember(1)]
    public int LegionID { get; set; }

    [ProtoMember(2)]
    public int Strength { get; set; }

    [ProtoMember(3)]
    public LegionState State { get; set; }

    [ProtoMember(4)]
    public DateTime NextStateTime { get; set; }

    [ProtoMember(5)]
    public DateTime NextEventTime { get; set; }

    [ProtoMember(6)]
    public List<LegionEventLog> EventLogs { get; set; } = [];

    [ProtoMember(7)]
    public List<int> NextStateProbability { get; set; } = [];

    [ProtoMember(8)]
    public int AllianceID { get; set; }

    [ProtoMember(9)]
    public int EnemyID { get; set; }

    [ProtoMember(10)]
    public int EvilWarProbability { get; set; }

    [ProtoMember(11)]
    public int EvilWarLeftEnemiesCount { get; set; }

    [ProtoMember(12)]
    public List<int> HavePublicPeculiarBlueprintIDs { get; set; } = [];

    [ProtoMember(13)]
    public List<int> HavePublicPeculiarDecorations { get; set; } = [];

    [ProtoMember(14)]
    public int EvilWarJoinedCount { get; set; }

    [ProtoMember(15)]
    public int EvilWarBattleSucceedCount { get; set; }

    [ProtoMember(16)]
    public int EvilWarPrepareSucceedCount { get; set; }

    /// <summary>The faction's favour towards each other faction, by faction id.</summary>
    [ProtoMember(17)]
    public Dictionary<int, int> FavorWithOtherLegion { get; set; } = [];

    /// <summary>
    /// The first row found is kept, while a null result is looked up again at the next read. After
    /// a hit, a change of LegionID would go unnoticed; UpdateInfo leaves the id alone, so the
    /// cached row still fits after an update.
    /// </summary>
    public LegionSource? Source => source ??= ConfigCache.LegionConfig.Legions.GetBySourceID(LegionID);

    /// <summary>Copies everything except the faction's id. Used instead of replacing the object, because windows keep a reference to it.</summary>
    public void UpdateInfo(LegionInfo other)
    {
        (Strength, State, NextStateTime, NextEventTime) = (other.Strength, other.State, other.NextStateTime, other.NextEventTime);
        (EventLogs, NextStateProbability, FavorWithOtherLegion) = (other.EventLogs, other.NextStateProbability, other.FavorWithOtherLegion);
        (AllianceID, EnemyID) = (other.AllianceID, other.EnemyID);
        (HavePublicPeculiarBlueprintIDs, HavePublicPeculiarDecorations) = (
            other.HavePublicPeculiarBlueprintIDs,
            other.HavePublicPeculiarDecorations
        );
        (EvilWarProbability, EvilWarLeftEnemiesCount, EvilWarJoinedCount) = (
            other.EvilWarProbability,
            other.EvilWarLeftEnemiesCount,
            other.EvilWarJoinedCount
        );
        (EvilWarBattleSucceedCount, EvilWarPrepareSucceedCount) = (other.EvilWarBattleSucceedCount, other.EvilWarPrepareSucceedCount);
    }
}

/// <summary>An entry of a faction's log, or of the player's own.</summary>
[ProtoContract]
public sealed class LegionEventLog
{
    LegionSource? source;

    [ProtoMember(1)]
    public DateTime HappendTime { get; set; }

    [ProtoMember(2)]
    public string Description { get; set; } = "";

    /// <summary>
    /// Filled by the constructor for triggered events; the other constructors leave it null.
    /// </summary>
    [ProtoMember(3)]
    public LegionEventEffectSource? Effect { get; set; }

    /// <summary>Results of the effect. If it refers to another faction, entry 0 is that faction's id.</summary>
    [ProtoMember(4)]
    public List<int> Results { get; set; } = [];

    [ProtoMember(5)]
    public string PlayerName { get; set; } = "";

    [ProtoMember(6)]
    public int CompletedOrderCount { get; set; }

    [ProtoMember(7)]
    public LegionState ChangedState { get; set; }

    [ProtoMember(8)]
    public LegionEventLogType _type { get; set; }

    [ProtoMember(9)]
    public int SnapShootAllianceID { get; set; }

    [ProtoMember(10)]
    public int SnapShootEnemyID { get; set; }

    [ProtoMember(11)]
    public int SelfID { get; set; }

    [ProtoMember(12)]
    public int EvilWarEffectVal { get; set; }

    [ProtoMember(13)]
    public string TopContributionName { get; set; } = "";

    [ProtoMember(14)]
    public int TopContributionUserID { get; set; }

    [ProtoMember(15)]
    public LegionState LastState { get; set; }

    [ProtoMember(16)]
    public int EventID { get; set; }

    /// <summary>
    /// Lets the serializer create an entry before it sets the members, as the other constructors
    /// need arguments.
    /// </summary>
    public LegionEventLog() { }

    /// <summary>
    /// For callers that only have the faction's id. The alliance and enemy ids stay 0.
    /// </summary>
    public LegionEventLog(int legionID, LegionEventLogType type, DateTime time) => (SelfID, _type, HappendTime) = (legionID, type, time);

    /// <summary>
    /// Shared by the constructors that have the whole faction. It copies the alliance and enemy
    /// ids, so the entry still shows the partners of that time after the faction has changed them.
    /// </summary>
    LegionEventLog(LegionInfo legion, LegionEventLogType type, DateTime time)
        : this(legion.LegionID, type, time) => (SnapShootAllianceID, SnapShootEnemyID) = (legion.AllianceID, legion.EnemyID);

    public LegionEventLog(LegionInfo legion, DateTime time, string playerName)
        : this(legion, LegionEventLogType.PlayerPresitgeStageChange, time) => PlayerName = playerName;

    /// <summary>
    /// Keeps the given list and effect without copying them, so don't change or reuse them
    /// afterwards.
    /// </summary>
    public LegionEventLog(LegionInfo legion, DateTime time, int eventID, LegionEventEffectSource effect, List<int> results)
        : this(legion, LegionEventLogType.TriggerEventEffect, time) => (EventID, Effect, Results) = (eventID, effect, results);

    /// <summary>
    /// The new state comes first and the old one second. Both have the same type, so the compiler
    /// won't notice a swap.
    /// </summary>
    public LegionEventLog(LegionInfo legion, DateTime time, LegionState state, LegionState before)
        : this(legion, LegionEventLogType.StateChanged, time) => (ChangedState, LastState) = (state, before);

    /// <summary>
    /// Cached like LegionInfo.Source, so SelfID must be set before the first read.
    /// </summary>
    public LegionSource? Source => source ??= ConfigCache.LegionConfig.Legions.GetBySourceID(SelfID);
}

/// <summary>The player's standing with a faction.</summary>
[ProtoContract]
public sealed class LegionRelationInfo
{
    [ProtoMember(1)]
    public int LegionID { get; set; }

    [ProtoMember(2)]
    public int Favor { get; set; }

    [ProtoMember(3)]
    public int BadgeCount { get; set; }

    [ProtoMember(4)]
    public int CompletionOrderCount { get; set; }

    [ProtoMember(5)]
    public List<LegionEventLog> PersonalLegionEventLogs { get; set; } = [];

    [ProtoMember(6)]
    public int Prestige { get; set; }

    /// <summary>Bit k is set if the reward of stage k was taken.</summary>
    [ProtoMember(7)]
    public int GotPrestigeRewardBits { get; set; }

    /// <summary>
    /// Looked up at each read without a cache, so it follows a change of LegionID.
    /// </summary>
    public LegionSource? Source => ConfigCache.LegionConfig.Legions.GetBySourceID(LegionID);

    /// <summary>
    /// Index of the highest stage reached, or -1 if there is none. With thresholds 50, 100 and 500,
    /// a prestige of 100 passes two stages and gives 1, while 20 gives -1.
    /// </summary>
    public int PrestigeStage
    {
        get
        {
            // An unknown faction has no stages here and so ends up at -1.
            var stages = Source?.PrestigeStagesInfo ?? [];
            int reached = 0;
            // Stops at the first threshold above the player's prestige, so the stages must be
            // sorted in ascending order.
            while (reached < stages.Length && stages[reached].AchievePrestige <= Prestige)
                reached++;
            return reached - 1;
        }
    }

    /// <summary>
    /// The shift binds tighter than &amp;, so stage 2 tests the bit with value 4. Pass only stages
    /// from 0 up: C# uses the low five bits of the shift count, so -1 would address bit 31.
    /// </summary>
    public bool HasGotPrestigeStageReward(int stage) => (GotPrestigeRewardBits & 1 << stage) != 0;

    /// <summary>
    /// Leaves the other bits alone, and repeating it changes nothing: with stage 0 taken the value
    /// is 1, and adding stage 2 makes it 5.
    /// </summary>
    public void SetGotPrestigeStageReward(int stage) => GotPrestigeRewardBits |= 1 << stage;

    /// <summary>Copies everything except the faction's id. Used instead of replacing the object, because windows keep a reference to it.</summary>
    public void UpdateInfo(LegionRelationInfo other)
    {
        // The list is shared with the other record from here on, not copied.
        PersonalLegionEventLogs = other.PersonalLegionEventLogs;
        Favor = other.Favor;
        BadgeCount = other.BadgeCount;
        CompletionOrderCount = other.CompletionOrderCount;
        Prestige = other.Prestige;
        GotPrestigeRewardBits = other.GotPrestigeRewardBits;
    }
}
