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
