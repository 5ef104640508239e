namespace Morvex.Realm;

public sealed record RaidPointsEarned(RaidStage Stage, int Points) : Deed;

public sealed record RaidHeroesSent(int Heroes) : Deed;

/// <summary>The players have won a war to which this player has contributed.</summary>
public sealed record RaidWon : Deed;

sealed class RaidGoals : Area
{
    public RaidGoals(GameServer server)
        : base(server)
    {
        Counts<RaidPointsEarned>(TaskType.ContributionEvilWar, (deed, _) => deed.Points);
        Counts<RaidPointsEarned>(TaskType.ContributionInWarPrepare, (deed, _) => Points(deed, RaidStage.Prepare));
        Counts<RaidPointsEarned>(TaskType.ContributionInWarBattle, (deed, _) => Points(deed, RaidStage.Battle));
        Counts<RaidPointsEarned>(AchieveIDs.EvilWarPrepareContribution, deed => Points(deed, RaidStage.Prepare));
        Counts<RaidPointsEarned>(AchieveIDs.EvilWarBattleContribution, deed => Points(deed, RaidStage.Battle));
        Counts<RaidHeroesSent>(AchieveIDs.EvilWarSetHeroCount, deed => deed.Heroes);
        Counts<RaidPointsEarned>(TaskType.WinEvilWarOnce, (deed, _) => deed.Stage == RaidStage.Battle); // each fight won
        Counts<RaidWon>(AchieveIDs.WinEvilWarTimes);
    }

    static int Points(RaidPointsEarned deed, RaidStage stage) => deed.Stage == stage ? deed.Points : 0;
}
