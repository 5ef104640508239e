namespace Morvex.Engine;

/// <summary>
/// Keeps track of a cached picture, square by square: which part of the camera's picture each one holds, and how often it was
/// drawn. The squares wrap around at the texture's edges, so when the picture slides, new ones replace those that went out of view.
/// </summary>
sealed class Tiles(int width, int height)
{
    const int Side = 64;

    readonly int columns = Count(width),
        rows = Count(height);
    readonly (int X, int Y, int Samples)[] held = new (int, int, int)[Count(width) * Count(height)];
    int firstX,
        firstY; // the square in the bottom left corner of the texture
    Patch seen; // in squares

    static int Count(int pixels) => (pixels + Side - 1) / Side + 1;

    /// <summary>Size of the texture that holds the squares.</summary>
    public int Width => columns * Side;
    public int Height => rows * Side;

    /// <summary>The lowest number of samples of any visible square.</summary>
    public int Least
    {
        get
        {
            int least = int.MaxValue;
            for (int y = seen.Y; y < seen.Y + seen.Height; y++)
            for (int x = seen.X; x < seen.X + seen.Width; x++)
                least = Math.Min(least, Samples(x, y));
            return least;
        }
    }

    /// <summary>True if at least half of the visible squares weren't drawn yet.</summary>
    public bool MostlyNew
    {
        get
        {
            int missing = 0;
            for (int y = seen.Y; y < seen.Y + seen.Height; y++)
            for (int x = seen.X; x < seen.X + seen.Width; x++)
                missing += Samples(x, y) == 0 ? 2 : 0;
            return missing >= seen.Width * seen.Height;
        }
    }

    public void Show(Patch sight) => seen = Squares(sight);

    public void Forget()
    {
        Array.Clear(held);
        (firstX, firstY) = (seen.X, seen.Y);
    }

    public void Forget(Patch patch)
    {
        var squares = Squares(patch);
        foreach (ref var tile in held.AsSpan())
            if (!squares.Intersect(new(tile.X, tile.Y, 1, 1)).IsEmpty)
                tile.Samples = 0;
    }

    /// <summary>Returns the next visible patch with exactly this many samples, limited in height. It is in one piece in the texture.</summary>
    public Patch? Find(int samples, int highest = int.MaxValue)
    {
        int right = seen.X + seen.Width,
            top = seen.Y + seen.Height;
        for (int y = seen.Y; y < top; y++)
        for (int x = seen.X; x < right; x++)
        {
            if (Samples(x, y) != samples)
                continue;
            int wide = 1,
                high = 1;
            while (x + wide < right && Round(x + wide - firstX, columns) != 0 && Samples(x + wide, y) == samples)
                wide++;
            while (y + high < top && high * Side < highest && Round(y + high - firstY, rows) != 0 && Alike(x, y + high, wide, samples))
                high++;
            return new(x * Side, y * Side, wide * Side, high * Side);
        }
        return null;
    }

    /// <summary>Returns the patch's first half, in whole squares, or null if it is a single square.</summary>
    public static Patch? Halve(Patch patch) =>
        patch.Width > patch.Height ? patch with { Width = (patch.Width / Side + 1) / 2 * Side }
        : patch.Height > Side ? patch with { Height = (patch.Height / Side + 1) / 2 * Side }
        : null;

    /// <summary>Records how often a patch was drawn.</summary>
    public void Mark(Patch patch, int samples)
    {
        var squares = Squares(patch);
        for (int y = squares.Y; y < squares.Y + squares.Height; y++)
        for (int x = squares.X; x < squares.X + squares.Width; x++)
            Slot(x, y) = (x, y, samples);
    }

    /// <summary>Where a patch begins in the texture.</summary>
    public Patch Place(Patch patch) => patch with { X = Round(patch.X - firstX * Side, Width), Y = Round(patch.Y - firstY * Side, Height) };

    bool Alike(int x, int y, int count, int samples)
    {
        for (int i = 0; i < count; i++)
            if (Samples(x + i, y) != samples)
                return false;
        return true;
    }

    int Samples(int x, int y) => Slot(x, y) is var tile && (tile.X, tile.Y) == (x, y) ? tile.Samples : 0;

    ref (int X, int Y, int Samples) Slot(int x, int y) => ref held[Round(y - firstY, rows) * columns + Round(x - firstX, columns)];

    static int Round(int value, int count) => (value % count + count) % count;

    static Patch Squares(Patch patch)
    {
        int x = Square(patch.X),
            y = Square(patch.Y);
        return new(x, y, Square(patch.X + patch.Width - 1) - x + 1, Square(patch.Y + patch.Height - 1) - y + 1);

        static int Square(int pixel) => (pixel - Round(pixel, Side)) / Side;
    }
}
