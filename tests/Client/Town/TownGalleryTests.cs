namespace Morvex.Tests.Client;

public sealed class TownGalleryTests(SampleStage stage) : GalleryTests<TownGalleryTests>(stage)
{
    [Fact]
    public void Every_request_has_room() =>
        Stage.AllFit("TownEventCoins", "EventDesc", () =>
            ConfigCache.TownEventSourceArray.Select(row => MultiStringHelper.TownEventDesc(row.SourceID))
        );

    [Fact]
    public void Every_level_has_room_for_what_it_brings() =>
        Stage.AllFit("TownSmithy", "CurrentBuilding_NextLevel", () =>
            ConfigCache
                .BuildingSourceArray.Where(row => row.Type != BuildingType.Resource)
                .SelectMany(row =>
                    Enumerable.Range(1, row.LevelDatas.Length - 1).Select(level => BuildingLevelEffectItem.Describe(row, level))
                )
        );
}

public sealed class TownTripTests() : TripTests("town");
