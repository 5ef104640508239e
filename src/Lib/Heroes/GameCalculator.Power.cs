namespace Morvex.Lib;

/// <summary>
/// Calculates values from the tables and a player's state. In this file: the power of items, heroes and teams.
/// Percentages are added up before they multiply. Keep the precision and rounding as they are.
/// </summary>
public static partial class GameCalculator
{
    public static int getEquipPowerCalc(int baseValue, Quality quality) =>
        (int)MathF.Ceiling(ConfigCache.EquipmentConfig.PowerQualityDatas[quality] * baseValue);

    public static int getEquipPower(int id, Quality quality) => Equipment(id) is { } row ? getEquipPowerCalc(row.BasePower, quality) : 0;

    public static int getEquipHP(int id, Quality quality) => Equipment(id) is { } row ? getEquipPowerCalc(row.HealthPoint, quality) : 0;

    public static int getSourceEquipBasePower(int id) =>
        Equipment(id) is { } row ? getEquipPowerCalc(row.BasePower, row.Blueprints.BaseQuality) : 0;

    static EquipmentSource? Equipment(int id) => ConfigCache.EquipmentConfig.Equipments.GetBySourceID(id);

    static SkillSource Skill(int id) =>
        ConfigCache.SkillSourceArray.GetBySourceID(id) ?? throw new InvalidOperationException($"The skill table has no row {id}");

    static double Power(
        HeroInfo hero,
        IReadOnlyList<EquipmentInfo> equipments,
        double levelPercent,
        double equipmentPercent,
        int bufferPower,
        double factor
    )
    {
        long worn = 0;
        foreach (var piece in equipments)
            worn += piece.MyPower;
        int level = hero.GetCurLevelSourceEntity?.Power ?? 0;
        return Math.Floor(((100 + equipmentPercent) * worn / 100 + (100 + levelPercent) * level / 100 + bufferPower) * factor);
    }

    /// <summary>How many of the seven slots contain an item that the hero likes there.</summary>
    public static int LikedSlots(HeroInfo hero, IReadOnlyList<EquipmentInfo> equipments)
    {
        int liked = 0;
        for (int slot = 0; slot < GlobalVar.HeroEquipmentSlotCount; slot++)
            foreach (var piece in equipments)
            {
                if (piece.EquippedSlotIndex != slot)
                    continue;
                if (piece.Source is { } row && IsLiked(row.Type, slot))
                    liked++;
                break;
            }
        return liked;

        bool IsLiked(EquipmentType type, int slot) =>
            Array.Exists(hero.Source?.GetSlotHobbyData(slot) ?? [], entry =>
                entry.Equipment == type && entry.Hobby == EquipmentHobbyType.Like
            );
    }

    static bool FullyLiked(HeroInfo hero, IReadOnlyList<EquipmentInfo> equipments) =>
        LikedSlots(hero, equipments) == GlobalVar.HeroEquipmentSlotCount;

    /// <summary>Percentages that a hero's skills add for that hero only.</summary>
    static (double Level, double Equipment, double Exp) OwnPercents(IEnumerable<int> skills)
    {
        double level = 0,
            equipment = 0,
            exp = 0;
        foreach (int id in skills)
        {
            var skill = Skill(id);
            if (skill.Type is not (SkillType.Common or SkillType.Profession))
                continue;
            if (skill.Effect == SkillEffect.Increase_Power_Self)
                level += skill.EffectParam;
            if (skill.Effect == SkillEffect.Increase_Power_SelfEquipment)
                equipment += skill.EffectParam;
            if (skill.Effect == SkillEffect.GetExtraExp_Self)
                exp += skill.EffectParam;
        }
        return (level, equipment, exp);
    }

    /// <summary>The power of a hero outside a team.</summary>
    public static int GetSingleHeroPower(HeroInfo hero, IReadOnlyList<EquipmentInfo> equipments, int bufferPower)
    {
        var (levelPercent, equipmentPercent, _) = OwnPercents(hero.ActivedSkills);
        float factor = FullyLiked(hero, equipments) ? (ConfigCache.EquipmentConfig.FullLikeBuffer + 100) / 100f : 1;
        return (int)Power(hero, equipments, levelPercent, equipmentPercent, bufferPower, factor);
    }

    public static int GetSingleHeroPowerNoTownBuilding(HeroInfo hero, IReadOnlyList<EquipmentInfo> equipments) =>
        GetSingleHeroPower(hero, equipments, 0);

    /// <summary>
    /// The skills that count in a team, by hero id. The first hero is the leader: leader skills of others don't count.
    /// Of several unique skills with the same effect, only the strongest counts. It is listed under the hero who had the first one.
    /// </summary>
    public static Dictionary<int, List<int>> HeroSkills(IReadOnlyList<HeroInfo> heroes)
    {
        var team = new Dictionary<int, List<int>>();
        foreach (var hero in heroes)
        {
            var own = new List<int>();
            foreach (int id in hero.ActivedSkills)
            {
                var skill = Skill(id);
                bool counts = skill.Type switch
                {
                    SkillType.Leader => hero == heroes[0],
                    SkillType.Unique => !MeetsItsLike(team, skill),
                    _ => true,
                };
                if (counts)
                    own.Add(id);
                if (own.Count > 0)
                    team[hero.DataID] = own;
            }
        }
        return team;
    }

    /// <summary>Whether the team already has a unique skill with the same effect. If that one is weaker, this skill replaces it.</summary>
    static bool MeetsItsLike(Dictionary<int, List<int>> team, SkillSource skill)
    {
        foreach (var list in team.Values)
            for (int i = 0; i < list.Count; i++)
            {
                var other = Skill(list[i]);
                if (other.Type != SkillType.Unique || other.Effect != skill.Effect)
                    continue;
                if (other.EffectParam < skill.EffectParam)
                    list[i] = skill.SourceID;
                return true;
            }
        return false;
    }

    /// <summary>The power of a hero in a team, and the experience that the hero gains from a quest.</summary>
    public static int GetHeroPowerInGroup(
        HeroInfo hero,
        IReadOnlyList<EquipmentInfo> equipments,
        int bufferPower,
        Dictionary<int, List<int>> teamSkills,
        int baseExp,
        out int exp
    )
    {
        var (levelPercent, equipmentPercent, expPercent) = OwnPercents(teamSkills.GetValueOrDefault(hero.DataID) ?? []);
        foreach (var list in teamSkills.Values)
        foreach (int id in list)
        {
            var skill = Skill(id);
            switch (skill.Effect)
            {
                case SkillEffect.Increase_Power_Group:
                case SkillEffect.Increase_Power_Female when hero.Source is { isMale: false }:
                case SkillEffect.Increase_Power_Male when hero.Source is { isMale: true }:
                case SkillEffect.Increase_Power_Class_Warrior
                or SkillEffect.Increase_Power_Class_Wanderer
                or SkillEffect.Increase_Power_Class_Mage
                    when hero.Source is { } row && Array.IndexOf(skill.EffectProfessionGroupList, row.Profession_Group) >= 0:
                    levelPercent += skill.EffectParam;
                    break;
                case SkillEffect.Increase_Power_GroupEquipment:
                    equipmentPercent += skill.EffectParam;
                    break;
                case SkillEffect.GetExtraExp_Group:
                    expPercent += skill.EffectParam;
                    break;
            }
        }
        exp = (int)Math.Floor((100 + expPercent) * baseExp / 100);
        return (int)Power(hero, equipments, levelPercent, equipmentPercent, bufferPower, FullyLiked(hero, equipments) ? 1.25 : 1);
    }

    /// <summary>The power of a whole team. Entry i of each list belongs to hero i.</summary>
    public static int getTeamPower(
        IReadOnlyList<HeroInfo> heroes,
        IReadOnlyList<IReadOnlyList<EquipmentInfo>> equipments,
        IReadOnlyList<int> bufferPowers
    )
    {
        var skills = HeroSkills(heroes);
        int sum = 0;
        for (int i = 0; i < equipments.Count; i++)
            sum += GetHeroPowerInGroup(heroes[i], equipments[i], bufferPowers[i], skills, 0, out _);
        float factor = Array.Find(ConfigCache.QuestConfig.TeamMemberPowerBufferList, row => row.MemberCount == heroes.Count)?.BufferParam
            ?? 1;
        return (int)MathF.Floor(factor * sum);
    }

    /// <summary>The attack of the dungeon team, including the bonuses of some professions and soul skills.</summary>
    public static int getSecretTeamPower(
        IReadOnlyList<HeroInfo> heroes,
        IReadOnlyList<IReadOnlyList<EquipmentInfo>> equipments,
        IReadOnlyList<SoulEquipInfo?> souls,
        IReadOnlyList<int> bufferPowers,
        IReadOnlyList<ProfessionGroup>? groups,
        IReadOnlyList<float> groupBonuses,
        int mapID
    )
    {
        var skills = HeroSkills(heroes);
        int total = 0;
        for (int i = 0; i < equipments.Count; i++)
        {
            int power = GetHeroPowerInGroup(heroes[i], equipments[i], bufferPowers[i], skills, 0, out _);
            float bonus = 0;
            for (int group = 0; group < (groups?.Count ?? 0); group++)
                if (groups![group] == heroes[i].Source?.Profession_Group)
                {
                    bonus = groupBonuses[group];
                    break;
                }
            foreach (int id in souls[i]?.SkillIDs ?? [])
                if (ConfigCache.SoulEquipConfig.GetSkill(id) is { } skill)
                    bonus += SoulBonus(skill, mapID);
            total += (int)MathF.Ceiling((bonus + 100) * power / 100);
        }
        return total;
    }

    static float SoulBonus(SoulSkillData skill, int mapID)
    {
        switch (skill.Type)
        {
            case "self_atk_up_with_full_equip":
                return skill.SkillEffectParam[0];
            case "more_mp_cost_hero_atk_up":
                return skill.SkillEffectParam[1];
            case "hero_atkhp_up_in_map_id":
                var parts = skill.EffectParam.Split(',');
                return parts.Skip(2).Any(map => int.Parse(map) == mapID) ? float.Parse(parts[1]) : 0;
            default:
                return 0;
        }
    }

    /// <summary>How many heroes a quest team can have, depending on the highest level of the player's heroes.</summary>
    public static int GetMaxQuestTeamSlot(int maxLevel)
    {
        var rows = ConfigCache.QuestConfig.TeamCountData;
        int reached = 0;
        while (reached < rows.Length && rows[reached].NeedLevel <= maxLevel)
            reached++;
        return rows.Length == 0 ? 1 : rows[Math.Max(0, reached - 1)].Count;
    }

    /// <summary>The fraction of a quest's duration that its leader saves.</summary>
    public static float DecreaseQuestCostTime_FromTeamLeader(HeroInfo? leader)
    {
        foreach (int id in leader?.ActivedSkills ?? [])
            if (Skill(id) is { Effect: SkillEffect.Decrease_QuestCostTime } skill)
                return (float)(skill.EffectParam / 100);
        return 0;
    }

    public static EquipmentHobbyType GetEquipmentHobby(HeroSource hero, int slot, EquipmentSource equipment) =>
        hero.GetHobby(slot, equipment.Type);

    /// <summary>The chance that a worn item breaks on a quest.</summary>
    public static double GetEquipmentBreakRate(int itemLevel, Quality quality, int heroLevel, EquipmentHobbyType hobby)
    {
        var data = ConfigCache.EquipmentConfig.BrokenData;
        float liking = hobby switch
        {
            EquipmentHobbyType.Common => data.HobbyNormalParam,
            EquipmentHobbyType.Unlike => data.HobbyDisLikeParam,
            _ => data.HobbyLikeParam,
        };
        // For very different levels the base would be negative, and Math.Pow would return NaN.
        float distance = Math.Abs(itemLevel - heroLevel) * -0.03f;
        float safe = Math.Max(0, distance + 1 - liking);
        double rate = Math.Max(0.03f, 1 - Math.Pow(safe, 0.85f));
        return rate * data[quality];
    }
}
