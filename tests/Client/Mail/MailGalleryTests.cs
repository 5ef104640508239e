namespace Morvex.Tests.Client;

public sealed class MailGalleryTests(SampleStage stage) : GalleryTests<MailGalleryTests>(stage);
