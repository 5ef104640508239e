namespace Morvex.Realm;

/// The neighbours do most of a raid, and never all of it. What they have done follows from the time that the stage has run.
sealed class RaidNeighbours(GameServer server, Raid raid, EvilWarInfo war)
{
    const double SupplyShare = 0.6,
        BattleShare = 0.85;

    /// They have done their share after this part of a stage.
    const double Done = 0.75;

    /// So many of them answer the call to one war.
    const int Volunteers = 14;

    /// Enemies that one of them sees off at a time, at the most.
    const int Skirmish = 12;

    /// Most of it early, so that a player soon sees what is left to him.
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
