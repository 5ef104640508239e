using System.Numerics;

namespace Morvex.Engine;

/// A large texture that small pictures share. They stand in rows of about their height; what is released is used again.
/// It begins with room for the shop and its windows, and is made higher when it is full.
sealed class Page
{
    public const int Width = 4096,
        Lowest = 1536,
        Highest = 4096,
        Step = 384;

    /// Rows are short, so that one large picture does not claim the whole width.
    const int RowWidth = 1024;

    sealed class Row(int x, int y, int height)
    {
        public readonly int X = x,
            Y = y,
            Height = height;
        public readonly List<(int From, int To)> Free = [(x, x + RowWidth)];

        public int Take(int width)
        {
            for (int i = 0; i < Free.Count; i++)
            {
                var (from, to) = Free[i];
                if (to - from < width)
                    continue;
                if (to - from == width)
                    Free.RemoveAt(i);
                else
                    Free[i] = (from + width, to);
                return from;
            }
            return -1;
        }

        public void Give(int from, int to)
        {
            int i = Free.FindIndex(span => span.From >= to);
            if (i < 0)
                i = Free.Count;
            if (i < Free.Count && Free[i].From == to)
            {
                to = Free[i].To;
                Free.RemoveAt(i);
            }
            if (i > 0 && Free[i - 1].To == from)
                Free[i - 1] = (Free[i - 1].From, to);
            else
                Free.Insert(i, (from, to));
        }
    }

    readonly List<Row> rows = [];
    readonly int[] bottoms = new int[Width / RowWidth];

    public uint Id { get; set; }
    public int Height { get; set; }
    public Vector2 Extent => new(Width, Height);

    public bool TryPlace(int width, int height, out int x, out int y)
    {
        // A row may be up to a quarter too high; when there is no room for new rows any will do.
        int high = (height + 3) / 4 * 4;
        if (Take(height, high + high / 4, width, out x, out y))
            return true;
        int column = Array.IndexOf(bottoms, bottoms.Min());
        if (bottoms[column] + high > Height)
            return Take(height, Height == Highest ? Height : 2 * high, width, out x, out y);
        var row = new Row(column * RowWidth, bottoms[column], high);
        bottoms[column] += high;
        rows.Add(row);
        (x, y) = (row.Take(width), row.Y);
        return true;
    }

    bool Take(int least, int most, int width, out int x, out int y)
    {
        foreach (var row in rows)
        {
            if (row.Height < least || row.Height > most || row.Take(width) is not (>= 0 and var from))
                continue;
            (x, y) = (from, row.Y);
            return true;
        }
        (x, y) = (0, 0);
        return false;
    }

    public void Free(int x, int y, int width) => rows.Find(row => row.Y == y && row.X == x - x % RowWidth)!.Give(x, x + width);
}
