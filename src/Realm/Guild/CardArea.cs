namespace Morvex.Realm;

/// <summary>Keeps players' cards up to date while they are online.</summary>
sealed class CardArea(GameServer server) : Area(server)
{
    static readonly TimeSpan minute = TimeSpan.FromMinutes(1);

    public override void Advance(Player player)
    {
        var card = player.Card;
        if ((Now - card.Stamped).Duration() < minute)
            return;
        card.Stamped = Now;
        card.MinutesPlayed++;
        player.CopyPortrait();
        long value = player.Read(ShopValue);
        if (value == card.ShopValue)
            return;
        player.SetShopValue(value);
        player.Send(ShopMessages.UpdateShopValue, player.BriefData.ShopValue = value);
    }

    /// <summary>
    /// The value of the shop's contents and of what was invested in it, each with its weight from the table. The more coins a player has, the less each of them
    /// counts.
    /// </summary>
    static long ShopValue(Player player)
    {
        var (weights, detail) = (ConfigCache.PlayerConfig, player.DetailData);
        long goods = player.Equipments.Sum(piece => (long)GameFormula.getEquipmentBasePrice(piece.DataID, piece.eQuality));
        long room = ConfigCache.ShopSourceArray.Take(player.BriefData.ShopLevel).Sum(size => (long)size.LevelupCoin);
        long furniture = detail.RackInfos.Sum(Invested) + detail.StorageInfos.Sum(Invested) + detail.ResourceBinInfos.Sum(Invested);
        long charm = player.Decorations.Sum(piece => piece.Placed ? piece.Source?.DecorationPoints ?? 0 : 0);
        return (long)(
            goods * weights.ShopValue_Equip_Param
            + room * weights.ShopValue_Shop_Param
            + furniture * weights.ShopValue_Furniture_Param
            + charm * weights.ShopValue_DecPt_Param
            + detail.WorkBenchInfos.Sum(Invested) * weights.ShopValue_Bench_Param
            + detail.WorkspaceInfos.Sum(space => (long)space.PriceValue) * weights.ShopValue_Workspace_Param
            + player.Blueprints.Count(recipe => recipe.HasUnlock) * weights.ShopValue_Blueprint_Param
            + Math.Pow(detail.LongCoin, weights.ShopValue_CoinCompress_Param) * weights.ShopValue_Coin_Param
        );
    }

    static long Invested<TSource, TLevel>(UpgradingInfo<TSource, TLevel> piece)
        where TSource : class, ILeveledSource<TLevel>
        where TLevel : class, ILevelSourceEntity => piece.PriceValue(piece.Level);
}
