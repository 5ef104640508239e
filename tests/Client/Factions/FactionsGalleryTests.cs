namespace Morvex.Tests.Client;

public sealed class FactionsGalleryTests(SampleStage stage) : GalleryTests<FactionsGalleryTests>(stage);
