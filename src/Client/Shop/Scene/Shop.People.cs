/*
 * Decides where people go in and around the shop. Walkers either hold a cell, recorded in
 * _shoppingNPC by the claim methods, or get a random point from Search, which avoids other
 * walkers' destinations and records nothing. The lists of cells to try are suggestions and claim
 * none. A cell is an Int2 with the row in x and the column in y, while local positions have the
 * column along x and the row along z.
 */
namespace Morvex;

/// <summary>Where people may stand: who holds which cell, and which cells to try next. A destroyed walker holds none.</summary>
public sealed partial class Shop
{
    public float _DistanceBetweenWorkers = 0.8f,
        _outdoorRange = 1;
    public Transform? _outdoorHR1,
        _outdoorHR2;

    /// <summary>Number of random positions tried before somebody has to stand too close to others.</summary>
    const int Tries = 30;

    static readonly Int2[] compass = [new(1, 0), new(1, 1), new(0, 1), new(-1, 1), new(-1, 0), new(-1, -1), new(0, -1), new(1, -1)];

    /// <summary>
    /// Indexed by row and column; it must have the size of the grid before a cell is looked up.
    /// </summary>
    Walker?[,] _shoppingNPC = new Walker?[0, 0];

    // ---- cells and places

    public Vector3 GetGridCenterWorldPos(int row, int column) => Transform.PointToWorld(new(column + 0.5f, _floorOffset, row + 0.5f));

    public Int2 GetGridByWorldPos(Vector3 worldPos)
    {
        var local = Transform.PointToLocal(worldPos);
        // Floor is needed because a plain cast would turn -0.3 into 0 and count a point outside
        // the shop as part of its first cell.
        return new((int)MathF.Floor(local.Z), (int)MathF.Floor(local.X));
    }

    public Vector3 GetCenterPosition() => GetGridCenterWorldPos(_row / 2, _column / 2);

    bool IsInGrid(Int2 grid) => grid.x >= 0 && grid.y >= 0 && grid.x < _row && grid.y < _column;

    /// <summary>True if the cell is inside the outermost ring.</summary>
    public bool IsValidGrid(Int2 grid) => grid.x >= 1 && grid.y >= 1 && grid.x <= _row - 2 && grid.y <= _column - 2;

    public bool IsInShop(Vector3 pos) => IsValidGrid(GetGridByWorldPos(pos));

    /// <summary>True on any cell of the current shop.</summary>
    public static bool InShopArea(Vector3 pos) => ShopController.Instance?.Shop is { } shop && shop.IsInGrid(shop.GetGridByWorldPos(pos));

    public bool IsInWaitArea(Vector3 pos) =>
        ShopController.Instance?.GetWaitEnterPoints().Exists(point => Vector3.Distance(pos, point) < _outdoorRange) ?? false;

    public bool IsOccupyByHeroOrFurniture(int row, int column) =>
        _shoppingNPC[row, column].Live() != null || At(PlaceLayer.Furniture, row, column) != null;

    // ---- claims

    /// <summary>Returns the position of a random free cell and reserves it for the agent, who gives up the old one.</summary>
    public Vector3 AskStandPosition(Walker agent)
    {
        // Released first, so that the agent's old cell is among the free ones.
        RemoveStandPosition(agent);
        var free = new List<Int2>();
        for (int row = 0; row < _row; row++)
        for (int column = 0; column < _column; column++)
            if (!IsOccupyByHeroOrFurniture(row, column))
                free.Add(new(row, column));
        // In a full shop the agent gets a random point and holds no cell.
        if (free.Count == 0)
            return RandomWorldPosInShoppingArea(agent);
        var cell = free[MathHelper.GetRandom(0, free.Count - 1)];
        _shoppingNPC[cell.x, cell.y] = agent;
        return Snap(GetGridCenterWorldPos(cell.x, cell.y), Areas.Shop);
    }

    /// <summary>
    /// Takes the cell below the agent even if another walker holds it, unlike SetGridCharacter. An
    /// agent outside the grid ends up with no cell.
    /// </summary>
    public void SetStandPosition(Walker agent)
    {
        RemoveStandPosition(agent);
        var cell = GetGridByWorldPos(agent.Transform.Position);
        if (IsInGrid(cell))
            _shoppingNPC[cell.x, cell.y] = agent;
    }

    public void RemoveStandPosition(Walker agent)
    {
        // Searches the whole grid, because the agent may have walked away from the cell it holds.
        for (int row = 0; row < _row; row++)
        for (int column = 0; column < _column; column++)
            if (_shoppingNPC[row, column] == agent)
                _shoppingNPC[row, column] = null;
    }

    public void RemoveCharacterGrid(Walker agent) => RemoveStandPosition(agent);

    public bool SetGridCharacter(Vector3 pos, Walker agent)
    {
        // The old cell is given up before the new one is tested, so an agent can claim its own
        // cell again, but after a false result it holds none.
        RemoveCharacterGrid(agent);
        var cell = GetGridByWorldPos(pos);
        if (!IsInGrid(cell))
        {
            Log.Warning("ShoppingNPC stand out of shop");
            return false;
        }
        if (_shoppingNPC[cell.x, cell.y].Live() != null)
            return false;
        _shoppingNPC[cell.x, cell.y] = agent;
        return true;
    }

    /// <summary>True if the agent stands in the middle of its own cell. New furniture or a larger shop can change that.</summary>
    public bool IsWellPlaced(Walker agent)
    {
        var cell = GetGridByWorldPos(agent.Transform.Position);
        // The limit is a squared distance: 0.1 means about 0.32 metres from the centre.
        return IsInGrid(cell)
            && _shoppingNPC[cell.x, cell.y] == agent
            && At(PlaceLayer.Furniture, cell.x, cell.y) == null
            && Vector3.DistanceSquared(GetGridCenterWorldPos(cell.x, cell.y), agent.Transform.Position) < 0.1f;
    }

    // ---- cells to try, in order

    /// <summary>Returns the eight cells at this distance, inside the grid or not.</summary>
    public static List<Int2> GetAroundGrids(Int2 centerGrid, int around)
    {
        // Takes only the four straight and four diagonal directions, so wider rings have gaps:
        // around (5, 5) at distance 2 it gives (3, 5) and (3, 7), but not (3, 6).
        var (r, c, a) = (centerGrid.x, centerGrid.y, around);
        return a <= 0
            ? []
            :
            [
                new(r - a, c),
                new(r - a, c + a),
                new(r, c + a),
                new(r + a, c + a),
                new(r + a, c),
                new(r + a, c - a),
                new(r, c - a),
                new(r - a, c - a),
            ];
    }

    /// <summary>
    /// The range test has to come first, since the occupancy test indexes the arrays directly.
    /// </summary>
    bool IsFree(Int2 grid) => IsValidGrid(grid) && !IsOccupyByHeroOrFurniture(grid.x, grid.y);

    public List<Vector3> GetAroundGridsPos(Int2 centerGrid)
    {
        // The centre is listed even if it is taken or lies in the outermost ring; the cells around
        // it must be free.
        List<Int2> cells = IsInGrid(centerGrid) ? [centerGrid] : [];
        for (int around = 1; around < Math.Max(_row, _column); around++)
            cells.AddRange(GetAroundGrids(centerGrid, around).Where(IsFree));
        return cells.ConvertAll(cell => GetGridCenterWorldPos(cell.x, cell.y));
    }

    public List<Vector3> GetAroundGridsPos(Vector3 pos) => GetAroundGridsPos(GetGridByWorldPos(pos));

    /// <summary>Returns the cells in the middle first, shuffled, then ring after ring.</summary>
    public List<Vector3> GetPriorityGridsPos()
    {
        var centre = new Int2(_row / 2, _column / 2);
        // For 10 rows and 12 columns half is 4 and inner is 3: rings 1 and 2 are shuffled together
        // with the centre, then ring 3 follows in a random order of its own. If the shorter side
        // is 6, half is 2 and inner is 1, so the centre stays first and ring 1 follows.
        int half = (Math.Min(_row, _column) - 1) / 2,
            inner = 3 * half / 4;
        List<Int2> cells = [centre];
        if (3 * half >= 8)
            for (int k = 1; k < inner; k++)
                cells.AddRange(Ring(k, compass));
        cells = cells.Shuffle();
        // ToList makes a copy, so the shuffle leaves the shared compass in order.
        for (int k = Math.Max(1, inner); k < half; k++)
            cells.AddRange(Ring(k, compass.ToList().Shuffle()));
        return cells.ConvertAll(cell => GetGridCenterWorldPos(cell.x, cell.y));

        IEnumerable<Int2> Ring(int k, IEnumerable<Int2> ways) =>
            ways.Select(way => new Int2(centre.x + k * way.x, centre.y + k * way.y)).Where(IsFree);
    }

    // ---- random positions

    Vector3 Snap(Vector3 point, string area)
    {
        var walking = World.Walking;
        // If no point of the area is found, the given one is returned unchanged.
        return walking.Nearest(point, 20, walking.Mask(area), out var found) ? found : point;
    }

    /// <summary>True if nobody else stands near the point or is on their way there.</summary>
    bool IsFarFromOthers(Vector3 point, Walker querier)
    {
        foreach (var other in World.Walking.Walkers)
            if (other != querier && Vector3.DistanceSquared(point, other.Destination) < _DistanceBetweenWorkers * _DistanceBetweenWorkers)
                return false;
        return true;
    }

    Vector3 Search(Walker querier, string area, Func<Vector3> draw)
    {
        Vector3 point = default;
        // The point is assigned inside the test, so after 30 crowded draws the last one is still
        // returned.
        for (int i = 0; i < Tries; i++)
            if (IsFarFromOthers(point = Snap(draw(), area), querier))
                break;
        return point;
    }

    /// <summary>
    /// The margin of 1 keeps the draws off the outermost ring: with 12 columns, x runs from 1 to
    /// 11.
    /// </summary>
    public Vector3 RandomWorldPosInShoppingArea(Walker querier) =>
        Search(querier, Areas.Shop, () =>
            Transform.PointToWorld(new(MathHelper.GetRandom(1f, _column - 1f), _floorOffset, MathHelper.GetRandom(1f, _row - 1f)))
        );

    /// <summary>
    /// Without either transform the result is the zero vector. Otherwise a draw picks one of the
    /// two and slides sideways along its Right axis, by up to _outdoorRange.
    /// </summary>
    public Vector3 RandomWorldPosOutdoor(Walker querier) =>
        _outdoorHR1 == null && _outdoorHR2 == null
            ? default
            : Search(querier, Areas.Roads, () =>
                (MathHelper.GetRandom(-1f, 1f) > 0 ? _outdoorHR1 : _outdoorHR2) is { } point
                    ? point.Position + point.Right * MathHelper.GetRandom(-_outdoorRange, _outdoorRange)
                    : default
            );

    public Transform? GetNearOutdoorHR(Vector3 pos) =>
        _outdoorHR1 is { } first
        && _outdoorHR2 is { } second
        && Vector3.DistanceSquared(first.Position, pos) < Vector3.DistanceSquared(second.Position, pos)
            ? first
            : _outdoorHR2;

    public Vector3 GetOutDoorPos(Walker querier)
    {
        var here = querier.Transform.Position;
        // Without a controller the search is centred on the walker's own position.
        var nearest = ShopController.Instance?.GetWaitEnterPoints().OrderBy(point => Vector3.DistanceSquared(point, here)).FirstOrDefault()
            ?? here;
        return Search(querier, Areas.Roads, () => Places.Around(nearest, _outdoorRange));
    }

    public Vector3 SceneEnterPos(out int index)
    {
        // Set beforehand, because without a controller GetNPCEntryPoint is not called and can't
        // assign the index.
        index = 0;
        return ShopController.Instance?.GetNPCEntryPoint(out index)?.Position ?? default;
    }
}
