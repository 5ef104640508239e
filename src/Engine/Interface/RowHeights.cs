namespace Morvex.Engine;

/// <summary>
/// Calculates where the rows of a long list begin. Rows that were never shown are assumed to have the usual height. Only the
/// differences from it are stored, in a Fenwick tree, so a hundred thousand rows are about as fast as a few.
/// </summary>
struct RowHeights(float usual, float spacing)
{
    float[]? differences,
        sums; // by row; sums[i] adds up the (i & -i) rows before i

    public readonly float Usual => usual;

    public readonly double Top(int row)
    {
        double top = (double)row * (usual + spacing);
        if (sums != null)
            for (int i = Math.Min(row, sums.Length - 1); i > 0; i &= i - 1)
                top += sums[i];
        return top;
    }

    public void Set(int row, float height, int rows)
    {
        float difference = height - usual;
        if (differences == null && difference == 0)
            return;
        if (differences == null || differences.Length <= row)
            Grow(Math.Max(rows, row + 1));
        float change = difference - differences![row];
        if (change == 0)
            return;
        differences[row] = difference;
        for (int i = row + 1; i < sums!.Length; i += i & -i)
            sums[i] += change;
    }

    void Grow(int rows)
    {
        Array.Resize(ref differences, rows);
        sums = new float[rows + 1];
        for (int i = 1; i <= rows; i++)
        {
            sums[i] += differences[i - 1];
            if (i + (i & -i) is var next && next <= rows)
                sums[next] += sums[i];
        }
    }

    /// <summary>Returns the row at this distance from the top.</summary>
    public readonly int RowAt(double y, int rows)
    {
        int low = 0,
            high = Math.Max(0, rows - 1);
        while (low < high)
        {
            int middle = (low + high + 1) / 2;
            if (Top(middle) <= y)
                low = middle;
            else
                high = middle - 1;
        }
        return low;
    }
}
