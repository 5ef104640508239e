namespace Morvex.Lib;

/// The cells that a piece covers: x counts rows, y columns. A turn by 90 degrees leads its columns down the rows.
public static class Footprint
{
    /// From the anchor to the cell that the piece, unturned, has i rows and j columns away.
    public static Int2 Offset(int i, int j, int rotation) =>
        (((rotation % 360) + 360) % 360) switch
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

    /// Whether a footprint may stand on these cells: all exist, and nothing else of its layer holds any.
    public static bool Fits(PlaceLayer layer, IEnumerable<Int2> cells, int rows, int columns, Func<Int2, bool> isFree) =>
        cells.All(cell => Exists(layer, cell, rows, columns) && isFree(cell));

    public static IEnumerable<Int2> Cells(ISceneFurniture piece) => Cells(piece.Row, piece.Column, piece.GridSize, piece.Rotation);

    /// Which piece holds each cell. Of two that claim one, say after an upgrade, the earlier stays; the other holds nothing until it is moved.
    public static Dictionary<(PlaceLayer, Int2), ISceneFurniture> Holders(IEnumerable<ISceneFurniture> pieces, int rows, int columns)
    {
        Dictionary<(PlaceLayer, Int2), ISceneFurniture> holders = [];
        foreach (var piece in pieces)
            if (
                piece is { Placed: true, Source.PlaceLayer: var layer }
                && Fits(layer, Cells(piece), rows, columns, cell => !holders.ContainsKey((layer, cell)))
            )
                foreach (var cell in Cells(piece))
                    holders[(layer, cell)] = piece;
        return holders;
    }

    /// All that a player owns, in the order in which the pieces claim their cells.
    public static IEnumerable<ISceneFurniture> InOrder(GamerDetailData detail, IEnumerable<DecorationInfo> decorations) =>
        [.. detail.ResourceBinInfos, .. detail.StorageInfos, .. detail.RackInfos, .. decorations];
}
