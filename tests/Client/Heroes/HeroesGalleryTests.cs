namespace Morvex.Tests.Client;

public sealed class HeroesGalleryTests(SampleStage stage) : GalleryTests<HeroesGalleryTests>(stage)
{
    [Theory]
    [InlineData("HeroHire")]
    [InlineData("HeroBookPage")]
    public void EveryHeroHasRoomForHisStory(string sample) =>
        Stage.AllFit(sample, "Description", () =>
            ConfigCache.HeroSourceArray.Select(row => MultiStringHelper.GetHeroDescInfo(row.SourceID))
        );

    [Fact]
    public void EverySkillHasRoomForItsEffect() =>
        Stage.AllFit("HeroSkills", "SkillDesc", () => ConfigCache.SkillSourceArray.Select(HeroLook.Describe));
}
