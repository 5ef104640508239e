using Morvex.Lib;

namespace Morvex.Tests.Client;

public sealed class HeroesGalleryTests(SampleStage stage) : GalleryTests<HeroesGalleryTests>(stage)
{
    [Theory]
    [InlineData("HeroHire")]
    [InlineData("HeroBookPage")]
    public void Every_hero_has_room_for_his_story(string sample) =>
        Stage.AllFit(sample, "Description", () =>
            ConfigCache.HeroSourceArray.Select(row => MultiStringHelper.GetHeroDescInfo(row.SourceID))
        );

    [Fact]
    public void Every_skill_has_room_for_its_effect() =>
        Stage.AllFit("HeroSkills", "SkillDesc", () => ConfigCache.SkillSourceArray.Select(HeroLook.Describe));
}

public sealed class TeamsGalleryTests(SampleStage stage) : GalleryTests<TeamsGalleryTests>(stage)
{
    static IEnumerable<int> Quests => ConfigCache.QuestConfig.Quests.Select(quest => quest.SourceID);

    [Fact]
    public void Every_quest_has_room_for_its_name() =>
        Stage.AllFit("QuestChoice", "Txt_QuestName", () => Quests.Select(quest => MultiStringHelper.QuestStepName(quest, 2)));

    [Fact]
    public void Every_boss_has_room_for_his_words() =>
        Stage.AllFit("QuestTeamAtBoss", "BossDialog", () => Quests.Select(quest => MultiStringHelper.Format($"QuestBossSays_{quest}")));
}
