/*
 * Keeps the player's puzzle book. Single pieces pass through GivePiece, which swaps owned ones for
 * coins, while whole pictures go straight to Add, where owned pieces are merged without
 * compensation.
 */
namespace Morvex.Realm;

/// <summary>Gives puzzle pieces, which come only as rewards. A piece that the player already owns becomes dungeon coins.</summary>
sealed class PuzzleArea : Area
{
    public PuzzleArea(GameServer server)
        : base(server)
    {
        Gives(GamerCommandType.Add_BlockImg_Part, (player, reward, reason) =>
            GivePiece(player, player.Dealer(Server.Dice).Decide(reward), reason)
        );
        // Here Value is the picture, whereas in a reward of a single piece Target is the picture
        // and Value the piece.
        Gives(GamerCommandType.Add_BlockImg, (player, reward, _) =>
        {
            Add(player, reward.Value, Puzzles.AllPieces);
            player.Send(PuzzleMessages.SyncGetWholeBlockImg, reward.Value, Now);
        });
    }

    public override void SendLists(Player player) =>
        player.Send(PuzzleMessages.SyncAllBlockImg, player.PuzzleBook.Pictures, player.PuzzleBook.LastGain);

    /// <summary>
    /// False for rewards of other types. The dungeon shop also calls this, to refuse the sale of an
    /// owned piece.
    /// </summary>
    public static bool Holds(Player player, GamerCommand reward) =>
        reward.Type == GamerCommandType.Add_BlockImg_Part && player.PuzzleBook.Of(reward.Target).Contains(reward.Value);

    static void GivePiece(Player player, GamerCommand piece, GainSource reason)
    {
        if (Holds(player, piece))
        {
            player.Give(
                new GamerCommand(GamerCommandType.Add_SecretCoin, ConfigCache.SecretEnvironmentConfig.blockimg2coin),
                reason,
                show: true
            );
            return;
        }
        Add(player, piece.Target, [piece.Value]);
        player.Send(PuzzleMessages.SyncBlockImg, piece.Target, piece.Value, Now);
    }

    static void Add(Player player, int picture, IEnumerable<int> pieces)
    {
        var book = player.PuzzleBook;
        // Union keeps the old order and skips duplicates: 3, 1 joined with 1, 2 gives 3, 1, 2. The
        // list is complete before the old entry is removed.
        List<int> held = [.. book.Of(picture).Union(pieces)];
        book.Pictures.RemoveAll(before => before.PictureID == picture);
        book.Pictures.Add(new() { PictureID = picture, Pieces = held });
        book.LastGain[picture] = Now;
        player.SendDecorationPoints();
    }
}
