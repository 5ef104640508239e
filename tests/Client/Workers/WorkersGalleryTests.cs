namespace Morvex.Tests.Client;

public sealed class WorkersGalleryTests(SampleStage stage) : GalleryTests<WorkersGalleryTests>(stage);

public sealed class WorkersTripTests() : TripTests("workers")
{
    protected override string[] Expected => ["move into WindowGuid"];
}
