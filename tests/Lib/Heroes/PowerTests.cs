/*
 * Checks the numbers behind heroes: power alone and in a team, the chance that equipment breaks,
 * power by quality, team size and the end of a rest. For team power, Skills fills the skill table,
 * Heroes writes one table row per hero and returns matching HeroInfo objects, and TeamPowers runs
 * them through GameCalculator. Both tables have to be in place before a power is asked for. The
 * powers are whole numbers, so rounding matters.
 */
namespace Morvex.Tests.Lib;

public sealed class PowerTests : IDisposable
{
    readonly Game game = new();

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Replaces the whole skill table, so a test has to pass all its skills in one call.
    /// </summary>
    static void Skills(params SkillSource[] skills) => ConfigCache.SkillSourceArray = skills;

    static SkillSource Skill(int id, SkillType type, SkillEffect effect, double percent) =>
        new()
        {
            SourceID = id,
            Type = type,
            Effect = effect,
            EffectParam = percent,
        };

    /// <summary>Heroes 1, 2 ... with 100 power each and these skills.</summary>
    static HeroInfo[] Heroes(params int[][] skills)
    {
        // One list serves all seven slots, so a piece of type Swords is liked wherever it is worn.
        EquipmentHobbySourceEntity[] likes = [new() { Equipment = EquipmentType.Swords, Hobby = EquipmentHobbyType.Like }];
        ConfigCache.HeroSourceArray =
        [
            .. skills.Select(
                (own, i) =>
                    new HeroSource
                    {
                        SourceID = i + 1,
                        LevelInfos = [new() { Power = 100 }],
                        UnlockSkills = [.. own.Select(id => new HeroSkillSourceEntity { UnlockHeroLevel = 1, UnlockSkillID = id })],
                        Weapon = likes,
                        Body = likes,
                        Head = likes,
                        Hand = likes,
                        Foot = likes,
                        Ornament1 = likes,
                        Ornament2 = likes,
                    }
            ),
        ];
        return [.. skills.Select((_, i) => new HeroInfo { DataID = i + 1 })];
    }

    static int[] TeamPowers(HeroInfo[] heroes)
    {
        // Skills are gathered from the whole team first, then passed along for each hero, since a
        // group skill also helps those who don't own it. The order of the heroes matters: the
        // first one leads.
        var skills = GameCalculator.HeroSkills(heroes);
        return [.. heroes.Select(hero => GameCalculator.GetHeroPowerInGroup(hero, [], 0, skills, 0, out _))];
    }

    /// <summary>
    /// Each case lists the skill IDs of every hero, then the expected powers from a base of 100;
    /// TeamSkills defines the skills. Unique group skills of 10 and 15 percent give 115 rather than
    /// 125, while two common ones of 10 give 120. Skill 4 gives 130 to both heroes, but only when
    /// its owner comes first.
    /// </summary>
    public static TheoryData<string, int[][], int[]> Teams =>
        new()
        {
            {
                "of unique skills with one effect the strongest counts, once",
                [
                    [1],
                    [2],
                ],
                [115, 115]
            },
            {
                "common group skills add up",
                [
                    [3],
                    [3],
                ],
                [120, 120]
            },
            {
                "only the first hero leads",
                [
                    [],
                    [4],
                ],
                [100, 100]
            },
            {
                "a leader's group skill helps all",
                [
                    [4],
                    [],
                ],
                [130, 130]
            },
            {
                "a unique skill for oneself adds nothing",
                [
                    [5],
                    [],
                ],
                [100, 100]
            },
            {
                "a common skill for oneself helps oneself",
                [
                    [6],
                    [],
                ],
                [150, 100]
            },
        };

    [Theory, MemberData(nameof(Teams))]
    public void TeamSkills(string rule, int[][] skills, int[] powers)
    {
        Skills(
            Skill(1, SkillType.Unique, SkillEffect.Increase_Power_Group, 10),
            Skill(2, SkillType.Unique, SkillEffect.Increase_Power_Group, 15),
            Skill(3, SkillType.Common, SkillEffect.Increase_Power_Group, 10),
            Skill(4, SkillType.Leader, SkillEffect.Increase_Power_Group, 30),
            Skill(5, SkillType.Unique, SkillEffect.Increase_Power_Self, 50),
            Skill(6, SkillType.Common, SkillEffect.Increase_Power_Self, 50)
        );
        // The rule's text is the failure message, so a failed case names the rule it broke.
        Assert.True(powers.SequenceEqual(TeamPowers(Heroes(skills))), rule);
    }

    /// <summary>
    /// Six pieces give 100 + 6 * 10 = 160 either way. Seven fill all slots and give 170 * 1.4
    /// alone, which lands just below 238 and is cut to 237. The two methods differ from there on,
    /// so each needs its own expected number.
    /// </summary>
    [Theory]
    [InlineData(7, 237, 212)] // 1.4 is a little less in single precision
    [InlineData(6, 160, 160)]
    public void SevenLikedPiecesGiveABonus(int pieces, int alone, int inTeam)
    {
        // The outer brackets are the list of heroes and the inner pair is one hero without skills.
        var hero = Heroes([
            [],
        ])[0];
        List<EquipmentInfo> worn =
        [
            .. Enumerable
                .Range(0, pieces)
                .Select(slot => new EquipmentInfo
                {
                    DataID = 1,
                    EquippedHeroID = 1,
                    EquippedSlotIndex = slot,
                }),
        ];
        Assert.Equal(alone, GameCalculator.GetSingleHeroPowerNoTownBuilding(hero, worn));
        Assert.Equal(inTeam, GameCalculator.GetHeroPowerInGroup(hero, worn, 0, [], 0, out _));
    }

    /// <summary>
    /// Good quality halves the 0.03 through its factor of 0.5 in BrokenData. A wide gap between
    /// item and hero level leads to 1 in either direction. The result is compared to six decimals,
    /// because the factors are floats.
    /// </summary>
    [Theory]
    [InlineData(0, 0, EquipmentHobbyType.Like, Quality.Common, 0.03)]
    [InlineData(0, 0, EquipmentHobbyType.Like, Quality.Good, 0.015)]
    [InlineData(0, 34, EquipmentHobbyType.Like, Quality.Common, 1)]
    [InlineData(60, 0, EquipmentHobbyType.Unlike, Quality.Common, 1)]
    public void FarLevelsStillHaveAChanceToBreak(int item, int hero, EquipmentHobbyType hobby, Quality quality, double chance) =>
        Assert.Equal(chance, GameCalculator.GetEquipmentBreakRate(item, quality, hero, hobby), 6);

    /// <summary>
    /// Good gives 10 * 1.5 = 15; the value 7 matches none of the factors and leaves the base power
    /// of 10 as it is.
    /// </summary>
    [Theory]
    [InlineData(Quality.Good, 15)]
    [InlineData((Quality)7, 10)]
    public void QualityScalesPower(Quality quality, int power) => Assert.Equal(power, GameCalculator.getEquipPower(1, quality));

    /// <summary>
    /// A row counts from its NeedLevel on, so 10 already gives 3. Level 0 lies below every row and
    /// still gets the first one's 2.
    /// </summary>
    [Theory]
    [InlineData(0, 2)]
    [InlineData(9, 2)]
    [InlineData(10, 3)]
    [InlineData(25, 4)]
    public void TeamsGrowWithTheBestHero(int level, int size)
    {
        ConfigCache.QuestConfig = new()
        {
            TeamCountData = [new() { NeedLevel = 1, Count = 2 }, new() { NeedLevel = 10, Count = 3 }, new() { NeedLevel = 20, Count = 4 }],
        };
        Assert.Equal(size, GameCalculator.GetMaxQuestTeamSlot(level));
    }

    [Fact]
    public void ARestEndsWhenSomeoneAsks()
    {
        var hero = new HeroInfo { State = HeroState.HurtRest, StateEndTime = Game.Now };
        // The end must have passed: at the very moment of StateEndTime the hero still rests.
        Assert.False(hero.isNormal);
        hero.StateEndTime = Game.Now.AddSeconds(-1);
        Assert.True(hero.isNormal);
        // Reading isNormal is what wrote the new state, so this check has to come after it.
        Assert.Equal(HeroState.Normal, hero.State);
    }
}
