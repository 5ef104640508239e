namespace Morvex.Tests.Client;

public sealed class ShopGalleryTests(SampleStage stage) : GalleryTests<ShopGalleryTests>(stage);

public sealed class TradeGalleryTests(SampleStage stage) : GalleryTests<TradeGalleryTests>(stage);
