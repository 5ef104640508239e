namespace Morvex;

/// <summary>The raid of all factions. The player's own part in it is stored in `DetailData`.</summary>
public sealed partial class Gamer
{
    TickInfo? outsideTick;

    /// <summary>The current raid, or null until the server has sent it.</summary>
    public EvilWarInfo? EvilWar { get; private set; }

    public EvilWarPersonalInfo? GetEvilWarPersonalInfo() => DetailData.EvilWarSelfInfo;

    public GamerCommand? GetStepPReward_EvilWar(int index) => TakeRaidReward(RaidStage.Prepare, index);

    public GamerCommand? GetStepBReward_EvilWar(int index) => TakeRaidReward(RaidStage.Battle, index);

    GamerCommand? TakeRaidReward(RaidStage stage, int index) =>
        EvilWar is { } war ? GetEvilWarPersonalInfo()?.Take(war, stage, index) : null;

    /// <summary>Call when a fight is over. A won one earns a point of favor, which the server doesn't report.</summary>
    public void EndRaidFight(bool won)
    {
        if (GetEvilWarPersonalInfo() is not { } own)
            return;
        own.FightingTeam = null;
        if (won && GetLegionRelationInfo(own.LegionID) is { } relation)
            relation.Favor = Math.Min(relation.Favor + 1, GlobalVar.LegionFavorWithPlayerMax);
        ClientNotifier.Instance.NotifyAll(GameLogType.LegionRelationChange, new(own.LegionID));
    }

    public void UpdateEvilWar(EvilWarInfo war)
    {
        EvilWar = war;
        if (DetailData.EvilWarSelfInfo?.BeginTime != war.BeginTime) // contributions to the last raid no longer count
            DetailData.EvilWarSelfInfo = war.NewPersonalInfo();
        foreach (var ranking in (List<ContributionPlayer>[])[war.BattleStageRankList, war.PrepareStageRankList])
            ranking.Sort(static (one, other) => other.Contribution.CompareTo(one.Contribution));
        ClientNotifier.Instance.NotifyAll(GameLogType.UpdateEvilWarInfo);
    }

    public void UpdateEvilWarPersonalInfo(EvilWarPersonalInfo info)
    {
        DetailData.EvilWarSelfInfo = info;
        ClientNotifier.Instance.NotifyAll(GameLogType.UpdateEvilWarPersonalInfo);
    }

    public void UpdateEvilWarPrepareProgress(List<RequireArmsInfo> requirements, int strength)
    {
        if (EvilWar is not { } war)
            return;
        war.PrepareRequirements = requirements;
        if (GetLegionInfo(war.LegionID) is { } legion)
            legion.Strength = strength;
        ClientNotifier.Instance.NotifyAll(GameLogType.UpdateEvilWarPreparingProgress);
    }

    public void UpdateEvilwarContribution(int preparing, int battle, int total)
    {
        if (DetailData.EvilWarSelfInfo is { } own)
            (own.PrepareContribution, own.BattleContribution) = (preparing, battle);
        DetailData.TotalEvilWarContribution = total;
    }

    /// <summary>Frees heroes who are back or, if there are none, asks again at the time `back`.</summary>
    public void OnTeamOutside(DateTime back, List<int> heroes)
    {
        if (heroes.Count > 0)
        {
            HealHeros(heroes);
            ClientNotifier.Instance.NotifyAll(GameLogType.HeroInfoUpdateOutside);
        }
        else if (back > SystemClock.UtcNow)
        {
            StopAskingOutside();
            outsideTick = Ticks.Instance.Add(back.AddSeconds(1), Netware.Instance.RequestEvilWarTeamOutSide);
        }
    }

    void StopAskingOutside()
    {
        Ticks.Instance.Remove(outsideTick);
        outsideTick = null;
    }
}
