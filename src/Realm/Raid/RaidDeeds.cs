namespace Morvex.Realm;

public sealed record ContributedToRaid(RaidStage Stage, int Points) : Deed;

public sealed record SentIntoRaid(int Heroes) : Deed;

/// <summary>The enemy is beaten, and the player has had a hand in it.</summary>
public sealed record WonRaid : Deed;

sealed class RaidGoals : Area
{
    public RaidGoals(GameServer server)
        : base(server)
    {
        Counts<ContributedToRaid>(TaskType.ContributionEvilWar, (deed, _) => deed.Points);
        Counts<ContributedToRaid>(TaskType.ContributionInWarPrepare, (deed, _) => Points(deed, RaidStage.Prepare));
        Counts<ContributedToRaid>(TaskType.ContributionInWarBattle, (deed, _) => Points(deed, RaidStage.Battle));
        Counts<ContributedToRaid>(AchieveIDs.EvilWarPrepareContribution, deed => Points(deed, RaidStage.Prepare));
        Counts<ContributedToRaid>(AchieveIDs.EvilWarBattleContribution, deed => Points(deed, RaidStage.Battle));
        Counts<SentIntoRaid>(AchieveIDs.EvilWarSetHeroCount, deed => deed.Heroes);
        Counts<ContributedToRaid>(TaskType.WinEvilWarOnce, (deed, _) => deed.Stage == RaidStage.Battle); // each fight won
        Counts<WonRaid>(AchieveIDs.WinEvilWarTimes);
    }

    static int Points(ContributedToRaid deed, RaidStage stage) => deed.Stage == stage ? deed.Points : 0;
}
