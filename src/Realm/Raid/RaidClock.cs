namespace Morvex.Realm;

/// <summary>Moves the raid through its stages and on to the next war, and catches up after days on which nobody played.</summary>
sealed class RaidClock(GameServer server, DateTime now)
{
    /// <summary>Neighbours only announce what happened within this time.</summary>
    static readonly TimeSpan fresh = TimeSpan.FromMinutes(10);

    readonly Raid raid = server.Raid;

    EvilWarInfo War => raid.War!;
    LegionInfo Faction => server.Faction(War.LegionID);
    RaidNeighbours Neighbours => new(server, raid, War);
    List<Player> Participants => [.. War.WarPlayerIDList.Select(server.Find).OfType<Player>()];

    /// <summary>Opens raids to a player. The first such player starts the first war.</summary>
    public void Enrol(Player player)
    {
        raid.Keepers.Add(player.Id);
        raid.Novices.Remove(player.Id);
        if (raid.War == null)
            Begin([player], now.AddSeconds(-1));
        player.DetailData.EvilWarSelfInfo = War.NewPersonalInfo();
        player.SendRaid();
    }

    public void Advance()
    {
        if (raid.War == null)
            return;
        var before = (raid.Count, raid.Reached);
        RunWar();
        if (now > War.NextWarTime)
        {
            BeginNext();
            RunWar();
        }
        if (before == (raid.Count, raid.Reached))
            return;
        foreach (var keeper in raid.Keepers.Where(server.IsOnline).Select(server.Find))
        {
            keeper!.Send(FactionMessages.UpdateLegion, Faction);
            keeper.SendRaid();
        }
    }

    void RunWar()
    {
        if (raid.Reached == EvilWarState.Preparing)
            Neighbours.Supply(now);
        if (Reaches(EvilWarState.Rest))
            EndPreparation();
        if (Reaches(EvilWarState.Battle))
            Announce("Raid_Chat_Battle", War.BattleStartTime);
        if (raid.Reached == EvilWarState.Battle)
            Neighbours.Fight(now);
        if (Reaches(EvilWarState.Finished))
            EndBattle();
    }

    /// <summary>True if the war has reached this state since the last call, so only once for each state.</summary>
    bool Reaches(EvilWarState state)
    {
        if (raid.Reached >= state || War.State < state)
            return false;
        raid.Reached = state;
        return true;
    }

    /// <summary>Settles the last war and begins the next. Wars that would have begun and ended while nobody played are skipped.</summary>
    void BeginNext()
    {
        Participants.ForEach(player => player.SettleRaid());
        List<Player> keepers;
        using (server.Records.Read())
            keepers = Player.WhoComes([.. raid.Keepers.Concat(raid.Novices).Select(server.Find).OfType<Player>()]);
        Begin(keepers, Period.Every(War.NextWarTime, WarPlan.Cycle, now).Start);
    }

    void Begin(List<Player> keepers, DateTime begin)
    {
        using (server.Records.Read())
            raid.War = WarPlan.Draw(raid, server.Factions, keepers, begin, server.DiceFor("war", raid.Count));
        (raid.Reached, raid.NeighbourKills, raid.NeighbourSupplies) = (
            EvilWarState.Preparing,
            0,
            [.. new int[War.PrepareRequirements.Count]]
        );
        raid.Count++;
        raid.Counted.Clear();
        Faction.EvilWarProbability = 0;
        Faction.EvilWarJoinedCount++;
        Announce("Raid_Chat_Prepare", begin);
    }

    void EndPreparation()
    {
        var (faction, time) = (Faction, War.PrepareEndTime);
        if (War.AchievePrepareGoal)
        {
            faction.EvilWarPrepareSucceedCount++;
            Reward(LegionEventLogType.EvilWarPrepareSucceed, time);
        }
        else
            faction.EventLogs.Note(new(faction.LegionID, LegionEventLogType.EvilWarPrepareFailed, time));
        War.RealEnemyForces = Math.Max(1, War.RemainingForces(faction.Strength));
        Honour(
            RaidStage.Prepare,
            War.PrepareStageRankList,
            LegionEventLogType.EvilWarPrepareTopContribution,
            LegionEventLogType.PlayerEvilWarPrepareHighContribution,
            time
        );
    }

    /// <summary>Ends the battle. Teams that are still out are counted before the outcome is decided.</summary>
    void EndBattle()
    {
        var (faction, time) = (Faction, War.BattleEndTime);
        Participants.ForEach(player => player.CountFight());
        faction.EvilWarLeftEnemiesCount = Math.Max(0, War.RealEnemyForces - War.SupportedForces);
        if (War.AchieveBattleGoal)
        {
            faction.EvilWarBattleSucceedCount++;
            Reward(LegionEventLogType.EvilWarBattleSucceed, time);
            foreach (var player in Participants.Where(player => player.RaidPart is not { PrepareContribution: 0, BattleContribution: 0 }))
                player.Did(new RaidWon());
        }
        else
        {
            int loss = War.WarEndLegionStrengthReduce = (int)(faction.Strength * ConfigCache.EvilWarConfig.BattleFailReduceStrengthPercent);
            faction.Strengthen(-loss);
            faction.EventLogs.Note(new(faction.LegionID, LegionEventLogType.EvilWarBattleFailed, time) { EvilWarEffectVal = loss });
        }
        Honour(
            RaidStage.Battle,
            War.BattleStageRankList,
            LegionEventLogType.EvilWarBattleTopContribution,
            LegionEventLogType.PlayerEvilWarBattleHighContribution,
            time
        );
        Announce(War.AchieveBattleGoal ? "Raid_Chat_Won" : "Raid_Chat_Lost", time);
    }

    /// <summary>Strengthens the faction after a successful stage, and logs it in the faction's news.</summary>
    void Reward(LegionEventLogType success, DateTime time)
    {
        int gain = ConfigCache.EvilWarConfig.PrepareGetSupportForce;
        Faction.Strengthen(gain);
        Faction.EventLogs.Note(new(War.LegionID, success, time) { EvilWarEffectVal = gain });
    }

    /// <summary>Logs the stage's best player in the faction's news. Players who have earned the stage's last reward get an entry in their own news.</summary>
    void Honour(RaidStage stage, List<ContributionPlayer> ranking, LegionEventLogType best, LegionEventLogType good, DateTime time)
    {
        if (ranking is [var top, ..])
            Faction.EventLogs.Note(new(War.LegionID, best, time) { TopContributionName = top.Name, TopContributionUserID = top.UserID });
        foreach (
            var player in Participants.Where(player => player.RaidPart.Contribution(stage) >= War.Rewards(stage)[^1].UnlockContribution)
        )
            player.Relation(War.LegionID).PersonalLegionEventLogs.Note(new(War.LegionID, good, time) { PlayerName = player.Role.Name });
    }

    void Announce(string textKey, DateTime time)
    {
        if (now - time < fresh)
            Neighbours.Say(textKey);
    }
}
