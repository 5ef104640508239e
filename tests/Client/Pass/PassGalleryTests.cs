namespace Morvex.Tests.Client;

public sealed class PassGalleryTests(SampleStage stage) : GalleryTests<PassGalleryTests>(stage);
