namespace Morvex.Realm;

/// A guild as the realm keeps it. Members come and go through `player.Join` and `player.LeaveGuild` only.
[ProtoContract]
public sealed class Guild
{
    public const int MostOfficers = 4,
        MostApplications = 30;

    [ProtoMember(1, IsRequired = true)]
    public FirmInfo Info { get; set; } = new();

    [ProtoMember(2)]
    public List<FirmMemberInfo> Members { get; } = [];

    [ProtoMember(3)]
    public List<FirmMemberApplication> Applications { get; } = [];

    /// The notice of a guild of neighbours, which each reads in his language while one of them presides; empty once somebody
    /// has written one.
    [ProtoMember(4)]
    public string NoticeKey { get; set; } = "";

    /// Reinforcements that members have bought on top of the level's.
    [ProtoMember(5)]
    public int BoughtReinforcements { get; set; }

    /// Those members whom the computer plays.
    [ProtoMember(6)]
    public List<int> NeighbourIds { get; } = [];

    /// Its leaders have sent a neighbour away: no other asks before this.
    [ProtoMember(7)]
    public DateTime NeighboursAskAgain { get; set; }

    /// The row under which neighbours founded it, whatever it is called now; 0 for a guild of players.
    [ProtoMember(8)]
    public int Row { get; set; }

    public int Id => Info.ID;
    public IEnumerable<int> MemberIds => Members.Select(member => member.UserID);
    public IEnumerable<int> PeopleIds => MemberIds.Except(NeighbourIds);

    /// No player is left in it, or none has come for long. What was stored before the time was kept counts as alive.
    public bool IsForsaken =>
        !PeopleIds.Any()
        || Info.LastMemberOnlineDatetime != default && Info.LastMemberOnlineDatetime < Brevatis.Framework.SystemClock.UtcNow.AddDays(-14);

    /// For players: neighbours make room for them.
    public bool IsFull => PeopleIds.Count() >= Info.Member_Limit;

    /// The president and the officers.
    public IEnumerable<int> LeaderIds => Members.Where(member => member.CanCheckFirmMemberApplicationList).Select(member => member.UserID);

    public FirmMemberInfo? Member(int id) => Members.Find(member => member.UserID == id);

    public long Score(FirmToplistType list) =>
        list switch
        {
            FirmToplistType.MemberShopValue => Members.Sum(member => member.ShopValue),
            FirmToplistType.MemberGainCoin => Info.TotalCoin,
            _ => Info.TotalCredit,
        };

    /// Of a guild that neighbours founded. Games of earlier builds know it by its English name only.
    internal NeighbourGuildSource? NeighbourRow =>
        Array.Find(ConfigCache.NeighbourConfig.Guilds, row =>
            row.SourceID == Row || Row == 0 && NoticeKey != "" && row.SourceName == Info.Name
        );

    /// All by which its readers know it.
    public IEnumerable<string> Names => NeighbourRow is { } row ? [Info.Name, row.SourceName, row.CnName, row.TwName] : [Info.Name];

    /// What neighbours have named and written, each reads in his language.
    public FirmInfo InfoFor(Player reader)
    {
        var row = NeighbourRow;
        var president = Members.Find(member => member.Position == FirmTitle.President && NeighbourIds.Contains(member.UserID));
        if (row == null && president == null)
            return Info;
        var info = Brevatis.Framework.SerializationHelper.DeepClone(Info);
        info.Name = row?.NameIn(reader.Card.Language) ?? Info.Name;
        if (president == null)
            return info;
        if (NoticeKey != "")
            info.Notice = reader.Words(NoticeKey);
        info.FounderName = reader.Server.Find(president.UserID)!.NameFor(reader);
        return info;
    }

    /// Brings what follows from the level, and from purchases, up to date. True: the limit of reinforcements is another.
    public bool Grow()
    {
        int before = Info.MissionReinforceCountLimit,
            ofLevel = ConfigCache.FirmLevelSourceArray[Info.Level].MissionReinforceLimit;
        Info.BadgeBorder = Info.BorderOfLevel;
        Info.MissionReinforceCountLimit = Math.Min(ofLevel + BoughtReinforcements, ConfigCache.FirmMissionConfig.ReinforceLimit);
        return Info.MissionReinforceCountLimit != before;
    }
}

/// He waits for its leaders' answer.
public sealed record AskedGuild(int GuildId) : Deed;

public sealed record JoinedGuild(int GuildId) : Deed;

/// He left, was removed, or dissolved it: then it is gone by the time this is heard.
public sealed record LeftGuild(int GuildId) : Deed;

public sealed record EarnedCredit(int Amount) : Deed;
