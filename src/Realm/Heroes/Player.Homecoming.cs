namespace Morvex.Realm;

/// What a run does to those who went.
public sealed partial class Player
{
    const double WoundsAfterWin = 0.04,
        WoundsAfterLoss = 0.5;

    /// Of the time that the run took. The hurt rest twice as long.
    const double RestShare = 0.25;

    static readonly TimeSpan longestRest = TimeSpan.FromMinutes(30);

    /// Experience, wounds, rest and broken gear of a team that is back. `exp` is what a won run brings each.
    /// Nothing is sent: the result carries the heroes. The caller adds the rewards.
    public QuestRewardInfo BringHome(
        IReadOnlyList<HeroInfo> team,
        HeroState from,
        bool won,
        Func<HeroInfo, int> exp,
        TimeSpan took,
        Random dice
    )
    {
        var result = new QuestRewardInfo { QuestState = won ? QuestRewardInfo.Won : QuestRewardInfo.Lost };
        if (won)
            DetailData.adventure_success_count++;
        else
            DetailData.adventure_failure_count++;
        var skills = new TeamSkills(team);
        var pampered = team.Count == 0 ? null : team[dice.Next(team.Count)];
        foreach (var hero in team)
        {
            double wounds =
                (won ? WoundsAfterWin : WoundsAfterLoss)
                * skills.Left(hero, SkillEffect.Decrease_QuestHurtRate_Self, SkillEffect.Decrease_QuestHurtRate_Group);
            bool hurt = dice.NextDouble() < wounds && !this.IsAutoHealHero(out _);
            result.BrokenEquip.AddRange(WearOut(hero, skills, dice));
            CountRun(hero, won, hurt);
            Train(hero, (int)(exp(hero) * Learned(hero, skills, won, hurt)), tell: false);
            Release(
                hero,
                from,
                RestAfter(took, hero, skills, hero == pampered) * (hurt ? 2 : 1) - TeamRules.RestedSince(hero.StateEndTime),
                hurt,
                tell: false
            );
            result.TeamState.Add(SerializationHelper.DeepClone(hero));
        }
        return result;
    }

    static void CountRun(HeroInfo hero, bool won, bool hurt)
    {
        hero.adventure_success_count += won ? 1 : 0;
        hero.adventure_failure_count += won ? 0 : 1;
        hero.QuestHurtCount += hurt ? 1 : 0;
    }

    /// The part of the experience that a loss and a wound leave.
    static double Learned(HeroInfo hero, TeamSkills skills, bool won, bool hurt)
    {
        var config = ConfigCache.QuestConfig;
        double kept = (won ? 1 : config.FailExpParam) * (hurt ? config.HurtExpParam : 1);
        return double.Lerp(kept, 1, Math.Min(1, skills.Of(hero, SkillEffect.GetExp_In_Proportion_From_FailureOrHurt)));
    }

    static TimeSpan RestAfter(TimeSpan took, HeroInfo hero, TeamSkills skills, bool pampered)
    {
        double left = skills.Left(hero, SkillEffect.Decrease_QuestRestTime_Self, SkillEffect.Decrease_QuestRestTime_Group);
        if (pampered)
            left = Math.Max(0, left - skills.OfTeam(SkillEffect.Decrease_QuestRestTime_RandomOne));
        return TimeSpan.FromSeconds(Math.Ceiling(Math.Min(took.TotalSeconds * RestShare, longestRest.TotalSeconds) * left));
    }

    /// What breaks stays on the hero, until it is repaired or given up.
    List<EquipmentInfo> WearOut(HeroInfo hero, TeamSkills skills, Random dice)
    {
        if (this.NoEquipBroken(hero.DataID))
            return [];
        double left = skills.Left(hero, SkillEffect.Decrease_EquipmentBrokenRate_Self, SkillEffect.Decrease_EquipmentBrokenRate_Group);
        var broken = this.GetHeroEquipped(hero)
            .FindAll(piece => piece.Broken || dice.NextDouble() < left * TeamRules.BreakChance(hero, piece.EquippedSlotIndex, piece));
        broken.ForEach(piece => piece.Broken = true);
        return broken.ConvertAll(SerializationHelper.DeepClone);
    }
}
