namespace Morvex;

/// <summary>Lists the parts that the player has tried on but not saved yet.</summary>
public sealed class PanelAvatarCart : Component
{
    public CartItemAvatar _tmpCartItem;

    readonly List<CartItemAvatar> _listCartItems = [];

    public void UpdateShow() =>
        SystemUIHelper.FillCells(Me.GetNeedSaveAvatarSource(), _listCartItems, _tmpCartItem, (cell, part) => cell.UpdateShow(part));
}

/// <summary>One part in the cart. Its button takes it off again.</summary>
public sealed class CartItemAvatar : Component
{
    public Image _imgItemIcon;
    public PanelPrice _panelPrice;
    public SceneObject _objTagOwn,
        _objTagLocked;

    /// <summary>The part in the cart. Null for a portrait, which is never tried on.</summary>
    AvatarSource? _source;

    public void UpdateShow(AvatarSource part) => Show(_source = part, part.IconPath, Me.HasOwn(part));

    public void UpdateShow(AvatarIconSource icon)
    {
        _source = null;
        Show(icon, icon.ResPath, Me.HasOwn(icon));
    }

    void Show(ILook look, string picture, bool owned)
    {
        (_objTagOwn.Active, _objTagLocked.Active, _panelPrice.Object.Active) = (owned, !owned && !look.CanBuy, !owned && look.CanBuy);
        _panelPrice.UpdateShow(look.CostCurrency, look.CostCoin);
        SystemUIHelper.UpdateSpriteAsync(_imgItemIcon, picture);
    }

    public void OnClickDelete()
    {
        AudioManager.TryPlaySFX(AudioManager.sound_takeoff);
        if (_source != null)
            Me.ResetEditingAvatar(_source.PartIndex);
    }
}
