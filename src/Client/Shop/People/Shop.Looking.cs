using System.Numerics;
using Brevatis.Framework;

namespace Morvex;

/// What there is to see, and who stands where he should.
public sealed partial class Shop
{
    static readonly Int2[] beside = [new(1, 0), new(0, 1), new(-1, 0), new(0, -1)];

    /// A free cell in front of a piece of furniture, racks before all else, and the point to look at from there. False when nothing can be reached.
    public bool FindSight(Walker agent, out Vector3 stand, out Vector3 sight)
    {
        (stand, sight) = (default, default);
        var pieces = Standing(PlaceLayer.Furniture).FindAll(static piece => piece.Source is RackSource || MathHelper.GetRandom(0, 3) == 0).Shuffle();
        foreach (var piece in pieces)
        {
            var ahead = piece.Transform.LocalRotation;
            var front = Vector3.Transform(Vector3.UnitZ, ahead);
            foreach (var cell in piece.GetOccupyWorldGridsInfo())
                foreach (var step in beside)
                {
                    var next = new Int2(cell.x + step.x, cell.y + step.y);
                    if (step.x * front.Z + step.y * front.X < 0.9f || !IsValidGrid(next) || IsOccupyByHeroOrFurniture(next.x, next.y)) continue;
                    (stand, sight) = (GetGridCenterWorldPos(next.x, next.y), GetGridCenterWorldPos(cell.x, cell.y));
                    return true;
                }
        }
        return false;
    }

    /// What stands next to somebody. False when he stands free.
    public bool FindNearSight(Vector3 from, out Vector3 sight)
    {
        var here = GetGridByWorldPos(from);
        foreach (var step in beside)
        {
            var next = new Int2(here.x + step.x, here.y + step.y);
            if (!IsInGrid(next) || At(PlaceLayer.Furniture, next.x, next.y) == null) continue;
            sight = GetGridCenterWorldPos(next.x, next.y);
            return true;
        }
        sight = default;
        return false;
    }

    /// Whether he stands in the middle of a cell that is his. Furniture that is put in his way and a shop that grows bring him out of it.
    public bool IsWellPlaced(Walker agent)
    {
        var cell = GetGridByWorldPos(agent.Transform.Position);
        return IsInGrid(cell) && _shoppingNPC[cell.x, cell.y] == agent && At(PlaceLayer.Furniture, cell.x, cell.y) == null
            && Vector3.DistanceSquared(GetGridCenterWorldPos(cell.x, cell.y), agent.Transform.Position) < 0.1f;
    }
}
