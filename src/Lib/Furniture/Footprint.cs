using Brevatis.Framework;

namespace Morvex.Lib;

/// The cells that a piece covers: x counts rows, y columns. A turn by 90 degrees leads its columns down the rows.
public static class Footprint
{
    /// From the anchor to the cell that the piece, unturned, has i rows and j columns away.
    public static Int2 Offset(int i, int j, int rotation) => (((rotation % 360) + 360) % 360) switch
    {
        90 => new(-j, i),
        180 => new(-i, -j),
        270 => new(j, -i),
        _ => new(i, j),
    };

    public static IEnumerable<Int2> Cells(int row, int column, Int2 size, int rotation)
    {
        for (int i = 0; i < size.x; i++)
            for (int j = 0; j < size.y; j++)
            {
                var offset = Offset(i, j, rotation);
                yield return new(row + offset.x, column + offset.y);
            }
    }

    /// Whether a layer has such a cell at all. Walls stand along row 0 and column 0.
    public static bool Exists(PlaceLayer layer, Int2 cell, int rows, int columns) =>
        cell.x >= 0 && cell.y >= 0 && cell.x < rows && cell.y < columns && (layer != PlaceLayer.Wall || cell.x == 0 || cell.y == 0);
}
