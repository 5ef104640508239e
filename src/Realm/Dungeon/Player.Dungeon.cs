using Morvex.Lib;
using ProtoBuf;

namespace Morvex.Realm;

/// The pieces held of each picture, in the order gained, and when the last came.
[ProtoContract]
public sealed class PuzzleBook
{
    [ProtoMember(1)]
    public List<BlockImgPieces> Pictures { get; set; } = [];

    [ProtoMember(2)]
    public Dictionary<int, DateTime> LastGain { get; set; } = [];

    public List<int> Of(int picture) => Pictures.Find(held => held.PictureID == picture)?.Pieces ?? [];
}

public sealed partial class Player
{
    public PuzzleBook PuzzleBook => Record<PuzzleBook>("puzzle book");

    public int PuzzlePoints => PuzzleBook.Pictures.Sum(held => Puzzles.Points(held.PictureID, held.Pieces.Count));

    /// Food, coins and team. Boards and shops are records of their own, for they seldom change.
    public GamerSecretEnvironmentInfo Dungeon => Record("dungeon", DungeonRules.NewRecord);

    public void SendDungeon() => Send(DungeonMessages.SyncSecretSimple, Dungeon);
}
