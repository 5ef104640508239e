/*
 * Shows the goods of a festival and lets the player buy them with tokens. FestivalExchange makes a
 * cell for each index in the festival's goods, and the same index finds the number already bought
 * in the player's GoodsBought. A cell checks limit and tokens itself, asks for confirmation, and
 * then sends the request; the stall is drawn again when the server's answer arrives.
 */
namespace Morvex;

/// <summary>A festival's stall, which sells goods for tokens.</summary>
public sealed class FestivalExchange : Component
{
    public FestivalGoodsCell CellTmp;

    readonly List<FestivalGoodsCell> CellList = [];

    public void UpdateView(GamerFestival festival) =>
        SystemUIHelper.FillCells(Enumerable.Range(0, festival.Data.goods.Count), CellList, CellTmp, (cell, index) =>
            cell.UpdateView(festival, index)
        );
}

/// <summary>An item that tokens can buy a limited number of times.</summary>
public sealed class FestivalGoodsCell : Component
{
    public CellGameCommand GoodCell;
    public Text GoodName,
        ExchangeCount,
        tokencost;
    public Image tokenIcon;
    public Button Buy;
    public SceneObject InfoBtn,
        SoldOut,
        Owned;

    GamerFestival CurrentFestival = new();
    int GoodsIndex,
        ExchangeCountValue;

    FestivalGoods CurrentGoods => CurrentFestival.Data.goods[GoodsIndex];
    int CostToken => CurrentGoods.require_token;

    public void UpdateView(GamerFestival festival, int index)
    {
        (CurrentFestival, GoodsIndex, Object.Name) = (festival, index, $"Goods{index}");
        // Goods without a reward get only their name and index; the rest of the cell stays as it
        // was.
        if (CurrentGoods.reward is not { } reward)
            return;
        GoodCell.UpdateShow(reward);
        (GoodName.Value, tokencost.Value, InfoBtn.Active) = (
            RewardFacts.Name(reward),
            $"{CostToken:N0}",
            RewardFacts.Details(reward) != null
        );
        SystemUIHelper.UpdateSpriteAsync(tokenIcon, IconPath.FestivalTokenIcon(festival.Data.id));
        UpdateExchangeCount(reward);
    }

    /// <summary>
    /// Sets the count that ClickToExchange checks later, so it has to run whenever the goods or the
    /// player's data change.
    /// </summary>
    void UpdateExchangeCount(GamerCommand reward)
    {
        int limit = CurrentGoods.limit_count;
        // An index beyond the end of GoodsBought counts as 0 bought.
        ExchangeCountValue = CurrentFestival.Info.GoodsBought.ElementAtOrDefault(GoodsIndex);
        (SoldOut.Active, ExchangeCount.Value) = (ExchangeCountValue >= limit, $"{ExchangeCountValue}/{limit}");
        Owned.Active = !SoldOut.Active && Me.HasOwnContent(reward);
        // Content that the player already owns counts as used up, which dulls the button and makes
        // a click report the limit. The text above still shows the real count, such as 0/1.
        if (Owned.Active)
            ExchangeCountValue = limit;
        Buy.Style =
            ExchangeCountValue >= limit ? "button.dull"
            : CurrentFestival.Info.Token >= CostToken ? "button.primary"
            : "button";
    }

    public void ClickToExchange()
    {
        // The cell can be given other goods while the question is open, so the purchase keeps the
        // festival, index and goods of the click.
        var (festival, index, goods) = (CurrentFestival, GoodsIndex, CurrentGoods);
        if (ExchangeCountValue >= goods.limit_count)
            WindowFloatup.Add(Words("FestivalExchangLimited"));
        else if (festival.Info.Token < CostToken)
            WindowFloatup.Add(Words("FestivalTokenNotEnough"));
        else
            UseGemConfirm.Open(
                CostToken,
                GoodName.Value,
                null,
                SystemUIHelper.IfStill(() => Me.GetFestivals().Contains(festival), Exchange),
                festival.Data.id,
                goods.limit_count - ExchangeCountValue
            );

        void Exchange()
        {
            // Takes the tokens off at once, without waiting for the server, so that the next check
            // of the price already sees the lower sum. The server's next user info replaces it.
            festival.Info.Token -= goods.require_token;
            ExchangeCountValue++;
            Netware.Instance.ExchangeFestivalGoods(festival.Data.id, index);
        }
    }

    public void ShowDetail() => GoodCell.CellClick();
}
