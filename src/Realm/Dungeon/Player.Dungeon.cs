using Morvex.Lib;

namespace Morvex.Realm;

/// The pieces held of each picture, in the order gained, and when the last came.
public sealed class PuzzleBook
{
    public Dictionary<int, List<int>> Pieces { get; set; } = [];
    public Dictionary<int, DateTime> LastGain { get; set; } = [];

    public List<int> Of(int picture) => Pieces.GetValueOrDefault(picture) ?? [];
}

public sealed partial class Player
{
    public PuzzleBook PuzzleBook => Record<PuzzleBook>("puzzle book");

    public int PuzzlePoints => PuzzleBook.Pieces.Sum(held => Puzzles.Points(held.Key, held.Value.Count));

    /// Food, coins and team. Boards and shops are records of their own, for they seldom change.
    public GamerSecretEnvironmentInfo Dungeon => Record("dungeon", DungeonRules.NewRecord);

    public void SendDungeon() => Send(DungeonMessages.SyncSecretSimple, Dungeon);
}
