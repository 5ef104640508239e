namespace Morvex.Tests.Client;

public sealed class RaidGalleryTests(SampleStage stage) : GalleryTests<RaidGalleryTests>(stage)
{
    [Theory]
    [InlineData("RaidSupplies")]
    [InlineData("RaidTeam")]
    public void EveryEnemyHasRoomForHisName(string sample) =>
        Stage.AllFit(sample, "EnemyName", () => ConfigCache.EvilWarConfig.Evils.Select(row => MultiStringHelper.EnemyName(row.SourceID)));

    [Fact]
    public void EveryEventHasRoom() =>
        Stage.AllFit("RaidBattle", "EventDesc", () =>
            ConfigCache.EvilWarEventSourceArray.Select(row => MultiStringHelper.WarEventDescInfo(row.SourceID))
        );

    [Theory]
    [InlineData("RaidSupplies", "EquipName")]
    [InlineData("RaidBattle", "RewardName")]
    public void AllGoodsHaveRoomForTheirNames(string sample, string place) => Stage.AllFit(sample, place, FactionsGalleryTests.Goods);
}
