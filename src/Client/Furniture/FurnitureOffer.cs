namespace Morvex;

/// <summary>The lower part of an entry that can be bought, for money or split coins: its price, or why there is none left.</summary>
public sealed class FurnitureOffer : Component
{
    public SceneObject PriceGroup,
        SellOut,
        LevelOwnLimitGroup;
    public Text BuyCount,
        pricevalue,
        NextLevelLimit;
    public Image priceicon;
    public Button BuyBtn;

    internal void Show(FurnitureEntry entry)
    {
        BuyBtn.Object.Get<TeachGuideUnit>()?.MySubID = entry.Key.id;
        Object.Active = !entry.Owned;
        if (entry.Owned)
            return;
        BuyCount.Object.Active = entry is { List: PanelFurniture.Type.OnSale, blocked: false };
        if (entry.List == PanelFurniture.Type.Exchange)
            ShowExchange(entry);
        else
            ShowSale(entry);
        if (entry.blocked)
            ShowOnButton(null);
    }

    void ShowExchange(FurnitureEntry entry)
    {
        ShowPrice("icon.coin.split", entry.price_splitcoin, Me.MySplitDecorationInfo?.CoinCount ?? 0);
        ShowOnButton(entry.Stock > 0 ? PriceGroup : SellOut);
    }

    void ShowSale(FurnitureEntry entry)
    {
        var (coins, gems) = entry.Price;
        if (coins >= 1)
            ShowPrice("icon.coin", coins, Me.Coin);
        else
            ShowPrice("icon.gem", gems, Me.Currency);

        int bought = entry.Bought,
            next = 0,
            most = 1, // a floor or wallpaper can be bought only once
            mostNow = 1;
        if (entry.Design is IFurnitureSource design)
        {
            most = design.FurinitureOwnLimitDatas.LastOrDefault()?.ownlimitcount ?? 0;
            mostNow = design.OwnCountLimit(Me.Level, out next);
        }
        BuyCount.Value = MultiStringHelper.Format("Furniture_Bought", bought, most);
        NextLevelLimit.Value = MultiStringHelper.Format("Furniture_MoreFrom", next + 1);
        ShowOnButton(
            bought >= most ? SellOut
            : bought >= mostNow ? LevelOwnLimitGroup
            : PriceGroup
        );
    }

    /// <summary>Shows the price. Furniture that the player can't afford can still be tried out in the shop.</summary>
    void ShowPrice(string icon, int price, long held)
    {
        priceicon.Sprite = Styles.Instance.Sprite(icon);
        BuyBtn.ShowPrice("button.primary.small", pricevalue, price, held);
    }

    /// <summary>Shows one of the groups on the button, which can be clicked only if that is the price.</summary>
    void ShowOnButton(SceneObject? what)
    {
        foreach (var part in (ReadOnlySpan<SceneObject>)[PriceGroup, SellOut, LevelOwnLimitGroup])
            part.Active = part == what;
        BuyBtn.Interactable = what == PriceGroup;
    }
}
