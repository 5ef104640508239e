using Morvex.Lib;

namespace Morvex.Realm;

public sealed partial class Player
{
    /// A number for a new piece. The client counts on its own, so each grant and each purchase takes exactly one.
    public int NextFurnitureID() => ++DetailData.LastGenerateID;

    public void AddFurniture(FurnitureType type, int design, GainSource reason)
    {
        int id = NextFurnitureID();
        switch (type)
        {
            case FurnitureType.Storage: DetailData.StorageInfos.Add(new() { ID = id, DataID = design, Rotation = 90 }); break;
            case FurnitureType.Rack: DetailData.RackInfos.Add(new() { ID = id, DataID = design, Rotation = 90 }); break;
            case FurnitureType.Decoration:
                Decorations.Add(new() { ID = id, DataID = design, Rotation = 90, dislikeit = Decorations.Exists(copy => copy.DataID == design && copy.dislikeit) });
                DetailData.DecorationGetTime[design] = Brevatis.Framework.SystemClock.UtcNow;
                break;
            default: throw new NotSupportedException($"{type} cannot be given");
        }
        Send(FurnitureMessages.CMD_AddFurniture, design, type, reason);
    }
}

sealed class FurnitureRewards : Area
{
    public FurnitureRewards(GameServer server) : base(server)
    {
        Gives(GamerCommandType.Add_Storage_Count, Add(FurnitureType.Storage));
        Gives(GamerCommandType.Add_Rack_Count, Add(FurnitureType.Rack));
        Gives(GamerCommandType.Add_Decoration_Count, Add(FurnitureType.Decoration));
        Gives(GamerCommandType.Add_FurnitureCoin, (player, reward, _) => player.Send(EventMessages.SyncLotteryCoin, player.DetailData.FurnitureCoin += reward.Value));
    }

    static Rewards.Giver Add(FurnitureType type) => (player, reward, reason) =>
    {
        for (int i = 0; i < reward.Value; i++) player.AddFurniture(type, reward.Target, reason);
    };
}
