namespace Brevatis.Framework;

/// A cell of a grid, or a size in cells.
public record struct Int2(int x, int y)
{
    public static Int2 Create(int x, int y) => new(x, y);
}
