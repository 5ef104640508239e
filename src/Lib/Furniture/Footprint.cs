namespace Morvex.Lib;

/// <summary>The cells that a piece of furniture covers: x is the row, y the column. Rotated by 90 degrees, its columns extend towards lower rows.</summary>
public static class Footprint
{
    /// <summary>Offset from the anchor to the cell that is i rows and j columns away when the piece isn't rotated.</summary>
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

    /// <summary>Whether the cell exists in this layer. Walls are only along row 0 and column 0.</summary>
    public static bool Exists(PlaceLayer layer, Int2 cell, int rows, int columns) =>
        cell.x >= 0 && cell.y >= 0 && cell.x < rows && cell.y < columns && (layer != PlaceLayer.Wall || cell.x == 0 || cell.y == 0);

    /// <summary>Whether a piece fits on these cells: all of them must exist and be free.</summary>
    public static bool Fits(PlaceLayer layer, IEnumerable<Int2> cells, int rows, int columns, Func<Int2, bool> isFree) =>
        cells.All(cell => Exists(layer, cell, rows, columns) && isFree(cell));

    public static IEnumerable<Int2> Cells(ISceneFurniture piece) => Cells(piece.Row, piece.Column, piece.GridSize, piece.Rotation);

    /// <summary>Which piece is on each cell. If two pieces overlap, for example after an upgrade, the later one has no cells until it is moved.</summary>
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

    /// <summary>All furniture of a player, in the order in which <see cref="Holders"/> must get it.</summary>
    public static IEnumerable<ISceneFurniture> InOrder(GamerDetailData detail, IEnumerable<DecorationInfo> decorations) =>
        [.. detail.ResourceBinInfos, .. detail.StorageInfos, .. detail.RackInfos, .. decorations];
}
