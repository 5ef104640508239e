namespace Morvex.Realm;

[ProtoContract]
sealed class MissionRecord
{
    /// None until the guild has had a player.
    [ProtoMember(1)]
    public FirmMissionInfo? Info { get; set; }

    [ProtoMember(2)]
    public List<FirmMissionHeroInfo> Heroes { get; set; } = [];

    /// The rewards are fixed and the members were told.
    [ProtoMember(3)]
    public bool Settled { get; set; }

    /// Since when somebody who is there may take his reward.
    [ProtoMember(4)]
    public DateTime HeldSince { get; set; }

    /// When a place was last taken or came free. No neighbour joins before it, so the team never leaves in its own past.
    [ProtoMember(5)]
    public DateTime TeamChanged { get; set; }

    /// The players who have sent a hero, also one whom they have called back since.
    [ProtoMember(6)]
    public HashSet<int> Senders { get; set; } = [];

    /// The players who have left the guild since the departure. Their heroes are home; what they earn is sent after them.
    [ProtoMember(7)]
    public HashSet<int> Leavers { get; set; } = [];

    /// How many missions have come in their turn.
    [ProtoMember(8)]
    public int Turns { get; set; }

    /// The players for whom a mission came early, and who have sent nobody since.
    [ProtoMember(9)]
    public HashSet<int> Indulged { get; } = [];
}

public sealed record SentOnMission(int HeroId, bool Reinforces) : Deed;

/// He has his reward, by hand or by mail.
public sealed record EndedMission(bool WithRecommendedHero) : Deed;

public sealed partial class GameServer
{
    public Mission MissionOf(Guild guild) => new(this, guild);
}

/// A guild's escort, from its posting to its rewards. Made for one change; it works from stored times.
public sealed partial class Mission(GameServer server, Guild guild)
{
    /// A mission suits a player who has a hero that much stronger than it asks.
    const double Headroom = 1.5;

    /// It is drawn from so many of the hardest that suit.
    const int Choice = 3;

    /// Missions take turns: one suits the strongest, one the middle of the guild, one everybody.
    const int Cycle = 3;

    static readonly TimeSpan interval = TimeSpan.FromHours(6);

    /// Whoever always comes at the wrong hour would find every mission over: so long after it, the next one comes for him.
    static readonly TimeSpan early = interval / 2;

    /// For so long a player who is there may take his reward by hand before the next mission replaces it.
    static readonly TimeSpan grace = TimeSpan.FromMinutes(15);

    readonly MissionRecord record = server.Record<MissionRecord>(RecordName(guild.Id));

    public FirmMissionInfo? Info => record.Info;
    public List<FirmMissionHeroInfo> Heroes => record.Heroes;

    static FirmMissionConfig Table => ConfigCache.FirmMissionConfig;
    static DateTime Now => SystemClock.UtcNow;

    FirmMissionInfo Current => record.Info ?? throw new Refusal(ErrorType.BadTime);
    FirmMissionSource Row => Current.Source!;
    MessageReceiver Members => server.To(guild);

    /// By then every hero is back, also from the longest mission.
    public DateTime LatestEnd => Current.CreateTime + interval;

    public bool IsPreparing => Info is { HasBegin: false, Result: not FirmMissionResult.Expired };
    bool IsRunning => Info is { HasBegin: true } && !record.Settled;

    public static string RecordName(int guildId) => $"mission {guildId}";

    public FirmMissionHeroInfo? HeroOf(int userId) => Heroes.Find(hero => hero.UserID == userId);

    /// Does all that is due, in the order of its times. The next mission is posted only while a player is there to see it,
    /// or is just coming in.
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

    /// A newcomer finds a mission to join, unless players are on one.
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

    /// With the time of the next one as it will be for that member.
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
        // The client calls it ended only strictly later, by a clock that may lag.
        if (IsRunning && Now > Current.EndTime.AddSeconds(1))
            Settle();
    }

    List<FirmMissionHeroInfo> Unpaid => Heroes.FindAll(hero => !hero.HaveReceived && guild.PeopleIds.Contains(hero.UserID));

    /// By those who are there: the rewards of the others are sent to them.
    bool IsHeld(Player visitor)
    {
        if (!record.Settled || !Unpaid.Exists(hero => hero.UserID == visitor.Id || server.IsOnline(hero.UserID)))
            return false;
        bool findsNobody = !guild.PeopleIds.Any(server.IsOnline);
        if (record.HeldSince == default || findsNobody)
            record.HeldSince = Now;
        return Now < record.HeldSince + grace;
    }

    /// One that suits a player whose best hero has that force.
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

    /// Of the heroes who are home before a mission that is posted now must leave.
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

    /// Refuses a hero for whom there is no time or no place.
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

    /// True the first time: a mission counts once for a player, however often he changes his hero.
    public bool NoteSender(int userId)
    {
        record.Indulged.Remove(userId);
        return record.Senders.Add(userId);
    }

    /// With the last place the team leaves.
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
        // It never ends before the hero has come: his window would not hold him then.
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
