/*
 * Sends the player's bonuses with the other lists, and on each advance drops those that have
 * stopped running.
 */
namespace Morvex.Realm;

/// <summary>Removes players' bonuses when they expire.</summary>
sealed class BufferArea(GameServer server) : Area(server)
{
    public override void SendLists(Player player) => player.Send(TownMessages.SyncGamerBuffer, player.Buffers);

    public override void Advance(Player player)
    {
        // FindAll returns a new list, so removing from Buffers inside the loop is allowed.
        foreach (var ended in player.Buffers.FindAll(buffer => !buffer.IsRunning))
        {
            player.Buffers.Remove(ended);
            player.Send(TownMessages.RemoveGamerBuffer, (int)ended.TriggerType, ended.TriggerID, ended.TargetID, ended.Type);
        }
    }
}
