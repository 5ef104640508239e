namespace Morvex.Lib;

/// Picture puzzles. Comments name the arguments where their types do not tell.
public static class PuzzleMessages
{
    // From the server
    public static readonly Push<List<BlockImgPieces>, Dictionary<int, DateTime>> SyncAllBlockImg = new(SCMsgID.SyncAllBlockImg);  // pieces held, last gain a picture
    public static readonly Push<int, int, DateTime> SyncBlockImg = new(SCMsgID.SyncBlockImg);  // picture, piece, when
    public static readonly Push<int, DateTime> SyncGetWholeBlockImg = new(SCMsgID.SyncGetWholeBlockImg);  // picture, when
}
