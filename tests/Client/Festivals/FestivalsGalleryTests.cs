namespace Morvex.Tests.Client;

public sealed class FestivalsGalleryTests(SampleStage stage) : GalleryTests<FestivalsGalleryTests>(stage);
