namespace Morvex.Realm;

sealed class ShopRewards : Area
{
    public ShopRewards(GameServer server)
        : base(server)
    {
        Gives(GamerCommandType.Add_ExcitedTicket, (player, reward, _) =>
            player.Send(ShopMessages.SyncFeverTicks, player.DetailData.MyHighSaleInfo.MyTickets += reward.Value)
        );
        Gives(GamerCommandType.Set_ExcitedExtendTime, (player, reward, _) =>
            player.Send(ShopMessages.FeverTimeAdd, player.DetailData.ExcitedAddSec = reward.Value)
        );
        // Not sent: the client takes the bonus from the market's level.
        Gives(GamerCommandType.Set_StoreOrderGainBonus, (player, reward, _) => player.DetailData.StoreOrderTradeUpgrade = reward.Value);
        Gives(GamerCommandType.Add_ShopAvatar, (player, reward, _) =>
        {
            if (player.DetailData.OwnShopAvatars.TryAdd(reward.Value, Now))
                player.Send(FurnitureMessages.GotShopAvatar, reward.Value, Now);
        });
    }
}
