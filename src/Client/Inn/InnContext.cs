namespace Morvex;

/// <summary>Describes the scene "bar": where people come in and stand, and who is always there.</summary>
public sealed class InnContext : Component
{
    /// <summary>How far away walkable ground may be from a point that is moved onto it, in metres.</summary>
    const float Reach = 20;

    /// <summary>Number of random positions tried for a newcomer, and the distance to others that is enough, in metres.</summary>
    const int Draws = 30;
    const float Roomy = 1.7f;

    public Transform _areaCenterHero,
        _areaEdgeHero,
        _areaCenterStoreOrder,
        _areaEdgeStoreOrder,
        _enterTransform,
        _npcRoot;
    public SceneObject[] _drinkingNPCGroup = [];
    public INNBanker _banker;

    public Vector3 EnterPoint => World.Walking.Nearest(_enterTransform.Position, Reach, Walking.AllAreas, out var door) ? door : default;

    public Vector3 SampleHeroStandPositionBy(Vector3 point) => Sample(point, Areas.Inn_Hero);

    public Vector3 SampleStoreKeeperStandPositionBy(Vector3 point) => Sample(point, Areas.Inn_StoreOrder);

    public Vector3 RandomHeroStandPosition(IReadOnlyList<Vector3> taken) => Draw(_areaCenterHero, _areaEdgeHero, Areas.Inn_Hero, taken);

    public Vector3 RandomStoreKeeperStandPosition(IReadOnlyList<Vector3> taken) =>
        Draw(_areaCenterStoreOrder, _areaEdgeStoreOrder, Areas.Inn_StoreOrder, taken);

    Vector3 Sample(Vector3 point, string area) =>
        World.Walking.Nearest(point, Reach, World.Walking.Mask(area), out var found) ? found : point;

    /// <summary>Returns the first random position with enough room around it, or else the one with the most.</summary>
    Vector3 Draw(Transform centre, Transform edge, string area, IReadOnlyList<Vector3> taken)
    {
        float radius = Vector3.Distance(centre.Position, edge.Position),
            most = -1;
        var best = centre.Position;
        for (int i = 0; i < Draws && most < Roomy; i++)
        {
            var place = Sample(Places.Around(centre.Position, radius), area);
            float room = taken.Select(other => SeenApart(place, other)).DefaultIfEmpty(Roomy).Min();
            if (room > most)
                (best, most) = (place, room);
        }
        return best;
    }

    /// <summary>Distance in which depth counts less than width, because people hide those who stand behind them.</summary>
    static float SeenApart(Vector3 one, Vector3 other) => ((one - other) * new Vector3(1, 0, 0.4f)).Length();
}
