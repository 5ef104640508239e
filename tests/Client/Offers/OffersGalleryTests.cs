namespace Morvex.Tests.Client;

public sealed class OffersGalleryTests(SampleStage stage) : GalleryTests<OffersGalleryTests>(stage);
