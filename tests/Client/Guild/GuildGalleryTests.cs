namespace Morvex.Tests.Client;

public sealed class GuildGalleryTests(SampleStage stage) : GalleryTests<GuildGalleryTests>(stage);

public sealed class MissionsGalleryTests(SampleStage stage) : GalleryTests<MissionsGalleryTests>(stage);

public sealed class GuildTripTests() : TripTests("guild");
