/*
 * Registers one reward handler for each quality up to Mythical, under the common type plus the
 * quality's number, so both enums must keep the same order.
 */
namespace Morvex.Realm;

sealed class EquipmentRewards : Area
{
    public EquipmentRewards(GameServer server)
        : base(server)
    {
        foreach (var quality in Enum.GetValues<Quality>())
            if (quality <= Quality.Mythical)
                Gives(GamerCommandType.Add_CommonEquipment_Count + (int)quality, (player, reward, reason) =>
                {
                    for (int i = 0; i < reward.Value; i++)
                        player.AddEquipment(reward.Target, quality, reason);
                });
    }
}
