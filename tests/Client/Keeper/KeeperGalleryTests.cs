namespace Morvex.Tests.Client;

public sealed class KeeperGalleryTests(SampleStage stage) : GalleryTests<KeeperGalleryTests>(stage);
