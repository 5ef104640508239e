namespace Morvex.Tests.Client;

public sealed class OrdersGalleryTests(SampleStage stage) : GalleryTests<OrdersGalleryTests>(stage);

public sealed class FeverGalleryTests(SampleStage stage) : GalleryTests<FeverGalleryTests>(stage);

public sealed class KeeperGalleryTests(SampleStage stage) : GalleryTests<KeeperGalleryTests>(stage);

public sealed class OrdersTripTests() : TripTests("orders");
