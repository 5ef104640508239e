namespace Morvex;

/// Asks before the tried-on parts that the player does not own are bought.
public sealed class AvatarConfirmPanel : Component
{
    public AvatarPartBuyCell TmpBuyCell;
    public Text TxtCostCurrency,
        TxtCostCoin;
    public Button ConfirmBtn;
    public SceneObject NotForSale;

    readonly List<AvatarPartBuyCell> BuyCells = [];

    IEnumerable<AvatarPartBuyCell> Wanted => BuyCells.Where(cell => cell.Object.Active);

    /// Without parts it goes away.
    public void UpdateShow(List<AvatarSource> parts)
    {
        Object.Active = parts.Count > 0;
        SystemUIHelper.FillCells(parts, BuyCells, TmpBuyCell, (cell, part) => cell.UpdateShow(part));
        ShowSum(TxtCostCurrency, Wanted.Sum(cell => cell.CostCurrency), Me.Currency);
        ShowSum(TxtCostCoin, Wanted.Sum(cell => cell.CostCoin), Me.Coin);
        ConfirmBtn.Interactable = parts.TrueForAll(part => part.CanBuy);
        NotForSale.Active = !ConfirmBtn.Interactable;
    }

    /// Red while the purse holds less.
    static void ShowSum(Text text, int sum, long held) =>
        (text.Value, text.Color) = ($"{sum:n0}", Styles.Instance.Color(held < sum ? "warning" : "brown"));

    /// Once: the answer shows the panel anew, or takes it away.
    public void OnClickConfirmBuy()
    {
        ConfirmBtn.Interactable = false;
        Netware.Instance.RequestBuyAvatar(Me.GetNeedPayAvatarSource());
        if (Me.GetNeedSaveOwnAvatarSource() is { Count: > 0 } owned)
            Netware.Instance.UpdateAvatar(owned);
    }

    public void OnClickClose() => Object.Active = false;
}

/// One part of the purchase. A click takes it off again.
public sealed class AvatarPartBuyCell : Component
{
    public Image ItemIcon;
    public SceneObject BuyFlag,
        NotBuyFlag;
    public PanelPrice _panelPrice;

    AvatarSource _source;

    /// What must be earned can be tried on, but not bought.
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
