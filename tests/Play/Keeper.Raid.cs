/*
 * Takes part in the raid through its two stages: goods are handed in while it is being prepared,
 * then heroes fight. WarOf tells whether there is a raid to look at, and PartOf gives the player's
 * own share in it. WorthHelping combines both to decide whether SupplyRaid and FightInRaid should
 * go on, while TakeRaidRewards collects for both stages regardless of the current one.
 */
using static Morvex.Lib.RaidMessages;

namespace Morvex.Tests.Play;

// The raid: the keeper supplies and fights until a stage has no more rewards to give.
public sealed partial class Keeper
{
    /// <summary>Stages that end sooner than this are ignored.</summary>
    static readonly TimeSpan lastMoments = TimeSpan.FromSeconds(30);

    static EvilWarInfo? WarOf(Player me) => me.DetailData.EvilWarSelfInfo == null ? null : me.War;

    /// <summary>Returns the player's record of the current war, which is empty until they have looked at it.</summary>
    static EvilWarPersonalInfo PartOf(Player me) =>
        me.DetailData.EvilWarSelfInfo is { } own && own.BeginTime == me.War.BeginTime ? own : me.War.NewPersonalInfo();

    /// <summary>
    /// Needs a war from WarOf. The keeper helps while the common goal is open, while his own
    /// contribution is below what the last reward asks for, or while the main task wants it.
    /// </summary>
    static bool WorthHelping(Player me, RaidStage stage) =>
        me.War.StateEndTime - Now > lastMoments
        && (
            !me.War.GoalReached(stage)
            || PartOf(me).Contribution(stage) < me.War.Rewards(stage)[^1].UnlockContribution
            || MainTask(me)?.Type is TaskType.ContributionEvilWar or TaskType.WinEvilWarOnce
        );

    [Habit(Rank.Chore, every: 30)]
    Act? SupplyRaid(Player me)
    {
        if (WarOf(me) is not { State: EvilWarState.Preparing } war || !WorthHelping(me, RaidStage.Prepare))
            return null;
        // Before the common goal is met, only goods still short are considered; afterwards any of
        // them will do.
        foreach (var need in war.PrepareRequirements.Where(need => war.AchievePrepareGoal || need.GotCount < need.RequireCount))
        {
            if (Held(me, need.EquipmentID) >= need.BatchCount)
                return new("supplies the raid", Trip + Press, EvilWarSubmitMaterials.Pack(need.EquipmentID));
            // Reports the batch as needed and looks at the next goods, so one missing batch
            // doesn't hold up another that is ready.
            Needs(need.EquipmentID, need.BatchCount);
        }
        return null;
    }

    /// <summary>Sends the strongest free heroes into the hardest fight that is open to them.</summary>
    [Habit(Rank.Claim, every: 30)]
    Act? FightInRaid(Player me)
    {
        if (WarOf(me) is not { } war)
            return null;
        // Comes before the check of the stage, so a team still out is called back even after the
        // battle has ended.
        if (PartOf(me).TeamOut is { } away)
            return away.EndTime > Now ? null : new("calls his team from the raid", Trip + Story, EvilWarBattleIsDone.Pack(Now));
        if (war.State != EvilWarState.Battle || !WorthHelping(me, RaidStage.Battle))
            return null;
        var team = me
            .DetailData.HeroInfos.Where(hero => hero.isNormal)
            .OrderByDescending(hero => me.Power([hero]))
            .Take(me.TeamLimit)
            .ToList();
        // Takes the last fight whose power the team reaches. For fights of 100, 200 and 400, a
        // team of 250 gets index 1. No heroes or too little power gives -1, and nobody is sent.
        int level =
            team.Count == 0 ? -1 : Array.FindLastIndex(ConfigCache.EvilWarConfig.WarDatas, fight => fight.TeamPower <= me.Power(team));
        return level < 0
            ? null
            : new("fights in the raid", Trip + Look + 3 * Press, EvilWarBattleStart.Pack(level, team.ConvertAll(hero => hero.DataID), Now));
    }

    [Habit(Rank.Claim, every: 120)]
    Act? TakeRaidRewards(Player me)
    {
        if (WarOf(me) is not { } war)
            return null;
        var (own, due) = (PartOf(me), new List<RequestData>());
        // Pairs each stage with its two messages: one takes the index of a reward, the other
        // claims the final reward.
        foreach (
            var (stage, reward, final) in new[]
            {
                (RaidStage.Prepare, GetEvilWarPrepareStageReward, GetEvilWarPrepareFinalReward),
                (RaidStage.Battle, GetEvilWarBattleStageReward, GetEvilWarBattleFinalReward),
            }
        )
        {
            due.AddRange(Enumerable.Range(0, war.Rewards(stage).Count).Where(index => own.CanTake(war, stage, index)).Select(reward.Pack));
            if (own.CanTakeFinal(war, stage))
                due.Add(final.Pack());
        }
        // Everything due goes out in a single act that takes one press for each reward.
        return due.Count > 0 ? new("takes the raid's rewards", Trip + due.Count * Press, [.. due]) : null;
    }
}
