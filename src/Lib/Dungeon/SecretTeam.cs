/*
 * Turns the heroes of a dungeon team into the numbers of a run: HP and food per step at the start,
 * and attack for a given environment. SecretMember.Of gathers what counts for one hero. Init
 * writes its results into the record, and Attack later reads the soul bonus stored there, so Init
 * has to run first. Both go through the soul skills with SkillsOf and act on the skill's type
 * text; a type that neither handles changes nothing here.
 */
namespace Morvex.Lib;

/// <summary>A hero of the dungeon team, with the equipment and bonuses that count there.</summary>
public sealed record SecretMember(HeroInfo Hero, IReadOnlyList<EquipmentInfo> Equipments, SoulEquipInfo? Soul, int PowerEnhance)
{
    /// <summary>
    /// Equipment and enhancement are looked up by the hero's DataID, but the soul is the caller's
    /// choice. A null soul adds no skills and no soul HP.
    /// </summary>
    public static SecretMember Of(IPlayerState player, HeroInfo hero, SoulEquipInfo? soul) =>
        new(hero, player.GetEquippingEquipments(hero.DataID), soul, player.GetHeroPowerEnhance(hero.DataID));
}

/// <summary>Calculates the HP, food cost and attack of the dungeon team.</summary>
public static class SecretTeam
{
    /// <summary>
    /// The rest of the type text is a kind that Count knows, as in "team_hp_up_per_knight".
    /// </summary>
    const string HpPer = "team_hp_up_per_",
        AttackPer = "team_atk_up_per_";

    /// <summary>Sets what the team starts a run with: HP, food cost per step and the temporary bonus of its soul skills.</summary>
    public static void Init(GamerSecretEnvironmentInfo record, IReadOnlyList<SecretMember> team, int mapID)
    {
        float teamPercent = 0;
        int sum = 0,
            step = team.Count * ConfigCache.SecretEnvironmentConfig.HeroStepCostMP;
        (record.SkillAtkBuffStep, record.SkillAtkBuffValue) = (0, 0);
        foreach (var member in team)
        {
            float percent = 0;
            foreach (var skill in SkillsOf(member))
            {
                // The meaning of each entry depends on the type. "team_hp_down_atk_up" holds the
                // HP loss, then the attack gain; "team_atk_down_hp_up" holds the attack loss, then
                // the HP gain. Init uses the HP half and Attack the other.
                var p = skill.SkillEffectParam;
                switch (skill.Type)
                {
                    case "self_hp_up":
                        percent += p[0];
                        break;
                    // Map ids start at the third entry. On other maps the skill adds no HP.
                    case "hero_atkhp_up_in_map_id" when p.Skip(2).Contains(mapID):
                        percent += p[0];
                        break;
                    case "team_hp_down_atk_up":
                        teamPercent -= p[0];
                        break;
                    case "team_atk_down_hp_up":
                        teamPercent += p[1];
                        break;
                    case "less_mp_cost":
                        step -= (int)p[0];
                        break;
                    case "more_mp_cost_hero_atk_up":
                        step += (int)p[0];
                        break;
                    case "more_mp_cost_hero_hp_up":
                        step += (int)p[0];
                        teamPercent += p[1];
                        break;
                    case "team_atk_up_in_rounds":
                        // With several such skills the values add up, but the last one sets the
                        // number of steps. The reset above keeps an earlier run's bonus out.
                        record.SkillAtkBuffStep = (int)p[0];
                        record.SkillAtkBuffValue += p[1];
                        break;
                    case var type when type.StartsWith(HpPer):
                        // With three knights in the team, 5 percent per knight adds 15.
                        teamPercent += p[0] * Count(team, type[HpPer.Length..]);
                        break;
                }
            }
            int hp = (member.Soul?.CurrentLevelData?.ThisLevelHP ?? 0) + member.Equipments.Sum(piece => piece.MyHP);
            // A member's own percentage raises only that member's HP and is rounded up: 12.5
            // percent of 101 adds 13, which gives 114.
            sum += hp + (int)MathF.Ceiling(percent * hp / 100);
        }
        // The team percentage applies to the sum: 250 HP at -10 percent gives 225. Penalties
        // beyond 100 percent end at 0, not below.
        record.TeamHp = record.TeamHpMax = Math.Max(0, (int)MathF.Ceiling((teamPercent + 100) * sum / 100));
        record.StepCost = Math.Max(0, step);
    }

    /// <summary>The team's attack in an environment of a map. Entry i of `groupPercents` is the potion bonus of group i.</summary>
    public static int Attack(
        GamerSecretEnvironmentInfo record,
        IReadOnlyList<SecretMember> team,
        IReadOnlyList<ProfessionGroup> groups,
        IReadOnlyList<float> groupPercents,
        int environmentID,
        int mapID
    )
    {
        float percent = 0;
        foreach (var skill in team.SelectMany(SkillsOf))
        {
            var p = skill.SkillEffectParam;
            // The environment skill lists environment ids and ends with its percentage: 3, 4, 10
            // means 10 percent in environments 3 and 4.
            percent += skill.Type switch
            {
                "team_hp_down_atk_up" => p[1],
                "team_atk_down_hp_up" => -p[0],
                "team_atk_up_reach_environment" when p.SkipLast(1).Contains(environmentID) => p[^1],
                var type when type.StartsWith(AttackPer) => p[0] * Count(team, type[AttackPer.Length..]),
                _ => 0,
            };
        }
        // Each temporary bonus counts only while its step counter is above 0. The counters are
        // read here, not lowered.
        if (record.SkillAtkBuffStep > 0)
            percent += record.SkillAtkBuffValue;
        if (record.CommandAtkBuffStep > 0)
            percent += record.CommandAtkBuffValue;
        if (record.CellPowerStep_buff > 0)
            percent += PercentOf(CellEffect.Strengthen);
        if (record.CellPowerStep_debuff > 0)
            percent -= PercentOf(CellEffect.Weaken);

        // The first four lists come from the same team in the same order, so entry i is the same
        // hero in each.
        int power = GameCalculator.getSecretTeamPower(
            [.. team.Select(member => member.Hero)],
            [.. team.Select(member => member.Equipments)],
            [.. team.Select(member => member.Soul)],
            [.. team.Select(member => member.PowerEnhance)],
            groups,
            groupPercents,
            mapID
        );
        // A team size without a row leaves the power unchanged.
        float factor = Array.Find(ConfigCache.QuestConfig.TeamMemberPowerBufferList, row => row.MemberCount == team.Count)?.BufferParam
            ?? 1;
        // The percentage is added to the size factor, not multiplied by it: 1.2 with 30 percent
        // gives 1.5 times the power, not 1.56.
        return Math.Max(0, (int)MathF.Ceiling((factor + percent / 100) * power));
    }

    /// <summary>How many final boxes show their contents.</summary>
    public static int Peeks(IReadOnlyList<SecretMember> team) =>
        team.SelectMany(SkillsOf).Count(skill => skill.Type == "show_one_final_reward");

    /// <summary>
    /// OfType drops nulls, so an id for which GetSkill returns null is skipped.
    /// </summary>
    static IEnumerable<SoulSkillData> SkillsOf(SecretMember member) =>
        (member.Soul?.SkillIDs ?? []).Select(ConfigCache.SoulEquipConfig.GetSkill).OfType<SoulSkillData>();

    static float PercentOf(string environment) =>
        ConfigCache.SecretEnvironmentConfig.GetEnvironment(environment) is { } row ? float.Parse(row.EffectParams.Split('_')[0]) : 0;

    /// <summary>
    /// An unknown kind counts nobody, so a misspelled skill type gives no bonus and no error.
    /// Members whose hero has no source row are not counted either.
    /// </summary>
    static int Count(IReadOnlyList<SecretMember> team, string kind) =>
        team.Count(member =>
            member.Hero.Source is { } hero
            && kind switch
            {
                "male" => hero.isMale,
                "female" => !hero.isMale,
                "knight" => hero.Profession_Group == ProfessionGroup.Group_Knight,
                "ranger" => hero.Profession_Group == ProfessionGroup.Group_Ranger,
                "wmagic" => hero.Profession_Group == ProfessionGroup.Group_Mage_White,
                "bmagic" => hero.Profession_Group == ProfessionGroup.Group_Mage_Black,
                "warrior" => hero.Profession_Group == ProfessionGroup.Group_Warrior,
                "assassin" => hero.Profession_Group == ProfessionGroup.Group_Assassin,
                _ => false,
            }
        );
}
