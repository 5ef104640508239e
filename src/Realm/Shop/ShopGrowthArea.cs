namespace Morvex.Realm;

/// <summary>The shop's size, and the skins of its floor and walls.</summary>
sealed class ShopGrowthArea : Area
{
    public ShopGrowthArea(GameServer server)
        : base(server)
    {
        On(ShopMessages.LevelupShop, (player, withCoins) => Booked(player, () => Enlarge(player, withCoins)));
        On(ShopMessages.SetShopAvatar, UseSkin);
    }

    static void Enlarge(Player player, bool withCoins)
    {
        int level = player.BriefData.ShopLevel;
        if (
            ConfigCache.ShopSourceArray.GetBySourceID(level + 1) is not { } now
            || ConfigCache.ShopSourceArray.GetBySourceID(level + 2) == null
        )
            throw new Refusal(ErrorType.CountLimit);
        // Paying with coins requires a keeper whose level has kept up with the shop's.
        if (withCoins && now.LevelupCoin != 0 && level >= GamerLevelHelper.ExpToLevel(player.Exp))
            throw new Refusal(ErrorType.NoEnoughLevel);
        player.Pay(GainSource.UpgradeShop, withCoins ? now.LevelupCoin : 0, withCoins ? 0 : now.LevelupCurrency);
        player.BriefData.ShopLevel++;
    }

    static void UseSkin(Player player, int id)
    {
        var detail = player.DetailData;
        // The client shows the new skin already: a refusal sends it the true ones.
        player.IfRefusedCorrect(() =>
            player.Send(FurnitureMessages.SyncUsingShopAvatarID, player.DetailData.UsingShopFloor, player.DetailData.UsingShopWall, false)
        );
        if (ConfigCache.ShopAvatarSourceArray.GetBySourceID(id) is not { } skin)
            throw new Refusal(ErrorType.InvalidSourceID);
        if (!detail.OwnShopAvatars.ContainsKey(id))
        {
            if (skin.Source != Source.Common || skin is { Coin: < 1, Currency: < 1 } || !player.CheckUnlockSource(skin.Unlock))
                throw new Refusal(ErrorType.NotSatisfied);
            player.Pay(GainSource.BuyShopAvatar, skin.Coin, skin.Coin < 1 ? skin.Currency : 0);
            detail.OwnShopAvatars[id] = Now;
            player.Send(FurnitureMessages.GotShopAvatar, id, Now);
        }
        if (skin.Type == ShopAvatarComponentType.Floor)
            detail.UsingShopFloor = id;
        else
            detail.UsingShopWall = id;
        player.SendDecorationPoints();
    }
}
