/*
 * Connects four reward commands to what they change: three add pieces through Player.AddFurniture,
 * and the fourth raises the player's FurnitureCoin and sends the new total.
 */
namespace Morvex.Realm;

sealed class FurnitureRewards : Area
{
    public FurnitureRewards(GameServer server)
        : base(server)
    {
        Gives(GamerCommandType.Add_Storage_Count, Add(FurnitureType.Storage));
        Gives(GamerCommandType.Add_Rack_Count, Add(FurnitureType.Rack));
        Gives(GamerCommandType.Add_Decoration_Count, Add(FurnitureType.Decoration));
        Gives(GamerCommandType.Add_FurnitureCoin, (player, reward, _) =>
            player.Send(GiftMessages.SyncLotteryCoin, player.DetailData.FurnitureCoin += reward.Value)
        );
    }

    static Rewards.Giver Add(FurnitureType type) =>
        (player, reward, reason) =>
        {
            // Value is the number of pieces and Target their design, so a Value of 3 makes three
            // calls, each with an id and a message of its own.
            for (int i = 0; i < reward.Value; i++)
                player.AddFurniture(type, reward.Target, reason);
        };
}
