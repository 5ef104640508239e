namespace Morvex.Realm;

public sealed partial class Player
{
    const double SlowestNeighbour = 0.6,
        FastestNeighbour = 1.15;

    /// <summary>How far a neighbour has come. Each progresses at a different pace.</summary>
    public Standing Standing =>
        ConfigCache.NeighbourConfig.StandingAt(
            server.Roster.Hours * double.Lerp(SlowestNeighbour, FastestNeighbour, server.DiceFor("pace", Card.Neighbour).NextDouble())
        );
}
