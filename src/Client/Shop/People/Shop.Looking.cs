using System.Numerics;
using Brevatis.Framework;

namespace Morvex;

/// What there is to see, where there is room to stand, and who stands where he should.
public sealed partial class Shop
{
    /// Cells that people like to keep between them, across the player's view and along it. Along it they need more: bubbles hide who stands behind.
    const float Abreast = 1.9f,
        InLine = 3.8f;

    /// Crowding that nobody minds, and that nobody bears for a mere look.
    const float Roomy = 0.24f,
        Tight = 0.6f;

    static readonly Int2[] beside = [new(1, 0), new(0, 1), new(-1, 0), new(0, -1)];

    // ---- room

    List<Int2> CellsOfOthers(Walker? agent)
    {
        var cells = new List<Int2>();
        for (int row = 0; row < _row; row++)
        for (int column = 0; column < _column; column++)
            if (_shoppingNPC[row, column].Live() is { } other && other != agent)
                cells.Add(new(row, column));
        return cells;
    }

    /// 0 with nobody near; each neighbour adds up to 1. The player looks along the diagonal, into the corner of the walls.
    float Crowding(Int2 cell, List<Int2> others)
    {
        float sum = 0,
            wide = Math.Max(1, (_row + _column) / 25f); // a large shop is seen from afar, and bubbles cover more of it
        foreach (var other in others)
        {
            var (rows, columns) = (other.x - cell.x, other.y - cell.y);
            sum += Math.Max(0, 1 - new Vector2((rows - columns) / Abreast, (rows + columns) / InLine).LengthSquared() / (2 * wide * wide));
        }
        return sum;
    }

    /// How bad a cell is to stay on: crowded, hidden by furniture, far back under the screen's bars, or the keeper's.
    float Drawbacks(Int2 cell, List<Int2> others)
    {
        var before = new Int2(cell.x + 1, cell.y + 1);
        bool hidden = cell.x + cell.y < 4 || IsInGrid(before) && At(PlaceLayer.Furniture, before.x, before.y) != null;
        return Crowding(cell, others) + (hidden ? 0.3f : 0) + (IsBehindDesk(cell) ? 2 : 0);
    }

    public bool HasRoom(Vector3 place, Walker agent) => Drawbacks(GetGridByWorldPos(place), CellsOfOthers(agent)) <= Roomy;

    /// Any free cell in place of his old one; he draws again a few times when it lies close to others.
    public Vector3 AskRoomyPosition(Walker agent)
    {
        for (int left = 5; ; left--)
        {
            RemoveStandPosition(agent);
            var place = AskStandPosition(agent);
            if (left == 0 || HasRoom(place, agent))
                return place;
        }
    }

    public List<Vector3> ByRoom(List<Vector3> liked, Walker agent)
    {
        var (others, cells) = (CellsOfOthers(agent), liked.ConvertAll(GetGridByWorldPos));
        var free = from row in Enumerable.Range(0, _row) from column in Enumerable.Range(0, _column) select new Int2(row, column);
        var first = cells.FirstOrDefault();
        return
        [
            .. cells
                .Union(free.OrderBy(cell => Math.Abs(cell.x - first.x) + Math.Abs(cell.y - first.y)))
                .Where(cell => IsValidGrid(cell) && At(PlaceLayer.Furniture, cell.x, cell.y) == null && !others.Contains(cell))
                .OrderBy(cell => Math.Max(Roomy, Drawbacks(cell, others)))
                .Select(cell => GetGridCenterWorldPos(cell.x, cell.y)),
        ];
    }

    // ---- the keeper's place

    /// One cell the way that a piece faces.
    static Int2 Front(Furniture piece)
    {
        var front = Vector3.Transform(Vector3.UnitZ, piece.Transform.LocalRotation);
        return new((int)MathF.Round(front.Z), (int)MathF.Round(front.X));
    }

    bool IsBehindDesk(Int2 cell)
    {
        if (_cashierDesk.Live() is not { } desk)
            return false;
        var step = Front(desk);
        var next = new Int2(cell.x + step.x, cell.y + step.y);
        return IsInGrid(next) && At(PlaceLayer.Furniture, next.x, next.y) == desk && At(PlaceLayer.Furniture, cell.x, cell.y) == null;
    }

    /// The free cell behind the desk that lies nearest to its middle. None when the desk stands against something.
    public Vector3? PlaceAtDesk(Walker? keeper)
    {
        if (_cashierDesk.Live() is not { } desk)
            return null;
        var (step, others) = (Front(desk), CellsOfOthers(keeper));
        var cells = desk.GetOccupyWorldGridsInfo()
            .Select(cell => new Int2(cell.x - step.x, cell.y - step.y))
            .Where(cell => IsInGrid(cell) && IsBehindDesk(cell) && !others.Contains(cell))
            .ToList();
        return cells.Count == 0 ? null : GetGridCenterWorldPos(cells[cells.Count / 2].x, cells[cells.Count / 2].y);
    }

    // ---- sights

    /// A free cell in front of a piece of furniture, and the point to look at from there. Racks come first, above all those for the kind of goods
    /// that he has in mind, but nobody squeezes in beside others. False when there is no such cell.
    public bool FindSight(Walker agent, EquipmentType? goods, out Vector3 stand, out Vector3 sight)
    {
        (stand, sight) = (default, default);
        var others = CellsOfOthers(agent);
        float best = float.MinValue;
        foreach (var piece in Standing(PlaceLayer.Furniture))
        {
            float liking =
                MathHelper.GetRandom(0f, 1f)
                + (
                    piece.Source is not RackSource rack ? 0
                    : goods is { } kind && rack.Contains(kind) ? 1.5f
                    : 0.7f
                );
            var step = Front(piece);
            foreach (var cell in piece.GetOccupyWorldGridsInfo())
            {
                var next = new Int2(cell.x + step.x, cell.y + step.y);
                if (
                    !IsFree(next)
                    || IsBehindDesk(next)
                    || Crowding(next, others) is not (< Tight and var crowding)
                    || liking - 2 * crowding <= best
                )
                    continue;
                (best, stand, sight) = (
                    liking - 2 * crowding,
                    GetGridCenterWorldPos(next.x, next.y),
                    GetGridCenterWorldPos(cell.x, cell.y)
                );
            }
        }
        return best > float.MinValue;
    }

    /// What stands next to somebody. False when he stands free.
    public bool FindNearSight(Vector3 from, out Vector3 sight)
    {
        var here = GetGridByWorldPos(from);
        foreach (var step in beside)
        {
            var next = new Int2(here.x + step.x, here.y + step.y);
            if (!IsInGrid(next) || At(PlaceLayer.Furniture, next.x, next.y) == null)
                continue;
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
        return IsInGrid(cell)
            && _shoppingNPC[cell.x, cell.y] == agent
            && At(PlaceLayer.Furniture, cell.x, cell.y) == null
            && Vector3.DistanceSquared(GetGridCenterWorldPos(cell.x, cell.y), agent.Transform.Position) < 0.1f;
    }
}
