namespace Morvex.Tests.Client;

public sealed class DungeonGalleryTests(SampleStage stage) : GalleryTests<DungeonGalleryTests>(stage);

public sealed class DungeonTripTests() : TripTests("dungeon");
