namespace Morvex.Tests.Client;

public sealed class AppGalleryTests(SampleStage stage) : GalleryTests<AppGalleryTests>(stage);
