namespace Morvex.Tests.Client;

public sealed class InnGalleryTests(SampleStage stage) : GalleryTests<InnGalleryTests>(stage);
