namespace Morvex.Lib;

/// <summary>Rules of the puzzle pictures. Each has pieces 1 to 20, which players collect.</summary>
public static class Puzzles
{
    public const int Pieces = 20;

    public static IEnumerable<int> AllPieces => Enumerable.Range(1, Pieces);

    /// <summary>Decoration points for this many pieces of a picture.</summary>
    public static int Points(int picture, int pieces) =>
        ConfigCache.BlockImageSourceArray.GetBySourceID(picture) is { } row
            ? row.BlockDecoration * pieces + (pieces == Pieces ? row.TotalDecoration : 0)
            : 0;
}
