namespace Morvex.Tests.Client;

public sealed class NightTripTests() : TripTests("night");
