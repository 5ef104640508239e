/*
 * Finds walking paths and nearest standing points over flat areas with obstacles cut out. Build
 * gathers areas that touch into groups and draws each group into the byte grid of one Ground, then
 * numbers the connected regions, so that a goal in another region is recognised without a search.
 * FindPath picks a goal cell, lets Search run A* over the cells and straightens the resulting
 * chain with IsOpen. Queries by point go through IndexOf, where -1 means outside the grid. The
 * search arrays and the trail are scratch space kept in the object, so a Ground can do only one
 * search at a time.
 */
namespace Morvex.Engine;

/// <summary>Level ground as a grid of cells half a unit wide. It is cheap to rebuild whenever the player moves furniture.</summary>
sealed class Ground
{
    /// <summary>How far from the ground a walker or its destination may be and still be moved onto it.</summary>
    public const float Reach = 5;
    /// <summary>
    /// Puts practically no limit on a search for the nearest cell. Nearest squares it, and 1e12
    /// still fits a float.
    /// </summary>
    public const float Far = 1e6f;

    const float Cell = 0.5f;
    /// <summary>
    /// The top bit of a cell, which leaves 1 to 127 for area numbers.
    /// </summary>
    const byte Blocked = 0x80;
    const float Step = 1; // largest difference in height between areas that can be walked over

    /// <summary>
    /// A cell with number n belongs to areas[n - 1], because 0 is kept for cells without ground.
    /// </summary>
    readonly List<(uint Mask, float Height)> areas = [];
    /// <summary>
    /// The grid's corner with the lowest coordinates. Its Y holds the world's Z, as in all the flat
    /// vectors here.
    /// </summary>
    Vector2 origin;
    int width,
        height;
    byte[] cells = []; // 0: no ground; otherwise the number of its area, with Blocked added if something is in the way
    int[] regions = []; // connected cells have the same number

    // state of the path search, by cell
    int[] costs = [],
        froms = [],
        marks = [];
    /// <summary>
    /// Number of the current search. A cell's cost and origin count only if its mark equals this,
    /// so the arrays needn't be cleared between searches.
    /// </summary>
    int run;
    readonly PriorityQueue<int, int> open = new();
    /// <summary>
    /// Serves as the queue in Flood and as the list of path cells in FindPath; each clears it
    /// before use.
    /// </summary>
    readonly List<int> trail = [];

    // ---- building

    public static void Build(Walking walking, List<WalkShape> areas, List<WalkShape> blocks, List<Ground> grounds)
    {
        // Earlier objects are drawn anew to reuse their arrays, so a reference kept from before
        // Build may now show a different group.
        var old = new Stack<Ground>(grounds);
        grounds.Clear();
        var left = new List<WalkShape>(areas);
        while (left.Count > 0)
        {
            var group = new List<WalkShape> { left[0] };
            left.RemoveAt(0);
            // The group grows while it is walked through, so shapes that touch only through others
            // join too. FindAll returns a separate list, which allows removing from left inside
            // the loop.
            for (int i = 0; i < group.Count; i++)
                foreach (var near in left.FindAll(other => Touch(group[i], other)))
                {
                    group.Add(near);
                    left.Remove(near);
                }
            var ground = old.TryPop(out var used) ? used : new();
            // Takes the shapes in the caller's order rather than the order of discovery, because
            // where areas overlap, the last one drawn wins.
            ground.Draw(walking, [.. areas.Where(group.Contains)], blocks);
            grounds.Add(ground);
        }
    }

    /// <summary>
    /// Compares bounding boxes only, and a gap of up to one cell still counts as touching.
    /// </summary>
    static bool Touch(WalkShape a, WalkShape b) =>
        MathF.Abs(a.Height - b.Height) <= Step
        && a.Min.X <= b.Max.X + Cell
        && b.Min.X <= a.Max.X + Cell
        && a.Min.Y <= b.Max.Y + Cell
        && b.Min.Y <= a.Max.Y + Cell;

    void Draw(Walking walking, List<WalkShape> shapes, List<WalkShape> blocks)
    {
        var (min, max) = (shapes[0].Min, shapes[0].Max);
        foreach (var shape in shapes)
            (min, max) = (Vector2.Min(min, shape.Min), Vector2.Max(max, shape.Max));
        // Rounds down to a multiple of the cell size, so cells keep their places in the world when
        // the shapes change. With X from 1.3 to 2.6, the origin is 1.0 and the width 4 cells.
        origin = new(MathF.Floor(min.X / Cell) * Cell, MathF.Floor(min.Y / Cell) * Cell);
        width = (int)MathF.Ceiling((max.X - origin.X) / Cell);
        height = (int)MathF.Ceiling((max.Y - origin.Y) / Cell);
        int count = width * height;
        // All five arrays are replaced together and thus have equal lengths. They never shrink, so
        // loops must stop at count and not at the array's length.
        if (cells.Length < count)
            (cells, regions, costs, froms, marks) = (new byte[count], new int[count], new int[count], new int[count], new int[count]);
        Array.Clear(cells);
        Array.Clear(regions);

        areas.Clear();
        foreach (var shape in shapes)
        {
            areas.Add((walking.Mask(((WalkArea)shape).Area), shape.Height));
            // Keeping nothing replaces the number of any area drawn here before. The limit keeps
            // the number out of the Blocked bit.
            Fill(shape, (byte)Math.Min(areas.Count, Blocked - 1), 0);
        }
        // Must follow the areas, whose filling would erase the Blocked bit. Keeping all bits
        // preserves the area number, so HeightAt still works below an obstacle. Only heights
        // within 2 units of the first area count.
        foreach (var block in blocks)
            if (MathF.Abs(block.Height - areas[0].Height) <= 2 * Step)
                Fill(block, Blocked, byte.MaxValue);
        int region = 0;
        for (int i = 0; i < count; i++)
            if (IsFree(i) && regions[i] == 0)
                Flood(i, ++region);
    }

    void Fill(WalkShape shape, byte value, byte keep)
    {
        // the cells whose middle lies inside
        var (min, max) = ((shape.Min - origin) / Cell - new Vector2(0.501f), (shape.Max - origin) / Cell - new Vector2(0.499f));
        int left = Math.Max(0, (int)MathF.Ceiling(min.X)),
            right = Math.Min(width - 1, (int)MathF.Floor(max.X));
        for (int row = Math.Max(0, (int)MathF.Ceiling(min.Y)), last = Math.Min(height - 1, (int)MathF.Floor(max.Y)); row <= last; row++)
        for (int column = left; column <= right; column++)
            if (shape.Straight || shape.Covers(origin.X + (column + 0.5f) * Cell, origin.Y + (row + 0.5f) * Cell))
            {
                ref byte cell = ref cells[row * width + column];
                cell = (byte)(cell & keep | value);
            }
    }

    /// <summary>
    /// Numbers all free cells reachable from the first one by going through trail as a queue. Area
    /// masks are ignored here, so cells of one region may still be unreachable for a particular
    /// mask. Four neighbours are enough, since Search allows a diagonal step only if both cells
    /// beside it are free.
    /// </summary>
    void Flood(int first, int region)
    {
        trail.Clear();
        trail.Add(first);
        regions[first] = region;
        for (int i = 0; i < trail.Count; i++)
        {
            int at = trail[i],
                column = at % width;
            if (column > 0)
                Join(at - 1);
            if (column < width - 1)
                Join(at + 1);
            if (at >= width)
                Join(at - width);
            if (at < width * (height - 1))
                Join(at + width);
        }

        void Join(int next)
        {
            if (regions[next] != 0 || !IsFree(next))
                return;
            regions[next] = region;
            trail.Add(next);
        }
    }

    // ---- positions

    int Column(float x) => (int)MathF.Floor((x - origin.X) / Cell);

    /// <summary>
    /// Floor matters below the origin: -0.6 must become -1, while a plain cast would give 0 and put
    /// the point inside the grid.
    /// </summary>
    int Row(float z) => (int)MathF.Floor((z - origin.Y) / Cell);

    int IndexOf(Vector3 point)
    {
        int column = Column(point.X),
            row = Row(point.Z);
        return column < 0 || row < 0 || column >= width || row >= height ? -1 : row * width + column;
    }

    bool IsFree(int cell) => cells[cell] is > 0 and < Blocked;

    /// <summary>
    /// The first test must come first: a cell without ground or with the Blocked bit has no valid
    /// index into areas.
    /// </summary>
    bool IsFree(int cell, uint mask) => IsFree(cell) && (areas[cells[cell] - 1].Mask & mask) != 0;

    public bool Contains(Vector3 point) => IndexOf(point) is >= 0 and var cell && (cells[cell] & ~Blocked) != 0;

    /// <summary>
    /// Needs more than the Blocked bit alone, so an obstacle where there is no ground doesn't
    /// count.
    /// </summary>
    public bool IsBlocked(Vector3 point) => IndexOf(point) is >= 0 and var cell && cells[cell] > Blocked;

    public float HeightAt(Vector3 point) =>
        IndexOf(point) is >= 0 and var cell && (cells[cell] & ~Blocked) is > 0 and var area ? areas[area - 1].Height : point.Y;

    /// <summary>
    /// Only for cells that are free, because the Blocked bit isn't removed before the area is
    /// looked up.
    /// </summary>
    Vector3 CentreOf(int cell) =>
        new(origin.X + (cell % width + 0.5f) * Cell, areas[cells[cell] - 1].Height, origin.Y + (cell / width + 0.5f) * Cell);

    /// <summary>Returns the point of a cell that is nearest to the given one, just inside its edges.</summary>
    Vector3 Within(int cell, Vector3 point)
    {
        // The margin of 0.01 keeps a clamped point off the edge, where rounding could assign it to
        // the neighbouring cell.
        const float half = Cell / 2 - 0.01f;
        var centre = CentreOf(cell);
        return new(Math.Clamp(point.X, centre.X - half, centre.X + half), centre.Y, Math.Clamp(point.Z, centre.Z - half, centre.Z + half));
    }

    /// <summary>
    /// A point above or below a permitted cell keeps its X and Z and only changes height. Otherwise
    /// the nearest cell is searched, with height counting towards the distance. If nothing lies
    /// within reach, found is default.
    /// </summary>
    public bool Nearest(Vector3 point, float within, uint mask, out Vector3 found)
    {
        int cell = IndexOf(point);
        if (cell >= 0 && IsFree(cell, mask) && areas[cells[cell] - 1].Height is var height && MathF.Abs(height - point.Y) <= within)
        {
            found = point with { Y = height };
            return true;
        }
        cell = Nearest(point, within, mask, 0);
        found = cell < 0 ? default : Within(cell, point);
        return cell >= 0;
    }

    /// <summary>Searches growing squares around the point until no nearer cell is possible. Region 0 stands for any region.</summary>
    int Nearest(Vector3 point, float within, uint mask, int region)
    {
        int middle = Column(point.X),
            centre = Row(point.Z),
            best = -1;
        // the first square that touches the ground, and the last
        int ring = Math.Max(Math.Max(-middle, middle - width + 1), Math.Max(-centre, centre - height + 1));
        int last = Math.Max(Math.Max(middle, width - 1 - middle), Math.Max(centre, height - 1 - centre));
        float nearest = within * within;
        // Cells of a ring are at least ring - 1 cells away, so the search ends once that exceeds
        // the best distance: ring 4 is skipped if something was found closer than 1.5 units. Rings
        // 0 and 1 have no such lower bound.
        for (ring = Math.Max(0, ring); ring <= last && (ring <= 1 || (ring - 1) * Cell * ((ring - 1) * Cell) <= nearest); ring++)
        for (int row = Math.Max(0, centre - ring), end = Math.Min(height - 1, centre + ring); row <= end; row++)
        {
            // Top and bottom rows are walked fully, the rows between only at their two ends. Ring
            // 0 needs a step of 1, as a step of 0 would never end.
            int stride = Math.Abs(row - centre) == ring || ring == 0 ? 1 : 2 * ring;
            for (int column = middle - ring; column <= middle + ring; column += stride)
            {
                // Columns are tested rather than clamped, because a different first column would
                // make the stride miss the other side.
                if (column < 0 || column >= width)
                    continue;
                int cell = row * width + column;
                if (!IsFree(cell, mask) || region != 0 && regions[cell] != region)
                    continue;
                float distance = Vector3.DistanceSquared(Within(cell, point), point);
                if (distance <= nearest)
                    (nearest, best) = (distance, cell);
            }
        }
        return best;
    }

    // ---- paths

    public void FindPath(Vector3 from, Vector3 to, WalkPath path, uint mask)
    {
        int start = IndexOf(from),
            goal = IndexOf(to);
        bool complete =
            goal >= 0 && IsFree(goal, mask) && regions[goal] == regions[start] && MathF.Abs(areas[cells[goal] - 1].Height - to.Y) <= Reach;
        if (!complete)
            goal = Nearest(to, Far, mask, regions[start]);
        if (goal < 0)
            return;
        var end = complete ? to with { Y = areas[cells[goal] - 1].Height } : Within(goal, to);
        int reached = Search(start, goal, mask);
        if (reached != goal)
            (complete, end) = (false, CentreOf(reached)); // the allowed areas aren't connected

        // Follows the search back from the end, so trail[0] is the last cell and the loop below
        // runs backwards. The start cell is left out.
        trail.Clear();
        for (int at = reached; at != start; at = froms[at])
            trail.Add(at);
        path.Status = complete ? PathStatus.Complete : PathStatus.Partial;
        path.Points.Add(from);
        // leave out corners as long as the straight line is free
        var before = from;
        for (int i = trail.Count - 1; i >= 0; i--)
        {
            var next = i == 0 ? end : CentreOf(trail[i]);
            // When the next point can't be seen from the last corner, the point before it becomes
            // a corner. The line from there to next needs no test: both lie in neighbouring cells,
            // and diagonal steps required free cells on both sides.
            if (!IsOpen(path.Points[^1], next, mask))
                path.Points.Add(before);
            before = next;
        }
        path.Points.Add(end);
    }

    /// <summary>Finds the shortest path with A*. Returns the goal or, if it can't be reached, the cell closest to it.</summary>
    int Search(int start, int goal, uint mask)
    {
        // Entries are left over whenever the previous search reached its goal.
        open.Clear();
        run++;
        int goalColumn = goal % width,
            goalRow = goal / width,
            closest = start,
            least = Left(start);
        costs[start] = 0;
        marks[start] = run;
        open.Enqueue(start, least);
        while (open.TryDequeue(out int at, out int promise))
        {
            int left = Left(at);
            if (at == goal)
                return goal;
            if (promise > costs[at] + left)
                continue; // a cheaper path to this cell was found meanwhile
            if (left < least)
                (closest, least) = (at, left);
            int column = at % width,
                row = at / width;
            bool west = column > 0 && IsFree(at - 1, mask),
                east = column < width - 1 && IsFree(at + 1, mask);
            bool south = row > 0 && IsFree(at - width, mask),
                north = row < height - 1 && IsFree(at + width, mask);
            if (west)
                Visit(at - 1, 10);
            if (east)
                Visit(at + 1, 10);
            if (south)
                Visit(at - width, 10);
            if (north)
                Visit(at + width, 10);
            // A diagonal step needs both adjoining cells free, so that a path doesn't cut across
            // an obstacle's corner.
            if (south && west && IsFree(at - width - 1, mask))
                Visit(at - width - 1, 14);
            if (south && east && IsFree(at - width + 1, mask))
                Visit(at - width + 1, 14);
            if (north && west && IsFree(at + width - 1, mask))
                Visit(at + width - 1, 14);
            if (north && east && IsFree(at + width + 1, mask))
                Visit(at + width + 1, 14);

            void Visit(int next, int cost)
            {
                cost += costs[at];
                // The mark is checked first because a cost from an earlier search means nothing.
                // An equal cost isn't queued again.
                if (marks[next] == run && costs[next] <= cost)
                    return;
                (marks[next], costs[next], froms[next]) = (run, cost, at);
                open.Enqueue(next, cost + Left(next));
            }
        }
        return closest;

        // Estimates the cost from a cell to the goal: slightly too high, so that only one of many equal paths over open ground is followed.
        int Left(int cell)
        {
            int x = Math.Abs(cell % width - goalColumn),
                z = Math.Abs(cell / width - goalRow);
            // Costs are 10 for a straight step and 14 for a diagonal one. For 3 columns and 1 row,
            // that is 30 + 4 = 34, raised to 35 by the surcharge. The path found can therefore
            // cost up to about 3% more than the cheapest.
            int least = 10 * Math.Max(x, z) + 4 * Math.Min(x, z);
            return least + least / 32;
        }
    }

    /// <summary>Whether a straight line touches only cells that one may walk on.</summary>
    bool IsOpen(Vector3 from, Vector3 to, uint mask)
    {
        float x = (from.X - origin.X) / Cell,
            z = (from.Z - origin.Y) / Cell,
            dx = (to.X - from.X) / Cell,
            dz = (to.Z - from.Z) / Cell;
        int column = (int)MathF.Floor(x),
            row = (int)MathF.Floor(z);
        // Counts the cell borders between both ends, so rounding in the sums below can't make the
        // walk run too far. The starting cell itself isn't tested.
        int steps = Math.Abs((int)MathF.Floor(x + dx) - column) + Math.Abs((int)MathF.Floor(z + dz) - row);
        int stepX = dx > 0 ? 1 : -1,
            stepZ = dz > 0 ? 1 : -1;
        float perX = dx == 0 ? float.MaxValue : MathF.Abs(1 / dx),
            perZ = dz == 0 ? float.MaxValue : MathF.Abs(1 / dz);
        // Fraction of the line at which the next border in X is crossed. From x = 0.25 with dx =
        // 2, it is 0.75 * 0.5 = 0.375. Without movement in X, the huge value makes the other axis
        // always come first.
        float nextX = dx == 0 ? float.MaxValue : (dx > 0 ? column + 1 - x : x - column) * perX;
        float nextZ = dz == 0 ? float.MaxValue : (dz > 0 ? row + 1 - z : z - row) * perZ;
        while (steps-- > 0)
        {
            if (MathF.Abs(nextX - nextZ) < 1e-4f && steps > 0) // through a corner: nothing may stand beside it
            {
                if (!IsFreeAt(column + stepX, row) || !IsFreeAt(column, row + stepZ))
                    return false;
                (column, row) = (column + stepX, row + stepZ);
                (nextX, nextZ) = (nextX + perX, nextZ + perZ);
                // A move through a corner crosses two borders at once, so it uses up two steps.
                steps--;
            }
            else if (nextX < nextZ)
                (column, nextX) = (column + stepX, nextX + perX);
            else
                (row, nextZ) = (row + stepZ, nextZ + perZ);
            if (!IsFreeAt(column, row))
                return false;
        }
        return true;

        bool IsFreeAt(int column, int row) =>
            column >= 0 && row >= 0 && column < width && row < height && IsFree(row * width + column, mask);
    }
}
