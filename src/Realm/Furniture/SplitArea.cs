/*
 * Answers three requests about split decorations. Split and Exchange work alike: they first
 * compute a result code, throw a Refusal with the client's answer if it isn't 0, and only then
 * change the player's records, so a refused request takes nothing. They share CoinCount in
 * player.SplitDecorations, which Split raises and Exchange lowers.
 */
namespace Morvex.Realm;

/// <summary>Splits decorations into coins, and exchanges these for other decorations. The client shows a loading screen until it gets an answer.</summary>
sealed class SplitArea : Area
{
    public SplitArea(GameServer server)
        : base(server)
    {
        On(FurnitureMessages.RequestSplitDecorations, Split);
        On(FurnitureMessages.TransSplitCoinToDecoration, Exchange);
        On(FurnitureMessages.RequestGetSplitDecorationList, player =>
        {
            player.SplitDecorations.SelfCheck(Server.Dice);
            player.Send(FurnitureMessages.SendSyncAllSplitDecorations, player.SplitDecorations);
        });
    }

    /// <summary>Splits copies of a decoration into coins, but none that were bought or are placed in the shop.</summary>
    static void Split(Player player, int design, int count)
    {
        var copies = player.Decorations.FindAll(piece => piece.DataID == design && !piece.Placed && piece.ownsrc != OwnSource.GameBuy);
        // The first test that fails sets the code, so a design without a split price gives 1
        // whatever the count. With two copies left by the filter, a count of 0 or 3 gives 3.
        int result =
            ConfigCache.DecorationSource.GetBySourceID(design) is not { SplitPrice: > 0 } ? 1
            : count < 1 || copies.Count < count ? 3
            : 0;
        if (result != 0)
            throw new Refusal(ErrorType.NotSatisfied, () => player.Send(FurnitureMessages.SplitDecorationResult, result, 0, []));
        var gone = copies.Take(count).Select(piece => piece.ID).ToList();
        // Removing by id takes exactly the chosen copies and leaves others of the same design
        // alone.
        player.Decorations.RemoveAll(piece => gone.Contains(piece.ID));
        player.SplitDecorations.CoinCount += ConfigCache.DecorationSource.GetBySourceID(design)!.SplitPrice * count;
        player.Send(FurnitureMessages.SendSyncAllSplitDecorations, player.SplitDecorations);
        player.Send(FurnitureMessages.SplitDecorationResult, 0, 0, gone);
        player.SendDecorationPoints();
    }

    static void Exchange(Player player, int design)
    {
        var held = player.SplitDecorations;
        int price = ConfigCache.DecorationSource.GetBySourceID(design)?.ExchangePrice ?? 0;
        // An unknown design has price 0 and gives 1. With a price of 50, a stock of 1 and 40
        // coins, the code is 4.
        int result =
            price <= 0 ? 1
            : !held.ShopItemDic.TryGetValue(design, out int stock) ? 2
            : stock < 1 ? 3
            : held.CoinCount < price ? 4
            : 0;
        if (result != 0)
            throw new Refusal(ErrorType.NotSatisfied, () => player.Send(FurnitureMessages.TransSplitCoinToDecorationResult, result));
        held.CoinCount -= price;
        held.ShopItemDic[design]--;
        player.Send(FurnitureMessages.TransSplitCoinToDecorationResult, 0);
        player.Send(FurnitureMessages.SendSyncAllSplitDecorations, held);
        player.AddFurniture(FurnitureType.Decoration, design, GainSource.SplitCoinTrans);
        // AddFurniture appends the new piece, so the last element is the one just exchanged.
        // Nothing else may be added to the list between these two steps.
        player.Decorations[^1].ownsrc = OwnSource.SplitCoinTrans;
    }
}
