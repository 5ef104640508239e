namespace Morvex.Tests.Client;

public sealed class OrdersGalleryTests(SampleStage stage) : GalleryTests<OrdersGalleryTests>(stage);

public sealed class OrdersTripTests() : TripTests("orders");
