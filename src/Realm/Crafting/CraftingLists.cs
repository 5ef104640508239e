/*
 * SendLists sends one message for each of four player records; the workers' production slots and
 * the machine's slots are separate lists and travel in separate messages.
 */
namespace Morvex.Realm;

/// <summary>Sends the player's recipes, production slots and machine.</summary>
sealed class CraftingLists(GameServer server) : Area(server)
{
    public override void SendLists(Player player)
    {
        player.Send(CraftingMessages.InitBlueprints, player.Blueprints);
        player.Send(CraftingMessages.InitProductSlots, player.ProductSlots);
        player.Send(CraftingMessages.UpdateMachineWorkerInfo, player.Machine);
        player.Send(CraftingMessages.SyncQueueProductSlots, player.MachineSlots);
    }
}
