namespace Morvex.Tests.Client;

public sealed class FactionsTripTests() : TripTests("factions");
