namespace Morvex;

/// <summary>Builds floors of 1 x 1 cells, each showing one tile of a tile sheet. Rows run towards negative z.</summary>
public static class PlaneUtil
{
    const int Corners = 4,
        FirstSheet = 4;

    /// <summary>Gives the object a new grid whose cells all show the first tile of a sheet of 4 by 4.</summary>
    public static Surface BuildMesh(SceneObject obj, int width, int height)
    {
        var (positions, triangles) = (new List<Vector3>(), new List<int>());
        var uv = new Vector2[Corners * width * height];
        for (int row = 0; row < height; row++)
        for (int x = 0; x < width; x++)
        {
            int first = positions.Count;
            positions.AddRange([new(x, 0, -row), new(x + 1, 0, -row), new(x + 1, 0, -row - 1), new(x, 0, -row - 1)]);
            triangles.AddRange([first, first + 2, first + 3, first, first + 1, first + 2]);
            SetTile(uv, x, row, 0, 0, FirstSheet, FirstSheet, width);
        }
        return obj.GetOrAdd<SurfaceView>().Surface = new()
        {
            Positions = [.. positions],
            Uvs = uv,
            Parts =
            [
                [.. triangles],
            ],
        };
    }

    /// <summary>Sets the tile that a cell shows. `texwidth` and `texheight` are the sheet's size in tiles.</summary>
    public static void SetTile(Vector2[] uv, int x, int y, int tx, int ty, int texwidth, int texheight, int width)
    {
        ReadOnlySpan<Vector2> corners = [new(tx, ty + 1), new(tx + 1, ty + 1), new(tx + 1, ty), new(tx, ty)];
        for (int i = 0; i < Corners; i++)
            uv[Corners * (x + y * width) + i] = corners[i] / new Vector2(texwidth, texheight);
    }
}

/// <summary>A grid that shows how a size changes: old cells in the left tile of its material's picture, new ones in the right.</summary>
public sealed class SizeViewMaker : Component
{
    public int width,
        height,
        oldwidth,
        oldheight;

    public void init(int x1, int y1, int x2, int y2, bool changeuv)
    {
        width = x1;
        height = y1;
        oldwidth = x2;
        oldheight = y2;
        var grid = PlaneUtil.BuildMesh(Object, width, height);
        if (!changeuv)
            return;
        for (int row = 0; row < height; row++)
        for (int column = 0; column < width; column++)
        {
            var (tx, ty) = getShowUv(column, row, oldwidth, oldheight);
            PlaneUtil.SetTile(grid.Uvs, column, row, tx, ty, 2, 1, width);
        }
    }

    public static (int X, int Y) getShowUv(int column, int row, int oldColumns, int oldRows) =>
        (column >= oldColumns || row >= oldRows ? 1 : 0, 0);
}
