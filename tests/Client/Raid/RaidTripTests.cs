namespace Morvex.Tests.Client;

public sealed class RaidTripTests() : TripTests("raid");
