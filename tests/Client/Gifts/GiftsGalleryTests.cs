namespace Morvex.Tests.Client;

public sealed class GiftsGalleryTests(SampleStage stage) : GalleryTests<GiftsGalleryTests>(stage);
