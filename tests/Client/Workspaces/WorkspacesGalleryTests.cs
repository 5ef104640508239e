namespace Morvex.Tests.Client;

public sealed class WorkspacesGalleryTests(SampleStage stage) : GalleryTests<WorkspacesGalleryTests>(stage);
