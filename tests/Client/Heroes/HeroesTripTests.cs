namespace Morvex.Tests.Client;

public sealed class HeroesTripTests() : TripTests("heroes");
