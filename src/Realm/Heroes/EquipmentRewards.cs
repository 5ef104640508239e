using Morvex.Lib;

namespace Morvex.Realm;

public sealed partial class Player
{
    /// Rare pieces lock their kind against selling, as the client does by itself.
    public EquipmentInfo AddEquipment(int id, Quality quality, GainSource reason)
    {
        var piece = new EquipmentInfo { UID = ++DetailData.LastEquipGenerateID, DataID = id, eQuality = quality, GainFrom = reason };
        Equipments.Add(piece);
        if (quality >= Quality.Legendary && !DetailData.LockedNotForSale.Contains(piece.Key)) DetailData.LockedNotForSale.Add(piece.Key);
        Send(HeroMessages.AddEquipment, reason, piece);
        return piece;
    }
}

sealed class EquipmentRewards : Area
{
    public EquipmentRewards(GameServer server) : base(server)
    {
        foreach (var quality in Enum.GetValues<Quality>())
            if (quality <= Quality.Mythical)
                Gives(GamerCommandType.Add_CommonEquipment_Count + (int)quality, (player, reward, reason) =>
                {
                    for (int i = 0; i < reward.Value; i++) player.AddEquipment(reward.Target, quality, reason);
                });
    }
}
