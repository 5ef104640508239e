namespace Morvex.Tests.Client;

public sealed class HeroesGalleryTests(SampleStage stage) : GalleryTests<HeroesGalleryTests>(stage);

public sealed class TeamsGalleryTests(SampleStage stage) : GalleryTests<TeamsGalleryTests>(stage);
