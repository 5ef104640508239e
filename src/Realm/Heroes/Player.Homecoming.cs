namespace Morvex.Realm;

/// <summary>How a quest or raid affects the heroes who took part.</summary>
public sealed partial class Player
{
    const double WoundsAfterWin = 0.04,
        WoundsAfterLoss = 0.5;

    /// <summary>Rest as a share of the time that the run took. Hurt heroes rest twice as long.</summary>
    const double RestShare = 0.25;

    static readonly TimeSpan longestRest = TimeSpan.FromMinutes(30);

    /// <summary>
    /// Applies experience, wounds, rest and broken gear to a team that is back. `exp` is what each hero gets for a win. Sends nothing, because the result
    /// contains the heroes. The caller adds the rewards.
    /// </summary>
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

    /// <summary>Share of the experience that is left after a loss or a wound.</summary>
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

    /// <summary>
    /// Breaks some of the hero's equipment by chance, and returns all broken pieces. They stay on the hero until they are repaired or deleted.
    /// </summary>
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
