namespace Morvex.Realm;

/// <summary>Adds up a team's skills that affect wounds, rest, broken equipment and loot. No window shows these in advance.</summary>
sealed class TeamSkills(IReadOnlyList<HeroInfo> team)
{
    readonly Dictionary<int, List<int>> skills = GameCalculator.HeroSkills(team);

    /// <summary>The whole team's sum of an effect; 1 means 100 percent.</summary>
    public double OfTeam(SkillEffect effect) => Sum(skills.Values.SelectMany(ids => ids), effect);

    public double Of(HeroInfo hero, SkillEffect effect) => Sum(skills.GetValueOrDefault(hero.DataID) ?? [], effect);

    /// <summary>The share of a penalty that is left after the hero's own skills and those that help everybody.</summary>
    public double Left(HeroInfo hero, SkillEffect own, SkillEffect shared) => Math.Max(0, 1 - Of(hero, own) - OfTeam(shared));

    static double Sum(IEnumerable<int> ids, SkillEffect effect) =>
        ids.Select(ConfigCache.SkillSourceArray.GetBySourceID).Sum(skill => skill?.Effect == effect ? skill.EffectParam : 0) / 100;
}
