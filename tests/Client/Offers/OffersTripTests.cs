namespace Morvex.Tests.Client;

public sealed class OffersTripTests() : TripTests("offers");
