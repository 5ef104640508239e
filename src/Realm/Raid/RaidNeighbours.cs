namespace Morvex.Realm;

/// <summary>Neighbours do most of a raid, but never all of it. What they have done is calculated from the time since the stage began.</summary>
sealed class RaidNeighbours(GameServer server, Raid raid, EvilWarInfo war)
{
    const double SupplyShare = 0.6,
        BattleShare = 0.85;

    /// <summary>The part of a stage after which neighbours have done their whole share.</summary>
    const double Done = 0.75;

    /// <summary>Number of neighbours who take part in one war.</summary>
    const int Volunteers = 14;

    /// <summary>The most enemies that one neighbour defeats at a time.</summary>
    const int Skirmish = 12;

    /// <summary>How much of their share the neighbours have done by now. They do most of it early, so that players soon see what is left for them.</summary>
    static double Progress(DateTime start, DateTime end, DateTime now) =>
        Math.Sqrt(Math.Clamp((now - start) / ((end - start) * Done), 0, 1));

    public void Supply(DateTime now)
    {
        double progress = Progress(war.BeginTime, war.PrepareEndTime, now);
        foreach (var (index, need) in war.PrepareRequirements.Index())
            for (
                int due = (int)Math.Round(need.RequireCount * SupplyShare * progress);
                raid.NeighbourSupplies[index] < due;
                raid.NeighbourSupplies[index]++
            )
            {
                need.GotCount++;
                Credit(RaidStage.Prepare, need.ContributionRate);
            }
    }

    public void Fight(DateTime now)
    {
        var level = ConfigCache.EvilWarConfig.WarDatas[0];
        int due = (int)Math.Ceiling(war.RealEnemyForces * BattleShare * Progress(war.BattleStartTime, war.BattleEndTime, now));
        while (raid.NeighbourKills < due)
        {
            int kills = Math.Min(Skirmish, due - raid.NeighbourKills);
            raid.NeighbourKills += kills;
            war.SupportedForces += kills;
            Credit(RaidStage.Battle, (kills * level.Contribution + level.EnemyCount - 1) / level.EnemyCount);
        }
    }

    void Credit(RaidStage stage, int points)
    {
        if (Volunteer() is { } neighbour)
            raid.Rank(neighbour, stage, points);
    }

    public void Say(string textKey)
    {
        if (Volunteer() is { } neighbour)
            server.SayInPublic(neighbour, textKey);
    }

    Player? Volunteer()
    {
        if (server.Neighbours.Count == 0)
            return null;
        int first = server.DiceFor("raid volunteers", raid.Count).Next(server.Neighbours.Count);
        int eager = Math.Min(server.Dice.Next(Volunteers), server.Dice.Next(Volunteers));
        return server.Find(server.Neighbours[(first + eager) % server.Neighbours.Count]);
    }
}
