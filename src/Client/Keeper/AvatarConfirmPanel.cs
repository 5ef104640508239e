namespace Morvex;

/// <summary>Asks for confirmation before buying the parts that the player has tried on but doesn't own.</summary>
public sealed class AvatarConfirmPanel : Component
{
    public AvatarPartBuyCell TmpBuyCell;
    public Text TxtCostCurrency,
        TxtCostCoin;
    public Button ConfirmBtn;
    public SceneObject NotForSale;

    readonly List<AvatarPartBuyCell> BuyCells = [];

    IEnumerable<AvatarPartBuyCell> Wanted => BuyCells.Where(cell => cell.Object.Active);

    /// <summary>Lists the parts to buy, or hides the panel if there are none.</summary>
    public void UpdateShow(List<AvatarSource> parts)
    {
        Object.Active = parts.Count > 0;
        SystemUIHelper.FillCells(parts, BuyCells, TmpBuyCell, (cell, part) => cell.UpdateShow(part));
        ShowSum(TxtCostCurrency, Wanted.Sum(cell => cell.CostCurrency), Me.Currency);
        ShowSum(TxtCostCoin, Wanted.Sum(cell => cell.CostCoin), Me.Coin);
        ConfirmBtn.Interactable = parts.TrueForAll(part => part.CanBuy);
        NotForSale.Active = !ConfirmBtn.Interactable;
    }

    /// <summary>Shows a sum, in red if the player has less.</summary>
    static void ShowSum(Text text, int sum, long held) =>
        (text.Value, text.Color) = ($"{sum:n0}", Styles.Instance.Color(held < sum ? "warning" : "brown"));

    /// <summary>Buys the parts. The button stays disabled until the answer updates or hides the panel.</summary>
    public void OnClickConfirmBuy()
    {
        ConfirmBtn.Interactable = false;
        Netware.Instance.RequestBuyAvatar(Me.GetNeedPayAvatarSource());
        if (Me.GetNeedSaveOwnAvatarSource() is { Count: > 0 } owned)
            Netware.Instance.UpdateAvatar(owned);
    }

    public void OnClickClose() => Object.Active = false;
}

/// <summary>One part of the purchase. A click takes it off again.</summary>
public sealed class AvatarPartBuyCell : Component
{
    public Image ItemIcon;
    public SceneObject BuyFlag,
        NotBuyFlag;
    public PanelPrice _panelPrice;

    AvatarSource _source;

    /// <summary>False for parts that must be earned: they can be tried on, but not bought.</summary>
    public bool BuyIntention => _source.CanBuy;

    public int CostCurrency => BuyIntention ? _source.CostCurrency : 0;
    public int CostCoin => BuyIntention ? _source.CostCoin : 0;

    public void UpdateShow(AvatarSource part)
    {
        _source = part;
        (BuyFlag.Active, _panelPrice.Object.Active, NotBuyFlag.Active) = (BuyIntention, BuyIntention, !BuyIntention);
        _panelPrice.UpdateShow(CostCurrency, CostCoin);
        SystemUIHelper.UpdateSpriteAsync(ItemIcon, part.IconPath);
    }

    public void ClickMe()
    {
        AudioManager.TryPlaySFX(AudioManager.sound_takeoff);
        Me.ResetEditingAvatar(_source.PartIndex);
    }
}
