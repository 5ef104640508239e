/*
 * Checks that the texts of town requests and building levels fit their labels on sample screens,
 * and adds the test class for the "town" trip.
 */
namespace Morvex.Tests.Client;

public sealed class TownGalleryTests(SampleStage stage) : GalleryTests<TownGalleryTests>(stage)
{
    [Fact]
    public void EveryRequestHasRoom() =>
        Stage.AllFit("TownEventCoins", "EventDesc", () =>
            ConfigCache.TownEventSourceArray.Select(row => MultiStringHelper.TownEventDesc(row.SourceID))
        );

    /// <summary>
    /// Level 0 is left out: a building with 5 rows in LevelDatas gives the levels 1 to 4.
    /// </summary>
    [Fact]
    public void EveryLevelHasRoomForWhatItBrings() =>
        Stage.AllFit("TownSmithy", "CurrentBuilding_NextLevel", () =>
            ConfigCache
                .BuildingSourceArray.Where(row => row.Type != BuildingType.Resource)
                .SelectMany(row =>
                    Enumerable.Range(1, row.LevelDatas.Length - 1).Select(level => BuildingLevelEffectItem.Describe(row, level))
                )
        );
}

public sealed class TownTripTests() : TripTests("town");
