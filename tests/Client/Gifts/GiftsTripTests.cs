namespace Morvex.Tests.Client;

public sealed class GiftsTripTests() : TripTests("gifts");
