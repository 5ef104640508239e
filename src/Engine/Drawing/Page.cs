namespace Morvex.Engine;

/// <summary>
/// A large texture shared by small pictures, which are packed in rows of similar height. Freed space is reused. It starts
/// with room for the shop and its windows and grows in height when it is full, which delays a frame.
/// </summary>
sealed class Page
{
    public const int Width = 4096,
        Lowest = 1184,
        Highest = 4096,
        Step = 448;

    /// <summary>Rows are short, so that one large picture does not claim the whole width.</summary>
    const int RowWidth = 1024;

    /// <summary>The free intervals along one axis.</summary>
    sealed class Stretches
    {
        readonly List<(int From, int To)> free = [];

        /// <summary>Length of the first free interval.</summary>
        public int FirstLength => free is [var (from, to), ..] ? to - from : 0;

        /// <summary>Reserves an interval and returns its start, or -1 if there is no room.</summary>
        public int Take(int length)
        {
            for (int i = 0; i < free.Count; i++)
            {
                var (from, to) = free[i];
                if (to - from < length)
                    continue;
                if (to - from == length)
                    free.RemoveAt(i);
                else
                    free[i] = (from + length, to);
                return from;
            }
            return -1;
        }

        public void Give(int from, int to)
        {
            int i = free.FindIndex(span => span.From >= to);
            if (i < 0)
                i = free.Count;
            if (i < free.Count && free[i].From == to)
            {
                to = free[i].To;
                free.RemoveAt(i);
            }
            if (i > 0 && free[i - 1].To == from)
                free[i - 1] = (free[i - 1].From, to);
            else
                free.Insert(i, (from, to));
        }
    }

    sealed record Row(int X, int Y, int Height, Stretches Room);

    readonly List<Row> rows = [];

    /// <summary>Vertical space that no row uses yet, for each column of rows.</summary>
    readonly Stretches[] columns = [.. Enumerable.Range(0, Width / RowWidth).Select(static _ => new Stretches())];

    public uint Id { get; set; }
    public int Height { get; private set; }
    public Vector2 Extent => new(Width, Height);

    public void GrowTo(int height)
    {
        foreach (var column in columns)
            column.Give(Height, height);
        Height = height;
    }

    public bool TryPlace(int width, int height, out int x, out int y)
    {
        // Prefer a row that is at most a quarter too high. If no new row fits, accept one twice as high, or any if the page can't grow.
        int high = (height + 3) / 4 * 4;
        if (Take(height, high + high / 4, width, out x, out y))
            return true;
        return AddRow(high)
            ? Take(high, high, width, out x, out y)
            : Take(height, Height == Highest ? Height : 2 * high, width, out x, out y);
    }

    bool AddRow(int height)
    {
        for (int column = 0; column < columns.Length; column++)
        {
            if (columns[column].Take(height) is not (>= 0 and var top))
                continue;
            var row = new Row(column * RowWidth, top, height, new());
            row.Room.Give(row.X, row.X + RowWidth);
            rows.Add(row);
            return true;
        }
        return false;
    }

    bool Take(int least, int most, int width, out int x, out int y)
    {
        foreach (var row in rows)
        {
            if (row.Height < least || row.Height > most || row.Room.Take(width) is not (>= 0 and var from))
                continue;
            (x, y) = (from, row.Y);
            return true;
        }
        (x, y) = (0, 0);
        return false;
    }

    /// <summary>Frees a picture's space. An empty row is removed, so that rows of any height can replace it.</summary>
    public void Free(int x, int y, int width)
    {
        var row = rows.Find(row => row.Y == y && row.X == x - x % RowWidth)!;
        row.Room.Give(x, x + width);
        if (row.Room.FirstLength < RowWidth)
            return;
        rows.Remove(row);
        columns[row.X / RowWidth].Give(row.Y, row.Y + row.Height);
    }
}
