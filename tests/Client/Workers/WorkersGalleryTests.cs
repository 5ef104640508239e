namespace Morvex.Tests.Client;

public sealed class WorkersGalleryTests(SampleStage stage) : GalleryTests<WorkersGalleryTests>(stage);
