namespace Morvex.Realm;

/// The skills that count in a team, for what no window previews: wounds, rest, breakage and finds.
sealed class TeamSkills(IReadOnlyList<HeroInfo> team)
{
    readonly Dictionary<int, List<int>> skills = GameCalculator.HeroSkills(team);

    /// What the whole team brings of an effect, 1 for 100 percent.
    public double OfTeam(SkillEffect effect) => Sum(skills.Values.SelectMany(ids => ids), effect);

    public double Of(HeroInfo hero, SkillEffect effect) => Sum(skills.GetValueOrDefault(hero.DataID) ?? [], effect);

    /// The part of a harm that is left after the hero's own skills and those for all.
    public double Left(HeroInfo hero, SkillEffect own, SkillEffect shared) => Math.Max(0, 1 - Of(hero, own) - OfTeam(shared));

    static double Sum(IEnumerable<int> ids, SkillEffect effect) =>
        ids.Select(ConfigCache.SkillSourceArray.GetBySourceID).Sum(skill => skill?.Effect == effect ? skill.EffectParam : 0) / 100;
}
