namespace Morvex.Tests.Client;

public sealed class TutorialGalleryTests(SampleStage stage) : GalleryTests<TutorialGalleryTests>(stage);
