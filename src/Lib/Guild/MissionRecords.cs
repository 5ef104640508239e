/*
 * Holds the state of a guild's mission and of the heroes sent on it, for protobuf-net to
 * serialize. A mission is serialized with its SourceID, not its table row, which Source looks up
 * when needed. BeginTime tells whether the mission has begun and places the reinforcement windows;
 * EndTime can shorten the last one.
 */
namespace Morvex.Lib;

public enum FirmMissionState
{
    Prepare,
    InProgress,
    End,
    Expired,
}

/// <summary>
/// NarrowVictory is 0, so Result has that value until an outcome is set.
/// </summary>
public enum FirmMissionResult
{
    NarrowVictory,
    CompleteWin,
    PerfectWin,
    Expired,
}

/// <summary>The guild's current mission. Times that aren't set yet are DateTime.MinValue.</summary>
[ProtoContract]
public sealed partial class FirmMissionInfo
{
    FirmMissionSource? source;

    [ProtoMember(1)]
    public int SourceID { get; set; }

    [ProtoMember(2)]
    public DateTime CreateTime { get; set; }

    [ProtoMember(3)]
    public DateTime BeginTime { get; set; }

    [ProtoMember(4)]
    public DateTime EndTime { get; set; }

    [ProtoMember(5)]
    public FirmMissionResult Result { get; set; }

    [ProtoMember(6)]
    public DateTime NextMissionTime { get; set; }

    public FirmMissionSource? Source
    {
        // A row once found is kept, so assigning SourceID later doesn't change it: after row 3 was
        // read, SourceID = 4 still returns row 3. Assign Source to change both.
        get => source ??= ConfigCache.FirmMissionConfig.Missions.GetBySourceID(SourceID);
        set
        {
            source = value;
            SourceID = value?.SourceID ?? 0;
        }
    }
}

/// <summary>One hero that a member sent on the mission.</summary>
[ProtoContract]
public sealed class FirmMissionHeroInfo
{
    [ProtoMember(1)]
    public int UserID { get; set; }

    [ProtoMember(2)]
    public int HeroID { get; set; }

    /// <summary>DateTime.MinValue for a hero who was there from the start.</summary>
    [ProtoMember(3)]
    public DateTime ReinforceDatetime { get; set; }

    [ProtoMember(4)]
    public bool HaveReceived { get; set; }

    [ProtoMember(5)]
    public int Force { get; set; }

    [ProtoMember(6)]
    public int Level { get; set; }

    [ProtoMember(7)]
    public int RewardCredit { get; set; }

    [ProtoMember(8)]
    public int RewardCoin { get; set; }

    [ProtoMember(9)]
    public int AvatarID { get; set; }

    public bool IsReinForce => ReinforceDatetime != DateTime.MinValue;
}
