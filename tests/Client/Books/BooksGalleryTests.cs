namespace Morvex.Tests.Client;

public sealed class BooksGalleryTests(SampleStage stage) : GalleryTests<BooksGalleryTests>(stage);
