namespace Brevatis.Framework;

/// <summary>A cell of a grid, or a size in cells.</summary>
public record struct Int2(int x, int y)
{
    public static Int2 Create(int x, int y) => new(x, y);
}
