namespace Morvex;

/// The two buttons that change the price. A cover lies over what cannot be done now, and takes its presses.
public sealed class PanelTradeBargin : Component
{
    public SceneObject _objGetThumbGroup, _objLoseThumbGroup, _objGetThumbDisableMask, _objLoseThumbDisableMask;
    public Text _txtGetThumbActionName, _txtGetThumbCount, _txtLoseThumbActionName, _txtLoseThumbCount;
    public Image LoseIcon;

    public void UpdateShow(CustomerInfo customer, int getCount, int loseCount)
    {
        Object.Active = Gamer.Instance.BriefData.HasUnlockFeature(Feature.UnlockChangePriceInSale);
        if (!Object.Active) return;
        bool buys = customer.isBuyOrSale, changed = customer.incrPrice || customer.decrPrice;
        _objGetThumbGroup.Active = buys;
        _objGetThumbDisableMask.Active = changed;
        _txtGetThumbActionName.Value = Words("Sale_Button_Discount");
        _txtGetThumbCount.Value = $"+{getCount}";
        _txtLoseThumbActionName.Value = Words(buys ? "Sale_Button_Surcharge" : "Sale_Button_Bargain");
        _txtLoseThumbCount.Value = $"-{loseCount}";
        LoseIcon.Sprite = Styles.Instance.Sprite(buys ? "icon.price-up" : "icon.price-down");
        bool done = buys ? changed : customer.incrPrice || customer.decrPriceTimes_InSell >= Trade.MostBargains;
        _objLoseThumbDisableMask.Active = done || Gamer.Instance.DetailData.Energy < loseCount;
    }

    static string Words(string key) => MultiStringHelper.GetLanguageString(key, "未知");
}
