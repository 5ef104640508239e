namespace Morvex;

/// <summary>The buttons that end a trade, with the energy that each earns or costs.</summary>
public sealed class PanelTradeOperation : Component
{
    public Text _txtAcceptTradeName,
        _txtAcceptTradeThumbChanged,
        _txtRefuseTradeName,
        _txtRefuseTradeThumbChanged;
    public SceneObject _objAcceptThumbGroup,
        _objRefuseThumbGroup,
        _objProduct,
        _SellBtn_Disable;
    public Button Accept;
    public Image AcceptIcon;

    public void ResetBtnView() => _SellBtn_Disable.Active = false;

    public void UpdateShow(
        CustomerInfo customer,
        int price,
        int saleEnergy,
        int surchargeEnergy,
        int discountEnergy,
        bool hasStock,
        bool canProduce
    )
    {
        _objAcceptThumbGroup.Active = !Me.IsExcitedState && (hasStock || !customer.isBuyOrSale);
        // Buying looks different, so that a player who sells to one customer after another doesn't buy by mistake.
        Accept.Style = customer.isBuyOrSale ? "button.primary.pay.big" : "button.other.buy";
        AcceptIcon.Sprite = Styles.Instance.Sprite(customer.isBuyOrSale ? "icon.coin" : "icon.bag");
        _txtAcceptTradeThumbChanged.Value = saleEnergy.ToString("+#;-#;0");
        _txtRefuseTradeName.Value = Words("Sale_Button_Refuse", "拒绝");
        if (customer.isBuyOrSale)
        {
            _txtAcceptTradeName.Value = Priced("Sale_Button_Sell", "出售", price);
            _objRefuseThumbGroup.Active = customer.Haggled;
            (_txtRefuseTradeThumbChanged.Value, _txtRefuseTradeThumbChanged.Color) = customer.incrPrice
                ? ($"+{surchargeEnergy}", SystemUIHelper.ColorSaleBuffer)
                : ($"-{discountEnergy}", SystemUIHelper.ColorSaleDis);
            _SellBtn_Disable.Active = !hasStock;
            _objProduct.Active = !hasStock && canProduce;
        }
        else
        {
            _txtAcceptTradeName.Value = Priced("Sale_Button_Buy", "收购", price);
            _objRefuseThumbGroup.Active = customer.decrPriceTimes_InSell != 0;
            (_txtRefuseTradeThumbChanged.Value, _txtRefuseTradeThumbChanged.Color) = (
                $"+{discountEnergy * customer.decrPriceTimes_InSell}",
                SystemUIHelper.ColorSaleBuffer
            );
            _objProduct.Active = _SellBtn_Disable.Active = false;
        }
    }

    static string Priced(string key, string otherwise, int price) => $"{Words(key, otherwise)} {price:N0}";
}
