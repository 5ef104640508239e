namespace Morvex.Lib;

/// <summary>Picture puzzles. Comments name the arguments that the types don't explain.</summary>
public static class PuzzleMessages
{
    // From the server
    public static readonly Push<List<BlockImgPieces>, Dictionary<int, DateTime>> SyncAllBlockImg = new(SCMsgID.SyncAllBlockImg);  // pieces held, last gain per picture
    public static readonly Push<int, int, DateTime> SyncBlockImg = new(SCMsgID.SyncBlockImg);  // picture, piece, when
    public static readonly Push<int, DateTime> SyncGetWholeBlockImg = new(SCMsgID.SyncGetWholeBlockImg);  // picture, when
}
