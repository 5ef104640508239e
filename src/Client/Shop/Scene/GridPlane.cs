namespace Morvex;

/// <summary>A rectangle of cells on the floor, each in the material of its state. The pointer can hit it.</summary>
public sealed class GridPlane : Component
{
    /// <summary>How far a tile stays inside its cell, and how round its corners are.</summary>
    const float Gap = 0.05f,
        Corner = 0.14f;

    Material[] _gridMat = [];
    SurfaceView? view;

    public void SetGridsMatrial(Material[] materials) => _gridMat = materials;

    SurfaceView View => view ??= Object.GetOrAdd<SurfaceView>();

    protected override void OnCreate() => Layers.SetLayer(Object, Layer.TipGrid, recursive: true);

    /// <summary>Rebuilds the cells. `states` holds the index of each cell's material, by row and column.</summary>
    public void UpdateGridPlane(int rows, int columns, Vector2 size, int[,] states)
    {
        var collider = Object.GetOrAdd<BoxCollider>();
        (collider.Centre, collider.Size, collider.Trigger) = (new(columns * 0.5f, 0, rows * 0.5f), new(columns + 1, 0.5f, rows + 1), true);
        var (positions, colors) = (new List<Vector3>(), new List<Color>());
        var parts = new List<int>[_gridMat.Length];
        for (int row = 0; row < rows; row++)
        for (int column = 0; column < columns; column++)
            Tile(new(column * size.X, row * size.Y), size, parts[states[row, column]] ??= [], positions, colors);
        var used = Enumerable.Range(0, parts.Length).Where(state => parts[state] != null).ToArray();
        View.Surface = new()
        {
            Positions = [.. positions],
            Colors = [.. colors],
            Parts = [.. used.Select(state => parts[state].ToArray())],
        };
        View.Materials = [.. used.Select(state => _gridMat[state])];
    }

    /// <summary>Shows all cells in this material.</summary>
    public void Recolour(Material material) => View.Material = material;

    /// <summary>Adds the tile of one cell, which is clear in the middle and stronger towards its rounded edge.</summary>
    static void Tile(Vector2 corner, Vector2 size, List<int> part, List<Vector3> positions, List<Color> colors)
    {
        const int steps = 3;
        int middle = positions.Count,
            count = 4 * (steps + 1);
        Add(corner + size / 2, 0.25f);
        for (int i = 0; i < count; i++)
        {
            int quarter = i / (steps + 1);
            float angle = (quarter + i % (steps + 1) / (float)steps) * MathF.PI / 2;
            var centre = new Vector2(
                quarter is 0 or 3 ? size.X - Gap - Corner : Gap + Corner,
                quarter is 0 or 1 ? size.Y - Gap - Corner : Gap + Corner
            );
            Add(corner + centre + new Vector2(MathF.Cos(angle), MathF.Sin(angle)) * Corner, 1);
            part.AddRange([middle, middle + 1 + i, middle + 1 + (i + 1) % count]);
        }

        void Add(Vector2 at, float strength)
        {
            positions.Add(new(at.X, Lift, at.Y));
            colors.Add(new(1, 1, 1, strength));
        }
    }

    /// <summary>Height of the tiles above the floor, so that rugs don't hide them.</summary>
    internal const float Lift = 0.05f;
}
