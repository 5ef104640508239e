namespace Morvex.Tests;

public sealed class TownGalleryTests(SampleStage stage) : GalleryTests<TownGalleryTests>(stage);
