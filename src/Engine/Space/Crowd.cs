using System.Runtime.InteropServices;

namespace Morvex.Engine;

/// <summary>
/// Draws crowds without a graphics card, where drawing every figure would take too long. Each frame redraws only a few of
/// them, onto a sheet that also keeps their depth. All are shown as their latest image, which follows them every frame.
/// </summary>
sealed class Crowd(SpaceDevice device)
{
    /// <summary>Up to Few figures are drawn normally. In a crowd, each frame redraws Turn of them, or more if there would be too many sheets.</summary>
    const int Few = 12,
        Turn = 8,
        MostSheets = 5;

    /// <summary>
    /// A figure's latest image. Cell is its area on the sheet; Corner leads from the figure's feet to the image's lower left corner. In pixels.
    /// </summary>
    readonly record struct Likeness(int Sheet, Patch Cell, Vector2 Corner, float Depth, float Scale, Model Model);

    readonly Dictionary<ModelView, Likeness> likenesses = [];
    readonly SpaceTarget?[] sheets = new SpaceTarget?[MostSheets];
    readonly List<ModelView> figures = [];
    readonly List<SpaceVertex> corners = [];
    int turn,
        width,
        height;
    float scale;
    Matrix4x4 camera;

    /// <summary>The figures to redraw in this frame, the pixels that each covers, and its area on the sheet, which is empty if it didn't fit.</summary>
    readonly List<(ModelView View, Patch Seen, Patch Cell)> next = [];

    /// <summary>True if the figure is shown as an image.</summary>
    public bool Has(ModelView view) => likenesses.ContainsKey(view);

    /// <summary>
    /// Clears this frame's sheet and draws into it from now on. Returns false if there is no crowd. zoom is any number
    /// proportional to the picture's scale.
    /// </summary>
    public bool Begin(List<ModelView> views, in Matrix4x4 camera, float zoom, int width, int height)
    {
        var frustum = new Frustum(camera);
        figures.Clear();
        foreach (var view in views)
            if (view.Now is { Model.Skeleton.Length: > 0, Tint.A: >= 1 } && frustum.Shows(view.Now.Reach))
                figures.Add(view);
        if (figures.Count <= Few || (width, height) != (this.width, this.height))
            Free();
        (this.camera, scale, this.width, this.height) = (camera, zoom, width, height);
        if (figures.Count <= Few)
            return false;

        int count = Math.Min(MostSheets, (figures.Count + Turn - 1) / Turn);
        turn = (turn + 1) % count;
        foreach (var (view, likeness) in likenesses)
            if (likeness.Sheet == turn || likeness.Sheet >= count || likeness.Model != view.Now.Model || !figures.Contains(view))
                likenesses.Remove(view);
        next.Clear();
        foreach (var view in figures)
            if (
                next.Count < (figures.Count + count - 1) / count
                && !Has(view)
                && device.Around(view, camera, width, height) is var seen
                && seen.Width <= width
                && seen.Height <= Highest
            )
                next.Add((view, seen, default));
        var sheet = SheetFor();
        device.Into(sheet, sheet.Width, sheet.Height);
        device.Clear(Color.Clear);
        return true;
    }

    /// <summary>Sheets are a sixth, a third or two thirds as high as the picture.</summary>
    int Highest => height / 6 * 4;

    /// <summary>Returns this frame's sheet, enlarged until all its figures fit. It never shrinks, because a zoom goes through all sizes.</summary>
    SpaceTarget SheetFor()
    {
        for (int high = height / 6; ; high *= 2)
        {
            if (sheets[turn] is { } sheet && sheet.Height >= high)
            {
                if (Lay(sheet.Width, sheet.Height) || sheet.Height == Highest)
                    return sheet;
                continue;
            }
            int wide = Math.Min(high * 5, width);
            if (!Lay(wide, high) && high < Highest)
                continue;
            device.Free(sheets[turn]);
            return sheets[turn] = device.MakeTarget(wide, high);
        }
    }

    /// <summary>Arranges the figures in rows. Returns false if some don't fit; those are drawn normally.</summary>
    bool Lay(int wide, int high)
    {
        int x = 0,
            y = 0,
            rowHeight = 0;
        bool all = true;
        foreach (ref var one in CollectionsMarshal.AsSpan(next))
        {
            var seen = one.Seen;
            if (x + seen.Width > wide)
                (x, y, rowHeight) = (0, y + rowHeight, 0);
            bool fits = seen.Width <= wide && y + seen.Height <= high;
            one.Cell = fits ? seen with { X = x, Y = y } : default;
            if (fits)
                (x, rowHeight) = (x + seen.Width, Math.Max(rowHeight, seen.Height));
            all &= fits;
        }
        return all;
    }

    public void Draw(long frame, ReadOnlySpan<Vector4> lamps, ReadOnlySpan<Vector3> lampColors)
    {
        var sheet = sheets[turn]!;
        foreach (var (view, seen, cell) in next)
        {
            if (cell.IsEmpty)
                continue;
            var from = new Patch(seen.X - cell.X, seen.Y - cell.Y, sheet.Width, sheet.Height);
            device.Aim(camera * from.Crop(width, height));
            var marked = cell.Intersect(device.DrawLively(view, frame, lamps, lampColors));
            var feet = Feet(view);
            likenesses[view] = new(
                turn,
                marked,
                new Vector2(from.X + marked.X, from.Y + marked.Y) - feet.AsVector2(),
                feet.Z,
                scale,
                view.Now.Model!
            );
        }
    }

    /// <summary>Position of the figure's feet in pixels, and their depth.</summary>
    Vector3 Feet(ModelView view)
    {
        var p = Vector4.Transform(view.Now.Matrix.Translation, camera);
        return new((p.AsVector2() / p.W + Vector2.One) / 2 * new Vector2(width, height), p.Z / p.W);
    }

    /// <summary>Draws all images into the window.</summary>
    public void Show(float vignette)
    {
        for (int sheet = 0; sheet < MostSheets && likenesses.Count > 0; sheet++)
        {
            corners.Clear();
            foreach (var (view, likeness) in likenesses)
                if (likeness.Sheet == sheet && !likeness.Cell.IsEmpty)
                    Add(view, likeness);
            if (corners.Count > 0)
                device.ShowCutouts(sheets[sheet]!, corners, vignette);
        }
    }

    void Add(ModelView view, in Likeness likeness)
    {
        var (feet, cell, stretch) = (Feet(view), likeness.Cell, scale / likeness.Scale);
        var least = Vector2.Round(feet.AsVector2() + likeness.Corner * stretch);
        foreach (int corner in (ReadOnlySpan<int>)[0, 1, 3, 0, 3, 2])
        {
            var way = new Vector2(corner % 2 * cell.Width, corner / 2 * cell.Height);
            corners.Add(
                new()
                {
                    Place = new((least + way * stretch) / new Vector2(width, height) * 2 - Vector2.One, feet.Z - likeness.Depth),
                    Paint = (uint)(cell.X + way.X) | (uint)(cell.Y + way.Y) << 16,
                }
            );
        }
    }

    public void Free()
    {
        likenesses.Clear();
        foreach (ref var sheet in sheets.AsSpan())
        {
            device.Free(sheet);
            sheet = null;
        }
    }
}
