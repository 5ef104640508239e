namespace Morvex;

/// What is tried on and not saved yet.
public sealed class PanelAvatarCart : Component
{
    public CartItemAvatar _tmpCartItem;

    readonly List<CartItemAvatar> _listCartItems = [];

    public void UpdateShow() =>
        SystemUIHelper.FillCells(Me.GetNeedSaveAvatarSource(), _listCartItems, _tmpCartItem, (cell, part) => cell.UpdateShow(part));
}

/// One part in the cart or in the purchase. Its button takes it off again.
public sealed class CartItemAvatar : Component
{
    public Image _imgItemIcon;
    public PanelPrice _panelPrice;
    public SceneObject _objTagOwn,
        _objTagLocked;

    AvatarSource _source;

    public void UpdateShow(AvatarSource part)
    {
        bool owned = Me.HasOwn(_source = part);
        (_objTagOwn.Active, _objTagLocked.Active, _panelPrice.Object.Active) = (owned, !owned && !part.CanBuy, !owned && part.CanBuy);
        _panelPrice.UpdateShow(part.CostCurrency, part.CostCoin);
        SystemUIHelper.UpdateSpriteAsync(_imgItemIcon, part.IconPath);
    }

    public void OnClickDelete()
    {
        AudioManager.TryPlaySFX(AudioManager.sound_takeoff);
        Me.ResetEditingAvatar(_source.PartIndex);
    }
}

/// Asks before the tried-on parts that the player does not own are bought.
public sealed class AvatarConfirmPanel : Component
{
    public CartItemAvatar TmpBuyCell;
    public Text TxtCostCurrency,
        TxtCostCoin;
    public Button ConfirmBtn;
    public SceneObject NotForSale;

    readonly List<CartItemAvatar> BuyCells = [];

    /// Without parts it goes away.
    public void UpdateShow(List<AvatarSource> parts)
    {
        Object.Active = parts.Count > 0;
        SystemUIHelper.FillCells(parts, BuyCells, TmpBuyCell, (cell, part) => cell.UpdateShow(part));
        (TxtCostCurrency.Value, TxtCostCoin.Value) = ($"{parts.Sum(part => part.CostCurrency)}", $"{parts.Sum(part => part.CostCoin)}");
        ConfirmBtn.Interactable = parts.TrueForAll(part => part.CanBuy);
        NotForSale.Active = !ConfirmBtn.Interactable;
    }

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
