namespace Morvex;

/// <summary>Puzzle pictures: the player holds pieces 1 to 20 of each.</summary>
public sealed partial class Gamer
{
    Dictionary<int, List<int>> BlockImgs = [];
    Dictionary<int, DateTime> BlockImgsLastGetTime = [];

    public bool HaveBlockImg(int picture, int piece) => BlockImgs.GetValueOrDefault(picture)?.Contains(piece) == true;

    public bool HaveBlockImgComplete(int picture) => GetBlockImgCount(picture) == Puzzles.Pieces;

    public int GetBlockImgCount(int picture) => BlockImgs.GetValueOrDefault(picture)?.Count ?? 0;

    public DateTime GetBlockImgGetTime(int picture) => BlockImgsLastGetTime.GetValueOrDefault(picture);

    public int BlockImgDecoration(int picture) => Puzzles.Points(picture, GetBlockImgCount(picture));

    public int PuzzlePoints => BlockImgs.Keys.Sum(BlockImgDecoration);

    public void SyncAllBlockImgs(List<BlockImgPieces> pieces, Dictionary<int, DateTime> times) =>
        (BlockImgs, BlockImgsLastGetTime) = (pieces.ToDictionary(held => held.PictureID, held => held.Pieces), times);

    public void SyncGetBlockImg(int picture, int piece, DateTime when)
    {
        if (HaveBlockImg(picture, piece))
            return;
        AddBlockImgs(picture, [piece], when);
    }

    public void SyncGetWholeBlockImg(int picture, DateTime when) => AddBlockImgs(picture, Puzzles.AllPieces, when);

    void AddBlockImgs(int picture, IEnumerable<int> pieces, DateTime when)
    {
        BlockImgs[picture] = [.. (BlockImgs.GetValueOrDefault(picture) ?? []).Union(pieces)];
        BlockImgsLastGetTime[picture] = when;
        GetBlockImgPanel.Open(picture, pieces.Last());
    }
}
