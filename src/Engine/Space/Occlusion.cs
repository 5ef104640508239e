/*
 * Marks the cells of a coarse grid that a scene's triangles pass through, then estimates how much
 * of a surface point's surroundings they block. The constructor fixes the grid from the scene's
 * box, Add samples triangles into the shared bit array, and At walks through that array in a fixed
 * set of directions. At sees only what was added before, so the geometry has to go in first.
 */
using System.Collections;

namespace Morvex.Engine;

/// <summary>Ambient occlusion of the static objects, from a coarse grid of filled cells. Created and used on a background thread.</summary>
sealed class Occlusion
{
    const float Reach = 13; // cells
    const long MostCells = 6_000_000;

    static readonly Vector3[] ways = Spread(40);

    readonly float cell;
    readonly Vector3 origin;
    readonly int wide,
        high,
        deep;
    readonly BitArray filled;

    public Occlusion(Box3 box)
    {
        var size = box.Size + new Vector3(0.4f);
        cell = CellOf(size);
        origin = box.Min - new Vector3(0.2f);
        (wide, high, deep) = ((int)(size.X / cell) + 1, (int)(size.Y / cell) + 1, (int)(size.Z / cell) + 1);
        filled = new(wide * high * deep);
    }

    /// <summary>
    /// Cells measure 0.1 m until the volume would need more than MostCells of them, then they grow:
    /// 100 by 10 by 100 m gives the cube root of 100,000 / 6,000,000, about 0.26 m.
    /// </summary>
    static float CellOf(Vector3 size) => MathF.Max(0.1f, MathF.Cbrt(size.X * size.Y * size.Z / MostCells));

    /// <summary>Returns how far, in metres, an object shades others in a scene of this size.</summary>
    public static float ReachIn(Box3 box) => box.IsEmpty ? 0 : Reach * CellOf(box.Size + new Vector3(0.4f));

    static Vector3[] Spread(int count)
    {
        var all = new Vector3[count];
        for (int i = 0; i < count; i++)
        {
            // Equal steps in height, each turned by the golden angle, spread the directions evenly
            // over the sphere.
            float y = 1 - (i + 0.5f) * 2 / count,
                around = i * 2.39996f,
                r = MathF.Sqrt(1 - y * y);
            all[i] = new(r * MathF.Cos(around), y, r * MathF.Sin(around));
        }
        return all;
    }

    public void Add(ReadOnlySpan<SpaceVertex> vertices, ReadOnlySpan<ushort> indices)
    {
        for (int i = 0; i + 2 < indices.Length; i += 3)
        {
            Vector3 a = (vertices[indices[i]].Place - origin) / cell,
                b = (vertices[indices[i + 1]].Place - origin) / cell - a,
                c = (vertices[indices[i + 2]].Place - origin) / cell - a;
            // Keeps samples within 0.6 cells of each other along both edges, to leave few gaps: an
            // edge of 2 cells gets 4 steps of 0.5.
            int steps = (int)(MathF.Max(b.Length(), c.Length()) / 0.6f) + 1;
            float part = 1f / steps;
            for (int u = 0; u <= steps; u++)
            for (int v = 0; v <= steps - u; v++)
            {
                var p = a + b * (u * part) + c * (v * part);
                if (Cell(p) is >= 0 and var at)
                    filled[at] = true;
            }
        }
    }

    int Cell(Vector3 p)
    {
        int x = (int)MathF.Floor(p.X),
            y = (int)MathF.Floor(p.Y),
            z = (int)MathF.Floor(p.Z);
        // As uint, negative coordinates become huge, so one comparison checks both ends.
        return (uint)x < wide && (uint)y < high && (uint)z < deep ? (y * deep + z) * wide + x : -1;
    }

    /// <summary>Returns how open the surroundings of a surface point are: 0 for enclosed, 1 for open.</summary>
    public float At(Vector3 place, Vector3 normal)
    {
        // Starts 1.3 cells off the surface, so that its own cells hardly shade it.
        var start = (place - origin) / cell + normal * 1.3f;
        float open = 0,
            all = 0;
        foreach (var way in ways)
        {
            float weight = Vector3.Dot(normal, way);
            if (weight <= 0.08f)
                continue;
            all += weight;
            float free = 1;
            for (float far = 0.9f; far < Reach; far++)
                if (Cell(start + way * far) is >= 0 and var at && filled[at])
                {
                    // Near obstacles block far more: a hit at 0.9 cells leaves 0.005 of this
                    // direction's light, one at 6.9 leaves 0.28.
                    free = far / Reach;
                    free *= free;
                    break;
                }
            open += weight * free;
        }
        return all > 0 ? open / all : 1;
    }
}
