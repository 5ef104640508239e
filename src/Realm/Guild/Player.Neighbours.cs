namespace Morvex.Realm;

public sealed partial class Player
{
    const double SlowestNeighbour = 0.6,
        FastestNeighbour = 1.15;

    /// How far a neighbour has come: each goes at a pace of his own.
    public Standing Standing =>
        ConfigCache.NeighbourConfig.StandingAt(
            server.Roster.Hours * double.Lerp(SlowestNeighbour, FastestNeighbour, server.DiceFor("pace", Card.Neighbour).NextDouble())
        );
}
