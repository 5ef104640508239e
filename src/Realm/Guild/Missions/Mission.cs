namespace Morvex.Realm;

[ProtoContract]
sealed class MissionRecord
{
    /// <summary>Null until the guild has had a player.</summary>
    [ProtoMember(1)]
    public FirmMissionInfo? Info { get; set; }

    [ProtoMember(2)]
    public List<FirmMissionHeroInfo> Heroes { get; set; } = [];

    /// <summary>True once the rewards are fixed and the members have been notified.</summary>
    [ProtoMember(3)]
    public bool Settled { get; set; }

    /// <summary>Since when the next mission has been waiting for online players to collect their rewards.</summary>
    [ProtoMember(4)]
    public DateTime HeldSince { get; set; }

    /// <summary>When a hero last joined or left the team. Neighbours join only after that, so the team can't depart before its last hero has joined.</summary>
    [ProtoMember(5)]
    public DateTime TeamChanged { get; set; }

    /// <summary>Players who have sent a hero, even if they have called it back since.</summary>
    [ProtoMember(6)]
    public HashSet<int> Senders { get; set; } = [];

    /// <summary>Players who have left the guild since the team departed. Their heroes are home, and their rewards will be mailed.</summary>
    [ProtoMember(7)]
    public HashSet<int> Leavers { get; set; } = [];

    /// <summary>Number of regular missions so far, not counting those that came early.</summary>
    [ProtoMember(8)]
    public int Turns { get; set; }

    /// <summary>Players for whom a mission came early, and who haven't sent a hero since.</summary>
    [ProtoMember(9)]
    public HashSet<int> Indulged { get; } = [];
}

public sealed record MissionHeroSent(int HeroId, bool Reinforces) : Deed;

/// <summary>The player has got a mission's reward, in person or by mail.</summary>
public sealed record MissionEnded(bool WithRecommendedHero) : Deed;

public sealed partial class GameServer
{
    public Mission MissionOf(Guild guild) => new(this, guild);
}

/// <summary>A guild's escort mission, from its announcement to its rewards. Create one for each transaction; it works from stored times.</summary>
public sealed partial class Mission(GameServer server, Guild guild)
{
    /// <summary>A mission suits a player whose best hero has at least this many times the required force.</summary>
    const double Headroom = 1.5;

    /// <summary>Missions are drawn from this many of the hardest suitable ones.</summary>
    const int Choice = 3;

    /// <summary>Missions take turns: one suits the strongest player, one the median player, one everybody.</summary>
    const int Cycle = 3;

    static readonly TimeSpan interval = TimeSpan.FromHours(6);

    /// <summary>
    /// A player who has missed a mission gets the next one this long after it was announced. Otherwise, players who always come at the wrong hour would miss
    /// every one.
    /// </summary>
    static readonly TimeSpan early = interval / 2;

    /// <summary>How long the next mission waits for online players to collect their rewards.</summary>
    static readonly TimeSpan grace = TimeSpan.FromMinutes(15);

    readonly MissionRecord record = server.Record<MissionRecord>(RecordName(guild.Id));

    public FirmMissionInfo? Info => record.Info;
    public List<FirmMissionHeroInfo> Heroes => record.Heroes;

    static FirmMissionConfig Table => ConfigCache.FirmMissionConfig;
    static DateTime Now => SystemClock.UtcNow;

    FirmMissionInfo Current => record.Info ?? throw new Refusal(ErrorType.BadTime);
    FirmMissionSource Row => Current.Source!;
    MessageReceiver Members => server.To(guild);

    /// <summary>The latest time by which every hero is back, even from the longest mission.</summary>
    public DateTime LatestEnd => Current.CreateTime + interval;

    public bool IsPreparing => Info is { HasBegin: false, Result: not FirmMissionResult.Expired };
    bool IsRunning => Info is { HasBegin: true } && !record.Settled;

    public static string RecordName(int guildId) => $"mission {guildId}";

    public FirmMissionHeroInfo? HeroOf(int userId) => Heroes.Find(hero => hero.UserID == userId);

    /// <summary>Brings the mission up to date. The next mission is announced only while a player is online or logging in.</summary>
    public void Advance(Player visitor)
    {
        CatchUp();
        if (IsHeld(visitor))
            return;
        if (IsOver)
            Post(ForceOfTurn(), interval);
        else if (HasMissed(visitor))
        {
            record.Indulged.Add(visitor.Id);
            Post(BestForce(visitor), early);
        }
    }

    /// <summary>Announces a mission for a newcomer if the guild has no other players.</summary>
    public void RenewFor(Player newcomer)
    {
        CatchUp();
        if (!guild.PeopleIds.Any())
            Post(BestForce(newcomer), interval);
    }

    bool IsOver => Info?.Source == null || !IsPreparing && !IsRunning && Now >= Current.NextMissionTime;

    bool HasMissed(Player visitor) => IsOverWithout(visitor) && Now >= Current.CreateTime + early;

    bool IsOverWithout(Player member) =>
        !IsPreparing && !IsRunning && !record.Senders.Contains(member.Id) && !record.Indulged.Contains(member.Id);

    /// <summary>The mission's info, with the time at which this member gets the next mission.</summary>
    public FirmMissionInfo? InfoFor(Player member)
    {
        if (Info?.Source == null || !IsOverWithout(member) || Info.NextMissionTime <= Info.CreateTime + early)
            return Info;
        var info = SerializationHelper.DeepClone(Info);
        info.NextMissionTime = Info.CreateTime + early;
        return info;
    }

    void TellWhoWasNotThere()
    {
        foreach (int id in guild.PeopleIds.Where(server.IsOnline))
            if (server.Find(id) is { } member && IsOverWithout(member))
                member.SendGuild();
    }

    public void CatchUp()
    {
        if (Info?.Source == null)
            return;
        GatherNeighbours();
        if (IsPreparing && Now >= Current.BeginDeadline)
            Depart(Current.BeginDeadline);
        ReinforceByNeighbours();
        // A second later, because the client's clock may lag.
        if (IsRunning && Now > Current.EndTime.AddSeconds(1))
            Settle();
    }

    List<FirmMissionHeroInfo> Unpaid => Heroes.FindAll(hero => !hero.HaveReceived && guild.PeopleIds.Contains(hero.UserID));

    /// <summary>True if the next mission has to wait for online players to collect their rewards. The others get theirs by mail.</summary>
    bool IsHeld(Player visitor)
    {
        if (!record.Settled || !Unpaid.Exists(hero => hero.UserID == visitor.Id || server.IsOnline(hero.UserID)))
            return false;
        bool findsNobody = !guild.PeopleIds.Any(server.IsOnline);
        if (record.HeldSince == default || findsNobody)
            record.HeldSince = Now;
        return Now < record.HeldSince + grace;
    }

    /// <summary>Announces a mission that suits a player whose best hero has this force.</summary>
    void Post(int force, TimeSpan untilNext)
    {
        if (IsRunning && Current.Source != null)
            Settle();
        foreach (var hero in Unpaid)
            Dismiss(server.Find(hero.UserID)!);
        record.Info = new()
        {
            Source = Draw(force),
            CreateTime = Now,
            NextMissionTime = Now + untilNext,
        };
        record.Settled = false;
        record.HeldSince = default;
        (record.Heroes, record.Senders, record.Leavers) = ([], [], []);
        Members.Send(GuildMessages.NewFirmMission, Current);
    }

    int ForceOfTurn()
    {
        int turn = record.Turns++ % Cycle;
        using var reading = server.Records.Read();
        var forces = Player
            .WhoComes([.. guild.PeopleIds.Select(server.Find).OfType<Player>()])
            .ConvertAll(BestForce)
            .OrderDescending()
            .ToList();
        return forces[(forces.Count - 1) * turn / (Cycle - 1)];
    }

    public static int ForceOf(Player player, HeroInfo hero) =>
        GameCalculator.GetSingleHeroPowerNoTownBuilding(hero, player.GetHeroEquipped(hero));

    /// <summary>The highest force among the player's heroes who will be home before a mission that is announced now departs.</summary>
    static int BestForce(Player player) =>
        player
            .DetailData.HeroInfos.Where(hero =>
                hero.State != HeroState.UnHired
                && (hero.State == HeroState.Normal || hero.StateEndTime < Now.AddHours(Table.BeginDeadlineInHours))
            )
            .Select(hero => ForceOf(player, hero))
            .DefaultIfEmpty()
            .Max();

    FirmMissionSource Draw(int power)
    {
        int level = guild.Info.Level + 1;
        var suiting = Table
            .Missions.Where(row =>
                level >= row.FirmLevelMinRequirement
                && level <= row.FirmLevelMaxRequirement
                && row.HeroForceMinRequirement * Headroom <= power
            )
            .OrderBy(row => row.HeroForceMinRequirement)
            .TakeLast(Choice)
            .Where(row => row.SourceID != Info?.SourceID)
            .ToList();
        return suiting.Count > 0 ? suiting[server.Dice.Next(suiting.Count)] : Table.Missions[0];
    }

    // ---- heroes

    /// <summary>Refuses the request if heroes can't join at this time, the player has already sent one, or there is no reinforcement left.</summary>
    public void CheckRoom(int userId, bool reinforces, DateTime at)
    {
        if (reinforces ? !TakesReinforcement(at) : !IsPreparing)
            throw new Refusal(ErrorType.BadTime);
        if (HeroOf(userId) != null || reinforces && LeftReinforcements <= 0)
            throw new Refusal(ErrorType.NoPlaces);
    }

    public bool TakesReinforcement(DateTime at) => IsRunning && at < Current.EndTime && Current.GetReinforceIndex(at) >= 0;

    public int LeftReinforcements => guild.Info.MissionReinforceCountLimit - Heroes.Count(hero => hero.IsReinForce);

    public bool IsStrongEnough(int force) => force >= Row.HeroForceMinRequirement;

    /// <summary>Notes that the player has sent a hero. True the first time: a mission counts only once, however often the player changes heroes.</summary>
    public bool NoteSender(int userId)
    {
        record.Indulged.Remove(userId);
        return record.Senders.Add(userId);
    }

    /// <summary>Adds a hero. The team departs when it is full.</summary>
    public void Enlist(FirmMissionHeroInfo hero, DateTime at)
    {
        Heroes.Add(hero);
        record.TeamChanged = at;
        Members.Send(GuildMessages.NewMissionHero, hero);
        if (Heroes.Count >= Table.StartOffHeroCount)
            Depart(at);
    }

    public void Reinforce(FirmMissionHeroInfo hero, DateTime at)
    {
        hero.ReinforceDatetime = at;
        Heroes.Add(hero);
        // The mission must not end before the hero arrives, who would be in no reinforcement window then.
        var end = Current.EndTime.AddSeconds(-GameFormula.CalcFirmMissionReduceSecondsByReinforce(Current, [hero.HeroID]));
        Current.EndTime = end > at ? end : at.AddSeconds(1);
        Members.Send(GuildMessages.NewMissionReinforce, hero, Current.EndTime);
    }

    public void Withdraw(Player player)
    {
        if (!IsPreparing || HeroOf(player.Id) is not { } hero)
            throw new Refusal(ErrorType.BadTime);
        Heroes.Remove(hero);
        Members.Send(GuildMessages.RemoveMissionHero, player.Id);
        Release(player, hero.HeroID, TimeSpan.Zero);
    }

    static void Release(Player player, int heroId, TimeSpan rest)
    {
        if (!player.IsNeighbour)
            player.Release(player.Hero(heroId), HeroState.FirmMission, rest, hurt: false, tell: true);
    }

    void Depart(DateTime at)
    {
        var info = Current;
        if (Heroes.Count == 0)
            info.Result = FirmMissionResult.Expired;
        else
            (info.BeginTime, info.EndTime, info.Result) = (at, at.AddSeconds(Row.Duration), DrawResult());
        Members.Send(GuildMessages.FirmMissionStartOff, info.BeginTime, info.EndTime, info.Result);
        if (info.HasBegin)
            Tell("Neighbour_MissionLeft");
        else
            TellWhoWasNotThere();
    }

    FirmMissionResult DrawResult()
    {
        GameFormula.CalcFirmMissionResult(Current, Heroes, out double perfect, out double complete, out _);
        double roll = server.Dice.NextDouble();
        return roll < perfect ? FirmMissionResult.PerfectWin
            : roll < perfect + complete ? FirmMissionResult.CompleteWin
            : FirmMissionResult.NarrowVictory;
    }
}
