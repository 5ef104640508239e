/*
 * Connects each reward type with the Player method that books it and informs the client. For
 * counted goods, Target says which one and Value how many.
 */
namespace Morvex.Realm;

sealed class PurseRewards : Area
{
    public PurseRewards(GameServer server)
        : base(server)
    {
        Gives(GamerCommandType.Add_Coin, (player, reward, reason) => player.Earn(reason, coins: reward.Value));
        Gives(GamerCommandType.Add_Currency, (player, reward, reason) => player.Earn(reason, gems: reward.Value));
        Gives(GamerCommandType.Add_Resource_Count, (player, reward, reason) =>
            player.Change((ResourceType)reward.Target, reward.Value, reason)
        );
        Gives(GamerCommandType.Add_SpecResource_Count, (player, reward, reason) =>
            player.ChangeSpecial(reward.Target, reward.Value, reason)
        );
        // The reason is dropped, because this overload of Change reports no deed that could carry
        // it.
        Gives(GamerCommandType.Add_SpecUpgradeItem_Count, (player, reward, _) =>
            player.Change((UpgradeToolType)reward.Target, reward.Value)
        );
        Gives(GamerCommandType.Add_Item_Count, (player, reward, _) => player.ChangeItem(reward.Target, reward.Value));
        Gives(GamerCommandType.Add_Exp, (player, reward, _) => player.AddExp(reward.Value));
        // Here Value is the feature itself, not an amount, and Target isn't used.
        Gives(GamerCommandType.Unlock_Feature, (player, reward, _) => player.Unlock((Feature)reward.Value));
        // The assignment yields the sum, so the client gets the new total and not the amount
        // added.
        Gives(GamerCommandType.Add_Key, (player, reward, _) =>
            player.Send(NetMessages.SyncKey, player.DetailData.KeyCount += reward.Value)
        );
    }

    /// <summary>
    /// Covers coins and gems only.
    /// </summary>
    public override void SendTotals(Player player) => player.SendMoney();
}
