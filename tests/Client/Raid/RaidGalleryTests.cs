namespace Morvex.Tests.Client;

public sealed class RaidGalleryTests(SampleStage stage) : GalleryTests<RaidGalleryTests>(stage)
{
    [Theory]
    [InlineData("RaidSupplies")]
    [InlineData("RaidTeam")]
    public void Every_enemy_has_room_for_his_name(string sample) =>
        Stage.AllFit(sample, "EnemyName", () => ConfigCache.EvilWarConfig.Evils.Select(row => MultiStringHelper.EnemyName(row.SourceID)));

    [Fact]
    public void Every_event_has_room() =>
        Stage.AllFit("RaidBattle", "EventDesc", () =>
            ConfigCache.EvilWarEventSourceArray.Select(row => MultiStringHelper.WarEventDescInfo(row.SourceID))
        );

    [Theory]
    [InlineData("RaidSupplies", "EquipName")]
    [InlineData("RaidBattle", "RewardName")]
    public void All_goods_have_room_for_their_names(string sample, string place) => Stage.AllFit(sample, place, FactionsGalleryTests.Goods);
}
