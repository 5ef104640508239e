namespace Morvex.Tests.Client;

public sealed class TownGalleryTests(SampleStage stage) : GalleryTests<TownGalleryTests>(stage);

public sealed class TownTripTests() : TripTests("town");
