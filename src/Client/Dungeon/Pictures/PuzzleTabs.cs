namespace Morvex;

/// <summary>The tabs with which the pieces of a puzzle reach into their neighbours' squares. Each looks like the piece that it belongs to.</summary>
public sealed class PuzzleTabs : Graphic
{
    const int Side = 96,
        Columns = 4,
        Rows = 5;

    /// <summary>`Begin` is where a tab begins along the side of a piece, `Reach` how far it sticks out. The seams are drawn with the same curve.</summary>
    const float Begin = 40,
        Reach = 14;

    [NotCopied]
    public BlockImgPage Page { get; set; } = null!;

    readonly List<(Sprite Part, Box2 At, int Owner, int Square)> strips = [];
    Sprite? picture;

    protected override void Draw(Painter painter)
    {
        var cells = Page.cells;
        if (cells is not [{ cellbg.Sprite: { } shown }, ..])
            return;
        if (picture != shown)
            Cut(picture = shown);
        foreach (var (part, at, owner, square) in strips)
            if (cells[owner].cellbg is var own && own.Color != cells[square].cellbg.Color)
                painter.Sprite(part, at with { Min = painter.Box.Min + at.Min }, own.Color, own.Material);
    }

    void Cut(Sprite whole)
    {
        strips.Clear();
        var pixels = whole.Source.Size / new Vector2(Columns * Side, Rows * Side);
        for (int y = 0; y < Rows * Side; y++)
        for (int x = 0, from = 0; x < Columns * Side; x = from)
        {
            var (owner, square) = (Owner(x, y), Square(x, y));
            for (from = x + 1; from < Columns * Side && Owner(from, y) == owner && Square(from, y) == square; )
                from++;
            if (owner == square)
                continue;
            var source = new Box2(whole.Source.Min + new Vector2(x, y) * pixels, new Vector2(from - x, 1) * pixels);
            strips.Add(
                (
                    new(whole.Texture) { Source = source, Scale = pixels.X },
                    new(new(x, Rows * Side - y - 1), new(from - x, 1)),
                    owner,
                    square
                )
            );
        }
    }

    static int Square(int x, int y) => y / Side * Columns + x / Side;

    /// <summary>The piece that a point belongs to. Points count from the top left corner, like the pieces.</summary>
    static int Owner(int x, int y)
    {
        int piece = Square(x, y);
        var (across, down) = (x % Side + 0.5f, y % Side + 0.5f);
        return x >= Side && Knob(piece) > 0 && InTab(across, down, Knob(piece)) ? piece - 1
            : y >= Side && Knob(piece) > 0 && InTab(down, across, Knob(piece)) ? piece - Columns
            : x < (Columns - 1) * Side && Knob(piece + 1) < 0 && InTab(across - Side, down, Knob(piece + 1)) ? piece + 1
            : y < (Rows - 1) * Side && Knob(piece + Columns) < 0 && InTab(down - Side, across, Knob(piece + Columns)) ? piece + Columns
            : piece;
    }

    /// <summary>How far the tabs on a piece's left and upper sides reach into it. Negative if they stick out.</summary>
    static float Knob(int piece) => (piece + piece / Columns) % 2 == 0 ? -Reach : Reach;

    /// <summary>True if the point is inside the tab's curve.</summary>
    static bool InTab(float away, float along, float knob)
    {
        float part = 1 - 4 * away / knob / 3;
        if (away / knob <= 0 || part <= 0)
            return false;
        float half = MathF.Sqrt(part) / 2;
        return along > Along(0.5f - half) && along < Along(0.5f + half);

        static float Along(float t) => Begin + t * (-36 * (1 - t) * (1 - t) + 84 * t * (1 - t) + 16 * t * t);
    }
}
