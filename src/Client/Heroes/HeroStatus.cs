namespace Morvex;

/// <summary>What a hero is doing, as a sign and in words that count down.</summary>
public sealed class HeroStatus : Component
{
    public HeroStateSign Sign;
    public Countdown StatusTimeCount;

    /// <summary>Calls `restEnded` when a rest is over, and `tick` with each second of it.</summary>
    public void CheckStatus(HeroInfo hero, HeroUsage usage, Action restEnded, Action? tick = null)
    {
        bool resting = hero.IsResting();
        Sign.Show(hero.State);
        if (resting)
            StatusTimeCount.CountTo(hero.StateEndTime, restEnded, left =>
            {
                tick?.Invoke();
                return TimeHelper.GetLeftTimeDescription(left);
            });
        else
        {
            var (until, then) = Doing(hero, usage);
            if (until > SystemClock.UtcNow)
                StatusTimeCount.CountTo(until, () => StatusTimeCount.Stop(then), left => TimeHelper.GetLeftTimeDescription(left));
            else
                StatusTimeCount.Stop(then);
        }
    }

    static (DateTime Until, string Then) Doing(HeroInfo hero, HeroUsage usage) =>
        hero.State switch
        {
            HeroState.Questing => (hero.StateEndTime, Words("Hero_QuestDone")),
            HeroState.TownTask => (hero.StateEndTime, Words("Hero_EventDone")),
            HeroState.EvilBattling => (hero.StateEndTime, Words("Hero_BattleDone")),
            HeroState.SecretEnvironment => (default, Words("QuestSelect_Tab_Dungeon")),
            HeroState.FirmMission when Me.FirmMission == null || Me.MissionState == FirmMissionState.Prepare => (
                default,
                Words("Hero_FirmMissionPrepare")
            ),
            HeroState.FirmMission => (Me.FirmMission!.EndTime, Words("Hero_FirmMissionEnd")),
            HeroState.UnHired => (default, Words("Hero_NoHire")),
            _ => (default, AtHome(hero, usage)),
        };

    static string AtHome(HeroInfo hero, HeroUsage usage) =>
        NewHeroCell.GetTeamPos(usage, hero) switch
        {
            0 => Words("Hero_TeamLeader"),
            > 0 and var position => MultiStringHelper.Format("Hero_inTeam", position + 1),
            _ => usage == HeroUsage.Normalview && hero.IsHeldBack() ? Words("Hero_Limited") : Words("Hero_isNormal"),
        };
}
