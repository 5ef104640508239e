namespace Morvex;

/// The raid of all factions. The player's own part in it stands in the detailed record.
public sealed partial class Gamer
{
    TickInfo? outsideTick;

    /// None until the server has told of it.
    public EvilWarInfo? EvilWar { get; private set; }

    public void UpdateEvilWar(EvilWarInfo war)
    {
        EvilWar = war;
        if (DetailData.EvilWarSelfInfo?.BeginTime != war.BeginTime) // what the player did in the last one counts no more
            DetailData.EvilWarSelfInfo = new()
            {
                BeginTime = war.BeginTime,
                LegionID = war.LegionID,
                PrepareSubmittedCounts = [.. new int[war.PrepareRequirements.Count]],
                PrepareStageRewardGotStates = [.. new bool[war.PrepareStageRewards.Count]],
                BattleStageRewardGotStates = [.. new bool[war.BattleStageRewards.Count]],
            };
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

    /// Heroes who are back, or the time at which to ask again.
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
