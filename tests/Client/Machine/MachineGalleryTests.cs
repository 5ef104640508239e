namespace Morvex.Tests.Client;

public sealed class MachineGalleryTests(SampleStage stage) : GalleryTests<MachineGalleryTests>(stage);
