/*
 * Holds the guild data that protobuf-net reads and writes: the guild, its members, applications to
 * join, and two profiles that wrap a FirmInfo with figures about the guild. The number in each
 * ProtoMember identifies the field in serialized data, so a property can be renamed, but
 * renumbering it makes existing data misread. The only logic is a member's two permissions, which
 * follow from Position.
 */
namespace Morvex.Lib;

/// <summary>
/// President is 0, so a new FirmMemberInfo counts as president, with both permissions, until
/// Position is set. Reordering the titles changes what the serialized numbers mean.
/// </summary>
public enum FirmTitle
{
    President,
    Officer,
    Member,
}

public enum FirmMemberApplicationResult
{
    Unprocessed,
    Accept,
    Refuse,
    Expired,
}

/// <summary>
/// Count equals the number of lists, 3, only while it stays last, so a new type goes before it.
/// </summary>
public enum FirmToplistType
{
    MemberShopValue,
    MemberGainCoin,
    MemberGainCredit,
    Count,
}

/// <summary>A guild.</summary>
[ProtoContract]
public sealed partial class FirmInfo
{
    [ProtoMember(1)]
    public int ID { get; set; }

    [ProtoMember(2)]
    public string Name { get; set; } = "";

    [ProtoMember(3)]
    public int Exp { get; set; }

    [ProtoMember(4)]
    public int Member_Limit { get; set; }

    [ProtoMember(5)]
    public string Notice { get; set; } = "";

    [ProtoMember(6)]
    public int TotalCoin { get; set; }

    [ProtoMember(7)]
    public int TotalCredit { get; set; }

    [ProtoMember(8)]
    public DateTime CreateDatetime { get; set; }

    [ProtoMember(9)]
    public int BadgeBorder { get; set; }

    [ProtoMember(10)]
    public int BadgeCenter { get; set; }

    [ProtoMember(11)]
    public bool AutoAcceptApplication { get; set; }

    [ProtoMember(12)]
    public DateTime LastMemberOnlineDatetime { get; set; }

    [ProtoMember(13)]
    public DateTime DissolutionDate { get; set; }

    [ProtoMember(14)]
    public string FounderName { get; set; } = "";

    [ProtoMember(15)]
    public int MissionReinforceCountLimit { get; set; }

    /// <summary>
    /// protobuf-net adds the items it reads to the list that is already here, so an initial entry
    /// would turn up in every guild read.
    /// </summary>
    [ProtoMember(16)]
    public List<int> OwnedBadgeCenter { get; set; } = [];
}

/// <summary>A member of the player's own guild.</summary>
[ProtoContract]
public sealed class FirmMemberInfo
{
    [ProtoMember(1)]
    public int UserID { get; set; }

    [ProtoMember(2)]
    public FirmTitle Position { get; set; }

    [ProtoMember(3)]
    public int ContributeCoins { get; set; }

    [ProtoMember(4)]
    public int ContributeCredits { get; set; }

    [ProtoMember(5)]
    public DateTime JoinDatetime { get; set; }

    [ProtoMember(6)]
    public int AssistOrderLeftCount { get; set; }

    [ProtoMember(7)]
    public long ShopValue { get; set; }

    /// <summary>
    /// Only Member is excluded, so a title added to FirmTitle gets this permission unless it is
    /// ruled out here.
    /// </summary>
    public bool CanCheckFirmMemberApplicationList => Position != FirmTitle.Member;
    public bool CanChangeBadgeIcon => Position == FirmTitle.President;
}

[ProtoContract]
public sealed class FirmMemberApplication
{
    [ProtoMember(1)]
    public int FirmID { get; set; }

    [ProtoMember(2)]
    public int UserID { get; set; }

    [ProtoMember(3)]
    public DateTime ApplicationTime { get; set; }
}

/// <summary>An application and its result. Not part of any message.</summary>
public sealed class FirmMemberApplicationWithResult
{
    public required FirmMemberApplication Application { get; init; }
    /// <summary>
    /// Starts as Unprocessed, the enum's 0, if the creator sets nothing.
    /// </summary>
    public FirmMemberApplicationResult Result { get; set; }
}

/// <summary>A guild as shown to players who can apply to it.</summary>
[ProtoContract]
public sealed class FirmProfileForApplicant
{
    [ProtoMember(1, IsRequired = true)]
    public FirmInfo Info { get; set; } = new();

    [ProtoMember(2)]
    public int MemberCount { get; set; }

    [ProtoMember(3)]
    public bool HaveSentApplication { get; set; }
}

/// <summary>The public profile of any guild.</summary>
[ProtoContract]
public sealed class FirmProfile
{
    [ProtoMember(1, IsRequired = true)]
    public FirmInfo Info { get; set; } = new();

    [ProtoMember(2)]
    public int MemberCount { get; set; }

    [ProtoMember(3)]
    public long FirmShopValue { get; set; }

    [ProtoMember(4)]
    public long FirmCoin { get; set; }

    [ProtoMember(5)]
    public long FirmCredit { get; set; }
}
