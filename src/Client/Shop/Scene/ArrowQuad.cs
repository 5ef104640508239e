/*
 * Builds one flat mesh of four arrowheads, one at the middle of each side of a block and pointing
 * outwards. SetArrowMatrial has to come before UpdateQuad, which reads the material when it
 * replaces the object's surface.
 */
namespace Morvex;

/// <summary>Four arrows around a block of cells, which show that it can be moved.</summary>
public sealed class ArrowQuad : Component
{
    Material? _material;

    public void SetArrowMatrial(Material mat) => _material = mat;

    protected override void OnCreate() => Layers.SetLayer(Object, Layer.TipGrid, recursive: true);

    public void UpdateQuad(int occupyRows, int occupyColumns, Vector2 gridSize, Vector2 size)
    {
        float width = gridSize.X * occupyColumns,
            depth = gridSize.Y * occupyRows;
        var (positions, indices) = (new List<Vector3>(), new List<int>());
        // Each entry is an arrow's x, z and outward yaw. With unit sizes, a block of one row and
        // two columns has its right arrow at (2, 0.5), with the tip at x = 2.52.
        foreach (
            var (x, z, yaw) in (ReadOnlySpan<(float, float, float)>)
                [(0, depth / 2, 270), (width / 2, depth, 0), (width, depth / 2, 90), (width / 2, 0, 180)]
        )
        {
            var turn = Turning.Yaw(yaw);
            int first = positions.Count;
            foreach (var (aside, ahead) in outline)
                positions.Add(new Vector3(x, GridPlane.Lift, z) + Vector3.Transform(new(aside * size.X, 0, ahead * size.Y), turn));
            // Both triangles share the line from tip to notch, which keeps the notch open.
            indices.AddRange([first, first + 1, first + 2, first, first + 2, first + 3]);
        }
        var view = Object.GetOrAdd<SurfaceView>();
        (view.Surface, view.Material) = (
            new()
            {
                Positions = [.. positions],
                Parts =
                [
                    [.. indices],
                ],
            },
            _material
        );
    }

    /// <summary>An arrowhead with a notch, within one unit.</summary>
    static readonly (float Aside, float Ahead)[] outline = [(0, 0.52f), (0.24f, 0.2f), (0, 0.3f), (-0.24f, 0.2f)];
}
