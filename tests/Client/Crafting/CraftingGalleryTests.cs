namespace Morvex.Tests.Client;

public sealed class CraftingGalleryTests(SampleStage stage) : GalleryTests<CraftingGalleryTests>(stage);
