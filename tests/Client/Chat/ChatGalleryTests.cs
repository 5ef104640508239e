namespace Morvex.Tests.Client;

public sealed class ChatGalleryTests(SampleStage stage) : GalleryTests<ChatGalleryTests>(stage);
