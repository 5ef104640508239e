namespace Morvex.Tests.Client;

public sealed class UiGalleryTests(SampleStage stage) : GalleryTests<UiGalleryTests>(stage);
