/*
 * Keeps the state of a raid and of a player's part in it, in records that protobuf stores by
 * member number, so a number in use must keep its meaning. EvilWarInfo describes the raid itself,
 * and its phase follows from the clock and the stored times. RaidRules.NewPersonalInfo starts an
 * EvilWarPersonalInfo from it, with lists sized to its requirements and stage rewards. RaidRules
 * then needs both records to decide whether a reward can be taken, and pairs each stage reward
 * with its flag by index.
 */
namespace Morvex.Lib;

public enum EvilWarState
{
    NotStarted,
    Preparing,
    Rest,
    Battle,
    Finished,
}

/// <summary>
/// Count is 3, the number of real levels, only while it stays last. EvilWarFightingTeam stores a
/// level by its number, so a new one belongs between Hard and Count.
/// </summary>
public enum EvilWarBattleLevel
{
    Easy,
    Normal,
    Hard,
    Count,
}

public enum EvilWarEventType
{
    Killing,
    Timing,
    Experience,
}

/// <summary>The current raid.</summary>
[ProtoContract]
public sealed class EvilWarInfo
{
    /// <summary>
    /// Filled by the first lookup that succeeds. A later change of LegionID doesn't replace it.
    /// </summary>
    LegionSource? legion;

    /// <summary>When the raid begins. Also identifies the raid.</summary>
    [ProtoMember(1)]
    public DateTime BeginTime { get; set; }

    [ProtoMember(2)]
    public int LegionID { get; set; }

    [ProtoMember(3)]
    public int EvilID { get; set; }

    [ProtoMember(4)]
    public List<RequireArmsInfo> PrepareRequirements { get; set; } = [];

    /// <summary>The price paid for each delivered item, in percent of its base price.</summary>
    [ProtoMember(5)]
    public int PurchaseDiscountPercent { get; set; }

    [ProtoMember(6)]
    public List<EvilWarStageReward> PrepareStageRewards { get; set; } = [];

    [ProtoMember(7)]
    public GamerCommand? PrepareFinalReward { get; set; }

    [ProtoMember(8)]
    public DateTime PrepareEndTime { get; set; }

    /// <summary>
    /// The full number before preparation counts. RaidRules.RemainingForces takes both reductions
    /// from this number, not one after the other: 1000 with shares of 0.1 and 0.2 leaves 700, not
    /// 720.
    /// </summary>
    [ProtoMember(9)]
    public int EnemyForces { get; set; }

    [ProtoMember(10)]
    public int SupportedForces { get; set; }

    [ProtoMember(11)]
    public List<EvilWarStageReward> BattleStageRewards { get; set; } = [];

    [ProtoMember(12)]
    public GamerCommand? BattleFinalReward { get; set; }

    [ProtoMember(13)]
    public DateTime BattleEndTime { get; set; }

    [ProtoMember(14)]
    public List<ContributionPlayer> PrepareStageRankList { get; set; } = [];

    [ProtoMember(15)]
    public List<ContributionPlayer> BattleStageRankList { get; set; } = [];

    [ProtoMember(16)]
    public int RealEnemyForces { get; set; }

    [ProtoMember(17)]
    public DateTime NextWarTime { get; set; }

    [ProtoMember(18)]
    public int WarEndLegionStrengthReduce { get; set; }

    /// <summary>
    /// Null means no event: RaidRules then recommends no hero and gives a bonus of 0.
    /// </summary>
    [ProtoMember(19)]
    public EvilWarEventSource? BattleEvent { get; set; }

    [ProtoMember(20)]
    public DateTime BattleStartTime { get; set; }

    [ProtoMember(21)]
    public List<ContributionPlayer> TotalContributionRankList { get; set; } = [];

    [ProtoMember(22)]
    public int OnePtNeedPrepareACount { get; set; }

    [ProtoMember(23)]
    public int OnePtNeedPrepareBCount { get; set; }

    [ProtoMember(24)]
    public HashSet<int> WarPlayerIDList { get; set; } = [];

    /// <summary>The raid's current state. Exactly at a boundary, it is still the earlier one.</summary>
    public EvilWarState State
    {
        get
        {
            // Read once, so that all comparisons use the same moment. They run from the latest
            // time back, and the first match wins, which needs begin, preparation end, battle
            // start and battle end in ascending order.
            var now = SystemClock.UtcNow;
            return now > BattleEndTime ? EvilWarState.Finished
                : now > BattleStartTime ? EvilWarState.Battle
                : now > PrepareEndTime ? EvilWarState.Rest
                : now > BeginTime ? EvilWarState.Preparing
                : EvilWarState.NotStarted;
        }
    }

    public LegionSource? LegionSource
    {
        get => legion ??= ConfigCache.LegionConfig.Legions.GetBySourceID(LegionID);
        // Replaces only the cached object; LegionID stays as it is.
        set => legion = value;
    }

    public EvilWarSource? EvilSource => ConfigCache.EvilWarConfig.Evils.GetBySourceID(EvilID);
    /// <summary>
    /// Also true if there are no requirements, because All accepts an empty list.
    /// </summary>
    public bool AchievePrepareGoal => PrepareRequirements.All(requirement => requirement.HaveAchieved);
    /// <summary>
    /// Measured against RealEnemyForces, not EnemyForces. Equality is enough.
    /// </summary>
    public bool AchieveBattleGoal => SupportedForces >= RealEnemyForces;
}

[ProtoContract]
public sealed class ContributionPlayer
{
    [ProtoMember(1)]
    public int UserID { get; set; }

    [ProtoMember(2)]
    public string Name { get; set; } = "";

    [ProtoMember(3)]
    public int Contribution { get; set; }
}

/// <summary>The player's own record of a raid. The lists have the order of the raid's requirements and stage rewards.</summary>
[ProtoContract]
public sealed class EvilWarPersonalInfo
{
    [ProtoMember(1)]
    public DateTime BeginTime { get; set; }

    [ProtoMember(2)]
    public List<int> PrepareSubmittedCounts { get; set; } = [];

    [ProtoMember(3)]
    public int PrepareContribution { get; set; }

    /// <summary>
    /// RaidRules.CanTake refuses an index beyond the end of this list, so a reward without a flag
    /// can't be taken.
    /// </summary>
    [ProtoMember(4)]
    public List<bool> PrepareStageRewardGotStates { get; set; } = [];

    [ProtoMember(5)]
    public bool GotPrepareStageFinalReward { get; set; }

    [ProtoMember(6)]
    public int BattleContribution { get; set; }

    [ProtoMember(7)]
    public List<bool> BattleStageRewardGotStates { get; set; } = [];

    [ProtoMember(8)]
    public bool GotBattleStageFinalReward { get; set; }

    /// <summary>
    /// A team whose FightSec is 0 hasn't set out, and RaidRules.TeamOut returns null for it.
    /// </summary>
    [ProtoMember(9)]
    public EvilWarFightingTeam? FightingTeam { get; set; }

    [ProtoMember(10)]
    public int FightingTime { get; set; }

    [ProtoMember(11)]
    public int FightingEnemyCount { get; set; }

    [ProtoMember(12)]
    public int LegionID { get; set; }
}

/// <summary>The player's team that is out in the battle.</summary>
[ProtoContract]
public sealed class EvilWarFightingTeam
{
    [ProtoMember(1)]
    public EvilWarBattleLevel Level { get; set; }

    [ProtoMember(2)]
    public List<int> HeroList { get; set; } = [];

    [ProtoMember(3)]
    public DateTime EndTime { get; set; }

    [ProtoMember(4)]
    public bool WinBattle { get; set; }

    [ProtoMember(6)]
    public int FightSec { get; set; }

    [ProtoMember(7)]
    public int SuccessKillEnemy { get; set; }

    [ProtoMember(8)]
    public int SuccessContribution { get; set; }

    [ProtoMember(9)]
    public int TeamPower { get; set; }
}

/// <summary>Equipment that the faction asks for before the battle.</summary>
[ProtoContract]
public sealed class RequireArmsInfo
{
    EquipmentSource? source;

    [ProtoMember(1)]
    public int EquipmentID { get; set; }

    /// <summary>How many items are delivered at once.</summary>
    [ProtoMember(2)]
    public int BatchCount { get; set; }

    [ProtoMember(3)]
    public int RequireCount { get; set; }

    [ProtoMember(4)]
    public int ContributionRate { get; set; }

    [ProtoMember(5)]
    public int GotCount { get; set; }

    [ProtoMember(6)]
    public int GotFavor { get; set; }

    [ProtoMember(7)]
    public int EffectStrength { get; set; }

    [ProtoMember(8)]
    public bool LowRequire { get; set; }

    public EquipmentSource? Source
    {
        get => source ??= ConfigCache.EquipmentConfig.Equipments.GetBySourceID(EquipmentID);
        set
        {
            // Null only empties the cache. EquipmentID stays, so the next read looks the same
            // equipment up again.
            source = value;
            if (value != null)
                EquipmentID = value.SourceID;
        }
    }

    /// <summary>
    /// Deliveries beyond the required count still pass, and a RequireCount of 0 is met from the
    /// start.
    /// </summary>
    public bool HaveAchieved => GotCount >= RequireCount;
}

/// <summary>A reward for a contribution within one stage.</summary>
[ProtoContract]
public sealed class EvilWarStageReward
{
    /// <summary>
    /// Reached at exactly this value. The first reward of a stage also sets the threshold of its
    /// final reward, so the order of the list matters.
    /// </summary>
    [ProtoMember(1)]
    public int UnlockContribution { get; set; }

    [ProtoMember(2)]
    public GamerCommand? RewardItem { get; set; }
}
