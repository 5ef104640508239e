namespace Morvex.Tests.Client;

public sealed class FactionsGalleryTests(SampleStage stage) : GalleryTests<FactionsGalleryTests>(stage)
{
    internal static IEnumerable<string> Goods() =>
        ConfigCache.EquipmentConfig.Equipments.Select(row => MultiStringHelper.EquipName(row.SourceID));

    [Theory]
    [InlineData("FactionOffer")]
    [InlineData("Appeals")]
    public void AllGoodsHaveRoomForTheirNames(string sample) => Stage.AllFit(sample, "ItemName", Goods);

    [Fact]
    public void EveryEventHasRoom() =>
        Stage.AllFit("FactionNews", "desc", () =>
            ConfigCache.LegionEventSourceArray.Select(row =>
                new LegionEventLog(new LegionInfo { LegionID = 2 }, DateTime.UnixEpoch, row.SourceID, row.Effect, [3]).InWords()
            )
        );
}
