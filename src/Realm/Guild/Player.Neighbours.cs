namespace Morvex.Realm;

public sealed partial class Player
{
    const double SlowestNeighbour = 0.6,
        FastestNeighbour = 1.15;

    /// <summary>A neighbour's progress. Each neighbour has a pace of their own.</summary>
    public Standing Standing =>
        ConfigCache.NeighbourConfig.StandingAt(
            server.Roster.Hours * double.Lerp(SlowestNeighbour, FastestNeighbour, server.DiceFor("pace", Card.Neighbour).NextDouble())
        );
}
