namespace Morvex.Realm;

/// <summary>A guild's stored state. Add and remove members only with `player.Join` and `player.LeaveGuild`.</summary>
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

    /// <summary>
    /// Text key of the notice in a guild of neighbours, which players read in their own languages while a neighbour is president. Empty once somebody has
    /// written another notice.
    /// </summary>
    [ProtoMember(4)]
    public string NoticeKey { get; set; } = "";

    /// <summary>Reinforcements that members have bought, in addition to those of the guild's level.</summary>
    [ProtoMember(5)]
    public int BoughtReinforcements { get; set; }

    /// <summary>Those members whom the computer plays.</summary>
    [ProtoMember(6)]
    public List<int> NeighbourIds { get; } = [];

    /// <summary>When neighbours may apply again, after the guild's leaders have sent one away.</summary>
    [ProtoMember(7)]
    public DateTime NeighboursAskAgain { get; set; }

    /// <summary>Id of the table row with which neighbours founded the guild, whatever its name is now; 0 for a guild of players.</summary>
    [ProtoMember(8)]
    public int Row { get; set; }

    public int Id => Info.ID;
    public IEnumerable<int> MemberIds => Members.Select(member => member.UserID);
    public IEnumerable<int> PeopleIds => MemberIds.Except(NeighbourIds);

    /// <summary>
    /// True if the guild has no players, or none of them has come for two weeks. Old guilds for which that time isn't stored count as active.
    /// </summary>
    public bool IsForsaken =>
        !PeopleIds.Any()
        || Info.LastMemberOnlineDatetime != default && Info.LastMemberOnlineDatetime < Brevatis.Framework.SystemClock.UtcNow.AddDays(-14);

    /// <summary>True if there is no room for another player. Neighbours don't count, because they make room.</summary>
    public bool IsFull => PeopleIds.Count() >= Info.Member_Limit;

    /// <summary>The president and the officers.</summary>
    public IEnumerable<int> LeaderIds => Members.Where(member => member.CanCheckFirmMemberApplicationList).Select(member => member.UserID);

    public FirmMemberInfo? Member(int id) => Members.Find(member => member.UserID == id);

    public long Score(FirmToplistType list) =>
        list switch
        {
            FirmToplistType.MemberShopValue => Members.Sum(member => member.ShopValue),
            FirmToplistType.MemberGainCoin => Info.TotalCoin,
            _ => Info.TotalCredit,
        };

    /// <summary>The table row of a guild that neighbours founded, or null. Earlier builds stored only its English name.</summary>
    internal NeighbourGuildSource? NeighbourRow =>
        Array.Find(ConfigCache.NeighbourConfig.Guilds, row =>
            row.SourceID == Row || Row == 0 && NoticeKey != "" && row.SourceName == Info.Name
        );

    /// <summary>All names of the guild, in every language.</summary>
    public IEnumerable<string> Names => NeighbourRow is { } row ? [Info.Name, row.SourceName, row.CnName, row.TwName] : [Info.Name];

    /// <summary>The guild's info as this reader sees it: what neighbours have named and written is in the reader's language.</summary>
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

    /// <summary>Updates what depends on the guild's level and purchases. True if the limit of reinforcements has changed.</summary>
    public bool Grow()
    {
        int before = Info.MissionReinforceCountLimit,
            ofLevel = ConfigCache.FirmLevelSourceArray[Info.Level].MissionReinforceLimit;
        Info.BadgeBorder = Info.BorderOfLevel;
        Info.MissionReinforceCountLimit = Math.Min(ofLevel + BoughtReinforcements, ConfigCache.FirmMissionConfig.ReinforceLimit);
        return Info.MissionReinforceCountLimit != before;
    }
}

/// <summary>The player has applied to a guild and waits for its leaders' answer.</summary>
public sealed record GuildApplicationSent(int GuildId) : Deed;

public sealed record GuildJoined(int GuildId) : Deed;

/// <summary>The player left the guild, was removed or dissolved it. A dissolved guild is gone by the time this is raised.</summary>
public sealed record GuildLeft(int GuildId) : Deed;

public sealed record CreditEarned(int Amount) : Deed;
